/*
 * Serves the "PF" kind of asset: the text after the colon is the path of the prefab. Load fetches
 * the template in a coroutine under this instruction, and until then Prefab is null and both ways
 * of copying return null.
 */
using System.Collections;

/// <summary>Makes copies of one object template, named by its asset path.</summary>
public sealed class PrefabFactory(string data) : AssetFactoryBase($"PrefabFactory : {data}"), IGameAssetFactory
{
    AssetRef? prefabAsset;

    public SceneObject? Prefab => prefabAsset?.GetAsset<SceneObject>();

    public bool AssetExists => AssetManager.AssetExists(data);

    public UlvarYieldInstruction Load()
    {
        GameAssetManager.Instance.StartCoroutine(During(LoadPrefab()));
        return this;
    }

    public UlvarYieldInstruction Unload()
    {
        prefabAsset?.UnloadAsset();
        return this;
    }

    public IGameAssetInstance? Instantiate() => Prefab is { } prefab ? InstanceOf(prefab.Copy()) : null;

    public IGameAssetInstance? InstantiateDisabled() =>
        Prefab is { } prefab && Helper.InstantiateDisabled(prefab) is { } copy ? InstanceOf(copy) : null;

    IEnumerator LoadPrefab()
    {
        prefabAsset = AssetManager.LoadAsset(data, asyncLoad: true);
        while (prefabAsset.keepWaiting)
            yield return null;
    }

    /// <summary>
    /// A template may already carry the component, in which case its copy keeps that one instead of
    /// getting a second.
    /// </summary>
    static PrefabInstance InstanceOf(SceneObject copy) => copy.GetOrAdd<PrefabInstance>();
}
