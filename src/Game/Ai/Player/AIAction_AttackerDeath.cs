/// <summary>The marksman's death. If the mission allows, he returns after a countdown, or sooner for a price.</summary>
public sealed class AIAction_AttackerDeath : AIAction_AttackerWeapon
{
    static readonly Colour CountdownBack = new(0, 0, 0, 148 / 255f);
    static readonly Colour CountdownFore = new(195 / 255f, 189 / 255f, 180 / 255f);

    /// <summary>
    /// True while the countdown runs. It is also false while a purchase awaits its answer, which
    /// holds the countdown and makes further clicks do nothing.
    /// </summary>
    bool deathTimerActive;
    float deathTimer;
    bool showingScorecardHUD;
    /// <summary>
    /// The dialog state that was last acted on, so that UpdateIAPPauseState responds to changes and
    /// not to every frame.
    /// </summary>
    bool iapDialogShown;
    bool iapDialogPaused; // the game was paused here because of that dialog
    XUIPurchaseButton? buttonRespawnNow;

    static GameHUDManager Hud => GameHUDManager.Instance;

    public static string GetRespawnPurchaseID() => "27A74DFD";

    public static float GetRespawnDelayTime() => MetaConstsManager.metaConsts.arenaModeRespawnTime;

    /// <summary>With fewer seconds left in the mission, the player can't pay to return at once.</summary>
    public static float GetRespawnPurchaseValidTime() => MetaConstsManager.metaConsts.arenaModeRespawnPurchaseValidTime;

    public static bool CanRespawn() => MissionManager.LastStartedMission.CanPlayerRespawn;

    public override string ActionTokenName() => "attackerdeath";

    /// <summary>
    /// The end of the mission is tested before his death, so a marksman who is dead when it ends is
    /// refused as "Finished". After a respawn, his restored health is what turns the answer to
    /// "Alive".
    /// </summary>
    public override int EvaluateWeight() =>
        MissionManager.Instance.missionCompleteStarted ? Refuse("Finished")
        : Brain.IsDead() ? Evaluation(ActionWeights.DEATH, "Dead")
        : Refuse("Alive");

    public override void ActivateAction()
    {
        if (Player is not { } player)
            return;
        if (CanRespawn())
        {
            OfferRespawn();
            player.LeaveBody(true); // his body falls behind its cover, where he couldn't see anything
        }
        else
        {
            player.HUDZoomSliderReset();
            player.DropWeapons(Vector3.Zero);
        }
        // Applies to both kinds of death; DeactivateAction gives the sights back.
        player.SetWeaponSightsAvailable(false, immediate: true);
        player.SetUpperbodyEnabled(false, immediate: true);
        iapDialogShown = false;
    }

    public override void BrainActiveUpdate()
    {
        if (!CanRespawn())
            return;
        // Comes before the timer check, so that the pause still follows the dialog while a
        // purchase holds the countdown. Outside arena missions, an open dialog counts as closed.
        UpdateIAPPauseState(MissionManager.LastStartedMission.IsArena && MenuController.Current?.DialogIsOpen == true);
        if (!deathTimerActive)
            return;
        // Stopping at exactly 0 makes the equality test below reliable. With 0.01 seconds left and
        // a frame of 0.016, the timer becomes 0 rather than -0.006, and he returns in this same
        // frame.
        deathTimer = MathF.Max(0, deathTimer - Time.Delta);
        UpdateScorecardHUD();
        if (deathTimer == 0)
            Respawn(purchased: false);
    }

    public override void DeactivateAction()
    {
        if (Player is not { } player)
            return;
        CloseScorecard();
        player.LeaveBody(false);
        // A marksman who stays dead doesn't need his arms.
        player.SetWeaponSightsAvailable(true, immediate: false);
        player.SetUpperbodyEnabled(!Brain.IsDead(), immediate: true);
        // If the action ends with the dialog still open, this lifts the pause that it caused. If
        // no dialog was recorded, it does nothing.
        UpdateIAPPauseState(dialogOpen: false);
        buttonRespawnNow = null;
    }

