// The handlers for touches on elements of this tree.
public partial class UIRoot
{
    /// <summary>
    /// One map for each kind of touch, so a class may handle several kinds on the same element.
    /// </summary>
    readonly HandlerMap onClickEvents = new(),
        onReleaseEvents = new(),
        onLeaveEvents = new(),
        onDragEvents = new();

    /// <param name="point">From the element's top left corner, y down.</param>
    public delegate void TouchEventHandler(Vector2 point);

    /// <summary>
    /// Like the other methods that add, it ignores a null handler or an element that isn't alive,
    /// without any report.
    /// </summary>
    public void AddClickEvent(UIElement? element, TouchEventHandler? handler) => onClickEvents.Add(element, handler);

    public void RemoveClickEvent(UIElement? element, TouchEventHandler? handler) =>
        onClickEvents.Remove(element, handler);

    public void SendClickEvent(UIElement element, Vector2 point) => onClickEvents.Send(element, point);

    public void AddReleaseEvent(UIElement? element, TouchEventHandler? handler) =>
        onReleaseEvents.Add(element, handler);

    public void RemoveReleaseEvent(UIElement? element, TouchEventHandler? handler) =>
        onReleaseEvents.Remove(element, handler);

    public void SendReleaseEvent(UIElement element, Vector2 point) => onReleaseEvents.Send(element, point);

    public void AddLeaveEvent(UIElement? element, TouchEventHandler? handler) => onLeaveEvents.Add(element, handler);

    public void RemoveLeaveEvent(UIElement? element, TouchEventHandler? handler) =>
        onLeaveEvents.Remove(element, handler);

    public void SendLeaveEvent(UIElement element, Vector2 point) => onLeaveEvents.Send(element, point);

    public void AddDragEvent(UIElement? element, TouchEventHandler? handler) => onDragEvents.Add(element, handler);

    public void RemoveDragEvent(UIElement? element, TouchEventHandler? handler) =>
        onDragEvents.Remove(element, handler);

    public void SendDragEvent(UIElement element, Vector2 point) => onDragEvents.Send(element, point);

    /// <summary>
    /// Pass null for a kind of touch that isn't wanted. Each handler is added on its own, so one
    /// may be turned down while the others are accepted.
    /// </summary>
    public void InstallTouchEventsForElement(
        UIElement element,
        TouchEventHandler? onClick,
        TouchEventHandler? onRelease,
        TouchEventHandler? onLeave,
        TouchEventHandler? onDrag
    )
    {
        AddClickEvent(element, onClick);
        AddReleaseEvent(element, onRelease);
        AddLeaveEvent(element, onLeave);
        AddDragEvent(element, onDrag);
    }

    /// <summary>
    /// Needs handlers equal to those installed, meaning the same method on the same object. Others
    /// are left in place.
    /// </summary>
    public void RemoveTouchEventsForElement(
        UIElement element,
        TouchEventHandler? onClick,
        TouchEventHandler? onRelease,
        TouchEventHandler? onLeave,
        TouchEventHandler? onDrag
    )
    {
        RemoveClickEvent(element, onClick);
        RemoveReleaseEvent(element, onRelease);
        RemoveLeaveEvent(element, onLeave);
        RemoveDragEvent(element, onDrag);
    }

    /// <summary>The handlers for one kind of event. Each class can have at most one handler per element.</summary>
    sealed class HandlerMap
    {
        /// <summary>
        /// An element has an entry only while at least one handler is left for it.
        /// </summary>
        readonly Dictionary<UIElement, TouchEventHandler> handlers = [];

        public void Add(UIElement? element, TouchEventHandler? handler)
        {
            if (!element.Alive() || handler == null)
                return;
            // Null for an element without handlers; the loop then has nothing to go through, and
            // the sum below is just the new handler.
            var known = handlers.GetValueOrDefault(element);
            foreach (var other in Delegate.EnumerateInvocationList(known))
            {
                // Compares the class that declares the method, not the object. If two objects of
                // one class add a handler to the same element, only the first is kept, and the
                // second gets its turn only by adding again after the first is removed.
                if (other.Method.DeclaringType == handler.Method.DeclaringType)
                    return;
            }
            handlers[element] = known + handler;
        }

        public void Remove(UIElement? element, TouchEventHandler? handler)
        {
            // Takes the whole entry out and puts back what remains. Subtracting the last handler
            // gives null, so the entry stays out; subtracting an unknown or null one changes
            // nothing, so all go back. Being alive isn't required, so a destroyed element can
            // still be cleared.
            if (element != null && handlers.Remove(element, out var known) && known - handler is { } rest)
                handlers[element] = rest;
        }

        /// <summary>
        /// Handlers run in the order they were added. Delegates are immutable, so a handler that
        /// adds or removes others while running only affects the next send. Without an entry
        /// nothing happens.
        /// </summary>
        public void Send(UIElement element, Vector2 point) => handlers.GetValueOrDefault(element)?.Invoke(point);
    }
}
