using Ulvar;

/// <summary>Lets the bullet camera's timeline jolt the camera.</summary>
public sealed class ProjectileCameraShake : Component
{
    public Vector3 shakeMagnitude; // metres from one extreme to the other
    public float shakeScale;

    public Vector3 NextJolt()
    {
        var chance = new Vector3(Rand.RandomFastFloat(), Rand.RandomFastFloat(), Rand.RandomFastFloat());
        return (chance - new Vector3(0.5f)) * shakeMagnitude * shakeScale;
    }
}
