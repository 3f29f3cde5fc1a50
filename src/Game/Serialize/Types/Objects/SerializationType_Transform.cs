namespace Ulvar;

/// <summary>The place of an object, without values that are the same in a new one.</summary>
sealed class SerializationType_Transform : RecordForm<Transform>
{
    public SerializationType_Transform()
    {
        Key("p", place => place.LocalPosition, static place => !place.LocalPosition.IsNear(Vector3.Zero));
        Derived(
            "r",
            AnglesOf,
            static (place, angles) => place.LocalEulerAngles = angles,
            static place => !AnglesOf(place).IsNear(Vector3.Zero)
        );
        Key("s", place => place.LocalScale, static place => !place.LocalScale.IsNear(Vector3.One));
    }

    // A rotation doesn't return its angles exactly, and rewriting a document should give the same text.
    static Vector3 AnglesOf(Transform place) => Vector3.Round(place.LocalEulerAngles * 1000) / 1000;
}
