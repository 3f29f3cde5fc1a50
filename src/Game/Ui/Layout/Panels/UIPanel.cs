/// <summary>Holds any number of elements, in the order in which they were added, including inactive ones.</summary>
public class UIPanel : UIElement
{
    /// <summary>Keeps a panel that gets its wanted width from wrapping sooner than when it was measured.</summary>
    protected const float Rounding = 0.001f;

    [Authored]
    bool clipContents;

    [Authored]
    UIClipper.ClipMethod clipMethod;

    UIElement[] children = [];

    public override UIElement[] Children
    {
        get
        {
            EnsureLinked();
            // An element that never woke can't report its destruction.
            if (!Array.TrueForAll(children, static child => child.Alive()))
                DropStrays();
            return children;
        }
    }

    public override bool ClipContents
    {
        get => clipContents;
        set => Change(ref clipContents, value, InvalidateFlags.Render);
    }

    public override UIClipper.ClipMethod ClipMethod
    {
        get => clipMethod;
        set => Change(ref clipMethod, value, InvalidateFlags.Render);
    }

    public override bool HasChild(UIElement? element)
    {
        EnsureLinked();
        return element?.listedIn == this;
    }

    public override void RefreshParentChildRelationships()
    {
        base.RefreshParentChildRelationships();
        DropStrays();
        List<UIElement>? newcomers = null;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (On(Transform.Child(i)) is { } child && child.listedIn != this)
            {
                child.listedIn = this;
                (newcomers ??= []).Add(child);
                Adopt(child);
            }
        }
        if (newcomers != null)
            children = [.. children, .. newcomers];
    }

    public override void AddChild(UIElement? child) => InsertChild(-1, child);

    /// <summary>An index out of range means the end.</summary>
    public void InsertChild(int insertIndex, UIElement? child)
    {
        if (!child.Alive())
            return;
        base.AddChild(child);
        var others = Array.FindAll(children, other => other != child);
        var index = insertIndex >= 0 && insertIndex <= others.Length ? insertIndex : others.Length;
        children = [.. others[..index], child, .. others[index..]];
    }

    public void DestroyChildElements()
    {
        foreach (var child in Children)
            DestroyChild(child);
    }

    /// <param name="order">For each new place, the child's old place. Ignored unless it covers every child.</param>
    public void ReOrderChildren(IReadOnlyList<int>? order)
    {
        var before = Children;
        if (order != null && order.Order().SequenceEqual(Enumerable.Range(0, before.Length)))
            children = [.. order.Select(index => before[index])];
        InvalidateMeasure();
    }

    /// <summary>Drops children that were destroyed or moved elsewhere.</summary>
    void DropStrays()
    {
        var strays = 0;
        foreach (var child in children)
        {
            if (child.Alive() && child.FindAbove() == this)
            {
                child.listedIn = this;
                continue;
            }
            strays++;
            if (child.listedIn == this)
                child.listedIn = null;
        }
        if (strays > 0)
            children = Array.FindAll(children, child => child.listedIn == this);
    }
}
