using static AnimationConstants;

/// <summary>Says what a state of the player's body allows and shows: aiming, arms and legs.</summary>
public sealed class AnimPlayerActionSMB : AnimationStateMachineBehaviour
{
    public enum AimType
    {
        NORMAL,
        NOAIMING,
    }

    public AimType aimTypeOnEnter;
    public AimType aimTypeOnExit;
    public bool allowUpperBodyAnim = true;
    public bool updateIKWeight; // the clip sets how firmly the weapon is held in view
    public bool showLegs;
    public bool useMainCamera; // draws the arms with the world, so that they can touch it

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state) =>
        Apply(animator, aimTypeOnEnter, showLegs, useMainCamera);

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state)
    {
        animator.SetBool(animVAR_PreventUpperBody, !allowUpperBodyAnim);
        if (updateIKWeight)
            IKManager.Instance.SetIKBlend(animator.GetFloat(animVAR_AnimIKWeight));
    }

    protected override void OnExit(Animator animator, in AnimatorStateRecord state) =>
        Apply(animator, aimTypeOnExit, legs: false, mainCamera: false);

    static void Apply(Animator animator, AimType aim, bool legs, bool mainCamera)
    {
        animator.SetBool(animVAR_AllowAimMovement, aim == AimType.NORMAL);
        animator.SetBool(animVAR_AnimShowLegs, legs);
        animator.SetBool(animVAR_AnimMainCamera, mainCamera);
    }
}
