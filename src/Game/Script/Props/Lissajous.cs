/// <summary>Sways a camera gently, as a hand would.</summary>
public sealed class Lissajous : ScriptComponent
{
    public float scalarA = 0.5f; // degrees up and down
    public float scalarB = 0.5f; // degrees from side to side
    public float angleA = 5; // radians a second
    public float angleB = 4;
    public float delta = MathF.PI / 2; // radians by which the first is ahead
    public float deltaScalar; // what that gains in each frame
    public float timeScalar = 1;

    Quaternion cameraRot = Quaternion.Identity;
    float time;

    protected override void OnStart() => cameraRot = Transform.LocalRotation;

    protected override void OnFrame()
    {
        delta = (delta + deltaScalar * timeScalar) % MathF.Tau;
        time += Time.Delta * timeScalar;
        var sway = Rotation.FromEulerAngles(
            scalarA * MathF.Sin(angleA * time + delta),
            scalarB * MathF.Sin(angleB * time),
            0
        );
        Transform.LocalRotation = cameraRot * sway;
    }
}
