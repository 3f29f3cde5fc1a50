/*
 * Drives a marksman's shot from one clock, aimAndFireTimer, instead of the bursts of the base
 * class. InitialiseAction sets the lengths of the phases, and PostWeaponAdd finds the laser and
 * switches it off. BrainAwakeUpdate then advances the clock and derives from it when the laser
 * appears, how far the aim strays and when Shoot is due. The shot doesn't use the weapon: it deals
 * kill damage straight to the player's brain.
 */
using static AnimationConstants;

/// <summary>An enemy marksman: his laser wanders, closes in on its target, and then one shot kills.</summary>
public sealed class AIAction_VaskelFire : AIAction_AimAndFire
{
    const string ShotSound = "Wpn/NME/Shot_VaskelRifle";

    // The phases in order, in seconds.
    public float startupTime = 3; // without the laser
    public float homingStart = 5; // the laser wanders
    public float homingTime = 4; // the laser closes in
    public float fireTime = 2; // the laser rests on its target
    /// <summary>
    /// Entries replace the four fields by position, and missing ones leave the field as it is: [1,
    /// 2] changes only startupTime and homingStart.
    /// </summary>
    public List<float> times = []; // the same four in one list, which may be shorter

    public float pose;
    public float offsetFromCamera = 1.5f; // metres by which the laser ends short of its target
    public float maxOffset = 0.5f; // metres by which the laser wanders
    public float spiralRate = 90; // degrees a second
    public float spiralRate2 = 30;

    float aimAndFireTimer;
    /// <summary>
    /// Both timers start at random values, so that several marksmen don't wander in step.
    /// </summary>
    float spiralTimer; // radians
    float spiralTimer2;
    bool shotTaken;
    /// <summary>
    /// Once set, it keeps BrainAwakeUpdate from switching the laser on again.
    /// </summary>
    bool inBulletCam;
    SceneObject? laserSight;
    SceneObject? targetEnd;

    float ShotTime => startupTime + homingStart + homingTime + fireTime;

    /// <summary>
    /// Falls from 1 to 0 during homingTime. With the default times it is 1 at 8 s, 0.5 at 10 s and
    /// 0 at 12 s. The lower bound on the divisor prevents a division by zero when homingTime is 0.
    /// </summary>
    float Spread =>
        Blend.Linear(1, 0, (aimAndFireTimer - startupTime - homingStart) / MathF.Max(homingTime, float.Epsilon));

