/// <summary>A token that behaviour strings may contain. It has no effect.</summary>
public sealed class AIAction_AnimMatch : AIAction
{
    public override string ActionTokenName() => "animmatch";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;
}
