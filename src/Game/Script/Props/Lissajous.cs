/// <summary>Sways a camera gently, as if held by hand.</summary>
public sealed class Lissajous : ScriptComponent
{
    const int FigureSteps = 1000;

    static readonly Colour figureColour = new(1, 0, 0);

    public float scalarA = 0.5f; // degrees of pitch
    public float scalarB = 0.5f; // degrees of yaw
    public float angleA = 5; // radians a second
    public float angleB = 4;
    public float delta = MathF.PI / 2; // the phase difference in radians
    public float deltaScalar; // added to the phase difference in each frame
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
        if (DebugLines.Shown && Get<Camera>() is { } camera)
            ShowFigure(camera);
    }

    /// <summary>For developers: draws the sway's path, scaled to the whole picture.</summary>
    void ShowFigure(Camera camera)
    {
        var from = PointAt(0);
        for (var i = 1; i <= FigureSteps; i++)
        {
            var to = PointAt(i);
            DebugLines.Add(from, to, figureColour);
            from = to;
        }

        Vector3 PointAt(int step)
        {
            var then = time + step * Time.Delta * timeScalar;
            var across = (1 + MathF.Sin(angleA * then + delta)) / 2;
            var up = (1 + MathF.Sin(angleB * then)) / 2;
            return camera.ScreenToWorld(new Vector3(across * Screen.Width, up * Screen.Height, 1));
        }
    }
}