    void OfferRespawn()
    {
        MissionManager.LastStartedMission.GetKillingSpreeInfo(out var level, out var multiplier, out _);
        (deathTimerActive, deathTimer) = (true, GetRespawnDelayTime());
        buttonRespawnNow = Hud.SetupRespawnNowButton(
            TextManager.Msg("TX_INGAME_Button_RespawnNow"),
            GetRespawnPurchaseID(),
            OnClickRespawnNow
        );
        Hud.SetupRespawnKillStreak(level, multiplier);
        Hud.ShowScorecardHUD(false);
        showingScorecardHUD = true;
        UpdateScorecardHUD();
    }

    void UpdateScorecardHUD()
    {
        // The cast drops the fraction: with a delay of 10 and 4.9 seconds left, the text is "4"
        // and the ring stands at 0.49, and "0" shows throughout the last second. The test for more
        // than 0 also avoids dividing by a delay of 0.
        Hud.ShowRespawnTimerProgress(
            $"{(int)deathTimer}",
            deathTimer > 0 ? deathTimer / GetRespawnDelayTime() : 0,
            CountdownBack,
            CountdownFore
        );
        buttonRespawnNow?.EnableButton(Hud.GetShowMissionTimer() > GetRespawnPurchaseValidTime(), false);
    }

    /// <summary>Pauses the game while a dialog is open, such as the offer to buy the money for this.</summary>
    void UpdateIAPPauseState(bool dialogOpen)
    {
        if (dialogOpen == iapDialogShown)
            return;
        iapDialogShown = dialogOpen;
        // Noted on opening and used again on closing. If the game was already paused when the
        // dialog opened, this is false, and neither call to PauseGame is made, so the other pause
        // outlasts the dialog.
        if (dialogOpen)
            iapDialogPaused = !PauseManager.Instance.GamePaused();
        if (iapDialogPaused)
            PauseManager.Instance.PauseGame(dialogOpen, false);
    }

    void OnClickRespawnNow(UIControl control)
    {
        // A click has no effect once he is alive again, or while an earlier purchase is still
        // waiting.
        if (OwnerBrain()?.IsDead() != true || !deathTimerActive)
            return;
        // Holds the countdown while the server answers; otherwise it could run out and bring him
        // back unpaid in the middle of a purchase.
        deathTimerActive = false;
        UIHelper.ShowServerWaitDialog(-1);
        ProfileManager.Instance.RequestPurchaseItem(
            GetRespawnPurchaseID(),
            purchase =>
            {
                // A true result resumes the countdown from where it was held. A false one counts
                // as a completed purchase and brings him back at once.
                deathTimerActive = purchase.AckResponse();
                if (!deathTimerActive)
                    Respawn(purchased: true);
                UIHelper.DismissServerWaitDialog();
            }
        );
    }

    void Respawn(bool purchased)
    {
        // Cleared first, so that the next update doesn't find the timer at 0 and respawn him
        // again.
        deathTimerActive = false;
        // The killing spree survives a paid return, and is lost when he waits out the countdown.
        if (!purchased)
            MissionManager.LastStartedMission.ResetKillingSpree();
        MissionManager.LastStartedMission.UpdateScoreDisplay();
        if (Player is not { } player)
            return;
        Brain.SetHealth(Brain.maxHealth);
        Brain.brainStatus?.NotifyStatusChange(AIBrainStatus.Status.Alert, true);
        Anim?.SetTrigger(animTR_Aim);
        player.Weapons()?.ForEach(static weapon => weapon.Reload());
        player.UpdateHUDClipInfo();
        player.HUDZoomSliderReset();
        AIBrainManager.Instance.KillAllEnemiesTargetingChar(player);
        CloseScorecard();
    }

    void CloseScorecard()
    {
        // Both Respawn and DeactivateAction come here. The flag makes the second call harmless,
        // and leaves the HUD alone after a death that offered no return.
        if (showingScorecardHUD)
            Hud.HideScorecardHUD(false);
        showingScorecardHUD = false;
    }
}
