// What a match shows between its rounds.
public sealed partial class GameHUDManager
{
    public void ShowPVPMissionIntro(PVPMatch match) => PresentRound(match)?.ShowIntro();

    public void ShowPVPMissionOutro(PVPMatch match) => PresentRound(match)?.ShowOutro();

    /// <summary>
    /// Ends an outro as well as an intro, and undoes the hiding done by PresentRound.
    /// </summary>
    public void HidePVPMissionIntro()
    {
        ShowHUD(true);
        ShowChatter(true);
        elements?.pvpRoundUI.Hide();
    }

    public void ShowPVPWaitingForOpponent(bool show) => elements?.pvpRoundUI.ShowWaitingForOpponent(show);

    public PVPWinLoseHUD? PVPWinLoseHUD() => elements?.pvpWinLoseHUD;

    /// <summary>
    /// Hides the HUD and the chatter before it fills the banner. Without elements it returns null,
    /// and the caller plays nothing.
    /// </summary>
    XUIInGamePvPRound? PresentRound(PVPMatch match)
    {
        ShowHUD(false);
        ShowChatter(false);
        elements?.pvpRoundUI.Populate_1v1_BestOf3(match);
        return elements?.pvpRoundUI;
    }
}
