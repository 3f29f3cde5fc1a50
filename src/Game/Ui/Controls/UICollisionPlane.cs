/// <summary>The rectangle in which an element takes touches.</summary>
public sealed class UICollisionPlane : ScriptComponent
{
    /// <summary>The whole width and height, in the element's own units.</summary>
    [Authored("extents")]
    public Vector2 Extents { get; set; } = Vector2.One;

    /// <summary>The rectangle's middle, from the element's pivot, y up.</summary>
    [Authored("center")]
    public Vector3 Center { get; set; }

    public UIElement? Element
    {
        get => field ??= Get<UIElement>();
        set;
    }

    /// <summary>When it began to take touches, in unscaled time.</summary>
    public double ThereSince { get; private set; }

    Plane Plane => Planes.Through(Transform.PointToWorld(Center), Transform.Forward);

    /// <summary>Makes the rectangle cover an element as it is laid out now.</summary>
    public void FitTo(UIElement element)
    {
        Element = element;
        Extents = element.RenderSize.ToVector();
        var middle = Extents / 2 - element.PivotPoint;
        Center = new Vector3(middle.X, -middle.Y, 0);
    }

    /// <summary>If the ray misses, <paramref name="hit"/> stays unchanged.</summary>
    public bool Raycast(in Ray ray, int layerMask, ref UIRaycastHit hit)
    {
        var element = Element;
        if (!element.Alive() || (layerMask & (1 << SceneObject.Layer)) == 0 || !ray.Meets(Plane, out var distance))
            return false;
        if (!Matrix4x4.Invert(Transform.LocalToWorld, out var toLocal))
            return false; // scaled to nothing
        var point = ray.At(distance);
        var local = Vector3.Transform(point, toLocal).AsVector2();
        var fromMiddle = local - Center.AsVector2();
        if (MathF.Abs(fromMiddle.X) > Extents.X / 2 || MathF.Abs(fromMiddle.Y) > Extents.Y / 2)
            return false;
        var fromPivot = new Vector2(local.X, -local.Y);
        hit = new UIRaycastHit
        {
            distance = distance,
            element = element,
            sortValue = Vector3.Dot(point, ray.Direction),
            worldPoint = point,
            elementPoint = fromMiddle,
            controlPoint = element.PivotPoint + fromPivot,
            uiPoint = Vector2.Transform(fromPivot, UIClipper.ToRootSpace(element)),
        };
        return true;
    }

    /// <summary>Turns a point of the picture into a control point; zero if that isn't possible.</summary>
    /// <param name="invertY">Count from the bottom left corner, y up.</param>
    public Vector3 TouchPositionToPlanePosition(Vector3 touchPosition, bool invertY)
    {
        if (!Element.Alive() || Element.Root?.ActiveCamera() is not { } camera)
            return Vector3.Zero;
        var ray = camera.ScreenRay(touchPosition.AsVector2());
        if (!ray.Meets(Plane, out var distance))
            return Vector3.Zero;
        var point = UIRoot.ConvertWorldPointToControlPoint(Element, ray.At(distance));
        return new Vector3(point.X, invertY ? Element.RenderSize.Height - point.Y : point.Y, Center.Z);
    }

    /// <summary>Counts as if it had only just begun.</summary>
    public void Renew() => ThereSince = Time.PreciseUnscaledNow;

    protected override void OnEnabled()
    {
        Renew();
        UICollisionPlaneManager.Instance?.Register(this);
    }

    protected override void OnDisabled()
    {
        UIRoot.NoteGone(Element);
        if (UICollisionPlaneManager.ValidInstance())
            UICollisionPlaneManager.Instance.Deregister(this);
    }
}
