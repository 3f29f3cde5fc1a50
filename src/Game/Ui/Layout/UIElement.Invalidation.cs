using System.Runtime.CompilerServices;

// How a change becomes work for the root: measuring and arranging are queued, while rendering marks the path up the
// tree.
public partial class UIElement
{
    /// <summary>The roots in whose queues the element stands.</summary>
    internal UIRoot? measureQueuedAt,
        arrangeQueuedAt;

    bool somethingToRenderBelow;

    public bool MeasureDirty { get; private set; }

    public bool ArrangeDirty { get; private set; }

    public bool RenderDirty { get; private set; }

    public bool MeshDirty { get; private set; }

    public bool NeverMeasured { get; private set; } = true;

    public bool NeverArranged { get; private set; } = true;

    public bool IsMeasureValid => !MeasureDirty;

    public bool IsArrangeValid => !ArrangeDirty;

    public bool IsRenderValid => !RenderDirty;

    public void Invalidate(InvalidateFlags flags)
    {
        if ((flags & InvalidateFlags.Measure) != 0)
            InvalidateMeasure();
        if ((flags & InvalidateFlags.Arrange) != 0)
            InvalidateArrange();
        if ((flags & InvalidateFlags.Render) != 0)
            InvalidateRender();
        if ((flags & InvalidateFlags.Mesh) != 0)
            InvalidateMesh();
        if (!parent.Alive())
            return;
        if ((flags & InvalidateFlags.ParentMeasure) != 0)
            parent.InvalidateMeasure();
        if ((flags & InvalidateFlags.ParentArrange) != 0)
            parent.InvalidateArrange();
        if ((flags & InvalidateFlags.ParentRender) != 0)
            parent.InvalidateRender();
    }

    /// <summary>Invalidates every element on this scene object and below it, the inactive ones too.</summary>
    public void InvalidateRecursive(InvalidateFlags flags, bool refreshRelationships) =>
        InvalidateAll(Transform, flags, refreshRelationships);

    /// <summary>An element that was never measured doesn't know its room yet; it waits for its parent.</summary>
    public void InvalidateMeasure()
    {
        MeasureDirty = true;
        if (!root.Alive())
            return;
        root.RequiresUpdate = true;
        if (!NeverMeasured && ActiveInHierarchy)
            root.QueueMeasure(this);
    }

    public void InvalidateArrange()
    {
        ArrangeDirty = true;
        if (!root.Alive())
            return;
        root.RequiresUpdate = true;
        if (!NeverArranged && ActiveInHierarchy)
            root.QueueArrange(this);
    }

    public void InvalidateRender()
    {
        RenderDirty = true;
        AskForRender();
    }

    public void InvalidateMesh()
    {
        if (!HasMesh)
            return;
        MeshDirty = true;
        AskForRender();
    }

    /// <summary>For property setters: stores a value if it differs, and requests the work that follows.</summary>
    /// <returns>Whether the value differed.</returns>
    protected bool Change<T>(
        ref T field,
        T value,
        InvalidateFlags flags = InvalidateFlags.None,
        [CallerMemberName] string property = ""
    )
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        Invalidate(flags);
        OnPropertyChanged(property);
        NotifyPropertyChanged(property);
        return true;
    }

    /// <summary>For a subclass that has more to do when a base property changes.</summary>
    protected virtual void OnPropertyChanged(string name) { }

    void AskForRender()
    {
        for (var above = parent; above is { somethingToRenderBelow: false }; above = above.parent)
            above.somethingToRenderBelow = true;
        if (root.Alive())
            root.RequiresUpdate = true;
    }

    static void InvalidateAll(Transform top, InvalidateFlags flags, bool refreshRelationships)
    {
        if (On(top) is { } element)
        {
            if (refreshRelationships)
                element.RefreshParentChildRelationships();
            element.Invalidate(flags);
        }
        for (var i = 0; i < top.ChildCount; i++)
            InvalidateAll(top.Child(i), flags, refreshRelationships);
    }
}
