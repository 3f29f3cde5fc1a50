using System.Runtime.InteropServices;
using HarfBuzzSharp;
using StbImageSharp;

namespace Vaskel;

// Fonts that bring their own colours, as those for emoji do: a PNG file for each glyph, or outlines one above the other.
public sealed unsafe partial class FontFace
{
    const string HarfBuzz = "libHarfBuzzSharp";
    const int MostLayers = 64;
    const int BytesPerPixel = 4;

    HBColor[] palette = []; // read with the shaper

    FontFace(Font pictures, int unitsPerEm)
    {
        (Shaper, em) = (pictures, 1f / unitsPerEm);
        if (pictures.TryGetHorizontalFontExtents(out var extents))
            (Ascent, Descent) = (extents.Ascender * em, -extents.Descender * em);
    }

    /// <summary>Reads a font without loading all of its file, which is large in a font of pictures.</summary>
    /// <exception cref="IOException">The file can't be read.</exception>
    public static FontFace? Open(string path)
    {
        using (var file = Blob.FromFile(path))
        using (var face = new Face(file, 0))
        {
            if (face.HasColorPng)
                return new FontFace(new Font(face), face.UnitsPerEm);
        }
        return Read(File.ReadAllBytes(path));
    }

    Rect PictureBox(int glyph) =>
        Shaper.TryGetGlyphExtents((uint)glyph, out var box)
            ? new Rect(box.XBearing * em, -box.YBearing * em, box.Width * em, -box.Height * em)
            : default;

    GlyphImage DrawPicture(int glyph, Vector2 size)
    {
        var blob = ReferencePng(Shaper.Handle, (uint)glyph);
        try
        {
            var data = GetData(blob, out var length);
            var (box, file) = (PictureBox(glyph), new ReadOnlySpan<byte>(data, (int)length).ToArray());
            var (left, top) = ((int)MathF.Round(box.X * size.X), (int)MathF.Round(box.Y * size.Y));
            var (width, height) = (
                (int)MathF.Round(box.XMax * size.X) - left,
                (int)MathF.Round(box.YMax * size.Y) - top
            );
            if (file.Length == 0 || width <= 0 || height <= 0)
                return GlyphImage.Empty;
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

    /// <summary>The mean of all pixels that fall on each new one.</summary>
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
                Write(sum / ((bottom - top) * (right - left)), pixels.AsSpan((y * width + x) * BytesPerPixel));
            }
        }
        return pixels;

        static (int, int) Covered(int at, int length, int source) =>
            (at * source / length, Math.Max((at + 1) * source / length, at * source / length + 1));

        static Vector4 ColourAt(ReadOnlySpan<byte> pixel) =>
            new Vector4(pixel[0], pixel[1], pixel[2], byte.MaxValue) * (pixel[3] / (255f * 255f));
    }

    /// <summary>None for a glyph of one colour.</summary>
    GlyphImage? DrawLayers(int glyph, Vector2 size)
    {
        var face = GetFace(Shaper.Handle);
        if (palette.Length == 0)
            return null;
        var layers = stackalloc Layer[MostLayers];
        uint count = MostLayers;
        GetLayers(face, (uint)glyph, 0, &count, layers);
        if (count == 0)
            return null;

        var drawn = new (GlyphImage Image, Vector4 Colour)[count];
        var (left, top, right, bottom) = (int.MaxValue, int.MaxValue, int.MinValue, int.MinValue);
        for (var i = 0; i < count; i++)
        {
            var image = DrawOutline((int)layers[i].Glyph, size, fitRows: false);
            drawn[i] = (image, ColourOf(layers[i]));
            if (image.Cover.Length == 0)
                continue;
            (left, top) = (Math.Min(left, image.Left), Math.Min(top, image.Top));
            (right, bottom) = (Math.Max(right, image.Left + image.Width), Math.Max(bottom, image.Top + image.Height));
        }
        if (left > right)
            return GlyphImage.Empty;

        var (width, height) = (right - left, bottom - top);
        var pixels = new byte[width * height * BytesPerPixel];
        foreach (var (image, colour) in drawn)
        {
            for (var i = 0; i < image.Cover.Length; i++)
            {
                var (x, y) = (image.Left - left + i % image.Width, image.Top - top + i / image.Width);
                var pixel = pixels.AsSpan((y * width + x) * BytesPerPixel);
                var paint = colour * (image.Cover[i] / 255f);
                Write(paint + new Vector4(pixel[0], pixel[1], pixel[2], pixel[3]) / 255f * (1 - paint.W), pixel);
            }
        }
        return new GlyphImage(left, top, width, height, pixels, InColour: true);
    }

    /// <summary>A layer may ask for the text's own colour; with others around it, that is white.</summary>
    Vector4 ColourOf(in Layer layer)
    {
        if (layer.Colour >= palette.Length)
            return Vector4.One;
        var bits = (uint)palette[layer.Colour]; // from the highest byte: blue, green, red, alpha
        var (red, green, blue, alpha) = (bits >> 8 & 0xFF, bits >> 16 & 0xFF, bits >> 24, bits & 0xFF);
        return new Vector4(red, green, blue, byte.MaxValue) * (alpha / (255f * 255f));
    }

    static void Write(Vector4 colour, Span<byte> pixel)
    {
        for (var i = 0; i < BytesPerPixel; i++)
            pixel[i] = (byte)MathF.Round(Math.Clamp(colour[i], 0, 1) * 255);
    }

    [LibraryImport(HarfBuzz, EntryPoint = "hb_font_get_face")]
    private static partial nint GetFace(nint font);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_ot_color_glyph_reference_png")]
    private static partial nint ReferencePng(nint font, uint glyph);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_ot_color_glyph_get_layers")]
    private static partial uint GetLayers(nint face, uint glyph, uint first, uint* count, Layer* layers);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_blob_get_data")]
    private static partial byte* GetData(nint blob, out uint length);

    [LibraryImport(HarfBuzz, EntryPoint = "hb_blob_destroy")]
    private static partial void Release(nint blob);

    [StructLayout(LayoutKind.Sequential)]
    readonly struct Layer
    {
        public readonly uint Glyph;
        public readonly uint Colour; // its number in the palette
    }
}
