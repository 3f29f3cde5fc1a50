// Finding elements by the names that a layout gave them.
public partial class UIRoot
{
    readonly List<UIBinding> bindings = [];

    public void RegisterBinding(UIBinding binding)
    {
        if (!bindings.Contains(binding))
            bindings.Add(binding);
    }

    public void DeregisterBinding(UIBinding binding) => bindings.Remove(binding);

    /// <summary>The living elements of that name; none if nothing ever had it.</summary>
    public UIElement[]? GetBinding(string id)
    {
        var named = bindings.SelectMany(binding => binding.Get(id)).ToList();
        return named.Count == 0 ? null : [.. named.OfType<UIElement>().Where(element => element.Alive())];
    }

    public UIElement? GetFirstBinding(string id) =>
        bindings.Select(binding => binding.GetFirst(id)).FirstOrDefault(element => element.Alive());

    /// <summary>Components beside the elements of that name; none if there are none.</summary>
    public T[]? GetBinding<T>(string id)
        where T : Component =>
        bindings.SelectMany(binding => binding.Get<T>(id)).ToArray() is { Length: > 0 } found ? found : null;

    public T? GetFirstBinding<T>(string id)
        where T : Component => GetBinding<T>(id)?[0];
}
