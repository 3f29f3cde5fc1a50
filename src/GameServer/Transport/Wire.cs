using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Vaskel.GameServer;

/// <summary>Reads and writes records as JSON, the same for game and database. What is unset is left out.</summary>
static class Wire
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepCardsShort } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), options);

    /// <summary>Null if the text can't be parsed.</summary>
    public static T? Read<T>(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json, options);
        }
        catch (JsonException)
        {
            return default;
        }
    }

    /// <summary>For texts that the server has written itself.</summary>
    public static T ReadOwn<T>(string json) => JsonSerializer.Deserialize<T>(json, options)!;

    /// <summary>A card's properties are other names for its fields, except the one that names its definition.</summary>
    static void KeepCardsShort(JsonTypeInfo type)
    {
        if (type.Type != typeof(MetaCard))
            return;
        foreach (var member in type.Properties.ToList())
        {
            if (member.AttributeProvider is System.Reflection.PropertyInfo && member.Name != nameof(MetaCard.FID))
                type.Properties.Remove(member);
            else if (member.PropertyType.IsValueType && member.Name != nameof(MetaCard.V))
                member.ShouldSerialize = static (_, value) => value is not (0L or 0f);
        }
    }
}
