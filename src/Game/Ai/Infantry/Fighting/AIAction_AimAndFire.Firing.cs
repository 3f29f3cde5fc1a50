/*
 * Runs the firing cycle of a soldier, one step per call of DoAttack. Each call refreshes the aim
 * point and turns him, then counts down aimTimer, then burstDelay, and only then fires a burst or,
 * with an empty clip, starts to reload. While reloading is set, DoAttack normally stops after
 * aiming; BrainAwakeUpdate calls FinishReload until the weapon can fire again. The victim himself
 * comes from the target fields of the base class.
 */
using static AnimationConstants;

// Bursts, the pauses between them, and reloading.
public partial class AIAction_AimAndFire
{
    const float SteadyAimWeight = 0.95f;
    const int UsualBurst = 4; // rounds
    const float ShortestPause = 1; // seconds
    const float PauseAfterReload = 0.5f;

    float aimTimer;
    float burstDelay;
    bool reloading;
    bool doInitialRayCheck = true;

    void DoAttack()
    {
        vTargetPosition = UpdateTarget();
        var isOnTarget = TEMP_allowFire || Aim();
        // The override skips Aim and clears both timers on each call, so only the weapon itself
        // and a missing target can hold back the fire.
        if (TEMP_allowFire)
            (allowFiring, aimTimer, burstDelay) = (true, -1, -1);
        else if (AimWeight < SteadyAimWeight || reloading)
            return;
        if (Brain.Weapon is not { } weapon)
            return;
        if (GetTargetTrans() == null || !isOnTarget)
            weapon.StopFiring();
        else if (aimTimer > 0)
            aimTimer -= Time.Delta;
        else if (burstDelay > 0)
            burstDelay -= Time.Delta;
        else if (weapon.CanFire() && allowFiring)
            FireBurst(weapon);
        else if (weapon.GetCurrentClipAmmo() == 0)
            BeginReload();
    }

    bool Aim()
    {
        // A target name is enough to keep him aiming, though DoAttack holds fire until there is a
        // transform.
        var hasTarget = GetTargetTrans() != null || targetName != "";
        var isOnTarget =
            doAimingAdjust
            && hasTarget
            && Brain.AdjustAimToTargetPoint(vTargetPosition, AimWeight, 1, applyAimClamp, doRaycastCheck: false);
        if (forceFaceSpeed > 0)
            Brain.AjustFacingToTargetPoint(vTargetPosition, AimWeight * forceFaceSpeed);
        return isOnTarget;
    }

    void FireBurst(WeaponController weapon)
    {
        // A blocked line of fire leaves the flag set, so the check repeats on later calls until
        // one burst gets through.
        if (doInitialRayCheck && enemyPreFireRaycheck && !Brain.DoRaycastFireCheck(vTargetPosition))
            return;
        doInitialRayCheck = false;
        var card = CardDefinitionManager.Instance.CardDefinition<WeaponCardDefinition>(weapon.GetWeaponStats()?.baseID);
        // One entry is a fixed number, two or more give a random range from the first two, and no
        // card or an empty list means 4 rounds.
        var rounds = card?.burstShots switch
        {
            [var always] => always,
            [var least, var beyond, ..] => GlobalRandom.Range(least, beyond),
            _ => UsualBurst,
        };
        var pause = card?.burstDelay switch
        {
            [var always] => always,
            [var shortest, var longest, ..] => GlobalRandom.Range(shortest, longest),
            _ => ShortestPause,
        };
        // A card can lengthen the pause but not cut it below a second: 0.4 becomes 1.
        burstDelay = MathF.Max(pause, ShortestPause);
        weapon.SetTargetChar(targetChar);
        weapon.SetTargetTransform(targetTransform);
        weapon.FireBurst(rounds, vTargetPosition);
    }

    // The animator state behind this trigger fills the clip.
    void BeginReload()
    {
        Anim?.SetTrigger(animTR_Reload);
        reloading = true;
    }

    void FinishReload()
    {
        // Forgetting the transform makes UpdateTarget choose afresh after each reload.
        if (Brain.Weapon?.CanFire() != true)
            return;
        (reloading, burstDelay, targetTransform) = (false, PauseAfterReload, null);
        UpdateTarget();
        Messager.Tell(Brain.GetMarkUp(), Messager_Constants.msgAI_RELOADED);
    }
}
