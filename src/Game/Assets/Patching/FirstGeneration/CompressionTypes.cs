namespace LibPack;

/// <summary>How a block of data is packed.</summary>
public enum CompressionTypes
{
    /// <summary>Not at all: the length, then the data.</summary>
    None = 0,
    ZSTD = 1,
    LZMA2 = 2,

    /// <summary>The unpacked length, then an LZ4 block.</summary>
    LZ4 = 3,

    // Nothing here packs or unpacks these two.
    Brotli = 4,
    ZSTDStr = 5,
}
