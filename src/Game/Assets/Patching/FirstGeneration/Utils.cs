using System.Buffers.Binary;

namespace LibPack;

/// <summary>Packs and unpacks blocks of data, as used by first-generation patches and data files.</summary>
public static class Utils
{
    const int Failed = -1;

    /// <summary>False if the data can't be packed that way; there is no result then.</summary>
    public static bool Compress(ReadOnlySpan<byte> data, out byte[]? packed, CompressionTypes type)
    {
        packed = null;
        switch (type)
        {
            case CompressionTypes.None:
                packed = [.. BitConverter.GetBytes(data.Length), .. data];
                return true;
            case CompressionTypes.LZ4:
                var block = new byte[ulvar_lz4.CompressBound(data.Length)];
                packed = [.. BitConverter.GetBytes(data.Length), .. block.AsSpan(0, ulvar_lz4.Pak(data, block))];
                return true;
            case CompressionTypes.LZMA2:
                var stream = new byte[2 * data.Length + 8192];
                var length = ulvar_lzma.Pak(data, stream);
                packed = length < 0 ? null : stream[..length];
                return packed != null;
            default:
                return false;
        }
    }

    /// <summary>The unpacked length; negative if the data is damaged or the buffer too small.</summary>
    /// <param name="ctx">A context of <see cref="ulvar_zstd"/> to reuse, for callers that unpack much.</param>
    public static int Decompress(ReadOnlySpan<byte> data, Span<byte> outBuf, CompressionTypes type, nint ctx = 0) =>
        type switch
        {
            CompressionTypes.None => Copy(data, outBuf),
            CompressionTypes.ZSTD when ctx == 0 => ulvar_zstd.Decompress(data, outBuf),
            CompressionTypes.ZSTD => ulvar_zstd.Decompress(ctx, data, outBuf),
            CompressionTypes.LZMA2 => ulvar_lzma.Unpak(data, outBuf),
            CompressionTypes.LZ4 when data.Length > sizeof(int) => ulvar_lz4.Unpak(data[sizeof(int)..], outBuf),
            _ => Failed,
        };

    static int Copy(ReadOnlySpan<byte> data, Span<byte> outBuf)
    {
        if (data.Length < sizeof(int))
            return Failed;
        var length = BinaryPrimitives.ReadInt32LittleEndian(data);
        if (length < 0 || length > data.Length - sizeof(int) || length > outBuf.Length)
        {
            Log.Error($"[PACK] buffer - is:{outBuf.Length} need:{length}");
            return Failed;
        }
        data.Slice(sizeof(int), length).CopyTo(outBuf);
        return length;
    }
}
