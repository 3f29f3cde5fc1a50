/// <summary>
/// Turns a pull of the trigger into a shot. Each shot is tested first, to find out whether it ends the mission and
/// should be shown by the bullet camera.
/// </summary>
public sealed class AIAction_AttackerWeaponFire : AIAction_AttackerWeapon
{
    /// <summary>
    /// When false, EvaluateWeight refuses, and through it CanTrigger does too.
    /// </summary>
    public bool allowMoveFire = true;
    public bool alertOnFire = true;

    const float SecondsToAlarm = 1;

    /// <summary>
    /// Renewed by BrainAwakeLateUpdate and read by Shoot, which thus aims at whatever the latest
    /// ray cast found.
    /// </summary>
    RCHit anyHit; // what is under the cross-hair

    public override string ActionTokenName() => "attackerweaponfire";

    public override void PostCharacterSetup() => RegisterWeaponFireCallbacks();

    /// <summary>Makes arms, recoil and alarm respond to every shot of his weapons, whoever fires it.</summary>
    public void RegisterWeaponFireCallbacks()
    {
        foreach (var weapon in Character?.Weapons() ?? [])
        {
            // Removing a handler that isn't there does nothing, so this makes repeated
            // registration harmless: after two calls, a shot still causes one recoil and one
            // beacon, not two.
            weapon.onPreFireEvent -= WeaponPreFireCallback;
            weapon.onPreFireEvent += WeaponPreFireCallback;
            weapon.onPostFireEvent -= WeaponPostFireCallback;
            weapon.onPostFireEvent += WeaponPostFireCallback;
        }
    }

    public override int EvaluateWeight()
    {
        if (!allowMoveFire)
            return Refuse("allowMoveFire false");
        if (Player is not { } player)
            return Refuse("No Player Controller");
        // An empty clip counts only when the arms are free. Just after the last shot they are
        // still showing it or about to, so the action keeps the weapon until that motion is over.
        if (ArmsAreFree && player.WeaponClipAmmo() == 0)
            return Refuse("No Ammo");
        // Hindrance would report the same cause with the weight INACTIVE, so this test has to
        // precede it for NEVER to be returned.
        if (!player.IsControlEnabled())
            return Evaluation(ActionWeights.NEVER, "IsControlEnabled false");
        if (Hindrance() is { } reason)
            return Refuse(reason);
        return IsUpperbodyAnimInterruptible(ArmsHeadingFor) || ArmsHeadingFor == animID_Upperbody_Fire
            ? Evaluation(ActionWeights.FIRE, "In Progress")
            : Refuse("Unknown");
    }

    /// <summary>
    /// Ends by asking EvaluateWeight, so a condition added there also decides whether the button
    /// responds.
    /// </summary>
    public override bool CanTrigger(bool buttonPressed, bool buttonHeld) =>
        Weapon is { } weapon
        && IsPulled(weapon, buttonPressed, buttonHeld)
        && weapon.CanFireAfterTimestep()
        && EvaluateWeight() > 0;

    public override void BrainAwakeLateUpdate() => Player?.DoAimRayCast(out anyHit);

    public override void BrainActiveLateUpdate()
    {
        if (Player is not { } player || Weapon is not { } weapon)
            return;
        player.GetWeaponFireRequested(out var pressed, out var held);
        if (!player.IsControlEnabled() || !IsPulled(weapon, pressed, held))
            weapon.StopAudio(); // an automatic weapon's looping sound ends with the trigger
        else if (weapon.CanFireNow())
            Shoot(player, weapon);
        MovePartsWithArms(weapon);
    }

    public override void DeactivateAction()
    {
        // A shot that the arms haven't shown yet would otherwise be played after the action has
        // ended.
        Anim?.ResetTrigger(animTR_Fire);
        Weapon?.StopAudio();
        // While the bullet camera is active, the weapon is neither told to stop firing nor has its
        // parts reset; only the trigger and the sound are ended.
        if (PlayerController.IsProjectileCameraActive())
            return;
        Weapon?.StopFiring();
        SetIdleAnims(Weapon);
    }

    /// <summary>
    /// An automatic weapon fires for as long as the trigger is held, any other only on the press
    /// itself, so holding the trigger of a bolt-action rifle gives one shot.
    /// </summary>
    bool IsPulled(WeaponController weapon, bool pressed, bool held) =>
        (weapon.IsAutomatic() ? held : pressed) && Player?.IsMoveFireAvailable() == true && weapon.IsBulletInChamber();

    void Shoot(PlayerController player, WeaponController weapon)
    {
        if (weapon.GetWeaponStats() is not { } stats)
            return;
        var mission = MissionManager.LastStartedMission;
        mission.numShots++;
        var target = player.GetShotTargetPosition(anyHit);
        var source = SourceOfShot(player, weapon, target);
        // The seed stays forced from the test until the real shot is done, so that chance can fall
        // out alike in both. A return added in between would have to release it as well.
        WeaponController.ForceRandomSeed(true, Ulvar.Rand.RandomInt());
        var shot = DoKillShotTestFire(weapon, stats, source, target);
        // Misses are judged by the test shot, before any bullet has left.
        if (weapon.TriedInVain)
            mission.numMisses++;
        // A receiver can take over the shot by setting both flags on this event; one alone doesn't
        // keep Fire from running. The second event is sent in either case.
        Brain.UserEvent(AIBrain.eventID_attackerWeaponPreFire, shot);
        if (!(shot.eventProcessed && shot.eventReceiverProcessShot))
            Fire(weapon, shot);
        Brain.UserEvent(
            AIBrain.eventID_attackerWeaponFire,
            new AttackerWeaponFireEvent(shot.killShotHit, anyHit, shot.isKillShot, player.GetAimRay() ?? default)
        );
        WeaponController.ForceRandomSeed(false, 0);
    }

