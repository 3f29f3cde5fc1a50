using System.Text.Json;

namespace Ulvar;

/// <summary>A string. For a field, any other kind of value means null.</summary>
sealed class SerializationType_String() : ValueForm<string>(SceneToken.String)
{
    public override bool Converts(JsonElement json, Type type) => true;

    protected override object? Write(SceneWriter writer, string value) => value;

    protected override object? Read(SceneReader reader, JsonElement json, Type type) =>
        json.Token() == SceneToken.String ? json.GetString() : null;
}
