/// <summary>On a camera: draws the tracers into its picture, wide enough to be visible through its lens.</summary>
public sealed class TracerRenderer : ScriptComponent
{
    public Vector4 Ulvar_cameraParams; // field of view and least width are written each frame

    protected override void OnPreRender()
    {
        var fieldOfView = Camera.Current!.FieldOfView;
        Ulvar_cameraParams.X = fieldOfView;
        Ulvar_cameraParams.Y = MathF.Sin(fieldOfView / 50) * 0.002f + 0.0001f;
        ShaderGlobals.SetVector("cameraParams", Ulvar_cameraParams);
    }

    protected override void OnPostRender() => RenderTargetManager.Instance.DrawTrails();
}
