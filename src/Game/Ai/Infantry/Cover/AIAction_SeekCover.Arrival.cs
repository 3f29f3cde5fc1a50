/*
 * Moves a character the last bit onto his cover point and turns him the right way, a little on
 * each call of BlendToCoverPoint. Position and facing follow two separate animator floats, and
 * each has a flag that ends its blend once Settling reports it complete.
 * InitialiseBlendToCoverPoint must clear both flags before a new arrival, or whatever was finished
 * last time is skipped. A player isn't blended but set in place.
 */
using static AnimationConstants;
using Flags = SMk_Cover.CoverBehaviourFlags;

// The last step onto the cover point, requested by the animator's arrival states.
public partial class AIAction_SeekCover
{
    bool blendToNodeComplete;
    bool blendToAngleComplete;

    Transform? Foe =>
        Brain.FindAIAction<AIAction_VaskelFire>()?.GetTargetTrans()
        ?? Brain.FindAIAction<AIAction_AimAndFire>()?.GetTargetTrans();

    public void InitialiseBlendToCoverPoint() => (blendToNodeComplete, blendToAngleComplete) = (false, false);

    public void BlendToCoverPoint()
    {
        if (!atCover || chosenCover is not { Place: { } place } cover)
            return;
        if (Brain.IsPlayer())
        {
            var facing = cover.IsFlagSet(Flags.FaceNodeDir)
                ? Bearing.Facing(Bearing.Yaw(place))
                : Brain.Transform.Rotation;
            Brain.Transform.SetPose(place.Position, facing);
            return;
        }
        if (!blendToNodeComplete)
            BlendPosition(cover, place);
        if (!blendToAngleComplete)
            BlendFacing(cover, place);
    }

    void BlendPosition(SMk_Cover cover, Transform place)
    {
        var share = Brain.GetAnimFloat(animVAR_BlendTo);
        Settling.MoveOnto(Brain, place, share, cover.IsFlagSet(Flags.MoveToNodeHeight));
        blendToNodeComplete = Settling.IsComplete(share);
    }

    void BlendFacing(SMk_Cover cover, Transform place)
    {
        var share = Brain.GetAnimFloat(animVAR_TurnMult);
        // FaceNodeDir wins if both flags are set. With neither he keeps his facing, but the blend
        // still ends with the share.
        if (cover.IsFlagSet(Flags.FaceNodeDir))
            Settling.TurnAs(Brain, place, share);
        else if (cover.IsFlagSet(Flags.FaceTargetDir))
            Settling.TurnToTarget(Brain, place, Foe, share);
        blendToAngleComplete = Settling.IsComplete(share);
    }
}
