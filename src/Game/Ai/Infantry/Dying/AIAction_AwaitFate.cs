/// <summary>Freezes a character who is about to die, until a script decides his fate.</summary>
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

    // If he dies, a ragdoll moves him without the animator. If he may not become one, he needs it for his clip.
    public override void DeactivateAction()
    {
        if (!Brain.IsDead() || Brain.FindAIAction<AIAction_Hit>()?.allowRagdoll != true)
            Anim?.Enabled = true;
    }
}
