/// <summary>Runs up to a victim and strikes him. The action moves the cover point to the victim for this.</summary>
public sealed class AIAction_MeleeAttack : AIAction_Attack
{
    AIAction_SeekCover? actionSeekCover;
    AIAction_InCover? actionInCover;
    /// <summary>
    /// The victim for whom the cover point was last reset; UpdateTarget compares against it to
    /// detect a change.
    /// </summary>
    AIBrain? currentTarget;
    AIBrain? attackedTarget; // nobody is struck twice in a row
    bool attacking;

    bool IsChasing => actionSeekCover?.actionWeight == ActionWeights.SEEKCOVER;

    public override string ActionTokenName() => "enemymeleeattack";

    public override void LateInit()
    {
        actionSeekCover = Brain.FindAIAction<AIAction_SeekCover>();
        actionInCover = Brain.FindAIAction<AIAction_InCover>();
    }

    public override int EvaluateWeight()
    {
        if (Brain.IsDead())
            return EvaluationDead(ActionWeights.INACTIVE);
        if (!UpdateAlertBlend())
            return Evaluation(ActionWeights.INACTIVE, "ALERT BLEND");
        // The victim may have changed since he spawned.
        if (!attacking)
            ForceRetarget();
        // Set once, so the forced choice above happens only at the first evaluation that gets past
        // the alert blend.
        attacking = true;
        UpdateTarget();
        return targetTransform == null ? Evaluation(ActionWeights.INACTIVE, "NO TARGET TRANSFORM")
            : targetChar == null ? Evaluation(ActionWeights.INACTIVE, "NO TARGET CHAR")
            : Evaluation(ActionWeights.BACKGROUND, "GOOD TO ATTACK!");
    }

    public override Vector3 UpdateTarget()
    {
        var aim = base.UpdateTarget();
        if (targetChar == null)
            return aim;
        // Repeated on each update during the chase, so that the cover point follows a moving
        // victim.
        if (IsChasing)
            MoveCoverBefore(targetChar.Transform.Position);
        if (targetChar.GetAIBrain() != currentTarget)
        {
            // Clearing atCover keeps BrainAwakeUpdate from striking until he has reached the new
            // victim.
            currentTarget = targetChar.GetAIBrain();
            actionInCover?.InvalidateCover();
            actionSeekCover?.atCover = false;
            MoveCoverBefore(targetChar.Transform.Position); // or he would have arrived already, at the last victim
        }
        return aim;
    }

    public override void BrainAwakeUpdate()
    {
        UpdateTarget();
        if (actionSeekCover is { atCover: true })
            DoAttack();
    }

    /// <summary>
    /// Arrival may be reported here or seen through atCover in BrainAwakeUpdate. Both may call
    /// DoAttack, which lets only one strike through.
    /// </summary>
    public override void HandleLocationReached()
    {
        if (actionWeight > 0 && IsChasing)
            DoAttack();
    }

    /// <summary>
    /// The trigger only starts the animation; the damage falls at its "kill" event, on whoever is
    /// targetChar by then.
    /// </summary>
    public override void OnAnimEvent_AIBrainHandler(string s)
    {
        if (s == "kill")
            targetChar?.GetAIBrain()?.HitBrainWithKillDamage(HitInfo.DamageType.Normal, Brain);
    }

    void MoveCoverBefore(Vector3 victim)
    {
        if (actionSeekCover?.ChosenCoverPoint()?.Place is not { } place)
            return;
        // The point lies one metre from the victim on the attacker's side: on level ground, with
        // the victim at 0 and the attacker at 5 along an axis, it lands at 1.
        place.Position = victim + Bearing.Flat(Brain.Transform.Position - victim).Normalised();
        actionSeekCover.ChosenCoverPointMoved();
    }

    void DoAttack()
    {
        // After striking A he has to switch to B before A can be struck again. A victim without a
        // brain isn't struck first either, as both fields are then null.
        if (targetChar == null || attackedTarget == currentTarget)
            return;
        attackedTarget = currentTarget;
        Anim?.SetTrigger(AnimationConstants.animTR_Attack);
    }
}
