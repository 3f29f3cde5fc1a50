/*
 * Converts positions between the screen and an element, and reaches buttons and text blocks by
 * their ID below a scene object. A touch becomes a ray from the root's active camera, the ray is
 * met with a plane parallel to the element, and UIRoot turns the world point into a control point.
 * The ID helpers search anew on each call and do nothing if no match is found.
 */
using Ulvar;

/// <summary>Small helpers that screens use everywhere.</summary>
public sealed partial class UIHelper
{
    /// <summary>Where a finger is in an element, from the element's top left corner, y down.</summary>
    public static Vector2 GetTouchPositionToControlPoint(UIElement control, int touchIndex) =>
        GetTouchPositionToControlPointOffset(control, 0, touchIndex);

    /// <summary>Where a finger is on a plane at this distance in front of the element.</summary>
    public static Vector2 GetTouchPositionToControlPointOffset(UIElement control, float offsetDistance, int touchIndex)
    {
        // Without a camera the answer is zero, the same as for a touch on the top left corner.
        if (control.Root?.ActiveCamera() is not { } camera)
            return Vector2.Zero;
        var ray = camera.ScreenRay(InputManager.TouchPosition(touchIndex).AsVector2());
        var forward = control.Transform.Forward;
        // Subtracting moves the plane against the element's forward direction; an offset of 0 puts
        // it through the element itself. The resulting point isn't clamped, so it can lie outside
        // the element.
        ray.Meets(Planes.Through(control.Transform.Position - forward * offsetDistance, forward), out var distance);
        return ConvertWorldPointToControlPoint(control, ray.At(distance));
    }

    public static Vector2 ConvertWorldPointToControlPoint(UIElement control, Vector3 worldPoint) =>
        UIRoot.ConvertWorldPointToControlPoint(control, worldPoint);

    /// <summary>Where part of an element appears on the screen, in pixels from the lower left corner.</summary>
    public static Rect? ConvertControlRectToScreen(UIElement control, Rect part)
    {
        if (control.Root?.ActiveCamera() is not { } camera)
            return null;
        // Control points run downwards and screen points upwards, so the top left corner usually
        // has the larger y. Corners at (10, 300) and (110, 200) give a low of (10, 200) and a high
        // of (110, 300).
        var (one, other) = (ToScreen(new(part.X, part.Y)), ToScreen(new(part.XMax, part.YMax)));
        var (low, high) = (Vector2.Min(one, other), Vector2.Max(one, other));
        return Rect.FromMinMax(low.X, low.Y, high.X, high.Y);

        Vector2 ToScreen(Vector2 point) =>
            camera.WorldToScreen(UIRoot.ConvertControlPointToWorldPoint(control, point)).AsVector2();
    }

    /// <summary>An element's rectangle in its root.</summary>
    public static Rect GetRegionRect(UIElement region) => UIUtility.CalculateRenderRect(region, uiSpace: true);

    /// <summary>
    /// The handler goes to the button found now; a button that is created later under the same ID
    /// doesn't get it.
    /// </summary>
    public static void AddButtonReleaseHandler(SceneObject? root, string controlID, Action<UIControl> buttonHandler) =>
        Helper.FindInChildren<UIButton>(root, controlID)?.onReleaseEvent += buttonHandler;

    /// <summary>
    /// Pass the delegate that was added: a second lambda with the same body is a different
    /// delegate.
    /// </summary>
    public static void RemoveButtonReleaseHandler(
        SceneObject? root,
        string controlID,
        Action<UIControl> buttonHandler
    ) => Helper.FindInChildren<UIButton>(root, controlID)?.onReleaseEvent -= buttonHandler;

    public static void AddButtonClickHandler(SceneObject? root, string controlID, Action<UIControl> buttonHandler) =>
        Helper.FindInChildren<UIButton>(root, controlID)?.onClickEvent += buttonHandler;

    public static void RemoveButtonClickHandler(SceneObject? root, string controlID, Action<UIControl> buttonHandler) =>
        Helper.FindInChildren<UIButton>(root, controlID)?.onClickEvent -= buttonHandler;

    public static void AddButtonLeaveHandler(SceneObject? root, string controlID, Action<UIControl> buttonHandler) =>
        Helper.FindInChildren<UIButton>(root, controlID)?.onLeaveEvent += buttonHandler;

    public static void RemoveButtonLeaveHandler(SceneObject? root, string controlID, Action<UIControl> buttonHandler) =>
        Helper.FindInChildren<UIButton>(root, controlID)?.onLeaveEvent -= buttonHandler;

    public static void ResetButtonEventsAll(SceneObject? root, string controlID) =>
        Helper.FindInChildren<UIButton>(root, controlID)?.ResetAllEvents();

    /// <summary>
    /// The text isn't kept if the block is missing, so call this once the block exists.
    /// </summary>
    public static void SetTextBlockText(SceneObject? root, string controlID, string text) =>
        Helper.FindInChildren<UITextBlock>(root, controlID)?.Text = text;
}
