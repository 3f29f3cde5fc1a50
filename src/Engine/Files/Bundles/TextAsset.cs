using System.Text;

namespace Vaskel;

/// <summary>Text or bytes that the game reads in its own way.</summary>
public sealed class TextAsset(byte[] bytes) : Asset
{
    string? text;

    public TextAsset(string text)
        : this(Encoding.UTF8.GetBytes(text)) { }

    public byte[] Bytes => bytes;

    public string Text => text ??= Encoding.UTF8.GetString(bytes);
}
