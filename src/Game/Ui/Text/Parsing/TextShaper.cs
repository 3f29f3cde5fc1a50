/*
 * Turns a text's units into units with glyphs, appended to the caller's list, one line at a time
 * with the line feeds kept between them. A line whose characters are all below U+0300 takes a
 * short path that looks up one glyph per unit. Other lines first lose excess marks and get scripts
 * and embedding levels, then are cut into runs that share these, a style and a face; a run with
 * complex characters is shaped as a whole. The caller's span is changed on the way, and static
 * buffers are reused, so calls must not overlap.
 */
using System.Runtime.InteropServices;

/// <summary>Finds the glyphs for a text's units: one each for plain letters, otherwise what the script needs.</summary>
static class TextShaper
{
    // Lower code points have no marks, joined letters or right-to-left text.
    const int FirstComplexCodePoint = 0x300;

    // No language needs more marks on a letter, and more would tower over the lines around it.
    const int MostMarks = 7;

    static readonly List<int> codePoints = [];
    static readonly List<ShapedGlyph> glyphs = [];

    /// <param name="keepTrailingSpaces">Whether spaces at the end of a line take room.</param>
    /// <param name="isPlayers">Whether a player has written it, so that it runs as its own first letters do.</param>
    public static void Shape(
        Span<TextCodepoint> text,
        bool keepTrailingSpaces,
        bool isPlayers,
        List<TextCodepoint> shaped
    )
    {
        // Decided once for the whole text, before it is split, so that its lines share one rule
        // for their direction.
        isPlayers |= IsPlayers(text);
        while (!text.IsEmpty)
        {
            var length = 0;
            while (length < text.Length && !text[length].IsLineFeed)
                length++;
            ShapeLine(keepTrailingSpaces ? text[..length] : Trimmed(text[..length]), isPlayers, shaped);
            // Stepping past the line feed is also what ends the loop: at an empty line, the rest
            // would otherwise never get shorter.
            if (length < text.Length)
                shaped.Add(text[length++]);
            text = text[length..];
        }
    }

    static Span<TextCodepoint> Trimmed(Span<TextCodepoint> line)
    {
        // The pattern needs two units, so a line of three spaces keeps one of them.
        while (line is [_, .., { IsWhiteSpace: true }])
            line = line[..^1];
        return line;
    }

    /// <summary>Whether one player has written or is writing the whole text.</summary>
    static bool IsPlayers(ReadOnlySpan<TextCodepoint> text)
    {
        var ends = 0; // of escaped texts
        foreach (ref readonly var unit in text)
        {
            if (unit.Character == RichText.Cursor)
                return true;
            ends += unit.Character == RichText.ZeroWidthSpace ? 1 : 0;
        }
        // A single end mark also proves that the text isn't empty, so its last unit can be read.
        return ends == 1 && text[^1].Character == RichText.ZeroWidthSpace;
    }

    static void ShapeLine(Span<TextCodepoint> line, bool isPlayers, List<TextCodepoint> shaped)
    {
        foreach (ref var unit in line)
            unit.Format.Font.Init();
        if (!IsComplex(line))
        {
            AddSingly(line, shaped);
            return;
        }
        // Must come before scripts and levels are found, as removing units shifts the indexes of
        // those after them.
        line = WithoutTowers(line);
        FindScriptsAndLevels(line, isPlayers);
        for (int start = 0, end; start < line.Length; start = end)
        {
            var face = FaceOf(line[start]);
            // Each unit is compared with the run's first. Without a face the loop stops at once,
            // and the unit is added alone.
            for (end = start + 1; face != null && end < line.Length && Continues(line[start], line[end], face); end++)
            { }
            if (face != null && IsComplex(line[start..end]))
                AddRun(line[start..end], face, shaped);
            else
                AddSingly(line[start..end], shaped);
        }
    }

    static bool IsComplex(ReadOnlySpan<TextCodepoint> units)
    {
        foreach (ref readonly var unit in units)
        {
            if (unit.Character >= FirstComplexCodePoint)
                return true;
        }
        return false;
    }

    static Span<TextCodepoint> WithoutTowers(Span<TextCodepoint> line)
    {
        var (kept, marks) = (0, 0);
        foreach (var unit in line)
        {
            var isMark = Bidi.IsMark(unit.FirstCodePoint);
            // Invisible units don't restart the count, so they can't be used to stack more marks.
            // Of nine marks in a row, the last two are dropped.
            marks =
                isMark ? marks + 1
                : UIFont.IsNonPrinting(unit.FirstCodePoint) ? marks
                : 0;
            // Compacts the line in place: the write index never passes the unit being read.
            if (!isMark || marks <= MostMarks)
                line[kept++] = unit;
        }
        return line[..kept];
    }

