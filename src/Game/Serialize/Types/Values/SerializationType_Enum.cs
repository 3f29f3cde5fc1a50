using System.Text.Json;

namespace Ulvar;

/// <summary>A member of an enumeration, by name. An unknown name leaves a field as it is, but fails a record.</summary>
sealed class SerializationType_Enum() : ValueForm<Enum>(SceneToken.String)
{
    public override bool Converts(JsonElement json, Type type) =>
        base.Converts(json, type) && Enum.TryParse(type, json.GetString(), out _);

    protected override object? Write(SceneWriter writer, Enum value) => value.ToString();

    protected override object? Read(SceneReader reader, JsonElement json, Type type) =>
        Enum.Parse(type, json.GetString()!);
}
