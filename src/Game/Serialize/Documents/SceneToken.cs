using System.Text.Json;

namespace Ulvar;

/// <summary>The kind of a value in a document. Handlers distinguish integers from numbers with a point.</summary>
enum SceneToken
{
    ObjectStart,
    ArrayStart,
    Int,
    Long,
    Double,
    String,
    Boolean,
    Null,
}

static class SceneTokens
{
    public static SceneToken Token(this JsonElement json) =>
        json.ValueKind switch
        {
            JsonValueKind.Object => SceneToken.ObjectStart,
            JsonValueKind.Array => SceneToken.ArrayStart,
            JsonValueKind.Number when json.TryGetInt32(out _) => SceneToken.Int,
            JsonValueKind.Number when json.TryGetInt64(out _) => SceneToken.Long,
            JsonValueKind.Number => SceneToken.Double,
            JsonValueKind.String => SceneToken.String,
            JsonValueKind.True or JsonValueKind.False => SceneToken.Boolean,
            _ => SceneToken.Null,
        };

    /// <summary>The member of an object with that name and kind; null if there is none.</summary>
    public static JsonElement? Member(this JsonElement json, string name, SceneToken kind) =>
        json.TryGetProperty(name, out var member) && member.Token() == kind ? member : null;

    /// <summary>The objects in an array, without anything else that it contains.</summary>
    public static IEnumerable<JsonElement> Records(this JsonElement array) =>
        array.EnumerateArray().Where(static item => item.Token() == SceneToken.ObjectStart);
}
