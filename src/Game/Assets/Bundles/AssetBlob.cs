using System.Collections;

/// <summary>Assets that are loaded and released together.</summary>
public sealed class AssetBlob
{
    readonly Dictionary<string, AssetRef> assetRefs = [];
    readonly List<string> assetNames = [];

    public AssetBlob() { }

    public AssetBlob(IEnumerable<string> assets) => AddAssets(assets);

    public delegate void LoadedDelegate(AssetBlob blob);

    /// <summary>Called when the last asset has loaded.</summary>
    public LoadedDelegate? OnLoadedCallback { private get; set; }

    /// <summary>Any data that the caller wants to keep with the assets.</summary>
    public object? UserParameter { get; set; }

    public int NumAssets => assetNames.Count;

    public bool Loaded => assetRefs.Count == assetNames.Count && assetRefs.Values.All(static asset => asset.Loaded);

    public AssetRef[] AssetRefArray => [.. assetRefs.Values];

    /// <summary>False for an empty path, or one that is already listed.</summary>
    public bool AddAsset(string? asset) => !string.IsNullOrEmpty(asset) && assetNames.AddUnique(asset);

    public void AddAssets(IEnumerable<string> assets)
    {
        foreach (var asset in assets)
            AddAsset(asset);
    }

    public bool Contains(string asset) => assetNames.Contains(asset);

    /// <summary>Whether the other blob has the same assets, in any order.</summary>
    public bool Compare(AssetBlob? other) =>
        other != null && other.NumAssets == NumAssets && assetNames.TrueForAll(other.Contains);

    /// <summary>The handle of a loaded asset, by its path in the original or lower case.</summary>
    public AssetRef? GetAssetRef(string? asset) =>
        string.IsNullOrEmpty(asset)
            ? null
            : assetRefs.GetValueOrDefault(asset) ?? assetRefs.GetValueOrDefault(asset.ToLowerInvariant());

    /// <summary>A routine that ends when all assets have loaded.</summary>
    public IEnumerator LoadAndYield(bool asyncLoad)
    {
        for (var i = 0; i < assetNames.Count; i++)
        {
            var name = assetNames[i];
            var asset = AssetManager.LoadAsset(name, asyncLoad);
            if (!asset.Loaded)
                yield return asset;
            if (!Contains(name)) // the blob was unloaded in the meantime
            {
                asset.UnloadAsset();
                yield break;
            }
            assetRefs[asset.AssetPath ?? name] = asset;
            if (Loaded)
                OnLoadedCallback?.Invoke(this);
        }
    }

    /// <summary>Releases all assets; afterwards the blob is empty.</summary>
    public void Unload()
    {
        foreach (var asset in assetRefs.Values)
            asset.UnloadAsset();
        assetRefs.Clear();
        assetNames.Clear();
    }
}
