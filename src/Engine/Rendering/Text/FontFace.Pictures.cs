/*
 * Opens font files and draws glyphs that have their own colours. Open picks one of three routes:
 * PNG pictures, plain outlines drawn by HarfBuzz, or painted layers whose outlines StbTrueType
 * reads. Draw then calls DrawPicture for the first, and for the others DrawPainting, whose null
 * means that the glyph is drawn as a plain outline. Both colour routes end in Write, which stores
 * premultiplied colours as four bytes per pixel.
 */
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using StbImageSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Vaskel;

// Fonts with their own colours, such as those for emoji: a PNG file for each glyph, or layers of outlines.
public sealed unsafe partial class FontFace
{
    const string HarfBuzz = "libHarfBuzzSharp";
    const int BytesPerPixel = 4;

    /// <summary>
    /// Open sets it after the constructor has run, so the heights of letters are still measured
    /// with StbTrueType's boxes; afterwards InkOf asks HarfBuzz.
    /// </summary>
    bool isPainted; // whether some glyphs are outlines in several colours

    /// <summary>A font of pictures, or one whose outlines HarfBuzz draws.</summary>
    FontFace(Font shaper, int unitsPerEm, bool hasPen)
    {
        (Shaper, em, this.hasPen) = (shaper, 1f / unitsPerEm, hasPen);
        // HarfBuzz's descender is negative below the base line: -512 of 2048 units gives a Descent
        // of 0.25. Without extents both stay 0.
        if (shaper.TryGetHorizontalFontExtents(out var extents))
            (Ascent, Descent) = (extents.Ascender * em, -extents.Descender * em);
        if (hasPen)
            (CapHeight, smallHeight) = (HeightOf('H'), HeightOf('x'));
    }

    /// <summary>Reads a font; null if it has no glyphs.</summary>
    /// <param name="strong">Whether to embolden its letters; for a typeface that has no bold file.</param>
    /// <exception cref="IOException">The file can't be read.</exception>
    public static FontFace? Open(string path, bool strong = false)
    {
        // HarfBuzz counts references, so a font made here keeps its face and data after these two
        // are disposed of.
        using (var file = Blob.FromFile(path))
        using (var face = new Face(file, 0))
        {
            // Tested first, so pictures win in a font that also has layers. Boldness applies only
            // to plain outlines.
            if (face.HasColorPng)
                return new FontFace(new Font(face), face.UnitsPerEm, hasPen: false);
            if (!face.HasColorLayers && HasPaintings(face.Handle) == 0)
                return OpenWithPen(face, strong);
        }
        // StbTrueType works on the whole file in memory, unlike HarfBuzz above.
        var read = Read(File.ReadAllBytes(path));
        read?.isPainted = true;
        return read;
    }

    /// <summary>
    /// HarfBuzz's y points upwards and its height is negative, so both change sign. With 2000 units
    /// per em, a bearing of 1500 and a height of -1800 give a box from -0.75 to 0.15.
    /// </summary>
    Rect PictureBox(int glyph) =>
        Shaper.TryGetGlyphExtents((uint)glyph, out var box)
            ? new Rect(box.XBearing * em, -box.YBearing * em, box.Width * em, -box.Height * em)
            : default;

    GlyphImage DrawPicture(int glyph, Vector2 size)
    {
        // The blob is the caller's to release, hence the finally. It is empty if the glyph has no
        // picture.
        var blob = ReferencePng(Shaper.Handle, (uint)glyph);
        try
        {
            var data = GetData(blob, out var length);
            var (box, file) = (PictureBox(glyph), new ReadOnlySpan<byte>(data, (int)length).ToArray());
            // Edges are rounded, not the width, so each falls on its nearest pixel: from 2.6 to
            // 13.4 becomes 3 to 13, 10 pixels wide.
            var (left, top) = ((int)MathF.Round(box.X * size.X), (int)MathF.Round(box.Y * size.Y));
            var (width, height) = (
                (int)MathF.Round(box.XMax * size.X) - left,
                (int)MathF.Round(box.YMax * size.Y) - top
            );
            if (file.Length == 0 || width <= 0 || height <= 0)
                return GlyphImage.Empty;
            // Asks for four channels whatever the file has, as Resample counts on four bytes per
            // pixel.
            var picture = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            return new GlyphImage(left, top, width, height, Resample(picture, width, height), InColour: true);
        }
        catch (Exception error) when (error is InvalidOperationException or IndexOutOfRangeException)
        {
            return GlyphImage.Empty; // a damaged picture
        }
        finally
        {
            Release(blob);
        }
    }

