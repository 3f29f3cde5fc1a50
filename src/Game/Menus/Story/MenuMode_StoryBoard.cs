using MenuModes = MenuController.MenuModes;

// UNFINISHED: tells a story in pages and asks for the player's name. The speaker's figure, orders, bosses, offers, the
// choice of a head, the question of blood and the request for a rating are missing.
/// <summary>Where the handler talks to the player between missions.</summary>
public sealed class MenuMode_StoryBoard : MenuMode<UIElementCollection_StoryBoard>
{
    static string storyKey = "";
    static StoryType storyType;

    string[] pages = [];
    int page;
    NameField? nameField;

    public enum StoryType
    {
        Intro,
        Win,
        Fail,
        EnterName = 3,
        RateGame = 8,
    }

    static MenuMode_StoryBoard? Shown => MenuController.CurrentScreen<MenuMode_StoryBoard>();

    /// <summary>Sets what the next visit tells.</summary>
    public static void SetStory(string msg, StoryType stype) => (storyKey, storyType) = (msg, stype);

    // UNFINISHED: the offer isn't shown.
    public static void ShowOffer(OfferController.ItemData offer, Action<MenuModes>? onClose) =>
        onClose?.Invoke(MenuController.GetMode());

    public static void SetPostStoryOffer(string offerType) { }

    public static bool CheckNewOrders(MissionInstance mission) => false;

    /// <summary>The field for the name, until one stands in it.</summary>
    public static UIElement? GetEnterNameButton() =>
        Shown is { nameField.IsValid: false } board ? board.elements.xuiButtonInputText?.GetUI() : null;

    public static UIElement? GetContinueButton() => Shown?.elements.buttonContinue?.GetUI();

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        elements.buttonContinue.OnClick(Continue);
        elements.xuiButtonInputText?.InstallEventHandlers();
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Smoke);
        controller.PushBackButtonDelegate(Continue);
        pages = TextManager.Msg(storyKey).Split("<BR>");
        Show(0);
    }

    public override void Update(MenuController controller)
    {
        if (!TransitionInActive && !TransitionOutActive)
            TutorialManager.Instance.ProcessTutorial("story");
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        controller.PopBackButtonDelegate(Continue);
        MenuController.HideBackgroundImage();
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => ["MenuScene_StoryBoard"];

    void Show(int index)
    {
        page = index;
        var asksName = storyType == StoryType.EnterName && page == pages.Length - 1;
        elements.uiTextBlockStory?.Text = UIPalette.Expand(pages[page]);
        elements.uiGridInput.SetPresent(asksName);
        elements.buttonContinue?.EnableButton();
        nameField = asksName
            ? new NameField(elements.xuiButtonInputText, valid => elements.buttonContinue?.EnableButton(valid))
            : null;
    }

    void Continue()
    {
        if (page + 1 < pages.Length)
            Show(page + 1);
        else if (nameField == null)
            Leave();
        else if (nameField.IsValid)
            nameField.Submit(Leave);
    }

    void Leave()
    {
        if (storyType is StoryType.EnterName or StoryType.RateGame)
            TutorialManager.Instance.Advance();
        var afterMission = storyType is StoryType.Win or StoryType.Fail;
        if (!afterMission)
            GameSessionController.Instance.SetNextSession(Controller.CreateUISession("Mission UI"));
        MenuController.ResetModeStack();
        MenuController.TransitionToMode(afterMission ? MenuModes.missionComplete : MenuModes.missionSelect);
    }
}

public sealed class UIElementCollection_StoryBoard : UIElementCollection
{
    public UITextBlock? uiTextBlockStory;
    public UIGrid? uiGridInput;
    public XUIButtonHelper? xuiButtonInputText;
    public XUIButtonHelper? buttonContinue;
}

public sealed class MenuMode_ElementCollection_StoryBoard : MenuMode_ElementCollection<UIElementCollection_StoryBoard>;
