/// <summary>Draws its object with another material, which takes the object's texture.</summary>
public sealed class UIMaterialReplace : ScriptComponent
{
    public Material? replacementMaterial;

    bool materialSet;

    public void SetMaterial()
    {
        // Stays false if the renderer, its material or the replacement is missing, so OnFrame
        // tries again next frame.
        materialSet = false;
        if (Get<Renderer>() is not { SharedMaterial: { } original } renderer || !replacementMaterial.Alive())
            return;
        replacementMaterial.MainTexture = original.MainTexture;
        renderer.SharedMaterial = replacementMaterial;
        materialSet = true;
    }

    protected override void OnStart() => SetMaterial();

    /// <summary>
    /// Enabling repeats the swap; if the replacement is already in place, it is given its own
    /// texture again.
    /// </summary>
    protected override void OnEnabled() => SetMaterial();

    protected override void OnFrame()
    {
        if (!materialSet)
            SetMaterial();
    }
}
