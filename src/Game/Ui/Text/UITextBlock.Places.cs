// Where each letter lies, for a text that stands upright and isn't justified.
public partial class UITextBlock
{
    /// <summary>The index in the text nearest to a point of the element.</summary>
    public int IndexAt(Vector2 point)
    {
        var bottom = Top(RenderSize.Height - Lines.Size.Height);
        for (var i = 0; i < Lines.Lines.Count; i++)
        {
            bottom += Lines.Lines[i].Height;
            if (point.Y < bottom || i == Lines.Lines.Count - 1)
                return IndexIn(Lines.Lines[i], point.X);
        }
        return 0;
    }

    /// <summary>The distance from the left of its line to the end of a letter.</summary>
    /// <param name="index">The letter's index in the text; if there is none, the end of the last line.</param>
    public float RightOf(int index) => Find(index).Right;

    /// <summary>The rectangle of a letter in the element.</summary>
    /// <param name="index">As for <see cref="RightOf"/>.</param>
    public Rect PlaceOf(int index)
    {
        if (Lines.Lines.Count == 0)
            return new Rect(0, 0, 0, RenderSize.Height);
        var (at, left, right) = Find(index);
        var (line, top) = (Lines.Lines[at], Top(RenderSize.Height - Lines.Size.Height));
        for (var i = 0; i < at; i++)
            top += Lines.Lines[i].Height;
        return new Rect(Indent(RenderSize.Width - line.Width) + left, top, right - left, line.Height);
    }

    /// <summary>The nearest index on a line above or below; past the first or last line, an end of the text.</summary>
    /// <param name="lines">How many lines to move; negative for up.</param>
    public int IndexInOtherLine(int index, int lines)
    {
        var (at, left, _) = Find(index);
        return at + lines < 0 ? 0
            : at + lines >= Lines.Lines.Count ? int.MaxValue
            : IndexIn(Lines.Lines[at + lines], Indent(RenderSize.Width - Lines.Lines[at].Width) + left);
    }

    /// <summary>The line of a letter, and the pen's position before and after it.</summary>
    (int Line, float Left, float Right) Find(int index)
    {
        var pen = default(TextLines.Pen);
        for (var i = 0; i < Lines.Lines.Count; i++)
        {
            pen = default;
            foreach (ref readonly var unit in Lines.Units[Lines.Lines[i].Start..Lines.Lines[i].End])
            {
                var left = pen.X;
                Lines.Advance(ref pen, unit);
                if (unit.Source == index)
                    return (i, left, pen.X);
            }
        }
        return (Math.Max(0, Lines.Lines.Count - 1), pen.X, pen.X);
    }

    int IndexIn(in TextLineInfo line, float x)
    {
        var pen = new TextLines.Pen { X = Indent(RenderSize.Width - line.Width) };
        var index = 0;
        foreach (ref readonly var unit in Lines.Units[line.Start..line.End])
        {
            var left = pen.X;
            Lines.Advance(ref pen, unit);
            if (pen.X == left)
                continue; // can't be pointed at
            var isBehind = x > (left + pen.X) / 2;
            var runsLeft = unit.EmbeddingLevel % 2 == 1;
            index = isBehind == runsLeft ? unit.Source : unit.Source + unit.ToString().Length;
            if (!isBehind)
                break;
        }
        return index;
    }
}
