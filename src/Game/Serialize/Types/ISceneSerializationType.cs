using System.Text.Json;

namespace Ulvar;

/// <summary>
/// The form of one type's values in a document. Every sealed class that implements this is found automatically, and
/// used for all documents.
/// </summary>
interface ISceneSerializationType
{
    Type HandledType { get; }

    SceneToken ExpectedDeserializeToken { get; }

    /// <summary>Whether this is what it would write itself.</summary>
    bool Reads(JsonElement json) => json.Token() == ExpectedDeserializeToken;

    /// <summary>Whether it accepts this for a component's field, which allows more than it would write.</summary>
    bool Converts(JsonElement json, Type type);

    /// <summary>Returns a record, a list, a string, a number or a boolean; null if there is nothing to write.</summary>
    object? Serialize(SceneWriter writer, object value);

    /// <param name="type">The value's declared type, which may be narrower than the handled type.</param>
    /// <param name="current">The value to fill in; null for a new one.</param>
    object? Deserialize(SceneReader reader, JsonElement json, Type type, object? current);
}
