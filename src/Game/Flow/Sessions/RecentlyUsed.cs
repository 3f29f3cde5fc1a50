/// <summary>Stores things by name. At its limit, it drops whatever hasn't been used for longest.</summary>
sealed class RecentlyUsed<T>(int limit)
    where T : class
{
    readonly OrderedDictionary<string, T> things = []; // the oldest first

    public void Store(string key, T thing)
    {
        things.Remove(key);
        things.Add(key, thing);
        if (things.Count >= limit)
            things.RemoveAt(0);
    }

    public T? Find(string key)
    {
        if (things.Remove(key, out var thing))
            things.Add(key, thing);
        return thing;
    }

    public void Clear() => things.Clear();
}
