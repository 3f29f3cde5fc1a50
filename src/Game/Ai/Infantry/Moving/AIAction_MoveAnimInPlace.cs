/*
 * Takes over from AIAction_MoveAnim when the animator's motion type is 1: of the two, a living
 * character gives the background weight to just one. The path's own speed is stopped first, then
 * the clip's movement is applied, and the path merely turns him.
 */
using static AnimationConstants;

/// <summary>Applies the movement of clips that move the character themselves.</summary>
public sealed class AIAction_MoveAnimInPlace : AIAction
{
    public bool forceInPlace; // from the start, whatever the animator's state says

    public override string ActionTokenName() => "moveaniminplace";

    public override void LateInit()
    {
        if (forceInPlace)
            Anim?.SetInt(animVAR_MotionType, 1);
    }

    /// <summary>
    /// A missing animator is tested first, because MovesInPlace is also false without one and would
    /// report the wrong reason.
    /// </summary>
    public override int EvaluateWeight() =>
        Anim == null ? Evaluation(ActionWeights.INACTIVE, "Missing Brain or Anim!!!!")
        : !AIAction_MoveTo.MovesInPlace(Anim) ? Evaluation(ActionWeights.INACTIVE, "not INPLACE motion type")
        : Brain.IsDead() ? EvaluationDead(ActionWeights.INACTIVE)
        : EvaluationDefault(ActionWeights.BACKGROUND);

    public override void BrainAwakeUpdate()
    {
        Brain.KillPathSpeed();
        Brain.ApplyAnimPlaceAnimMovement();
        Brain.aiPathBrain?.ApplyPathRotationToInPlaceRotation(Anim!.GetFloat(animVAR_InPlaceTurnMultiplier));
    }
}
