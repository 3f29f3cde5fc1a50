/// <summary>Puts each child in turn against an edge of the remaining room.</summary>
public sealed class UIDockPanel : UIPanel
{
    /// <summary>
    /// Only arranging looks at this; the measured size is the same either way.
    /// </summary>
    [Authored]
    bool lastChildFill = true;

    public enum DockType
    {
        Left,
        Top,
        Right,
        Bottom,
    }

    /// <summary>Whether the last child gets all the remaining room.</summary>
    public bool LastChildFill
    {
        get => lastChildFill;
        set => Change(ref lastChildFill, value, InvalidateFlags.Arrange);
    }

    protected override Size MeasureOverride(Size constraint)
    {
        var (used, needed) = (Size.Zero, Vector2.Zero);
        foreach (var child in Children)
        {
            child.Measure(constraint.Less(used));
            // Each child needs its own size plus what earlier ones cut off. A left child of 30 by
            // 50 followed by a top child of 40 by 20 needs 70 by 50: the width adds up to 30 + 40,
            // while the height stays at the larger 50.
            needed = Vector2.Max(needed, used.Plus(child.DesiredSize).ToVector());
            if (child.Dock is DockType.Left or DockType.Right)
                used.Width += child.DesiredSize.Width;
            else
                used.Height += child.DesiredSize.Height;
        }
        return new Size(needed.X, needed.Y);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        var free = new Rect(0, 0, arrangeSize.Width, arrangeSize.Height);
        var children = Children;
        foreach (var child in children)
        {
            // Children that want more than there is push the free room below zero; later ones then
            // get an empty place instead of a negative one.
            var place = free with { Width = MathF.Max(0, free.Width), Height = MathF.Max(0, free.Height) };
            child.Arrange(lastChildFill && child == children[^1] ? place : CutOff(ref free, place, child));
        }
        return arrangeSize;
    }

    /// <summary>
    /// Gives the child its wanted size across the edge and all the remaining room along it, and
    /// shrinks the free room for the next child.
    /// </summary>
    static Rect CutOff(ref Rect free, Rect place, UIElement child)
    {
        var (width, height) = child.DesiredSize;
        switch (child.Dock)
        {
            case DockType.Left:
                free.XMin += width;
                return place with { Width = width };
            case DockType.Top:
                free.YMin += height;
                return place with { Height = height };
            case DockType.Right:
                free.XMax -= width;
                // The edge has already moved, so it is where the child begins: with 100 free and a
                // width of 30, at 70. A child of 130 would begin at -30 and is held at 0.
                return place with { X = MathF.Max(0, free.XMax), Width = width };
            default:
                free.YMax -= height;
                return place with { Y = MathF.Max(0, free.YMax), Height = height };
        }
    }
}
