/// <summary>Calculations and look-ups that all screens need.</summary>
public static partial class UIUtility
{
    /// <summary>Converts reference units to screen units.</summary>
    public static float AdjustForDefinition(float value) => value * UIManager.DefinitionScalar;

    public static int AdjustForDefinition(int value) => (int)(value * UIManager.DefinitionScalar);

    public static Size AdjustForDefinition(Size size) => size * UIManager.DefinitionScalar;

    public static Vector4 AdjustForDefinition(Vector4 sides) => sides * UIManager.DefinitionScalar;

    public static RectOffset AdjustForDefinition(RectOffset sides) =>
        new(
            AdjustForDefinition(sides.left),
            AdjustForDefinition(sides.right),
            AdjustForDefinition(sides.top),
            AdjustForDefinition(sides.bottom)
        );

    /// <summary>Rounds x and y, halves to the even side.</summary>
    public static Vector3 RoundToScreenCoordinates(Vector3 point) =>
        new(MathF.Round(point.X), MathF.Round(point.Y), point.Z);

    public static void RoundToScreenCoordinates(Span<Vector3> points)
    {
        foreach (ref var point in points)
            point = RoundToScreenCoordinates(point);
    }

    /// <summary>Where an element is drawn, y down.</summary>
    /// <param name="uiSpace">
    /// From its root's top left corner, and unscaled. Otherwise in the space above the root, and with a negative height.
    /// </param>
    public static Rect CalculateRenderRect(UIElement element, bool uiSpace)
    {
        var (size, pivot) = (element.RenderSize, element.PivotPoint);
        if (uiSpace)
        {
            var corner =
                UIRoot.ConvertWorldPointToControlPoint(element.Root ?? element, element.Transform.Position) - pivot;
            return new Rect(corner.X, corner.Y, size.Width, size.Height);
        }
        var toSpace =
            element.Transform.LocalToWorld * (element.Root?.Transform.Parent?.WorldToLocal ?? Matrix4x4.Identity);
        var low = Vector3.Transform(new Vector3(-pivot, 1), toSpace);
        var high = Vector3.Transform(new Vector3(size.ToVector() - pivot, 1), toSpace);
        return new Rect(low.X, -high.Y, high.X - low.X, low.Y - high.Y);
    }

    /// <summary>As <see cref="CalculateRenderRect"/>, but the height is never negative.</summary>
    public static Rect CalculateRenderRect2(UIElement element, bool uiSpace)
    {
        var rect = CalculateRenderRect(element, uiSpace);
        return rect with { Height = MathF.Abs(rect.Height) };
    }

    /// <summary>The same about the element's own pivot.</summary>
    public static Rect CalculateRenderRectNoTransform(UIElement element)
    {
        var (size, pivot) = (element.RenderSize, element.PivotPoint);
        return new Rect(-pivot.X, pivot.Y - size.Height, size.Width, -size.Height);
    }

    /// <summary>The offset of the first element's corner from the second's, in reference units.</summary>
    public static Vector2 Offset(UIElement? elementFrom, UIElement? elementTo)
    {
        if (!elementFrom.Alive() || !elementTo.Alive())
            return Vector2.Zero;
        var (from, to) = (CalculateRenderRect(elementFrom, false), CalculateRenderRect(elementTo, false));
        return new Vector2(from.X - to.X, from.Y - to.Y) / UIManager.DefinitionScalar;
    }

    /// <summary>The element on a scene object, or on the nearest object above that has one.</summary>
    public static UIElement? FindParentElement(SceneObject? go) =>
        go.Alive() ? go.GetAbove<UIElement>(includeInactive: true) : null;

    /// <summary>The nearest element that takes touches at a point of the picture.</summary>
    public static UIElement? GetVisibleUIAtScreenPoint(Vector3 point) => UIRoot.HitsAt(point).FirstOrDefault().element;

    public static UIElement? GetVisibleUIAtScreenPoint(Vector3 point, int layer) =>
        UIRoot.HitsAt(point).Find(hit => hit.element.SceneObject.Layer == layer).element;

    /// <summary>The outermost element that draws something at a point of the space above the root.</summary>
    public static UIElement? GetVisibleUIAtUIPoint(UIElement? ui, Vector2 point)
    {
        if (!ui.Alive() || !ui.Running || ui.Visibility != UIElement.VisibilityType.Visible)
            return null;
        if (ui is { HasMesh: true } and not UIControl && CalculateRenderRect2(ui, false).Contains(point))
            return ui;
        return ui.Children.Select(child => GetVisibleUIAtUIPoint(child, point)).FirstOrDefault(found => found != null);
    }

    public static bool GetIsInScrollViewer(UIElement? element) =>
        element.Alive() && (element is UIScrollViewer || GetIsInScrollViewer(element.Parent));

    public static void DebugOutlineElement(UIElement element, Colour colour)
    {
        var (width, height) = element.RenderSize;
        Vector2[] corners = [Vector2.Zero, new(width, 0), new(width, height), new(0, height)];
        Outline([.. corners.Select(corner => UIRoot.ConvertControlPointToWorldPoint(element, corner))], colour);
    }

    public static void DebugOutlinePoints(IEnumerable<Vector2> points, Colour colour) =>
        Outline([.. points.Select(point => new Vector3(point.X, -point.Y, 0))], colour);

    static void Outline(Vector3[] corners, Colour colour)
    {
        for (var i = 0; i < corners.Length; i++)
            DebugLines.Add(corners[i] - Vector3.UnitZ, corners[(i + 1) % corners.Length] - Vector3.UnitZ, colour);
    }
}
