using System.Collections;

// UNFINISHED: counts references only. The fixed slots for each kind of picture are missing.
/// <summary>Keeps the art of cards loaded while any widget shows it.</summary>
public sealed class CardMaterialManager : MonoSingletonAuto<CardMaterialManager>
{
    readonly Dictionary<string, int> holders = new(StringComparer.OrdinalIgnoreCase);

    public enum CardGFXType
    {
        Large,
        Small,
    }

    /// <returns>False if there is no such asset; then nobody is called back.</returns>
    public bool LoadAsset(string assetPath, AssetManager.AssetLoadedDelegate callback, CardGFXType gfxType)
    {
        if (!AssetManager.AssetExists(assetPath))
            return false;
        var known = holders.TryAdd(assetPath, 0) ? null : AssetManager.FindAsset(assetPath);
        StartCoroutine(HandOver(known ?? AssetManager.LoadAsset(assetPath, asyncLoad: true), callback));
        return true;
    }

    public bool AddAsset(string assetPath)
    {
        if (!holders.ContainsKey(assetPath))
            return false;
        holders[assetPath]++;
        return true;
    }

    public void RemoveAsset(string assetPath)
    {
        if (holders.ContainsKey(assetPath) && --holders[assetPath] <= 0)
            UnLoadAsset(assetPath);
    }

    public void UnLoadAsset(string assetPath)
    {
        if (holders.Remove(assetPath))
            AssetManager.UnloadAsset(assetPath);
    }

    static IEnumerator HandOver(AssetRef asset, AssetManager.AssetLoadedDelegate callback)
    {
        while (asset.keepWaiting)
            yield return null;
        callback(asset);
    }
}
