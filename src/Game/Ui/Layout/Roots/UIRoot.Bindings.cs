// Finding elements by their names in the layout.
public partial class UIRoot
{
    readonly List<UIBinding> bindings = [];

    public void RegisterBinding(UIBinding binding)
    {
        if (!bindings.Contains(binding))
            bindings.Add(binding);
    }

    public void DeregisterBinding(UIBinding binding) => bindings.Remove(binding);

    /// <summary>The living elements with that name; null if no element ever had it.</summary>
    public UIElement[]? GetBinding(string id)
    {
        var named = bindings.SelectMany(binding => binding.Get(id)).ToList();
        return named.Count == 0 ? null : [.. named.OfType<UIElement>().Where(element => element.Alive())];
    }

    public UIElement? GetFirstBinding(string id) =>
        bindings.Select(binding => binding.GetFirst(id)).FirstOrDefault(element => element.Alive());

    /// <summary>Components beside the elements with that name; null if there are none.</summary>
    public T[]? GetBinding<T>(string id)
        where T : Component =>
        bindings.SelectMany(binding => binding.Get<T>(id)).ToArray() is { Length: > 0 } found ? found : null;

    public T? GetFirstBinding<T>(string id)
        where T : Component => GetBinding<T>(id)?[0];
}
