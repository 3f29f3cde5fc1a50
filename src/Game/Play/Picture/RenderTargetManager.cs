/// <summary>What all cameras share: the level's light and fog, the texture for effects, and the tracers.</summary>
public sealed partial class RenderTargetManager : MonoSingletonAuto<RenderTargetManager>, IGameSession
{
    const string BackBuffer = "ulvarBackBuffer";

    static readonly int ulvarUnscaledTimeID = Shader.PropertyId("ulvarUnscaledTime");

    /// <summary>The texture handed out last. It stays readable until the frame ends, even if it is returned.</summary>
    public RenderTexture? postProcessRenderTexture { get; private set; }

    /// <summary>A texture to draw a scene into, with the same anti-aliasing as the picture itself.</summary>
    public RenderTexture GetPostProcessRenderTexture(bool halfSize)
    {
        var halvings = halfSize ? 1 : 0;
        var (width, height) = Graphics.PictureSize;
        var texture = Graphics.TakeTarget(width >> halvings, height >> halvings, 24, Graphics.PictureSamples);
        texture.Name = BackBuffer;
        ShaderGlobals.SetTexture(BackBuffer, texture);
        return postProcessRenderTexture = texture;
    }

    public void ReleasePostProcessRenderTexture() => Graphics.ReturnTarget(postProcessRenderTexture);

    /// <summary>Compiles the effects now, rather than when the scope is first raised.</summary>
    public static void WarmupPostProcess()
    {
        var material = new Material(Shader.Find(PostProcess.ShaderName));
        Graphics.Prepare(material);
        material.Destroy();
    }

    protected override void OnEnabled() => WarmupPostProcess();

    protected override void OnFrame() =>
        ShaderGlobals.SetVector(ulvarUnscaledTimeID, new Vector4(1 / 20f, 1, 2, 3) * Time.UnscaledNow);

    protected override void OnLateFrame() => UpdateTrailRenderIndex();
}
