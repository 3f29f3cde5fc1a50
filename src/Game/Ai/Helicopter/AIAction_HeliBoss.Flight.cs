// The helicopter flies as a point with a mass: straight to a cover, or after a marker that runs ahead of it on a path.
public sealed partial class AIAction_HeliBoss
{
    const float NonBossSplineSpeedScale = 1.5f;
    const float SlowestNonBossSpeed = 8; // the last metres to a halt would take very long at its path's speed there
    const float SlowestMarker = 0.25f; // metres a second
    const float UsualStopRadius = 2.5f; // metres
    const float StoppingTime = 0.5f; // seconds
    const float HardestBraking = 100; // metres a second squared

    Vector3 velocity;
    Vector3 acceleration; // requested
    Vector3 impliedAcceleration; // achieved
    Vector3 accelTargetPos;
    Cover? accelTargetCover; // set on the way there
    TransPath? activeTransPath;
    StrafePath? activeStrafePath;
    float splineAdvance = DEFAULT_SPLINEADV;
    float brakeStopDist = 10;
    float strafeTimer;
    /// <summary>
    /// The marker's waypoint at the last look; -1 means none seen yet, which keeps FollowMarker
    /// from reporting a jump at the start.
    /// </summary>
    int lastWaypoint = -1;
    bool accelToTarget;
    bool followsMarker;
    /// <summary>
    /// Set just during the call in doSplineAdvance, where SpeedForSplineController must return a
    /// distance instead of a speed.
    /// </summary>
    bool movingMarkerAhead;
    bool braking;

    public float MaxSpeed
    {
        get;
        set => field = MathF.Max(value, 0);
    } = DEFAULT_SPEED;

    public float MaxAccel
    {
        // Lean divides by this while hovering, so it is kept above zero. MaxSpeed may be zero, as
        // UpdatePosition handles that case.
        get;
        set => field = MathF.Max(value, 0.0001f);
    } = DEFAULT_ACCEL;

    /// <summary>Moves the marker this many metres farther ahead.</summary>
    public float SplineAdvance
    {
        set => doSplineAdvance(value);
    }

    public float Speed => velocity.Length();

    /// <summary>Null while it is on its way.</summary>
    public Cover? AtCover { get; private set; }

    /// <summary>Keeps the marker ahead: it goes as fast as the helicopter, and waits with it.</summary>
    public float SpeedForSplineController(float speed) =>
        movingMarkerAhead ? splineAdvance
        : !followsMarker ? speed
        : wait != null ? 0
        : MathF.Max(Speed, SlowestMarker);

    void gotoCover(Cover cover, bool teleport)
    {
        if (cover == AtCover)
            return;
        // Looked up before BeginMove, which clears AtCover. Without a cover to start from there is
        // no transition, and the flight is straight with default values.
        var way = AtCover == null ? null : transitionPaths.GetValueOrDefault(Between(AtCover, cover));
        BeginMove();
        if (teleport)
        {
            // The heading spring gets the same rotation below, since UpdateAttitude rebuilds the
            // pose from the springs and would otherwise undo this one.
            Brain.Transform.SetPose(cover.MarkUpPos, Rotation.FromEulerAngles(cover.node.markupRot));
            (baseRotation, MaxSpeed, MaxAccel) = (cover.node.markupRot, DEFAULT_SPEED, DEFAULT_ACCEL);
            Hold(cover);
            return;
        }
        (accelTargetCover, accelTargetPos, accelToTarget) = (cover, cover.MarkUpPos, true);
        if (way is { path: not null })
        {
            Follow(activeTransPath = way);
            return;
        }
        (MaxSpeed, MaxAccel, HoverEnabled) = (way?.maxSpeed ?? DEFAULT_SPEED, way?.maxAccel ?? DEFAULT_ACCEL, false);
        (strafeMode, StrafeAngle) = (way?.strafeMode ?? StrafeModes.AlignToTarget, way?.strafeAngle ?? 0);
    }

