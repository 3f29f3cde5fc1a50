/*
 * Runs the marksman's life and his frames. PoolInit enters him in activePlayers and resets his
 * state, PostSpawn sets up the IK and shows arms and weapon, and PoolDestroy takes him out;
 * membership of the list makes repeated calls end early. OnFrame settles timeScalar first, because
 * TimeStep and both blend methods depend on it, and OnLateFrame places the camera before the IK is
 * solved. The list, the settings and projectileCameraActive are static, so players share them.
 */
using static AIAction_AttackerWeapon;

/// <summary>The marksman that the player controls: his aim, scope and recoil, and the camera at his eyes.</summary>
[RunOrder(-20)] // before his brain, which reads the poses of muzzle and hands
public sealed partial class PlayerController : CharController
{
    static readonly List<PlayerController> activePlayers = [];
    static PlayerSettings playerSettings = new();
    static bool projectileCameraActive;

    readonly ScreenInfo screenInfo = new();
    IKController? ikController;
    Dictionary<string, string>? analyticsWeaponData;
    bool killShotTaken;
    float timeScalar = 1;

    /// <summary>
    /// Static state outlives the players, so it is put back when the engine ends. A static
    /// constructor subscribes only once, however many players are made.
    /// </summary>
    static PlayerController() =>
        Engine.Ended += static () =>
        {
            activePlayers.Clear();
            playerSettings = new PlayerSettings();
            projectileCameraActive = false;
        };

    static MetaConsts Constants => MetaConstsManager.metaConsts;

    /// <summary>
    /// The player's own seconds in this frame. Plain Time.Delta would slow his blends down with the
    /// world.
    /// </summary>
    float TimeStep => Time.Delta * timeScalar;

    public static List<PlayerController> GetActivePlayers() => activePlayers;

    public static PlayerController? GetActivePlayer() => activePlayers.Count > 0 ? activePlayers[0] : null;

    public static PlayerSettings GetPlayerSettings() => playerSettings;

    public static Camera? GetMainCamera() => CameraManager.Instance.GetCamera(CameraManager.cameraMainGame);

    public static bool IsProjectileCameraActive() => projectileCameraActive;

    public IKController? GetIKController() => ikController;

    public Dictionary<string, string>? GetAnalyticsWeaponData() => analyticsWeaponData;

    /// <summary>How much faster than the slowed world he moves.</summary>
    public float GetTimeScalar() => timeScalar;

    public bool IsKillShotTaken() => killShotTaken;

    /// <summary>
    /// From the moment the bullet camera starts, nothing may hurt him any more; PoolInit lifts this
    /// for the next match.
    /// </summary>
    public bool IsInvulnerable() =>
        killShotTaken || GameHUDManager.Instance.GetMissionEndHUDType() == GameHUDManager.MissionEndHUD.FinalScorecard;

    public bool IsControlEnabled()
    {
        // A cutscene leaves him control only if it allows it and the aim has some weight. Without
        // a manager there is no cutscene to stop him.
        var inCutscene =
            CutsceneManager.Instance is { cutscenePlaying: true } cutscene
            && (!cutscene.allowPlayerControl || CameraManager.Instance.aimWeight <= 0);
        // Comparing with true lets a missing mission count as one that hasn't ended.
        return !projectileCameraActive
            && !aimOverride.IsActive()
            && !inCutscene
            && MissionManager.SessionMission?.MissionEndRequested != true;
    }

    /// <summary>
    /// Slow motion alone isn't enough: without a breach animation, at least one breach enemy must
    /// be left as well. A missing manager counts as none.
    /// </summary>
    public bool IsInBreachMode() =>
        IsFullbodyAnimBreach(GetAnimStateIDFullbody())
        || (
            BreachModeManager.Instance?.GetNumBreachEnemies() >= 1
            && GameTimeManager.Instance.InSlowMo(GameTimeManager.slowMoBreachTimeContextID)
        );

    public bool IsMoving() => GetAnimator()?.GetFloat(AnimationConstants.animVAR_BlendIdleMove) > 0;

