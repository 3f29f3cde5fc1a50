/// <summary>The header of a screen: an image, a number, a name, a type, a badge and a menu button, found by their names.</summary>
public sealed class XUIHeaderStrip
{
    const float FadeSeconds = 0.15f;

    UIElement? uiRoot;
    UIGrid? uiGridImage1;
    UIImage? uiImageImage1;
    UIGrid? uiGridPrestige;
    UITextBlock? uiTextBlockPrestige;
    UITextBlock? uiTextBlockNumber;
    UITextBlock? uiTextBlockName;
    UITextBlock? uiTextBlockType;
    XUIButtonHelper? buttonMenu;
    /// <summary>
    /// True only while a fade is wanted; Update clears it once the details are opaque.
    /// </summary>
    bool fadeInDetails;

    public Colour ColourName
    {
        get => uiTextBlockName.GetColour();
        set => uiTextBlockName.SetColour(value);
    }

    public Colour ColourType
    {
        get => uiTextBlockType.GetColour();
        set => uiTextBlockType.SetColour(value);
    }

    public Colour ColourImage1
    {
        get => uiImageImage1.GetColour();
        set => uiImageImage1.SetColour(value);
    }

    public void Bind(UIElement root)
    {
        // Has to come first, because Part searches below this root.
        uiRoot = root;
        uiGridImage1 = Part<UIGrid>("Grid: Image 1");
        uiImageImage1 = Part<UIImage>("Image: Image 1");
        uiGridPrestige = Part<UIGrid>("Grid: Image 3");
        uiTextBlockPrestige = Part<UITextBlock>("TextBlock: Prestige");
        uiTextBlockNumber = Part<UITextBlock>("TextBlock: Number");
        uiTextBlockName = Part<UITextBlock>("TextBlock: Name");
        uiTextBlockType = Part<UITextBlock>("TextBlock: Type");
        buttonMenu = XUIButtonHelper.Attach(
            Part<UIButton>("Button: Menu"),
            XUIButtonHelper.StateType.AnimateImageBrightness
        );
        // Not kept in a field, since nothing else here touches it. The calls after it give the
        // header a known start with image, number, type and menu hidden; the name and the prestige
        // badge stay as the layout has them.
        Part<UIGrid>("Grid: XP").SetPresent(false);
        HideImage1();
        HideNumber();
        HideType();
        HideMenu();
    }

    public UIElement? GetUI() => uiRoot;

    public XUIButtonHelper? GetMenuButton() => buttonMenu;

    public void SetName(string name) => uiTextBlockName?.Text = name;

    public void ShowNumber(string number) => Show(uiTextBlockNumber, number);

    public void HideNumber() => uiTextBlockNumber.SetPresent(false);

    public void ShowType(string type) => Show(uiTextBlockType, type);

    public void HideType() => uiTextBlockType.SetPresent(false);

    public void ShowImage1(UIAtlas? atlas, string atlasSprite)
    {
        uiImageImage1?.Atlas = atlas;
        uiImageImage1?.AtlasSprite = atlasSprite;
        uiGridImage1.SetPresent(true);
    }

    public void HideImage1() => uiGridImage1.SetPresent(false);

    public void ShowPrestigeImage(int level)
    {
        // A level below 1 hides the badge. The text is still written, but inside the hidden grid.
        uiGridPrestige.SetPresent(level >= 1);
        uiTextBlockPrestige?.Text = $"{level}";
    }

    public void HidePrestigeImage() => uiGridPrestige.SetPresent(false);

    public void ShowMenu(Action? onClick)
    {
        // Replaces the handler of an earlier call before the button appears. A null onClick still
        // shows the button, and clicking it does nothing.
        buttonMenu?.SetEventHandler(_ => onClick?.Invoke());
        buttonMenu?.InstallEventHandlers();
        buttonMenu?.GetUI().SetPresent(true);
    }

    public void HideMenu()
    {
        buttonMenu?.RemoveEventHandlers();
        buttonMenu?.GetUI().SetPresent(false);
    }

    /// <summary>
    /// Neither starts nor stops a fade. For a full fade, call this first and then
    /// FadeInDetails(true); if the details are already opaque, the fade ends at the next Update.
    /// </summary>
    public void AlphaOutDetails() => SetDetailsAlpha(0);

    /// <summary>
    /// Passing false stops a running fade where it is and leaves the details partly transparent.
    /// </summary>
    public void FadeInDetails(bool active) => fadeInDetails = active;

    /// <summary>Its owner calls this in each frame.</summary>
    public void Update()
    {
        if (!fadeInDetails)
            return;
        // The name's own alpha serves as the progress of the fade, so it goes on from whatever
        // value is there, also one set through ColourName. A frame of 0.03 seconds adds 0.2, so a
        // fade from 0 takes about five such frames; the cap stops the last from going past 1.
        var alpha = MathF.Min(ColourName.A + Time.Delta / FadeSeconds, 1);
        fadeInDetails = alpha < 1;
        SetDetailsAlpha(alpha);
    }

    static void Show(UITextBlock? line, string text)
    {
        line?.Text = text;
        line.SetPresent(true);
    }

    T? Part<T>(string name)
        where T : UIElement => Helper.FindInChildren<T>(uiRoot?.SceneObject, name);

    void SetDetailsAlpha(float alpha)
    {
        // Only these three count as details; the number, the badge and the menu button keep their
        // alpha.
        uiImageImage1.SetAlpha(alpha);
        uiTextBlockName.SetAlpha(alpha);
        uiTextBlockType.SetAlpha(alpha);
    }
}
