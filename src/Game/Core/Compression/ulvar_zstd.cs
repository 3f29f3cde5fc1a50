using ZstdSharp.Unsafe;
using static ZstdSharp.Unsafe.Methods;

/// <summary>Unpacks Zstandard data, either whole or in pieces as they arrive.</summary>
public static unsafe class ulvar_zstd
{
    const int Failed = -1;

    /// <summary>Returns the unpacked size; negative if the data is damaged or the destination too small.</summary>
    public static int Decompress(ReadOnlySpan<byte> source, Span<byte> destination)
    {
        fixed (byte* from = source)
        fixed (byte* to = destination)
            return (int)ZSTD_decompress(to, (nuint)destination.Length, from, (nuint)source.Length);
    }

    /// <summary>A reusable context for callers that unpack often, who have to free it in the end.</summary>
    public static nint DecompressContextAlloc() => (nint)ZSTD_createDCtx();

    /// <summary>Returns whether this failed.</summary>
    public static bool DecompressContextFree(nint dCtx) => DidError(ZSTD_freeDCtx((ZSTD_DCtx_s*)dCtx));

    public static int Decompress(nint dCtx, ReadOnlySpan<byte> source, Span<byte> destination)
    {
        fixed (byte* from = source)
        fixed (byte* to = destination)
        {
            return (int)ZSTD_decompressDCtx(
                (ZSTD_DCtx_s*)dCtx,
                to,
                (nuint)destination.Length,
                from,
                (nuint)source.Length
            );
        }
    }

    /// <summary>The state for unpacking in pieces. Free it with <see cref="DecompressStreamFree"/>.</summary>
    public static ZstdDecompressStream? DecompressStreamAlloc()
    {
        var stream = new ZstdDecompressStream(ZSTD_createDStream());
        return DecompressInit(stream) ? stream : null;
    }

    /// <summary>Starts again with other data.</summary>
    public static bool DecompressInit(ZstdDecompressStream stream)
    {
        if (DidError(ZSTD_initDStream(stream.Context)))
            return false;
        stream.Input.Position = stream.Output.Position = 0;
        stream.IsAtEndOfFrame = false;
        return true;
    }

    /// <summary>
    /// Unpacks the next piece. The stream's positions show how far it has got in the source and the destination.
    /// </summary>
    /// <param name="decompressSize">The most bytes that this call may add to the destination.</param>
    /// <returns>0, or -1 if the data is damaged.</returns>
    public static int Decompress(
        ZstdDecompressStream stream,
        ReadOnlySpan<byte> source,
        Span<byte> destination,
        int decompressSize
    )
    {
        fixed (byte* from = source)
        fixed (byte* to = destination)
        {
            var end = Math.Min((long)stream.Output.Position + Math.Max(0, decompressSize), destination.Length);
            var output = new ZSTD_outBuffer_s
            {
                dst = to,
                size = (nuint)end,
                pos = (nuint)stream.Output.Position,
            };
            var input = new ZSTD_inBuffer_s
            {
                src = from,
                size = (nuint)source.Length,
                pos = (nuint)stream.Input.Position,
            };
            var result = ZSTD_decompressStream(stream.Context, &output, &input);
            if (result == 0 || (int)input.pos != stream.Input.Position)
                stream.IsAtEndOfFrame = result == 0;
            stream.Input.Position = (int)input.pos;
            stream.Output.Position = (int)output.pos;
            return DidError(result) ? Failed : 0;
        }
    }

    /// <summary>Returns whether this failed.</summary>
    public static bool DecompressStreamFree(ZstdDecompressStream stream) => DidError(ZSTD_freeDStream(stream.Context));

    /// <summary>Whether a result from the library is an error. As a signed number, it is then negative.</summary>
    public static bool DidError(nuint code) => ZSTD_isError(code);

    /// <summary>How far a stream has got in its source or destination.</summary>
    public struct ZstdBuffer
    {
        public int Position;
    }

    /// <summary>The state for data that is unpacked in pieces.</summary>
    public sealed class ZstdDecompressStream
    {
        internal readonly ZSTD_DCtx_s* Context;
        public ZstdBuffer Input;
        public ZstdBuffer Output;

        internal ZstdDecompressStream(ZSTD_DCtx_s* context) => Context = context;

        /// <summary>Whether the data read so far ends with a complete frame. Any checksum was correct.</summary>
        public bool IsAtEndOfFrame { get; internal set; }
    }
}
