using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vaskel;

/// <summary>
/// Turns components, data assets and plain records into JSON text and back: exactly their authored fields, by name. A
/// missing key leaves its field at the default; an unknown key is ignored.
/// </summary>
public static class Json
{
    static readonly JsonWriterOptions WriterOptions = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write<T>(T thing)
        where T : notnull
    {
        var text = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(text, WriterOptions))
        {
            writer.WriteStartObject();
            MemberFormats.Of(thing.GetType()).Write(writer, TextTarget.Plain, thing, start: null, whole: true);
            writer.WriteEndObject();
        }
        return Encoding.UTF8.GetString(text.WrittenSpan);
    }

    /// <exception cref="JsonException">The text is not a JSON object.</exception>
    public static T Read<T>(string text)
        where T : new()
    {
        object thing = new T();
        ReadInto(thing, text);
        return (T)thing;
    }

    /// <summary>Sets the fields that the text contains; the others keep their values.</summary>
    /// <exception cref="JsonException">The text is not a JSON object.</exception>
    public static void ReadInto(object thing, string text)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetByteCount(text));
        try
        {
            var length = Encoding.UTF8.GetBytes(text, buffer);
            var source = new TextSource($"JSON for {thing.GetType().Name}", buffer.AsMemory(0, length));
            var reader = source.ReaderAt(0);
            if (reader.TokenType != JsonTokenType.StartObject)
                throw new JsonException($"{source.Name} begins with {reader.TokenType} instead of an object");
            MemberFormats.Of(thing.GetType()).Read(ref reader, source, thing);
            reader.Read(); // refuses anything after the object
        }
        catch (InvalidOperationException error)
        {
            throw new JsonException($"The JSON for {thing.GetType().Name} has a text that is none", error);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }
}
