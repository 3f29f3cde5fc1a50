/// <summary>
/// One part of a screen. Elements form a tree like their scene objects, under a <see cref="UIRoot"/> that measures,
/// arranges and renders what has changed. Values set here are in reference units; layout results are in screen units.
/// </summary>
public partial class UIElement : ScriptComponent
{
    /// <summary>The root that may give the element touches, whatever tree it is in.</summary>
    public UIRoot? UIRootOverride;

    [Authored]
    VisibilityType visibility;

    [Authored]
    HorizontalAlignmentType horizontalAlignment = HorizontalAlignmentType.Stretch;

    [Authored]
    VerticalAlignmentType verticalAlignment = VerticalAlignmentType.Stretch;

    [Authored]
    int zIndex;

    [Authored]
    float width = float.NaN,
        height = float.NaN;

    [Authored]
    float minWidth,
        minHeight;

    [Authored]
    float maxWidth = float.PositiveInfinity,
        maxHeight = float.PositiveInfinity;

    [Authored]
    MarginModeType marginMode;

    [Authored]
    RectOffset margin = new();

    [Authored]
    Rect marginFloat;

    [Authored]
    HorizontalOffsetType horizontalOffset;

    [Authored]
    VerticalOffsetType verticalOffset;

    [Authored]
    float offsetX,
        offsetY;

    [Authored]
    UIDockPanel.DockType dock = UIDockPanel.DockType.Top;

    [Authored]
    int row,
        column;

    [Authored]
    int rowSpan = 1,
        columnSpan = 1;

    [Authored]
    bool contributeToMeasure = true;

    [Authored]
    UITransform renderTransform = new();

    /// <summary>Dialogs needn't lie above this element and its contents.</summary>
    [Authored("zIndexExcludedFromCalculateModalZ")]
    public bool ZIndexExcludedFromCalculateModalZ { get; set; }

    public UITransform RenderTransform => renderTransform;

    public VisibilityType Visibility
    {
        get => visibility;
        set
        {
            if (Change(ref visibility, value, InvalidateFlags.Render | InvalidateFlags.ParentMeasure))
                ApplyVisibility();
        }
    }

    public HorizontalAlignmentType HorizontalAlignment
    {
        get => horizontalAlignment;
        set =>
            Change(
                ref horizontalAlignment,
                value,
                InvalidateFlags.Arrange | InvalidateFlags.Render | InvalidateFlags.Mesh
            );
    }

    public VerticalAlignmentType VerticalAlignment
    {
        get => verticalAlignment;
        set =>
            Change(
                ref verticalAlignment,
                value,
                InvalidateFlags.Arrange | InvalidateFlags.Render | InvalidateFlags.Mesh
            );
    }

    /// <summary>Adds up along the tree; higher is nearer the viewer.</summary>
    public int ZIndex
    {
        get => zIndex;
        set => Change(ref zIndex, value, InvalidateFlags.Render);
    }

    /// <summary>NaN if the content decides.</summary>
    public float Width
    {
        get => width;
        set => Change(ref width, value, InvalidateFlags.Measure | InvalidateFlags.Mesh);
    }

    /// <summary>NaN if the content decides.</summary>
    public float Height
    {
        get => height;
        set => Change(ref height, value, InvalidateFlags.Measure | InvalidateFlags.Mesh);
    }

    public float MinWidth
    {
        get => minWidth;
        set => Change(ref minWidth, value, InvalidateFlags.Measure | InvalidateFlags.Mesh);
    }

    public float MinHeight
    {
        get => minHeight;
        set => Change(ref minHeight, value, InvalidateFlags.Measure | InvalidateFlags.Mesh);
    }

    public float MaxWidth
    {
        get => maxWidth;
        set => Change(ref maxWidth, value, InvalidateFlags.Measure | InvalidateFlags.Mesh);
    }

    public float MaxHeight
    {
        get => maxHeight;
        set => Change(ref maxHeight, value, InvalidateFlags.Measure | InvalidateFlags.Mesh);
    }

    /// <summary>Which of the two margins applies.</summary>
    public MarginModeType MarginMode
    {
        get => marginMode;
        set => Change(ref marginMode, value, InvalidateFlags.All);
    }

    /// <summary>Changes inside the object go unnoticed: assign a new one.</summary>
    public RectOffset Margin
    {
        get => margin;
        set => Change(ref margin, value, InvalidateFlags.All);
    }

    /// <summary>The minimum x and y are the left and top margins, the maximum the right and bottom ones.</summary>
    public Rect MarginFloat
    {
        get => marginFloat;
        set => Change(ref marginFloat, value, InvalidateFlags.All);
    }

    /// <summary>The edge of a canvas from which <see cref="OffsetX"/> counts.</summary>
    public HorizontalOffsetType HorizontalOffset
    {
        get => horizontalOffset;
        set => Change(ref horizontalOffset, value, InvalidateFlags.Mesh | InvalidateFlags.ParentArrange);
    }

