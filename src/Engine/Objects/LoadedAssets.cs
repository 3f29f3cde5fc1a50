namespace Vaskel;

/// <summary>Every existing asset and loaded template, in order of creation. Doesn't keep any of them alive.</summary>
static class LoadedAssets
{
    static readonly Lock access = new();
    static readonly List<WeakReference<EngineObject>> assets = [];
    static int purgeAt = 1024;

    public static void Add(EngineObject asset)
    {
        lock (access)
        {
            if (assets.Count >= purgeAt)
            {
                assets.RemoveAll(entry => !entry.TryGetTarget(out _));
                purgeAt = Math.Max(1024, assets.Count * 2);
            }
            assets.Add(new WeakReference<EngineObject>(asset));
        }
    }

    public static void Forget(Asset asset)
    {
        lock (access)
        {
            // Mostly short-lived assets are destroyed, so the search starts at the newest.
            for (var i = assets.Count - 1; i >= 0; i--)
            {
                if (!assets[i].TryGetTarget(out var entry) || entry != asset)
                    continue;
                assets.RemoveAt(i);
                return;
            }
        }
    }

    public static void CollectInto<T>(List<T> found)
        where T : class
    {
        lock (access)
        {
            foreach (var entry in assets)
            {
                if (!entry.TryGetTarget(out var asset) || asset.destroyed)
                    continue;
                if (asset is T match)
                    found.Add(match);
                else
                    (asset as SceneObject)?.CollectBelow(found, includeInactive: true);
            }
        }
    }

    /// <summary>Destroys everything made after the object with that id: the remains of a failed attempt.</summary>
    public static void DestroyAfter(int instanceId)
    {
        List<EngineObject> late = [];
        lock (access)
        {
            for (var i = assets.Count - 1; i >= 0; i--)
            {
                if (!assets[i].TryGetTarget(out var asset))
                    continue;
                if (asset.InstanceId <= instanceId)
                    break;
                late.Add(asset);
            }
        }
        foreach (var asset in late)
            asset.DestroyNow();
    }

    public static void Clear()
    {
        lock (access)
            assets.Clear();
    }
}
