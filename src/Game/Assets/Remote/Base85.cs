using System.Buffers.Binary;

namespace Ulvar;

/// <summary>
/// Encodes bytes as printable text that needs no escaping in JSON or addresses: five characters for four bytes, the
/// lowest digit first. A remainder of one to three bytes has only the digits that it needs, plus padding for the
/// missing bytes.
/// </summary>
public static class Base85
{
    const int GroupLength = 5;
    const uint Radix = 85;
    const byte Padding = (byte)'>';

    // The value of each character; -1 if it isn't a digit.
    static readonly int[] digitValues = [.. Enumerable.Range(0, 256).Select(static c => Digits.IndexOf((byte)c))];

    static ReadOnlySpan<byte> Digits =>
        "!$()*,-./0123456789:=?@ABCDEFGHIJKLMNOPQRSTUVWXYZ[<]^_`abcdefghijklmnopqrstuvwxyz{|}~"u8;

    public static byte[] Encode(ReadOnlySpan<byte> bytes)
    {
        var (groups, restLength) = int.DivRem(bytes.Length, sizeof(uint));
        var rest = 0u;
        foreach (var value in bytes[^restLength..])
            rest = rest << 8 | value;
        var (restDigits, padding) = restLength > 0 ? (DigitsOf(rest), sizeof(uint) - restLength) : (0, 0);
        var text = new byte[groups * GroupLength + restDigits + padding];
        for (var i = 0; i < groups; i++)
            Write(
                text.AsSpan(i * GroupLength, GroupLength),
                BinaryPrimitives.ReadUInt32BigEndian(bytes[(i * sizeof(uint))..])
            );
        Write(text.AsSpan(groups * GroupLength, restDigits), rest);
        text.AsSpan(^padding..).Fill(Padding);
        return text;
    }

    /// <exception cref="OverflowException">The text has other characters, or an impossible ending.</exception>
    public static byte[] Decode(ReadOnlySpan<byte> text)
    {
        var digits = text.TrimEnd(Padding);
        var padding = text.Length - digits.Length;
        var (groups, restDigits) = int.DivRem(digits.Length, GroupLength);
        if (padding >= sizeof(uint) || padding > 0 != restDigits > 0)
            throw new OverflowException("The padding does not fit the last digits");
        var bytes = new byte[groups * sizeof(uint) + (padding > 0 ? sizeof(uint) - padding : 0)];
        for (var i = 0; i < groups; i++)
            BinaryPrimitives.WriteUInt32BigEndian(
                bytes.AsSpan(i * sizeof(uint)),
                Read(digits.Slice(i * GroupLength, GroupLength))
            );
        var rest = Read(digits[^restDigits..]);
        for (var i = bytes.Length - 1; i >= groups * sizeof(uint); i--, rest >>= 8)
            bytes[i] = (byte)rest;
        return bytes;
    }

    static int DigitsOf(uint value) => value < Radix ? 1 : 1 + DigitsOf(value / Radix);

    static void Write(Span<byte> digits, uint value)
    {
        for (var i = 0; i < digits.Length; i++, value /= Radix)
            digits[i] = Digits[(int)(value % Radix)];
    }

    static uint Read(ReadOnlySpan<byte> digits)
    {
        var value = 0u;
        for (var i = digits.Length - 1; i >= 0; i--)
            value = checked(value * Radix + (uint)digitValues[digits[i]]);
        return value;
    }
}
