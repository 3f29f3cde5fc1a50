namespace LibPack;

/// <summary>How a block of data is packed.</summary>
public enum CompressionTypes
{
    /// <summary>Not packed: the length, then the data.</summary>
    None = 0,
    ZSTD = 1,
    LZMA2 = 2,

    /// <summary>The unpacked length, then an LZ4 block.</summary>
    LZ4 = 3,

    // These two aren't supported.
    Brotli = 4,
    ZSTDStr = 5,
}
