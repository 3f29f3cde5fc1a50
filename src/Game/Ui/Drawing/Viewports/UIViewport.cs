/// <summary>Shows what cameras see inside its rectangle: directly, or through a texture that can be clipped.</summary>
public sealed class UIViewport : UIDecorator
{
    [Authored]
    List<Camera?>? viewCameras;

    [Authored]
    RenderModeType renderMode;

    [Authored]
    int textureSize = 1024;

    [Authored]
    Shader? renderShader;

    readonly ViewportPicture picture;

    public UIViewport() => picture = new ViewportPicture(this);

    public enum RenderModeType
    {
        Camera = 0,
        RenderTexture = 1,
    }

    public List<Camera?>? ViewCameras
    {
        get => viewCameras;
        set => viewCameras = value;
    }

    public RenderModeType RenderMode
    {
        get => renderMode;
        set
        {
            if (!Change(ref renderMode, value, InvalidateFlags.Mesh))
                return;
            DestroyPicture();
            SwitchCameras();
        }
    }

    /// <summary>The side length of the square texture, in reference units.</summary>
    public int TextureSize
    {
        get => textureSize;
        set
        {
            if (Change(ref textureSize, value, InvalidateFlags.Mesh))
                DestroyPicture();
        }
    }

    public Shader RenderShader
    {
        get => renderShader ?? Shader.Find(UIShaders.Transparent)!;
        set => Change(ref renderShader, value, InvalidateFlags.Mesh);
    }

    public override bool HasMesh => renderMode == RenderModeType.RenderTexture;

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        DestroyPicture();
    }

    protected override void OnStart() => SwitchCameras();

    protected override void OnLateFrame()
    {
        if (viewCameras == null || !Root.Alive())
            return;
        var area = UIUtility.CalculateRenderRect(this, uiSpace: false);
        var share = ViewportPicture.ScreenShare(area);
        var (across, up) = HasMesh
            ? ((0f, 1f), (0f, 1f))
            : (OnScreen(share.X, share.Width), OnScreen(share.Y, share.Height));
        foreach (var camera in viewCameras)
        {
            if (!camera.Alive())
                continue;
            camera.Viewport = share;
            ShowPart(camera, area.Width / -area.Height, across, up);
            if (HasMesh)
                picture.Render(camera, textureSize);
            else
                camera.Target = null;
        }
    }

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus) => picture.BuildMesh(clipStatus, RenderShader);

    protected override void OnDisabled()
    {
        picture.Hide();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        DestroyPicture();
        base.OnDestroyed();
    }

    /// <summary>The part of one side of the viewport that is on the screen, as shares of that side.</summary>
    static (float From, float To) OnScreen(float start, float length) =>
        (Math.Clamp(-start / length, 0, 1), Math.Clamp((1 - start) / length, 0, 1));

    /// <summary>Narrows the view to the part that is on the screen, so that the picture slides out instead of shrinking.</summary>
    static void ShowPart(Camera camera, float aspect, (float From, float To) across, (float From, float To) up)
    {
        // The tangent takes the whole field of view, not half of it: the cameras of viewports are set up for that.
        var height = MathF.Tan(float.DegreesToRadians(camera.FieldOfView)) * camera.Near;
        var (left, right) = ((across.From - 0.5f) * height * aspect, (across.To - 0.5f) * height * aspect);
        var (bottom, top) = ((up.From - 0.5f) * height, (up.To - 0.5f) * height);
        if (right > left && top > bottom)
            camera.ProjectionMatrix = Projection.Frustum(left, right, bottom, top, camera.Near, camera.Far);
    }

    void SwitchCameras()
    {
        foreach (var camera in viewCameras ?? [])
        {
            if (camera.Alive())
                camera.Enabled = renderMode == RenderModeType.Camera;
        }
    }

    void DestroyPicture() => picture.Destroy(viewCameras ?? []);
}
