using Ulvar;

/// <summary>
/// The bullet camera. It plays a timeline on the bullet's clock, stretched so that the impact marker is reached when
/// the bullet arrives, and then dwells on the victims.
/// </summary>
public sealed partial class ProjectileCameraTimeline : ScriptComponent
{
    // Metres that the bullet may fly past its target before it counts as a miss.
    const float Overshoot = 0.25f;

    // Seconds of a frame that count in the flight. In a longer one the bullet, still fast, would skip its last metres and
    // take the camera past the victim, perhaps over the wall behind him.
    const float LongestFrame = 0.1f;

    public List<ProjectileCameraTimelineAsset> timelineAssets = [];
    public bool lateCameraUpdate = true;

    TimelineController? timelineController;
    List<ProjectileCameraTime> timeThreadComponents = [];
    Projectile? trackingProjectile; // null after the impact
    Vector3 targetPosition;
    float timeStepScale = 1; // seconds of the timeline for each second of the bullet's clock
    float pace = 1; // how many times longer than planned the flight is
    float? impactEventTime;
    bool postImpactEvent;
    bool releaseComplete;
    bool isCompletionShot;
    bool missionGoesOn; // after this shot, so the player gets the view back

    /// <summary>Whether the failsafe had to kill somebody whom the shot should have killed.</summary>
    public bool failsafeActivated { get; private set; }

    public ProjectileCameraTimelineAsset? GetTimelineAsset(string id) => timelineAssets.Find(asset => asset.name == id);

    /// <summary>Begins to follow a bullet to its target.</summary>
    /// <param name="timelineID">The name of one of its timelines, which must have at least one pose.</param>
    public void OnFire(Projectile projectile, AIBrain? hitBrain, Vector3 target, bool completionShot, string timelineID)
    {
        var asset = GetTimelineAsset(timelineID)!;
        timelineController = asset.timelineController!;
        (trackingProjectile, targetPosition, targetBrain) = (projectile, target, hitBrain);
        (isCompletionShot, allBrainsKilled) = (completionShot, null);
        postImpactEvent = isExplosion = releaseComplete = failsafeActivated = missionGoesOn = false;
        ReadMarkers(timelineController);
        var flightEnd = impactEventTime ?? MathF.Min(firstPose!.EndTime, timelineController.endTime);
        var flightDuration = Vector3.Distance(projectile.Transform.Position, target) / projectile.ProjectileVelocity();
        timeStepScale = flightDuration > 0 ? (flightEnd - firstPose!.StartTime) / flightDuration : 1;
        pace = asset.plannedFlight > 0 && flightDuration > 0 ? flightDuration / asset.plannedFlight : 1;
        GameTimeManager.Instance.SetTimeScale(
            GameTimeManager.projectileTimeContextID,
            KillShotCameraCreator.Standstill
        );
        timelineController.Time = 0;
        timelineController.UpdateTimeline();
        SetTimeScales();
        TakeUp(projectile);
    }

    /// <summary>The bullet is gone; the camera stays where it last saw the bullet.</summary>
    public void OnProjectileDestroy()
    {
        FollowBullet();
        trackingProjectile = null;
    }

    /// <summary>
    /// The shot is over. Unless it ends the mission, the player gets the view back: in a duel at once, else when he has
    /// seen whom he hit. After a shot that should end a duel, the match decides what he sees next.
    /// </summary>
    public void OnProjectileShellDestroy()
    {
        if (MissionEnds())
            return;
        if (PVPManager.Instance.SessionMatch() is { } duel)
        {
            if (isCompletionShot)
                duel.OnCompletionShotSeen();
            else
                CameraManager.Instance.OnProjectileCameraReleased();
            return;
        }
        if (isCompletionShot)
            ScenarioManager.Instance?.ObjectiveComplete();
        missionGoesOn = !MissionEnds();

        static bool MissionEnds() => MissionManager.SessionMission?.MissionEndRequested == true;
    }

    /// <summary>Whether the camera has shown every victim.</summary>
    public bool IsFinished() => postImpactEvent && postImpactEventTimer >= postImpactEventTimerMax;

