using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>A moment on the server's clock.</summary>
[JsonConverter(typeof(Converter))]
public sealed class ServerTime(DateTime time)
{
    const int NanosecondsPerTick = 100;

    /// <param name="text">Nanoseconds since 1970; an empty text or "Empty" is the earliest time there is.</param>
    public ServerTime(string? text)
        : this(Parse(text)) { }

    public DateTime Time => time;

    /// <summary>How long ago it was; negative while it lies ahead.</summary>
    public TimeSpan SpanFromServer() => ProfileManager.Instance.GetServerTime() - time;

    /// <summary>How far ahead it lies; negative once it has passed.</summary>
    public TimeSpan SpanToServer() => -SpanFromServer();

    static DateTime Parse(string? text) =>
        string.IsNullOrEmpty(text) || text == "Empty"
            ? default
            : DateTime.UnixEpoch.AddTicks(long.Parse(text, CultureInfo.InvariantCulture) / NanosecondsPerTick);

    sealed class Converter : JsonConverter<ServerTime>
    {
        public override ServerTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(reader.GetString());

        public override void Write(Utf8JsonWriter writer, ServerTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue($"{(value.Time - DateTime.UnixEpoch).Ticks * NanosecondsPerTick}");
    }
}
