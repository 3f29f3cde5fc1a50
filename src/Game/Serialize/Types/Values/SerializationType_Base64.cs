using System.Text.Json;

namespace Ulvar;

/// <summary>Bytes as a single string, if a record asks for that; fields list them as numbers.</summary>
sealed class SerializationType_Base64() : ValueForm<byte[]>(SceneToken.String)
{
    protected override object? Write(SceneWriter writer, byte[] value) => Convert.ToBase64String(value);

    protected override object? Read(SceneReader reader, JsonElement json, Type type) =>
        Convert.FromBase64String(json.GetString()!);
}
