using System.Collections;

namespace Ulvar;

// The assets that a document names, and those that it contains.
public sealed partial class SceneReader
{
    readonly Dictionary<string, AssetRef> assetRefs = [];
    readonly List<Asset> ownAssets = [];
    bool missesAsset;

    /// <summary>Calls back once every asset has loaded or failed; at once if there is nothing to wait for.</summary>
    public IEnumerator WaitForAssetsToLoad(Action del)
    {
        while (!assetRefs.Values.All(static asset => asset.Loaded))
            yield return null;
        del();
    }

    public void ReleaseAssets()
    {
        foreach (var asset in assetRefs.Values)
            AssetManager.UnloadAsset(asset);
        assetRefs.Clear();
        ownAssets.ForEach(static asset => asset.DestroyNow());
        ownAssets.Clear();
    }

    /// <summary>From the bound content, or else from what comes with the program. Null while it is loading.</summary>
    internal T? LoadAsset<T>(string path)
        where T : EngineObject
    {
        if (!AssetManager.AssetExists(path))
            return Resources.Load<T>(path);
        if (!assetRefs.TryGetValue(path, out var asset))
            assetRefs[path] = asset = AssetManager.LoadAsset(path, asyncLoad: true);
        missesAsset |= !asset.Loaded;
        return asset.GetAsset<T>();
    }

    /// <summary>Makes an asset end with the tree.</summary>
    internal T Own<T>(T asset)
        where T : Asset
    {
        ownAssets.Add(asset);
        return asset;
    }
}
