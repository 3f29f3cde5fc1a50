namespace Ulvar;

/// <summary>A property that graphs change and their controllers put back. There is one of these for each such property.</summary>
public sealed class GraphProperty<TOwner, T>(Func<TOwner, T> get, Action<TOwner, T> set)
{
    public T Get(TOwner instance) => get(instance);

    public void Set(TOwner instance, T value) => set(instance, value);

    /// <summary>What gives the property back the value that it has now.</summary>
    public Action Restorer(TOwner instance)
    {
        var value = get(instance);
        return () => set(instance, value);
    }
}
