using System.Buffers.Binary;

/// <summary>A text file that can't be read at a glance. This isn't encryption: there is no key.</summary>
static class ScrambledFile
{
    const ushort FirstMask = 0x5A17;
    const ushort FirstOffset = 0x31C9;
    const ushort OffsetStep = 0x9E37;

    public static void Write(string file, string text)
    {
        var bytes = new byte[2 * text.Length];
        int mask = FirstMask;
        for (var i = 0; i < text.Length; i++)
        {
            mask ^= text[i] ^ (i + 1);
            BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(2 * i), (ushort)(mask ^ OffsetAt(i)));
        }
        File.WriteAllBytes(file, bytes);
    }

    /// <exception cref="EndOfStreamException">The file ends in the middle of a character.</exception>
    public static string Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        if (bytes.Length % 2 != 0)
            throw new EndOfStreamException($"{Path.GetFileName(file)} is cut short");
        var text = new char[bytes.Length / 2];
        int mask = FirstMask;
        for (var i = 0; i < text.Length; i++)
        {
            var next = BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(2 * i)) ^ OffsetAt(i);
            text[i] = (char)(next ^ mask ^ (i + 1));
            mask = next;
        }
        return new string(text);
    }

    static ushort OffsetAt(int index) => (ushort)(FirstOffset + index * OffsetStep);
}
