namespace Vaskel;

/// <summary>What a camera's picture begins with.</summary>
public enum CameraClear
{
    Sky = 1,
    Colour = 2,
    Depth = 3,
    Nothing = 4,
}

/// <summary>How transparent things are sorted from back to front.</summary>
public enum TransparencySort
{
    /// <summary>By distance for a perspective, by depth for an orthographic camera.</summary>
    Default = 0,
    Distance = 1,
    Depth = 2,
    Axis = 3,
}

/// <summary>
/// Shows what lies in front of its object, on the screen or in a texture. Cameras draw in order of depth, the highest
/// last and so on top.
/// </summary>
public sealed partial class Camera : Component
{
    internal bool onStage;

    /// <summary>The camera that is drawing now, for code that draws along with it.</summary>
    public static Camera? Current { get; internal set; }

    /// <summary>The scene's main camera; null while it is off.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Engine.Current.Stage.Cameras)
            {
                if (camera.IsMain)
                    return camera;
            }
            return null;
        }
    }

    /// <summary>The enabled cameras, in drawing order. A new array each time.</summary>
    public static Camera[] AllEnabled => [.. Engine.Current.Stage.Cameras];

    [Authored("isMain")]
    public bool IsMain { get; set; }

    [Authored("depth")]
    public float Depth
    {
        get;
        set
        {
            field = value;
            if (onStage)
                Engine.Current.Stage.SortCameras();
        }
    }

    /// <summary>One bit for each visible layer.</summary>
    [Authored("cullingMask")]
    public int CullingMask { get; set; } = Layers.Everything;

    [Authored("clearFlags")]
    public CameraClear Clear { get; set; } = CameraClear.Sky;

    [Authored("backgroundColor")]
    public Colour BackgroundColour { get; set; } = new(0.2f, 0.3f, 0.45f);

    [Authored("transparencySortMode")]
    public TransparencySort TransparencySort { get; set; }

    /// <summary>The direction in which distance is measured for <see cref="TransparencySort.Axis"/>.</summary>
    [Authored("transparencySortAxis")]
    public Vector3 TransparencySortAxis { get; set; } = Vector3.UnitZ;

    /// <summary>Where the picture goes; null for the screen.</summary>
    [Authored("targetTexture")]
    public RenderTexture? Target { get; set; }

    /// <summary>The place that the picture is about, if there is one: shadows are sharpest round it.</summary>
    public Vector3? Subject { get; set; }

    // Kept for content that sets them; they don't change the picture.

    [Authored("useOcclusionCulling")]
    public bool OcclusionCulling { get; set; } = true;

    [Authored("layerCullSpherical")]
    public bool SphericalLayerCulling { get; set; }

    [Authored("allowHDR")]
    public bool HighDynamicRange { get; set; }

    [Authored("eventMask")]
    public int EventMask { get; set; } = Layers.Everything;

    /// <summary>Draws at once, even if the camera is off.</summary>
    public void Render() => Graphics.Device?.Render(this);

    /// <summary>Calls the scripts on the camera's object that have this drawing callback.</summary>
    internal void Call(CallbackKinds kind)
    {
        foreach (var component in owner.Components)
        {
            if (component is not ScriptComponent { Running: true } script || (script.type.Callbacks & kind) == 0)
                continue;
            Guarded.Run(
                script,
                kind switch
                {
                    CallbackKinds.PreCull => static s => s.OnPreCull(),
                    CallbackKinds.PreRender => static s => s.OnPreRender(),
                    _ => static s => s.OnPostRender(),
                }
            );
        }
    }

    internal override void Registered(bool runs) => Engine.Current.Stage.Register(this, runs);
}
