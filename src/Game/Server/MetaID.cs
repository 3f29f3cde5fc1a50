using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>What a profile, a card or a message is known by on the server.</summary>
[JsonConverter(typeof(Converter))]
public sealed record MetaID(string ID)
{
    const int LastServerID = -1;

    static int debugID = LastServerID;

    static MetaID() => Engine.Ended += static () => debugID = LastServerID;

    public static implicit operator MetaID(string id) => new(id);

    /// <summary>One for a card that only this device knows. The server never gives a negative one.</summary>
    public static MetaID DebugFreeID() => new($"{--debugID}");

    public override string ToString() => ID;

    sealed class Converter : JsonConverter<MetaID>
    {
        public override MetaID Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new(reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, MetaID value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ID);
    }
}
