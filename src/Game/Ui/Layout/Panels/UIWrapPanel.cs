/// <summary>Sets its children side by side, and starts a new line when one doesn't fit.</summary>
public sealed class UIWrapPanel : UIPanel
{
    /// <summary>
    /// Lines run horizontally unless set otherwise, as that is the enum's first value.
    /// </summary>
    [Authored]
    OrientationType orientation;

    [Authored]
    float itemWidth = float.NaN,
        itemHeight = float.NaN;

    public enum OrientationType
    {
        Horizontal,
        Vertical,
    }

    public OrientationType Orientation
    {
        get => orientation;
        set => Change(ref orientation, value, InvalidateFlags.Measure);
    }

    /// <summary>The width of every child's cell; NaN if each child has its own width.</summary>
    public float ItemWidth
    {
        get => itemWidth;
        set => Change(ref itemWidth, value, InvalidateFlags.Measure);
    }

    /// <summary>
    /// The height of every child's cell, in reference units; NaN if each child has its own height.
    /// It means the height on screen whichever way the lines run.
    /// </summary>
    public float ItemHeight
    {
        get => itemHeight;
        set => Change(ref itemHeight, value, InvalidateFlags.Measure);
    }

    protected override Size MeasureOverride(Size constraint)
    {
        ReadOnlySpan<UIElement> rest = Children;
        // All children are measured before any line is filled, because FitLine reads their desired
        // sizes.
        foreach (var child in rest)
            child.Measure(ItemSizeOr(constraint));
        // Here and in the lines, Width runs along a line and Height across it, whatever the
        // orientation. Only the returned size is turned back.
        var all = Size.Zero;
        while (!rest.IsEmpty)
        {
            // With a limit of 100, children 40, 50 and 30 long make a line of 90 and one of 30.
            // The panel then asks for a length of 90 and the thickness of both lines together.
            rest = rest[FitLine(rest, Turned(constraint).Width, out var line)..];
            all = new Size(MathF.Max(all.Width, line.Width), all.Height + line.Height);
        }
        return Turned(all);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        ReadOnlySpan<UIElement> rest = Children;
        // The loop ends because FitLine takes at least one child off the rest each time.
        for (var top = 0f; !rest.IsEmpty; )
        {
            // Lines are broken anew for the size actually given, so they can differ from the
            // measured ones if that size differs from the constraint.
            var count = FitLine(rest, Turned(arrangeSize).Width, out var line);
            var left = 0f;
            foreach (var child in rest[..count])
            {
                var length = SizeInLine(child).Width;
                // Each child gets the full thickness of its line. For vertical lines the positions
                // and lengths swap places.
                child.Arrange(
                    orientation == OrientationType.Horizontal
                        ? new Rect(left, top, length, line.Height)
                        : new Rect(top, left, line.Height, length)
                );
                left += length;
            }
            top += line.Height;
            rest = rest[count..];
        }
        return arrangeSize;
    }

    /// <returns>How many of the children go on the next line; at least one.</returns>
    int FitLine(ReadOnlySpan<UIElement> children, float limit, out Size line)
    {
        // The first child is taken without a check, so one longer than the limit gets a line to
        // itself. The span must not be empty.
        line = SizeInLine(children[0]);
        var count = 1;
        for (; count < children.Length; count++)
        {
            var item = SizeInLine(children[count]);
            // The tolerance keeps rounding errors in the sums from pushing a child that just fits
            // onto a new line.
            if (line.Width + item.Width > limit + Rounding)
                break;
            line = new Size(line.Width + item.Width, MathF.Max(line.Height, item.Height));
        }
        return count;
    }

    /// <summary>
    /// A fixed item size replaces the desired one before turning, so the child must have been
    /// measured already.
    /// </summary>
    Size SizeInLine(UIElement child) => Turned(ItemSizeOr(child.DesiredSize));

    Size ItemSizeOr(Size otherwise) =>
        new(
            float.IsNaN(itemWidth) ? otherwise.Width : UIUtility.AdjustForDefinition(itemWidth),
            float.IsNaN(itemHeight) ? otherwise.Height : UIUtility.AdjustForDefinition(itemHeight)
        );

    /// <summary>Swaps width and height if the lines run vertically; a second call swaps them back.</summary>
    Size Turned(Size size) => orientation == OrientationType.Horizontal ? size : new Size(size.Height, size.Width);
}
