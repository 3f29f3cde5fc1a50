/*
 * Keeps the colours, outline and source material of a text and passes them to its surface. The
 * setters for colours, outline and batching group go through ChangeMaterial, which updates an
 * existing material at once; without one, the values wait until BuildMesh calls UseMaterial.
 * UseMaterial asks the surface for a material that suits these values, and
 * UpdateMaterialProperties fills it in when the surface says so.
 */
using System.Runtime.CompilerServices;

public partial class UITextBlock
{
    const string OutlineKeyword = "OUTLINE_ON";

    static readonly int outlineColour = Shader.PropertyId("_OutlineColor");
    static readonly int shadowColour = Shader.PropertyId("_ShadowColor");
    static readonly int secondUVs = Shader.PropertyId("_UV2s");
    static readonly int takesHsv = Shader.PropertyId("_HSV");

    [Authored]
    Colour fontColour = Colour.White;

    [Authored]
    Colour fontSecondaryColour = Colour.Black;

    [Authored]
    Colour fontTertiaryColour = new(0, 0, 0, 0.5f);

    [Authored]
    bool materialOutline;

    [Authored]
    int batchingGroup;

    [Authored]
    Material? overrideMaterial;

    public Colour FontColour
    {
        get => fontColour;
        set => ChangeMaterial(ref fontColour, value);
    }

    /// <summary>The outline's colour; the shadow's in a material without an outline.</summary>
    public Colour FontSecondaryColour
    {
        get => fontSecondaryColour;
        set => ChangeMaterial(ref fontSecondaryColour, value);
    }

    /// <summary>The shadow's colour, in a font that has one.</summary>
    public Colour FontTertiaryColour
    {
        get => fontTertiaryColour;
        set => ChangeMaterial(ref fontTertiaryColour, value);
    }

    public bool MaterialOutline
    {
        get => materialOutline;
        set => ChangeMaterial(ref materialOutline, value);
    }

    /// <summary>If negative, no other element shares the material.</summary>
    public int BatchingGroup
    {
        get => batchingGroup;
        set => ChangeMaterial(ref batchingGroup, value);
    }

    /// <summary>Draws the font's texture instead of the font's own material.</summary>
    public Material? OverrideMaterial
    {
        get => overrideMaterial;
        // Only asks for a redraw; the new source is picked up when BuildMesh next calls
        // UseMaterial.
        set => Change(ref overrideMaterial, value, Redraw);
    }

    [Authored("castShadows")]
    public bool CastShadows
    {
        get => surface.CastShadows;
        set => surface.CastShadows = value;
    }

    [Authored("receiveShadows")]
    public bool ReceiveShadows
    {
        get => surface.ReceiveShadows;
        set => surface.ReceiveShadows = value;
    }

    /// <summary>Whether the material asks for second texture coordinates.</summary>
    public bool GenerateUV2s => surface.Material?.Has(secondUVs) == true;

    /// <summary>
    /// Passes on the setter's name, which Change would otherwise get as "ChangeMaterial".
    /// </summary>
    void ChangeMaterial<T>(ref T field, T value, [CallerMemberName] string property = "")
    {
        if (Change(ref field, value, property: property) && surface.Material != null && fontStyle.Alive())
            UseMaterial();
    }

    /// <summary>
    /// The font style must be alive, which both callers check first.
    /// </summary>
    void UseMaterial()
    {
        var font = fontStyle!.font;
        font.Init();
        var source = overrideMaterial.Alive() ? overrideMaterial : font.FontMaterial!;
        // Covers what UpdateMaterialProperties reads from this text besides fontColour, which is
        // passed separately. A new value read there belongs in this hash too.
        var variant = HashCode.Combine(materialOutline, fontSecondaryColour, fontTertiaryColour);
        if (surface.Use(source, font.FontMaterial!.MainTexture, batchingGroup, fontColour, variant))
            UpdateMaterialProperties(surface.Material!);
    }

    void UpdateMaterialProperties(Material material)
    {
        // Switched off explicitly as well, since the material may already have the keyword on.
        if (materialOutline)
            material.EnableKeyword(OutlineKeyword);
        else
            material.DisableKeyword(OutlineKeyword);
        var tint = UIShaders.Halved(fontColour);
        // For a shader with "_HSV", the red, green and blue channels carry hue, saturation and
        // value instead. Alpha stays as it was.
        if (material.Has(takesHsv) && tint.ToHsv() is var (hue, saturation, value))
            tint = new Colour(hue, saturation, value, tint.A);
        material.Colour = tint;
        material.SetColour(UIShaders.TintColour, tint);
        material.SetColour(outlineColour, UIShaders.Halved(fontSecondaryColour));
        // The material's outline property decides this, not materialOutline: where it exists, the
        // second colour belongs to the outline and the shadow takes the third.
        material.SetColour(
            shadowColour,
            UIShaders.Halved(material.Has(outlineColour) ? fontTertiaryColour : fontSecondaryColour)
        );
    }
}
