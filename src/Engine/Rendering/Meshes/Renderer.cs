namespace Vaskel;

public enum ShadowCasting
{
    Off = 0,
    On = 1,
    TwoSided = 2,
    ShadowsOnly = 3,
}

public enum ProbeUsage
{
    Off = 0,
    Blend = 1,
}

/// <summary>Draws its object, with one material for each part.</summary>
public abstract class Renderer : Component
{
    // Whatever has moved within this many frames may keep moving.
    const int FramesToSettle = 30;

    Material?[] materials = [];
    int? lastAppearance;
    int lastMove = -FramesToSettle;
    internal int stageSlot = -1;

    /// <summary>The bounds when a camera last checked them.</summary>
    internal Bounds seen;

    /// <summary>The box in the world around everything that is drawn.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether it is likely to look the same in the next frame; called each frame.</summary>
    internal bool StandsStill()
    {
        if (Appearance is not { } appearance)
            return false;
        if (lastAppearance != null && lastAppearance != appearance)
            lastMove = Time.FrameCount;
        lastAppearance = appearance;
        return Time.FrameCount - lastMove >= FramesToSettle;
    }

    /// <summary>Changes when it has moved or changed shape; null for something that always does.</summary>
    private protected virtual int? Appearance => null;

    /// <summary>Adds what to draw; called whenever a camera or light sees the <see cref="Bounds"/>.</summary>
    protected internal abstract void Draw(DrawList list);

    /// <summary>
    /// The materials, which other renderers may share. A new array each time; assign it to apply changes.
    /// </summary>
    [Authored("materials")]
    public Material?[] SharedMaterials
    {
        get => [.. materials];
        set => materials = [.. value];
    }

    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set
        {
            if (materials.Length == 0)
                materials = new Material?[1];
            materials[0] = value;
        }
    }

    /// <summary>Materials of this renderer alone: shared ones are copied when they are first read here.</summary>
    public Material?[] Materials
    {
        get
        {
            for (var i = 0; i < materials.Length; i++)
                materials[i] = OwnCopy(materials[i]);
            return [.. materials];
        }
        set => SharedMaterials = value;
    }

    public Material? Material
    {
        get => materials.Length > 0 ? materials[0] = OwnCopy(materials[0]) : null;
        set => SharedMaterial = value;
    }

    [Authored("shadowCastingMode")]
    public ShadowCasting ShadowCasting { get; set; } = ShadowCasting.On;

    /// <summary>Whether it casts shadows in any way.</summary>
    public bool CastShadows
    {
        get => ShadowCasting != ShadowCasting.Off;
        set => ShadowCasting = value ? ShadowCasting.On : ShadowCasting.Off;
    }

    [Authored("receiveShadows")]
    public bool ReceiveShadows { get; set; } = true;

    /// <summary>
    /// For blended things in one render queue: higher layers are drawn later, from -32 to 31, then those with a higher
    /// order, and only then nearer ones.
    /// </summary>
    [Authored("sortingLayerID")]
    public int SortingLayer { get; set; }

    /// <summary>From -32768 to 32767.</summary>
    [Authored("sortingOrder")]
    public int SortingOrder { get; set; }

    /// <summary>Metres added to the distance when blended things are sorted.</summary>
    internal virtual float SortingDistance => 0;

    /// <summary>Whether it uses the light of <see cref="Surroundings.Probes"/>, if there are any.</summary>
    [Authored("lightProbeUsage")]
    public ProbeUsage LightProbes { get; set; } = ProbeUsage.Blend;

    /// <summary>The place whose light it uses; null for the middle of its bounds.</summary>
    [Authored("probeAnchor")]
    public Transform? ProbeAnchor { get; set; }

    // Mirrored surroundings of single renderers are not drawn here; they are kept for content that has them.

    [Authored("reflectionProbeUsage")]
    public ProbeUsage ReflectionProbes { get; set; } = ProbeUsage.Blend;

    /// <summary>
    /// Its number among <see cref="Surroundings.LightMaps"/>; -1 for none. The mesh's second texture coordinates say where
    /// on the map each corner is.
    /// </summary>
    [Authored("lightmapIndex")]
    public int LightMap { get; set; } = -1;

    /// <summary>The renderer's part of the light map: scale, then offset.</summary>
    [Authored("lightmapScaleOffset")]
    public Vector4 LightMapArea { get; set; } = new(1, 1, 0, 0);

    /// <summary>The materials without a copy, for reading only.</summary>
    protected internal ReadOnlySpan<Material?> MaterialSlots => materials;

    internal override void Registered(bool runs) => Engine.Current.Stage.Register(this, runs);

    Material? OwnCopy(Material? material)
    {
        if (!material.Alive() || material.owner == this)
            return material;
        return new Material(material) { owner = this };
    }
}
