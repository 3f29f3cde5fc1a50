/*
 * Writes a motion type and a turning factor into the animator's parameters when the state begins
 * and again when it ends, both through Apply. While it plays, OnUpdate watches for the time to
 * jump back and then, by chance, triggers an extra movement.
 */
using static AnimationConstants;

/// <summary>Tells the brain whether the state's clip moves the character, and how fast he may turn meanwhile.</summary>
public sealed class AnimMotionSMB : AnimationStateMachineBehaviour
{
    public enum AnimMotionType
    {
        NORMAL,
        INPLACE,
    }

    public AnimMotionType motionTypeOnEnter;
    public AnimMotionType motionTypeOnExit;
    public float forceTurnMultOnEnter = -1; // a negative value leaves the turning speed as it is
    public float forceTurnMultOnExit = -1;

    const int RunExtras = 3;

    /// <summary>
    /// The first update never counts as starting over, because no time from 0 up is below -1.
    /// Entering does not reset it.
    /// </summary>
    float previousAnimTime = -1;

    protected override void OnEnter(Animator animator, in AnimatorStateRecord state) =>
        Apply(animator, motionTypeOnEnter, forceTurnMultOnEnter);

    protected override void OnUpdate(Animator animator, in AnimatorStateRecord state)
    {
        var startedOver = state.NormalisedTime < previousAnimTime;
        // Only a draw of 1 triggers an extra, so some restarts pass without one.
        if (startedOver && GlobalRandom.Range(0, 2) == 1)
        {
            animator.SetTrigger(animTR_RunExtra);
            animator.SetFloat(anim_RunExtra, GlobalRandom.Range(0, RunExtras));
        }
        previousAnimTime = state.NormalisedTime;
    }

    protected override void OnExit(Animator animator, in AnimatorStateRecord state) =>
        Apply(animator, motionTypeOnExit, forceTurnMultOnExit);

    static void Apply(Animator animator, AnimMotionType type, float turnMult)
    {
        animator.SetInt(animVAR_MotionType, (int)type);
        // Zero is written too; only negative values are skipped.
        if (turnMult >= 0)
            animator.SetFloat(animVAR_TurnMult, turnMult);
    }
}
