using MenuModes = MenuController.MenuModes;

// UNFINISHED: only the campaign and the options. The globe, the player's figure, and the tiles for arena, duels, supply
// drops, leaderboards and league are missing.
/// <summary>The screen from which all others are reached.</summary>
public sealed class MenuMode_MainMenu : MenuMode<UIElementCollection_MainMenu>
{
    static UIElementCollection_MainMenu? Shown => MenuController.CurrentScreen<MenuMode_MainMenu>()?.elements;

    public static UIElement? GetCampaignElement() => Shown?.buttonCampaign?.GetUI();

    public static UIElement? GetSettingsButton() => Shown?.buttonSettings?.GetUI();

    public static UIElement? GetSupplyDrop() => null;

    public static UIElement? GetArenaElement() => null;

    public static UIElement? GetPvPElement() => null;

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        elements.buttonCampaign.OnClick(OpenCampaign);
        elements.buttonSettings.OnClick(ModalDialog_InGameOptions.Show);
        elements.buttonQuit.OnClick(MenuOverlay_TopStrip.ShowExitDialog);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        TutorialManager.Instance.CheckStartTutorial();
        MenuOverlay_TopStrip.ShowFor(backLabel: null);
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Location);
        var region = new RegionProgress();
        controller.LoadRegionUIAssets(region.ID);
        elements.uiTextBlockRegion?.Text = region.Name;
        elements.uiTextBlockStars?.Text = region.StarsText;
    }

    public override void Update(MenuController controller)
    {
        if (!TransitionInActive && !TransitionOutActive)
            TutorialManager.Instance.ProcessTutorial(null);
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        MenuController.HideBackgroundImage();
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => ["MenuScene_MainMenu"];

    static void OpenCampaign()
    {
        var tutorial = TutorialManager.Instance;
        if (!tutorial.CheckTransitionToMission("skipIntro") && !tutorial.CheckRateGame())
            MenuController.TransitionToMode(MenuModes.missionSelect);
    }
}

public sealed class UIElementCollection_MainMenu : UIElementCollection
{
    public XUIButtonHelper? buttonCampaign;
    public XUIButtonHelper? buttonSettings;
    public XUIButtonHelper? buttonQuit;
    public UITextBlock? uiTextBlockRegion;
    public UITextBlock? uiTextBlockStars;
}

public sealed class MenuMode_ElementCollection_MainMenu : MenuMode_ElementCollection<UIElementCollection_MainMenu>;
