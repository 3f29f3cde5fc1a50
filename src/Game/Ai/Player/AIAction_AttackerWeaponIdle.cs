/*
 * Waits for a random time of undisturbed aiming, then has the arms play one of several idle
 * animations. EvaluateWeight runs the clock, so the wait advances only through its calls, by one
 * frame's time each. StartOver sets the clock back after a disturbance, and DeactivateAction also
 * discards the drawn wait, so that the next fidget gets a new one.
 */
using Ulvar;

/// <summary>Makes the marksman fidget when he has held his weapon at the hip for a while.</summary>
public sealed class AIAction_AttackerWeaponIdle : AIAction_AttackerWeapon
{
    public float idleTimeMin = 5; // seconds
    public float idleTimeMax = 10;
    public int numIdleAnims = 2;

    /// <summary>
    /// One above the weight with which AIAction_AttackerWeaponFire asks for the weapon while the
    /// arms are aiming, so that a fidget can outbid it.
    /// </summary>
    const int Weight = ActionWeights.FIRE + 1;

    bool inProgress;
    float idleTime;
    float nextIdleTime = -1; // negative until one has been drawn
    float lastAimTime = -1;

    public override string ActionTokenName() => "attackerweaponidle";

    public override int EvaluateWeight()
    {
        if (Player is not { } player)
            return Refuse("No Player Controller");
        if (!player.CanFullbodyAnimUseWeapon(isReload: false))
            return Refuse("CanFullbodyAnimUseWeapon false");
        // Comes before the inProgress test, so that a request from the player or raised sights
        // also break off a running fidget.
        if (player.RequestedAnyUIAction() || player.GetWeaponSightsBlend() > 0)
            return StartOver();
        if (inProgress)
            return Evaluation(Weight, "In Progress");
        if (nextIdleTime < 0)
            (idleTime, nextIdleTime) = (0, Rand.RandomFloat(idleTimeMin, idleTimeMax));
        // Comes after the inProgress test, because a fidget itself takes the arms out of the
        // aiming state.
        if (player.IsMoving() || ArmsHeadingFor != animID_Upperbody_Aim)
            return StartOver();
        idleTime += Time.Delta * player.GetTimeScalar();
        return idleTime > nextIdleTime && AimLoopWraps() ? Evaluation(Weight, "In Progress") : Refuse("Waiting");
    }

    public override void ActivateAction()
    {
        Anim?.SetBool(animVAR_Idle, true);
        Anim?.SetFloat(animVAR_IdleType, numIdleAnims > 0 ? Rand.RandomInt(numIdleAnims) : 0);
        inProgress = true;
    }

    public override void BrainActiveUpdate()
    {
        if (Arms.FullPathHash == animID_Upperbody_Idle && Arms.NormalisedTime >= 1)
            DeactivateAction();
    }

    public override void DeactivateAction()
    {
        Anim?.SetBool(animVAR_Idle, false);
        (inProgress, nextIdleTime, lastAimTime) = (false, -1, -1);
    }

    int StartOver()
    {
        (idleTime, lastAimTime) = (0, -1);
        return Refuse("Waiting");
    }

    /// <summary>Fidgets start where the aiming loop does, so that the pose doesn't jump.</summary>
    bool AimLoopWraps()
    {
        // A drop in the loop's position, say from 0.98 to 0.03, means that it has begun again. The
        // -1 left by a reset lies below every position, so the first sample never counts as a
        // wrap.
        var before = lastAimTime;
        lastAimTime = Arms.NormalisedTime % 1;
        return before > lastAimTime;
    }
}
