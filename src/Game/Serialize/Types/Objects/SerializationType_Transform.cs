namespace Ulvar;

/// <summary>Where an object stands, without what is as for a new one.</summary>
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

    // Angles don't come back from a rotation to the last digit, and a document that is written again should be the same.
    static Vector3 AnglesOf(Transform place) => Vector3.Round(place.LocalEulerAngles * 1000) / 1000;
}
