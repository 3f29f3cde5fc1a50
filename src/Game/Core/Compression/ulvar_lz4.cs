using K4os.Compression.LZ4;

/// <summary>Packs and unpacks single LZ4 blocks: quick, and less small than the other kinds.</summary>
public static class ulvar_lz4
{
    /// <summary>The packed size; 0 when the destination is too small.</summary>
    public static int Pak(ReadOnlySpan<byte> source, Span<byte> destination) =>
        Math.Max(0, LZ4Codec.Encode(source, destination));

    /// <summary>Packs smaller and more slowly.</summary>
    /// <param name="compressionLevel">From 3 to 12.</param>
    public static int PakHc(ReadOnlySpan<byte> source, Span<byte> destination, int compressionLevel) =>
        Math.Max(0, LZ4Codec.Encode(source, destination, (LZ4Level)Math.Clamp(compressionLevel, 3, 12)));

    /// <summary>The most that so many bytes may need when they are packed.</summary>
    public static int CompressBound(int size) => LZ4Codec.MaximumOutputSize(size);

    /// <summary>The unpacked size; negative when the data is damaged or the destination too small.</summary>
    public static int Unpak(ReadOnlySpan<byte> source, Span<byte> destination) => LZ4Codec.Decode(source, destination);
}
