/*
 * Flies from move to move in a loop run by BrainAwakeLateUpdate: obey a path pause, take the
 * gunner's target, pick a move if one is due, steer, count down the wait, then turn and move. A
 * wait that ends tells the waypoint's script and sets pickNextDue, so the choice between a cover
 * and a strafing path falls in the next frame. LateInit has to find the SplineFollower first,
 * since the first update already relies on it and on the marker. The gunner's AIAction_HeliMiniGun
 * reads AttackTargetPos, CanAim and CanFire from here, and its IsFiring in turn decides whether
 * time at a cover counts.
 */
using System.Globalization;

/// <summary>
/// Flies the boss's helicopter between covers, where it hovers for its gunner, and along strafing paths. If spawned on
/// an ordinary path, it just follows that. Behaviour strings and scripts control it through its properties.
/// </summary>
public sealed partial class AIAction_HeliBoss : AIAction
{
    /// <summary>Where the nose points.</summary>
    public enum StrafeModes
    {
        /// <summary>In the direction of flight.</summary>
        None = 0,
        AlignToAngle = 1,
        AlignToTarget = 2,
    }

    public const float DEFAULT_SPEED = 20; // metres a second
    public const float DEFAULT_ACCEL = 10;
    public const float DEFAULT_SPLINEADV = 5; // metres

    const int ChanceToStrafe = 70; // percent
    /// <summary>
    /// Stands for a pause with no known end. If it does run out while the path is still paused,
    /// ObeyPathPause starts another wait.
    /// </summary>
    const float UntilReleased = 999; // seconds

    public string? InitialCoverName;
    public float MinNextCoverDist = 10; // nearer covers are only chosen if there is no other
    public float StrafeAngle; // degrees added to the heading
    public bool CanAim;
    public bool CanFire;
    public bool CannotExitStrafe; // except where the path begins
    public bool HoverEnabled; // also on the way; it always hovers where it waits
    public bool SnapToSplineFollower; // until the next move, only the marker flies

    SplineFollower? splineFollower;
    AIAction_PathVehicle? actionPathVehicle;
    AIAction_PathVehiclePause? actionPathVehiclePause;
    AIAction_HeliMiniGun? miniGun;
    SceneObject? marker; // runs ahead along the path
    StrafeModes strafeMode;
    (Vector3 Pos, float Timer)? wait;
    /// <summary>
    /// While this is true, a cover sent by script is only stored as InitialCoverName.
    /// </summary>
    bool firstUpdate = true;
    bool nonBossMode;
    bool pickNextDue;
    bool arrivedAtCoverFromStrafe;
    /// <summary>
    /// Last frame's state, so that only the change from paused to running ends the wait.
    /// </summary>
    bool pathVehicleWasPaused;

    /// <summary>The point that the helicopter faces and its gunner aims at.</summary>
    public Vector3 AttackTargetPos { get; private set; }

    public AIAction_HeliMiniGun? HeliMiniGun
    {
        get
        {
            // The gunner links himself: CheckLinkHeliBoss sets this property, which fills miniGun.
            // Until that succeeds the result is null and each read searches again.
            if (miniGun == null)
                ownerBrain?.FindAIActionInChildren<AIAction_HeliMiniGun>()?.CheckLinkHeliBoss(this);
            return miniGun;
        }
        set => miniGun = value;
    }

    public string SetTeleportToCover
    {
        set => Send(value, teleport: true);
    }

    /// <summary>
    /// Before the first update this also ends in a teleport, because the stored name is then used
    /// as the place of entry.
    /// </summary>
    public string SetGotoCover
    {
        set => Send(value, teleport: false);
    }

    public string SetStrafeMode
    {
        set => strafeMode = stringToStrafeMode(value);
    }

    /// <summary>Seconds to wait, at the markup whose script sets this, or else where the helicopter is.</summary>
    public string SetWait
    {
        set
        {
            // The invariant culture makes "2.5" mean two and a half seconds whatever the system's
            // language.
            if (float.TryParse(value, CultureInfo.InvariantCulture, out var seconds))
                startWait(MessagerAction_Vehicle.SetParamsSourceMarkUp?.Transform.Position ?? Position, seconds);
            else
                Error($"WaitTimer can't parse param: {value} : it is no number");
        }
    }

