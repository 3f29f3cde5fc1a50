using Ulvar;

/// <summary>Moves the layers of the boot picture against each other as the device is tilted.</summary>
public sealed class LoadingScreenParallax : ScriptComponent
{
    const float WideAspect = 1.78f;
    const float Following = 0.2f; // share of the way that a layer goes in a frame

    static Quaternion defaultRotation = Quaternion.Identity;
    static bool parallax;

    public Vector2 scale;
    public float angleLimit;
    public List<LayerInfo> layers = [];

    [MayBeEmpty]
    public UIGrid? gridForeground;

    [MayBeEmpty]
    public UIGrid? gridProgress;

    Quaternion rotation = Quaternion.Identity;

    static LoadingScreenParallax() =>
        Engine.Ended += static () => (parallax, defaultRotation) = (false, Quaternion.Identity);

    public static void EnableParallax()
    {
        parallax = GyroManager.Instance.Enable();
        defaultRotation = Quaternion.Identity;
    }

    public static void DisableParallax()
    {
        if (parallax)
            GyroManager.Instance.Disable();
        parallax = false;
    }

    protected override void OnStart() => EnableParallax();

    protected override void OnEnabled()
    {
        if ((float)Screen.Width / Screen.Height <= WideAspect)
            return;
        gridForeground?.Scale = new Vector2(0.75f);
        gridProgress.SetMargin(left: 0, right: 0, top: 0, bottom: 32);
    }

    protected override void OnFrame()
    {
        if (MetaConstsManager.metaConsts is { loadingParallax: false })
            DisableParallax();
        Turn();
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var shift = new Vector2(forward.X, -forward.Y) * scale;
        foreach (var layer in layers)
            layer.image?.Offset = Blend.Linear(layer.image.Offset, shift * layer.depth, Following);
    }

    void Turn()
    {
        var frames = (Time.TargetFrameRate < 0 ? 60 : Time.TargetFrameRate) * UIManager.GetDeltaTime();
        var share = 1 - MathF.Pow(0.9f, frames);
        if (!parallax)
        {
            rotation = Blend.Rotation(rotation, defaultRotation, share);
        }
        else if (GyroManager.Instance.Attitude(out var attitude, angleLimit, lockRoll: true))
        {
            if (defaultRotation.IsIdentity)
                defaultRotation = attitude;
            rotation = Blend.Rotation(rotation, attitude, share);
        }
    }

    public sealed class LayerInfo
    {
        public UIImage? image;
        public float depth;
    }
}
