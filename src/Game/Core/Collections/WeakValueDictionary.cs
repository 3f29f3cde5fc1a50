using System.Collections;

namespace Ulvar.Utilities;

/// <summary>
/// A dictionary that doesn't keep its values alive. Entries whose value is gone stay until the next cleanup, which
/// happens now and then during use, and for the first dictionary of each kind when a scene is ready.
/// </summary>
public sealed class WeakValueDictionary<TKey, TValue> : IEnumerable<KeyValuePair<TKey, TValue>>
    where TKey : notnull
    where TValue : class
{
    const int MinRehashInterval = 100;

    static bool firstCleanup = true;

    readonly Dictionary<TKey, WeakReference<TValue>> _dict = [];
    int _version;
    int _cleanVersion;
    int _cleanGeneration;

    static WeakValueDictionary() => Engine.Ended += static () => firstCleanup = true;

    /// <summary>Includes entries whose value is gone.</summary>
    public int Count => _dict.Count;

    /// <summary>Includes entries whose value is gone.</summary>
    public IReadOnlyCollection<TKey> Keys => _dict.Keys;

    /// <summary>Null if the value is gone. Throws if the key was never set.</summary>
    public TValue? this[TKey key]
    {
        get => _dict[key].Target;
        set => _dict[key] = new WeakReference<TValue>(value!);
    }

    /// <exception cref="ArgumentException">The key has a value that is still there.</exception>
    public void Add(TKey key, TValue value)
    {
        AutoCleanup(2);
        if (!_dict.TryGetValue(key, out var reference))
            _dict.Add(key, new WeakReference<TValue>(value));
        else if (reference.Target == null)
            reference.Target = value;
        else
            throw new ArgumentException("An element with the same key already exists in this WeakValueDictionary");
    }

    public void Add(KeyValuePair<TKey, TValue> item) => Add(item.Key, item.Value);

    public bool ContainsKey(TKey key) => TryGetValue(key, out _);

    public bool TryGetValue(TKey key, out TValue? value)
    {
        AutoCleanup(1);
        value = _dict.GetValueOrDefault(key)?.Target;
        return value != null;
    }

    /// <summary>Returns whether the value was still there.</summary>
    public bool Remove(TKey key)
    {
        AutoCleanup(1);
        return _dict.Remove(key, out var reference) && reference.Target != null;
    }

    public void Clear()
    {
        _dict.Clear();
        _version = _cleanVersion = _cleanGeneration = 0;
    }

    /// <summary>Removes all entries whose value is gone.</summary>
    public void Cleanup()
    {
        foreach (var (key, reference) in _dict)
        {
            if (reference.Target == null)
                _dict.Remove(key);
        }
    }

    /// <summary>Skips entries whose value is gone.</summary>
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator()
    {
        var gone = 0;
        foreach (var (key, reference) in _dict)
        {
            if (reference.Target is { } value)
                yield return KeyValuePair.Create(key, value);
            else
                gone++;
        }
        if (gone > Count / 4)
            Cleanup();
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void AutoCleanup(int steps)
    {
        _version += steps;
        if (_version - _cleanVersion > Count + MinRehashInterval)
            CleanupAfterCollection();
        else if (firstCleanup)
            CleanupWhenSceneIsReady();
    }

    void CleanupAfterCollection()
    {
        var generation = GC.CollectionCount(0);
        if (generation == _cleanGeneration)
        {
            _cleanVersion += MinRehashInterval; // without a garbage collection, nothing can be gone
            return;
        }
        _cleanGeneration = generation;
        Cleanup();
        _cleanVersion = _version;
    }

    void CleanupWhenSceneIsReady()
    {
        firstCleanup = false;
        EventManager.AddListener("OnSceneReady", (_, _) => Cleanup());
    }
}
