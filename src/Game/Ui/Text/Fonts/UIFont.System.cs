using System.Globalization;
using System.Text;

// A font that draws from a file. It measures in reference units whatever the picture's density, so that a text breaks
// into the same lines on every screen.
public sealed partial class UIFont
{
    const int FullWidth = 256;
    const int WidthBits = 0x3FF;
    const float MostEnlargement = 3;

    public string name = "";
    public bool fixedWidthDigits;
    public bool capitals; // whether small letters are drawn as capitals
    public int fontTransform = FullWidth; // its low ten bits: the letters' width in 256ths
    public float spacingAdjustXSD; // reference units added after each glyph
    public float spacingAdjustYSD; // reference units added to each line
    public float outlineSize; // reference units
    public float dropShadowSize;
    public RenderModeType renderMode = RenderModeType.Smooth;
    public float distanceFieldInside = 4; // reference units from a letter's edge to where its distance field ends
    public float distanceFieldOutside = 4; // the same outside; 0 uses the value for inside
    public UIFontStyle?[] fallbackFontStyles = []; // searched for characters that this font lacks

    static readonly List<ShapedGlyph> clusterGlyphs = [];

    readonly Dictionary<(FontFace, int), CharInformation> measuredGlyphs = [];
    readonly Dictionary<(FontFace, int, float), (Rect Quad, Rect UV)> drawnGlyphs = [];
    FontFace? face;

    public enum RenderModeType
    {
        /// <summary>The tops of letters lie on the edges of pixels.</summary>
        HintedSmooth = 0,
        Smooth = 1,

        /// <summary>Letters are drawn once and stay sharp at any size, with outlines of any width.</summary>
        SignedDistance = 2,
    }

    float DistanceFieldMagnitude => distanceFieldOutside == 0 ? distanceFieldInside : distanceFieldOutside;

    /// <summary>These letters have the same density in both directions, whatever the picture's.</summary>
    static Vector2 DistanceDensity => new(UIFontManager.Density.Y);

    /// <summary>Letters from other files have to match the font's weight.</summary>
    bool IsStrong => name == UIFontManager.MediumFont;

    float Narrowing => (fontTransform & WidthBits) / (float)FullWidth;

    /// <summary>A text can ask for an outline in any font, so there is always room for a thin one.</summary>
    float OutlineWidth => MathF.Max(1, outlineSize);

    /// <summary>Whether a code point controls the text instead of being shown.</summary>
    public static bool IsNonPrinting(int codePoint) =>
        CharUnicodeInfo.GetUnicodeCategory(codePoint)
            is UnicodeCategory.Control
                or UnicodeCategory.Format
                or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator
        || codePoint is >= 0xFE00 and <= 0xFE0F;

    /// <summary>The file that draws a code point: its script's, this font's own, or any other that has it.</summary>
    /// <param name="cluster">The text of a sign made of several code points, of which this is the first.</param>
    public FontFace? FaceFor(int codePoint, int script = Scripts.Latin, string? cluster = null)
    {
        var isEmoji = UIFontManager.IsEmojiCodepoint(codePoint, cluster);
        var isLetter = !isEmoji && script != Scripts.Common;
        if (
            isLetter
            && UIFontManager.GetFontFallback(script, IsStrong) is { } ofScript
            && ofScript.GlyphOf(codePoint) != 0
        )
            return ofScript;
        // Signs such as a star come from the font itself, unless the text asks for the picture.
        var isPicture = isEmoji && (codePoint > char.MaxValue || cluster != null);
        if (face == null || (!isPicture && face.GlyphOf(codePoint) != 0))
            return face;
        if (isEmoji && UIFontManager.GetFontFallback(Scripts.Common) is { } emoji && emoji.GlyphOf(codePoint) != 0)
            return emoji;
        if (face.GlyphOf(codePoint) != 0)
            return face;
        foreach (var style in fallbackFontStyles)
        {
            if (style.Alive() && UIFontManager.FindFace(style.font.name) is { } other && other.GlyphOf(codePoint) != 0)
                return other;
        }
        return UIFontManager.FindFallbackWith(codePoint, IsStrong) ?? face;
    }