    static void FindScriptsAndLevels(Span<TextCodepoint> line, bool isPlayers)
    {
        // Also fills the shared list that the search for right-to-left letters reads below.
        // Without such letters, all levels stay 0.
        var text = CodePointsOf(line);
        var (scripts, levels) = (new int[line.Length], new byte[line.Length]);
        Scripts.Find(text, scripts);
        // The game's own sentences run as its language does, even those that begin with a foreign name.
        if (codePoints.Exists(Bidi.IsRightToLeft))
            Bidi.FindLevels(
                text,
                levels,
                isPlayers ? Bidi.BeginsRightToLeft(text) : LanguageManager.Instance.GameLanguageRunsLeft
            );
        for (var i = 0; i < line.Length; i++)
        {
            // The cursor takes its level from its neighbours, with 0 standing in at either end of
            // the line.
            if (line[i].Character == RichText.Cursor)
                levels[i] = Bidi.CursorLevel(i > 0 ? levels[i - 1] : (byte)0, levels.ElementAtOrDefault(i + 1));
            (line[i].Script, line[i].EmbeddingLevel) = (scripts[i], levels[i]);
        }
    }

    /// <summary>Null for a unit that never changes with its neighbours.</summary>
    static FontFace? FaceOf(in TextCodepoint unit)
    {
        var font = unit.Format.Font;
        var staysSingle =
            unit.Cluster != null || unit.IsDigit || unit.IsWhiteSpace || UIFont.IsNonPrinting(unit.Character);
        // Digits and spaces get null and so end a run: two Arabic words with a space between them
        // are shaped separately.
        return staysSingle || font.type != UIFont.FontType.System ? null : font.FaceFor(unit.Character, unit.Script);
    }

    /// <summary>
    /// Zero-width joiners and non-joiners stay in the run whatever their face, because they affect
    /// how the letters beside them join.
    /// </summary>
    static bool Continues(in TextCodepoint first, in TextCodepoint next, FontFace face) =>
        next.EmbeddingLevel == first.EmbeddingLevel
        && next.Script == first.Script
        && next.Format.FontStyle == first.Format.FontStyle
        && (next.Character is 0x200C or 0x200D || FaceOf(next) == face);

    static void AddSingly(ReadOnlySpan<TextCodepoint> units, List<TextCodepoint> shaped)
    {
        UIFont.CharInformation? previous = null;
        for (var i = 0; i < units.Length; i++)
        {
            var (unit, font) = (units[i], units[i].Format.Font);
            if (unit.Token == null)
                unit.Glyph = font.GetCharacterInformation(ShownFor(unit), unit.Cluster);
            // Kerning needs a glyph just before it in the same font, so there is none after a
            // picture or at the start of a run.
            if (previous != null && unit is { Glyph: { } glyph, EmbeddingLevel: 0 } && units[i - 1].Format.Font == font)
                unit.Kerning = font.Kerning(previous, glyph);
            previous = unit.Glyph;
            shaped.Add(unit);
        }
    }

    /// <summary>A bracket is mirrored to match the direction of the text.</summary>
    static int ShownFor(in TextCodepoint unit)
    {
        if (unit.Character == RichText.Cursor)
            return '|';
        const string pairs = "()[]{}<>«»";
        var place =
            unit.EmbeddingLevel % 2 == 1 && unit.Character <= char.MaxValue ? pairs.IndexOf((char)unit.Character) : -1;
        // Partners sit side by side, so flipping the lowest bit swaps them: "(" at 0 gives ")" at
        // 1, and the reverse.
        return place < 0 ? unit.Character : pairs[place ^ 1];
    }

    static void AddRun(ReadOnlySpan<TextCodepoint> run, FontFace face, List<TextCodepoint> shaped)
    {
        var font = run[0].Format.Font;
        var text = CodePointsOf(run);
        if (font.capitals)
        {
            // Changes only the buffer, one code point for one, so the units keep their characters
            // and the indexes still match.
            foreach (ref var codePoint in text)
                codePoint = LanguageManager.ToUpperForGameCulture(codePoint);
        }
        face.Shape(
            text,
            run[0].Script,
            rightToLeft: run[0].EmbeddingLevel % 2 == 1,
            glyphs,
            LanguageManager.Instance.GameLanguageCode
        );
        // Shaping may merge or split letters, so each glyph copies the unit it came from, with its
        // format and source index.
        foreach (var glyph in glyphs)
            shaped.Add(run[glyph.Source] with { Glyph = font.GetShapedGlyph(face, glyph) });
    }

    /// <summary>Valid until the next call.</summary>
    static Span<int> CodePointsOf(ReadOnlySpan<TextCodepoint> units)
    {
        codePoints.Clear();
        // Adds exactly one entry per unit, a cluster's first code point, so that scripts, levels
        // and glyph sources can be used as unit indexes.
        foreach (ref readonly var unit in units)
            codePoints.Add(unit.FirstCodePoint);
        return CollectionsMarshal.AsSpan(codePoints);
    }
}
