namespace Ulvar;

/// <summary>A property that graphs change and controllers restore. Each such property has a single instance.</summary>
public sealed class GraphProperty<TOwner, T>(Func<TOwner, T> get, Action<TOwner, T> set)
{
    public T Get(TOwner instance) => get(instance);

    public void Set(TOwner instance, T value) => set(instance, value);

    /// <summary>An action that restores the property's present value.</summary>
    public Action Restorer(TOwner instance)
    {
        var value = get(instance);
        return () => set(instance, value);
    }
}
