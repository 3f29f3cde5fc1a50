using SharpCompress.Compressors.LZMA;

/// <summary>Packs and unpacks plain LZMA2 data without a header: slow, but the smallest of all formats.</summary>
public static class ulvar_lzma
{
    const int Failed = -1;

    public delegate int Unpacker(ReadOnlySpan<byte> source, Span<byte> destination);

    /// <summary>Returns the packed size, or -1 if the destination is too small or this machine can't pack.</summary>
    public static int Pak(ReadOnlySpan<byte> source, Span<byte> destination)
    {
        try
        {
            return LzmaLibrary.TryPack(source, destination, out var size) ? size : Failed;
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Error($"[LZMA] This machine can't pack; the data stays as it is: {error.Message}");
            return Failed;
        }
    }

    /// <summary>Returns the unpacked size, or -1 if the data is damaged or the destination too small.</summary>
    public static unsafe int Unpak(ReadOnlySpan<byte> source, Span<byte> destination)
    {
        try
        {
            fixed (byte* start = source)
            {
                using var packed = new PackedData(start, source.Length);
                return Unpack(packed, destination);
            }
        }
        catch (Exception error)
        {
            Log.Error($"[LZMA] {source.Length} bytes don't unpack; they are not used: {error.Message}");
            return Failed;
        }
    }

    /// <summary>The function that unpacks packed fonts.</summary>
    public static Unpacker Lzma2UncompressFontFunc() => Unpak;

    static int Unpack(Stream packed, Span<byte> destination)
    {
        using var unpacked = new LzmaStream(
            [DictionaryCode(destination.Length)],
            packed,
            -1,
            -1,
            presetDictionary: null,
            isLzma2: true
        );
        var size = unpacked.ReadAtLeast(destination, destination.Length, throwOnEndOfStream: false);
        if (size == destination.Length && unpacked.ReadByte() >= 0)
            throw new InvalidDataException($"more than {destination.Length} bytes come out");
        return size;
    }

    /// <summary>The smallest dictionary size that covers the whole output, in LZMA2's encoding.</summary>
    static byte DictionaryCode(int size)
    {
        byte code = 0;
        while ((2L | (code & 1L)) << (code / 2 + 11) < size)
            code++;
        return code;
    }

    /// <summary>Throws if the data ends too early, because the library would go on reading for ever.</summary>
    sealed unsafe class PackedData(byte* start, int length) : UnmanagedMemoryStream(start, length)
    {
        public override int ReadByte() =>
            base.ReadByte() is >= 0 and var value ? value : throw new EndOfStreamException();

        public override int Read(byte[] buffer, int offset, int count) =>
            base.Read(buffer, offset, count) is > 0 and var read ? read : throw new EndOfStreamException();
    }
}