    /// <summary>
    /// Without a linked gunner the value is dropped, not kept for later. The same holds for the
    /// other Gun_ properties.
    /// </summary>
    public float Gun_MaxYawSpeed
    {
        set => HeliMiniGun?.MaxYawSpeed = value;
    }

    public float Gun_MaxTiltSpeed
    {
        set => HeliMiniGun?.MaxTiltSpeed = value;
    }

    public float Gun_AimAheadDist
    {
        set => HeliMiniGun?.AimAheadDist = value;
    }

    public float Gun_AimAheadDur
    {
        set => HeliMiniGun?.AimAheadDur = value;
    }

    public float Gun_AimHeightOffs
    {
        set => HeliMiniGun?.AimHeightOffs = value;
    }

    public float Gun_AimAheadTimerDecrScale
    {
        set => HeliMiniGun?.AimAheadTimerDecrScale = value;
    }

    public float Gun_AimAheadUpT
    {
        set => HeliMiniGun?.AimAheadUpT = value;
    }

    PathBase? ActivePath => (PathBase?)activeStrafePath ?? activeTransPath;

    Vector3 Position
    {
        get => Brain.Transform.Position;
        set => Brain.Transform.Position = value;
    }

    public override string ActionTokenName() => "heliBoss";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Cover: {AtCover?.MarkUpID ?? "NONE"}, of "{CoverPrefix}"
            Wait: {(wait is var (_, timer) ? $"{timer:0.0}" : "NONE")}
            Speed: {Speed:0.0} of {MaxSpeed:0.0}, MaxAccel: {MaxAccel:0.0}
            Strafe mode: {strafeMode}, angle {StrafeAngle:0}
            Spline: {ActivePath?.path?.pathID ?? "NONE"}, {splineAdvance:0.0} m ahead
            HoverEnabled: {HoverEnabled}, CanAim: {CanAim}, CanFire: {CanFire}, CannotExitStrafe: {CannotExitStrafe}
            """;

    public override void LateInit()
    {
        actionPathVehicle = Brain.FindAIAction<AIAction_PathVehicle>();
        actionPathVehiclePause = Brain.FindAIAction<AIAction_PathVehiclePause>();
        // Without a follower no marker is made, and EvaluateWeight reports the action as inactive.
        if ((splineFollower = Brain.SceneObject.GetBelow<SplineFollower>()) == null)
            return;
        marker ??= new SceneObject($"{Brain.Name}[SplineFollower_ObjTrans]");
        Ulvar.SceneManager.AddToPartition(marker, PartitionID.Spawned); // or it would outlast the level
        marker.Transform.SetPose(Position, Brain.Transform.Rotation);
        (splineFollower.ObjTransform, splineFollower.doPathRotation) = (marker.Transform, false);
    }

    public override int EvaluateWeight() =>
        Brain.IsDead() ? EvaluationDead(ActionWeights.INACTIVE)
        : splineFollower == null ? Evaluation(ActionWeights.INACTIVE, "No Spline Follower component")
        : ActionWeights.BACKGROUND;

    public override void BrainAwakeLateUpdate()
    {
        // Comes before the pause check, so the helicopter is put in its place even if the game is
        // paused.
        if (firstUpdate)
            onFirstUpdate();
        // The springs would become unstable in a very long frame.
        var seconds = MathF.Min(Time.Delta, 0.1f);
        if (seconds == 0 || PauseManager.Instance.GamePaused())
            return;
        ObeyPathPause();
        // Must precede Steer, which is to work with this frame's target. If the gunner has no
        // target, the last known point stays.
        AttackTargetPos = nonBossMode
            ? splineFollower!.LookAheadPosition
            : HeliMiniGun?.AimAndFireAttackTransform()?.Position ?? AttackTargetPos;
        // Meanwhile waits don't count down, and a pick that is due stays due.
        if (SnapToSplineFollower)
            return;
        if (pickNextDue)
            pickNext();
        UpdateTargetInfo(seconds);
        var aim = Steer();
        CountWaitDown(seconds);
        UpdateAttitude(aim, seconds);
        UpdatePosition(seconds);
    }

    public override void OnRemove()
    {
        DropMarker();
        base.OnRemove();
    }

    public override void OnPoolObjectDestroy()
    {
        DropMarker();
        base.OnPoolObjectDestroy();
    }

    /// <summary>
    /// The marker is no child of the helicopter, so it has to be destroyed by hand. Setting it to
    /// null lets a second call pass without effect and a later LateInit make a new one.
    /// </summary>
    void DropMarker()
    {
        marker?.Destroy();
        marker = null;
        splineFollower?.HeliBoss = null;
    }

    void onFirstUpdate()
    {
        firstUpdate = false;
        (splineFollower!.HeliBoss, splineFollower.splineFollowerActive) = (this, SnapToSplineFollower);
        // A cover name wins over the spawner's path, which is then not read at all.
        if (string.IsNullOrEmpty(InitialCoverName))
            StartFrom(Brain.MarkUpSpawner()?.pathID ?? "");
        else if (findCover(InitialCoverName) is { } first)
            EnterAt(first);
        // Read last, because entering at a cover or on a path may have changed the pose.
        baseRotation = Brain.Transform.EulerAngles;
    }

    /// <param name="pathID">"A>B" to fly in from one cover to another. Any other path is just followed.</param>
    void StartFrom(string pathID)
    {
        // Exactly two parts count as a flight between covers. "A>B>C" splits into three and is
        // treated as an ordinary path.
        if (pathID == "")
            Error("no initial cover set in ai string and no path set in spawner");
        else if (pathID.Split('>') is [var from, var to])
            FlyIn(from, to, pathID);
        else if (splineFollower!.GetSplinePath() != null)
            initNonBoss();
        else
            Error("incorrect path id format - needs to be CoverPrefix###>CoverPrefix###");
    }

    void FlyIn(string from, string to, string pathID)
    {
        // Both covers are looked up before anything moves, so a wrong end cover leaves the
        // helicopter where it spawned, not at the start cover.
        if (findCover(from) is not { } start)
            Error($"couldn't find start cover {from} parsed from spawner path {pathID}");
        else if (findCover(to) is not { } end)
            Error($"couldn't find end cover {to} parsed from spawner path {pathID}");
        else
        {
            EnterAt(start);
            gotoCover(end, teleport: false);
        }
    }

    /// <summary>Places it at the cover where it enters the level, and never sends it back there.</summary>
    void EnterAt(Cover cover)
    {
        gotoCover(cover, teleport: true);
        cover.Disabled = true;
    }

    void initNonBoss()
    {
        nonBossMode = accelToTarget = followsMarker = splineFollower!.splineFollowerActive = true;
        // In this mode AttackTargetPos is the follower's look-ahead point, so facing the target
        // means looking along the path.
        strafeMode = StrafeModes.AlignToTarget;
        // Take the marker's pose before the marker gets its lead, so that the helicopter starts
        // from behind it.
        Brain.Transform.SetPose(marker!.Transform.Position, marker.Transform.Rotation);
        doSplineAdvance(DEFAULT_SPLINEADV);
        // The boss leans and rocks by itself.
        Brain.RemoveAction(typeof(AIAction_HelicopterMove));
        Brain.RemoveAction(typeof(AIAction_VehicleJudder));
    }

    void Send(string coverName, bool teleport)
    {
        if (firstUpdate)
            InitialCoverName = coverName;
        else if (findCover(coverName) is { } cover)
            gotoCover(cover, teleport);
    }

    void ObeyPathPause()
    {
        var paused = actionPathVehiclePause?.IsPaused() == true;
        // Turns a path pause into a wait on the spot, but leaves a running wait as it is. On
        // release the timer is set to 0 instead of dropping the wait, so that CountWaitDown still
        // ends it through onWaitTimeOut and the waypoint gets its message. That also cuts short a
        // wait set by script.
        if (paused && wait is not { Timer: > 0 })
            startWait(Position, UntilReleased);
        else if (!paused && pathVehicleWasPaused && wait is var (place, _))
            wait = (place, 0);
        pathVehicleWasPaused = paused;
    }

    void startWait(Vector3 pos, float dur) => (wait, brakeStopDist) = ((pos, dur), float.MaxValue);

    /// <summary>Counts a wait down. At a cover with a living gunner, only the seconds of his firing count.</summary>
    void CountWaitDown(float seconds)
    {
        if (wait is not var (place, timer))
            return;
        // With a dead gunner, or none, the clock runs on, or the helicopter would never leave.
        // With a living one, it stands still for as long as CanAim or CanFire is off, since
        // IsFiring then stays false.
        if (AtCover is { canFire: true } && HeliMiniGun is { IsManned: true, IsFiring: false })
            return;
        // Stored before onWaitTimeOut, whose message may make a script start a new wait that a
        // later store would overwrite. With 0.05 s left and a frame of 0.1 s, the wait ends in
        // this frame.
        wait = (place, timer - seconds);
        if (timer <= seconds)
            onWaitTimeOut();
    }

    void onWaitTimeOut()
    {
        // Cleared before the message is sent, so that a wait set in response survives.
        wait = null;
        // The waypoint's script may set its own lead in response.
        splineAdvance = 0;
        if (followsMarker)
            actionPathVehicle?.SendPathNodeMessage(splineFollower!.AtWaypoint, Messager_Constants.msgAI_PathGo);
        // A lead that is still 0 means that the script set none. Then the path's own value
        // applies, or 5 metres if there is no path. At a cover the lead stays 0.
        if (splineAdvance == 0 && followsMarker && AtCover == null)
            doSplineAdvance(ActivePath?.splineAdvance ?? DEFAULT_SPLINEADV);
        pickNextDue = true;
    }

    /// <summary>
    /// At a cover, a draw below 70 tries a strafing path first, and 70 or more another cover. After
    /// arriving from a strafe, a cover comes first whatever the draw. The second choice is only
    /// tried if the first finds nothing, and if both fail it stays. Away from covers, only a
    /// strafing path that may be left is broken off.
    /// </summary>
    void pickNext()
    {
        pickNextDue = false;
        if (AtCover is not { } here)
        {
            if (activeStrafePath != null && !CannotExitStrafe)
                TryAnotherCover();
        }
        else if (arrivedAtCoverFromStrafe || Ulvar.Rand.RandomFast(100) >= ChanceToStrafe)
        {
            if (!TryAnotherCover())
                TryStrafe(here);
        }
        else if (!TryStrafe(here))
        {
            TryAnotherCover();
        }
    }

    /// <summary>
    /// Returns false without changing anything if no cover can be picked, which lets pickNext fall
    /// back on a strafe.
    /// </summary>
    bool TryAnotherCover()
    {
        if (pickCover() is not { } cover)
            return false;
        gotoCover(cover, teleport: false);
        return true;
    }

    bool TryStrafe(Cover from)
    {
        if (pickStrafe(from) is not { } path)
            return false;
        startPathStrafe(path);
        return true;
    }

    StrafeModes stringToStrafeMode(string? text)
    {
        // TryParse also accepts numbers, even undefined ones: "2" gives AlignToTarget, while "7"
        // parses but is turned down by IsDefined. Upper and lower case must match.
        if (Enum.TryParse<StrafeModes>(text, out var mode) && Enum.IsDefined(mode))
            return mode;
        Error($"stringToStrafeMode can't parse param: {text} : it is no mode");
        return StrafeModes.None;
    }

    void Error(string text) => Log.Error($"#{ActionTokenName()}:{ownerBrain?.Name}#<<<ERROR!>>> {text}", ownerBrain);
}
