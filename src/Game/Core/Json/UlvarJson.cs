using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

/// <summary>Turns what the game keeps and sends into JSON text and back, by the rules that the caller chooses.</summary>
public static class UlvarJson
{
    /// <summary>Which members of a record count.</summary>
    public enum JsonLib
    {
        /// <summary>All public ones that can be set.</summary>
        MapperJson = 0,

        /// <summary>All fields, private ones too, but for those marked as not serialized.</summary>
        ReflectJson = 1,

        /// <summary>None: the text becomes dictionaries, lists and plain values, whole numbers with 64 bits.</summary>
        DictJson = 2,

        /// <summary>Those that content sets.</summary>
        EngineJson = 3,
    }

    static readonly JsonSerializerOptions PublicMembers = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    static readonly JsonSerializerOptions AllFields = new(PublicMembers)
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { TakeAllFields } },
    };

    /// <summary>An unknown choice gives an empty text.</summary>
    public static string ToJson(object? obj, JsonLib lib) =>
        lib switch
        {
            JsonLib.MapperJson => JsonSerializer.Serialize(obj, PublicMembers),
            JsonLib.ReflectJson => JsonSerializer.Serialize(obj, AllFields),
            JsonLib.DictJson => DictionaryJson.Write(obj),
            JsonLib.EngineJson => Json.Write(obj!),
            _ => "",
        };

    /// <summary>An unknown choice gives nothing; so do dictionaries and lists where something else is wanted.</summary>
    /// <exception cref="JsonException">The text is not JSON, or does not fit the type.</exception>
    public static T? ToObject<T>(string json, JsonLib lib) =>
        lib switch
        {
            JsonLib.MapperJson => JsonSerializer.Deserialize<T>(Whole(json), PublicMembers),
            JsonLib.ReflectJson => JsonSerializer.Deserialize<T>(Whole(json), AllFields),
            JsonLib.DictJson => DictionaryJson.Read(Whole(json)) is T value ? value : default,
            JsonLib.EngineJson => ReadAuthored<T>(Whole(json)),
            _ => default,
        };

    /// <summary>Reads a data table: an object whose member "data" holds it.</summary>
    /// <typeparam name="T">The table.</typeparam>
    /// <typeparam name="TWrapper">A record with one field, "data", of the table's type.</typeparam>
    /// <exception cref="JsonException">The text is not JSON, or does not fit the type.</exception>
    public static T? ToObject<T, TWrapper>(string json, JsonLib lib)
        where TWrapper : class
    {
        var data =
            typeof(TWrapper).GetField("data") ?? throw new MissingFieldException(typeof(TWrapper).FullName, "data");
        return ToObject<TWrapper>(json, lib) is { } wrapper ? (T?)data.GetValue(wrapper) : default;
    }

    /// <summary>Refuses a text with half a surrogate pair, which the readers would each take differently.</summary>
    static string Whole(string json)
    {
        var rest = json.AsSpan();
        while (rest.IndexOfAnyInRange('\uD800', '\uDFFF') is >= 0 and var at)
        {
            if (at + 1 == rest.Length || !char.IsSurrogatePair(rest[at], rest[at + 1]))
                throw new JsonException("The text holds half a surrogate pair");
            rest = rest[(at + 2)..];
        }
        return json;
    }

    static T ReadAuthored<T>(string json)
    {
        object thing = Activator.CreateInstance<T>()!;
        Json.ReadInto(thing, json);
        return (T)thing;
    }

    static void TakeAllFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        type.Properties.Clear();
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var owner = type.Type; owner != null; owner = owner.BaseType)
        {
            foreach (var field in owner.GetFields(own).Where(field => !field.IsDefined(typeof(NonSerializedAttribute))))
            {
                var member = type.CreateJsonPropertyInfo(field.FieldType, field.Name);
                member.Get = field.GetValue;
                member.Set = field.SetValue;
                type.Properties.Add(member);
            }
        }
    }
}
