/// <summary>Tells the brain whether the character may set off while this state plays.</summary>
public sealed class CanMoveSMB : AnimationStateMachineBehaviour
{
    public bool canMove;

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state) =>
        animator.SetBool(AnimationConstants.animVAR_CanMove, canMove);
}
