/// <summary>Puts its children into the cells of rows and columns. Without any, all children overlap.</summary>
public class UIGrid : UIPanel
{
    [Authored]
    List<UIGridRow> rowDefinitions = [];

    [Authored]
    List<UIGridColumn> columnDefinitions = [];

    readonly UIGridAxis columns = new();
    readonly UIGridAxis rows = new();
    /// <summary>
    /// Rebuilt by each measure and read again by the arrange that follows, as are the track sizes
    /// in both axes.
    /// </summary>
    readonly List<Cell> cells = [];

    /// <summary>Groups cells by what has to be sized before they can be measured.</summary>
    enum Group
    {
        /// <summary>
        /// Star here means the unit during this measure: with unlimited room, star tracks count as
        /// Auto.
        /// </summary>
        NoStars,
        StarRowInAutoColumn,
        StarColumn,
        /// <summary>
        /// Star rows combined with star columns, or with columns of fixed size only.
        /// </summary>
        Last,
    }

    /// <summary>Changes inside the list go unnoticed: assign a new one.</summary>
    public List<UIGridRow> RowDefinitions
    {
        get => rowDefinitions;
        set => Change(ref rowDefinitions, value, InvalidateFlags.Measure);
    }

    /// <summary>Changes inside the list go unnoticed: assign a new one.</summary>
    public List<UIGridColumn> ColumnDefinitions
    {
        get => columnDefinitions;
        set => Change(ref columnDefinitions, value, InvalidateFlags.Measure);
    }

    /// <summary>Where a cell begins, in reference units; zero for a cell that the last layout didn't have.</summary>
    public Vector2 CellOffset(int row, int column) =>
        (uint)row < rows.Count && (uint)column < columns.Count
            ? new Vector2(columns.OffsetOf(column), rows.OffsetOf(row)) / UIManager.DefinitionScalar
            : Vector2.Zero;

    /// <summary>
    /// Always measures again, so it also serves after a row or column was changed in place.
    /// </summary>
    public void InvalidateGrid(bool arrange) =>
        Invalidate(arrange ? InvalidateFlags.Measure | InvalidateFlags.Arrange : InvalidateFlags.Measure);

    protected override Size MeasureOverride(Size constraint)
    {
        columns.BeginMeasure(columnDefinitions, constraint.Width);
        rows.BeginMeasure(rowDefinitions, constraint.Height);
        // Comes after both BeginMeasure calls, because spans are clamped to the tracks and note
        // their units. An empty list has been given one star track by then, so all children land
        // in the same cell.
        FindCells();
        // These cells size Auto tracks, whose sizes have to be known before the stars can share
        // what is left.
        Measure(Group.NoStars);
        if (cells.Exists(static cell => cell is { Group: Group.StarColumn, Rows.HasAuto: true }))
        {
            // Rows depend on columns and columns on rows; measuring widths first breaks the circle.
            Measure(Group.StarRowInAutoColumn, heights: false);
            columns.ResolveStars(constraint.Width);
            Measure(Group.StarColumn);
            rows.ResolveStars(constraint.Height);
            // The second pass for these cells: their first had unlimited height and counted only
            // for widths, and this one uses the resolved row heights and counts only for heights.
            Measure(Group.StarRowInAutoColumn, widths: false);
        }
        else
        {
            // No cell in a star column touches an Auto row here, so the star rows can be settled
            // first.
            rows.ResolveStars(constraint.Height);
            Measure(Group.StarRowInAutoColumn);
            columns.ResolveStars(constraint.Width);
            Measure(Group.StarColumn);
        }
        Measure(Group.Last);
        // The sum of what the contents and lower bounds need, not the room that the stars were
        // given.
        return new Size(columns.MinSize, rows.MinSize);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        // Shares the stars out anew, since the final size can differ from the one measured with.
        columns.Arrange(arrangeSize.Width);
        rows.Arrange(arrangeSize.Height);
        foreach (var (child, across, down) in cells)
        {
            // The child may have been destroyed since the cells were collected.
            if (child.Alive())
                child.Arrange(
                    new Rect(
                        columns.OffsetOf(across.First),
                        rows.OffsetOf(down.First),
                        columns.LengthOf(across),
                        rows.LengthOf(down)
                    )
                );
        }
        return arrangeSize;
    }

    void FindCells()
    {
        cells.Clear();
        foreach (var child in Children)
            cells.Add(
                new Cell(child, columns.SpanAt(child.Column, child.ColumnSpan), rows.SpanAt(child.Row, child.RowSpan))
            );
    }

    void Measure(Group group, bool widths = true, bool heights = true)
    {
        foreach (var cell in cells)
        {
            if (cell.Group != group)
                continue;
            var height = heights ? rows.RoomToMeasure(cell.Rows) : float.PositiveInfinity;
            cell.Child.Measure(new Size(columns.RoomToMeasure(cell.Columns), height));
            // A child that doesn't contribute is still measured, but never enlarges a track.
            if (widths && cell.Child.ContributeToMeasure)
                columns.Demand(cell.Columns, cell.Child.DesiredSize.Width);
            if (heights && cell.Child.ContributeToMeasure)
                rows.Demand(cell.Rows, cell.Child.DesiredSize.Height);
        }
        // Children that span several tracks are settled after the whole group, on top of what
        // single cells need. With Auto columns at 80 and 10, a child of 100 across both makes them
        // 85 and 15. Settled first, it would make them 50 and 50, then 80 and 50, which is 30 too
        // much.
        columns.SettleDemands();
        rows.SettleDemands();
    }

    readonly record struct Cell(UIElement Child, UIGridAxis.Span Columns, UIGridAxis.Span Rows)
    {
        public Group Group =>
            !Rows.HasStar ? (Columns.HasStar ? Group.StarColumn : Group.NoStars)
            : Columns is { HasAuto: true, HasStar: false } ? Group.StarRowInAutoColumn
            : Group.Last;
    }
}
