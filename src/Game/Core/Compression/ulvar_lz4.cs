using K4os.Compression.LZ4;

/// <summary>Packs and unpacks single LZ4 blocks: fast, but larger than the other formats.</summary>
public static class ulvar_lz4
{
    const byte EmptyBlock = 0;

    /// <summary>Returns the packed size; 0 if the destination is too small.</summary>
    public static int Pak(ReadOnlySpan<byte> source, Span<byte> destination) =>
        Pack(source, destination, LZ4Level.L00_FAST);

    /// <summary>Packs to a smaller size, more slowly.</summary>
    /// <param name="compressionLevel">From 3 to 12.</param>
    public static int PakHc(ReadOnlySpan<byte> source, Span<byte> destination, int compressionLevel) =>
        Pack(source, destination, (LZ4Level)Math.Clamp(compressionLevel, 3, 12));

    /// <summary>The largest size that this many bytes can have when packed.</summary>
    public static int CompressBound(int size) => LZ4Codec.MaximumOutputSize(size);

    /// <summary>Returns the unpacked size; negative if the data is damaged or the destination too small.</summary>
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
        destination[0] = EmptyBlock; // the library can't pack empty data
        return 1;
    }
}
