/// <summary>Interrupts an idle loop with a fidget after a few rounds, a different one each time.</summary>
public sealed class ExtendedIdleSMB : AnimationStateMachineBehaviour
{
    public int minLoops = 3;
    public int maxLoops = 3;
    public int extendedIdleVariations = 2;

    /// <summary>
    /// Kept between visits to the state, so the next visit goes on with the next variation.
    /// </summary>
    int currentExtendedIdle;
    float nextExtendedIdleTime;
    bool triggerSet;

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state)
    {
        // A draw of 3 gives 2, so the fidget is triggered once the normalised time reaches 2.
        nextExtendedIdleTime = GlobalRandom.Range(minLoops, maxLoops) - 1;
        triggerSet = false;
    }

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state)
    {
        if (triggerSet || state.NormalisedTime < nextExtendedIdleTime)
            return;
        // With two variations this runs 1, 0, 1, 0. Max keeps a count of zero from dividing by
        // zero.
        currentExtendedIdle = (currentExtendedIdle + 1) % Math.Max(1, extendedIdleVariations);
        animator.SetTrigger(AnimationConstants.animTR_ExtendedIdle);
        animator.SetFloat(AnimationConstants.animVAR_ExtendedIdleType, currentExtendedIdle);
        // Allows one fidget per visit; OnEnter clears it.
        triggerSet = true;
    }
}
