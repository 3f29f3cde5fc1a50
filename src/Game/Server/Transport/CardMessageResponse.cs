using System.Text.Json;

/// <summary>One record of a reply. Its kind says which of the other members it has; asking for one that it lacks throws.</summary>
public readonly struct CardMessageResponse(JsonElement line)
{
    public MetaMessageResponseID CID => (MetaMessageResponseID)line.GetProperty("CID").GetInt32();

    /// <summary>The payload: nearly always JSON again.</summary>
    public string D => Required<string>("D");

    public string[] S => Required<string[]>("S");

    public int[] I => Required<int[]>("I");

    /// <summary>Reads JSON that the server has sent.</summary>
    /// <exception cref="JsonException">It does not fit the type, or is "null".</exception>
    public static T Parse<T>(string json) =>
        UlvarJson.ToObject<T>(json, UlvarJson.JsonLib.MapperJson)
        ?? throw new JsonException($"There is no {typeof(T).Name}");

    public T Payload<T>() => Parse<T>(D);

    /// <summary>None where the server says that there is nothing.</summary>
    public T? PayloadOrNone<T>()
        where T : class => D is "" or "null" ? null : Payload<T>();

    public T Required<T>(string member) => Parse<T>(line.GetProperty(member).GetRawText());

    public T? Optional<T>(string member)
        where T : class =>
        line.TryGetProperty(member, out var value) && value.ValueKind != JsonValueKind.Null
            ? Required<T>(member)
            : null;
}
