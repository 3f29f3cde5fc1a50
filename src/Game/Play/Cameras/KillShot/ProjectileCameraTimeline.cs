using Ulvar;

/// <summary>
/// The bullet camera. It plays a timeline on the bullet's own clock, stretched so that the marker of the impact is reached
/// when the bullet arrives, and then dwells on those who fall.
/// </summary>
public sealed partial class ProjectileCameraTimeline : ScriptComponent
{
    // Metres that the bullet may fly past its mark before it counts as having missed.
    const float Overshoot = 0.25f;

    public List<ProjectileCameraTimelineAsset> timelineAssets = [];
    public bool lateCameraUpdate = true;

    TimelineController? timelineController;
    List<ProjectileCameraTime> timeThreadComponents = [];
    Projectile? trackingProjectile; // none after the impact
    Vector3 targetPosition;
    float timeStepScale = 1; // seconds of the timeline in one of the bullet's
    float pace = 1; // how much longer the flight is than planned
    float? impactEventTime;
    bool postImpactEvent;
    bool releaseComplete;
    bool isCompletionShot;

    /// <summary>Whether somebody whom the shot should have killed had to be killed without it.</summary>
    public bool failsafeActivated { get; private set; }

    public ProjectileCameraTimelineAsset? GetTimelineAsset(string id) => timelineAssets.Find(asset => asset.name == id);

    /// <summary>Begins to follow a bullet to its target.</summary>
    /// <param name="timelineID">Names one of its timelines, which has at least one pose.</param>
    public void OnFire(Projectile projectile, AIBrain? hitBrain, Vector3 target, bool completionShot, string timelineID)
    {
        var asset = GetTimelineAsset(timelineID)!;
        timelineController = asset.timelineController!;
        (trackingProjectile, targetPosition, targetBrain) = (projectile, target, hitBrain);
        (isCompletionShot, allBrainsKilled) = (completionShot, null);
        postImpactEvent = isExplosion = releaseComplete = failsafeActivated = false;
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

    /// <summary>The bullet is gone; the camera stays where it last saw it.</summary>
    public void OnProjectileDestroy()
    {
        FollowBullet();
        trackingProjectile = null;
    }

    /// <summary>The shot is over. If it ends the mission, the camera stays for that; otherwise the player has the view back.</summary>
    public void OnProjectileShellDestroy()
    {
        if (isCompletionShot && !MissionEnds()) // a duel doesn't wait for its film
            ScenarioManager.Instance?.ObjectiveComplete();
        if (!MissionEnds())
            CameraManager.Instance.OnProjectileCameraReleased();

        static bool MissionEnds() => MissionManager.SessionMission?.MissionEndRequested == true;
    }

    /// <summary>Whether every victim has had his moment.</summary>
    public bool IsFinished() => postImpactEvent && postImpactEventTimer >= postImpactEventTimerMax;

    /// <summary>Gives the world its sounds and its time back.</summary>
    public void Release()
    {
        if (releaseComplete)
            return;
        releaseComplete = true;
        KillShotAudio.FinishAudio();
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.globalTimeContextID, 1);
    }

    /// <summary>Breaks the shot off; it wins nothing.</summary>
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
    }

    protected override void OnLateFrame()
    {
        if (lateCameraUpdate && timelineController != null && !PauseManager.Instance.GamePaused())
            UpdateCamera();
    }

    // However the camera is left, the world must not stay slow or mute.
    protected override void OnDisabled()
    {
        if (timelineController != null && GameTimeManager.ValidInstance())
        {
            Release();
            foreach (var marker in timeThreadComponents)
                GameTimeManager.Instance.SetTimeScale(marker.context, 1);
            MissionMix.SetFilmVolume(0);
        }
        (timelineController, trackingProjectile, targetBrain, allBrainsKilled) = (null, null, null, null);
    }

    void SetTimeScales()
    {
        var times = GameTimeManager.Instance;
        foreach (var marker in timeThreadComponents)
            times.SetTimeScale(marker.context, marker.TimeScale(postImpactEvent) * (marker.DrivesTimeline ? pace : 1));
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

    /// <summary>The bullet's own channel, unless the timeline has come to a stretch with a pace of its own.</summary>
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
    /// A bullet's casts trail it by a finger's breadth, so the timeline can get there a frame earlier. The impact waits:
    /// a victim of the failsafe would have no wound, and the player no bonus for it.
    /// </summary>
    bool BulletIsAboutToHit() =>
        trackingProjectile.Alive()
        && trackingProjectile.projectileCore is { life: > 0 } core
        && Vector3.Dot(core.pos - targetPosition, core.dir) < Overshoot;

    void Impact()
    {
        OnProjectileDestroy();
        postImpactEvent = true;
        var scenario = ScenarioManager.Instance;
        PlanVisits(
            scenario?.GetBrainsKilled(targetBrain, checkRendering: true) ?? (targetBrain == null ? [] : [targetBrain])
        );
        failsafeActivated = scenario?.MissionCompleteFailsafe() == true;
    }
}
