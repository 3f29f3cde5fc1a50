using System.Buffers;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace Vaskel;

/// <summary>Lays JSON out for people: what is short stays on one line, what is longer gets a line for each part.</summary>
static class TextLayout
{
    const int WidestLine = 110;

    public static byte[] Arrange(ReadOnlyMemory<byte> json)
    {
        using var document = JsonDocument.Parse(json, new JsonDocumentOptions { MaxDepth = 1000 });
        var text = new ArrayBufferWriter<byte>(json.Length * 2);
        Write(text, document.RootElement, indent: 0);
        text.Write("\n"u8);
        return text.WrittenSpan.ToArray();
    }

    static void Write(ArrayBufferWriter<byte> text, JsonElement element, int indent)
    {
        var raw = JsonMarshal.GetRawUtf8Value(element);
        var isObject = element.ValueKind == JsonValueKind.Object;
        if (raw.Length <= 2 || (!isObject && element.ValueKind != JsonValueKind.Array))
        {
            text.Write(raw);
            return;
        }
        var isShort = indent + raw.Length <= WidestLine;
        var inner = indent + 2;
        text.Write(isObject ? "{"u8 : "["u8);
        var first = true;
        void Begin()
        {
            if (!first)
                text.Write(","u8);
            if (!isShort)
                BreakLine(text, inner);
            else if (!first || isObject)
                text.Write(" "u8);
            first = false;
        }
        if (isObject)
        {
            foreach (var property in element.EnumerateObject())
            {
                Begin();
                text.Write("\""u8);
                text.Write(JsonMarshal.GetRawUtf8PropertyName(property));
                text.Write("\": "u8);
                Write(text, property.Value, inner);
            }
        }
        else
        {
            foreach (var item in element.EnumerateArray())
            {
                Begin();
                Write(text, item, inner);
            }
        }
        if (!isShort)
            BreakLine(text, indent);
        else if (isObject)
            text.Write(" "u8);
        text.Write(isObject ? "}"u8 : "]"u8);
    }

    static void BreakLine(ArrayBufferWriter<byte> text, int indent)
    {
        text.Write("\n"u8);
        text.Write(Encoding.UTF8.GetBytes(new string(' ', indent)));
    }
}
