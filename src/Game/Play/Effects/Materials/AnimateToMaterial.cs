/// <summary>Passes a value that an animation drives on to a material of its object's own.</summary>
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
