/// <summary>Makes a boat rise and fall on waves along the z axis.</summary>
public sealed class OceanMove : ScriptComponent
{
    const float Draught = 0.8f; // metres

    public float amplitude = 20;
    public float waveLength = 80; // metres
    public float speed = -1; // radians a second
    public float yOffset; // the water's height
    public float rotationMul = 0.03f; // degrees of pitch in each sixtieth of a second for each metre of lift
    public float amplitudeMul = 1; // only affects the lift

    Vector3 worldPos;

    protected override void OnStart() => worldPos = Transform.Position;

    protected override void OnFrame()
    {
        var height = amplitude * MathF.Sin((worldPos.X + worldPos.Z) * 0.02f) * 0.25f;
        var (sin, cos) = MathF.SinCos(MathF.Tau / waveLength * worldPos.Z + speed * Time.SinceLevelLoaded);
        var (lift, drift) = (sin * height, cos * height);
        Transform.Position = new(worldPos.X, yOffset - Draught + lift * amplitudeMul, worldPos.Z + drift * 0.5f);
        var pitch = -lift * rotationMul * Time.Delta * 60;
        Transform.Rotation = (Rotation.About(Vector3.UnitX, pitch) * Transform.Rotation).Normalised();
    }
}
