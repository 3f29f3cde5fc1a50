using static AnimationConstants;

/// <summary>How a soldier fights: once alarmed, he turns to his target, aims, fires in bursts and reloads.</summary>
public partial class AIAction_AimAndFire : AIAction_Attack
{
    protected const float LeastAimWeight = 0.1f;

    public int missOverride = -1; // one in this many shots hits; negative for the weapon's own number
    public bool allowFiring = true;
    public float forceFaceSpeed = 180; // degrees a second; 0 if he doesn't turn
    public float aimTime = 0.5f; // seconds before the first burst
    public bool forceCrouch;
    public bool applyAimClamp = true; // only fires as far as his upper body can twist
    public bool doAimingAdjust = true;
    public bool aimBeforeAlert;
    public bool enemyPreFireRaycheck; // holds the first burst until nothing is in the way
    public bool TEMP_allowFire; // fires whenever the weapon can, overriding everything else

    Vector3 vTargetPosition;
    bool hasAimed; // too late for the turn with which he first notices his target
    bool okToAimDuringComeToRest;

    protected float AimWeight => Anim?.GetFloat(animVAR_AimWeight) ?? 0;

    protected bool AnimatorAllowsFire => Anim?.GetBool(animVAR_OKToFire) == true;

    public override string ActionTokenName() => "aimandfire";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            AnimAimWeight: {AimWeight:0.00}
            AimBeforeAlert: {aimBeforeAlert}
            MissOverride: {missOverride}
            Aim @ Pos: {vTargetPosition:0.0}
            Next burst: {MathF.Max(aimTimer, 0) + MathF.Max(burstDelay, 0):0.0} s{(reloading ? ", reloading" : "")}
            """;

    public override void InitialiseAction() => aimTimer = aimTime;

    public override void SetupAccessorActions() => AddAccessorAction("setMissOverride", SetWeaponMissOverride);

    public override void PostWeaponAdd()
    {
        base.PostWeaponAdd();
        if (missOverride >= 0)
            Brain.Weapon?.weaponMissShots = missOverride;
        Anim?.SetBool(animVAR_RunAndGun, false);
    }

    // Everybody has to load before firing, which gives the player a moment.
    public override void PostCharacterSetup() => Brain.Weapon?.EmptyClipAmmo();

    public override bool TargetInRange(Vector3 vPos) =>
        range <= 0 || Vector3.Distance(Brain.Transform.Position, vPos) < range;

    public override int EvaluateWeight()
    {
        okToAimDuringComeToRest = false;
        if (TEMP_allowFire)
            return Evaluation(ActionWeights.BACKGROUND, "BRAIN AGGRESSIVE");
        if (aimBeforeAlert)
            Anim?.SetFloat(animVAR_AlertedBlend, 1);
        else if (!UpdateAlertBlend())
            return ActionWeights.INACTIVE;
        var isDoomed = Brain.IsDead() || Brain.brainStatus?.CurrentState == AIBrainStatus.Status.ImpendingDeath;
        if (!AnimatorAllowsFire || isDoomed || AimWeight < LeastAimWeight)
            return ActionWeights.INACTIVE;
        hasAimed |= AimWeight > LeastAimWeight;
        okToAimDuringComeToRest = true;
        return Brain.brainStatus?.IsAtEase == true ? ActionWeights.INACTIVE : ActionWeights.BACKGROUND;
    }

    public override void BrainAwakeUpdate()
    {
        if (!hasAimed && !NoticeTarget())
            return;
        if (reloading)
            FinishReload();
        else if (forceCrouch)
            Anim?.SetFloat(animVAR_Standing, 0);
        DoAttack();
    }

    /// <summary>Keeps the weapon on the target while he comes to rest.</summary>
    public void ComingToRestAiming(bool forceokToAimDuringComeToRest)
    {
        hasAimed = true;
        if (Anim is not { } animator)
            return;
        animator.ResetTrigger(animTR_AwakeReact);
        var isReady = animator.GetFloat(animVAR_MoveBlend) <= 0.01f && animator.GetFloat(animVAR_AlertedBlend) >= 0.9f;
        var mayAim = (okToAimDuringComeToRest || forceokToAimDuringComeToRest) && AnimatorAllowsFire && AimWeight > 0;
        if (isReady && mayAim && targetTransform.Alive())
            Brain.AdjustAimToTargetPoint(
                targetTransform.Position,
                AimWeight,
                1,
                clampFacing: true,
                doRaycastCheck: false
            );
    }

    /// <summary>Keeps the weapon on the target and turns him towards it, while he is startled.</summary>
    public void DoAwakeAiming()
    {
        ComingToRestAiming(forceokToAimDuringComeToRest: true);
        // He may not have aimed at anything yet.
        OwnerBrain()?.AjustFacingToTargetPoint(GetTargetTrans()?.Position ?? vTargetPosition, forceFaceSpeed);
    }

    protected override void Retargetted() => vTargetPosition = targetChar?.Transform.Position ?? vTargetPosition;

    /// <summary>Makes the animator turn him round if the target isn't ahead. False if there is no target.</summary>
    bool NoticeTarget()
    {
        hasAimed = true;
        if (Anim is not { } animator || animator.GetFloat(animVAR_BreachType) >= 0 || forceCrouch)
            return true;
        if (!targetTransform.Alive())
            UpdateTarget();
        if (!targetTransform.Alive())
            return false;
        vTargetPosition = targetTransform.Position;
        var turn = Bearing.QuarterTurnTo(Brain.Transform, vTargetPosition - Brain.Transform.Position);
        if (turn >= 90)
        {
            animator.SetFloat(animVAR_AwakeTurn, turn);
            animator.SetTrigger(animTR_AwakeReact);
            animator.SetFloat(animVAR_AimWeight, 0);
        }
        return true;
    }

    string SetWeaponMissOverride(string newValue)
    {
        if (ScriptText.Whole(newValue) is not { } shots)
            return "";
        missOverride = shots;
        PostWeaponAdd();
        return $"Set Mmss override to {shots}";
    }
}
