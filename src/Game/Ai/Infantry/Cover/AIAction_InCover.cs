/*
 * Turns arrival at a cover point into a stance, an action or an exit. BrainAwakeUpdate polls
 * HandleLocationReached, which runs InitialiseCover once when actionSeekCover reports atCover;
 * inCover then blocks a repeat until InvalidateCover or InitialiseAction clears it. SetCoverType
 * has to come before the arrival, because InitialiseCover acts on the type only at that moment.
 * While inCover is set, EvaluateWeight renews the stance and reports INCOVER.
 */
using static AnimationConstants;
using CoverType = SMk_Cover.SMk_CoverType;

/// <summary>Carries out a cover point's purpose on arrival: crouch, stand, act, or leave the level.</summary>
public sealed class AIAction_InCover : AIAction
{
    public float actionDelay; // seconds after arriving at an action point until the spawn's script is told
    public bool autorespawn = true; // after leaving through an exit
    public bool forceCrouch;

    AIAction_MoveAnim? actionMoveAnim;
    AIAction_SeekCover? actionSeekCover;
    AIAction_Attack? actionAttack;
    AIAction_Passenger? actionPassenger;
    CoverType coverType;
    bool inCover;
    bool standing = true;
    float currentActionDelay;

    public override string ActionTokenName() => "incover";

    public override string ActionStatus() =>
        $"{base.ActionStatus()}, CoverType {coverType}, Action Delay {currentActionDelay:0.0}/{actionDelay:0.0}";

    public void SetCoverType(CoverType type) => coverType = type;

    /// <summary>Also cancels any task that he still had there.</summary>
    public void InvalidateCover() => (inCover, currentActionDelay) = (false, 0);

    public override void InitialiseAction() => inCover = false;

    public override void PostCharacterSetup()
    {
        actionMoveAnim = Brain.FindAIAction<AIAction_MoveAnim>();
        actionSeekCover = Brain.FindAIAction<AIAction_SeekCover>();
        actionPassenger = Brain.FindAIAction<AIAction_Passenger>();
        // The first one found wins, so the order is a ranking. It only supplies the target that
        // cover points are turned to.
        actionAttack =
            Brain.FindAIAction<AIAction_AimAndFire>()
            ?? Brain.FindAIAction<AIAction_VaskelFire>()
            ?? (AIAction_Attack?)Brain.FindAIAction<AIAction_MeleeAttack>()
            ?? Brain.FindAIAction<AIAction_RunAndGun>();
    }

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return EvaluationDead(ActionWeights.INACTIVE);
        if (actionPassenger?.IsPassenger() == true)
            return ActionWeights.INACTIVE;
        // Done before the inCover test, so that the point already faces the target while he is on
        // his way.
        UpdateCoverPointFacing();
        if (!inCover)
            return ActionWeights.BACKGROUND;
        Anim?.SetFloat(animVAR_TurnMult, 0);
        Settling.TakeStance(Anim, standing);
        return ActionWeights.INCOVER;
    }

    public override void BrainAwakeUpdate()
    {
        HandleLocationReached();
        // Counts down inside the condition, so the message goes out once, in the frame that
        // reaches zero. A delay of 0 never passes the first test and sends none.
        if (currentActionDelay > 0 && (currentActionDelay -= Time.Delta) <= 0)
            Messager.Tell(Brain.GetMarkUp(), Messager_Constants.msgAI_Action);
        Brain.aiPathBrain?.DoClampChecks();
    }

    public override void HandleLocationReached()
    {
        if (!inCover && actionSeekCover is { atCover: true })
            InitialiseCover(actionSeekCover);
    }

    void UpdateCoverPointFacing()
    {
        if (
            actionSeekCover?.ChosenCoverPoint() is { Place: { } place } cover
            && cover.IsFlagSet(SMk_Cover.CoverBehaviourFlags.FaceTargetDir)
            && actionAttack?.GetTargetTrans() is { } target
        )
            Bearing.Face(place, target.Position);
    }

    void InitialiseCover(AIAction_SeekCover seeker)
    {
        actionMoveAnim?.DoStop(seeker.CoverTargetPosition());
        Brain.aiPathBrain?.DoClampChecks();
        inCover = true;
        // The random draw is only made for CrouchOrStand, where about half of the arrivals crouch.
        var crouches =
            coverType == CoverType.Crouch || (coverType == CoverType.CrouchOrStand && GlobalRandom.Value <= 0.5f);
        // forceCrouch wins over every cover type, even one for standing.
        standing = !crouches && !forceCrouch;
        // Both exit types need a spawn markup. Without one he stays at the point in his stance.
        if (coverType is CoverType.Exit or CoverType.Exit_Multiple && Brain.MarkUpSpawner() != null)
            Brain.Exit(autorespawn);
        else if (coverType == CoverType.Action)
            BeginAction();
        // Sent last, when the stance is chosen and the exit or action has begun, so a script that
        // responds finds them in place.
        Messager.Tell(seeker.ChosenCoverPoint()?.markUpVal, Messager_Constants.msgAI_ArriveAt);
    }

    void BeginAction()
    {
        Brain.KillPathSpeed();
        Anim?.SetTrigger(animTR_Action);
        Anim?.SetBool(animVAR_LoopAction, true);
        currentActionDelay = actionDelay;
    }
}
