using Ulvar;

/// <summary>Moves a vehicle along a path at its own speed, and knows which waypoint it has passed.</summary>
public sealed partial class SplineFollower : ScriptComponent
{
    const float Reach = 0.05f; // metres before a waypoint at which it counts as reached

    public bool splineFollowerActive = true;
    public float lookAheadTime = 1; // seconds of travel by which it looks ahead
    public float heightOffset;

    readonly List<float> waypointTimes = []; // metres from the start of the path to each waypoint
    SplinePath? splinePath;
    Curve? splineCurve;
    WayPointPath? sourceWayPointPath;
    float speed;
    float acceleration;
    float vehicleSpeed = 3; // cruising speed
    float splineLength;
    float distanceTravelled;
    int segment = -1;

    /// <summary>The object that is moved: its own, unless another one is set.</summary>
    public Transform ObjTransform
    {
        get => field.Alive() ? field : Transform;
        set;
    }

    /// <summary>If set, this decides the speed.</summary>
    public AIAction_HeliBoss? HeliBoss { get; set; }

    public float TargetSpeed { get; private set; }

    /// <summary>The last waypoint that was passed.</summary>
    public int AtWaypoint { get; private set; }

    public int WaypointCount => waypointTimes.Count;

    public Vector3 LookAheadPosition { get; private set; }

    /// <summary>The direction of the path at <see cref="LookAheadPosition"/>.</summary>
    public Vector3 vDirAhead { get; private set; }

    public float Speed() => speed;

    public void SetSpeed(float val) => speed = val;

    public float NormalisedSpeed() => vehicleSpeed == 0 ? 0 : Math.Clamp(speed / vehicleSpeed, 0, 1);

    public SplinePath? GetSplinePath() => splinePath;

    /// <param name="normalisedProgress">The share of the path that has already been travelled.</param>
    public void InitialisePath(WayPointPath? path, float normalisedProgress = 0)
    {
        sourceWayPointPath = path;
        doPathRotation = path?.useCurveFacing == true;
        if (path?.splinePath is { } spline)
            SetSplinePath(spline, path.pathType == WayPointPath.PathType.SplineLoop, normalisedProgress);
    }

    /// <param name="startSpeed">Negative for the cruising speed.</param>
    public void InitialiseVehicle(float speed, float driftAngle, float startSpeed)
    {
        this.speed = startSpeed >= 0 ? startSpeed : speed;
        (TargetSpeed, vehicleSpeed, acceleration, driftDegrees) = (speed, speed, 0, driftAngle);
    }

    /// <summary>Moves on by some seconds, and returns the last waypoint passed before that.</summary>
    public int DoSplineFollowerUpdate(float elapsedTime)
    {
        if (!splineFollowerActive || splineCurve == null)
            return AtWaypoint;
        UpdateWaypoint();
        UpdateSplinePathMovement(elapsedTime);
        if (doPathRotation)
            UpdateSplinePathPitchRollFacing();
        return AtWaypoint;
    }

    /// <summary>Accelerates or brakes evenly to reach a speed after this many metres.</summary>
    public void CalculateAcceleration_Distance(float targetSpeed, float distance)
    {
        TargetSpeed = MathF.Max(targetSpeed, 0);
        if (distance > 0)
            acceleration = (TargetSpeed * TargetSpeed - speed * speed) / (2 * distance);
        else
            (speed, acceleration) = (TargetSpeed, 0);
    }

    /// <summary>
    /// Stops as hard as would take this many metres from cruising speed, or a slow vehicle would creep on for long. The
    /// last waypoint, where the curve ends, stops it in any case.
    /// </summary>
    public void BrakeWithin(float distance)
    {
        distance *= NormalisedSpeed() * NormalisedSpeed();
        CalculateAcceleration_Distance(
            0,
            splineCurve?.LoopFlag == false ? MathF.Min(distance, DistanceToWaypoint(WaypointCount - 1)) : distance
        );
    }

