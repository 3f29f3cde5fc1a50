/*
 * Casts between the enum and its number, so renumbering the members of CameraClear would change
 * what existing documents mean.
 */
using System.Text.Json;

namespace Ulvar;

/// <summary>What a camera clears, as a number.</summary>
sealed class SerializationType_CameraClearFlags() : ValueForm<CameraClear>(SceneToken.Int)
{
    protected override object? Write(SceneWriter writer, CameraClear value) => (int)value;

    protected override object? Read(SceneReader reader, JsonElement json, Type type) => (CameraClear)json.GetInt32();
}
