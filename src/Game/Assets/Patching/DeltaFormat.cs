namespace Patch2;

/// <summary>A delta: a header with the hash of the result, then copies from the old file and new data.</summary>
public static class DeltaFormat
{
    public const int HeaderLength = 42;

    /// <summary>Followed by the copy's offset in the old file, and its length.</summary>
    public const byte Copy = 0x60;

    /// <summary>Followed by the data's length, and the data.</summary>
    public const byte Data = 0x80;

    static ReadOnlySpan<byte> BeforeHash => "OCTODELTA\u0001\u0004SHA1\u0014\0\0\0"u8;

    static ReadOnlySpan<byte> AfterHash => ">>>"u8;

    public static byte[] Header(ReadOnlySpan<byte> sha1) => [.. BeforeHash, .. sha1, .. AfterHash];

    /// <summary>The SHA-1 hash of the file that the delta produces; empty if the header has none.</summary>
    public static ReadOnlySpan<byte> HashIn(ReadOnlySpan<byte> header) =>
        header.StartsWith(BeforeHash) && header.EndsWith(AfterHash) ? header[BeforeHash.Length..^AfterHash.Length] : [];
}
