using static StbTrueTypeSharp.StbTrueType;

namespace Vaskel;

/// <summary>A drawn glyph: how much of each pixel it covers, row by row from the top.</summary>
/// <param name="Left">Pixels from the pen on the base line.</param>
/// <param name="Top">Pixels from the base line, downwards.</param>
/// <param name="InColour">
/// Whether the glyph has its own colours. Each pixel then has four bytes, with the colour premultiplied by alpha.
/// </param>
public readonly record struct GlyphImage(int Left, int Top, int Width, int Height, byte[] Cover, bool InColour = false)
{
    public static readonly GlyphImage Empty = new(0, 0, 0, 0, []);
}

/// <summary>The glyphs of one font file. Lengths are in ems, from the pen on the base line, with y downwards.</summary>
public sealed unsafe partial class FontFace
{
    const float Flatness = 0.35f; // pixels by which straight pieces may deviate from a curve

    readonly byte[] file = [];
    readonly stbtt_fontinfo? font; // null if HarfBuzz draws the glyphs, and for a font of pictures
    readonly float em; // the length of one of the font's own units
    readonly float smallHeight;

    FontFace(byte[] file, stbtt_fontinfo font)
    {
        (this.file, this.font) = (file, font);
        em = stbtt_ScaleForMappingEmToPixels(font, 1);
        int ascent,
            descent;
        stbtt_GetFontVMetrics(font, &ascent, &descent, null);
        (Ascent, Descent) = (ascent * em, -descent * em);
        (CapHeight, smallHeight) = (HeightOf('H'), HeightOf('x'));
    }

    public float Ascent { get; }

    /// <summary>Positive, like the ascent.</summary>
    public float Descent { get; }

    /// <summary>0 in a font without Latin capitals.</summary>
    public float CapHeight { get; }

    /// <summary>The first font of a TrueType or OpenType file; null if it has no readable outlines.</summary>
    public static FontFace? Read(byte[] file)
    {
        const int smallestFile = 256;
        if (file.Length < smallestFile)
            return null;
        fixed (byte* data = file)
        {
            var start = stbtt_GetFontOffsetForIndex(data, 0);
            return start >= 0 && start < file.Length && CreateFont(file, start) is { } font ? new(file, font) : null;
        }
    }

    /// <summary>0, the sign for a missing glyph, if the font has none.</summary>
    public int GlyphOf(int codePoint) =>
        font != null ? stbtt_FindGlyphIndex(font, codePoint)
        : Shaper.TryGetGlyph((uint)codePoint, out var glyph) ? (int)glyph
        : 0;

    public float AdvanceOf(int glyph)
    {
        if (font == null)
            return Shaper.GetHorizontalGlyphAdvance((uint)glyph) * em;
        int advance,
            bearing;
        stbtt_GetGlyphHMetrics(font, glyph, &advance, &bearing);
        return advance * em;
    }

    /// <summary>The box around the visible part of a glyph; empty for a space.</summary>
    public Rect InkOf(int glyph)
    {
        if (font == null || isPainted)
            return PictureBox(glyph);
        int left,
            bottom,
            right,
            top;
        return stbtt_GetGlyphBox(font, glyph, &left, &bottom, &right, &top) == 0
            ? default
            : Rect.FromMinMax(left * em, -top * em, right * em, -bottom * em);
    }

    /// <param name="size">Pixels per em, across and down.</param>
    /// <param name="fitRows">Whether to align the tops of letters with pixel edges, to keep them sharp.</param>
    public GlyphImage Draw(int glyph, Vector2 size, bool fitRows) =>
        font == null && !hasPen
            ? DrawPicture(glyph, size)
            : DrawPainting(glyph, size) ?? DrawOutline(glyph, size, fitRows);

    GlyphImage DrawOutline(int glyph, Vector2 size, bool fitRows)
    {
        var points = OutlineOf(glyph);
        if (points.Length == 0)
            return GlyphImage.Empty;
        var ink = InkOf(glyph);
        if (fitRows && CapHeight > smallHeight && smallHeight * size.Y >= 1)
        {
            foreach (ref var point in points.AsSpan())
                (point.y, point.cy, point.cy1) = (Fitted(point.y), Fitted(point.cy), Fitted(point.cy1));
            ink.YMin = -FittedHeight(-ink.YMin, size.Y);
        }
        var (left, top) = ((int)MathF.Floor(ink.XMin * size.X), (int)MathF.Floor(ink.YMin * size.Y));
        var (width, height) = (
            (int)MathF.Ceiling(ink.XMax * size.X) - left,
            (int)MathF.Ceiling(ink.YMax * size.Y) - top
        );
        fixed (stbtt_vertex* outline = points)
            return new GlyphImage(
                left,
                top,
                width,
                height,
                Rasterize(outline, points.Length, size * em, left, top, width, height)
            );

        short Fitted(short y) => (short)MathF.Round(FittedHeight(y * em, size.Y) / em);
    }

    /// <param name="size">Pixels per unit of the points.</param>
    static byte[] Rasterize(stbtt_vertex* points, int count, Vector2 size, int left, int top, int width, int height)
    {
        var cover = new byte[width * height];
        fixed (byte* pixels = cover)
        {
            var bitmap = new stbtt__bitmap
            {
                w = width,
                h = height,
                stride = width,
                pixels = pixels,
            };
            if (cover.Length > 0)
                stbtt_Rasterize(&bitmap, Flatness, points, count, size.X, size.Y, 0, 0, left, top, 1, null);
        }
        return cover;
    }

    /// <summary>
    /// Draws how far each pixel is from the outline: a picture that stays sharp when it is enlarged. Null for a font of
    /// pictures, and for a space.
    /// </summary>
    /// <param name="size">Pixels per em.</param>
    /// <param name="inside">Pixels from the outline at which the picture has its highest value.</param>
    /// <param name="outside">Pixels from the outline at which it reaches zero.</param>
    public GlyphImage? DrawDistances(int glyph, float size, float inside, float outside)
    {
        if (font == null && !hasPen)
            return null;
        var drawing = DrawOutline(glyph, new Vector2(size * DistanceField.Finer), fitRows: false);
        return drawing.Cover.Length == 0 ? null : DistanceField.Measure(drawing, inside, outside);
    }

    float HeightOf(char letter) => GlyphOf(letter) is var glyph and not 0 ? -InkOf(glyph).YMin : 0;

    float FittedHeight(float height, float pixels)
    {
        var (small, capital) = (MathF.Round(smallHeight * pixels) / pixels, MathF.Round(CapHeight * pixels) / pixels);
        return height <= 0 ? height
            : height <= smallHeight ? height * small / smallHeight
            : height <= CapHeight ? Blend.Linear(small, capital, (height - smallHeight) / (CapHeight - smallHeight))
            : height + capital - CapHeight;
    }
}
