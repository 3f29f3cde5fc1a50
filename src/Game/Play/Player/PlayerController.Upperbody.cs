/*
 * Fades the upper-body animator layer in and out over the full-body one. UpdateUpperbody first
 * lets UpdateUpperbodyCutscene change the target, upperbodyEnabled, then moves upperbodyBlend
 * towards it and writes the layer's weight. SetUpperbodyEnabled sets the same target, at once if
 * asked, and ResetUpperbody restores the shared fields.
 */
using static AIAction_AttackerWeapon;
using static AnimationConstants;

// The animator layer that holds the weapon, and when the full-body layer replaces it.
public sealed partial class PlayerController
{
    /// <summary>
    /// Share of the rest covered in a sixtieth of a second: from 1 the weight goes to 0.7, then
    /// 0.49, and snaps to 0 after 33 such steps.
    /// </summary>
    const float upperbodyBlendRate = 0.3f;
    const float armsDownBlendRate = 0.5f;
    const float weaponActionTimerMax = 0.5f;

    bool upperbodyEnabled = true;
    float upperbodyBlend = 1;
    float armsDownBlend;
    bool cutscenePlaying;
    float weaponActionTimer; // seconds for which the arms stay ready after the weapon was used

    public bool CanShowUpperbodyMoveAnim() => weaponActionTimer == 0;

    public void SetUpperbodyEnabled(bool enabled, bool immediate)
    {
        upperbodyEnabled = enabled;
        if (!immediate)
            return;
        upperbodyBlend = enabled ? 1 : 0;
        GetAnimator()?.SetLayerWeight(layerID_upperbody, upperbodyBlend);
    }

    void UpdateUpperbody()
    {
        if (GetAnimator() is not { } animator)
            return;
        ShowWhatTheStateAsksFor(animator);
        UpdateUpperbodyCutscene(animator);
        upperbodyBlend = BlendToTargetLerpCompensated(upperbodyBlend, upperbodyEnabled ? 1 : 0, upperbodyBlendRate);
        armsDownBlend = BlendToTargetLerpCompensated(
            armsDownBlend,
            CanFullbodyAnimUseWeapon(isReload: false) ? 0 : 1,
            armsDownBlendRate
        );
        animator.SetLayerWeight(layerID_upperbody, upperbodyBlend);
        animator.SetFloat(animVAR_BlendArmsDown, armsDownBlend);

        var (body, arms) = (GetAnimStateFullbody(), GetAnimStateIDUpperbody());
        // Runs one frame ahead and wraps below 1: at 1.95 in a clip of 0.5 seconds, a step of 0.05
        // gives 2.05, hence 0.05.
        if (body.FullPathHash == animID_Fullbody_Move && arms != animID_Upperbody_Aim && body.Length > 0)
            animator.SetFloat(animVAR_MoveSync, (body.NormalisedTime + TimeStep / body.Length) % 1);
        var busy = IsFullbodyAnimBreach(body.FullPathHash) || !IsUpperbodyAnimInterruptible(arms);
        weaponActionTimer = busy ? weaponActionTimerMax : MathF.Max(0, weaponActionTimer - TimeStep);
    }

    void UpdateUpperbodyCutscene(Animator animator)
    {
        var prevented = animator.GetBool(animVAR_PreventUpperBody);
        var taken = prevented || CutsceneManager.Instance is { cutscenePlaying: true };
        if (taken)
        {
            // Clearing the flag makes it a request for this frame only; whoever wants the arms
            // kept away has to set it again.
            animator.SetBool(animVAR_PreventUpperBody, false);
            if (!cutscenePlaying)
                SetUpperbodyEnabled(false, immediate: true);
        }
        // Arms return while he aims in a cutscene, unless the flag forbids it, and on the first
        // frame after either has ended.
        if (taken ? !prevented && CameraManager.Instance.aimWeight > 0 : cutscenePlaying)
        {
            upperbodyEnabled = true;
            animator.SetBool(animVAR_ArmsDown, false);
        }
        else if (taken && (prevented || IsFullbodyAnimCutscene(GetAnimStateIDFullbody())))
        {
            upperbodyEnabled = false;
            // Waits until the layer has faded out. The exact test can succeed because the blend
            // snaps to its target.
            if (upperbodyBlend == 0)
                animator.SetBool(animVAR_ArmsDown, true);
        }
        cutscenePlaying = taken;
    }

    void ResetUpperbody()
    {
        animShowLegs = animUseMainCamera = cutscenePlaying = false;
        (upperbodyEnabled, upperbodyBlend, armsDownBlend, weaponActionTimer) = (true, 1, 0, 0);
        shownInView = null;
    }
}
