/// <summary>Gives elements names by which the nearest root finds them.</summary>
public sealed class UIBinding : ScriptComponent
{
    public Binding[] bindings = [];

    /// <summary>
    /// The root that was registered with, kept so that deregistering reaches the same one even if
    /// the element has since moved.
    /// </summary>
    UIRoot? root;

    public void RegisterBinding()
    {
        // Climbs from the element beside this component. If the climb ends without a root, nothing
        // is registered.
        var element = Get<UIElement>();
        while (element.Alive() && element is not UIRoot)
            element = element.Parent;
        root = element as UIRoot;
        root?.RegisterBinding(this);
    }

    /// <summary>
    /// A second call does nothing, as the root is forgotten after the first.
    /// </summary>
    public void DeregisterBinding()
    {
        root?.DeregisterBinding(this);
        root = null;
    }

    /// <summary>All elements with that name, including destroyed ones.</summary>
    public List<UIElement?> Get(string id) => [.. bindings.Where(pair => pair.id == id).Select(pair => pair.element)];

    /// <summary>
    /// Takes the first match even if it is destroyed or null, so callers must check that it is
    /// alive.
    /// </summary>
    public UIElement? GetFirst(string id) => Get(id).FirstOrDefault();

    /// <summary>
    /// Leaves out elements that are destroyed or lack the component, so the list can be shorter
    /// than that of the elements.
    /// </summary>
    public List<T> Get<T>(string id)
        where T : Component => [.. Get(id).Select(element => element.Alive() ? element.Get<T>() : null).OfType<T>()];

    public T? GetFirst<T>(string id)
        where T : Component => Get<T>(id).FirstOrDefault();

    protected override void OnWake() => RegisterBinding();

    protected override void OnDestroyed() => DeregisterBinding();

    public sealed class Binding
    {
        public string id = "";
        public UIElement? element;
    }
}
