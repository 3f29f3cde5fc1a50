using static MenuMode_InGame;

// What is passed on to the in-game screen.
public sealed partial class GameHUDManager
{
    bool snipedHUDActive,
        pauseHUDActive,
        finalScorecardHUDActive;

    /// <summary>Also true while there is no display at all.</summary>
    public static bool IsSnipedHUDActive() => !ValidInstance() || Instance.snipedHUDActive;

    public bool CanShowFinalScorecardHUD() => !finalScorecardHUDActive && !snipedHUDActive;

    /// <summary>The controls alone; the screen's own way back to play also closes what lies over them.</summary>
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

    /// <param name="element">As tutorial scripts name it.</param>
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

    /// <summary>Takes the pause screen away and brings nothing back, since a film goes on in its place.</summary>
    public void DropPauseHUD()
    {
        pauseHUDActive = false;
        Mode?.HidePauseScreen();
    }

    /// <summary>Says why the mission is lost.</summary>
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

    /// <summary>Hides the scorecard only if it is of the kind that the caller means.</summary>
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

    /// <param name="key">Of the line's text.</param>
    /// <param name="postHoldTime">Seconds of silence before the next line.</param>
    public void DoMissionChatter(string key, float holdTime, float postHoldTime) =>
        Mode?.AddChatter(UIPalette.Expand(TextManager.Msg(key)), holdTime, postHoldTime);

    public void AddScoringMessage(string message) => Mode?.AddScoringMessage(message);

    // What the tutorial points at.
    public UIElement? FireButton() => elements?.uiButtonFireRegion;

    public UIElement? ThermalButton() => elements?.uiGridThermalTimer;

    public UIElement? ArmourPierceButton() => Mode?.PowerUpButton(PowerUpBtn.armourPiercingBtn);

    public UIElement? SlowMoButton() => Mode?.PowerUpButton(PowerUpBtn.slowMoBtn);

    public UIElement? BottomStrip() => elements?.uiBottomStrip;
}
