/// <summary>Keeps a second rig, such as a rider's rope, in step with the state.</summary>
public sealed class AnimSynchConnectedSMB : AnimationStateMachineBehaviour
{
    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state)
    {
        if (BrainOf(animator)?.linkedAnimator is { } linked && linked.Alive())
            linked.Play(state: 0, layer: 0, state.NormalisedTime);
    }
}
