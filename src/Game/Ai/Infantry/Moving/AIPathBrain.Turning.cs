/*
 * Two ways of turning share one formula. RotateTowards turns the direction of movement and, unless
 * the character strafes, blends the body towards the target's facing as it gets near.
 * ApplyPathRotationToInPlaceRotation serves AIAction_MoveAnimInPlace and turns the body towards
 * the path.
 */
using static AnimationConstants;

public sealed partial class AIPathBrain
{
    /// <summary>
    /// Without an owner nothing holds the turn back, so the share is full.
    /// </summary>
    float AnimatedTurnShare => aiBrainOwner?.GetAnimFloat(animVAR_TurnMult) ?? 1;

    /// <summary>Turns the direction of movement towards the path, and the body to face as the target does.</summary>
    public override void RotateTowards(Vector3 direction)
    {
        if (direction.IsNear(Vector3.Zero) || !target.Alive())
            return;
        var going = Bearing.Yaw(Vector3.Transform(Vector3.UnitZ, vMoveDir));
        vMoveDir = Turned(going, Bearing.Yaw(direction), AnimatorDecidesMoving ? AnimatedTurnShare : 1);
        if (strafeMovement)
            return;
        // Equal distances would otherwise divide by zero. With 1 and 5 metres, somebody 3 metres
        // away gets half the turn.
        var span = MathF.Max(facingFarDist - facingCloseDist, float.Epsilon);
        var nearness = Blend.Linear(
            1,
            0,
            (Bearing.Distance(Transform.Position, target.Position) - facingCloseDist) / span
        );
        Transform.Rotation = Turned(Bearing.Yaw(Transform), Bearing.Yaw(target), AnimatedTurnShare * nearness);
    }

    /// <summary>For a character moved by its clips: only turns it towards the path.</summary>
    public void ApplyPathRotationToInPlaceRotation(float inPlaceTurnMult)
    {
        CalculateVelocity(GetFeetPosition());
        RotateTowards_Basic(targetDirection, inPlaceTurnMult);
    }

    void RotateTowards_Basic(Vector3 direction, float turnMult)
    {
        if (direction.IsNear(Vector3.Zero) || !target.Alive())
            return;
        Transform.Rotation = Turned(Bearing.Yaw(Transform), Bearing.Yaw(direction), AnimatedTurnShare * turnMult);
        var offset = Bearing.Flat(target.Position - Transform.Position);
        // The sign is dropped, so having the goal straight behind counts as much as straight
        // ahead.
        dotFacing = offset.Length() >= NearGoal ? 1 : MathF.Abs(Vector3.Dot(Transform.Forward, offset.Normalised()));
    }

    /// <summary>
    /// The share is of the angle still left, so a turn slows down towards its end.
    /// </summary>
    static Quaternion Turned(float yaw, float wanted, float share) =>
        Bearing.Facing(Blend.Angle(yaw, wanted, share * TurnRate * Time.Delta));
}
