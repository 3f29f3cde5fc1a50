using K4os.Compression.LZ4;

/// <summary>Packs and unpacks single LZ4 blocks: quick, and less small than the other kinds.</summary>
public static class ulvar_lz4
{
    const byte EmptyBlock = 0;

    /// <summary>The packed size; 0 when the destination is too small.</summary>
    public static int Pak(ReadOnlySpan<byte> source, Span<byte> destination) =>
        Pack(source, destination, LZ4Level.L00_FAST);

    /// <summary>Packs smaller and more slowly.</summary>
    /// <param name="compressionLevel">From 3 to 12.</param>
    public static int PakHc(ReadOnlySpan<byte> source, Span<byte> destination, int compressionLevel) =>
        Pack(source, destination, (LZ4Level)Math.Clamp(compressionLevel, 3, 12));

    /// <summary>The most that so many bytes may need when they are packed.</summary>
    public static int CompressBound(int size) => LZ4Codec.MaximumOutputSize(size);

    /// <summary>The unpacked size; negative when the data is damaged or the destination too small.</summary>
    public static int Unpak(ReadOnlySpan<byte> source, Span<byte> destination) =>
        source switch
        {
            [] => -1,
            [EmptyBlock] => 0,
            _ => LZ4Codec.Decode(source, destination),
        };

    static int Pack(ReadOnlySpan<byte> source, Span<byte> destination, LZ4Level level)
    {
        if (!source.IsEmpty || destination.IsEmpty)
            return Math.Max(0, LZ4Codec.Encode(source, destination, level));
        destination[0] = EmptyBlock; // the library makes no block of nothing
        return 1;
    }
}