    /// <summary>Restores the world's sounds and speed.</summary>
    public void Release()
    {
        if (releaseComplete)
            return;
        releaseComplete = true;
        KillShotAudio.FinishAudio();
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.globalTimeContextID, 1);
    }

    /// <summary>Breaks the shot off, so that it wins nothing.</summary>
    public void ForceRelease()
    {
        isCompletionShot = false;
        if (trackingProjectile.Alive())
            ObjectPoolManager.Instance.Destroy(trackingProjectile.SceneObject);
        Release();
        if (SceneObject.ActiveInHierarchy)
            CameraManager.Instance.OnProjectileCameraReleased();
    }

    protected override void OnFrame()
    {
        if (timelineController != null && Engine.Current.QuitRequested)
            WinBeforeTheEnd();
        if (timelineController == null || PauseManager.Instance.GamePaused())
            return;
        var time = timelineController.Time + GameTimeManager.Instance.DeltaTime(GetTimeContext()) * timeStepScale;
        timelineController.Time = time;
        timelineController.UpdateTimeline();
        if (!lateCameraUpdate)
            UpdateCamera();
        SetTimeScales();
        if (time >= timelineController.endTime)
            Release();
        if (!postImpactEvent && time >= impactEventTime && !BulletIsAboutToHit())
            Impact();
        if (missionGoesOn && IsFinished())
            CameraManager.Instance.OnProjectileCameraReleased();
    }

    protected override void OnLateFrame()
    {
        if (lateCameraUpdate && timelineController != null && !PauseManager.Instance.GamePaused())
            UpdateCamera();
    }

    // However the camera stops, the world must not stay slow or silent.
    protected override void OnDisabled()
    {
        if (timelineController != null && GameTimeManager.ValidInstance())
        {
            Release();
            foreach (var marker in timeThreadComponents)
                GameTimeManager.Instance.SetTimeScale(marker.context, 1);
            MissionMix.SetFilmVolume(0);
        }
        (timelineController, trackingProjectile, targetBrain, ride, allBrainsKilled) = (null, null, null, null, null);
    }

    void SetTimeScales()
    {
        var times = GameTimeManager.Instance;
        var counted = postImpactEvent ? 1 : MathF.Min(1, LongestFrame / Time.UnscaledDelta);
        var awaitsHit = !postImpactEvent && timelineController!.Time >= impactEventTime;
        foreach (var marker in timeThreadComponents)
        {
            if (marker.DrivesTimeline)
                times.SetTimeScale(marker.context, marker.TimeScale(postImpactEvent) * pace * counted);
            else if (!awaitsHit) // the world stands until then
                times.SetTimeScale(marker.context, marker.TimeScale(postImpactEvent));
        }
    }

    void ReadMarkers(TimelineController timeline)
    {
        var markers = timeline.SceneObject;
        foreach (var thread in markers.GetAllBelow<TimelineThread>(includeInactive: true))
            thread.GetThreadAnimation();
        timeThreadComponents = markers.GetAllBelow<ProjectileCameraTime>(includeInactive: true);
        shakeThreadData = markers.GetBelow<ProjectileCameraShake>(includeInactive: true);
        lens = markers.GetBelow<CameraFOVProxy>(includeInactive: true);
        firstPose = markers
            .GetAllBelow<ProjectileCameraTransform>(includeInactive: true)
            .Select(static pose => pose.Get<TimelineThread>()!)
            .MinBy(static thread => thread.StartTime);
        cameraInterps =
        [
            .. markers
                .GetAllBelow<ProjectileCameraInterp>(includeInactive: true)
                .OrderBy(static move => move.StartTime()),
        ];
        impactEventTime = Helper
            .FindInChildren<TimelineEvent>(markers, "ImpactMarker")
            ?.Get<TimelineThread>()
            ?.StartTime;
    }

    /// <summary>The bullet's own channel, or the impact channel while the timeline sets that one's speed.</summary>
    string GetTimeContext()
    {
        foreach (var marker in timeThreadComponents)
        {
            if (marker.context == GameTimeManager.impactCameraTimeContextID && marker.Spans(timelineController!.Time))
                return marker.context;
        }
        return GameTimeManager.projectileTimeContextID;
    }

    /// <summary>
    /// The bullet's casts lag slightly behind it, so the timeline can reach the impact a frame early. The impact then
    /// waits; otherwise the failsafe would kill a victim without a wound, and the player would get no bonus.
    /// </summary>
    bool BulletIsAboutToHit() =>
        trackingProjectile.Alive()
        && trackingProjectile.projectileCore is { life: > 0 } core
        && Vector3.Dot(core.pos - targetPosition, core.dir) < Overshoot;

    /// <summary>Whoever closes the game while his winning bullet flies has won. In a duel, he has left.</summary>
    void WinBeforeTheEnd()
    {
        if (postImpactEvent || !isCompletionShot || MissionManager.SessionMission?.IsPVP != false)
            return;
        Impact();
        OnProjectileShellDestroy();
    }

    void Impact()
    {
        OnProjectileDestroy();
        postImpactEvent = true;
        var scenario = ScenarioManager.Instance;
        PlanVisits(
            scenario?.GetBrainsKilled(targetBrain, checkRendering: true) ?? (targetBrain == null ? [] : [targetBrain])
        );
        if (isExplosion)
            LookForRoom(); // more of it
        failsafeActivated = scenario?.MissionCompleteFailsafe() == true;
    }
}
