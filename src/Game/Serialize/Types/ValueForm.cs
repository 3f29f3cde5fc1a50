/*
 * Carries the shared part of forms whose value is one JSON token: the untyped interface calls cast
 * where needed, then go to the subclass's typed Write and Read.
 */
using System.Text.Json;

namespace Ulvar;

/// <summary>The form of a value that is a single token.</summary>
abstract class ValueForm<T>(SceneToken token) : ISceneSerializationType
{
    public Type HandledType => typeof(T);

    public SceneToken ExpectedDeserializeToken => token;

    public virtual bool Converts(JsonElement json, Type type) => json.Token() == token;

    public object? Serialize(SceneWriter writer, object value) => Write(writer, (T)value);

    /// <summary>
    /// Ignores the current value, since the token holds the whole new one.
    /// </summary>
    public object? Deserialize(SceneReader reader, JsonElement json, Type type, object? current) =>
        Read(reader, json, type);

    protected abstract object? Write(SceneWriter writer, T value);

    protected abstract object? Read(SceneReader reader, JsonElement json, Type type);
}
