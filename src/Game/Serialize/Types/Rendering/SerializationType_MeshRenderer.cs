/*
 * Maps a renderer's settings to short keys; probe usages pass through names, and materials keep
 * their slots.
 */
namespace Ulvar;

/// <summary>The materials of a renderer, and how it is lit. Settings that the engine lacks are skipped.</summary>
sealed class SerializationType_MeshRenderer : RecordForm<MeshRenderer>
{
    public SerializationType_MeshRenderer()
    {
        Key("li", renderer => renderer.LightMap);
        Key("lso", renderer => renderer.LightMapArea);
        Derived(
            "lpu",
            static renderer => NameOf(renderer.LightProbes),
            static (renderer, name) => renderer.LightProbes = UsageOf(name)
        );
        // An empty slot is written as the gap, so of three materials with the second missing, the
        // third keeps index 2.
        Key(
            "mat",
            renderer => renderer.SharedMaterials,
            static renderer => renderer.SharedMaterials.Length > 0,
            new SlotsForm<Material, Material>(gap: SceneText.Null)
        );
        Key("rs", renderer => renderer.ReceiveShadows);
        Derived(
            "rpu",
            static renderer => NameOf(renderer.ReflectionProbes),
            static (renderer, name) => renderer.ReflectionProbes = UsageOf(name)
        );
        Key("scm", renderer => renderer.ShadowCasting);
        Key("sli", renderer => renderer.SortingLayer);
        // Written but not read, since "sli" restores the layer. Layer 0 gives "Default", layer 3
        // gives "3".
        Derived(
            "sln",
            static renderer => renderer.SortingLayer == 0 ? "Default" : $"{renderer.SortingLayer}",
            set: null
        );
        Key("so", renderer => renderer.SortingOrder);
    }

    /// <summary>
    /// Two names cover all usages: any usage but Off is written as BlendProbes, and UsageOf turns
    /// any name but Off into Blend.
    /// </summary>
    static string NameOf(ProbeUsage usage) => usage == ProbeUsage.Off ? "Off" : "BlendProbes";

    static ProbeUsage UsageOf(string name) => name == "Off" ? ProbeUsage.Off : ProbeUsage.Blend;
}