    /// <summary>The glyph with the position that shaping gave it.</summary>
    public CharInformation GetShapedGlyph(FontFace from, in ShapedGlyph shaped)
    {
        var em = EmOf(from);
        var advance = shaped.Advance == 0 ? 0 : shaped.Advance * em.X + spacingAdjustXSD;
        return Measured(from, shaped.Glyph).CloneWithOffset(shaped.Offset * em, advance) with { charID = -1 };
    }

    /// <summary>
    /// A glyph's picture, relative to the pen, and its place in the texture. Drawn when it is first needed; a few finer sizes
    /// keep enlarged letters sharp.
    /// </summary>
    /// <param name="scale">Screen units for each unit of the font's measures.</param>
    public (Rect Quad, Rect UV) PictureOf(CharInformation glyph, float scale)
    {
        if (glyph.Face is not { } from)
            return (glyph.Quad, glyph.UV);
        var enlargement =
            renderMode == RenderModeType.SignedDistance
                ? 1
                : Math.Clamp(MathF.Ceiling(2 * scale / UIManager.DefinitionScalar - 0.1f) / 2, 1, MostEnlargement);
        if (!drawnGlyphs.TryGetValue((from, glyph.Index, enlargement), out var picture))
            drawnGlyphs[(from, glyph.Index, enlargement)] = picture = Draw(from, glyph.Index, enlargement);
        var plain = Measured(from, glyph.Index);
        return (
            Helper.OffsetRect(picture.Quad, glyph.offsetX - plain.offsetX, glyph.offsetY - plain.offsetY),
            picture.UV
        );
    }

    void InitSystem(Material material)
    {
        measuredGlyphs.Clear();
        drawnGlyphs.Clear();
        var density = renderMode == RenderModeType.SignedDistance ? DistanceDensity : UIFontManager.Density;
        var (outline, shadow) = (OutlineWidth * density, dropShadowSize * density);
        material.MainTexture = UIFontManager.FontAtlasTexture;
        material.SetVector(reach, new Vector4(outline, shadow.X, shadow.Y));
        var span = distanceFieldInside + DistanceFieldMagnitude;
        var blur = MathF.Min(dropShadowSize, DistanceFieldMagnitude);
        material.SetVector(distances, new Vector4(DistanceFieldMagnitude, OutlineWidth, blur, 0) / span);
        face ??= UIFontManager.FindFace(name);
        if (face != null)
            FontInfo = Measure(face);
    }

    /// <summary>Capitals are centred in their line, so that a word is centred in its container.</summary>
    FontInformation Measure(FontFace own)
    {
        var em = EmOf(own);
        var height = MathF.Round((own.CapHeight + 2 * own.Descent) * em.Y + 2 * outlineSize + spacingAdjustYSD);
        return new FontInformation
        {
            lineHeight = height,
            ascent = (height + own.CapHeight * em.Y) / 2,
            maxNumericWidth = Widest("0123456789"),
            maxCharacterWidth = Widest("MW"),
        };

        float Widest(string letters) =>
            letters.Max(letter => own.AdvanceOf(own.GlyphOf(letter))) * em.X + spacingAdjustXSD;
    }

    CharInformation? FindSystemGlyph(int charID, string? cluster)
    {
        var codePoint = cluster == null ? charID : cluster.EnumerateRunes().First().Value;
        if (capitals)
            codePoint = LanguageManager.ToUpperForGameCulture(codePoint);
        if (IsNonPrinting(codePoint) || FaceFor(codePoint, cluster: cluster) is not { } from)
            return null;
        var glyph = Measured(from, cluster == null ? from.GlyphOf(codePoint) : GlyphOfCluster(from, cluster));
        if (!fixedWidthDigits || codePoint is < '0' or > '9')
            return glyph with { charID = cluster == null ? codePoint : -1 };
        var inset = (FontInfo.maxNumericWidth - glyph.advanceX) / 2;
        return glyph.CloneWithOffset(new Vector2(inset, 0), FontInfo.maxNumericWidth);
    }

