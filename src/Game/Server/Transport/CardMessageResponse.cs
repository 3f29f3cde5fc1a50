using System.Text.Json;

/// <summary>One record of a reply. Its kind determines its other members; reading a missing one throws.</summary>
public readonly struct CardMessageResponse(JsonElement line)
{
    public MetaMessageResponseID CID => (MetaMessageResponseID)line.GetProperty("CID").GetInt32();

    /// <summary>The payload, which is nearly always JSON too.</summary>
    public string D => Required<string>("D");

    public string[] S => Required<string[]>("S");

    public int[] I => Required<int[]>("I");

    /// <summary>Reads JSON from the server.</summary>
    /// <exception cref="JsonException">The JSON doesn't fit the type, or is "null".</exception>
    public static T Parse<T>(string json) =>
        UlvarJson.ToObject<T>(json, UlvarJson.JsonLib.MapperJson)
        ?? throw new JsonException($"There is no {typeof(T).Name}");

    public T Payload<T>() => Parse<T>(D);

    /// <summary>Null if the server says that there is nothing.</summary>
    public T? PayloadOrNone<T>()
        where T : class => D is "" or "null" ? null : Payload<T>();

    public T Required<T>(string member) => Parse<T>(line.GetProperty(member).GetRawText());

    public T? Optional<T>(string member)
        where T : class =>
        line.TryGetProperty(member, out var value) && value.ValueKind != JsonValueKind.Null
            ? Required<T>(member)
            : null;
}
