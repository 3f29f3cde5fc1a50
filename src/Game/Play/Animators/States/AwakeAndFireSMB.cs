/// <summary>Lets a character who is startled bring the weapon round to its target meanwhile.</summary>
public sealed class AwakeAndFireSMB : AnimationStateMachineBehaviour
{
    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state) =>
        AimingOf(BrainOf(animator))?.DoAwakeAiming();
}
