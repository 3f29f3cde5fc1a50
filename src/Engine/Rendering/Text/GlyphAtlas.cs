using System.Text;
using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Vaskel;

/// <summary>A drawn letter. Places are pixels from the pen on the base line, y down.</summary>
/// <param name="Area">Where the letter is in the atlas, as shares of its sides.</param>
/// <param name="Advance">How far the pen moves for the next letter.</param>
readonly record struct Glyph(Rect Place, Rect Area, float Advance);

/// <summary>One texture with all letters used so far, each drawn once for every size.</summary>
sealed unsafe class GlyphAtlas(byte[] fontFile)
{
    const int Side = 1024;
    const int Gap = 1; // between letters, so that none shows a trace of its neighbours

    readonly stbtt_fontinfo font =
        CreateFont(fontFile, 0) ?? throw new InvalidDataException("The font file can't be read");
    readonly Dictionary<(Rune Letter, int Size), Glyph> glyphs = [];
    (int X, int Y) free = (Gap, Gap);
    int rowHeight;

    public Texture2D Texture { get; } = new(Side, Side, PixelFormat.Alpha) { Name = "Glyphs" };

    /// <summary>From the top of a line to its base line.</summary>
    public float Ascent(int size)
    {
        int ascent;
        stbtt_GetFontVMetrics(font, &ascent, null, null);
        return ascent * stbtt_ScaleForPixelHeight(font, size);
    }

    /// <param name="size">The height of a line in pixels.</param>
    public Glyph Find(Rune letter, int size) =>
        glyphs.TryGetValue((letter, size), out var glyph) ? glyph : glyphs[(letter, size)] = Draw(letter, size);

    Glyph Draw(Rune letter, int size)
    {
        var scale = stbtt_ScaleForPixelHeight(font, size);
        int advance,
            left,
            top,
            right,
            bottom;
        stbtt_GetCodepointHMetrics(font, letter.Value, &advance, null);
        stbtt_GetCodepointBitmapBox(font, letter.Value, scale, scale, &left, &top, &right, &bottom);
        var (width, height) = (right - left, bottom - top);
        if (!TryReserve(width, height, out var x, out var y))
            return new Glyph(default, default, advance * scale);
        fixed (byte* pixels = Texture.Pixels)
            stbtt_MakeCodepointBitmap(font, pixels + y * Side + x, width, height, Side, scale, scale, letter.Value);
        Texture.Changed();
        return new Glyph(
            new Rect(left, top, width, height),
            new Rect(x / (float)Side, y / (float)Side, width / (float)Side, height / (float)Side),
            advance * scale
        );
    }

    /// <summary>Finds room in rows from edge to edge. Once the texture is full, new letters are invisible.</summary>
    bool TryReserve(int width, int height, out int x, out int y)
    {
        if (free.X + width + Gap > Side)
        {
            free = (Gap, free.Y + rowHeight + Gap);
            rowHeight = 0;
        }
        (x, y) = free;
        if (width == 0 || width + 2 * Gap > Side || y + height + Gap > Side)
            return false;
        free.X += width + Gap;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }
}
