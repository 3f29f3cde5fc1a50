/// <summary>
/// Stands for the walking of a marksman who is steered elsewhere. His replica puts him where he is, so there is nothing left
/// to do; behaviour strings name it in place of <see cref="AIAction_PlayerMovement"/>.
/// </summary>
public sealed class AIAction_PlayerReplicaMovement : AIAction
{
    public override string ActionTokenName() => "playerreplicamovement";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;
}
