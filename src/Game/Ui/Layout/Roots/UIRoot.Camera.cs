// How a tree relates to its camera: it fills the picture or stands in the world.
public partial class UIRoot
{
    const float OrthographicCameraZ = -400;
    const float PerspectiveCameraZ = -40;
    const float UnitsPerMetre = 40;

    [Authored]
    DisplayModeType displayMode;

    [Authored]
    float worldWidth,
        worldHeight;

    [Authored]
    Camera? cameraUI;

    [Authored]
    float zindexScale = 1;

    [Authored]
    bool is3DUI;

    public enum DisplayModeType
    {
        Orthographic,
        Perspective,
    }

    public DisplayModeType DisplayMode
    {
        get => displayMode;
        set
        {
            if (Change(ref displayMode, value, InvalidateFlags.Render))
                ScaleUI();
        }
    }

    /// <summary>The root's width in the world when shown in perspective; the height follows.</summary>
    public float WorldWidth
    {
        get => worldWidth;
        set
        {
            if (!Change(ref worldWidth, value))
                return;
            CalculateWorldHeight();
            ScaleUI();
        }
    }

    public float WorldHeight
    {
        get => worldHeight;
        set
        {
            if (!Change(ref worldHeight, value))
                return;
            CalculateWorldWidth();
            ScaleUI();
        }
    }

    /// <summary>
    /// The camera whose picture the root fills. Without one, the root keeps its own size and the main camera casts the
    /// touch rays.
    /// </summary>
    public Camera? CameraUI
    {
        get => cameraUI;
        set => Change(ref cameraUI, value, InvalidateFlags.Measure);
    }

    /// <summary>Whether the tree stands in the world, positioned by others.</summary>
    public bool Is3DUI
    {
        get => is3DUI;
        set
        {
            if (Change(ref is3DUI, value))
                InvalidateRecursive(InvalidateFlags.All, refreshRelationships: false);
        }
    }

    /// <summary>The depth of one z index in a tree that stands in the world.</summary>
    public float ZIndexScale
    {
        get => zindexScale;
        set => Change(ref zindexScale, value, InvalidateFlags.Render);
    }

    /// <summary>Whether the camera's viewport is pushed back when it leaves the picture.</summary>
    [Authored("viewportClipAdjust")]
    public bool ViewportClipAdjust { get; set; }

    /// <summary>Whether the camera keeps its current distance.</summary>
    [Authored("preserveCameraZ")]
    public bool PreserveCameraZ { get; set; }

    /// <summary>The transform to move in order to place the camera.</summary>
    public Transform? CameraTransform =>
        !cameraUI.Alive() ? null
        : cameraUI.Get<UICamera>()?.TransformProxy is { } proxy && proxy.Alive() ? proxy
        : cameraUI.Transform;

    protected override float LimitScalar => is3DUI || passthrough ? 1 : base.LimitScalar;

    protected override float ScaledZIndex => ZIndex * Transform.WorldScale.Z;

    protected override bool IsPlacedByLayout => !is3DUI;

    /// <summary>Width over height; the usual ratio for a root that has no size.</summary>
    float Shape => Width > 0 && Height > 0 ? Width / Height : ProjectGlobals.uiReferenceShape;

    public Camera? ActiveCamera() => cameraUI.Alive() ? cameraUI : Camera.Main;

    public void CalculateWorldWidth() => worldWidth = worldHeight * Shape;

    public void CalculateWorldHeight() => worldHeight = worldWidth / Shape;

    public void ScaleUI()
    {
        if (displayMode == DisplayModeType.Orthographic || !(Width > 0))
        {
            Scale = new Vector2(is3DUI && UIManager.Definition == UIDefinition.HD ? 0.5f : 1);
            return;
        }
        if (worldWidth == 0 || worldHeight == 0)
            (worldWidth, worldHeight) = (Width / UnitsPerMetre, Height / UnitsPerMetre);
        if (Width > Height)
            CalculateWorldHeight();
        else
            CalculateWorldWidth();
        Scale = new Vector2(worldWidth / Width);
    }

    /// <returns>The room for the tree.</returns>
    Size FitToCamera()
    {
        if (!cameraUI.Alive())
        {
            FreeSize();
            return float.IsNaN(Width + Height) ? UIManager.AspectCorrecUIReferenceSize : new Size(Width, Height);
        }
        var picture = UIManager.AspectCorrecUIReferenceSize;
        SetUp(cameraUI, picture);
        FixSize(picture * (1 / UIManager.DefinitionScalar));
        return picture;
    }

    void SetUp(Camera camera, Size picture)
    {
        var flat = displayMode == DisplayModeType.Orthographic;
        camera.Orthographic = flat;
        camera.EventMask = 0;
        camera.SphericalLayerCulling = camera.OcclusionCulling = false;
        camera.TransparencySort = flat ? TransparencySort.Depth : TransparencySort.Axis;
        if (flat)
            (camera.OrthographicSize, camera.Aspect) = (picture.Height / 2, picture.Width / picture.Height);
        else
            camera.TransparencySortAxis = Transform.Forward;
        var z =
            PreserveCameraZ ? camera.Transform.LocalPosition.Z
            : flat ? OrthographicCameraZ
            : PerspectiveCameraZ;
        CameraTransform!.LocalPosition = new Vector3(picture.Width * Pivot.X, -picture.Height * Pivot.Y, z);
    }

    /// <summary>Moves the camera along with its viewport, so that its contents stay in place.</summary>
    void KeepViewportOnScreen()
    {
        if (!cameraUI.Alive())
            return;
        var view = cameraUI.Viewport;
        var shift = new Vector2(ShiftInside(view.XMin, view.XMax), ShiftInside(view.YMin, view.YMax));
        if (shift.IsNear(Vector2.Zero))
            return;
        cameraUI.Viewport = view with { X = view.X + shift.X, Y = view.Y + shift.Y };
        var way = shift * UIManager.AspectCorrecUIReferenceSize.ToVector() / new Vector2(view.Width, view.Height);
        CameraTransform!.LocalPosition += new Vector3(way, 0);

        static float ShiftInside(float least, float most) => least < 0 ? -least : MathF.Min(0, 1 - most);
    }
}
