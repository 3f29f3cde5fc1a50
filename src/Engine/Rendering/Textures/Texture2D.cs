namespace Vaskel;

public enum PixelFormat
{
    /// <summary>Red, green, blue and alpha, a byte each.</summary>
    Rgba = 0,

    /// <summary>One byte of alpha; the colour reads as white.</summary>
    Alpha = 1,
}

/// <summary>A picture whose pixels can be read and written. Rows run from the bottom up.</summary>
public sealed partial class Texture2D : Texture
{
    /// <summary>The longest side that every supported graphics device accepts.</summary>
    public const int LargestSide = 8192;

    static readonly (int From, int To) noRows = (int.MaxValue, 0);

    byte[] pixels;
    (int From, int To) changedRows = noRows;

    /// <exception cref="ArgumentOutOfRangeException">A side is not from 1 to <see cref="LargestSide"/>.</exception>
    public Texture2D(int width, int height, PixelFormat format = PixelFormat.Rgba, bool mipMaps = false)
    {
        Format = format;
        MipMaps = mipMaps;
        pixels = Allocate(width, height);
    }

    public PixelFormat Format { get; }

    /// <summary>Whether smaller copies are made for distant surfaces.</summary>
    public bool MipMaps { get; }

    /// <summary>Write here, then call <see cref="Changed"/>.</summary>
    public Span<byte> Pixels => pixels;

    public int BytesPerPixel => BytesPerPixelOf(Format);

    /// <summary>Increases when pixels have changed.</summary>
    internal int Version { get; private set; }

    /// <summary>Applies changes to the pixels, from the next draw.</summary>
    public void Changed() => Changed(0, Height);

    /// <summary>The same for some rows; only these are sent to the graphics device again.</summary>
    public void Changed(int firstRow, int rowCount)
    {
        changedRows = (Math.Min(changedRows.From, firstRow), Math.Max(changedRows.To, firstRow + rowCount));
        Version++;
    }

    /// <summary>Replaces the picture with an empty one of another size.</summary>
    public void Resize(int width, int height)
    {
        pixels = Allocate(width, height);
        Changed();
    }

    /// <summary>Writes a rectangle of pixels, row by row.</summary>
    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<byte> values)
    {
        if (x < 0 || y < 0 || width < 0 || height < 0 || x > Width - width || y > Height - height)
            throw new ArgumentOutOfRangeException(nameof(x), $"{width} x {height} at {x}, {y} lies outside of {this}");
        var row = width * BytesPerPixel;
        for (var i = 0; i < height; i++)
            values.Slice(i * row, row).CopyTo(pixels.AsSpan(((y + i) * Width + x) * BytesPerPixel));
        Changed(y, height);
    }

    public Colour GetPixel(int x, int y)
    {
        var at = (y * Width + x) * BytesPerPixel;
        return Format == PixelFormat.Alpha
            ? new Colour(1, 1, 1, pixels[at] / 255f)
            : new Colour(pixels[at] / 255f, pixels[at + 1] / 255f, pixels[at + 2] / 255f, pixels[at + 3] / 255f);
    }

    /// <summary>The rows that have changed since the last call.</summary>
    internal (int From, int To) TakeChangedRows()
    {
        (var rows, changedRows) = (changedRows, noRows);
        return rows;
    }

    internal static int BytesPerPixelOf(PixelFormat format) => format == PixelFormat.Alpha ? 1 : 4;

    byte[] Allocate(int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(width, LargestSide);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(height, LargestSide);
        (Width, Height) = (width, height);
        return new byte[width * height * BytesPerPixel];
    }
}
