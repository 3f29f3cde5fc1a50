/// <summary>
/// Eases a character who has arrived onto his marker, by a share of the remaining distance in each frame. It aligns the
/// bone that marks where his clip ends; without that bone, he isn't moved. While the world stands still, so does he.
/// </summary>
public static class Settling
{
    /// <summary>Above this share, he counts as settled.</summary>
    public const float Complete = 0.99f;

    public static void MoveOnto(AIBrain brain, Transform marker, float share, bool withHeight)
    {
        if (Mark(brain) is not { } mark)
            return;
        var way = marker.Position - mark.Position;
        brain.Transform.Position += (withHeight ? way : Bearing.Flat(way)) * share;
    }

    public static void TurnAs(AIBrain brain, Transform marker, float share)
    {
        if (Mark(brain) is { } mark)
            brain.Transform.Rotation *= Bearing.Facing(Bearing.TurnTo(mark, marker.Forward) * share);
    }

    /// <summary>Turns the marker to face a target if there is one, and the character with it.</summary>
    public static void TurnToTarget(AIBrain brain, Transform marker, Transform? target, float share)
    {
        if (target == null)
            return;
        Bearing.Face(marker, target.Position);
        TurnAs(brain, marker, share);
    }

    public static void TakeStance(Animator? animator, bool standing)
    {
        if (Time.Delta > 0)
            animator?.SetFloat(
                AnimationConstants.animVAR_Standing,
                Blend.Linear(animator.GetFloat(AnimationConstants.animVAR_Standing), standing ? 1 : 0, 0.1f)
            );
    }

    static Transform? Mark(AIBrain brain) =>
        Time.Delta == 0 ? null : brain.ownerChar?.GetAnimBone(CharController.AnimBoneID.CameraProp);
}
