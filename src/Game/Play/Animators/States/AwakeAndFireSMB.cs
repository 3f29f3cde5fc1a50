/// <summary>Lets a startled character turn and aim at the target while the state plays.</summary>
public sealed class AwakeAndFireSMB : AnimationStateMachineBehaviour
{
    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state) =>
        AimingOf(BrainOf(animator))?.DoAwakeAiming();
}
