/// <summary>
/// Sets whether everything below its object casts and receives shadows, and prepares it for a level that only a torch
/// lights.
/// </summary>
public sealed class ShadowController : ScriptComponent
{
    const string SpotSuffix = "Spot"; // the ending of the names of shaders for torchlight

    public ShadowCasting castShadows;
    public bool receiveShadows;
    public bool torchLevel;

    readonly Dictionary<string, Material> spotMaterials = []; // keyed by the names of the materials that they replace

    protected override void OnStart()
    {
        foreach (var renderer in SceneObject.GetAllBelow<Renderer>(includeInactive: true))
        {
            renderer.ShadowCasting = castShadows;
            renderer.ReceiveShadows =
                renderer.Get<ShadowControllerOverride>() == null ? receiveShadows : !receiveShadows;
            if (torchLevel)
                renderer.SharedMaterials = Array.ConvertAll(renderer.SharedMaterials, InTorchlight);
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var material in spotMaterials.Values)
            material.Destroy();
    }

    Material? InTorchlight(Material? material)
    {
        if (!material.Alive() || material.Shader is not { } shader)
            return material;
        if (spotMaterials.TryGetValue(material.Name, out var known))
            return known;
        if (
            shader.Name.EndsWith(SpotSuffix, StringComparison.Ordinal)
            || GameResourceHolder.GetReferencedShader(shader.Name + SpotSuffix) is not { } variant
        )
            return material;
        return spotMaterials[material.Name] = new Material(material) { Shader = variant };
    }
}

/// <summary>Marks a renderer that receives shadows only if its <see cref="ShadowController"/> says not to.</summary>
public sealed class ShadowControllerOverride : Component;
