using System.Runtime.InteropServices;
using System.Text;

namespace Vaskel;

/// <summary>A drawn letter. Places are pixels from the pen on the base line, y down.</summary>
/// <param name="Area">Where the letter is in the atlas, as shares of its sides.</param>
/// <param name="Advance">How far the pen moves for the next letter.</param>
readonly record struct Glyph(Rect Place, Rect Area, float Advance);

/// <summary>One texture with all letters used so far, each drawn once for every size.</summary>
/// <param name="findFont">The font for a letter that the main one lacks; null if there is none.</param>
/// <param name="findLanguage">The code of the language in which letters are drawn now.</param>
sealed class GlyphAtlas(FontFace main, Func<int, FontFace?> findFont, Func<string> findLanguage)
{
    const int FirstSide = 1024;
    const int LastSide = 4096;
    const int Gap = 1; // between letters, so that none shows a trace of its neighbours
    const int FirstShaped = 0x590; // letters below look the same beside any others

    readonly Dictionary<(FontFace Font, int Index, int Size), Glyph> glyphs = [];
    readonly Dictionary<Rune, FontFace> fonts = [];
    readonly List<ShapedGlyph> shaped = [];
    readonly List<(Glyph Glyph, byte Level)> line = [];
    (int X, int Y) free = (Gap, Gap);
    int rowHeight;
    bool isFull;

    public Texture2D Texture { get; } = new(FirstSide, FirstSide, PixelFormat.Alpha) { Name = "Glyphs" };

    int Side => Texture.Width;

    /// <summary>From the top of a line to its base line.</summary>
    public float Ascent(int size) => main.Ascent * PixelsToEm(size);

    /// <summary>How far a letter by itself moves the pen.</summary>
    /// <param name="size">The height of a line in pixels.</param>
    public float AdvanceOf(Rune letter, int size)
    {
        var font = FontOf(letter);
        return font.AdvanceOf(font.GlyphOf(letter.Value)) * PixelsToEm(size);
    }

    /// <summary>
    /// Call it before a frame's letters are drawn. If those of the last frame had no room, all begin anew in a larger texture.
    /// </summary>
    public void MakeRoom()
    {
        if (!isFull)
            return;
        glyphs.Clear();
        (free, rowHeight, isFull) = ((Gap, Gap), 0, false);
        var side = Math.Min(2 * Side, LastSide);
        Texture.Resize(side, side);
    }

    /// <summary>The letters of a line, from left to right. Valid until the next call.</summary>
    public ReadOnlySpan<(Glyph Glyph, byte Level)> Read(ReadOnlySpan<char> text, int size)
    {
        line.Clear();
        if (!text.ContainsAnyInRange((char)FirstShaped, char.MaxValue))
        {
            foreach (var letter in text.EnumerateRunes())
            {
                var font = FontOf(letter);
                line.Add((Find(font, font.GlyphOf(letter.Value), size), 0));
            }
            return CollectionsMarshal.AsSpan(line);
        }
        int[] letters = [.. text.ToString().EnumerateRunes().Select(static letter => letter.Value)];
        var (scripts, levels) = (new int[letters.Length], new byte[letters.Length]);
        Scripts.Find(letters, scripts);
        Bidi.FindLevels(letters, levels, Bidi.BeginsRightToLeft(letters));
        for (int start = 0, end; start < letters.Length; start = end)
        {
            var (font, script, level) = (FontOf(new Rune(letters[start])), scripts[start], levels[start]);
            end = start + 1;
            while (
                end < letters.Length
                && (scripts[end], levels[end]) == (script, level)
                && FontOf(new Rune(letters[end])) == font
            )
                end++;
            font.Shape(letters.AsSpan(start..end), script, rightToLeft: level % 2 == 1, shaped, findLanguage());
            foreach (var glyph in shaped)
                line.Add((Placed(Find(font, glyph.Glyph, size), glyph, PixelsToEm(size)), level));
        }
        Bidi.Reorder(CollectionsMarshal.AsSpan(line), static item => item.Level);
        return CollectionsMarshal.AsSpan(line);
    }

    static Glyph Placed(Glyph drawn, in ShapedGlyph shaped, float em) =>
        new(
            drawn.Place with
            {
                X = drawn.Place.X + shaped.Offset.X * em,
                Y = drawn.Place.Y + shaped.Offset.Y * em,
            },
            drawn.Area,
            shaped.Advance * em
        );

    float PixelsToEm(int size) => size / (main.Ascent + main.Descent);

    FontFace FontOf(Rune letter) =>
        fonts.TryGetValue(letter, out var font)
            ? font
            : fonts[letter] = main.GlyphOf(letter.Value) != 0 ? main : findFont(letter.Value) ?? main;

    Glyph Find(FontFace font, int index, int size) =>
        glyphs.TryGetValue((font, index, size), out var glyph)
            ? glyph
            : glyphs[(font, index, size)] = Draw(font, index, size);

    Glyph Draw(FontFace font, int index, int size)
    {
        var em = PixelsToEm(size);
        var (image, advance) = (font.Draw(index, new Vector2(em), fitRows: false), font.AdvanceOf(index) * em);
        if (image.InColour || !TryReserve(image.Width, image.Height, out var x, out var y))
            return new Glyph(default, default, advance);
        Texture.SetPixels(x, y, image.Width, image.Height, image.Cover);
        return new Glyph(
            new Rect(image.Left, image.Top, image.Width, image.Height),
            new Rect(x / (float)Side, y / (float)Side, image.Width / (float)Side, image.Height / (float)Side),
            advance
        );
    }

    /// <summary>Finds room in rows from edge to edge. Letters without any are invisible in this frame.</summary>
    bool TryReserve(int width, int height, out int x, out int y)
    {
        if (free.X + width + Gap > Side)
        {
            free = (Gap, free.Y + rowHeight + Gap);
            rowHeight = 0;
        }
        (x, y) = free;
        isFull |= width > 0 && y + height + Gap > Side;
        if (width == 0 || width + 2 * Gap > Side || y + height + Gap > Side)
            return false;
        free.X += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }
}
