/// <summary>Says how a character falls if he dies in this state.</summary>
public sealed class DeathSMB : AnimationStateMachineBehaviour
{
    public enum DeathType
    {
        STAND,
        CROUCH,
        WALK,
        RUN,
    }

    public DeathType deathType;

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state) =>
        animator.SetFloat(AnimationConstants.animVAR_DeathType, (int)deathType);
}
