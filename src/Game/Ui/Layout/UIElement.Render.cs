// Rendering places the scene objects according to the layout, finds out how they are clipped, and builds meshes. A
// scene object stands at its element's pivot, y up.
public partial class UIElement
{
    static readonly Vector3 Nowhere = new(float.PositiveInfinity);

    internal UIManager.MeshComponentInfo? meshInfo;

    Vector3 placedAt = Nowhere;

    /// <summary>Whether the element itself draws something.</summary>
    public virtual bool HasMesh => false;

    /// <summary>How far inside its edges the element clips its contents, in screen units.</summary>
    public RectOffset ClipBorder { get; } = new();

    /// <summary>The element's corners in the root; the clipper fills them.</summary>
    public Vector2[] ClipRect => field ??= new Vector2[4];

    public UIClipper.ClipStatus ActiveClipStatus { get; private set; } = UIClipper.ClipStatus.Invalid;

    /// <summary>How the element was clipped when its mesh was built.</summary>
    public UIClipper.ClipStatus PreviousClipStatus { get; private set; } = UIClipper.ClipStatus.Invalid;

    /// <summary>The pivot's distance from the element's top left corner, y down.</summary>
    public Vector2 PivotPoint => Pivot * RenderSize.ToVector();

    /// <summary>How far the element stands in front of its parent.</summary>
    protected virtual float ScaledZIndex =>
        root is { Is3DUI: true } ? zIndex * root.ZIndexScale * UIManager.DefinitionScalar : zIndex;

    /// <summary>Whether layout positions the scene object.</summary>
    protected virtual bool IsPlacedByLayout => true;

    public void Render()
    {
        if (visibility != VisibilityType.Visible || !ActiveInHierarchy)
            return;
        RenderDirty |= parent is { RenderDirty: true };
        if (!RenderDirty && !MeshDirty && !somethingToRenderBelow)
            return;
        somethingToRenderBelow = false;
        if (RenderDirty)
        {
            Place();
            ActiveClipStatus = FindClipStatus();
        }
        if (ActiveClipStatus != UIClipper.ClipStatus.Total || PreviousClipStatus != UIClipper.ClipStatus.Total)
            RenderOverride();
        var cutAnew = RenderDirty && ActiveClipStatus == UIClipper.ClipStatus.Partial;
        if (MeshDirty || cutAnew || ActiveClipStatus != PreviousClipStatus)
            BuildMesh(ActiveClipStatus);
        PreviousClipStatus = ActiveClipStatus;
        RenderDirty = MeshDirty = false;
    }

    /// <summary>Makes the next render write the position, even if it seems unchanged.</summary>
    public void ResetPrevPosition() => placedAt = Nowhere;

    /// <summary>Whether the element and all elements above it are visible.</summary>
    public bool GetIsVisibleInHierarchy()
    {
        for (var element = this; element.Alive(); element = element.Parent)
        {
            if (element.visibility != VisibilityType.Visible)
                return false;
        }
        return true;
    }

    /// <summary>Skews the corners of a mesh.</summary>
    public void SkewVertices(Vector2 skew, Span<Vector3> vertices)
    {
        if (renderSize.Width == 0 || renderSize.Height == 0)
            return;
        foreach (ref var vertex in vertices)
        {
            var share = (vertex.AsVector2() - Pivot) / renderSize.ToVector();
            vertex += new Vector3(skew.X * share.Y, -skew.Y * share.X, 0);
        }
    }

    /// <summary>Renders the children, inside its own edges if it clips.</summary>
    protected virtual void RenderOverride()
    {
        var children = Children;
        if (children.Length == 0)
            return;
        var clips = ClipContents;
        if (clips)
        {
            var area = UIClipper.MergeClipAreas(UIClipper.GetClipPolygon(), UIClipper.CalculateClipRect(this, true));
            UIClipper.PushClippingInfo(area, ClipMethod);
        }
        foreach (var child in children)
            child.Render();
        if (clips)
            UIClipper.PopClippingInfo();
    }

    protected virtual void BuildMesh(UIClipper.ClipStatus clipStatus) { }

    protected void OnCastShadowsChanged(bool cast) => Get<Renderer>()?.CastShadows = cast;

    protected void OnReceiveShadowsChanged(bool receive) => Get<Renderer>()?.ReceiveShadows = receive;

    void Place()
    {
        var point = RenderOffset + PivotPoint + Offset * UIManager.DefinitionScalar;
        if (parent.Alive())
            point -= parent.PivotPoint;
        var position = new Vector3(point.X, -point.Y, -ScaledZIndex);
        if (IsPlacedByLayout && !position.Equals(placedAt))
            Transform.LocalPosition = placedAt = position;
    }

    UIClipper.ClipStatus FindClipStatus() =>
        parent is { ActiveClipStatus: UIClipper.ClipStatus.Total } ? UIClipper.ClipStatus.Total
        : UIClipper.GetClipPolygon() is { } area ? UIClipper.CalculateClipStatus(this, area)
        : UIClipper.ClipStatus.None;

    void ApplyVisibility() => Show(GetIsVisibleInHierarchy());

    /// <summary>Switches drawing and touches on or off, for the element and everything in it.</summary>
    void Show(bool shown)
    {
        if (shown && visibility != VisibilityType.Visible)
            return;
        if (shown)
            Invalidate(InvalidateFlags.Render | InvalidateFlags.Mesh);
        foreach (var child in Children)
        {
            if (child.Alive())
                child.Show(shown);
        }
        if (HasMesh)
            Get<Renderer>()?.Enabled = shown;
        Get<UICollisionPlane>()?.Enabled = shown;
    }
}
