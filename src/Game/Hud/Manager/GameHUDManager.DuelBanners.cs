// What a match shows between its rounds.
public sealed partial class GameHUDManager
{
    public void ShowPVPMissionIntro(PVPMatch match)
    {
        ShowHUD(false);
        ShowChatter(false);
        elements?.pvpRoundUI.Populate_1v1_BestOf3(match);
        elements?.pvpRoundUI.ShowIntro();
    }

    public void HidePVPMissionIntro()
    {
        ShowHUD(true);
        ShowChatter(true);
        elements?.pvpRoundUI.Hide();
    }

    public void ShowPVPWaitingForOpponent(bool show) => elements?.pvpRoundUI.ShowWaitingForOpponent(show);

    public PVPWinLoseHUD? PVPWinLoseHUD() => elements?.pvpWinLoseHUD;
}
