/// <summary>Lets elements that look alike share one material, so that they are drawn in one call.</summary>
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

    /// <summary>How many shared materials there are.</summary>
    public static int Count => byKey.Count;

    /// <summary>Elements in other groups have a material to themselves.</summary>
    public static bool ShouldBatch(int batchingGroup) => batchingGroup >= MinimumBatchingGroup;

    /// <param name="clone">Whether the caller gets its own copy, to change and finally to destroy.</param>
    public static Material UlvarGUITransparentMaterial(bool clone)
    {
        var material = PlainMaterial(UIShaders.Transparent);
        return clone ? new Material(material) : material;
    }

    /// <summary>A shader's unmodified material, from which elements make their own.</summary>
    public static Material PlainMaterial(string shader) =>
        plainMaterials.GetValueOrDefault(shader) is { } known && known.Alive()
            ? known
            : plainMaterials[shader] = new Material(Shader.Find(shader));

    /// <summary>
    /// The copy of a material that all elements with these values share. Materials are told apart by name, shader and
    /// picture; one that differs in anything else needs its own name, or an element with a negative batching group.
    /// </summary>
    /// <param name="extraID">Stands for anything else that the element sets on the copy, such as its texture.</param>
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

    /// <summary>Moves an element from its shared material to the one for other values.</summary>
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
            // A fading element has a new colour each frame, so it keeps its material and only changes the key.
            byKey.Remove(own.Key);
            byKey.Add(own.Key = key, own);
            return existingMaterial;
        }
        var material = RetainSharedMaterial(existingMaterial, batchingGroup, colour, element, extraID);
        if (material != existingMaterial)
            ReleaseSharedMaterial(existingMaterial, element);
        return material;
    }

    /// <summary>Gives a material back; the last element destroys it. False if the material isn't shared.</summary>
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

    /// <summary>Destroys all shared materials. Visible elements then get new ones.</summary>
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

    /// <summary>A colour's red, green, blue and alpha as "0xFF8000FF", for logs and names.</summary>
    public static string ColourToString(Colour colour) =>
        $"0x{(int)(colour.R * 255):X2}{(int)(colour.G * 255):X2}{(int)(colour.B * 255):X2}{(int)(colour.A * 255):X2}";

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