    /// <param name="targetSpeedNormalised">As a share of the cruising speed.</param>
    public void CalculateAcceleration_Distance_SpeedNorm(float targetSpeedNormalised, float distance) =>
        CalculateAcceleration_Distance(vehicleSpeed * targetSpeedNormalised, distance);

    /// <summary>Metres along the path, negative for a waypoint already passed; -1 if the path has none such.</summary>
    public float DistanceToWaypoint(int waypointIndex)
    {
        if ((uint)waypointIndex >= waypointTimes.Count)
            return -1;
        var isInNextRound = splineCurve!.LoopFlag && waypointIndex < AtWaypoint;
        return waypointTimes[waypointIndex] - distanceTravelled + (isInNextRound ? splineLength : 0);
    }

    /// <summary>The point on the path nearest to a position, and the share of the path before it.</summary>
    public void GetNearestPointOnSpline(Vector3 vTestPos, out Vector3 nearestPos, out float nearestSplineProgress)
    {
        nearestSplineProgress = splinePath?.ShareBefore(vTestPos) ?? 0;
        nearestPos = splineCurve?.Position(nearestSplineProgress, out _) ?? vTestPos;
    }

    public void UpdateWaypoint()
    {
        var passed = waypointTimes.Count - 1;
        while (passed > 0 && distanceTravelled < waypointTimes[passed] - Reach)
            passed--;
        AtWaypoint = Math.Max(passed, 0);
    }

    /// <summary>Sets <see cref="AtWaypoint"/> to the next waypoint ahead, if there is one.</summary>
    public void UpdateWaypoint2()
    {
        var ahead = waypointTimes.FindIndex(metres => metres >= distanceTravelled);
        if (ahead >= 0)
            AtWaypoint = ahead;
    }

    public void UpdateSplinePathMovement(float elapsedTime)
    {
        if (splineCurve == null || splineLength <= 0)
            return;
        var way =
            HeliBoss != null
                ? (speed = HeliBoss.SpeedForSplineController(speed)) * elapsedTime
                : Accelerate(elapsedTime);
        distanceTravelled = splineCurve.LoopFlag
            ? (distanceTravelled + way) % splineLength
            : Math.Clamp(distanceTravelled + way, 0, splineLength);
        LookAheadPosition = PointAt(distanceTravelled + lookAheadTime * speed, out var ahead, out _);
        vDirAhead = ahead;
        ObjTransform.Position = PointAt(distanceTravelled, out var vDir, out segment);
        if (sourceWayPointPath?.useCurveFacing == true)
            return;
        ObjTransform.Rotation = Rotation.Looking(vDir);
        Drift(elapsedTime);
    }

    void SetSplinePath(SplinePath path, bool loopingPath, float normalisedProgress)
    {
        (splinePath, splineCurve) = (path, path.GetSpline());
        splineCurve.LoopFlag = loopingPath;
        splineLength = splineCurve.Length();
        distanceTravelled = splineLength * normalisedProgress;
        ObjTransform.Position = splineCurve.Position(normalisedProgress, out segment);
        waypointTimes.Clear();
        waypointTimes.AddRange(Enumerable.Range(0, splineCurve.NumSegments).Select(splineCurve.LengthToSegment));
        previousYaw = null;
    }

    /// <summary>Returns the distance moved. Once the target speed is reached, the speed stays the same.</summary>
    float Accelerate(float seconds)
    {
        var changing = acceleration == 0 ? 0 : Math.Clamp((TargetSpeed - speed) / acceleration, 0, seconds);
        var way = (speed + acceleration * changing / 2) * changing;
        speed += acceleration * changing;
        if (acceleration != 0 && changing < seconds)
            (speed, acceleration) = (TargetSpeed, 0);
        return way + speed * (seconds - changing);
    }

    Vector3 PointAt(float distance, out Vector3 direction, out int within)
    {
        var share = splineCurve!.LoopFlag ? distance / splineLength % 1 : Math.Clamp(distance / splineLength, 0, 1);
        return splineCurve.Position(out direction, share, out within) + Vector3.UnitY * heightOffset;
    }
}
