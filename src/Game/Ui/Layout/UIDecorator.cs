/// <summary>Holds one element, and may clip it. Subclasses with a frame make room for border and padding.</summary>
public class UIDecorator : UISingleChild
{
    [Authored]
    RectOffset border = new(),
        padding = new();

    [Authored]
    bool clipContents;

    [Authored]
    UIClipper.ClipMethod clipMethod;

    [Authored]
    bool clipToInside = true;

    /// <summary>
    /// RectOffset is a mutable object, so writing to a side of the returned one bypasses the setter
    /// and requests no layout; assign a different object instead.
    /// </summary>
    public RectOffset Border
    {
        get => border;
        set => Change(ref border, value, InvalidateFlags.All);
    }

    public RectOffset Padding
    {
        get => padding;
        set => Change(ref padding, value, InvalidateFlags.All);
    }

    public override bool ClipContents
    {
        get => clipContents;
        // Clipping doesn't affect measured sizes, so a new render is enough.
        set => Change(ref clipContents, value, InvalidateFlags.Render);
    }

    public override UIClipper.ClipMethod ClipMethod
    {
        get => clipMethod;
        set => Change(ref clipMethod, value, InvalidateFlags.Render);
    }

    /// <summary>Whether to clip inside the border and padding instead of at the edges.</summary>
    public bool ClipToInside
    {
        get => clipToInside;
        set => Change(ref clipToInside, value, InvalidateFlags.Render);
    }

    protected override void RenderOverride()
    {
        if (clipContents)
        {
            // The base method pushes the clip area, so the insets must be in place before it runs.
            // With border.left 4 and padding.left 6, Inset receives 10.
            ClipBorder.left = Inset(border.left + padding.left);
            ClipBorder.right = Inset(border.right + padding.right);
            ClipBorder.top = Inset(border.top + padding.top);
            ClipBorder.bottom = Inset(border.bottom + padding.bottom);
        }
        base.RenderOverride();
    }

    private protected override bool MayHold(UIElement candidate) => candidate.SceneObject.Active;

    /// <summary>Another child that was switched on meanwhile takes its place.</summary>
    private protected override void OnChildSwitchedOff(UIElement child)
    {
        // Does nothing unless the held child was switched off, and stops once a refresh has put
        // another in its place.
        for (var i = 0; child == Child && i < Transform.ChildCount; i++)
        {
            if (On(Transform.Child(i)) is not { } other || !MayHold(other))
                continue;
            RefreshParentChildRelationships();
            // The newcomer may never have been measured, in which case it waits for its parent;
            // ParentMeasure therefore queues the parent too.
            other.Invalidate(InvalidateFlags.All | InvalidateFlags.ParentMeasure);
        }
    }

    private protected override void Discard(UIElement replaced) => replaced.SceneObject.Destroy();

    /// <summary>
    /// Zero puts the clip edge on the element's own edge.
    /// </summary>
    int Inset(int side) => clipToInside ? UIUtility.AdjustForDefinition(side) : 0;
}
