using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace Vaskel;

/// <summary>Lays JSON out for people: short values stay on one line, longer ones get a line for each part.</summary>
static class TextLayout
{
    const int WidestLine = 110;

    public static byte[] Arrange(ReadOnlyMemory<byte> json)
    {
        using var document = JsonDocument.Parse(json, new JsonDocumentOptions { MaxDepth = TextSource.MaxDepth });
        var text = new StringBuilder(json.Length * 2);
        Write(text, document.RootElement, indent: 0);
        return Encoding.UTF8.GetBytes(text.Append('\n').ToString());
    }

    static void Write(StringBuilder text, JsonElement element, int indent)
    {
        var length = JsonMarshal.GetRawUtf8Value(element).Length;
        var isObject = element.ValueKind == JsonValueKind.Object;
        if (length <= 2 || (!isObject && element.ValueKind != JsonValueKind.Array))
        {
            text.Append(element.GetRawText());
            return;
        }
        var isLong = indent + length > WidestLine;
        var margin = isObject ? " " : "";
        var (before, between, after) = isLong
            ? (NewLine(indent + 2), "," + NewLine(indent + 2), NewLine(indent))
            : (margin, ", ", margin);
        text.Append(isObject ? '{' : '[');
        var gap = before;
        foreach (var (name, value) in PartsOf(element))
        {
            text.Append(gap).Append(name);
            Write(text, value, indent + 2);
            gap = between;
        }
        text.Append(after).Append(isObject ? '}' : ']');
    }

    static IEnumerable<(string Name, JsonElement Value)> PartsOf(JsonElement element) =>
        element.ValueKind == JsonValueKind.Array
            ? element.EnumerateArray().Select(item => ("", item))
            : element.EnumerateObject().Select(property => (NameOf(property), property.Value));

    static string NameOf(JsonProperty property) =>
        $"\"{Encoding.UTF8.GetString(JsonMarshal.GetRawUtf8PropertyName(property))}\": ";

    static string NewLine(int indent) => "\n" + new string(' ', indent);
}
