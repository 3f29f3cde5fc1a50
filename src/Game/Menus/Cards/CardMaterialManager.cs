using System.Collections;

/// <summary>
/// Keeps menu art loaded while any widget shows it. Each kind of art has a fixed number of slots, so that none crowds out
/// another.
/// </summary>
public sealed class CardMaterialManager : MonoSingletonAuto<CardMaterialManager>
{
    const int MaxMaterials = 395;

    readonly CardAsset[] cardAssets = [.. Enumerable.Range(0, MaxMaterials).Select(static _ => new CardAsset())];
    readonly List<CardLoadingAsset> cardLoadingAssets = [];
    int releaseCount = 1;

    public enum CardGFXType
    {
        Large,
        Small,
        HUD,
        MapIcon,
        BuildingBanner,
        BuildingThumbnail,
        MapModel,
        CharHead,
        SpinForCashUI,
    }

    public bool AreAssetsLoading() => cardLoadingAssets.Count > 0;

    /// <summary>The callback, which may run within this call, takes the asset with <see cref="AddAsset"/>.</summary>
    /// <returns>False if there is no such asset or no slot for it; then the callback doesn't run.</returns>
    public bool LoadAsset(string assetPath, AssetManager.AssetLoadedDelegate callback, CardGFXType gfxType) =>
        AssetManager.AssetExists(SlotOf(assetPath)?.assetPath ?? assetPath) && Load(assetPath, callback, gfxType);

    /// <summary>Loads ahead of use. The slot stays taken until the asset has been taken and released.</summary>
    public bool PreLoadAsset(string assetPath, CardGFXType gfxType) => Load(assetPath, null, gfxType);

    /// <returns>False if its slot was freed meanwhile.</returns>
    public bool AddAsset(string assetPath)
    {
        if (SlotOf(assetPath) is not { } slot)
            return false;
        slot.refCount++;
        slot.loading = false;
        return true;
    }

    public void RemoveAsset(string assetPath)
    {
        if (SlotOf(assetPath) is not { } slot)
            return;
        slot.loading = false;
        if (--slot.refCount <= 0)
            Free(slot, releaseCount++);
    }

    /// <summary>For a load that its caller no longer needs. If nobody holds the slot, other art may have it.</summary>
    public void ClearLoadingFlag(string assetPath) => SlotOf(assetPath)?.loading = false;

    public void UnLoadAsset(string assetPath) => AssetManager.UnloadAsset(assetPath);

    public void UnloadAllAssets() => Array.ForEach(cardAssets, slot => Free(slot, stamp: 0));

    public void Reset()
    {
        UnloadAllAssets();
        cardLoadingAssets.Clear();
        releaseCount = 1;
    }

    static Range SlotsFor(CardGFXType gfxType) =>
        gfxType switch
        {
            CardGFXType.Small or CardGFXType.HUD => ..150,
            CardGFXType.Large => 150..154,
            CardGFXType.MapIcon => 154..218,
            CardGFXType.BuildingBanner => 218..222,
            CardGFXType.BuildingThumbnail => 222..286,
            CardGFXType.MapModel => 286..350,
            CardGFXType.CharHead => 350..385,
            CardGFXType.SpinForCashUI => 385..MaxMaterials,
            _ => ..0,
        };

    static bool Same(string path, string other) => path.Equals(other, StringComparison.OrdinalIgnoreCase);

    CardAsset? SlotOf(string path) => path == "" ? null : Array.Find(cardAssets, slot => Same(slot.assetPath, path));

    bool Load(string path, AssetManager.AssetLoadedDelegate? callback, CardGFXType gfxType)
    {
        var known = SlotOf(path);
        if ((known ?? Claim(path, gfxType)) is not { } slot)
            return false;
        var load = cardLoadingAssets.Find(load => Same(load.assetPath, path));
        if (load == null && known != null && AssetManager.FindAsset(slot.assetPath) is { Asset: not null } loaded)
        {
            callback?.Invoke(loaded);
            return true;
        }
        var isFirst = load == null;
        load ??= new CardLoadingAsset { assetPath = slot.assetPath };
        if (callback != null)
            load.assetLoadedDelegates.Add(callback);
        if (isFirst)
        {
            cardLoadingAssets.Add(load);
            StartCoroutine(HandOver(AssetManager.LoadAsset(slot.assetPath, asyncLoad: false), load));
        }
        else if (known == null)
        {
            AssetManager.LoadAsset(load.assetPath, asyncLoad: false); // the slot that began the load gave its share back
        }
        return true;
    }

    /// <summary>Takes a slot that was never used, or else the one that has been free the longest.</summary>
    CardAsset? Claim(string path, CardGFXType gfxType)
    {
        var slot = cardAssets[SlotsFor(gfxType)]
            .Where(static slot => slot is { refCount: <= 0, loading: false })
            .MinBy(static slot => slot.releaseCount);
        if (slot == null)
            return null;
        Free(slot, slot.releaseCount);
        (slot.assetPath, slot.loading) = (path, true);
        return slot;
    }

    void Free(CardAsset slot, int stamp)
    {
        UnLoadAsset(slot.assetPath);
        (slot.assetPath, slot.refCount, slot.loading, slot.releaseCount) = ("", 0, false, stamp);
    }

    IEnumerator HandOver(AssetRef asset, CardLoadingAsset load)
    {
        while (asset.keepWaiting)
            yield return null;
        cardLoadingAssets.Remove(load);
        foreach (var callback in load.assetLoadedDelegates)
        {
            try
            {
                callback(asset);
            }
            catch (Exception error)
            {
                Log.Exception(error, callback.Target as Component); // the others still get their art
            }
        }
    }
}
