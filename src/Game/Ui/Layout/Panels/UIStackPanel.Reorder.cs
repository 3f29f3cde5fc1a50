// While a child is dragged along the stack, the others make way. It takes the place where it is dropped.
public sealed partial class UIStackPanel
{
    /// <summary>The share of the remaining distance that children cover in a second as they make room.</summary>
    const float MakingWaySpeed = 10;

    UIDragControl? observedDragControl;
    int newChildIndex = -1;
    bool dragging;

    /// <summary>After a drop that changed the order, the panel's scene object gets the message "OnReordered".</summary>
    [Authored("dragToReorder")]
    public bool DragToReorder { get; set; }

    public override void ForceUpdate() => OnFrame();

    protected override void OnFrame()
    {
        if (!DragToReorder || Root is not { } root)
            return;
        var held = root.InputControl as UIDragControl;
        var dropped = dragging && held == null;
        dragging = held != null;
        observedDragControl = held ?? observedDragControl;
        if (!observedDragControl.Alive() || !HasChild(observedDragControl.DragTarget))
            newChildIndex = -1;
        else if (dropped && newChildIndex >= 0)
            Drop(observedDragControl);
        else
            MakeWayFor(observedDragControl.DragTarget);
    }

    void MakeWayFor(UIElement dragged)
    {
        var children = Children;
        var index = newChildIndex = Array.IndexOf(children, dragged);
        var start = ShownStart(dragged);
        var length = Along(dragged.RenderSize.ToVector());
        for (var i = 0; i < children.Length; i++)
        {
            var middle = Along(children[i].RenderOffset + children[i].RenderSize.ToVector() / 2);
            var shift = 0f;
            if (dragging && i < index && start < middle)
                (newChildIndex, shift) = (Math.Min(newChildIndex, i), RoomOf(dragged));
            else if (dragging && i > index && start + length > middle)
                (newChildIndex, shift) = (i, -RoomOf(dragged));
            if (i != index)
                Glide(children[i], OffsetOf(shift));
        }
    }

    /// <summary>Changes the order, and offsets all children so that they stay where they appear.</summary>
    void Drop(UIDragControl control)
    {
        var dragged = control.DragTarget;
        var moved = Array.IndexOf(Children, dragged) != newChildIndex;
        if (moved)
            InsertChild(newChildIndex, dragged);
        var place = 0f;
        foreach (var child in Children)
        {
            var across = IsVertical ? child.Offset * Vector2.UnitX : child.Offset * Vector2.UnitY;
            child.Offset = across + OffsetOf(ShownStart(child) - place - Along(child.LeadingMargin));
            place += RoomOf(child);
        }
        control.ReleaseOffset = dragged.Offset;
        if (moved)
            SceneObject.SendMessage("OnReordered");
    }

    static void Glide(UIElement child, Vector2 offset) =>
        child.Offset =
            Vector2.Distance(child.Offset, offset) < 0.01f
                ? offset
                : Blend.Linear(child.Offset, offset, MakingWaySpeed * UIManager.GetDeltaTime());

    float ShownStart(UIElement child) => Along(child.RenderOffset + child.Offset * UIManager.DefinitionScalar);

    Vector2 OffsetOf(float screenUnits) =>
        (IsVertical ? Vector2.UnitY : Vector2.UnitX) * screenUnits / UIManager.DefinitionScalar;
}