    /// <summary>If a font has no single glyph for a sign of several code points, gives the first one's.</summary>
    static int GlyphOfCluster(FontFace from, string cluster)
    {
        int[] codePoints = [.. cluster.EnumerateRunes().Select(static rune => rune.Value)];
        from.Shape(codePoints, Scripts.Common, rightToLeft: false, clusterGlyphs);
        return clusterGlyphs.Count > 0 ? clusterGlyphs[0].Glyph : 0;
    }

    /// <summary>Only plain glyphs know their code points. Shaped and fixed-width glyphs get no kerning.</summary>
    float SystemKerning(CharInformation first, CharInformation second) =>
        first.Face is { } from && from == second.Face && first.charID >= 0 && second.charID >= 0
            ? from.Kerning(first.charID, second.charID) * EmOf(from).X
            : 0;

    /// <summary>Reference units to an em. Other files are scaled so that their capitals match this font's.</summary>
    Vector2 EmOf(FontFace from) =>
        new Vector2(Narrowing, 1) * dynamicFontSizeSD * (from.CapHeight > 0 ? face!.CapHeight / from.CapHeight : 1);

    CharInformation Measured(FontFace from, int glyph)
    {
        if (measuredGlyphs.TryGetValue((from, glyph), out var known))
            return known;
        var (em, ink) = (EmOf(from), from.InkOf(glyph));
        return measuredGlyphs[(from, glyph)] = new CharInformation
        {
            Face = from,
            Index = glyph,
            w = ink.Width * em.X,
            h = ink.Height * em.Y,
            offsetX = ink.X * em.X,
            offsetY = ink.Y * em.Y,
            advanceX = from.AdvanceOf(glyph) * em.X + spacingAdjustXSD,
        };
    }

    /// <summary>Empty if the glyph has no ink or the atlas has no room.</summary>
    (Rect Quad, Rect UV) Draw(FontFace from, int glyph, float enlargement)
    {
        if (renderMode == RenderModeType.SignedDistance && DrawDistances(from, glyph) is { } field)
            return field;
        var density = UIFontManager.Density * enlargement;
        var image = from.Draw(glyph, EmOf(from) * density, fitRows: renderMode == RenderModeType.HintedSmooth);
        var margin = MathF.Max(OutlineWidth, 2 * dropShadowSize) * UIFontManager.Density;
        return Store(image, margin + Vector2.One, Vector2.One / density) ?? default;
    }

    (Rect Quad, Rect UV)? DrawDistances(FontFace from, int glyph)
    {
        var (em, density) = (EmOf(from), DistanceDensity);
        var reach = new Vector2(distanceFieldInside, DistanceFieldMagnitude) * density;
        return from.DrawDistances(glyph, em.Y * density.Y, reach.X, reach.Y) is { } image
            ? Store(image, 2 * dropShadowSize * density, new Vector2(em.X / em.Y, 1) / density)
            : null;
    }

    /// <summary>Null if the picture has no ink or the atlas has no room.</summary>
    /// <param name="margin">Texels around the glyph, for its outline and shadow.</param>
    /// <param name="scale">Reference units to a texel.</param>
    static (Rect Quad, Rect UV)? Store(in GlyphImage image, Vector2 margin, Vector2 scale)
    {
        var (x, y) = ((int)MathF.Ceiling(margin.X), (int)MathF.Ceiling(margin.Y));
        if (image.Cover.Length == 0 || UIFontManager.Store(image, x, y) is not { } uv)
            return null;
        var corner = new Vector2(image.Left - x, image.Top - y) * scale;
        var size = new Vector2(image.Width + 2 * x, image.Height + 2 * y) * scale;
        return (new Rect(corner.X, corner.Y, size.X, size.Y), uv);
    }
}
