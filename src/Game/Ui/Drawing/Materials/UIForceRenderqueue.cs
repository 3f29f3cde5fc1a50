/// <summary>Gives one material of its object a fixed place in the drawing order.</summary>
public sealed class UIForceRenderqueue : ScriptComponent
{
    public int queueIndex = 3000;
    public int materialIndex;
    public bool makeUnique; // whether other objects with the same material keep their place

    bool initialized;

    protected override void OnLateFrame()
    {
        if (initialized)
            return;
        initialized = true;
        if (Get<Renderer>() is not { } renderer)
            return;
        var materials = makeUnique ? renderer.Materials : renderer.SharedMaterials;
        materials.ElementAtOrDefault(materialIndex)?.RenderQueue = queueIndex;
    }
}
