using System.Text;
using Ulvar;

/// <summary>The boot tweak as a file: its JSON packed and encrypted, and those bytes as numbers in braces.</summary>
public static class BootTweakFormat
{
    public const string FileName = "BootTweak.cs";

    public static string Write(string json, Protocol protocol) =>
        "{{" + string.Join(',', protocol.BootTweak.Encrypt(LZ4Ash.Pack(Encoding.Unicode.GetBytes(json)))) + "}";

    /// <summary>Throws for a text that is anything else.</summary>
    public static BootTweaks.BootTweak Read(string text, Protocol protocol) =>
        CardMessageResponse.Parse<BootTweaks.BootTweak>(
            Encoding.Unicode.GetString(LZ4Ash.Unpack(protocol.BootTweak.Decrypt(ExtractData(text))))
        );

    /// <summary>The numbers behind the second brace. Every other character ends one.</summary>
    static byte[] ExtractData(string text)
    {
        List<byte> bytes = [];
        var number = 0;
        foreach (var letter in text.Split('{', 3) is [_, _, var rest] ? rest : "")
        {
            if (char.IsAsciiDigit(letter))
            {
                number = number * 10 + (letter - '0');
                continue;
            }
            bytes.Add((byte)number);
            number = 0;
            if (letter == '}')
                break;
        }
        return [.. bytes];
    }
}
