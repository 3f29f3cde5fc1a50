/// <summary>Lays out its children one after the other, vertically or horizontally.</summary>
public sealed partial class UIStackPanel : UIPanel
{
    [Authored]
    OrientationType orientation = OrientationType.Vertical;

    [Authored]
    bool paginate;

    [Authored]
    float spacing;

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

    /// <summary>Whether each child is made as large as the view of the surrounding scroll viewer.</summary>
    public bool Paginate
    {
        get => paginate;
        set
        {
            // The field already holds the new value here, so only switching pagination off gets
            // past this line. The children's sizes are then freed, since ArrangeOverride no longer
            // fits them to the scroll viewer.
            if (!Change(ref paginate, value, InvalidateFlags.All) || paginate)
                return;
            foreach (var child in Children)
                child.FreeSize();
        }
    }

    /// <summary>The gap between children that aren't collapsed, in reference units.</summary>
    public float Spacing
    {
        get => spacing;
        set => Change(ref spacing, value, InvalidateFlags.Measure);
    }

    bool IsVertical => orientation == OrientationType.Vertical;

    protected override Size MeasureOverride(Size constraint)
    {
        // Length along the stack is unlimited, so that each child reports the length it wants.
        // Only the other direction is constrained.
        var room = IsVertical
            ? constraint with
            {
                Height = float.PositiveInfinity,
            }
            : constraint with
            {
                Width = float.PositiveInfinity,
            };
        // Every shown child adds a gap after itself, even the last, so the sum starts one gap
        // short. Three children of 100 with an adjusted gap of 10 give -10 + 3 * 110 = 320.
        var (length, largest) = (-UIUtility.AdjustForDefinition(spacing), Vector2.Zero);
        foreach (var child in Children)
        {
            child.Measure(room);
            length += Along(child.DesiredSize.ToVector()) + GapAfter(child);
            largest = Vector2.Max(largest, child.DesiredSize.ToVector());
        }
        // Without any shown child the sum is still minus one gap, which is no valid length.
        length = MathF.Max(0, length);
        return IsVertical ? new Size(largest.X, length) : new Size(length, largest.Y);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        // Null also if the parent is no scroll viewer; pagination then has no effect.
        var pager = paginate ? Parent as UIScrollViewer : null;
        var start = 0f;
        foreach (var child in Children)
        {
            // Has to precede the reads of the child's size and limits below, so that what it
            // changes counts in this same pass.
            pager?.SetChildMinMaxForViewport(child);
            var (width, height) = child.DesiredSize;
            // Across the stack a child fills the panel, but one that wants more keeps its size and
            // sticks out.
            if (IsVertical)
                width = MathF.Max(width, arrangeSize.Width);
            else
                height = MathF.Max(height, arrangeSize.Height);
            if (child.Visibility != VisibilityType.Collapsed)
            {
                var margins = child.MarginSize;
                width = Within(width, child.MinWidth, child.MaxWidth, margins.Width);
                height = Within(height, child.MinHeight, child.MaxHeight, margins.Height);
            }
            child.Arrange(IsVertical ? new Rect(0, start, width, height) : new Rect(start, 0, width, height));
            // RoomOf reads the final rectangle, so the child must be arranged first.
            start += RoomOf(child);
        }
        return arrangeSize;
    }

    float Along(Vector2 vector) => IsVertical ? vector.Y : vector.X;

    /// <summary>
    /// A collapsed child adds no gap, so hiding one leaves no double gap between its neighbours.
    /// </summary>
    float GapAfter(UIElement child) =>
        child.Visibility == VisibilityType.Collapsed ? 0 : UIUtility.AdjustForDefinition(spacing);

    /// <summary>How far an arranged child pushes the next one along.</summary>
    float RoomOf(UIElement child) => (IsVertical ? child.FinalRect.Height : child.FinalRect.Width) + GapAfter(child);

    /// <summary>
    /// The length includes margins, so they are added to the upper limit: at a scale of 1, a length
    /// of 500 with most 200 and margins 20 becomes 220. The lower limit is applied last and wins if
    /// the two conflict.
    /// </summary>
    static float Within(float length, float least, float most, float margins) =>
        MathF.Max(
            UIUtility.AdjustForDefinition(least),
            MathF.Min(length, UIUtility.AdjustForDefinition(most) + margins)
        );
}
