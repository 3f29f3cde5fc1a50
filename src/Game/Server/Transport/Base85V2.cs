using System.Text;

namespace Ulvar;

/// <summary>Bytes as a text inside the server's JSON, in the format of <see cref="Base85"/>.</summary>
public static class Base85V2
{
    public static string Encode(ReadOnlySpan<byte> bytes) => Encoding.ASCII.GetString(Base85.Encode(bytes));

    /// <exception cref="OverflowException">The text is not one that <see cref="Encode"/> gives.</exception>
    public static byte[] Decode(string text) => Base85.Decode(Encoding.UTF8.GetBytes(text));
}
