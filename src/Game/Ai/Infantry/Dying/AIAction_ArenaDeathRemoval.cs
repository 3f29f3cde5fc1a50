/// <summary>Removes a body after a while, where more keep coming, but not while the player can see it.</summary>
public sealed class AIAction_ArenaDeathRemoval : AIAction
{
    public float removalTime = 5; // seconds

    float timeDead;

    public override string ActionTokenName() => "arenadeathremoval";

    public override string ActionStatus() => $"{base.ActionStatus()}, {timeDead:0.0}/{removalTime:0.0}";

    public override void LateInit() => Brain.ResetRagdoll();

    public override int EvaluateWeight() => Brain.IsDead() ? ActionWeights.BACKGROUND : ActionWeights.INACTIVE;

    public override void BrainAwakeUpdate()
    {
        if ((timeDead += Time.Delta) > removalTime && Brain.LiesOutOfSight)
            Brain.RemoveBrainAndRagdoll();
    }
}
