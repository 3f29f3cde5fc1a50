/// <summary>An element that holds at most one other, and gives it all the room.</summary>
public abstract class UISingleChild : UIElement
{
    UIElement[] slot = [];

    public override UIElement[] Children
    {
        get
        {
            EnsureLinked();
            return slot;
        }
    }

    public UIElement? Child
    {
        get => Children is [var child] && child.Alive() ? child : null;
        set
        {
            // Replaces the array instead of changing it, so a caller still looping over the old
            // one is not disturbed. The previous child is not destroyed here; AddChild does that.
            if (Children.FirstOrDefault() != value)
                slot = value == null ? [] : [value];
        }
    }

    /// <summary>If several elements are right below, keeps the current child, or takes the first.</summary>
    public override void RefreshParentChildRelationships()
    {
        base.RefreshParentChildRelationships();
        UIElement? chosen = null;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            // The first candidate is taken, and a later one displaces it only if it is the current
            // child: with A, B and C below and B current, A is chosen, then B, and C is passed
            // over.
            if (On(Transform.Child(i)) is { } candidate && MayHold(candidate) && (chosen == null || candidate == Child))
                chosen = candidate;
        }
        Child = chosen;
        if (chosen != null)
            Adopt(chosen);
    }

    /// <summary>Destroys the previous child.</summary>
    public override void AddChild(UIElement? child)
    {
        if (!child.Alive())
            return;
        // Must come before the slot changes, while Child still gives the old element. Adding the
        // current child again destroys nothing.
        if (Child is { } replaced && replaced != child)
            Discard(replaced);
        Child = child;
        base.AddChild(child);
    }

    protected override Size MeasureOverride(Size constraint)
    {
        // DesiredSize is read only after measuring, so that it answers this constraint; without a
        // child the size is zero.
        Child?.Measure(constraint);
        return Child?.DesiredSize ?? Size.Zero;
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        Child?.Arrange(new Rect(0, 0, arrangeSize.Width, arrangeSize.Height));
        return arrangeSize;
    }

    private protected virtual bool MayHold(UIElement candidate) => true;

    /// <summary>
    /// AddChild calls this with a living child that differs from the new one. Refreshing the
    /// relationships never does, so elements passed over there stay in the scene.
    /// </summary>
    private protected abstract void Discard(UIElement replaced);
}
