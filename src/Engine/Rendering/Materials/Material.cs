namespace Vaskel;

/// <summary>How a surface looks: a shader, its values, and keywords that switch parts of it on.</summary>
public sealed partial class Material : Asset
{
    static readonly int mainTexture = Shader.PropertyId("_MainTex");
    static readonly int mainColour = Shader.PropertyId("_Color");

    readonly List<string> keywords = [];
    readonly List<MaterialValue> leftOver = [];
    Shader? shader;
    MaterialValue[] values = [];

    [Authored("renderQueue")]
    int? queue;

    ulong variant;
    (int Own, int Global) variantVersions;

    internal Renderer? owner;

    public Material()
        : this((Shader?)null) { }

    public Material(Shader? shader)
    {
        Name = shader?.Name ?? "";
        Shader = shader;
    }

    /// <summary>Copies a material with its name, values, keywords and queue.</summary>
    public Material(Material source)
    {
        Name = source.Name;
        LookLike(source);
    }

    /// <summary>Values that a new shader lacks are kept for a later shader that has them.</summary>
    public Shader? Shader
    {
        get => shader;
        set
        {
            if (shader == value)
                return;
            var old = shader;
            shader = value;
            TakeValues(old);
            Changed();
        }
    }

    /// <summary>Lower queues are drawn first. Follows the shader unless it is set.</summary>
    public int RenderQueue
    {
        get => queue ?? Shader?.Queue ?? Shader.OpaqueQueue;
        set => queue = value;
    }

    /// <summary>The enabled keywords, in the order in which they were switched on. A new list each time.</summary>
    [Authored("keywords")]
    public string[] Keywords
    {
        get => [.. keywords];
        set
        {
            keywords.Clear();
            keywords.AddRange(value.Distinct());
            Changed();
        }
    }

    public Texture? MainTexture
    {
        get => GetTexture(mainTexture);
        set => SetTexture(mainTexture, value);
    }

    public Colour Colour
    {
        get => GetColour(mainColour);
        set => SetColour(mainColour, value);
    }

    /// <summary>Increases whenever anything changes that affects drawing.</summary>
    internal int Version { get; private set; }

    internal ReadOnlySpan<MaterialValue> Values => values;

    /// <summary>Copies everything from another material except its name.</summary>
    public void LookLike(Material source)
    {
        values = [.. source.values];
        leftOver.Clear();
        leftOver.AddRange(source.leftOver);
        keywords.Clear();
        keywords.AddRange(source.keywords);
        (queue, shader) = (source.queue, source.shader);
        Changed();
    }

    public void EnableKeyword(string keyword)
    {
        if (keywords.Contains(keyword))
            return;
        keywords.Add(keyword);
        Changed();
    }

    public void DisableKeyword(string keyword)
    {
        if (keywords.Remove(keyword))
            Changed();
    }

    public bool IsKeywordEnabled(string keyword) => keywords.Contains(keyword);

    /// <summary>Which of a shader's keywords are on, for this material or globally, as one bit each.</summary>
    internal ulong VariantOf(string[] known)
    {
        var versions = (Version, ShaderGlobals.KeywordVersion);
        if (variantVersions == versions)
            return variant;
        variantVersions = versions;
        variant = 0;
        for (var i = 0; i < known.Length; i++)
        {
            if (IsOn(known[i]))
                variant |= 1ul << i;
        }
        return variant;

        bool IsOn(string keyword) =>
            keywords.Contains(keyword)
            || ShaderGlobals.IsKeywordEnabled(keyword)
            || (keyword == EngineKeywords.Plain && MainTexture == null);
    }

    void Changed() => Version++;

    void TakeValues(Shader? old)
    {
        var previous = values;
        var properties = Shader?.Properties ?? [];
        values = new MaterialValue[properties.Count];
        for (var i = 0; i < values.Length; i++)
        {
            var id = properties[i].Id;
            var slot = old?.SlotOf(id) ?? -1;
            var spare = slot < 0 ? leftOver.FindIndex(value => value.Id == id) : -1;
            values[i] =
                slot >= 0 ? previous[slot]
                : spare >= 0 ? leftOver[spare]
                : new MaterialValue(id, properties[i].Initial);
            if (spare >= 0)
                leftOver.RemoveAt(spare);
        }
        foreach (var value in previous)
        {
            if (Shader?.Has(value.Id) != true)
                leftOver.Add(value);
        }
    }
}

/// <summary>One value of a material. For a texture, the numbers are its area: scale, then offset.</summary>
readonly record struct MaterialValue(int Id, Vector4 Numbers, Texture? Texture = null);
