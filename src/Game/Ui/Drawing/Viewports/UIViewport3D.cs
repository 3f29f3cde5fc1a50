/// <summary>Shows what one camera sees inside its rectangle, live or as a picture taken once.</summary>
public sealed class UIViewport3D : UIDecorator
{
    public bool NotLateUpdate; // places and draws the camera in the normal frame step instead of the late one
    public bool SeeThrough; // where the camera has drawn nothing, shows what lies behind the element
    public int ShaderGlobalMaximumLOD; // the shaders' level of detail for this picture; 0 for the default

    [Authored]
    Camera? viewCamera;

    [Authored]
    RenderModeType renderMode;

    [Authored]
    int renderSize = 1024;

    [Authored]
    Shader? renderShader;

    [Authored]
    Material? overrideMaterial;

    readonly ViewportPicture picture;
    /// <summary>
    /// Whether the camera's object was active when the camera was assigned or the element started.
    /// RenderMode puts this state back when it switches to drawing on the screen.
    /// </summary>
    bool viewCameraEnabled = true;
    float opacity = 1;
    /// <summary>
    /// Holds the children that aren't UI elements, at the inverse of this element's world scale.
    /// Descale makes it when first needed, and DestroyRenderObjects empties and removes it.
    /// </summary>
    SceneObject? descaler;

    public UIViewport3D() => picture = new ViewportPicture(this);

    public enum CameraLockType
    {
        Free = 0,

        /// <summary>Sets the camera's field of view so that the element fills it.</summary>
        LockToElement = 1,

        /// <summary>Places the camera where the element fills its view.</summary>
        LockToElementKeepFOV = 2,
    }

    public enum RenderModeType
    {
        Camera = 0,
        RenderTexture = 1,
    }

    public enum OneShotRenderModeType
    {
        Off = 0,

        /// <summary>Stops after the next picture.</summary>
        Capture = 1,
        UsingCapture = 2,
    }

    public Camera? ViewCamera
    {
        get => viewCamera;
        set
        {
            if (Change(ref viewCamera, value) && value.Alive())
                viewCameraEnabled = value.SceneObject.ActiveInHierarchy;
        }
    }

    [Authored("cameraLock")]
    public CameraLockType CameraLock { get; set; }

    [Authored("sortMode")]
    public TransparencySort SortMode { get; set; }

    public OneShotRenderModeType OneShotRenderMode { get; set; }

    public RenderModeType RenderMode
    {
        get => renderMode;
        set
        {
            // Without a live camera, or before the element runs, only the field changes; OnStart
            // then sets up the camera for whichever mode is set.
            if (!Change(ref renderMode, value, InvalidateFlags.Mesh) || !viewCamera.Alive() || !Running)
                return;
            DestroyRenderObjects();
            // With a texture, the camera component stays off because ViewportPicture draws it by
            // an explicit call.
            viewCamera.Enabled = !UsesTexture;
            if (!UsesTexture)
                viewCamera.SceneObject.Active = viewCameraEnabled;
        }
    }

    /// <summary>The side length of the square texture, in reference units.</summary>
    public int TextureSize
    {
        get => renderSize;
        set
        {
            // The texture is made only when there is none, so a new side length takes effect only
            // once the old texture is gone.
            if (Change(ref renderSize, value, InvalidateFlags.Mesh))
                DestroyRenderObjects();
        }
    }

    public Shader RenderShader
    {
        get => renderShader ?? Shader.Find(SeeThrough ? UIShaders.Transparent : UIShaders.Diffuse)!;
        set => Change(ref renderShader, value, InvalidateFlags.Mesh);
    }

    /// <summary>Draws the picture, which becomes the material's main texture.</summary>
    public Material? OverrideMaterial
    {
        get => overrideMaterial;
        set => Change(ref overrideMaterial, value, InvalidateFlags.Mesh);
    }

    /// <summary>For faders; needs a shader that blends.</summary>
    public float Opacity
    {
        get => opacity;
        set => Change(ref opacity, value, InvalidateFlags.Mesh);
    }

    public override bool HasMesh => true;

    bool UsesTexture => renderMode == RenderModeType.RenderTexture;

