/// <summary>Puts one material of its object at a fixed place in the order of drawing.</summary>
public sealed class UIForceRenderqueue : ScriptComponent
{
    public int queueIndex = 3000;
    public int materialIndex;
    public bool makeUnique; // whether other objects with the same material stay where they are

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
