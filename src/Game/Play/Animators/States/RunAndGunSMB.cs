/// <summary>Lets a character fire while he runs, if he can.</summary>
public sealed class RunAndGunSMB : AnimationStateMachineBehaviour
{
    protected override void OnEnter(Animator animator, in AnimatorStateRecord state) => Allow(animator, true);

    protected override void OnExit(Animator animator, in AnimatorStateRecord state) => Allow(animator, false);

    static void Allow(Animator animator, bool fires) =>
        BrainOf(animator)?.FindAIAction<AIAction_RunAndGun>()?.TEMP_allowFire = fires;
}
