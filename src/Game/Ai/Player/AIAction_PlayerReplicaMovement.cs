/// <summary>
/// Replaces <see cref="AIAction_PlayerMovement"/> in behaviour strings of marksmen who are controlled elsewhere. It
/// does nothing, as the replica already puts them in place.
/// </summary>
public sealed class AIAction_PlayerReplicaMovement : AIAction
{
    public override string ActionTokenName() => "playerreplicamovement";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;
}
