using System.Buffers.Binary;

namespace Ulvar;

/// <summary>The format in which replies and data files are packed: the size in four bytes, and an LZ4 block.</summary>
public static class LZ4Ash
{
    public const int MaxInputSize = 0x7E000000;

    const int HeaderLength = sizeof(uint);
    const int BestRatio = 255; // the highest possible compression ratio of a block

    /// <summary>The longest possible frame for this many bytes; 0 if there are too many.</summary>
    public static int CompressBound(int size) => size > MaxInputSize ? 0 : size + size / BestRatio + 20;

    public static byte[] Pack(ReadOnlySpan<byte> content)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(content.Length, MaxInputSize);
        var frame = GC.AllocateUninitializedArray<byte>(CompressBound(content.Length));
        BinaryPrimitives.WriteInt32LittleEndian(frame, content.Length);
        return frame[..(HeaderLength + ulvar_lz4.Pak(content, frame.AsSpan(HeaderLength)))];
    }

    /// <exception cref="InvalidDataException">The block is damaged, or too short for the given size.</exception>
    public static byte[] Unpack(ReadOnlySpan<byte> frame)
    {
        if (!BinaryPrimitives.TryReadUInt32LittleEndian(frame, out var size))
            throw new InvalidDataException("A packed frame has no size");
        if (size > MaxInputSize || size > (long)frame.Length * BestRatio)
            throw new InvalidDataException($"A frame of {frame.Length} bytes cannot hold {size}");
        var content = new byte[size];
        if (size > 0 && ulvar_lz4.Unpak(frame[HeaderLength..], content) != size)
            throw new InvalidDataException("A packed block is damaged");
        return content;
    }
}
