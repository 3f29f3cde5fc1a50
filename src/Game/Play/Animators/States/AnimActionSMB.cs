/// <summary>Tells the brain, while this state plays, that the character is performing an action.</summary>
public sealed class AnimActionSMB : AnimationStateMachineBehaviour
{
    public enum AnimActionType
    {
        NONE = -1,
        ACTION,
    }

    public AnimActionType actionTypeOnEnter = AnimActionType.NONE;

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state) =>
        animator.SetInt(AnimationConstants.animActionType, (int)actionTypeOnEnter);

    protected override void OnExit(Animator animator, in AnimatorStateRecord state) =>
        animator.SetInt(AnimationConstants.animActionType, (int)AnimActionType.NONE);
}
