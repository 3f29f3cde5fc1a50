/// <summary>On a camera: overrides fog and ambient light for its picture alone.</summary>
public sealed class CameraRenderSettings : ScriptComponent
{
    const string Ambient = "ulvarAmbient";

    public bool newFogStage;
    public Colour newAmbientColor = new(0.5f, 0.5f, 0.5f);

    bool previousFogState;
    Colour previousAmbientColor;

    /// <summary>
    /// Fog and ambient light are shared by all cameras, so the present values are saved before this
    /// one draws.
    /// </summary>
    protected override void OnPreRender()
    {
        (previousFogState, previousAmbientColor) = (Surroundings.Fog, Surroundings.Ambient);
        Surroundings.Fog = newFogStage;
        ShaderGlobals.SetColour(Ambient, newAmbientColor);
    }

    /// <summary>
    /// Puts back what OnPreRender saved, so that cameras drawing later don't inherit this one's fog
    /// and ambient light.
    /// </summary>
    protected override void OnPostRender()
    {
        Surroundings.Fog = previousFogState;
        ShaderGlobals.SetColour(Ambient, previousAmbientColor);
    }
}