    void startPathStrafe(StrafePath spath)
    {
        // Counted before the branch, so that a transition used as a run also becomes less likely
        // to be picked again soon.
        spath.lastUsed = ++moves;
        if (spath.transPath is { } way)
        {
            gotoCover(way.endCover, teleport: false);
            return;
        }
        // Must come before the values below, as it clears CannotExitStrafe and the active path.
        // Velocity is left alone, so the helicopter carries its momentum into the new move.
        BeginMove();
        (strafeTimer, CannotExitStrafe, accelToTarget) = (spath.maxDuration, spath.onlyExitAtStart, true);
        Follow(activeStrafePath = spath);
    }

    void BeginMove()
    {
        (AtCover, accelTargetCover, activeTransPath, activeStrafePath, wait, lastWaypoint) = (
            null,
            null,
            null,
            null,
            null,
            -1
        );
        followsMarker = braking = pickNextDue = CanAim = CanFire = CannotExitStrafe = SnapToSplineFollower = false;
        splineFollower!.splineFollowerActive = false;
    }

    void Follow(PathBase way)
    {
        // The path is swapped before doSplineAdvance, so that the marker's head start is measured
        // from the start of the new path.
        actionPathVehicle?.SwapPath(way.path, forceToStartOfPath: true);
        (splineFollower!.splineFollowerActive, splineFollower.lookAheadTime, followsMarker) = (true, 0.01f, true);
        doSplineAdvance(way.splineAdvance);
        (MaxSpeed, MaxAccel, HoverEnabled) = (way.maxSpeed, way.maxAccel, way.hover);
        (CanAim, CanFire, strafeMode, StrafeAngle) = (way.canAim, way.canFire, way.strafeMode, way.strafeAngle);
    }

    void doSplineAdvance(float distance)
    {
        // Zero or less keeps the former distance and leaves the marker where it is.
        if (distance <= 0)
            return;
        splineAdvance = distance;
        if (splineFollower?.HeliBoss != this)
            return;
        // With a step of 1, the speed is the distance: for 20, SpeedForSplineController returns 20
        // and the marker moves 20 metres.
        movingMarkerAhead = true;
        splineFollower.UpdateSplinePathMovement(1);
        movingMarkerAhead = false;
        splineFollower.UpdateWaypoint();
        // Taken over at once, so that FollowMarker doesn't report the waypoints passed in this
        // jump as missed.
        lastWaypoint = splineFollower.AtWaypoint;
    }

    void Hold(Cover cover)
    {
        (accelTargetCover, braking, accelToTarget, HoverEnabled) = (null, false, false, true);
        // From here Steer holds the helicopter at this place, because a wait goes before any other
        // target. Clearing accelTargetCover above keeps UpdateTargetInfo from approaching again.
        startWait(cover.MarkUpPos, cover.maxDuration);
        Arrive(cover, fromStrafe: false);
    }

    /// <summary>The cover's script is told last, so that its orders stand.</summary>
    void Arrive(Cover cover, bool fromStrafe)
    {
        (AtCover, arrivedAtCoverFromStrafe, cover.lastUsed) = (cover, fromStrafe, ++moves);
        (strafeMode, StrafeAngle, CanAim, CanFire) = (cover.strafeMode, cover.strafeAngle, cover.canAim, cover.canFire);
        Messager.Tell(cover.node.markUpVal, Messager_Constants.msgAI_ArriveAt);
    }

    void UpdateTargetInfo(float seconds)
    {
        // The marker goes first: it overwrites accelTargetPos, which Approach then sets back to
        // the cover while braking, and it updates the lastWaypoint that Approach reads.
        if (followsMarker)
            FollowMarker(seconds);
        if (accelTargetCover is { } cover)
            Approach(cover);
    }

    void Approach(Cover cover)
    {
        // Works in two stages: braking begins within the outer radius, and Hold follows within the
        // inner one. At 20 metres a second with no radius set, braking begins 20 metres away with
        // a brakeStopDist of 800, so UpdateAcceleration stops it from the first step.
        var away = Vector3.Distance(Position, cover.MarkUpPos);
        if (braking)
        {
            accelTargetPos = cover.MarkUpPos;
            if (away < (cover.node.radius2 > 0 ? cover.node.radius2 : UsualStopRadius))
                Hold(cover);
            return;
        }
        // A path may pass its cover long before ending there.
        var isNearEnd = !followsMarker || lastWaypoint >= splineFollower!.WaypointCount - 2;
        if (!isNearEnd || away >= (cover.node.radius > 0 ? cover.node.radius : MathF.Max(Speed, UsualStopRadius)))
            return;
        (braking, brakeStopDist, accelTargetPos) = (true, MathF.Max(2 * Speed * Speed, away), cover.MarkUpPos);
        (strafeMode, StrafeAngle) = (cover.strafeMode, cover.strafeAngle);
    }