    /// <summary>True if he stands still, or walks a path on which he may fire.</summary>
    public bool IsMoveFireAvailable() =>
        GetAIBrain() is { } brain && brain.aiPathBrain is null or { speed: <= 0 } or { moveAndFire: true };

    public int GetAnimStateIDUpperbody() => GetAnimStateID(GetAnimator(), layerID_upperbody);

    public int GetAnimStateIDFullbody() => GetAnimStateID(GetAnimator(), layerID_fullbody);

    public AnimatorStateRecord GetAnimStateUpperbody() => GetAnimState(GetAnimator(), layerID_upperbody);

    public AnimatorStateRecord GetAnimStateFullbody() => GetAnimState(GetAnimator(), layerID_fullbody);

    /// <summary>While he goes through a door, he may only reload.</summary>
    public bool CanFullbodyAnimUseWeapon(bool isReload)
    {
        // Advancing at a normalised time of 0.4 he may reload but not fire; from 0.5 he may do
        // both. A state hash of 0 forbids both, even the reload.
        var state = GetAnimStateFullbody();
        var entering =
            state.FullPathHash == animID_Fullbody_BreachEnter
            || (state.FullPathHash == animID_Fullbody_BreachAdvance && state.NormalisedTime < 0.5f);
        return state.FullPathHash != 0 && (isReload || !entering);
    }

    /// <summary>Moves a value on by one frame, at a speed that takes <c>blendTime</c> seconds from 0 to 1.</summary>
    public float BlendToTargetLinear(float source, float target, float blendTime)
    {
        // A blend time of 0 or less gives an infinite step, which lands on the target at once. Min
        // and Max stop any step from overshooting: with a blend time of 0.5 and a frame of 0.1
        // seconds, 0.9 ends at 1, not 1.1.
        var step = blendTime > 0 ? TimeStep / blendTime : float.PositiveInfinity;
        return source < target ? MathF.Min(target, source + step) : MathF.Max(target, source - step);
    }

    /// <summary>Moves a value on by one frame, by this share of the rest in each sixtieth of a second.</summary>
    public float BlendToTargetLerpCompensated(float source, float target, float blendRate)
    {
        // The power makes the result independent of the frame rate. At a rate of 0.3, two frames
        // of 1/60 second leave 0.7 * 0.7 = 0.49 of the distance, and one frame of 1/30 leaves the
        // same.
        var left = (source - target) * MathF.Pow(1 - blendRate, TimeStep * 60);
        // Without the snap the value would only creep towards its target, and tests for exactly 0,
        // such as the one before the arms go down, would wait far longer.
        return MathF.Abs(left) < 0.00001f ? target : target + left;
    }

    public override void PoolInit()
    {
        // OnWake calls this too, so a player who is already listed must not be reset or
        // initialised twice.
        if (activePlayers.Contains(this))
            return;
        activePlayers.Add(this);
        playerSettings.Initialise();
        base.PoolInit();
        projectileCameraActive = killShotTaken = false;
        timeScalar = 1;
        LeaveBody(false); // he may have been dead when the last match ended
        ResetRequests();
        ResetAim();
        ResetSights();
        ResetUpperbody();
    }

    public override void PoolDestroy()
    {
        // Remove returns false if he has already left, so that OnDestroyed after a return to the
        // pool doesn't run the base clean-up again.
        if (!activePlayers.Remove(this))
            return;
        projectileCameraActive = false; // a mission may end during the film, and nothing else resets this then
        base.PoolDestroy();
    }

    public override void PostSpawn()
    {
        requestedWeapon = GetSelectedWeapon();
        // Until this has run, ikController may be null, and SetWeaponAnimator then skips the IK.
        SetupIK();
        base.PostSpawn();
        SetReplicaRenderState(localState: false, remoteState: true);
        ShowFPArms(true);
        SetWeaponRenderState(true);
        analyticsWeaponData = GetWeapon()?.GetWeaponStats()?.AnalyticsWeaponData();
        SetWeaponDeferKillShotMuzzleFlash(true);
    }

