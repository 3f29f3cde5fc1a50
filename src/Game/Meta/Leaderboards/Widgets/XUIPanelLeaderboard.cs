/// <summary>The main menu's way to the leaderboards.</summary>
public sealed class XUIPanelLeaderboard : XUIWidget
{
    public XUIButtonHelper? button;

    protected override void OnWake()
    {
        base.OnWake();
        button.OnClick(static () => MenuController.TransitionToMode(MenuController.MenuModes.leaderboard));
    }
}
