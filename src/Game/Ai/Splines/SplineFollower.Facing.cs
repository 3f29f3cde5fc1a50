// Turns the vehicle and its body on the way.
public sealed partial class SplineFollower
{
    const float StepsASecond = 60; // the number of steps for which the drift's rates are meant

    public SceneObject? driftObject; // the visible body
    public float driftOffset; // degrees; always added to the body's rotation
    public float maxDriftAt = 1; // degrees of turn in a step at which it drifts the most
    public float driftInterRate = 0.1f; // share of the way to the wanted drift in each step
    public bool useSpring = true;

    [NotAuthored]
    public bool doPathRotation; // faces as the waypoints do instead of along the path

    readonly MovementSpring steeringSpring = new();
    float driftDegrees = 45;
    float currentDrift;
    float? previousYaw;

    /// <summary>How hard the vehicle is turning, from -1 for left to 1 for right.</summary>
    public float normalisedDrift { get; private set; }

    /// <summary>Tilts the body, in degrees: nose down and left side down.</summary>
    public void SetPitchAndTilt(float pitch, float tilt)
    {
        if (driftObject.Alive())
            driftObject.Transform.EulerAngles = new Vector3(pitch, driftObject.Transform.EulerAngles.Y, tilt);
    }

    /// <summary>Makes the tail swing out in bends.</summary>
    void Drift(float seconds)
    {
        if (seconds <= 0 || HeliBoss != null)
            return;
        var yaw = ObjTransform.EulerAngles.Y;
        var turn = Angles.Turn(previousYaw ?? yaw, yaw) / (seconds * StepsASecond);
        (previousYaw, normalisedDrift) = (yaw, Math.Clamp(turn / maxDriftAt, -1, 1));
        var wanted = normalisedDrift * driftDegrees + driftOffset;
        if (useSpring)
            currentDrift = steeringSpring.UpdateSpring(Vector3.UnitY * wanted).Y;
        currentDrift = Blend.Linear(currentDrift, wanted, driftInterRate);
        if (driftObject.Alive())
            driftObject.Transform.LocalRotation = Rotation.About(Vector3.UnitY, currentDrift);
    }

    void UpdateSplinePathPitchRollFacing()
    {
        if (
            sourceWayPointPath?.waypointList is not { } waypoints
            || (uint)segment >= Math.Min(waypoints.Count, waypointTimes.Count)
        )
            return;
        var isLast = segment + 1 == waypointTimes.Count;
        var next =
            !isLast ? segment + 1
            : splineCurve!.LoopFlag ? 0
            : segment;
        var span = (isLast ? splineLength : waypointTimes[next]) - waypointTimes[segment];
        var share = span > 0 ? (distanceTravelled - waypointTimes[segment]) / span : 0;
        ObjTransform.Rotation = Blend.Rotation(Facing(waypoints[segment]), Facing(waypoints[next]), share);
        if (driftObject.Alive())
            driftObject.Transform.Rotation = ObjTransform.Rotation;

        static Quaternion Facing(SMk_Waypoint waypoint) =>
            waypoint.markUpVal?.Transform.Rotation ?? Quaternion.Identity;
    }
}
