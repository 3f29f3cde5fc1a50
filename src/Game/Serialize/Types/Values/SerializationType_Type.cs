/*
 * Stores a type by the name that SceneSerialization gives it, or as SceneText.Null if it has none,
 * and looks that name up to read it.
 */
using System.Text.Json;

namespace Ulvar;

/// <summary>A type, by its name.</summary>
sealed class SerializationType_Type() : ValueForm<Type>(SceneToken.String)
{
    protected override object? Write(SceneWriter writer, Type value) =>
        SceneSerialization.TypeNameFromType(value) ?? SceneText.Null;

    protected override object? Read(SceneReader reader, JsonElement json, Type type) =>
        SceneSerialization.TypeFromTypeName(json.GetString());
}
