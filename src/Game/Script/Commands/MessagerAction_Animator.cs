/// <summary>"ANIM:trigger,motion": sets a trigger in the animator of a spawn's enemy.</summary>
public sealed class MessagerAction_Animator : MessagerAction
{
    protected override void Command_Default(string parameters, SceneObject source)
    {
        var pieces = ScriptText.Pieces(parameters);
        if (
            pieces is not [var trigger, ..]
            || ScenarioManager.Instance?.GetSpawnByName(Name)?.GetBrain()?.ownerAnim is not { } animator
        )
            return;
        // The motion type is set before the trigger, so that the animator already has it when the
        // trigger is acted on. Without a second piece it becomes 0, whatever an earlier command
        // left there.
        animator.SetFloat(AnimationConstants.animVAR_TriggerMotionType, ScriptText.Number(pieces, 1, usual: 0));
        animator.SetTrigger(Animator.Hash(trigger));
    }
}
