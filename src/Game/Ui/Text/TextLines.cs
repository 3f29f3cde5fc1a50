using System.Runtime.InteropServices;

/// <summary>One line of a text that has been laid out. Lengths are in screen units.</summary>
/// <param name="Start">The index of its first unit.</param>
/// <param name="End">The index after its last unit.</param>
/// <param name="Gaps">How many runs of spaces separate its words.</param>
/// <param name="BaseLine">The distance from its top to the pen.</param>
/// <param name="RunsLeft">Whether it is read from right to left, but for single words.</param>
public readonly record struct TextLineInfo(
    int Start,
    int End,
    int Gaps,
    float Width,
    float Height,
    float BaseLine,
    bool RunsLeft
);

/// <summary>How a text is set.</summary>
/// <param name="Scale">Screen units for each unit of the font's measures.</param>
/// <param name="Pack">Whether lines are only as high as their glyphs.</param>
/// <param name="LineSpacing">The extra room between two lines, in the font's measures.</param>
public readonly record struct TextSetting(
    UIFont Font,
    float Scale,
    UIFont.FontSpacing Spacing,
    bool Wrap,
    bool Pack,
    float LineSpacing
);

/// <summary>Breaks a text's units into lines, and finds each unit's place in its line.</summary>
public sealed class TextLines
{
    // Tolerance, so that a line still fits into its own measured width after rounding.
    const float Slack = 0.01f;

    // The share of a line that must be filled for it to end with a phrase.
    const float LeastPhraseShare = 0.4f;

    readonly List<TextCodepoint> display = [];
    readonly List<TextLineInfo> lines = [];
    TextSetting setting;

    /// <summary>The units of all lines, each line from left to right.</summary>
    public ReadOnlySpan<TextCodepoint> Units => CollectionsMarshal.AsSpan(display);

    public IReadOnlyList<TextLineInfo> Lines => lines;

    /// <summary>The width of the widest line, and the height of all lines.</summary>
    public Size Size { get; private set; }

    /// <summary>The factor by which the text was scaled to fit.</summary>
    public float FitScale { get; private set; } = 1;

    public void Clear()
    {
        display.Clear();
        lines.Clear();
        (Size, FitScale) = (default, 1);
    }

    public void LayOut(List<TextCodepoint> units, in TextSetting how, float maxWidth, float fitScale = 1)
    {
        Clear();
        (setting, FitScale) = (how, fitScale);
        display.AddRange(units);
        var limit = how.Wrap ? maxWidth + Slack : float.PositiveInfinity;
        var isJapanese = how.Wrap && display.Exists(static unit => unit.Script == Scripts.Hiragana);
        for (var start = 0; start < display.Count; )
        {
            var (end, next, width) = isJapanese ? FindJapaneseBreak(start, limit) : FindBreak(start, limit);
            var endsWithEmptyLine = next == display.Count && display[^1].IsLineFeed;
            AddLine(start, end, width, isLast: next == display.Count && !endsWithEmptyLine);
            if (endsWithEmptyLine)
                AddLine(next - 1, next - 1, 0, isLast: true);
            start = next;
        }
    }

    /// <summary>Screen units for each unit of a glyph's measures.</summary>
    public float ScaleOf(in TextCodepoint unit) => setting.Scale * FitScale * unit.Format.Scale;

    /// <summary>Moves a pen past the next unit of a line.</summary>
    /// <returns>Where the unit is drawn from.</returns>
    public float Advance(ref Pen pen, in TextCodepoint unit)
    {
        if (unit.Token is { } token)
        {
            var left = pen.X;
            pen.X = pen.InkEnd = left + token.Size.Width * FitScale;
            pen.HasMoved = true;
            return left;
        }
        if (unit.Glyph is not { } glyph)
            return pen.X;
        var (scale, slant) = (ScaleOf(unit), unit.Format.Slant);
        if (CellOf(unit) is { } cell)
        {
            var centred = pen.X + (cell - glyph.advanceX) / 2 * scale;
            (pen.X, pen.InkEnd, pen.HasMoved) = (pen.X + cell * scale, pen.X + cell * scale, true);
            return centred;
        }
        // In reading order, a mark on an Arabic letter may lie beyond it. No line begins or ends there.
        if (glyph.advanceX == 0)
            return pen.X += unit.Kerning * scale;
        // A line begins and ends with its ink, without the space that its outer letters keep around them.
        var origin = pen.X + (pen.HasMoved ? unit.Kerning : (glyph.offsetY + glyph.h) * slant - glyph.offsetX) * scale;
        pen.InkEnd = MathF.Max(pen.InkEnd, origin + (glyph.offsetX + glyph.w - glyph.offsetY * slant) * scale);
        (pen.X, pen.HasMoved) = (origin + glyph.advanceX * scale, true);
        return origin;
    }

    /// <summary>The cell width of a unit that doesn't use its own.</summary>
    float? CellOf(in TextCodepoint unit) =>
        setting.Spacing switch
        {
            UIFont.FontSpacing.ForcedProportional => unit.Format.Font.FontInfo.maxCharacterWidth,
            UIFont.FontSpacing.ForcedProportionalNumericOnly when unit.IsDigit => unit.Format
                .Font
                .FontInfo
                .maxNumericWidth,
            _ => null,
        };

