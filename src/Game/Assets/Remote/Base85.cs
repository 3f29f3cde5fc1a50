using System.Buffers.Binary;

namespace Ulvar;

/// <summary>
/// Writes bytes as printable text that needs no escaping in JSON or addresses: five characters for four bytes, the lowest
/// digit first. The rest of one to three bytes has as many digits as it needs, and padding for the bytes that it lacks.
/// </summary>
public static class Base85
{
    const int GroupLength = 5;
    const byte Padding = (byte)'>';

    static ReadOnlySpan<byte> Digits =>
        "!$()*,-./0123456789:=?@ABCDEFGHIJKLMNOPQRSTUVWXYZ[<]^_`abcdefghijklmnopqrstuvwxyz{|}~"u8;

    public static byte[] Encode(ReadOnlySpan<byte> bytes)
    {
        var text = new List<byte>(bytes.Length / sizeof(uint) * GroupLength + 2 * GroupLength);
        for (; bytes.Length >= sizeof(uint); bytes = bytes[sizeof(uint)..])
            Write(text, BinaryPrimitives.ReadUInt32BigEndian(bytes), leastDigits: GroupLength);
        if (bytes.Length == 0)
            return [.. text];
        var rest = 0u;
        foreach (var value in bytes)
            rest = rest << 8 | value;
        Write(text, rest, leastDigits: 1);
        text.AddRange(Enumerable.Repeat(Padding, sizeof(uint) - bytes.Length));
        return [.. text];
    }

    /// <exception cref="OverflowException">The text has other characters, or more padding than a rest can need.</exception>
    public static byte[] Decode(ReadOnlySpan<byte> text)
    {
        var bytes = new List<byte>(text.Length / GroupLength * sizeof(uint) + sizeof(uint));
        while (text.Length > 0)
        {
            var group = text[..Math.Min(GroupLength, text.Length)];
            text = text[group.Length..];
            var digits = group.TrimEnd(Padding);
            var missing = group.Length - digits.Length;
            if (digits.Length == 0 || missing >= sizeof(uint) || (missing > 0 && text.Length > 0))
                throw new OverflowException("There is padding where none can be");
            var value = Read(digits);
            for (var i = sizeof(uint) - 1 - missing; i >= 0; i--)
                bytes.Add((byte)(value >> (8 * i)));
        }
        return [.. bytes];
    }

    static void Write(List<byte> text, uint value, int leastDigits)
    {
        for (var digit = 0; digit < leastDigits || value > 0; digit++, value /= (uint)Digits.Length)
            text.Add(Digits[(int)(value % (uint)Digits.Length)]);
    }

    static uint Read(ReadOnlySpan<byte> digits)
    {
        var value = 0u;
        for (var i = digits.Length - 1; i >= 0; i--)
        {
            var digit = Digits.IndexOf(digits[i]);
            value = checked(value * (uint)Digits.Length + (uint)digit);
        }
        return value;
    }
}
