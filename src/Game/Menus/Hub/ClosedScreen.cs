// UNFINISHED: stands for each screen that is not built yet, and goes with the last of them.
/// <summary>A screen that only says that it is closed, with a way back.</summary>
public abstract class ClosedScreen(params string[] scenes) : MenuMode
{
    public override void Begin(MenuController controller, MenuController.MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        MenuOverlay_TopStrip.ShowFor(TextManager.Msg("TX_TOPSTRIP_Back"));
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Smoke);
    }

    public override void End(MenuController controller, MenuController.MenuModes nextMode)
    {
        MenuController.HideBackgroundImage();
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => scenes;
}
