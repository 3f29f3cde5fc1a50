/// <summary>Makes a brain the player's: connects it to the screen's controls, takes his hits and heals him.</summary>
public sealed class AIAction_Player : AIAction_AttackerWeapon
{
    const float HeavyHit = 0.1f; // share of his health at which a hit shakes his view

    /// <summary>
    /// Seconds since the last hit that did damage. Hits that ActionProcessHit turns away leave it
    /// running, so they don't delay regeneration.
    /// </summary>
    float timeSinceLastDamage;

    static MetaConsts Constants => MetaConstsManager.metaConsts;

    public override string ActionTokenName() => "player";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void InitialiseAction()
    {
        Brain.SetWeaponOwnerType(WeaponController.OwnerType.Player);
        Brain.SetLayerHint(PlayerController.WeaponLayer);
        SetWeaponAimAngles();
        GameHUDManager.Instance.OnCreatePlayer(this);
        MouseAndKeys.Create();
    }

    public override void OnRemove()
    {
        // The HUD's manager may no longer be valid when the brain is removed, so it is tested
        // before Instance is used.
        if (GameHUDManager.ValidInstance())
            GameHUDManager.Instance.OnReleasePlayer();
        base.OnRemove();
    }

    public override void BrainUpdate()
    {
        timeSinceLastDamage += Time.Delta;
        if (timeSinceLastDamage > Constants.playerHealthTimeBeforeRegen)
            Brain.UpdateHealthRegeneration();
        ShowHealth();
    }

    /// <summary>
    /// Returns true just when the hit has cost him health. The order of the tests matters: an
    /// invulnerable player is dealt with before death is looked at, and both before any damage is
    /// done.
    /// </summary>
    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        if (!hitInfo.IsHitTestTypeNormal() || Character == null)
            return false;
        if (Player?.IsInvulnerable() == true)
        {
            // An invulnerable player is also refilled, so a hit can raise his health: at 40 of 100
            // he goes to 100.
            Brain.SetHealth(Brain.maxHealth);
            return false;
        }
        // Without this test, a further hit on a dead player would run Die again, with its trigger,
        // sound and status change.
        if (Brain.IsDead())
            return false;
        Brain.SetDamage(hitInfo.damage);
        timeSinceLastDamage = 0;
        ShowHealth();
        // The comparison is strict: with a maximum of 200, a hit of 20 doesn't shake the view, but
        // one of 21 does.
        if (hitInfo.damage > HeavyHit * Brain.maxHealth)
            CameraManager.Instance.ShakePreset(CameraManager.cameraMainGame, nameof(CameraShake.PRESETS.HIT));
        // Asked a second time because SetDamage may just have killed him. A fatal hit then plays
        // the death sound in place of the hit sound.
        if (Brain.IsDead())
            Die(hitInfo);
        else if (!hitInfo.IsArmourHit())
            Audio.Post("NSV/PLR_Takehit", Brain.SceneObject);
        return true;
    }

    public void OnUpdateUI() => Player?.OnUpdateUI();

    /// <summary>Returns whether a shot follows.</summary>
    public bool OnClickFire(bool pressed, bool held) => Player?.SetWeaponFireRequested(pressed, held) ?? false;

    /// <summary>Returns whether a reload follows.</summary>
    public bool OnClickReload(bool pressed, bool held) => Player?.SetWeaponReloadRequested() ?? false;

    /// <param name="baseID">Empty for the next weapon.</param>
    public void OnClickWeapon(string? baseID) => Player?.RequestWeaponUI(baseID);

    public void OnClickThermal(bool pressed, bool held) => Player?.SetThermalRequested(pressed, held);

    public void OnProjectileCameraActive(bool active, AIBrain? target)
    {
        Player?.OnProjectileCameraActive(active, target);
        MenuOverlay_Tutorial.DoInGameTutorial("", false);
    }

    /// <summary>
    /// Yaw is limited evenly to both sides, and its constant may have either sign: 30 and -30 both
    /// give -30 to 30. The first pitch comes from the spawner's markup, or is 0 without a spawner.
    /// </summary>
    public void SetWeaponAimAngles()
    {
        var (yaw, pitch) = (
            MathF.Abs(Constants.playerSettings_aimDirAngleLimit),
            Constants.playerSettings_aimPitchAngleLimit
        );
        Player?.SetAimAngleLimits(-yaw, yaw, interp: -1);
        Player?.SetPitchAngleLimits(-pitch, pitch, interp: 1);
        Player?.SetInitialAimPitch(Brain.MarkUpSpawner()?.markupRot.X ?? 0);
    }

    void ShowHealth() => GameHUDManager.Instance.ShowHealth(Brain.NormalisedHealth());

    void Die(HitInfo hit)
    {
        Anim?.SetTrigger(AnimationConstants.animTR_KillPlayer);
        Brain.KillMe(hit);
        Brain.brainStatus?.NotifyStatusChange(AIBrainStatus.Status.Dead, true);
        Audio.Post("NSV/PLR_Die", Brain.SceneObject);
    }
}
