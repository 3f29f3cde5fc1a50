/// <summary>Slides a character the last few steps into cover, and lets him take aim as he comes to rest.</summary>
public sealed class BlendToVantageSMB : AnimationStateMachineBehaviour
{
    AIAction_SeekCover? aiCover;

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state) =>
        aiCover?.InitialiseBlendToCoverPoint();

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state)
    {
        var brain = BrainOf(animator);
        aiCover = brain?.FindAIAction<AIAction_SeekCover>();
        aiCover?.BlendToCoverPoint();
        AimingOf(brain)?.ComingToRestAiming(false);
    }
}
