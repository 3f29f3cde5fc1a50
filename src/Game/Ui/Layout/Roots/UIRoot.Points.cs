// What lies at a point, and whether it can be touched. A control point counts from an element's top left corner, y
// down; a UI point is a control point of the root.
public partial class UIRoot
{
    static List<UIElement?>? allowedElements;

    /// <summary>Limits new touches to these elements and their contents. Null or a dead element allows all.</summary>
    public static void SetAllowedElements(List<UIElement?>? list)
    {
        allowedElements = list;
        LayoutVersion++;
    }

    /// <summary>Whether the element is allowed, and not clipped where it is hit.</summary>
    public static bool CanBeTouched(in UIRaycastHit hit) =>
        IsPointInsideClippedControl(hit.uiPoint, hit.element) && IsAllowed(hit.element);

    /// <summary>Everything in all roots that takes touches at a point of the picture, nearest first.</summary>
    public static List<UIRaycastHit> HitsAt(Vector3 screenPoint)
    {
        var hits = new List<UIRaycastHit>();
        FindHitsAt(screenPoint, hits);
        return hits;
    }

    /// <summary>As <see cref="HitsAt"/>, into the caller's list.</summary>
    public static void FindHitsAt(Vector3 screenPoint, List<UIRaycastHit> hits)
    {
        hits.Clear();
        foreach (var root in activeUIRoots)
            root.CollectHitsAt(screenPoint, hits);
        UIRaycastHit.SortNearestFirst(hits);
    }

    public static Vector2 ConvertWorldPointToControlPoint(UIElement control, Vector3 worldPoint)
    {
        var local = control.Transform.PointToLocal(worldPoint);
        return control.PivotPoint + new Vector2(local.X, -local.Y);
    }

    public static Vector3 ConvertControlPointToWorldPoint(UIElement control, Vector2 controlPoint)
    {
        var fromPivot = controlPoint - control.PivotPoint;
        return control.Transform.PointToWorld(new Vector3(fromPivot.X, -fromPivot.Y, 0));
    }

    public static bool IsPointInsideControl(Vector3 worldPoint, UIElement? control) =>
        control.Alive()
        && new Rect(0, 0, control.RenderSize.Width, control.RenderSize.Height).Contains(
            ConvertWorldPointToControlPoint(control, worldPoint)
        );

    /// <summary>Whether the point lies in the control and in everything that clips it.</summary>
    public static bool IsPointInsideClippedControl(Vector2 uiPoint, UIElement? control)
    {
        for (var element = control; element.Alive(); element = element.Parent)
        {
            var counts = element == control || element.ClipContents;
            if (counts && !UIClipper.PointInPolygon(uiPoint, UIClipper.CalculateClipRect(element, element != control)))
                return false;
        }
        return control.Alive();
    }

    public bool UIElementBelongsToUs(UIElement? element)
    {
        if (!element.Alive())
            return false;
        if (element.UIRootOverride == this)
            return true;
        for (var above = element; above.Alive(); above = above.Parent)
        {
            if (above is UIRoot { passthrough: false } && above != this)
                return false;
        }
        return true;
    }

    /// <summary>The nearest element that draws something at the point.</summary>
    public UIElement? GetClosestElementFromPoint(Vector2 uiPoint, UIElement? ignoreElement) =>
        (Root ?? this)
            .SceneObject.GetAllBelow<UIElement>(includeInactive: true)
            .Where(element => element != ignoreElement && element.Get<Renderer>() != null)
            .Where(element => IsPointInsideClippedControl(uiPoint, element))
            .MinBy(element => element.Transform.Position.Z);

    internal static bool IsAllowed(UIElement element)
    {
        if (allowedElements is not { Count: > 0 })
            return true;
        foreach (var allowed in allowedElements)
        {
            if (!allowed.Alive() || element.Transform.IsBelow(allowed.Transform))
                return true;
        }
        return false;
    }

    bool IsOursAndVisible(UIElement element) => UIElementBelongsToUs(element) && element.GetIsVisibleInHierarchy();

    void CollectHitsAt(Vector3 screenPoint, List<UIRaycastHit> hits)
    {
        if (ActiveCamera() is { } camera)
            UICollisionPlaneManager.Instance.Raycast(camera.ScreenRay(screenPoint.AsVector2()), this, hits);
    }
}
