using static PostProcess;

/// <summary>On a camera: has its scene drawn as an effect needs it, into the texture that <see cref="PostProcess"/> reads.</summary>
public sealed class PrePostProcess : ScriptComponent
{
    const string Heat = "HEAT_ON";
    const string DepthOfField = "DOF_ON";
    const float UsualFieldOfView = 60;

    public bool renderToTexture;
    public PostProcessType preProcessType;

    RenderTexture? taken;

    protected override void OnPreCull()
    {
        if (preProcessType != PostProcessType.WeaponFieldOfView)
            return;
        var camera = Camera.Current!;
        if (Transform.ChildCount > 0)
            HoldBeforeLens(Transform.Child(0), camera.FieldOfView);
        DrawIntoTexture();
        camera.FieldOfView = PlayerController.GetActivePlayer()?.GetWeaponZoomFOV() ?? UsualFieldOfView;
    }

    protected override void OnPreRender()
    {
        // Without an effect, a texture of the screen's size would only be copied onto it.
        if (renderToTexture && preProcessType != PostProcessType.None)
            DrawIntoTexture();
        Switch(Heat, preProcessType == PostProcessType.Thermal);
        Switch(DepthOfField, preProcessType is PostProcessType.BloomDOF or PostProcessType.Bloom);
    }

    protected override void OnPostRender()
    {
        Switch(Heat, false);
        Switch(DepthOfField, false);
        if (taken == null)
            return;
        // Whatever the order of the components: the effect reads the texture before it goes back.
        Get<PostProcess>()?.Apply();
        Camera.Current!.Target = null;
        RenderTargetManager.Instance.ReleasePostProcessRenderTexture();
        taken = null;
    }

    // In full size on any screen: what the scope shows is what the player looks at most closely.
    void DrawIntoTexture() =>
        Camera.Current!.Target = taken ??= RenderTargetManager.Instance.GetPostProcessRenderTexture(halfSize: false);

    static void HoldBeforeLens(Transform card, float fieldOfView)
    {
        card.LocalPosition = card.LocalPosition with { Z = 0.45f / MathF.Tan(float.DegreesToRadians(fieldOfView)) };
        card.LocalScale = new Vector3(1, 1, 0.01f);
    }

    static void Switch(string keyword, bool on)
    {
        if (on)
            ShaderGlobals.EnableKeyword(keyword);
        else
            ShaderGlobals.DisableKeyword(keyword);
    }
}
