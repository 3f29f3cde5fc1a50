/*
 * Turns JSON text into nested dictionaries, lists and plain values without a target type, and
 * writes such trees back. Reading parses the whole text first, then converts its elements from the
 * root down by recursion. Writing walks the value in the same way and picks the JSON form by
 * runtime type. Number types may change on the way: a double of 5 is written as 5 and read back as
 * a long.
 */
using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>Converts JSON text to dictionaries, lists and plain values, and back.</summary>
static class DictionaryJson
{
    static readonly JsonWriterOptions WriterOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static readonly JsonDocumentOptions ReaderOptions = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    public static object? Read(string json)
    {
        using var document = JsonDocument.Parse(json, ReaderOptions);
        // GetString throws InvalidOperationException for half a surrogate pair written as an
        // escape; callers get the same exception type as for malformed JSON.
        try
        {
            return Read(document.RootElement);
        }
        catch (InvalidOperationException error)
        {
            throw new JsonException("A text in the JSON is no valid Unicode", error);
        }
    }

    /// <summary>Writes dictionaries, lists, booleans and finite numbers as such, and everything else as text.</summary>
    public static string Write(object? value)
    {
        var text = new ArrayBufferWriter<byte>();
        // Disposing the writer flushes it, so this must end before the buffer is read.
        using (var writer = new Utf8JsonWriter(text, WriterOptions))
            Write(writer, value);
        return Encoding.UTF8.GetString(text.WrittenSpan);
    }

    /// <summary>
    /// ToList converts the elements while the document is still open. The cast to object keeps
    /// whole numbers from being widened to double: 5 gives a long, while 5.0 and numbers beyond 64
    /// bits give a double.
    /// </summary>
    static object? Read(JsonElement element) =>
        element.ValueKind switch
        {
            JsonValueKind.Object => ReadMembers(element),
            JsonValueKind.Array => element.EnumerateArray().Select(Read).ToList(),
            JsonValueKind.String => element.GetString(),
            JsonValueKind.Number => element.TryGetInt64(out var whole) ? (object)whole : element.GetDouble(),
            JsonValueKind.True => true,
            JsonValueKind.False => false,
            _ => null,
        };

    static Dictionary<string, object?> ReadMembers(JsonElement element)
    {
        var members = new Dictionary<string, object?>();
        // The last of several equal names wins, where Add would throw.
        foreach (var member in element.EnumerateObject())
            members[member.Name] = Read(member.Value);
        return members;
    }

    static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            // Must precede the IEnumerable case, which dictionaries also match.
            case IDictionary members:
                writer.WriteStartObject();
                foreach (DictionaryEntry member in members)
                {
                    writer.WritePropertyName(Text(member.Key));
                    Write(writer, member.Value);
                }
                writer.WriteEndObject();
                break;
            case IEnumerable items and not string:
                writer.WriteStartArray();
                foreach (var item in items)
                    Write(writer, item);
                writer.WriteEndArray();
                break;
            default:
                if (IsFiniteNumber(value))
                    writer.WriteRawValue(Text(value), skipInputValidation: true);
                else
                    writer.WriteStringValue(Text(value));
                break;
        }
    }

    /// <summary>
    /// A boxed enum matches none of these types, so it is written as text.
    /// </summary>
    static bool IsFiniteNumber(object value) =>
        value switch
        {
            float number => float.IsFinite(number),
            double number => double.IsFinite(number),
            _ => value is sbyte or byte or short or ushort or int or uint or long or ulong or decimal,
        };

    /// <summary>
    /// With a culture that writes 1,5 for 1.5, the raw numbers would break the JSON.
    /// </summary>
    static string Text(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
