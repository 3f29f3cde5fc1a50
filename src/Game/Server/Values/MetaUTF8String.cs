using System.Text;
using System.Text.Json.Serialization;
using Ulvar;

/// <summary>A text that a player may have typed, in any script. It is sent as printable ASCII.</summary>
[JsonConverter(typeof(Converter))]
public sealed record MetaUTF8String(string text)
{
    public static implicit operator string(MetaUTF8String? value) => value?.text ?? "";

    public static string Encode(string text) => Base85V2.Encode(Encoding.UTF8.GetBytes(text));

    /// <exception cref="OverflowException">The text wasn't produced by <see cref="Encode"/>.</exception>
    public static MetaUTF8String Decode(string sent) => new(Encoding.UTF8.GetString(Base85V2.Decode(sent)));

    public string SendString() => Encode(text);

    public override string ToString() => text;

    sealed class Converter() : TextConverter<MetaUTF8String>(Decode, static value => value.SendString());
}
