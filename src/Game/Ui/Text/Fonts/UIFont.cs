/// <summary>
/// The glyphs and measures of one font size: from a font file, drawn into the shared atlas, or from a finished picture.
/// </summary>
public sealed partial class UIFont
{
    public FontType type;
    public float scaleAdjustment = 1;
    public float italicStyle = 20; // how far italic letters lean, in percent of their height
    public int missingCharacterID; // drawn for characters that a bitmap font lacks
    public int dynamicFontSizeSD = 16; // reference units to an em
    public string materialResourceSD = ""; // a path through a folder "resources"; if empty, the plain text shader
    public string materialResourceHD = "";

    static readonly int reach = Shader.PropertyId("_Reach");
    static readonly int distances = Shader.PropertyId("_Distances");

    readonly Dictionary<int, CharInformation?> characterMap = [];
    int atlasGeneration = -1;

    public enum FontType
    {
        Bitmap = 0,
        System = 2,
    }

    public enum FontSpacing
    {
        Native = 0,

        /// <summary>All characters have the same width.</summary>
        ForcedProportional = 1,

        /// <summary>All digits have the same width, so that a changing number doesn't jitter.</summary>
        ForcedProportionalNumericOnly = 2,
    }

    /// <summary>Null until <see cref="Init"/>.</summary>
    public Material? FontMaterial { get; private set; }

    public FontInformation FontInfo { get; private set; } = new();

    /// <summary>Screen units for each unit of the font's measures.</summary>
    public float ScaleAdjustment => scaleAdjustment * UIManager.DefinitionScalar / (IsHighBitmap ? HighBitmapScale : 1);

    /// <summary>Replaces curled quotation marks with straight ones, for typefaces that lack them.</summary>
    public static string ValidateString(string text) =>
        text.AsSpan().ContainsAny("\u2018\u2019\u201C\u201D")
            ? text.Replace('\u2018', '\'').Replace('\u2019', '\'').Replace('\u201C', '"').Replace('\u201D', '"')
            : text;

    /// <summary>Makes the font ready to draw. Costs nothing if it already is.</summary>
    public void Init()
    {
        if (FontMaterial.Alive() && atlasGeneration == UIFontManager.AtlasGeneration)
            return;
        atlasGeneration = UIFontManager.AtlasGeneration;
        characterMap.Clear();
        if (!FontMaterial.Alive())
            FontMaterial = LoadMaterial();
        if (type == FontType.Bitmap)
            InitBitmap(FontMaterial);
        else
            InitSystem(FontMaterial);
    }

    /// <summary>The glyph for a code point or a cluster; null if it takes no room.</summary>
    /// <param name="cluster">The text of a sign made of several code points.</param>
    public CharInformation? GetCharacterInformation(int charID, string? cluster = null)
    {
        if (characterMap.TryGetValue(charID, out var known))
            return known;
        return type == FontType.Bitmap
            ? characterMap.GetValueOrDefault(missingCharacterID)
            : characterMap[charID] = FindSystemGlyph(charID, cluster);
    }

    /// <summary>The extra distance between two glyphs, beyond the first one's advance.</summary>
    public float Kerning(CharInformation first, CharInformation second)
    {
        if (type == FontType.System)
            return SystemKerning(first, second);
        var pair = Array.IndexOf(first.kerningKeys, second.charID);
        return pair >= 0 && pair < first.kerningValues.Length ? first.kerningValues[pair] * Narrowing : 0;
    }

    /// <summary>"Assets/Resources/Fonts/Title.mat" names the resource "Title"; null without such a folder.</summary>
    static T? LoadResource<T>(string path)
        where T : class =>
        path.Contains("resources/", StringComparison.OrdinalIgnoreCase)
            ? Resources.Load<T>(Path.GetFileNameWithoutExtension(path))
            : null;

    Material LoadMaterial()
    {
        var stored = LoadResource<Material>(
            UIManager.Definition == UIDefinition.HD ? materialResourceHD : materialResourceSD
        );
        var material = new Material(stored ?? UIMaterialManager.PlainMaterial(UIShaders.Text));
        material.Name += $" {outlineSize} {dropShadowSize}"; // texts share materials by name
        if (type == FontType.System && renderMode == RenderModeType.SignedDistance)
        {
            material.Name += $" {distanceFieldInside} {distanceFieldOutside}";
            material.EnableKeyword("DISTANCE_FIELD");
        }
        return material;
    }
}
