// Which letter lies where, for a text that stands upright and isn't justified.
public partial class UITextBlock
{
    /// <summary>The place in the text that is nearest to a point of the element.</summary>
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

    /// <summary>How far from the left of its line a letter ends.</summary>
    /// <param name="index">Its place in the text; the end of the last line, if nothing stands there.</param>
    public float RightOf(int index)
    {
        var pen = default(TextLines.Pen);
        foreach (var line in Lines.Lines)
        {
            pen = default;
            foreach (ref readonly var unit in Lines.Units[line.Start..line.End])
            {
                Lines.Advance(ref pen, unit);
                if (unit.Source == index)
                    return pen.X;
            }
        }
        return pen.X;
    }

    /// <summary>The place above another or below it. Beyond the first and the last line are the text's ends.</summary>
    /// <param name="lines">Negative for above.</param>
    public int IndexInOtherLine(int index, int lines)
    {
        var at = 0;
        while (at < Lines.Lines.Count - 1 && !Holds(Lines.Lines[at], index))
            at++;
        if (at + lines < 0)
            return 0;
        if (at + lines >= Lines.Lines.Count)
            return int.MaxValue;
        var line = Lines.Lines[at];
        var pen = new TextLines.Pen { X = Indent(RenderSize.Width - line.Width) };
        foreach (ref readonly var unit in Lines.Units[line.Start..line.End])
        {
            if (unit.Source == index)
                break;
            Lines.Advance(ref pen, unit);
        }
        return IndexIn(Lines.Lines[at + lines], pen.X);

        bool Holds(in TextLineInfo line, int index)
        {
            foreach (ref readonly var unit in Lines.Units[line.Start..line.End])
            {
                if (unit.Source == index)
                    return true;
            }
            return false;
        }
    }

    int IndexIn(in TextLineInfo line, float x)
    {
        var pen = new TextLines.Pen { X = Indent(RenderSize.Width - line.Width) };
        var index = 0;
        foreach (ref readonly var unit in Lines.Units[line.Start..line.End])
        {
            var left = pen.X;
            Lines.Advance(ref pen, unit);
            var isBehind = x > (left + pen.X) / 2;
            var runsLeft = unit.EmbeddingLevel % 2 == 1;
            index = isBehind == runsLeft ? unit.Source : unit.Source + unit.ToString().Length;
            if (!isBehind)
                break;
        }
        return index;
    }
}