    /// <summary>The edge of a canvas from which <see cref="OffsetY"/> counts.</summary>
    public VerticalOffsetType VerticalOffset
    {
        get => verticalOffset;
        set => Change(ref verticalOffset, value, InvalidateFlags.Mesh | InvalidateFlags.ParentArrange);
    }

    public float OffsetX
    {
        get => offsetX;
        set => Change(ref offsetX, value, InvalidateFlags.ParentArrange);
    }

    public float OffsetY
    {
        get => offsetY;
        set => Change(ref offsetY, value, InvalidateFlags.ParentArrange);
    }

    public Vector2 OffsetXY
    {
        get => new(offsetX, offsetY);
        set => (OffsetX, OffsetY) = (value.X, value.Y);
    }

    public UIDockPanel.DockType Dock
    {
        get => dock;
        set => Change(ref dock, value, InvalidateFlags.Mesh | InvalidateFlags.ParentMeasure);
    }

    public int Row
    {
        get => row;
        set => Change(ref row, value, InvalidateFlags.ParentMeasure);
    }

    public int Column
    {
        get => column;
        set => Change(ref column, value, InvalidateFlags.ParentMeasure);
    }

    public int RowSpan
    {
        get => rowSpan;
        set => Change(ref rowSpan, Math.Max(1, value), InvalidateFlags.ParentMeasure);
    }

    public int ColumnSpan
    {
        get => columnSpan;
        set => Change(ref columnSpan, Math.Max(1, value), InvalidateFlags.ParentMeasure);
    }

    /// <summary>Whether the rows and columns of a grid grow to fit this element.</summary>
    public bool ContributeToMeasure
    {
        get => contributeToMeasure;
        set =>
            Change(
                ref contributeToMeasure,
                value,
                InvalidateFlags.Measure | InvalidateFlags.Mesh | InvalidateFlags.ParentMeasure
            );
    }

    public Vector2 Pivot
    {
        get => renderTransform.pivot;
        set => Change(ref renderTransform.pivot, value, InvalidateFlags.Render | InvalidateFlags.Mesh);
    }

    public Vector2 Offset
    {
        get => renderTransform.offset;
        set => Change(ref renderTransform.offset, value, InvalidateFlags.Render);
    }

    public Vector2 Skew
    {
        get => renderTransform.skew;
        set => Change(ref renderTransform.skew, value, InvalidateFlags.Mesh);
    }

    public float Angle
    {
        get => renderTransform.angle;
        set
        {
            if (Change(ref renderTransform.angle, value, InvalidateFlags.Render))
                ApplyRotation();
        }
    }

    public Vector3 Rotation
    {
        get => renderTransform.rotation;
        set
        {
            if (Change(ref renderTransform.rotation, value, InvalidateFlags.Render))
                ApplyRotation();
        }
    }

    public Vector2 Scale
    {
        get => renderTransform.scale;
        set
        {
            if (Change(ref renderTransform.scale, value, InvalidateFlags.Render))
                ApplyScale();
        }
    }

    /// <summary>Whether contents are clipped at the element's edges. Only containers can do that.</summary>
    public virtual bool ClipContents
    {
        get => false;
        set { }
    }

    public virtual UIClipper.ClipMethod ClipMethod
    {
        get => UIClipper.ClipMethod.Simple;
        set { }
    }

    /// <summary>Whether its scene object is active and the component enabled, as far as the tree has heard.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Removes everybody who listens to the element.</summary>
    public virtual void ResetAllEvents() { }

    /// <summary>Does at once what the element would do in the next frame. Only a root also does its layout.</summary>
    public virtual void ForceUpdate() { }

    /// <summary>Releases what the element has created and can create again.</summary>
    public virtual void ForceCleanup() =>
        InvalidateRecursive(InvalidateFlags.Render | InvalidateFlags.Mesh, refreshRelationships: false);

    protected override void OnEnabled()
    {
        ActiveInHierarchy = true;
        PreviousClipStatus = UIClipper.ClipStatus.Invalid;
        ResetPrevPosition();
        RefreshParentChildRelationships();
        if (parent.Alive() && !parent.HasChild(this))
            parent.RefreshParentChildRelationships();
        Invalidate(InvalidateFlags.All | InvalidateFlags.ParentMeasure);
        ApplyRotation();
        ApplyScale();
    }

    protected override void OnDisabled()
    {
        ActiveInHierarchy = false;
        if (parent.Alive() && !SceneObject.Active)
            parent.OnChildSwitchedOff(this);
    }

    protected override void OnDestroyed()
    {
        UIManager.ReleaseMeshInfo(this, immediate: false);
        if (parent.Alive() && parent.HasChild(this))
            parent.RefreshParentChildRelationships();
        parent = null;
        root = null;
    }

    void ApplyRotation() => Transform.LocalEulerAngles = -(Rotation + Vector3.UnitZ * Angle);

    // Depth shrinks with the element but never grows, or its contents would come through a dialog.
    void ApplyScale() => Transform.LocalScale = new Vector3(Scale, MathF.Min(1, MathF.Max(Scale.X, Scale.Y)));
}
