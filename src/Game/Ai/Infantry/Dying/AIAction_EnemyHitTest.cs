/// <summary>A practice target that gets up again some time after it was killed.</summary>
public sealed class AIAction_EnemyHitTest : AIAction_Hit
{
    public float resurrectTime = 5; // seconds

    float resurrectTimer;

    public override string ActionTokenName() => "enemyhittest";

    public override string ActionStatus() =>
        $"{base.ActionStatus()}, Resurrect {resurrectTimer:0.0}/{resurrectTime:0.0}";

    /// <summary>
    /// Replaces the base version, so neither Bleed nor the death timeline runs for him.
    /// </summary>
    public override int EvaluateWeight()
    {
        if (!Brain.IsDead())
            return ActionWeights.BACKGROUND;
        // Counts only while he is dead. The evaluation that revives him still returns DEATH, and
        // BACKGROUND follows at the next one.
        if ((resurrectTimer += Time.Delta) >= resurrectTime)
        {
            resurrectTimer = 0;
            Brain.ResetHealth();
            Brain.ResetRagdoll();
            Anim?.SetTrigger(AnimationConstants.animTR_Resurrect);
        }
        Brain.KillPathSpeed();
        return ActionWeights.DEATH;
    }
}
