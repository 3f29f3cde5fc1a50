namespace Ulvar;

/// <summary>The curve of one animated number, with the hash of its keys.</summary>
sealed class SerializationType_TimelineAnimationCurve : RecordForm<TimelineAnimationCurve>
{
    public SerializationType_TimelineAnimationCurve()
    {
        Key("c", record => record.curve);
        Derived("h", static record => record.GetHashCode(), static (record, hash) => record.hashcode = hash);
    }
}