    /// <summary>Ends the line with a phrase, unless its paragraph then needs another line.</summary>
    (int End, int Next, float Width) FindJapaneseBreak(int start, float maxWidth)
    {
        var full = FindBreak(start, maxWidth);
        var phrase = FindBreak(start, maxWidth, byPhrase: true);
        var isFree = phrase.Next == full.Next || CountLines(phrase.Next, maxWidth) <= CountLines(full.Next, maxWidth);
        return isFree ? phrase : full;
    }

    /// <summary>Counts them from a line's start to the end of its paragraph.</summary>
    int CountLines(int start, float maxWidth)
    {
        var count = 0;
        do
        {
            start = FindBreak(start, maxWidth).Next;
            count++;
        } while (start < display.Count && !display[start - 1].IsLineFeed);
        return count;
    }

    /// <summary>Doesn't break a word that is longer than the line.</summary>
    /// <param name="byPhrase">Whether the line rather ends with a Japanese phrase than full.</param>
    /// <returns>The index after the line's last unit, the index of the next line's first, and the width.</returns>
    (int End, int Next, float Width) FindBreak(int start, float maxWidth, bool byPhrase = false)
    {
        var units = Units;
        var pen = default(Pen);
        (int End, int Next, float Width)? lastChance = null;
        var phrase = (End: 0, Next: 0, Width: 0f);
        for (var i = start; i < units.Length; i++)
        {
            if (units[i].IsLineFeed)
                return (i, i + 1, pen.InkEnd);
            if (i > start && MayBreakBetween(units[i - 1], units[i]))
            {
                lastChance = (i, units[i].IsWhiteSpace ? i + 1 : i, pen.InkEnd);
                if (byPhrase && LineBreaks.BeginsPhrase(units[i].Character, units[i - 1].Character))
                    phrase = lastChance.Value;
            }
            Advance(ref pen, units[i]);
            if (pen.InkEnd > maxWidth && lastChance is { } chance)
                return phrase.Width > chance.Width * LeastPhraseShare ? phrase : chance;
        }
        return (units.Length, units.Length, pen.InkEnd);
    }

    static bool MayBreakBetween(in TextCodepoint before, in TextCodepoint unit)
    {
        if (unit.IsWhiteSpace)
            return !before.IsWhiteSpace && !unit.Format.NoBreak;
        if (before.IsWhiteSpace && !unit.Format.NoBreak)
            return false; // the space before it is the better place
        if (before.Character == RichText.SoftHyphen)
            return !unit.Format.NoBreak;
        var isUnspaced =
            LineBreaks.IsUnspaced(unit.Script, unit.Character, before.Character)
            || (unit.IsEmoji && (unit.Script != Scripts.Latin || before.IsEmoji));
        return (isUnspaced || (unit.Script != before.Script && !unit.Format.NoBreak))
            && LineBreaks.CanLineBreak(unit.Script, unit.Character, before.Character);
    }

    void AddLine(int start, int end, float width, bool isLast)
    {
        var line = CollectionsMarshal.AsSpan(display)[start..end];
        var hasRightToLeft = HasLevel(line, static level => level > 0);
        if (hasRightToLeft)
        {
            Bidi.Reorder(line, static unit => unit.EmbeddingLevel);
            width = MathF.Max(width, WidthOf(line));
        }
        var (height, baseLine) = HeightOf(line.IsEmpty ? Units.Slice(start, 1) : line, isLast);
        var runsLeft = hasRightToLeft && !HasLevel(line, static level => level == 0);
        lines.Add(new TextLineInfo(start, end, GapsIn(line), width, height, baseLine, runsLeft));
        Size = new Size(MathF.Max(Size.Width, width), Size.Height + height);
    }

    static bool HasLevel(ReadOnlySpan<TextCodepoint> line, Func<byte, bool> isIt)
    {
        foreach (ref readonly var unit in line)
        {
            if (isIt(unit.EmbeddingLevel))
                return true;
        }
        return false;
    }

    static int GapsIn(ReadOnlySpan<TextCodepoint> line)
    {
        var gaps = 0;
        for (var i = 1; i < line.Length; i++)
            gaps += line[i].IsWhiteSpace && !line[i - 1].IsWhiteSpace ? 1 : 0;
        return gaps;
    }

    float WidthOf(ReadOnlySpan<TextCodepoint> line)
    {
        var pen = default(Pen);
        foreach (ref readonly var unit in line)
            Advance(ref pen, unit);
        return pen.InkEnd;
    }

    /// <summary>Letters are centred vertically in a line that a picture has made higher.</summary>
    (float Height, float BaseLine) HeightOf(ReadOnlySpan<TextCodepoint> line, bool isLast)
    {
        var (scale, pictures, top, bottom) = (0f, 0f, float.PositiveInfinity, float.NegativeInfinity);
        foreach (ref readonly var unit in line)
        {
            scale = MathF.Max(scale, ScaleOf(unit));
            pictures = MathF.Max(pictures, (unit.Token?.Size.Height ?? 0) * FitScale);
            if (unit.Glyph is { } glyph)
                (top, bottom) = (MathF.Min(top, glyph.offsetY), MathF.Max(bottom, glyph.offsetY + glyph.h));
        }
        var info = setting.Font.FontInfo;
        var (height, baseLine) = setting.Pack && top < bottom ? (bottom - top, -top) : (info.lineHeight, info.ascent);
        var raise = MathF.Max(0, pictures - height * scale);
        return ((height + (isLast ? 0 : setting.LineSpacing)) * scale + raise, baseLine * scale + raise / 2);
    }

    /// <summary>The progress along a line, from its left end.</summary>
    public struct Pen
    {
        public float X;
        public float InkEnd;
        public bool HasMoved;
    }
}
