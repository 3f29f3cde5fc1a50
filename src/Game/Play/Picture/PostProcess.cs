/// <summary>On a camera: draws its texture to the screen, either unchanged or with an effect.</summary>
public sealed class PostProcess : ScriptComponent
{
    public enum PostProcessType
    {
        None = 0,
        BloomDOF = 1,
        Bloom = 2,
        Thermal = 3,
        WeaponFieldOfView = 4,
        Blur = 5,
    }

    public const string ShaderName = "Ulvar/PostProcess/DOFBloom";

    const int PlannedHeight = 640; // of the picture for which blur sizes are meant

    const int BlurAcross = 0;
    const int BlurAlong = 1;

    public PostProcessType postProcessType;
    public Transform? focusTransform;
    public float DOFApature = 1;
    public float blurSize = 4; // pixels
    public int blurDownsample = 2; // how often the picture is halved before it is blurred
    public float bloomStrength = 0.45f;
    public float bloomCutoff = 0.4f;
    public float depthDist; // metres to what is in focus
    public int numBlurs = 1;
    public bool flipProjection;
    public bool blitToSelf; // writes the result back into the texture, not to the screen
    public Colour tintColor = Colour.White; // tints the blur

    Material postProcessMatDOF = null!;
    bool isDue;

    /// <summary>Focuses on a point from now on, instead of an object.</summary>
    public void FocusOn(Vector3 point) =>
        (focusTransform, depthDist) = (null, Vector3.Distance(Transform.Position, point));

    /// <summary>Applies the effect to the picture that the camera has just drawn, unless that has been done.</summary>
    internal void Apply()
    {
        if (!isDue)
            return;
        isDue = false;
        var camera = Camera.Current!;
        var source = camera.Target ?? RenderTargetManager.Instance.postProcessRenderTexture;
        if (!source.Alive() || (postProcessType == PostProcessType.None && camera.Target == null))
            return;
        camera.Target = null;
        switch (postProcessType)
        {
            case PostProcessType.None or PostProcessType.WeaponFieldOfView:
                Graphics.Blit(source, null);
                break;
            case PostProcessType.BloomDOF:
                Combine(source, Blurred(source, firstPass: 3), finalPass: 4);
                break;
            case PostProcessType.Bloom:
                Combine(source, Blurred(source, firstPass: 5), finalPass: 6);
                break;
            case PostProcessType.Thermal:
                Combine(source, Blurred(source, firstPass: 3), finalPass: 7);
                break;
            case PostProcessType.Blur:
                Combine(source, Blurred(source, firstPass: 8), finalPass: 9);
                break;
        }
    }

    protected override void OnWake() => postProcessMatDOF = new Material(Shader.Find(ShaderName));

    // The scene's own shaders work out how sharp each point is, so they need these values before they draw.
    protected override void OnPreRender()
    {
        isDue = true;
        if (focusTransform.Alive())
            depthDist = Vector3.Distance(Transform.Position, focusTransform.Position);
        ShaderGlobals.SetFloat("depthFar", depthDist);
        ShaderGlobals.SetFloat("apatureDOF", DOFApature);
        ShaderGlobals.SetFloat("_BloomCutoff", bloomCutoff);
        ShaderGlobals.SetFloat("_BloomStrength", bloomStrength);
        ShaderGlobals.SetFloat("_Blur", blurSize);
        ShaderGlobals.SetVector("_UlvarProjection", new Vector4(flipProjection ? -1 : 1, 0, 0, 0));
    }

    protected override void OnPostRender() => Apply();

    protected override void OnDestroyed() => postProcessMatDOF.Destroy();

    /// <summary>
    /// A larger picture is first brought to about the planned size. Otherwise the same pixels of blur would be less of it.
    /// </summary>
    RenderTexture Blurred(RenderTexture source, int firstPass)
    {
        if (source.Height < PlannedHeight * 1.5f)
            return BlurredAsPlanned(source, firstPass);
        var half = Graphics.TakeTarget(source.Width / 2, source.Height / 2);
        Graphics.Blit(source, half);
        var blurred = Blurred(half, firstPass);
        Graphics.ReturnTarget(half);
        return blurred;
    }

    RenderTexture BlurredAsPlanned(RenderTexture source, int firstPass)
    {
        postProcessMatDOF.SetColour("_TintColor", tintColor);
        var small = Graphics.TakeTarget(
            Math.Max(source.Width >> blurDownsample, 1),
            Math.Max(source.Height >> blurDownsample, 1)
        );
        Graphics.Blit(source, small, postProcessMatDOF, firstPass);
        var between = Graphics.TakeTarget(small.Width, small.Height);
        for (var i = 1; i <= numBlurs; i++)
        {
            var spread = i * blurSize / (1 << blurDownsample);
            postProcessMatDOF.SetVector("_Parameter", new Vector4(spread, -spread, 0, 0));
            Graphics.Blit(small, between, postProcessMatDOF, BlurAcross);
            Graphics.Blit(between, small, postProcessMatDOF, BlurAlong);
        }
        Graphics.ReturnTarget(between);
        return small;
    }

    void Combine(RenderTexture source, RenderTexture blurred, int finalPass)
    {
        postProcessMatDOF.SetTexture("_BlurTex", blurred);
        Graphics.Blit(blitToSelf ? blurred : source, blitToSelf ? source : null, postProcessMatDOF, finalPass);
        Graphics.ReturnTarget(blurred);
    }
}
