// Measuring asks how large an element wants to be; arranging tells it where it goes. Both skip what hasn't changed.
// Rectangles count from the parent's top left corner, y down.
public partial class UIElement
{
    Size desiredSize;
    Size contentSize; // what the content wanted, before limits or lack of room reduced it
    Size renderSize;
    MinMax limits;
    bool measuring;

    /// <summary>The result of the last measure, including margins.</summary>
    public Size DesiredSize => visibility == VisibilityType.Collapsed ? Size.Zero : desiredSize;

    /// <summary>The size from the last arrange, without margins.</summary>
    public Size RenderSize => visibility == VisibilityType.Collapsed ? Size.Zero : renderSize;

    /// <summary>The position of the element's top left corner in its parent.</summary>
    public Vector2 RenderOffset { get; private set; }

    /// <summary>The rectangle in which the element was last arranged.</summary>
    public Rect FinalRect { get; private set; }

    /// <summary>The room in which the element was last measured.</summary>
    public Size PreviousConstraint { get; private set; } = Size.Unbounded;

    /// <summary>The sum of the margins on each axis, in screen units.</summary>
    public Size MarginSize =>
        (marginMode == MarginModeType.Integer ? RectOffsetToSize(margin) : RectToSize(marginFloat))
        * UIManager.DefinitionScalar;

    /// <summary>The left and top margins, in screen units.</summary>
    public Vector2 LeadingMargin =>
        (
            marginMode == MarginModeType.Integer
                ? new Vector2(margin.left, margin.top)
                : new(marginFloat.XMin, marginFloat.YMin)
        ) * UIManager.DefinitionScalar;

    /// <summary>Screen units for each unit of the element's own width, height and limits.</summary>
    protected virtual float LimitScalar => UIManager.DefinitionScalar;

    public static Size RectOffsetToSize(RectOffset sides) => new(sides.Horizontal, sides.Vertical);

    public static Size RectToSize(Rect sides) => new(sides.XMin + sides.XMax, sides.YMin + sides.YMax);

    public void Measure(Size availableSize)
    {
        MeasureDirty |= availableSize != PreviousConstraint || NeverMeasured;
        PreviousConstraint = availableSize;
        if (!MeasureDirty || visibility == VisibilityType.Collapsed)
            return;
        InvalidateArrange();
        NeverMeasured = false;
        var before = desiredSize;
        measuring = true;
        MeasureCore(availableSize);
        measuring = MeasureDirty = false;
        if (desiredSize != before && parent.Alive() && !parent.measuring)
            parent.InvalidateMeasure();
    }

    public void Arrange(Rect finalRect)
    {
        ArrangeDirty |= finalRect != FinalRect || NeverArranged;
        FinalRect = finalRect;
        if (!ArrangeDirty || visibility == VisibilityType.Collapsed)
            return;
        NeverArranged = false;
        ArrangeCore(finalRect);
        ArrangeDirty = false;
    }

    /// <summary>
    /// Where to place content of one size in room of another. Content that should stretch but is too large starts at
    /// the edge.
    /// </summary>
    public Vector2 ComputeAlignmentOffset(Size clientSize, Size inkSize)
    {
        var spare = clientSize.ToVector() - inkSize.ToVector();
        return new Vector2(
            horizontalAlignment switch
            {
                HorizontalAlignmentType.Left => 0,
                HorizontalAlignmentType.Center => spare.X / 2,
                HorizontalAlignmentType.Right => spare.X,
                _ => MathF.Max(0, spare.X / 2),
            },
            verticalAlignment switch
            {
                VerticalAlignmentType.Top => 0,
                VerticalAlignmentType.Center => spare.Y / 2,
                VerticalAlignmentType.Bottom => spare.Y,
                _ => MathF.Max(0, spare.Y / 2),
            }
        );
    }

    /// <summary>Moves the arranged rectangle without laying out the contents again.</summary>
    internal void MoveTo(Vector2 corner)
    {
        RenderOffset += corner - new Vector2(FinalRect.X, FinalRect.Y);
        FinalRect = FinalRect with { X = corner.X, Y = corner.Y };
        InvalidateRender();
    }

    /// <summary>Fixes the element's size, in reference units.</summary>
    internal void FixSize(Size size) =>
        (MinWidth, MaxWidth, MinHeight, MaxHeight) = (size.Width, size.Width, size.Height, size.Height);

    internal void FreeSize() =>
        (MinWidth, MaxWidth, MinHeight, MaxHeight) = (0, float.PositiveInfinity, 0, float.PositiveInfinity);

    /// <summary>The size that the content wants. A container measures its children here.</summary>
    /// <param name="constraint">The room inside the margins and within the limits; it may be infinite.</param>
    protected virtual Size MeasureOverride(Size constraint) => Size.Zero;

    /// <summary>Uses the given size, or returns a different one. A container arranges its children here.</summary>
    protected virtual Size ArrangeOverride(Size arrangeSize) => arrangeSize;

    void MeasureCore(Size availableSize)
    {
        var margins = MarginSize;
        limits = MinMax.Calculate(this, LimitScalar);
        var wanted = MeasureOverride(limits.Clamp(availableSize.Less(margins)));
        contentSize = new Size(MathF.Max(wanted.Width, limits.MinWidth), MathF.Max(wanted.Height, limits.MinHeight));
        var outer = limits.Clamp(contentSize).Plus(margins);
        desiredSize = new Size(
            MathF.Max(0, MathF.Min(outer.Width, availableSize.Width)),
            MathF.Max(0, MathF.Min(outer.Height, availableSize.Height))
        );
    }

    void ArrangeCore(Rect finalRect)
    {
        var client = new Size(finalRect.Width, finalRect.Height).Less(MarginSize);
        var size = contentSize;
        if (horizontalAlignment == HorizontalAlignmentType.Stretch)
            size.Width = MathF.Max(size.Width, MathF.Min(client.Width, limits.MaxWidth));
        if (verticalAlignment == VerticalAlignmentType.Stretch)
            size.Height = MathF.Max(size.Height, MathF.Min(client.Height, limits.MaxHeight));
        var (sizeBefore, offsetBefore) = (renderSize, RenderOffset);
        renderSize = ArrangeOverride(size);
        RenderOffset =
            new Vector2(finalRect.X, finalRect.Y) + LeadingMargin + ComputeAlignmentOffset(client, renderSize);
        if (renderSize != sizeBefore)
            Invalidate(InvalidateFlags.Render | InvalidateFlags.Mesh);
        else if (!RenderOffset.Equals(offsetBefore))
            InvalidateRender();
    }

    /// <summary>The limits that result from an element's size and its bounds. The lower bound always wins.</summary>
    public readonly record struct MinMax(float MinWidth, float MaxWidth, float MinHeight, float MaxHeight)
    {
        public static MinMax Calculate(UIElement element, float scalar)
        {
            var across = Range(element.width, element.minWidth, element.maxWidth) * scalar;
            var down = Range(element.height, element.minHeight, element.maxHeight) * scalar;
            return new MinMax(across.X, across.Y, down.X, down.Y);
        }

        public Size Clamp(Size size) =>
            new(
                MathF.Max(MinWidth, MathF.Min(size.Width, MaxWidth)),
                MathF.Max(MinHeight, MathF.Min(size.Height, MaxHeight))
            );

        static Vector2 Range(float length, float least, float most) =>
            float.IsNaN(length)
                ? new Vector2(least, MathF.Max(most, least))
                : new Vector2(MathF.Max(MathF.Min(length, most), least));
    }
}
