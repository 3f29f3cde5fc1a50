/// <summary>A button with a square icon, a title, a value and perhaps a bar, in a plain or a highlighted set of colours.</summary>
public sealed class XUIButtonSecondaryA : XUIWidget
{
    public UIGrid? uiGridLayout; // the icon in column 0, the title in row 0, the value in row 2
    public UIImage? uiImageIcon;
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockValue;

    [MayBeEmpty]
    public UIElement? uiElementProgress;

    [MayBeEmpty]
    public UIImage? uiImageProgressFG;

    public ColourGroup[] colourGroups = [];

    readonly Dictionary<int, string> userDataStrings = [];
    bool isHighlighted;

    public XUIButtonHelper? GetButton() => Get<XUIButtonHelper>();

    public XUINotifyIcon? GetNotifyIcon() => SceneObject.GetBelow<XUINotifyIcon>(includeInactive: true);

    public bool IsHighlighted() => isHighlighted;

    public void ShowHighlighted(bool highlighted)
    {
        isHighlighted = highlighted;
        foreach (var group in colourGroups)
        {
            foreach (var element in group.elements)
                element.SetColour(highlighted ? group.highlighted : group.plain);
        }
    }

    public void SetTitle(string text) => uiTextBlockTitle?.Text = text;

    public void SetValue(string text) => uiTextBlockValue?.Text = text;

    public void SetIcon(string atlasSprite)
    {
        uiImageIcon?.Type = UIImage.ImageType.Atlas;
        uiImageIcon?.AtlasSprite = atlasSprite;
    }

    public void ShowProgress(float normalised)
    {
        uiImageProgressFG?.FillAmount = normalised;
        uiElementProgress.SetShown(true);
    }

    public void HideProgress() => uiElementProgress.SetShown(false);

    public void CollapseProgress() => uiElementProgress.SetPresent(false);

    /// <summary>How the height is shared between the title and the value.</summary>
    public void SetRowHeights(float title, float info)
    {
        uiGridLayout.SetRowHeight(0, ElementSetters.Stars(title));
        uiGridLayout.SetRowHeight(2, ElementSetters.Stars(info));
    }

    public string GetUserDataString(int index) => userDataStrings.GetValueOrDefault(index, "");

    public void SetUserDataString(string data, int index)
    {
        if (index >= 0)
            userDataStrings[index] = data;
    }

    protected override void OnWake()
    {
        base.OnWake();
        GetNotifyIcon()?.Hide(immediate: true);
        CollapseProgress();
        ShowHighlighted(false);
    }

    protected override void OnFrame() => KeepIconSquare();

    protected override void OnLateFrame() => KeepIconSquare();

    void KeepIconSquare()
    {
        if (uiGridLayout is { RenderSize.Height: > 0 and var height })
            uiGridLayout.SetColumnWidth(0, new UIGridLength(height / UIManager.DefinitionScalar));
    }

    /// <summary>Parts that change colour together, such as the borders or the contents.</summary>
    public sealed class ColourGroup
    {
        public UIElement[] elements = [];
        public Colour plain = Colour.Black;
        public Colour highlighted = Colour.Black;
    }
}
