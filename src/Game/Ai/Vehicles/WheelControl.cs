/// <summary>
/// Keeps a vehicle's wheels on the ground, rolls them with its movement, steers them, and makes them throw up dust.
/// </summary>
public sealed class WheelControl : ScriptComponent
{
    const float Unevenness = 1.2f; // metres by which the ground may lie above or below the vehicle's path

    public SplineFollower? splineFollower; // null for the one on its own object
    public List<Wheel> wheelList = [];
    public float normalisedDriftEmitMin = 0.25f; // gentler bends raise no dust

    readonly RayHit[] below = new RayHit[8];
    Vector3? vPreviousPos;
    bool wheelsOK;

    public void InitialiseWheels()
    {
        splineFollower ??= Get<SplineFollower>();
        vPreviousPos = null;
        foreach (var wheel in wheelList)
            wheelsOK |= wheel.InitWheel(SceneObject);
    }

    /// <summary>
    /// Stands the vehicle on the ground below its wheels. Its path only touches that at the waypoints; in between, the
    /// vehicle would float or sink in.
    /// </summary>
    public void StandOnGround()
    {
        var (count, middle, height) = (0, Vector2.Zero, 0f);
        Span<Vector3> contacts = stackalloc Vector3[wheelList.Count];
        foreach (var wheel in wheelList)
        {
            if (wheel.Place is not { } place || GroundAt(place) is not { } ground)
                return;
            var across = Transform.PointToLocal(place);
            contacts[count++] = new Vector3(across.X, ground, across.Z);
            middle += new Vector2(across.X, across.Z);
            height += ground;
        }
        if (count == 0)
            return;
        (middle, height) = (middle / count, height / count);
        var (slope, spread) = (Vector2.Zero, Vector2.Zero);
        foreach (var contact in contacts)
        {
            var away = new Vector2(contact.X, contact.Z) - middle;
            slope += away * (contact.Y - height);
            spread += away * away;
        }
        slope /= Vector2.Max(spread, new Vector2(float.Epsilon));
        Transform.SetPose(
            Transform.Position with
            {
                Y = height - Vector2.Dot(slope, middle),
            },
            Rotation.FromEulerAngles(
                -float.RadiansToDegrees(MathF.Atan(slope.Y)),
                Transform.EulerAngles.Y,
                float.RadiansToDegrees(MathF.Atan(slope.X))
            )
        );
    }

    /// <summary>Of all that lies below or above the wheel, what is nearest to the path: it leads past crates, not over them.</summary>
    float? GroundAt(Vector3 wheel)
    {
        var path = Transform.Position.Y;
        var found = Physics.RayCastAll(
            wheel with
            {
                Y = path + Unevenness,
            },
            -Vector3.UnitY,
            below,
            2 * Unevenness,
            ProjectileCore.BlockLayers
        );
        float? ground = null;
        foreach (var hit in below.AsSpan(0, found))
        {
            var isFarther = MathF.Abs(hit.Point.Y - path) >= MathF.Abs(ground - path ?? float.MaxValue);
            if (!isFarther && hit.Collider.SceneObject.GetAbove<AIBrain>() == null)
                ground = hit.Point.Y;
        }
        return ground;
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
