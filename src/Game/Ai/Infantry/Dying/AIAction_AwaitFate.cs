/// <summary>Freezes somebody who is about to die, until a script says what becomes of him.</summary>
public sealed class AIAction_AwaitFate : AIAction
{
    public override string ActionTokenName() => "awaitfate";

    public override int EvaluateWeight() =>
        !Brain.IsDead() && Brain.brainStatus?.CurrentState == AIBrainStatus.Status.ImpendingDeath
            ? ActionWeights.IMPENDINGDEATH
            : ActionWeights.INACTIVE;

    public override void BrainAwakeUpdate()
    {
        Anim?.Enabled = false;
        Brain.SetAnimatorMovement(Vector3.Zero, Quaternion.Identity);
    }

    // If he dies he falls as a ragdoll, which moves him without the animator; one that may not be a ragdoll needs his clip.
    public override void DeactivateAction()
    {
        if (!Brain.IsDead() || Brain.FindAIAction<AIAction_Hit>()?.allowRagdoll != true)
            Anim?.Enabled = true;
    }
}
