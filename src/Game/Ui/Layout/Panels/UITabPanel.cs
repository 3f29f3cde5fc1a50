using DockType = UIDockPanel.DockType;

/// <summary>
/// Lays out tab headers: in a column at a side, or in rows at the top or bottom. If there are several rows, they are
/// evened out and fill the width.
/// </summary>
public sealed class UITabPanel : UIPanel
{
    [Authored]
    DockType tabAlignment = DockType.Top;

    readonly List<UIElement> headers = [];
    float rowHeight;

    /// <summary>The edge of the content at which the headers sit.</summary>
    public DockType TabAlignment
    {
        get => tabAlignment;
        set => Change(ref tabAlignment, value, InvalidateFlags.Measure);
    }

    bool IsUpright => tabAlignment is DockType.Left or DockType.Right;

    protected override Size MeasureOverride(Size constraint)
    {
        headers.Clear();
        headers.AddRange(Children.Where(static child => child.Visibility != VisibilityType.Collapsed));
        if (headers.Count == 0)
            return Size.Zero;
        foreach (var header in headers)
            header.Measure(constraint);
        if (IsUpright)
            return new Size(headers.Max(WidthOf), headers.Sum(HeightOf));
        rowHeight = headers.Max(HeightOf);
        var rows = FirstFit(constraint.Width);
        return new Size(MathF.Min(rows.Max(row => row.Sum(WidthOf)), constraint.Width), rowHeight * rows.Count);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        if (IsUpright)
            ArrangeVertical(arrangeSize.Width);
        else
            ArrangeHorizontal(arrangeSize.Width);
        return arrangeSize;
    }

    static float WidthOf(UIElement header) => header.DesiredSize.Less(header.MarginSize).Width;

    static float HeightOf(UIElement header) => header.DesiredSize.Less(header.MarginSize).Height;

    /// <summary>How much each header of a row must grow to fill the width.</summary>
    static float Gap(List<UIElement> row, float width) => MathF.Max(0, width - row.Sum(WidthOf)) / row.Count;

    /// <summary>Moves headers down into the emptiest row as long as they fit, and keeps the most even result.</summary>
    static List<List<UIElement>> EvenOut(List<List<UIElement>> rows, float width)
    {
        var best = rows.ConvertAll(row => row.ToList());
        while (true)
        {
            var emptiest = rows.MaxBy(row => Gap(row, width))!;
            var index = rows.IndexOf(emptiest);
            if (index == 0 || rows[index - 1] is not [_, .., var last] || emptiest.Sum(WidthOf) + WidthOf(last) > width)
                return best;
            rows[index - 1].Remove(last);
            emptiest.Insert(0, last);
            if (rows.Max(row => Gap(row, width)) < best.Max(row => Gap(row, width)))
                best = rows.ConvertAll(row => row.ToList());
        }
    }

    void ArrangeVertical(float width)
    {
        var y = 0f;
        foreach (var header in headers)
        {
            header.Arrange(new Rect(0, y, width, HeightOf(header)));
            y += HeightOf(header);
        }
    }

    void ArrangeHorizontal(float width)
    {
        var rows = FirstFit(width);
        if (rows.Count > 1)
            rows = EvenOut(rows, width);
        for (var i = 0; i < rows.Count; i++)
        {
            // The first row lies next to the content.
            var line = tabAlignment == DockType.Top ? (i + rows.Count - 1) % rows.Count : i;
            var gap = rows.Count > 1 ? Gap(rows[i], width) : 0;
            var x = 0f;
            foreach (var header in rows[i])
            {
                header.Arrange(new Rect(x, line * rowHeight, WidthOf(header) + gap, rowHeight));
                x += WidthOf(header) + gap;
            }
        }
    }

    List<List<UIElement>> FirstFit(float width)
    {
        var rows = new List<List<UIElement>>();
        foreach (var header in headers)
        {
            if (rows.Count == 0 || rows[^1].Sum(WidthOf) + WidthOf(header) > width + Rounding)
                rows.Add([]);
            rows[^1].Add(header);
        }
        return rows;
    }
}
