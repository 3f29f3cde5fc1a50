using System.Text.Json;

namespace Ulvar;

/// <summary>The form of an asset that is stored elsewhere: its name, which must be a path that loads it.</summary>
abstract class AssetForm<T>() : ValueForm<T>(SceneToken.String)
    where T : Asset
{
    protected override object Write(SceneWriter writer, T value) => value.Name;

    protected override object? Read(SceneReader reader, JsonElement json, Type type) =>
        reader.LoadAsset<T>(json.GetString()!);
}
