/*
 * Paints the sprites into sheets, describes them as one atlas, and makes a font style for each
 * lettering. Atlas and FontOf create these on first use and cache them, after passing them through
 * BundleWriter.StoredElsewhere under a resource name. KitPack calls AddTo, which writes resources
 * under the same names, so both sides must take them from AtlasName, NameOf and SheetName. The
 * atlas knows its sheets only by path, so their materials have to be added as resources, by AddTo
 * or by ShowWithoutPack.
 */
namespace Vaskel.Content.Screens;

/// <summary>
/// The atlas and the fonts that all screens draw with. They ship beside the program, since the boot screen needs them;
/// builders get stand-ins.
/// </summary>
public static class KitAssets
{
    const string AtlasName = "Screens/Atlas";
    const string GreyingShader = "Ulvar/GUI/Greying";
    const float CapitalSpacing = 0.05f; // of the size, after each letter
    const float RunningTextLeading = 0.15f; // of the size, added to each line

    static readonly SpriteSheet sheet = new(AtlasSprite.All);
    /// <summary>
    /// Keyed by NameOf, which leaves out the colour: faces that differ only in ink share a style,
    /// and the text block carries the colour.
    /// </summary>
    static readonly Dictionary<string, UIFontStyle> fonts = [];
    static UIAtlas? atlas;

    /// <summary>
    /// Drops the cached objects when the engine ends, so that the next request makes new ones.
    /// </summary>
    static KitAssets() =>
        Engine.Ended += static () =>
        {
            atlas = null;
            fonts.Clear();
        };

    public static UIAtlas Atlas => atlas ??= BundleWriter.StoredElsewhere(AtlasName, MakeAtlas());

    /// <summary>
    /// Three switches make eight styles for each size. The ink is arbitrary, since neither the name
    /// nor the style uses it.
    /// </summary>
    static IEnumerable<Face> AllLetterings =>
        from size in Face.Sizes
        from strong in Both
        from capitals in Both
        from shadow in Both
        select new Face(size, strong, Ink.Paper, capitals, shadow);

    static bool[] Both => [false, true];

    public static UIFontStyle FontOf(Face face)
    {
        // AllLetterings covers just these sizes, so a font of another size would have a name that
        // AddTo doesn't write.
        if (!Face.Sizes.Contains(face.Size))
            throw new ArgumentException($"Screens have no type of size {face.Size}");
        var name = NameOf(face);
        if (!fonts.TryGetValue(name, out var style))
            fonts[name] = style = BundleWriter.StoredElsewhere(name, MakeFont(face));
        return style;
    }

    /// <summary>A material that shows a picture on a screen, and can turn it grey.</summary>
    /// <param name="name">Unique among all pictures, since screens treat materials with the same name as one.</param>
    public static Material PictureMaterial(string name, Texture picture)
    {
        // This changes the caller's texture. If it repeated, filtering would mix the opposite edge
        // into the border.
        picture.Wrap = TextureWrap.Clamp;
        return new Material(Shader.Find(GreyingShader)) { Name = name, MainTexture = picture };
    }

    /// <summary>Lets screens be shown straight from their builders, without built content.</summary>
    public static void ShowWithoutPack()
    {
        // Definition counts from 0 and density from 1. Only the sheet for the current definition
        // is painted.
        var density = (int)UIManager.Definition + 1;
        Resources.Add(SheetName(density), SheetMaterial(density));
    }

    internal static void AddTo(PackWriter pack)
    {
        pack.AddResource(AtlasName, MakeAtlas());
        pack.AddResource(SheetName(1), SheetMaterial(1));
        pack.AddResource(SheetName(2), SheetMaterial(2));
        foreach (var face in AllLetterings)
            pack.AddResource(NameOf(face), MakeFont(face));
    }

    static string SheetName(int density) => density == 1 ? "Screens/Sheet SD" : "Screens/Sheet HD";

    static Material SheetMaterial(int density) =>
        PictureMaterial(Path.GetFileName(SheetName(density)), sheet.Paint(density));

    static string NameOf(Face face) =>
        $"Screens/Type {face.Size}{(face.Strong ? " strong" : "")}{(face.Capitals ? " capitals" : "")}{(face.Shadow ? " shadow" : "")}";

    static UIAtlas MakeAtlas() =>
        new()
        {
            Name = AtlasName, // layouts from the server load the atlas and the fonts by name
            sprites = [.. sheet.Places.Select(place => Describe(place.Sprite))],
            lodInfoSD = Level(density: 1),
            lodInfoHD = Level(density: 2),
        };

    static UIAtlas.SpriteInfo Describe(AtlasSprite sprite)
    {
        // The atlas wants borders as shares of the sprite: a frame of 12 on a sprite of 48 by 24
        // gives 0.25 sideways and 0.5 upright.
        var frame = new Vector2(sprite.Frame) / sprite.Size;
        return new()
        {
            name = sprite.Name,
            borderLeft = frame.X,
            borderRight = frame.X,
            borderTop = frame.Y,
            borderBottom = frame.Y,
        };
    }

    /// <summary>
    /// Lists the places in the same order as MakeAtlas lists the sprites, because the two lists are
    /// matched by position. The coordinates are shares of the sheet and equal for both densities;
    /// only the source size grows, so a sprite 48 wide counts as 96 at density 2.
    /// </summary>
    static UIAtlas.UILOD Level(int density) =>
        new()
        {
            materialResourcePath = SheetName(density),
            spriteUVs =
            [
                .. sheet.Places.Select(place => new UIAtlas.SpriteUVs
                {
                    left = (float)place.X / SpriteSheet.Width,
                    right = (place.X + place.Sprite.Size.X) / SpriteSheet.Width,
                    top = (float)place.Y / sheet.Height,
                    bottom = (place.Y + place.Sprite.Size.Y) / sheet.Height,
                    sourceWidth = (int)place.Sprite.Size.X * density,
                    sourceHeight = (int)place.Sprite.Size.Y * density,
                }),
            ],
        };

    /// <summary>
    /// At size 20, capitals get 1 extra unit after each letter, and lettering that isn't strong
    /// gets 3 extra units per line.
    /// </summary>
    static UIFontStyle MakeFont(Face face) =>
        new()
        {
            Name = NameOf(face),
            font = new UIFont
            {
                type = UIFont.FontType.System,
                name = face.Strong ? UIFontManager.MediumFont : UIFontManager.LightFont,
                dynamicFontSizeSD = face.Size,
                renderMode = UIFont.RenderModeType.HintedSmooth,
                capitals = face.Capitals,
                spacingAdjustXSD = face.Capitals ? face.Size * CapitalSpacing : 0,
                spacingAdjustYSD = face.Strong ? 0 : MathF.Round(face.Size * RunningTextLeading),
                dropShadowSize = face.Shadow ? 1.5f : 0,
            },
        };
}

sealed class KitPack() : Pack("kit")
{
    public override bool ShipsWithProgram => true;

    public override void Fill(PackWriter pack) => KitAssets.AddTo(pack);
}
