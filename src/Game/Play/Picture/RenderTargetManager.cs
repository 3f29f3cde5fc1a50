/// <summary>What all cameras share: the level's light and fog, the texture that effects work on, and the tracers.</summary>
public sealed partial class RenderTargetManager : MonoSingletonAuto<RenderTargetManager>, IGameSession
{
    const string BackBuffer = "ulvarBackBuffer";

    static readonly int ulvarUnscaledTimeID = Shader.PropertyId("ulvarUnscaledTime");

    /// <summary>The last one that was handed out; it can be read until the frame ends, also when it is given back.</summary>
    public RenderTexture? postProcessRenderTexture { get; private set; }

    /// <summary>A texture to draw a scene into, with edges as smooth as the picture's own.</summary>
    public RenderTexture GetPostProcessRenderTexture(bool halfSize)
    {
        var halvings = halfSize ? 1 : 0;
        var texture = Graphics.TakeTarget(
            Screen.Width >> halvings,
            Screen.Height >> halvings,
            24,
            Graphics.PictureSamples
        );
        texture.Name = BackBuffer;
        ShaderGlobals.SetTexture(BackBuffer, texture);
        return postProcessRenderTexture = texture;
    }

    public void ReleasePostProcessRenderTexture() => Graphics.ReturnTarget(postProcessRenderTexture);

    /// <summary>Has the effects compiled now, not in the frame in which the scope first comes up.</summary>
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
