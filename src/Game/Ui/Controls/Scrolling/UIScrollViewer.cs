/// <summary>
/// Shows part of an element that is too large for its room. At scroll position (x, y) the content's top left corner
/// lies at (-x, y): x grows when scrolling right, and y drops below zero when scrolling down.
/// </summary>
public sealed partial class UIScrollViewer : UIControl
{
    [Authored]
    ScrollBarVisibilityType verticalScrollBarVisibility = ScrollBarVisibilityType.Visible;

    [Authored]
    ScrollBarVisibilityType horizontalScrollBarVisibility = ScrollBarVisibilityType.Auto;

    [Authored]
    ScrollBarLocationType horizontalScrollBarLocation = ScrollBarLocationType.Top;

    Vector2 scrollPosition;
    Size offeredRoom;
    bool showsHorizontalBar,
        showsVerticalBar;

    public enum ScrollBarVisibilityType
    {
        /// <summary>No scrolling along this axis: the content gets only the viewer's own room.</summary>
        Disabled,

        /// <summary>Shows a bar while the content is too large.</summary>
        Auto,

        /// <summary>Scrolls without a bar.</summary>
        Hidden,
        Visible,
    }

    public enum ScrollBarLocationType
    {
        Bottom,
        Top,
    }

    public ScrollBarVisibilityType VerticalScrollBarVisibility
    {
        get => verticalScrollBarVisibility;
        set => Change(ref verticalScrollBarVisibility, value, InvalidateFlags.All);
    }

    public ScrollBarVisibilityType HorizontalScrollBarVisibility
    {
        get => horizontalScrollBarVisibility;
        set => Change(ref horizontalScrollBarVisibility, value, InvalidateFlags.All);
    }

    public ScrollBarLocationType HorizontalScrollBarLocation
    {
        get => horizontalScrollBarLocation;
        set => Change(ref horizontalScrollBarLocation, value, InvalidateFlags.All);
    }

    /// <summary>Setting this moves the content only until the next frame; to stay there, set the target.</summary>
    public Vector2 ScrollPosition
    {
        get => scrollPosition;
        set
        {
            if (Change(ref scrollPosition, value, InvalidateFlags.Mesh))
                Child?.MoveTo(ContentCorner);
        }
    }

    /// <summary>The room that shows content, without the bars.</summary>
    public Size ViewportSize { get; private set; }

    /// <summary>The size of the content.</summary>
    public Size ExtentSize => ExtentSizeOverrideValid ? ExtentSizeOverride : Child?.DesiredSize ?? Size.Zero;

    /// <summary>The total size of all rows, for a list that only holds the rows in view.</summary>
    public Size ExtentSizeOverride { get; set; }

    public bool ExtentSizeOverrideValid { get; set; }

    public bool ScrollsHorizontally => horizontalScrollBarVisibility != ScrollBarVisibilityType.Disabled;

    public bool ScrollsVertically => verticalScrollBarVisibility != ScrollBarVisibilityType.Disabled;

    /// <summary>The width of the vertical bar and the height of the horizontal one, 0 for a hidden bar.</summary>
    Size RoomOfBars => new(showsVerticalBar ? BarThickness.Width : 0, showsHorizontalBar ? BarThickness.Height : 0);

    float RoomAbove => horizontalScrollBarLocation == ScrollBarLocationType.Top ? RoomOfBars.Height : 0;

    Vector2 ContentCorner => new(-scrollPosition.X, scrollPosition.Y + RoomAbove);

    /// <summary>Makes an element one page: as large as the view, or empty while it is switched off.</summary>
    public void SetChildMinMaxForViewport(UIElement child)
    {
        var present = child.SceneObject.Active && child.Visibility != VisibilityType.Collapsed;
        child.FixSize(present ? ViewportSize * (1 / UIManager.DefinitionScalar) : Size.Zero);
    }

    protected override Size MeasureOverride(Size constraint)
    {
        if (Child is not { } content)
            return Size.Zero;
        OfferRoom(constraint);
        // The same bars are likely to be needed as last time; if so, the content is measured only once.
        content.Measure(offeredRoom.Less(RoomOfBars));
        showsHorizontalBar = NeedsBar(horizontalScrollBarVisibility, content.DesiredSize.Width > constraint.Width);
        showsVerticalBar = NeedsBar(verticalScrollBarVisibility, content.DesiredSize.Height > constraint.Height);
        content.Measure(offeredRoom.Less(RoomOfBars));
        var wanted = content.DesiredSize.Plus(RoomOfBars);
        return new Size(MathF.Min(wanted.Width, constraint.Width), MathF.Min(wanted.Height, constraint.Height));
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        if (Child is not { } content)
            return arrangeSize;
        ViewportSize = arrangeSize.Less(RoomOfBars);
        var size = Vector2.Max(content.DesiredSize.ToVector(), ViewportSize.ToVector());
        content.Arrange(new Rect(ContentCorner.X, ContentCorner.Y, size.X, size.Y));
        ClipBorder.top = (int)RoomAbove;
        ClipBorder.bottom = (int)(RoomOfBars.Height - RoomAbove);
        ClipBorder.right = (int)RoomOfBars.Width;
        Invalidate(InvalidateFlags.Render | InvalidateFlags.Mesh);
        return arrangeSize;
    }

    static bool NeedsBar(ScrollBarVisibilityType setting, bool overflows) =>
        setting == ScrollBarVisibilityType.Visible || (setting == ScrollBarVisibilityType.Auto && overflows);

    /// <summary>Switching off both axes locks the content as it is.</summary>
    void OfferRoom(Size constraint)
    {
        var locked = !ScrollsHorizontally && !ScrollsVertically;
        if (!locked || offeredRoom.Width == 0)
            offeredRoom.Width = ScrollsHorizontally ? float.PositiveInfinity : constraint.Width;
        if (!locked || offeredRoom.Height == 0)
            offeredRoom.Height = ScrollsVertically ? float.PositiveInfinity : constraint.Height;
    }
}
