/*
 * Lets code listen to touches through any scene object, even one that has no element itself. Each
 * method passes its call to WithOwner, which finds the nearest element at or above the object and
 * hands it to that element's root, where handlers are added and removed. Removing repeats the
 * search, so it reaches the handler only if the object still leads to the same element and root as
 * when it was added.
 */
using TouchEventHandler = UIRoot.TouchEventHandler;

// Listening to the touches of the element that a scene object belongs to.
public static partial class UIUtility
{
    public static void AddClickEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.AddClickEvent(element, handler));

    public static void AddReleaseEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.AddReleaseEvent(element, handler));

    public static void AddLeaveEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.AddLeaveEvent(element, handler));

    public static void AddDragEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.AddDragEvent(element, handler));

    public static void RemoveClickEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.RemoveClickEvent(element, handler));

    public static void RemoveReleaseEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.RemoveReleaseEvent(element, handler));

    public static void RemoveLeaveEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.RemoveLeaveEvent(element, handler));

    public static void RemoveDragEvent(SceneObject go, TouchEventHandler handler) =>
        WithOwner(go, (root, element) => root.RemoveDragEvent(element, handler));

    static void WithOwner(SceneObject go, Action<UIRoot, UIElement> act)
    {
        // The pattern fails for a null or destroyed object, for one without an element, and for an
        // element without a root; the call then does nothing.
        if (FindParentElement(go) is { Root: { } root } element)
            act(root, element);
    }
}
