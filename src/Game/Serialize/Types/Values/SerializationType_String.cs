using System.Text.Json;

namespace Ulvar;

/// <summary>A text. For a field, anything else stands for none.</summary>
sealed class SerializationType_String() : ValueForm<string>(SceneToken.String)
{
    public override bool Converts(JsonElement json, Type type) => true;

    protected override object? Write(SceneWriter writer, string value) => value;

    protected override object? Read(SceneReader reader, JsonElement json, Type type) =>
        json.Token() == SceneToken.String ? json.GetString() : null;
}
