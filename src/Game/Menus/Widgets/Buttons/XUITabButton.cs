/// <summary>One tab of a bar.</summary>
public sealed class XUITabButton : XUIWidget
{
    /// <summary>
    /// Lifts the active tab above its neighbours, which lie at 0.
    /// </summary>
    const int ActiveDepth = 2;

    public UIButton? uiButton;
    public UIImage? uiImage;
    public UITextBlock? uiTextBlock;
    public UIElement? uiElementUnderline;
    public Colour colourIdle,
        colourPrimary,
        colourSecondary;

    int tabID;
    Style style;

    public enum Style
    {
        Primary,
        Secondary,
    }

    /// <summary>
    /// Searched for on first use and then kept. As long as nothing is found, each use searches
    /// again.
    /// </summary>
    public XUINotifyIcon? NotifyIcon =>
        field ??= Helper.FindInChildren<XUINotifyIcon>(uiButton?.SceneObject, "PF_Widget_NotifyIcon");

    public int GetID() => tabID;

    public void Setup(XUITabBar owner, int tabIndex, int id, Style look)
    {
        (tabID, style) = (id, look);
        NotifyIcon?.Hide(immediate: false);
        if (uiButton == null)
            return;
        uiButton.Column = tabIndex;
        uiButton.HorizontalAlignment = UIElement.HorizontalAlignmentType.Stretch;
        uiButton.VerticalAlignment = UIElement.VerticalAlignmentType.Stretch;
        // No fixed size, so that the stretching above can fill the column.
        uiButton.Width = uiButton.Height = float.NaN;
        uiButton.SetMargin(0, 0, 0, 0);
        // Clears the handlers before adding new ones, so that a repeated Setup does not select the
        // tab twice for one release.
        uiButton.ResetAllEvents();
        // A press only paints the tab as active. Leaving it asks the owner which tab is really
        // active and paints accordingly, and only a release makes the choice, through SelectTab,
        // which then repaints the whole row.
        uiButton.onClickEvent += _ => Show(true);
        uiButton.onLeaveEvent += _ => Show(owner.GetActiveTabID() == tabID);
        uiButton.onReleaseEvent += _ =>
        {
            XUIAudioHelper.Play(XUIAudioHelper.SFX.Select);
            owner.SelectTab(tabID, force: false);
        };
    }

    /// <param name="name">A text key; without one the tab has no caption.</param>
    public void SetName(string? name)
    {
        uiTextBlock?.Text = string.IsNullOrEmpty(name) ? "" : TextManager.Msg(name);
        uiTextBlock.SetPresent(!string.IsNullOrEmpty(name));
    }

    public void SetImage(UIAtlasSprite? image)
    {
        uiImage?.Sprite = image;
        uiImage.SetPresent(image != null);
    }

    /// <summary>
    /// Changes the look alone; which tab is active is known to the owner. The style matters only
    /// for an active tab, as idle ones share one colour.
    /// </summary>
    public void Show(bool isActiveTab)
    {
        var lettering =
            !isActiveTab ? colourIdle
            : style == Style.Primary ? colourPrimary
            : colourSecondary;
        uiButton?.ZIndex = isActiveTab ? ActiveDepth : 0;
        uiTextBlock.SetColour(lettering);
        uiImage.SetColour(lettering);
        uiElementUnderline.SetShown(isActiveTab);
    }
}
