/// <summary>On a camera: gives its picture alone another fog switch and another light from all around.</summary>
public sealed class CameraRenderSettings : ScriptComponent
{
    const string Ambient = "ulvarAmbient";

    public bool newFogStage;
    public Colour newAmbientColor = new(0.5f, 0.5f, 0.5f);

    bool previousFogState;
    Colour previousAmbientColor;

    protected override void OnPreRender()
    {
        (previousFogState, previousAmbientColor) = (Surroundings.Fog, Surroundings.Ambient);
        Surroundings.Fog = newFogStage;
        ShaderGlobals.SetColour(Ambient, newAmbientColor);
    }

    protected override void OnPostRender()
    {
        Surroundings.Fog = previousFogState;
        ShaderGlobals.SetColour(Ambient, previousAmbientColor);
    }
}