    /// <summary>Each new pixel is the mean of all pixels that fall on it.</summary>
    static byte[] Resample(ImageResult picture, int width, int height)
    {
        var pixels = new byte[width * height * BytesPerPixel];
        for (var y = 0; y < height; y++)
        {
            var (top, bottom) = Covered(y, height, picture.Height);
            for (var x = 0; x < width; x++)
            {
                var (left, right) = Covered(x, width, picture.Width);
                var sum = Vector4.Zero;
                for (var row = top; row < bottom; row++)
                {
                    for (var column = left; column < right; column++)
                        sum += ColourAt(picture.Data.AsSpan((row * picture.Width + column) * BytesPerPixel));
                }
                // The colours are already multiplied by alpha, so transparent pixels don't tint
                // the mean.
                Write(sum / ((bottom - top) * (right - left)), pixels.AsSpan((y * width + x) * BytesPerPixel));
            }
        }
        return pixels;

        // The source pixels from the first number up to, not including, the second. Shrinking 10
        // to 3, pixel 1 covers 3 to 5. Enlarging 4 to 10, it would cover none, so the maximum
        // gives it pixel 0; the mean thus never divides by zero.
        static (int, int) Covered(int at, int length, int source) =>
            (at * source / length, Math.Max((at + 1) * source / length, at * source / length + 1));

        // Scales to 0 to 1 and premultiplies: a channel of 200 with alpha 128 becomes 0.39, and
        // the alpha 0.50.
        static Vector4 ColourAt(ReadOnlySpan<byte> pixel) =>
            new Vector4(pixel[0], pixel[1], pixel[2], byte.MaxValue) * (pixel[3] / (255f * 255f));
    }

    /// <summary>Null for a glyph of a single colour.</summary>
    GlyphImage? DrawPainting(int glyph, Vector2 size)
    {
        if (!isPainted)
            return null;
        var ink = InkOf(glyph);
        // Rounded outwards, so that pixels covered only in part are kept.
        var (left, top) = ((int)MathF.Floor(ink.XMin * size.X), (int)MathF.Floor(ink.YMin * size.Y));
        var (right, bottom) = ((int)MathF.Ceiling(ink.XMax * size.X), (int)MathF.Ceiling(ink.YMax * size.Y));
        var (width, height) = (right - left, bottom - top);
        if (
            GlyphPainting.Paint(Shaper.Handle, glyph, (left, top, width, height), size * em, DrawCover)
            is not { } colours
        )
            return null;
        var pixels = new byte[colours.Length * BytesPerPixel];
        for (var i = 0; i < colours.Length; i++)
            Write(colours[i], pixels.AsSpan(i * BytesPerPixel));
        return new GlyphImage(left, top, width, height, pixels, InColour: true);

        // GlyphPainting gets this as a callback. It fills cover, row by row over the same
        // rectangle as the image, with shares from 0 to 1.
        void DrawCover(int outline, Matrix3x2 place, float[] cover)
        {
            // Place yields pixels, which whole numbers would make too coarse. In steps of 1/32,
            // 10.3 is stored as 330, or 10.3125; Rasterize divides the factor out again. A short
            // then reaches about 1023 pixels either way.
            const float Finer = 32; // points have integer coordinates
            stbtt_vertex* points;
            var count = stbtt_GetGlyphShape(font, outline, &points);
            // Changes StbTrueType's allocated copy in place, so the font's data stays as it is; it
            // must be rasterized before it is freed.
            foreach (ref var point in new Span<stbtt_vertex>(points, count))
            {
                (point.x, point.y) = Moved(point.x, point.y);
                (point.cx, point.cy) = Moved(point.cx, point.cy);
                (point.cx1, point.cy1) = Moved(point.cx1, point.cy1);
            }
            var drawn = Rasterize(points, count, new Vector2(1 / Finer), left, top, width, height);
            stbtt_FreeShape(font, points);
            for (var i = 0; i < cover.Length; i++)
                cover[i] = drawn[i] / 255f;

            (short, short) Moved(short x, short y)
            {
                var moved = Vector2.Transform(new Vector2(x, y), place) * Finer;
                return ((short)MathF.Round(moved.X), (short)MathF.Round(moved.Y));
            }
        }
    }

    static void Write(Vector4 colour, Span<byte> pixel)
    {
        // Clamped first, since a value outside 0 to 1 wouldn't fit a byte.
        for (var i = 0; i < BytesPerPixel; i++)
            pixel[i] = (byte)MathF.Round(Math.Clamp(colour[i], 0, 1) * 255);
    }

    [LibraryImport(HarfBuzz, EntryPoint = "hb_ot_color_has_paint")]
    private static partial int HasPaintings(nint face);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_ot_color_glyph_reference_png")]
    private static partial nint ReferencePng(nint font, uint glyph);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_blob_get_data")]
    private static partial byte* GetData(nint blob, out uint length);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_blob_destroy")]
    private static partial void Release(nint blob);
}
