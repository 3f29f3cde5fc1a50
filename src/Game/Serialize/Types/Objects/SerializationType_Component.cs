using System.Text.Json;

namespace Ulvar;

/// <summary>A reference to a component, by its number in the document. For an object, it is its transform's.</summary>
sealed class SerializationType_Component : ISceneSerializationType
{
    public Type HandledType => typeof(Component);

    public SceneToken ExpectedDeserializeToken => SceneToken.Int;

    public bool Converts(JsonElement json, Type type) => json.Token() == SceneToken.Int;

    public object Serialize(SceneWriter writer, object value) =>
        writer.GetComponentID((value as SceneObject)?.Transform ?? value as Component);

    public object? Deserialize(SceneReader reader, JsonElement json, Type type, object? current) =>
        reader.GetComponentFromID(json.GetInt32()) switch
        {
            Transform place when type == typeof(SceneObject) => place.SceneObject,
            var component when type.IsInstanceOfType(component) => component,
            _ => null,
        };
}
