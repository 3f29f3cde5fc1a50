/// <summary>The turret on the boss's helicopter: moves its aim to the target, spins up, and fires.</summary>
public sealed class AIAction_HeliMiniGun : AIAction
{
    const string SpinSound = "Wpn/NME/Shot_Chopper_MiniGunSpin";
    const float Tiny = 0.00001f;
    const float WidestYaw = 120; // degrees
    const float HighestTilt = -10;
    const float LowestTilt = 75;

    static readonly Vector3 muzzleOffset = new(0, -0.05f, 0.09f);

    AIAction_HeliBoss? actionHeliBoss;
    AIAction_AimAndFire? actionAimAndFire;
    Transform? yawTr;
    Transform? tiltTr;
    Transform? barrelTr;
    WeaponController? wpnCtrl;
    float yaw;
    float tilt;
    float aimAheadTimer;
    float barrelSpinTimer;
    bool wasOnTarget;

    public float MaxYawSpeed { get; set; } = 140; // degrees a second

    public float MaxTiltSpeed { get; set; } = 70;

    /// <summary>The fire starts this many metres short of the target.</summary>
    public float AimAheadDist { get; set; } = 8;

    /// <summary>Seconds in which the aim moves onto the target and then rises.</summary>
    public float AimAheadDur { get; set; } = 5;

    /// <summary>The share of that time for moving onto the target.</summary>
    public float AimAheadUpT
    {
        get;
        set => field = Math.Clamp(value, Tiny, 1);
    } = 0.75f;

    public float AimHeightOffs { get; set; } = 1.6f; // metres by which the aim rises

    /// <summary>How much faster that progress is lost while the gun may not aim.</summary>
    public float AimAheadTimerDecrScale { get; set; } = 1.5f;

    public float YawFireTol { get; set; } = 5; // degrees by which it may be off target and still fire

    public float TiltFireTol { get; set; } = 8;

    public float BarrelMaxSpinRate { get; set; } = 3600; // degrees a second

    public float BarrelMaxSpinDur
    {
        get;
        set => field = MathF.Max(value, Tiny);
    } = 2;

    public float BarrelCanFireAfter { get; set; } = 0.8f; // seconds of spinning up before it may fire

    public bool IsFiring { get; private set; }

    public bool IsManned => ownerBrain.Alive() && !ownerBrain.IsDead();