    public override string ActionTokenName() => "vaskelfire";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            Accuracy: {1 - Spread:0.00}
            Shot: {aimAndFireTimer:0.0} s of {ShotTime:0.0} s
            startupTime: {startupTime}, homingStart: {homingStart}, homingTime: {homingTime}, fireTime: {fireTime}
            """;

    public override void InitialiseAction()
    {
        base.InitialiseAction();
        (aimAndFireTimer, shotTaken) = (0, false);
        (startupTime, homingStart) = (Given(0, startupTime), Given(1, homingStart));
        (homingTime, fireTime) = (Given(2, homingTime), Given(3, fireTime));
        (spiralTimer, spiralTimer2) = (GlobalRandom.Range(0f, 1000f), GlobalRandom.Range(0f, 1000f));

        float Given(int index, float usual) => index < times.Count ? times[index] : usual;
    }

    public override void LateInit() => Anim?.SetFloat(animVAR_MotionType, pose);

    public override void PostWeaponAdd()
    {
        base.PostWeaponAdd();
        laserSight = Helper.FindInChildren(Brain.SceneObject, "EnemyLaserSight");
        SetLaserSightStatus(false);
    }

    public override void ReceiveBeaconMessage(string messageID)
    {
        if (messageID != BeaconManager.KillShotMade)
            return;
        SetLaserSightStatus(false);
        inBulletCam = true;
    }

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
        {
            SetLaserSightStatus(false);
            return EvaluationDead(ActionWeights.INACTIVE);
        }
        // The call also advances the blend, so it has to come before the test for being at ease;
        // otherwise the blend would stand still meanwhile.
        if (!UpdateAlertBlend())
            return Evaluation(ActionWeights.INACTIVE, "ALERT BLEND");
        if (Brain.brainStatus?.IsAtEase == true)
            return Evaluation(ActionWeights.INACTIVE, "PASSIVE");
        var isAiming = !AIAction_MoveTo.MovesInPlace(Anim) && AnimatorAllowsFire && AimWeight >= LeastAimWeight;
        return isAiming ? Evaluation(ActionWeights.STATICFIRE, "ACTIVE") : ActionWeights.INACTIVE;
    }

    public override void BrainAwakeUpdate()
    {
        var mark = UpdateTarget();
        // The clock stops while a projectile camera is active, so the player isn't shot while he
        // watches a bullet.
        if (!PlayerController.IsProjectileCameraActive())
            aimAndFireTimer += Time.Delta;
        if (aimAndFireTimer > startupTime && !inBulletCam)
            SetLaserSightStatus(true);
        // Read before Shoot, which may set the clock back to 0; the aim of this frame thus keeps
        // the spread it had at the shot.
        var spread = Spread;
        // Only the clock decides: neither the line of sight nor the actual aim is tested here.
        if (aimAndFireTimer >= ShotTime && !shotTaken)
            Shoot();
        var aim = mark + Wander() * maxOffset * spread;
        if (forceFaceSpeed > 0)
            Brain.AjustFacingToTargetPoint(aim, forceFaceSpeed);
        // Anim can't be null where it is read, because AnimatorAllowsFire is true only with an
        // animator.
        var weight = AnimatorAllowsFire ? Anim!.GetFloat(animVAR_AlertedBlend) : 0;
        Brain.AdjustAimToTargetPoint(aim, weight, 1, clampFacing: true, doRaycastCheck: false);
        PlaceLaserEnd(aim);
    }

    void SetLaserSightStatus(bool active)
    {
        if (laserSight.Alive() && laserSight.Active != active)
            laserSight.Active = active;
    }

    void Shoot()
    {
        Audio.Post(ShotSound, Brain.SceneObject);
        // A buff that brings 100 down to 0 or less spares the player. The sound has played by
        // then, and the clock starts again from the first phase, with shotTaken still false, so
        // another shot follows.
        if (Spares(BuffManager.PlyDamageHash) || Spares(BuffManager.PlyVaskelDamageHash))
        {
            aimAndFireTimer = 0;
            return;
        }
        shotTaken = true;
        SetLaserSightStatus(false);
        if (PlayerController.GetActivePlayer()?.GetAIBrain() is { } player && !player.IsDead())
            player.HitBrainWithKillDamage(HitInfo.DamageType.Sniped, Brain);

        static bool Spares(int statistic) => BuffManager.Instance.ModifyStat(100, statistic) <= 0;
    }

    /// <summary>
    /// Two circular motions at different rates add up to a path that doesn't look like a plain
    /// circle. Their sum is up to 2 long, so with maxOffset at 0.5 and full spread the aim strays
    /// by up to 1 m. The third axis stays 0.
    /// </summary>
    Vector3 Wander()
    {
        spiralTimer += float.DegreesToRadians(spiralRate) * Time.Delta;
        spiralTimer2 += float.DegreesToRadians(spiralRate2) * Time.Delta;
        return new(
            MathF.Cos(spiralTimer) + MathF.Sin(spiralTimer2),
            MathF.Sin(spiralTimer) + MathF.Cos(spiralTimer2),
            0
        );
    }

    // The laser's end stays outside its target: in front of the player's eyes, or slightly towards the marksman.
    void PlaceLaserEnd(Vector3 aim)
    {
        // Looked up on first use and again if the object has been destroyed.
        if (!targetEnd.Alive())
            targetEnd = Helper.FindInChildren(Brain.SceneObject, "Target");
        if (targetEnd == null || !laserSight.Alive())
            return;
        // For the player, the end is pushed along the view of his camera; for others, or without
        // that camera, back towards the laser.
        var eyes = targetChar?.GetAIBrain()?.IsPlayer() == true ? CameraManager.Instance.GetCamera("MainGame") : null;
        var back = eyes?.Transform.Forward ?? (laserSight.Transform.Position - aim).Normalised();
        targetEnd.Transform.Position = aim + back * offsetFromCamera;
    }
}
