/// <summary>Lets elements that look alike draw with one material, so that they go to the screen in one call.</summary>
public sealed class UIMaterialManager : MonoSingletonAuto<UIMaterialManager>
{
    const int MinimumBatchingGroup = 0;

    static readonly Dictionary<MaterialKey, MaterialReference> byKey = [];
    static readonly Dictionary<Material, MaterialReference> byMaterial = [];
    static readonly Dictionary<string, Material> plainMaterials = [];

    static UIMaterialManager() =>
        Engine.Ended += static () =>
        {
            byKey.Clear();
            byMaterial.Clear();
            plainMaterials.Clear();
        };

    /// <summary>How many materials are being shared.</summary>
    public static int Count => byKey.Count;

    /// <summary>Elements of other groups have a material to themselves.</summary>
    public static bool ShouldBatch(int batchingGroup) => batchingGroup >= MinimumBatchingGroup;

    /// <param name="clone">Whether the caller wants a copy to change and, in the end, to destroy.</param>
    public static Material UlvarGUITransparentMaterial(bool clone)
    {
        var material = PlainMaterial(UIShaders.Transparent);
        return clone ? new Material(material) : material;
    }

    /// <summary>A shader as it comes, for elements to make their materials from.</summary>
    public static Material PlainMaterial(string shader) =>
        plainMaterials.GetValueOrDefault(shader) is { } known && known.Alive()
            ? known
            : plainMaterials[shader] = new Material(Shader.Find(shader));

    /// <summary>
    /// The copy of a material that all elements with these values share. Materials are told apart by name, shader and picture;
    /// one that differs in anything else needs a name of its own, or an element whose batching group is below 0.
    /// </summary>
    /// <param name="extraID">Stands for whatever else the element sets on the copy, such as its texture.</param>
    public static Material RetainSharedMaterial(
        Material baseMaterial,
        int batchingGroup,
        Colour colour,
        UIElement element,
        int extraID
    )
    {
        var key = new MaterialKey(baseMaterial, batchingGroup, colour, extraID);
        if (!byKey.TryGetValue(key, out var entry))
        {
            entry = new MaterialReference(key, new Material(baseMaterial));
            byKey.Add(key, entry);
            byMaterial.Add(entry.Material, entry);
        }
        entry.Elements.Add(element);
        return entry.Material;
    }

    /// <summary>Moves an element from the material that it shares to the one for other values.</summary>
    public static Material ModifySharedMaterial(
        Material existingMaterial,
        int batchingGroup,
        Colour colour,
        UIElement element,
        int extraID
    )
    {
        var key = new MaterialKey(existingMaterial, batchingGroup, colour, extraID);
        if (!byKey.ContainsKey(key) && byMaterial.TryGetValue(existingMaterial, out var own) && own.HasOnly(element))
        {
            // An element that fades passes through a new colour each frame, and takes its material along.
            byKey.Remove(own.Key);
            byKey.Add(own.Key = key, own);
            return existingMaterial;
        }
        var material = RetainSharedMaterial(existingMaterial, batchingGroup, colour, element, extraID);
        if (material != existingMaterial)
            ReleaseSharedMaterial(existingMaterial, element);
        return material;
    }

    /// <summary>Gives a material back; it goes with its last element. False for one that isn't shared.</summary>
    public static bool ReleaseSharedMaterial(Material sharedMaterial, UIElement element)
    {
        if (!byMaterial.TryGetValue(sharedMaterial, out var entry))
            return false;
        if (entry.Elements.Remove(element) && entry.Elements.Count == 0)
        {
            byKey.Remove(entry.Key);
            byMaterial.Remove(sharedMaterial);
            sharedMaterial.Destroy();
        }
        return true;
    }

    /// <summary>Destroys all shared materials. Elements that are still shown fetch new ones.</summary>
    public static void ReleaseAllMaterials()
    {
        foreach (var entry in byKey.Values)
        {
            entry.Material.DestroyNow();
            foreach (var element in entry.Elements)
                element.InvalidateMesh();
        }
        byKey.Clear();
        byMaterial.Clear();
    }

    readonly record struct MaterialKey(string Name, Shader? Shader, int Group, uint Colour, int Extra)
    {
        public MaterialKey(Material material, int group, Colour colour, int extra)
            : this(material.Name, material.Shader, group, Vertex.Pack(colour), extra) { }
    }

    sealed class MaterialReference(MaterialKey key, Material material)
    {
        public MaterialKey Key { get; set; } = key;

        public Material Material => material;

        public HashSet<UIElement> Elements { get; } = [];

        public bool HasOnly(UIElement element) => Elements.Count == 1 && Elements.Contains(element);
    }
}