    public override void ActivateCurrentWeapon(bool canChangeAnim, int newAnimID)
    {
        ReparentWeapon(GetAnimBone(AnimBoneID.RightProp));
        HUDZoomSliderReset();
        UpdateHUDClipInfo();
        UpdateHUDThermal();
        UpdateHUDPowerUps();
        SetWeaponAnimator(canChangeAnim, newAnimID);
    }

    /// <summary>Sets the animator controller for the weapon in hand.</summary>
    public void SetWeaponAnimator(bool canChangeAnim, int newAnimID)
    {
        // With no weapon, or one that names no controller, the present animations stay as they
        // are.
        if (GetWeapon() is not { } weapon || weapon.GetAnimatorName() is not { } controller)
            return;
        // The controller goes in before Play below, which must find its state in the new one. An
        // ID of 0 there means the usual draw.
        GetAIBrain()?.SetAnimController_Raw(controller);
        ikController?.SetIKRefPose(controller);
        ikController?.SetAimDeltaLagActive(true);
        ikController?.ResetLag();
        if (canChangeAnim)
            GetAnimator()?.Play(newAnimID != 0 ? newAnimID : animID_Upperbody_Draw, layerID_upperbody);
        SetIdleAnims(weapon);
    }

    protected override void OnWake() => PoolInit();

    protected override void OnDestroyed() => PoolDestroy();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!SceneObject.ActiveInHierarchy) // he has just been removed
            return;
        // Has to precede the updates below, or their steps would use the last frame's scale.
        UpdateTimeScalar();
        screenInfo.Update();
        UpdateWeaponRecoil();
        UpdateSightsZoom();
        UpdateAccuracyRotation();
        UpdateUpperbody();
        if (IsDead() && !AIAction_AttackerDeath.CanRespawn()) // whoever returns looks where he did
            pitchAngle = BlendToTargetLerpCompensated(pitchAngle, 0, 0.3f);
    }

    protected override void OnLateFrame()
    {
        // Only a living controller in manual mode is solved here; otherwise the camera still
        // follows the eyes.
        var ik = ikController.Alive() && ikController.GetManualSolve() ? ikController : null;
        ik?.PostAnimatePropRecord();
        UpdateLookAt();
        // Copies the pose of the eye bone after UpdateLookAt but before Solve, so the camera
        // doesn't pick up what the solver does to the bones in this frame.
        UpdateCamera();
        ik?.Solve();
    }

    void SetupIK()
    {
        if (GetAnimator() is not { } animator)
            return;
        // GetOrAdd reuses the component when he spawns again, instead of adding a second.
        ikController = animator.SceneObject.GetOrAdd<IKController>();
        ikController.SetMode(IKController.IKMode.WeaponAiming);
        ikController.SetCharController(this);
        ikController.SetPreserveAnims(true);
        // OnLateFrame solves only in this mode, which lets it fix the order of camera and IK.
        ikController.SetManualSolve(true);
    }

    void UpdateTimeScalar()
    {
        var times = GameTimeManager.Instance;
        // The breach takes precedence over the power-up. If the slowest world is 0.2 and the
        // slowest player 0.5, a world at 0.2 gives 0.5 / 0.2 = 2.5, and one at 0.6 gives 0.75 /
        // 0.6 = 1.25. A world at 0, or at full speed, gives 1, which also avoids dividing by zero.
        timeScalar = times.InSlowMo(GameTimeManager.slowMoBreachTimeContextID)
            ? Compensation(
                times.TimeScale(GameTimeManager.slowMoBreachTimeContextID),
                Constants.breachSlowMoScale,
                Constants.breachSlowMoScalePlayer
            )
            : Compensation(
                times.TimeScale(GameTimeManager.slowMoPowerTimeContextID),
                Constants.powerUpSlowMoScale,
                Constants.powerUpSlowMoScalePlayer
            );
        GetAnimator()?.speed = timeScalar;
        GetWeapon()?.SetTimeScalar(timeScalar);
    }

    /// <summary>At the world's slowest, the player moves at his own slowest speed, which is much faster.</summary>
    static float Compensation(float world, float slowestWorld, float slowestPlayer) =>
        world is > 0 and < 1 ? Blend.Linear(slowestPlayer, 1, (world - slowestWorld) / (1 - slowestWorld)) / world : 1;
}
