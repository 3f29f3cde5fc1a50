// UNFINISHED: the in-game screen has no banners for duels yet.
// What a match shows between its rounds.
public sealed partial class GameHUDManager
{
    public void ShowPVPMissionIntro(PVPMatch match) { }

    public void HidePVPMissionIntro() { }

    public void ShowPVPWaitingForOpponent(bool show) { }

    public PVPWinLoseHUD? PVPWinLoseHUD() => null;
}
