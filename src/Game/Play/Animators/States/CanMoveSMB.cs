/// <summary>Tells the brain whether the character may set off while the state plays.</summary>
public sealed class CanMoveSMB : AnimationStateMachineBehaviour
{
    public bool canMove;

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state) =>
        animator.SetBool(AnimationConstants.animVAR_CanMove, canMove);
}
