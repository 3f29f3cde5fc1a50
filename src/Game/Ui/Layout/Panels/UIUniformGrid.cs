/// <summary>Puts its children into equal cells, row by row. Counts left at 0 are set by the first measure.</summary>
public sealed class UIUniformGrid : UIPanel
{
    [Authored]
    int rows,
        columns,
        firstColumn;

    public int Rows
    {
        get => rows;
        set => Change(ref rows, value, InvalidateFlags.Measure);
    }

    public int Columns
    {
        get => columns;
        set => Change(ref columns, value, InvalidateFlags.Measure);
    }

    /// <summary>How many cells stay empty before the first child.</summary>
    public int FirstColumn
    {
        get => firstColumn;
        set => Change(ref firstColumn, value, InvalidateFlags.Measure);
    }

    protected override Size MeasureOverride(Size constraint)
    {
        // Must run before the divisions below, as a count may still be 0.
        FixShape();
        var largest = Vector2.Zero;
        foreach (var child in Children)
        {
            child.Measure(new Size(constraint.Width / columns, constraint.Height / rows));
            largest = Vector2.Max(largest, child.DesiredSize.ToVector());
        }
        return new Size(largest.X * columns, largest.Y * rows);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        // Repeated so that the counts are usable and the first column is in range here too,
        // whatever was set since the measure.
        FixShape();
        var (width, height) = (arrangeSize.Width / columns, arrangeSize.Height / rows);
        var cell = firstColumn;
        foreach (var child in Children)
        {
            // With 3 columns and a first column of 2, the first child gets cell 2, at the end of
            // row 0, and the next gets cell 3, at the start of row 1. A collapsed child is given a
            // cell but doesn't use it up.
            child.Arrange(new Rect(cell % columns * width, cell / columns * height, width, height));
            if (child.Visibility != VisibilityType.Collapsed)
                cell++;
        }
        return arrangeSize;
    }

    void FixShape()
    {
        // This comes before the columns are worked out, so a first column only has effect if the
        // column count is already set.
        if (firstColumn >= columns)
            firstColumn = 0;
        if (rows > 0 && columns > 0)
            return;
        // At least 1, so that an empty grid still gets counts it can divide by.
        var count = Math.Max(1, Children.Count(static child => child.Visibility != VisibilityType.Collapsed));
        // Rounds up, counting the cells left empty at the start: 7 children after 2 empty cells in
        // 4 columns need (7 + 2 + 3) / 4 = 3 rows.
        if (columns > 0)
            rows = (count + firstColumn + columns - 1) / columns;
        else if (rows > 0)
            columns = (count + rows - 1) / rows;
        else
            rows = columns = (int)Math.Ceiling(Math.Sqrt(count));
    }
}
