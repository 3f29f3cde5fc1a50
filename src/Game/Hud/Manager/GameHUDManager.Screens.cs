using static MenuMode_InGame;

// Calls that are passed on to the in-game screen.
public sealed partial class GameHUDManager
{
    bool snipedHUDActive,
        pauseHUDActive,
        finalScorecardHUDActive;

    /// <summary>Also true if there is no display.</summary>
    public static bool IsSnipedHUDActive() => !ValidInstance() || Instance.snipedHUDActive;

    public bool CanShowFinalScorecardHUD() => !finalScorecardHUDActive && !snipedHUDActive;

    /// <summary>Only affects the controls. The in-game screen's own ShowHUD also closes the panels over them.</summary>
    public void ShowHUD(bool show) => Mode?.SetHUDVisibility(show);

    public void ShowChatter(bool show) => Mode?.SetChatterVisibility(show);

    public void ShowPowerUps(bool show) => Mode?.SetPowerUpsVisibility(show);

    public void ShowThermalTimer(bool show) => Mode?.SetThermalVisibility(show, force: false);

    public void ShowReload(bool show)
    {
        if (!IsBulletCameraShowing && Mode is { } mode && mode.IsHUDVisible())
            mode.SetReloadVisibility(show);
    }

    public void ShowReloadProgress(float progress) => Mode?.ShowReloadProgress(progress);

    public void SetInitialHUDState(bool state) => Mode?.SetInitialHUDState(state);

    /// <param name="element">The element's name in tutorial scripts.</param>
    public void ShowHUDElement(string? element, bool show)
    {
        switch (element)
        {
            case "ZOOM":
                Mode?.SetHUDZoomVisibility(show);
                break;
            case "FIRE":
                Mode?.SetHUDFireVisibility(show);
                break;
            case "SLOWMO":
                Mode?.SetPowerUpVisibility(show, PowerUpBtn.slowMoBtn, force: true);
                break;
            case "ARMOUR":
                Mode?.SetPowerUpVisibility(show, PowerUpBtn.armourPiercingBtn, force: true);
                break;
            case "THERMAL":
                Mode?.SetThermalVisibility(show, force: true);
                break;
        }
    }

    public void ShowPauseHUD(bool pauseGame)
    {
        pauseHUDActive = pauseGame;
        Mode?.ShowPauseHUD(pauseGame);
    }

    /// <summary>Hides the pause screen without showing the controls, since a film continues.</summary>
    public void DropPauseHUD()
    {
        pauseHUDActive = false;
        Mode?.HidePauseScreen();
    }

    /// <summary>Tells the player why he has lost the mission.</summary>
    public void ShowSnipedHUD(string textKey, bool delay, bool canEndMission)
    {
        snipedHUDActive = true;
        Mode?.ShowSniped(textKey, delay, canEndMission);
    }

    public void HideSnipedHUD()
    {
        snipedHUDActive = false;
        Mode?.HideSniped();
    }

    public void ShowScorecardHUD(bool finalScores)
    {
        if (Mode is not { } mode)
            return;
        mode.ShowScorecard(finalScores);
        if (!finalScores)
            return;
        HideBloodOnMissionEnd();
        finalScorecardHUDActive = true;
    }

    /// <summary>Hides the scorecard only if it is of the given kind.</summary>
    public void HideScorecardHUD(bool finalScores)
    {
        if (finalScores != finalScorecardHUDActive)
            return;
        Mode?.HideScorecard();
        finalScorecardHUDActive = false;
    }

    public XUIPurchaseButton? SetupRespawnNowButton(
        string buttonMessage,
        string purchaseID,
        Action<UIControl>? onClick
    ) => Mode?.SetupRespawnNowButton(buttonMessage, purchaseID, onClick);

    public void SetupRespawnKillStreak(int killStreak, float multiplier) =>
        Mode?.SetupRespawnKillStreak(killStreak, multiplier);

    /// <param name="key">The key of the line's text.</param>
    /// <param name="postHoldTime">Seconds of silence before the next line.</param>
    public void DoMissionChatter(string key, float holdTime, float postHoldTime) =>
        Mode?.AddChatter(UIPalette.Expand(TextManager.Msg(key)), holdTime, postHoldTime);

    public void DropWaitingChatter() => Mode?.DropWaitingChatter();

    public void CutShortChatter() => Mode?.CutShortChatter();

    public void AddScoringMessage(string message) => Mode?.AddScoringMessage(message);

    // The element that the tutorial points at.
    public UIElement? FireButton() => elements?.uiButtonFireRegion;

    public UIElement? ThermalButton() => elements?.uiGridThermalTimer;

    public UIElement? ArmourPierceButton() => Mode?.PowerUpButton(PowerUpBtn.armourPiercingBtn);

    public UIElement? SlowMoButton() => Mode?.PowerUpButton(PowerUpBtn.slowMoBtn);

    public UIElement? BottomStrip() => elements?.uiBottomStrip;
}
