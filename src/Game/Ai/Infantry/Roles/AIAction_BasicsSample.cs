/// <summary>The simplest possible action: it stays in the background for as long as its character lives.</summary>
public sealed class AIAction_BasicsSample : AIAction
{
    public override string ActionTokenName() => "basics";

    public override int EvaluateWeight() => Brain.IsDead() ? ActionWeights.INACTIVE : ActionWeights.BACKGROUND;
}
