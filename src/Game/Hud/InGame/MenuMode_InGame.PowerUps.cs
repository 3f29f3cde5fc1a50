/*
 * Runs the power-up buttons of the mission screen, from their setup to the report of each use.
 * PopulatePowerUps hands the buttons their settings and callbacks; OnUseSlowMo and
 * OnUseArmourPiercing then set the timer, start the effect and call ConsumePowerUp, whose answer
 * from the server comes later. Other code asks through static methods that go by Current, so they
 * do nothing or answer false while the screen isn't loaded. UpdatePowerups is called from the
 * screen's Update and withholds slow motion during a breach. Buying pauses the game, and
 * OfferToUse has to resume it on each way out.
 */
using StoreType = ModalDialog_PurchaseCommodity.StoreType;

// Slow motion and armour-piercing rounds. They take effect at once; the server is told afterwards.
public sealed partial class MenuMode_InGame
{
    /// <summary>
    /// The values index both buttonPowerUpList and hidePowerUp, so a change of order here must be
    /// matched by the buttons in the scene.
    /// </summary>
    public enum PowerUpBtn
    {
        armourPiercingBtn,
        unknownToDoBtn, // a slot without a power-up
        slowMoBtn,
    }

    /// <summary>
    /// The first is the breach state at the last change, which lets UpdatePowerups act only on a
    /// transition. The second keeps whether the button was already hidden before the breach.
    /// </summary>
    bool breachActive,
        breachSlowMoHidden;

    /// <summary>Makes it free until the next mission, as in a tutorial.</summary>
    public static void SetSlowMoQuantity() => Current?.ButtonOf(PowerUpBtn.slowMoBtn).ForceHasQuantity(true);

    public static void SetArmourPierceQuantity() =>
        Current?.ButtonOf(PowerUpBtn.armourPiercingBtn).ForceHasQuantity(true);

    public static bool IsSlowMoActive() => Current?.ButtonOf(PowerUpBtn.slowMoBtn).HasTimer() == true;

    /// <param name="start">Whether a bullet has struck. The first strike starts the timer.</param>
    public static bool IsArmourPiercingActive(bool start)
    {
        // Choosing the rounds sets a timer without starting it, so they count as active before the
        // first strike.
        if (Current?.ButtonOf(PowerUpBtn.armourPiercingBtn) is not { } button || !button.HasTimer())
            return false;
        if (start)
            button.StartTimer(true);
        return true;
    }

    public static void RefreshSlowMoUI() => Current?.ButtonOf(PowerUpBtn.slowMoBtn).Refresh();

    public static void RefreshArmourPiercingUI() => Current?.ButtonOf(PowerUpBtn.armourPiercingBtn).Refresh();

    public XUIInGamePowerUpButton ButtonOf(PowerUpBtn which) => elements.buttonPowerUpList[(int)which];

    public UIElement PowerUpButton(PowerUpBtn which) => ButtonOf(which).GetUIElement();

    /// <summary>
    /// Ends the effect the same way as a timer that runs out. A button without a timer is left
    /// alone, so this can be called at any time.
    /// </summary>
    public void StopPowerup(PowerUpBtn which)
    {
        if (ButtonOf(which).HasTimer())
            ButtonOf(which).OnTimeout();
    }

    public void StopAllPowerups()
    {
        foreach (var which in Enum.GetValues<PowerUpBtn>())
            StopPowerup(which);
    }

    void PopulatePowerUps()
    {
        var constants = MetaConstsManager.metaConsts;
        ButtonOf(PowerUpBtn.armourPiercingBtn)
            .Populate(
                new(
                    Commodities.PiercingRounds,
                    "TX_POWERUP_ArmorPiercing",
                    "HUD_CPU_APBullet",
                    constants.powerUpArmorDuration,
                    StoreType.Consumables_ArmourPierce,
                    OnUseArmourPiercing,
                    Stop: null,
                    ShowPowerUpPurchase
                )
            );
        ButtonOf(PowerUpBtn.unknownToDoBtn).Populate(null);
        ButtonOf(PowerUpBtn.slowMoBtn)
            .Populate(
                new(
                    Commodities.SlowMotion,
                    "TX_POWERUP_SlowMo",
                    "HUD_CPU_SlowMo",
                    constants.powerUpSlowMoDuration,
                    StoreType.Consumables_SlowMo,
                    OnUseSlowMo,
                    OnStopSlowMo,
                    ShowPowerUpPurchase
                )
            );
    }

