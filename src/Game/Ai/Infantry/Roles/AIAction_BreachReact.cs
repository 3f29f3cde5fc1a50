using static AnimationConstants;

/// <summary>Stops somebody behind a door from doing anything until the door is broken down.</summary>
public sealed class AIAction_BreachReact : AIAction
{
    public bool waitingForBreach = true;

    public override string ActionTokenName() => "breachreact";

    /// <param name="reactAnim">The number of a reaction in his animator controller; -1 for no particular one.</param>
    public void BreachReact(float reactAnim)
    {
        waitingForBreach = false;
        Anim?.SetFloat(animVAR_BreachType, reactAnim);
        Anim?.SetTrigger(animTR_BreachReact);
    }

    public override int EvaluateWeight() =>
        Brain.IsDead() || Brain.brainStatus == null ? ActionWeights.INACTIVE
        : waitingForBreach ? ActionWeights.FORCE_ACTIVE_NO_OTHERS
        : ActionWeights.FORCE_REMOVE;
}
