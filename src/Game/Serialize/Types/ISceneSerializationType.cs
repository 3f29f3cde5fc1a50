using System.Text.Json;

namespace Ulvar;

/// <summary>
/// The form that the values of one type have in a document. Every sealed class that implements it is found by itself, and
/// serves all documents.
/// </summary>
interface ISceneSerializationType
{
    Type HandledType { get; }

    SceneToken ExpectedDeserializeToken { get; }

    /// <summary>Whether this is what it would write.</summary>
    bool Reads(JsonElement json) => json.Token() == ExpectedDeserializeToken;

    /// <summary>Whether it takes this for a field of a component, where more may go than it would write.</summary>
    bool Converts(JsonElement json, Type type);

    /// <summary>A record, a list, a text, a number or a flag; none if there is nothing to write.</summary>
    object? Serialize(SceneWriter writer, object value);

    /// <param name="type">As the value is declared, which may be narrower than the handled type.</param>
    /// <param name="current">What is to be filled in; none for a new value.</param>
    object? Deserialize(SceneReader reader, JsonElement json, Type type, object? current);
}
