/*
 * Lets a value type supply just two functions, from and to text, to be stored as a JSON string.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>For values that are sent as one JSON string.</summary>
abstract class TextConverter<T>(Func<string, T> read, Func<T, string> write) : JsonConverter<T>
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        try
        {
            return read(reader.GetString()!);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            // Reports text that can't be parsed as a JSON error, keeping the cause; other
            // exceptions pass through unchanged.
            throw new JsonException($"A text is no {typeof(T).Name}", error);
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteStringValue(write(value));
}