    void FollowMarker(float seconds)
    {
        accelTargetPos = marker!.Transform.Position;
        // With six waypoints, 5 to 0 is a normal new round. A step from 2 to 4 has missed one, 5
        // to 2 has gone backwards or looped, and 4 to 0 has looped too early.
        var (before, now) = (lastWaypoint, splineFollower!.AtWaypoint);
        lastWaypoint = now;
        if (now - before >= 2 && before >= 0)
            Error("waypoint(s) and therefore maybe messages have been missed - must be going too fast");
        else if (now < before && now != 0)
            Error("gone backwards or path has looped and waypoint(s) and therefore maybe messages have been missed");
        else if (now < before && before < splineFollower.WaypointCount - 1)
            Error("path has looped and waypoint(s) and therefore maybe messages have been missed");
        if (activeStrafePath is not { } run)
            return;
        strafeTimer -= seconds;
        if (now < before)
        {
            // Each round starts with the same values, whatever the waypoints' scripts have changed.
            (MaxSpeed, MaxAccel, HoverEnabled) = (run.maxSpeed, run.maxAccel, run.hover);
            (strafeMode, StrafeAngle) = (run.cover.strafeMode, run.cover.strafeAngle);
        }
        // A run leaves at the path's start once its time is up. With 30 seconds and rounds of 20,
        // it flies a second round and arrives after 40. Clearing CannotExitStrafe makes this
        // happen once per run.
        if (!CannotExitStrafe || strafeTimer > 0 || now != 0)
            return;
        (CannotExitStrafe, pickNextDue) = (false, true);
        Arrive(run.cover, fromStrafe: true);
    }

    /// <summary>Chooses the acceleration, and returns the way to the point that it steers for.</summary>
    Vector3 Steer()
    {
        if (wait is var (place, _))
            return UpdateAcceleration(place, stopAtTarget: true);
        if (!accelToTarget)
            return Vector3.Zero;
        // A path speed of 10 gives 15 here; one of 4 would give 6 and is raised to 8.
        if (nonBossMode)
            MaxSpeed = MathF.Max(splineFollower!.TargetSpeed * NonBossSplineSpeedScale, SlowestNonBossSpeed);
        return UpdateAcceleration(accelTargetPos, braking);
    }

    Vector3 UpdateAcceleration(Vector3 targetPos, bool stopAtTarget)
    {
        var aim = targetPos - Position;
        if (stopAtTarget && aim.Length() <= brakeStopDist)
        {
            // Asks for less speed the nearer it gets: 4 metres away at 6 metres a second, this
            // gives 4 metres a second squared against the motion. The strength is capped, the
            // direction kept.
            var wanted = (aim - velocity) / StoppingTime;
            acceleration = wanted.Normalised() * MathF.Min(wanted.Length(), braking ? HardestBraking : MaxAccel);
        }
        else
        {
            acceleration = aim.Normalised() * MaxSpeed - velocity;
        }
        return aim;
    }

    void UpdatePosition(float seconds)
    {
        // Drag balances a steady push of MaxAccel just at MaxSpeed: with 10 and 40 it takes a
        // quarter of the velocity each second. The cap of 1 keeps a long step from reversing the
        // velocity, and a MaxSpeed of 0 wipes out the former velocity.
        var drag = MaxSpeed > 0 ? MathF.Min(MaxAccel / MaxSpeed * seconds, 1) : 1;
        // Includes the drag, so impliedAcceleration is what the helicopter really does, and Lean
        // tilts by it in flight. The step must be longer than zero, as the change is divided by
        // it.
        var change = acceleration * seconds - velocity * drag;
        (velocity, impliedAcceleration) = (velocity + change, change / seconds);
        Position += velocity * seconds;
    }
}