    /// <summary>Places the camera and, if it uses a texture, draws into it.</summary>
    public void DoUpdate()
    {
        // Once a capture is in use, nothing here touches the camera or the texture again, so the
        // quad goes on showing the same picture.
        if (!viewCamera.Alive() || !Root.Alive() || OneShotRenderMode == OneShotRenderModeType.UsingCapture)
            return;
        var area = UIUtility.CalculateRenderRect(this, uiSpace: false);
        // A height of zero would give FitCamera a view of no height.
        if (area.Height == 0)
            return;
        if (CameraLock != CameraLockType.Free)
            FitCamera(viewCamera, area);
        // The area's height is negative, and ScreenShare turns it round: on a 1000 by 500
        // reference screen, (100, 50, 200, -100) becomes (0.1, 0.7, 0.2, 0.2). When drawing into a
        // texture, Render swaps this for the full rectangle and puts it back afterwards.
        viewCamera.Viewport = ViewportPicture.ScreenShare(area);
        viewCamera.TransparencySort = SortMode;
        if (UsesTexture)
            RenderPicture(viewCamera);
        else
            viewCamera.Target = null;
    }

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        DestroyRenderObjects();
    }

    protected override void OnStart()
    {
        if (!viewCamera.Alive())
            return;
        // Has to be read before the object is activated below, or the state to go back to would be
        // lost.
        viewCameraEnabled = viewCamera.SceneObject.ActiveInHierarchy;
        if (UsesTexture)
            viewCamera.Enabled = false;
        else
            viewCamera.SceneObject.Active = true;
    }

    protected override void OnFrame()
    {
        // Comes before DoUpdate, so that models have their corrected scale by the time the camera
        // draws them.
        if (UsesTexture)
            Descale();
        if (NotLateUpdate)
            DoUpdate();
    }

    protected override void OnLateFrame()
    {
        if (!NotLateUpdate)
            DoUpdate();
    }

    /// <summary>
    /// Shows nothing until the first picture exists; Render invalidates the mesh when it makes the
    /// texture, which leads back here.
    /// </summary>
    protected override void BuildMesh(UIClipper.ClipStatus clipStatus) =>
        picture.BuildMesh(clipStatus, RenderShader, overrideMaterial, opacity);

    protected override void OnDisabled()
    {
        // The texture survives, so a captured picture can be shown again when the element is
        // enabled.
        picture.Hide();
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        picture.Destroy(viewCamera);
        base.OnDestroyed();
    }

    void FitCamera(Camera camera, in Rect area)
    {
        var (eye, halfHeight) = (camera.Transform, MathF.Abs(area.Height) / 2);
        // Centres the camera on its parent but keeps its depth, which the field of view is worked
        // out from below.
        eye.LocalPosition = new Vector3(0, 0, eye.LocalPosition.Z);
        if (camera.Orthographic)
        {
            camera.OrthographicSize = halfHeight;
        }
        else if (CameraLock == CameraLockType.LockToElementKeepFOV)
        {
            // The distance at which half the element's height fills half the field of view: with a
            // height of 200 and 90 degrees, 100 / tan(45) = 100. The sign of the forward direction
            // then puts the camera on the side from which it faces the element.
            var distance = halfHeight / MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
            eye.Position = eye.Position with { Z = Transform.Position.Z - MathF.CopySign(distance, eye.Forward.Z) };
        }
        else
        {
            var distance = MathF.Abs(eye.Position.Z - Transform.Position.Z);
            // The reverse of the case above: half a height of 100 seen from a distance of 100
            // gives 2 * 45 = 90 degrees. Atan2 also copes with a distance of zero, where the
            // result is 180.
            camera.FieldOfView = float.RadiansToDegrees(2 * MathF.Atan2(halfHeight, distance));
        }
    }

    void RenderPicture(Camera camera)
    {
        // The shader detail is a global setting, so it is put back after this one picture.
        var detail = Quality.ShaderDetail;
        if (ShaderGlobalMaximumLOD != 0)
            Quality.ShaderDetail = ShaderGlobalMaximumLOD;
        picture.Render(camera, renderSize);
        Quality.ShaderDetail = detail;
        if (OneShotRenderMode == OneShotRenderModeType.Capture)
            OneShotRenderMode = OneShotRenderModeType.UsingCapture;
    }

    /// <summary>Keeps the size of models below the element in the world, however the screen is scaled.</summary>
    void Descale()
    {
        var scale = Transform.WorldScale;
        // A scale of zero on any axis can't be inverted. At a scale of one no descaler is needed,
        // but an existing one still has to follow, or it would keep correcting for the earlier
        // scale.
        if (scale.X * scale.Y * scale.Z == 0 || (!descaler.Alive() && scale.IsNear(Vector3.One)))
            return;
        if (!descaler.Alive())
        {
            descaler = new SceneObject("Descaler");
            descaler.Transform.SetParent(Transform, keepWorldPose: false);
        }
        // At a world scale of 0.5 this becomes 2, so that the two cancel out.
        descaler.Transform.LocalScale = Vector3.One / scale;
        // Runs backwards because each move takes a child out of the list and shifts those after
        // it.
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            var child = Transform.Child(i);
            if (child != descaler.Transform && child.Get<UIElement>() == null)
                MoveKeepingScale(child, descaler.Transform);
        }
    }

    void DestroyRenderObjects()
    {
        picture.Destroy(viewCamera);
        if (!descaler.Alive())
            return;
        // The models have to leave first, or they would be destroyed along with the descaler. Each
        // move shortens the list, so the next one is at index 0 again.
        while (descaler.Transform.ChildCount > 0)
            MoveKeepingScale(descaler.Transform.Child(0), Transform);
        descaler.Destroy();
        descaler = null;
    }

    static void MoveKeepingScale(Transform child, Transform parent)
    {
        // Keeping the world pose can rewrite the local scale to make up for the new parent.
        // Putting the old value back lets the new parent's scale act on the child, which is the
        // point of the descaler.
        var scale = child.LocalScale;
        child.SetParent(parent, keepWorldPose: true);
        child.LocalScale = scale;
    }
}
