/*
 * Stores the name alone and looks the shader up by it, so documents depend on shader names staying
 * the same.
 */
using System.Text.Json;

namespace Ulvar;

/// <summary>A shader, by its name.</summary>
sealed class SerializationType_Shader() : ValueForm<Shader>(SceneToken.String)
{
    protected override object? Write(SceneWriter writer, Shader value) => value.Name;

    protected override object? Read(SceneReader reader, JsonElement json, Type type) => Shader.Find(json.GetString()!);
}
