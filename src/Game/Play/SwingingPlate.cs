/// <summary>Swings its object like a plate hung from a chain when something hits it. The hinge is at its origin.</summary>
public sealed class SwingingPlate : ScriptComponent
{
    public float length = 0.6f; // metres from the hinge to the plate's middle; longer plates swing slower
    public float weight = 8; // kilograms
    public float damping = 0.5f; // share of the swing that is left after a second
    public string? ringSound; // audio event; none for a silent plate

    const float Gravity = 9.81f;
    const float Widest = 80; // degrees; the frame is in the way
    const float Still = 0.05f;

    float angle; // degrees, positive when the plate has swung forward
    float speed; // degrees a second

    /// <param name="impulse">Newton seconds, along the shot.</param>
    public void Hit(Vector3 impulse)
    {
        speed += float.RadiansToDegrees(
            Vector3.Dot(impulse, Transform.Parent?.Forward ?? Vector3.UnitZ) / (weight * length)
        );
        Audio.Post(ringSound, SceneObject);
    }

    protected override void OnFrame()
    {
        if (angle == 0 && speed == 0)
            return;
        speed -= float.RadiansToDegrees(Gravity / length * MathF.Sin(float.DegreesToRadians(angle))) * Time.Delta;
        speed *= MathF.Pow(damping, Time.Delta);
        angle += speed * Time.Delta;
        if (MathF.Abs(angle) > Widest)
            (angle, speed) = (MathF.CopySign(Widest, angle), speed * -0.3f);
        if (MathF.Abs(angle) < Still && MathF.Abs(speed) < Still * 10)
            angle = speed = 0;
        Transform.LocalRotation = Rotation.About(Vector3.UnitX, -angle); // hanging down, a turn to the front is negative
    }
}
