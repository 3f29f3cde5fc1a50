/// <summary>One tab of a bar.</summary>
public sealed class XUITabButton : XUIWidget
{
    const int ActiveDepth = 2;
    const int UnderlineWidth = 4;
    const int UnderlineHeight = 2;

    public UIButton? uiButton;
    public UIBorder? uiBorderOutline;
    public UIBorder? uiBorderOutlineOverlay;
    public UIBorder? uiBorderBackground;
    public UIImage? uiImage;
    public UITextBlock? uiTextBlock;
    public UIBorder? uiBorderPreOutline; // underline the gaps to the neighbours
    public UIBorder? uiBorderPostOutline;
    public int defaultBorderSize = 2;

    int tabID;
    Style style;
    Position position;

    public enum Style
    {
        Primary,
        Secondary,
    }

    enum Position
    {
        Left,
        Middle,
        Right,
    }

    public XUINotifyIcon? NotifyIcon =>
        field ??= Helper.FindInChildren<XUINotifyIcon>(uiButton?.SceneObject, "PF_Widget_NotifyIcon");

    public int GetID() => tabID;

    public void Setup(XUITabBar owner, int tabIndex, int tabCount, int id, Style look)
    {
        var (first, last) = (tabIndex == 0, tabIndex == tabCount - 1);
        (tabID, style) = (id, look);
        position =
            first ? Position.Left
            : last ? Position.Right
            : Position.Middle;
        GetUI().SetMargin(left: first ? 0 : -1, right: last ? 0 : -1, top: 0, bottom: 0);
        Underline(uiBorderPreOutline, position != Position.Left);
        Underline(uiBorderPostOutline, position != Position.Right);
        NotifyIcon?.Hide(immediate: false);
        if (uiButton == null)
            return;
        uiButton.Column = tabIndex;
        uiButton.HorizontalAlignment = UIElement.HorizontalAlignmentType.Stretch;
        uiButton.VerticalAlignment = UIElement.VerticalAlignmentType.Stretch;
        uiButton.Width = uiButton.Height = float.NaN;
        uiButton.SetMargin(0, 0, 0, 0);
        uiButton.ResetAllEvents();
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

    public void Show(bool isActiveTab)
    {
        var primary = style == Style.Primary;
        var sunk = primary && !isActiveTab;
        var lettering = primary
            ? (isActiveTab ? UIPalette.cW : UIPalette.cGyL)
            : (isActiveTab ? UIPalette.cO : UIPalette.cGyL);
        uiButton?.ZIndex = isActiveTab ? ActiveDepth : 0;
        uiBorderBackground.SetColour(sunk ? MenuMode_Helpers.ScaleValue(UIPalette.cGyD, 0.5f) : UIPalette.cGyVD);
        uiTextBlock.SetColour(lettering);
        uiImage.SetColour(lettering);
        foreach (var line in new[] { uiBorderOutline, uiBorderOutlineOverlay, uiBorderPreOutline, uiBorderPostOutline })
            line.SetColour(UIPalette.cGyD);
        var size = defaultBorderSize;
        uiBorderOutline?.Border = primary
            ? new RectOffset(size, size, size, sunk ? size : 0)
            : new RectOffset(position == Position.Left ? size : 0, position == Position.Right ? size : 0, 0, size);
        uiBorderOutlineOverlay?.Border = new RectOffset(0, 0, 0, sunk ? UnderlineHeight : 0);
    }

    void Underline(UIBorder? piece, bool hasNeighbour)
    {
        piece.SetPresent(style == Style.Primary && hasNeighbour);
        piece?.Width = UnderlineWidth;
        piece?.Border = new RectOffset(0, 0, 0, UnderlineHeight);
    }
}
