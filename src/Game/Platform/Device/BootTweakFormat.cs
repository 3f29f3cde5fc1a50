using System.Text;
using Ulvar;

/// <summary>The boot tweak's file format: packed and encrypted JSON, with its bytes as numbers in braces.</summary>
public static class BootTweakFormat
{
    public const string FileName = "BootTweak.cs";

    public static string Write(string json, Protocol protocol) =>
        "{{" + string.Join(',', protocol.BootTweak.Encrypt(LZ4Ash.Pack(Encoding.Unicode.GetBytes(json)))) + "}";

    /// <summary>Throws if the text has another format.</summary>
    public static BootTweaks.BootTweak Read(string text, Protocol protocol) =>
        CardMessageResponse.Parse<BootTweaks.BootTweak>(
            Encoding.Unicode.GetString(LZ4Ash.Unpack(protocol.BootTweak.Decrypt(ExtractData(text))))
        );

    /// <summary>Reads the numbers after the second brace. Any other character ends a number.</summary>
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