    /// <summary>
    /// The muzzle, unless something hides from it whoever is in the sights, such as the edge of the player's own cover. The
    /// bullet then leaves beside it, on the line of sight.
    /// </summary>
    Vector3 SourceOfShot(PlayerController player, WeaponController weapon, Vector3 target)
    {
        var muzzle = weapon.GetBulletLaunchTransform()?.Position ?? Vector3.Zero;
        if (anyHit.aiBrain == null || player.GetAimRay() is not { } sight)
            return muzzle;
        // Tries the shot from the muzzle to see whether it strikes the same person as the line of
        // sight does.
        weapon.TestFire(muzzle, (target - muzzle).Normalised(), out var struck);
        // The dot product is the muzzle's distance along the sight line, provided that the
        // direction has length 1. With the sight at (0, 0, 0) looking along (0, 0, 1) and the
        // muzzle at (0.2, -0.1, 0.8), it is 0.8, and the bullet starts at (0, 0, 0.8).
        return struck.aiBrain == anyHit.aiBrain
            ? muzzle
            : sight.At(Vector3.Dot(muzzle - sight.Origin, sight.Direction));
    }

    static AttackerWeaponPreFireEvent DoKillShotTestFire(
        WeaponController weapon,
        WeaponStats stats,
        Vector3 source,
        Vector3 target
    )
    {
        List<KeyValuePair<AIBrain, HitInfo>> killed = [];
        List<string> criteria = [];
        weapon.TestFireMissionCriteria(source, target, out var firstHit, out var killHit, killed, criteria);
        // A shot that meets no criterion can't complete the mission, so the look-ahead is asked
        // only when the test has listed some.
        var completes = criteria.Count > 0 && MissionManager.Instance.TestCriteriaLookAhead(criteria);
        if (completes)
        {
            ScenarioManager.Instance?.SetMissionCompleteBrainsKilled(killed);
            // A mission can be completed without a kill, for instance by hitting an object. The
            // first hit then stands in, and as the event is built afterwards, its first argument
            // becomes true as well.
            if (killHit.collider == null && firstHit.collider != null)
                killHit = firstHit;
        }
        return new AttackerWeaponPreFireEvent(killHit.collider != null, completes, killHit, stats, source, target);
    }

    static void Fire(WeaponController weapon, AttackerWeaponPreFireEvent shot)
    {
        if (shot.isCompletionShot && shot.killShotHit.aiBrain == null)
            KillShotCameraCreator.PvPLogDebug(
                "AIAction_AttackerWeaponFire.BrainActiveLateUpdate: killShotHit.aiBrain==null"
            );
        var flags = weapon.GetProjectileFlags();
        // An ordinary shot that hits instantly reuses the ray cast of the test, which must
        // therefore remain the weapon's last one before FireNow. A completing shot is worked out
        // anew.
        var asTried = !shot.isCompletionShot && weapon.InstantHit();
        weapon.SetObjectiveInfo(
            shot.isKillShot,
            shot.isCompletionShot,
            showCamera: shot.isCompletionShot,
            shot.killShotHit
        );
        weapon.SetSourcePosition(overrideSource: true, shot.fireSourcePos);
        weapon.SetTargetPosition(shot.fireTargetPos);
        weapon.SetManualFiring(true);
        weapon.StartFiring();
        // The extra flag is meant for this one shot, so the saved flags are put back straight
        // after it.
        weapon.SetProjectileFlags(asTried ? flags | ProjectileCore.Flags.UseLastRaycast : flags);
        weapon.FireNow(shot.weaponStats, null, HitInfo.HitTestType.Normal);
        weapon.SetProjectileFlags(flags);
    }

    void MovePartsWithArms(WeaponController weapon)
    {
        // Fire is picked up as soon as the arms begin to change to it, so that the parts don't lag
        // behind by the length of the transition. For other states, the one being played counts.
        var state =
            GetAnimState(Anim, layerID_upperbody) is var next && next.FullPathHash == animID_Upperbody_Fire
                ? next
                : Arms;
        if (state.FullPathHash == animID_Upperbody_Fire)
            weapon.SynchroniseWeaponAnims(Anim, state);
        else if (!FirePending && state.FullPathHash == animID_Upperbody_Aim)
        {
            // Skipped while a shot is pending: WeaponPreFireCallback has already chosen the firing
            // movements, and the resting ones would overwrite them before the arms start.
            SetIdleAnims(weapon);
            weapon.SynchroniseWeaponAnims(0);
        }
    }

    void WeaponPreFireCallback(int shotsToFire, WeaponController weapon)
    {
        Anim?.SetTrigger(animTR_Fire);
        // The round about to be fired is still in the count, so 1 means that it is the last;
        // SetIdleAnims, which looks at the clip at rest, tests for less than 1.
        weapon.SetWeaponAnims(weapon.GetCurrentClipAmmo() <= 1 ? weaponAnimIDsFireEmpty : weaponAnimIDsFireNormal);
    }

    void WeaponPostFireCallback(int shotsFired, WeaponController weapon)
    {
        Player?.ApplyWeaponRecoil();
        Player?.UpdateHUDClipInfo();
        // The beacon gets the base time as changed by the player's buffs, not the constant itself.
        if (alertOnFire)
            BeaconManager.Instance?.CreateBeacon_ShotFired(
                BuffManager.Instance.ModifyStat(SecondsToAlarm, BuffManager.EnemyAlertTimeHash)
            );
    }
}
