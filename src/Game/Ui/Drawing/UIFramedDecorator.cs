/// <summary>A decorator that draws a frame, and keeps its child inside the frame's border and padding.</summary>
public abstract class UIFramedDecorator : UIDecorator
{
    protected const InvalidateFlags Redraw = InvalidateFlags.Render | InvalidateFlags.Mesh;

    /// <summary>
    /// The surface is created with the decorator and stays the same object for its lifetime. The
    /// shadow properties read and write straight through to it, so they work before anything has
    /// been drawn.
    /// </summary>
    protected UIFramedDecorator() => Surface = new UISurface(this);

    [Authored("castShadows")]
    public bool CastShadows
    {
        get => Surface.CastShadows;
        set => Surface.CastShadows = value;
    }

    [Authored("receiveShadows")]
    public bool ReceiveShadows
    {
        get => Surface.ReceiveShadows;
        set => Surface.ReceiveShadows = value;
    }

    protected UISurface Surface { get; }

    /// <summary>The factor by which a root in the world scales the thickness of frames.</summary>
    public static float ThicknessScale(UIElement element) =>
        element.Root is { Is3DUI: true } root && root.Alive() ? root.ZIndexScale : 1;

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        Surface.Release(immediate: true);
    }

    protected override void OnDisabled()
    {
        // The surface is let go before the base class runs its own disabling, the reverse of the
        // order in ForceCleanup.
        Surface.Release();
        base.OnDisabled();
    }

    /// <summary>
    /// Takes the border and padding off the room offered to the child, then adds them to what the
    /// child wants. With 30 units of sides in 100, the child is offered 70, and if it wants 50 the
    /// result is 80. The offer stops at zero, so in too little room the result can exceed what was
    /// available.
    /// </summary>
    protected override Size MeasureOverride(Size available)
    {
        var scale = UIManager.DefinitionScalar * ThicknessScale(this);
        var width = (Border.Horizontal + Padding.Horizontal) * scale;
        var height = (Border.Vertical + Padding.Vertical) * scale;
        if (!Child.Alive())
            return new Size(width, height);
        Child.Measure(new Size(MathF.Max(0, available.Width - width), MathF.Max(0, available.Height - height)));
        return new Size(Child.DesiredSize.Width + width, Child.DesiredSize.Height + height);
    }

    protected override Size ArrangeOverride(Size finalSize)
    {
        if (Child.Alive())
            Child.Arrange(Deflated(Deflated(new Rect(0, 0, finalSize.Width, finalSize.Height), Border), Padding));
        return finalSize;
    }

    /// <summary>
    /// Moves the top left corner inwards and shrinks the size by both sides together. At a scalar
    /// of 1, a width of 100 with sides of 10 and 20 starts at 10 and is 70 wide. Sides that are too
    /// large give a size of zero, not a negative one.
    /// </summary>
    static Rect Deflated(Rect area, RectOffset sides)
    {
        var scale = UIManager.DefinitionScalar;
        return new Rect(
            area.X + sides.left * scale,
            area.Y + sides.top * scale,
            MathF.Max(0, area.Width - sides.Horizontal * scale),
            MathF.Max(0, area.Height - sides.Vertical * scale)
        );
    }
}
