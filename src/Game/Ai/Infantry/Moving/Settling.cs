/// <summary>
/// Eases a character who has arrived onto his marker, by a share of the remaining distance in each sixtieth of a second. It
/// aligns the bone that marks where his clip ends; without that bone, he isn't moved. He is as slow as the world.
/// </summary>
public static class Settling
{
    const float Complete = 0.99f;
    const float StanceShare = 0.1f;

    /// <summary>Whether a share has brought him all the way.</summary>
    public static bool IsComplete(float share) => Time.Delta > 0 && share > Complete;

    public static void MoveOnto(AIBrain brain, Transform marker, float share, bool withHeight)
    {
        if (Mark(brain) is not { } mark)
            return;
        var way = marker.Position - mark.Position;
        brain.Transform.Position += (withHeight ? way : Bearing.Flat(way)) * InThisFrame(share);
    }

    public static void TurnAs(AIBrain brain, Transform marker, float share)
    {
        if (Mark(brain) is { } mark)
            brain.Transform.Rotation *= Bearing.Facing(Bearing.TurnTo(mark, marker.Forward) * InThisFrame(share));
    }

    /// <summary>Turns the marker to face a target if there is one, and the character with it.</summary>
    public static void TurnToTarget(AIBrain brain, Transform marker, Transform? target, float share)
    {
        if (target == null)
            return;
        Bearing.Face(marker, target.Position);
        TurnAs(brain, marker, share);
    }

    public static void TakeStance(Animator? animator, bool standing) =>
        animator?.SetFloat(
            AnimationConstants.animVAR_Standing,
            Blend.Linear(
                animator.GetFloat(AnimationConstants.animVAR_Standing),
                standing ? 1 : 0,
                InThisFrame(StanceShare)
            )
        );

    static float InThisFrame(float share) => Ulvar.Math.Interp(0, 1, share, Time.Delta * 60);

    static Transform? Mark(AIBrain brain) => brain.ownerChar?.GetAnimBone(CharController.AnimBoneID.CameraProp);
}