    public override string ActionTokenName() => "heliMiniGun";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Aim: {aimAheadTimer:0.0} s of {AimAheadDur:0.0} s, yaw {yaw:0}, tilt {tilt:0}
            Spin: {barrelSpinTimer:0.0} s of {BarrelMaxSpinDur:0.0} s, fires from {BarrelCanFireAfter:0.0} s
            Firing: {IsFiring}
            """;

    public override void LateInit()
    {
        actionAimAndFire = Brain.FindAIAction<AIAction_AimAndFire>();
        yawTr = Brain.Transform.FindBelow("WEP_HelicopterMiniGun_Yaw");
        tiltTr = Brain.Transform.FindBelow("WEP_HelicopterMiniGun_Tilt");
        barrelTr = Brain.Transform.FindBelow("WEP_HelicopterMiniGun_Barrel");
        Allow(false);
    }

    /// <param name="heliBoss">Null for the one that it is mounted on.</param>
    public void CheckLinkHeliBoss(AIAction_HeliBoss? heliBoss = null)
    {
        actionHeliBoss ??= heliBoss ?? Brain.FindAIActionInParents<AIAction_HeliBoss>();
        actionHeliBoss?.HeliMiniGun = this;
    }

    public Transform? AimAndFireAttackTransform() => actionAimAndFire?.GetTargetTrans();

    public override int EvaluateWeight()
    {
        if (IsManned)
            return ActionWeights.BACKGROUND;
        Allow(false);
        Sound(onTarget: false);
        return EvaluationDead(ActionWeights.INACTIVE);
    }

    public override void BrainAwakeLateUpdate()
    {
        IsFiring = false;
        CheckLinkHeliBoss();
        if (
            actionHeliBoss is not { ownerBrain: { } helicopter } boss
            || yawTr == null
            || tiltTr == null
            || barrelTr == null
        )
            return;
        MountWeapon(barrelTr);
        if (PauseManager.Instance.GamePaused())
            return;
        var aim = boss.CanAim
            ? WalkAim(boss.AttackTargetPos, tiltTr.Position)
            : Rest(yawTr.Position + helicopter.Transform.Forward * 100);
        var onTarget = Turn(aim, yawTr, tiltTr) && boss.CanAim && boss.CanFire && !helicopter.IsDead();
        Spin(barrelTr, onTarget);
        Allow(onTarget && barrelSpinTimer >= MathF.Min(BarrelCanFireAfter, BarrelMaxSpinDur));
        if (helicopter.IsDead())
            wpnCtrl?.StopFiring(); // in the film's slow time, the rest of the burst would take seconds
    }

    /// <summary>Hides the gunner's weapon and moves it to the barrel, where it does the shooting.</summary>
    void MountWeapon(Transform barrel)
    {
        if (wpnCtrl != null || (wpnCtrl = Brain.SceneObject.GetBelow<WeaponController>()) == null)
            return;
        wpnCtrl.Transform.Parent = barrel;
        wpnCtrl.Transform.SetLocalPose(muzzleOffset, Quaternion.Identity);
        foreach (var looks in wpnCtrl.SceneObject.GetAllBelow<MeshRenderer>())
            looks.Enabled = false;
    }

    Vector3 WalkAim(Vector3 target, Vector3 gun)
    {
        var progress = AimAheadDur > 0 ? aimAheadTimer / AimAheadDur : 1;
        aimAheadTimer = MathF.Min(aimAheadTimer + Time.Delta, AimAheadDur);
        return progress <= AimAheadUpT
            ? target + Bearing.Flat((gun - target).Normalised()) * Blend.Linear(AimAheadDist, 0, progress / AimAheadUpT)
            : target + Vector3.UnitY * Blend.Linear(0, AimHeightOffs, (progress - AimAheadUpT) / (1 - AimAheadUpT));
    }

    Vector3 Rest(Vector3 ahead)
    {
        aimAheadTimer = MathF.Max(0, aimAheadTimer - Time.Delta * AimAheadTimerDecrScale);
        return ahead;
    }

    /// <summary>Returns whether the gun points at the target, which it can't beyond its limits.</summary>
    bool Turn(Vector3 aim, Transform yawPivot, Transform tiltPivot)
    {
        var round = yawPivot.Parent!.DirectionToLocal(aim - yawPivot.Position);
        var yawLook = float.RadiansToDegrees(MathF.Atan2(round.X, round.Z));
        yaw = Towards(yaw, Math.Clamp(yawLook, -WidestYaw, WidestYaw), MaxYawSpeed);
        yawPivot.LocalRotation = Rotation.About(Vector3.UnitY, yaw);

        var down = yawPivot.DirectionToLocal(aim - tiltPivot.Position);
        var tiltLook = float.RadiansToDegrees(MathF.Atan2(-down.Y, MathF.Abs(down.Z)));
        tilt = Towards(tilt, Math.Clamp(tiltLook, HighestTilt, LowestTilt), MaxTiltSpeed);
        tiltPivot.LocalRotation = Rotation.About(Vector3.UnitX, tilt);
        return MathF.Abs(Angles.Turn(yaw, yawLook)) < YawFireTol && MathF.Abs(tilt - tiltLook) < TiltFireTol;

        static float Towards(float from, float to, float rate) =>
            from + Math.Clamp(to - from, -rate * Time.Delta, rate * Time.Delta);
    }

    /// <summary>The barrel is slow to reach full speed, and slow to lose it.</summary>
    void Spin(Transform barrel, bool onTarget)
    {
        Sound(onTarget);
        barrelSpinTimer = Math.Clamp(barrelSpinTimer + (onTarget ? Time.Delta : -Time.Delta), 0, BarrelMaxSpinDur);
        var share = barrelSpinTimer / BarrelMaxSpinDur;
        var barrelSpinSpeed = BarrelMaxSpinRate * (onTarget ? MathF.Pow(share, 3) : MathF.Pow(share - 1, 3) + 1);
        barrel.Rotate(Vector3.UnitZ, barrelSpinSpeed * Time.Delta);
    }

    void Sound(bool onTarget)
    {
        if (onTarget == wasOnTarget)
            return;
        wasOnTarget = onTarget;
        if (!onTarget)
        {
            Audio.AdvanceSequence(SpinSound, Brain.SceneObject);
            return;
        }
        Audio.ResetSequence(SpinSound, Brain.SceneObject);
        Audio.Post(SpinSound, Brain.SceneObject);
    }

    void Allow(bool fire)
    {
        if (actionAimAndFire == null)
            return;
        IsFiring = actionAimAndFire.TEMP_allowFire = actionAimAndFire.allowFiring = fire;
        if (fire)
            wpnCtrl?.Debug_ForceInfiniteClipAmmo();
    }
}
