/// <summary>Gives a borrowed controller back when its state has played through.</summary>
public sealed class SwitchAnimSMB : AnimationStateMachineBehaviour
{
    public bool returnToPreviousAnimController = true;

    const float PlayedThrough = 0.99f;

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state)
    {
        if (returnToPreviousAnimController && state.NormalisedTime > PlayedThrough)
            BrainOf(animator)?.ReturnToPreviousAnimController();
    }
}
