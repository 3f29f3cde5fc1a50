/// <summary>Keeps the values stored last, one fewer than its size. Reading one doesn't make it stay longer.</summary>
public sealed class LRUCache<T>(int maxSize)
{
    readonly Dictionary<string, LRUCacheItem<T>> cacheDataMap = [];
    int cacheUseageKey;

    /// <summary>A number for the next item, higher than all before.</summary>
    public int CacheUseageKey() => cacheUseageKey++;

    public void CacheData(string key, T data)
    {
        cacheDataMap[key] = new LRUCacheItem<T>(data, CacheUseageKey());
        EvictLRU();
    }

    public T? GetCachedData(string key) => cacheDataMap.TryGetValue(key, out var item) ? item.Data : default;

    /// <summary>Drops the oldest value if the cache has reached its size.</summary>
    public void EvictLRU()
    {
        if (cacheDataMap.Count < maxSize || cacheDataMap.Count == 0)
            return;
        var (key, oldest) = cacheDataMap.MinBy(static entry => entry.Value.Generation);
        oldest.OnEvicted();
        cacheDataMap.Remove(key);
    }

    public void Flush()
    {
        foreach (var item in cacheDataMap.Values)
            item.OnEvicted();
        cacheDataMap.Clear();
    }
}

/// <summary>A cached value, and when it was stored.</summary>
public sealed class LRUCacheItem<T>(T item, int gen)
{
    public T Data => item;

    public int Generation => gen;

    public void OnEvicted() => (item as ILRUCache)?.OnEvicted();
}
