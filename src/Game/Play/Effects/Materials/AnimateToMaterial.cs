/// <summary>Passes an animated value to its object's own copy of a material.</summary>
public sealed class AnimateToMaterial : ScriptComponent
{
    public float AnimatedFloat;
    public Colour AnimatedColour = Colour.White;
    public string ShaderConstantName = "";
    public bool useColourInsteadOfFloat;

    Material? thisRendererMaterial;

    protected override void OnWake()
    {
        thisRendererMaterial = Get<Renderer>()?.Material;
        // Sets the value already on waking, rather than leaving the material's stored one until
        // the first frame. The material must be fetched before this, as OnFrame changes nothing
        // while the field is null.
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (useColourInsteadOfFloat)
            thisRendererMaterial?.SetColour(ShaderConstantName, AnimatedColour);
        else
            thisRendererMaterial?.SetFloat(ShaderConstantName, AnimatedFloat);
    }
}
