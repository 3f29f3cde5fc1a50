// The tree follows the scene objects. It is looked up when an element is enabled or added, or when first asked for.
public partial class UIElement
{
    /// <summary>The panel that lists the element.</summary>
    internal UIPanel? listedIn;

    UIElement? parent;
    UIRoot? root;
    bool linked;

    /// <summary>The element on the nearest scene object above that has one.</summary>
    public UIElement? Parent
    {
        get
        {
            EnsureLinked();
            return parent;
        }
    }

    public UIRoot? Root
    {
        get
        {
            EnsureLinked();
            return root;
        }
    }

    /// <summary>What it lays out, in order. The array is replaced, never changed, so callers may keep it.</summary>
    public virtual UIElement[] Children => [];

    /// <summary>Creates an element on its own scene object.</summary>
    public static T Create<T>(UIElement? parent)
        where T : UIElement, new()
    {
        var element = new SceneObject(typeof(T).Name).Add<T>();
        if (parent.Alive())
            parent.AddChild(element);
        return element;
    }

    public virtual bool HasChild(UIElement? element) => element != null && Array.IndexOf(Children, element) >= 0;

    /// <summary>Looks up parent, root and children again. Without its own layer, takes its parent's.</summary>
    public virtual void RefreshParentChildRelationships()
    {
        linked = true;
        parent = this is UIRoot { Passthrough: false } ? null : FindAbove();
        root = parent?.Root ?? this as UIRoot;
        if (SceneObject.Layer == 0 && parent != null)
            SceneObject.Layer = parent.SceneObject.Layer;
        InvalidateMeasure();
    }

    /// <summary>Adds an element, removing it from its previous parent.</summary>
    public virtual void AddChild(UIElement? child)
    {
        if (!child.Alive())
            return;
        child.Transform.SetParent(Transform, keepWorldPose: false);
        RefreshParentChildRelationships();
        child.InvalidateRecursive(InvalidateFlags.Render, refreshRelationships: true);
        child.ResetPrevPosition();
        child.ApplyVisibility();
    }

    /// <summary>Moves a child to the top level of the scene. It stays as active as it appeared.</summary>
    public void RemoveChild(UIElement? child)
    {
        if (child.Alive())
        {
            child.SceneObject.Active = child.SceneObject.ActiveInHierarchy;
            child.parent = null;
            child.Transform.Parent = null;
        }
        RefreshParentChildRelationships();
    }

    public void DestroyChild(UIElement? child)
    {
        RemoveChild(child);
        if (child.Alive())
            child.SceneObject.Destroy();
    }

    /// <summary>The living element on a scene object; null if there is none.</summary>
    internal static UIElement? On(Transform place) =>
        place.Get<UIElement>() is { } found && found.Alive() ? found : null;

    internal UIElement? FindAbove()
    {
        for (var above = Transform.Parent; above != null; above = above.Parent)
        {
            if (On(above) is { } element)
                return element;
        }
        return null;
    }

    /// <summary>Elements that have already looked up their children have to look again.</summary>
    protected override void OnParentChanged()
    {
        var former = parent;
        if (former.Alive())
            former.RefreshParentChildRelationships();
        if (FindAbove() is { linked: true } holder && holder != former)
            holder.RefreshParentChildRelationships();
    }

    /// <summary>Tells an element its new parent, when only its scene object was moved below this one.</summary>
    private protected void Adopt(UIElement child)
    {
        if (child.linked && child.parent != this && child is not UIRoot { Passthrough: false })
            child.InvalidateRecursive(InvalidateFlags.Render, refreshRelationships: true);
    }

    private protected virtual void OnChildSwitchedOff(UIElement child) { }

    private protected void EnsureLinked()
    {
        if (!linked)
            RefreshParentChildRelationships();
    }
}
