using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

/// <summary>Converts the game's data to JSON text and back, by rules that the caller chooses.</summary>
public static class UlvarJson
{
    /// <summary>The members of a record to include.</summary>
    public enum JsonLib
    {
        /// <summary>All public members that can be set.</summary>
        MapperJson = 0,

        /// <summary>All fields, including private ones, except those marked as not serialised.</summary>
        ReflectJson = 1,

        /// <summary>None: the text becomes dictionaries, lists and plain values, with 64-bit integers.</summary>
        DictJson = 2,

        /// <summary>The members that content sets.</summary>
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

    /// <summary>Returns an empty text for an unknown <paramref name="lib"/>.</summary>
    public static string ToJson(object? obj, JsonLib lib) =>
        lib switch
        {
            JsonLib.MapperJson => JsonSerializer.Serialize(obj, PublicMembers),
            JsonLib.ReflectJson => JsonSerializer.Serialize(obj, AllFields),
            JsonLib.DictJson => DictionaryJson.Write(obj),
            JsonLib.EngineJson => Json.Write(obj!),
            _ => "",
        };

    /// <summary>The default for an unknown <paramref name="lib"/>, or if the data doesn't fit the type.</summary>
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

    /// <summary>Reads a data table from an object with a member "data".</summary>
    /// <typeparam name="T">The table's type.</typeparam>
    /// <typeparam name="TWrapper">A record whose only field, "data", has the table's type.</typeparam>
    /// <exception cref="JsonException">The text is not JSON, or does not fit the type.</exception>
    public static T? ToObject<T, TWrapper>(string json, JsonLib lib)
        where TWrapper : class
    {
        var data =
            typeof(TWrapper).GetField("data") ?? throw new MissingFieldException(typeof(TWrapper).FullName, "data");
        return ToObject<TWrapper>(json, lib) is { } wrapper ? (T?)data.GetValue(wrapper) : default;
    }

    /// <summary>Rejects text with half a surrogate pair, which each of the readers would treat differently.</summary>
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
