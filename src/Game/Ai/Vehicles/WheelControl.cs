/// <summary>Rolls a vehicle's wheels with its movement, steers them, and makes them throw up dust.</summary>
public sealed class WheelControl : ScriptComponent
{
    public SplineFollower? splineFollower; // null for the one on its own object
    public List<Wheel> wheelList = [];
    public float normalisedDriftEmitMin = 0.25f; // gentler bends raise no dust

    Vector3? vPreviousPos;
    bool wheelsOK;

    public void InitialiseWheels()
    {
        splineFollower ??= Get<SplineFollower>();
        vPreviousPos = null;
        foreach (var wheel in wheelList)
            wheelsOK |= wheel.InitWheel(SceneObject);
    }

    protected override void OnFrame()
    {
        if (!wheelsOK)
            InitialiseWheels();
        var way = Vector3.Distance(Transform.Position, vPreviousPos ?? Transform.Position);
        vPreviousPos = Transform.Position;
        var ahead = Bearing.Flat(splineFollower?.vDirAhead ?? default).Normalised();
        var steering = ahead.IsNear(Vector3.Zero)
            ? 0
            : Angles.Turn(Transform.EulerAngles.Y, float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)));
        var slide =
            way == 0
                ? 0
                : (MathF.Abs(splineFollower?.normalisedDrift ?? 0) - normalisedDriftEmitMin)
                    / (1 - normalisedDriftEmitMin);
        foreach (var wheel in wheelList)
            wheel.Move(way, steering, Math.Clamp(slide, 0, 1));
    }
}
