/// <summary>Returns a borrowed controller once its state has played to the end.</summary>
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
