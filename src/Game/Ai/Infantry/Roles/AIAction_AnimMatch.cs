/// <summary>A token that behaviour strings may hold. It asks nothing of the character.</summary>
public sealed class AIAction_AnimMatch : AIAction
{
    public override string ActionTokenName() => "animmatch";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;
}
