/*
 * Moves pictures between image files and the pixel array. Files start with the top row but the
 * array with the bottom one, so both directions flip the rows. Load ends with a usable picture
 * either way, as any failure leads to ShowPattern.
 */
using StbImageSharp;
using StbImageWriteSharp;

namespace Vaskel;

public sealed partial class Texture2D
{
    /// <summary>
    /// Loads the picture from a PNG or JPEG file, including its size. A damaged or oversized file is reported under the
    /// texture's name, and replaced by a conspicuous pattern.
    /// </summary>
    public bool Load(byte[] file)
    {
        try
        {
            // Reads only the header first, so that an oversized picture is refused before it is
            // decoded.
            using var stream = new MemoryStream(file);
            if (ImageInfo.FromStream(stream) is not { } info)
                throw new InvalidDataException("the file holds no picture that we know");
            if (info.Width > LargestSide || info.Height > LargestSide)
                throw new InvalidDataException($"{info.Width} x {info.Height} pixels are too many");
            var image = ImageResult.FromMemory(file, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
            // Must come first: it allocates the pixels and sets the Width and Height that
            // TakeFromTop goes by.
            Resize(image.Width, image.Height);
            TakeFromTop(image.Data);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"[TEXTURE] {Name} can't be read: {error.Message}; a pattern stands in", this);
            ShowPattern();
            return false;
        }
    }

    /// <summary>A conspicuous pattern.</summary>
    internal static Texture2D MakePattern()
    {
        var texture = new Texture2D(8, 8);
        texture.ShowPattern();
        return texture;
    }

    public byte[] EncodePng()
    {
        using var stream = new MemoryStream();
        var rows = new byte[pixels.Length];
        var row = Width * BytesPerPixel;
        for (var i = 0; i < Height; i++)
            pixels.AsSpan(i * row, row).CopyTo(rows.AsSpan((Height - 1 - i) * row));
        // With one byte per pixel, alpha is written as brightness.
        var components =
            Format == PixelFormat.Alpha
                ? StbImageWriteSharp.ColorComponents.Grey
                : StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha;
        new ImageWriter().WritePng(rows, Width, Height, components, stream);
        return stream.ToArray();
    }

    void TakeFromTop(byte[] image)
    {
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                // The decoded picture has four bytes per pixel in either format. With a Height of
                // 4, row 0 here comes from row 3 there.
                var from = image.AsSpan(((Height - 1 - y) * Width + x) * 4, 4);
                if (Format == PixelFormat.Alpha)
                    pixels[y * Width + x] = from[3];
                else
                    from.CopyTo(pixels.AsSpan((y * Width + x) * 4));
            }
        }
        Changed();
    }

    void ShowPattern()
    {
        Resize(8, 8);
        for (var i = 0; i < pixels.Length; i++)
        {
            var (x, y) = (i / BytesPerPixel % 8, i / BytesPerPixel / 8);
            // Squares of 2 x 2 pixels alternate: x = 2, y = 0 gives 1, which is dark.
            var bright = ((x / 2 + y / 2) & 1) == 0;
            // In colour, this makes opaque magenta and black, as green stays 0 and alpha 255. With
            // one byte per pixel the remainder is 0, so squares are fully opaque or clear.
            pixels[i] = (byte)(i % BytesPerPixel == 3 || (bright && i % BytesPerPixel != 1) ? 255 : 0);
        }
        Changed();
    }
}