    static void OnUseSlowMo(XUIInGamePowerUpButton button)
    {
        Hud.ProcessEvent(GameHUDManager.onSlowMoEvent); // first, since a script that handles it may stop the timer
        button.SetTimer(startNow: true);
        ConsumePowerUp(button);
        var constants = MetaConstsManager.metaConsts;
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.slowMoPowerTimeContextID, constants.powerUpSlowMoScale);
        MissionMix.Slow(soundVolume: 0.5f, soundPitch: 0.25f, constants.powerUpSlowMoScalePlayer);
        Audio.Post("Hud/Slowmo_Loop");
    }

    static void OnStopSlowMo()
    {
        // Only the scale under this context ID is put back to 1; scales set under other IDs aren't
        // touched here.
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.slowMoPowerTimeContextID, 1);
        MissionMix.AtNormalSpeed();
        Audio.Stop("Hud/Slowmo_Loop");
        Audio.Post("Hud/Slowmo_Release");
    }

    static void OnUseArmourPiercing(XUIInGamePowerUpButton button)
    {
        Hud.ProcessEvent(GameHUDManager.onArmourPierceEvent);
        // The clock waits for IsArmourPiercingActive(true), so the player loses no time while
        // aiming.
        button.SetTimer(startNow: false);
        ConsumePowerUp(button);
        Audio.Post("Hud/SelectArmourpiercing");
    }

    static void ConsumePowerUp(XUIInGamePowerUpButton button)
    {
        var commodity = button.GetCommodity();
        // A button with a forced quantity costs nothing, and without a card there is nothing to
        // take. Either way the effect has already begun, and neither a request nor a record of the
        // use follows.
        if (button.GetForceQuantity() || ProfileManager.Instance.FindCard(commodity) is not { } card)
            return;
        ProfileManager.Instance.RequestConsume(
            card.IID!,
            1,
            handle =>
            {
                // A true result is the failure case here: it is logged, and the use isn't
                // recorded.
                if (handle.AckResponse())
                {
                    Log.Error($"[MENU] One {commodity} was used, but the server hasn't taken it from the player's");
                    return;
                }
                // The answer may arrive after the screen and its buttons are gone, hence the check
                // before the refresh.
                if (button.Alive())
                    button.Refresh();
                MissionManager.LastStartedMission.RecordPowerupUse(commodity);
            }
        );
    }

    /// <summary>A breach slows time by itself, so slow motion is unavailable during it.</summary>
    void UpdatePowerups()
    {
        // A missing player compares as false, which counts as not being in a breach.
        if (breachActive == (PlayerController.GetActivePlayer()?.IsInBreachMode() == true))
            return;
        breachActive = !breachActive;
        // Taken by reference, so the assignment below changes the entry in hidePowerUp itself.
        ref var isHidden = ref hidePowerUp[(int)PowerUpBtn.slowMoBtn];
        if (breachActive)
        {
            StopPowerup(PowerUpBtn.slowMoBtn);
            // Saved before it is overwritten. If a tutorial had hidden the button, it stays hidden
            // when the breach ends; otherwise it comes back.
            breachSlowMoHidden = isHidden;
        }
        isHidden = breachActive || breachSlowMoHidden;
        // While the HUD is hidden only the flag changes, and the button itself isn't touched.
        if (IsHUDVisible())
            SetPowerUpVisibility(!isHidden, PowerUpBtn.slowMoBtn, force: true);
    }

    void ShowPowerUpPurchase(XUIInGamePowerUpButton button, StoreType store)
    {
        // Checked before the pause, so a store with nothing to offer leaves the mission running.
        if (!ModalDialog_PurchaseCommodity.GetHasOfferContent(store))
            return;
        ClearView();
        PauseManager.Instance.PauseGame(true, false);
        MenuOverlay_TopStrip.Enable();
        ModalDialog_PurchaseCommodity.Show(store, () => OfferToUse(button), false);
    }

    static void OfferToUse(XUIInGamePowerUpButton button)
    {
        MenuOverlay_TopStrip.Disable();
        var commodity = button.GetCommodity();
        // Nothing was bought, so there is nothing to offer and play goes on at once.
        if (ProfileManager.Instance.Commodity(commodity) <= 0)
        {
            Resume();
            return;
        }
        button.Refresh();
        ModalDialog_GenericConfirmation.ShowTwoButton(
            TextManager.Msg($"TX_POWERUP_UseDialog_Title_{commodity}"),
            TextManager.Msg($"TX_POWERUP_UseDialog_Message_{commodity}"),
            TextManager.Msg("TX_POWERUP_UseDialog_Apply"),
            () =>
            {
                // The power-up is used before play resumes, so its effect is in place from the
                // first moment.
                button.Use();
                Resume();
            },
            TextManager.Msg("TX_POWERUP_UseDialog_Cancel"),
            Resume
        );
    }
}
