using static PostProcess;

/// <summary>On a camera: draws its scene for an effect, into the texture that <see cref="PostProcess"/> uses.</summary>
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
        // Without an effect, the texture would only be copied to the screen unchanged.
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
        // The effect must read the texture before it is returned, whatever the order of the components.
        Get<PostProcess>()?.Apply();
        Camera.Current!.Target = null;
        RenderTargetManager.Instance.ReleasePostProcessRenderTexture();
        taken = null;
    }

    // Always in full size: the view through the scope is what the player looks at most closely.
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
