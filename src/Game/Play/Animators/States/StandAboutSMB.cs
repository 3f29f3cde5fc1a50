/// <summary>
/// Keeps neighbours out of step: each begins at another moment of the state's loop. Now and then it also chooses one of the
/// small things that the controller has for people who stand about.
/// </summary>
public sealed class StandAboutSMB : AnimationStateMachineBehaviour
{
    public int fidgets; // "extendedIdleType" chooses one of them, counted from 1
    public float minPause = 7; // seconds between them
    public float maxPause = 22;

    bool begun;
    int last;
    float pause;

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state)
    {
        pause = GlobalRandom.Range(minPause, maxPause);
        if (!begun)
            animator.Play(0, normalisedTime: GlobalRandom.Range(0f, 1f));
        begun = true;
    }

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state)
    {
        if (fidgets == 0 || (pause -= Time.Delta) > 0)
            return;
        pause = GlobalRandom.Range(minPause, maxPause);
        // Never the same twice in a row.
        last = (last + GlobalRandom.Range(1, Math.Max(2, fidgets))) % fidgets;
        animator.SetFloat(AnimationConstants.animVAR_ExtendedIdleType, last + 1);
    }

    protected override void OnExit(Animator animator, in AnimatorStateRecord state) =>
        animator.SetFloat(AnimationConstants.animVAR_ExtendedIdleType, 0);
}
