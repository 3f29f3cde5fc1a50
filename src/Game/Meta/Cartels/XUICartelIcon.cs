/// <summary>A cartel's emblem. It appears once both of its pictures are loaded.</summary>
public sealed class XUICartelIcon : XUIWidget
{
    /// <summary>Grey, for players without a cartel.</summary>
    public const int emptyIconCodex = 1013693;

    /// <summary>
    /// The texture properties of the material. They are used both to set a picture and to clear it,
    /// and have to match the names in its shader.
    /// </summary>
    const string IconPicture = "_IconTex";
    const string PatternPicture = "_PatternTex";
    const float ShadeOfPlainGround = 0.9f; // so that a pattern shows on a ground of its own colour

    static readonly Colour colourSolidWhite = Colour.White;
    static readonly Colour colourSolidLight = new(0.75f, 0.75f, 0.75f);
    static readonly Colour colourTransparent = Colour.White with { A = 0 };

    /// <summary>
    /// Keeps the order of the constants, because emblems and colour pickers refer to a colour by
    /// its index.
    /// </summary>
    static readonly FromConstants<Colour[]> colours = new(static consts =>
        Array.ConvertAll(
            consts.cartelIconColours,
            static hex => MenuMode_Helpers.ConvertHexToColour(hex, new Colour(1, 0, 1))
        )
    );

    public UIImage? uiImageIcon;
    /// <summary>
    /// The template that is copied for this icon; colours and pictures are set on the copy.
    /// </summary>
    public Material? materialIcon;

    readonly XUIObjectLoader icon = new();
    readonly XUIObjectLoader pattern = new();
    /// <summary>
    /// This icon's own copy, made at the first showing and reused. Sharing the template would give
    /// every icon the same colours.
    /// </summary>
    Material? localMaterial;

    /// <summary>The colours that an emblem can have.</summary>
    public static Colour[] GetColours() => colours.Value;

    public static string BuildCartelImagePath(int index) =>
        $"Assets/Content/Base/Interface/Cartel/Textures/CartelIcon_{index}.png";

    public void Show(int iconCodex)
    {
        var emblem = CartelEmblem.Of(iconCodex).Within(MetaConstsManager.metaConsts);
        // With no colours, null or an empty list, there is nothing to index, so the icon is left
        // as it was.
        if (GetColours() is not [_, ..] colours)
            return;
        var ground = colours[emblem.BaseColour];
        // The same index for ground and pattern would make the pattern vanish, so the ground is
        // scaled to 0.9 of its value.
        if (emblem.BaseColour == emblem.PatternColour)
            ground = MenuMode_Helpers.ScaleValue(ground, ShadeOfPlainGround);
        SetupImage(
            colours[emblem.IconColour],
            colours[emblem.FrameColour],
            ground,
            colours[emblem.PatternColour],
            emblem.Icon,
            emblem.Pattern
        );
    }

    /// <summary>Shows one picture alone, to choose from.</summary>
    public void ShowPartial(int index, bool isForeground)
    {
        // The unwanted part is made transparent but gets the same index, since the icon appears
        // only when both loaders have finished.
        if (isForeground)
            SetupImage(colourSolidWhite, colourTransparent, colourTransparent, colourTransparent, index, index);
        else
            SetupImage(colourTransparent, colourSolidWhite, colourSolidLight, colourSolidWhite, index, index);
    }

    public void SetAlpha(float alpha) => uiImageIcon.SetAlpha(alpha);

    public void CleanUp()
    {
        // Lets go of both assets and takes their textures off the material, so that it doesn't
        // keep pointing at them. The material itself stays for the next showing.
        icon.CleanUp();
        pattern.CleanUp();
        uiImageIcon?.SetMaterialTexture(null, IconPicture);
        uiImageIcon?.SetMaterialTexture(null, PatternPicture);
    }

    protected override void OnDestroyed()
    {
        CleanUp();
        localMaterial?.Destroy();
    }

    void SetupImage(Colour ofIcon, Colour ofFrame, Colour ofBase, Colour ofPattern, int indexIcon, int indexPattern)
    {
        if (uiImageIcon == null || materialIcon == null)
            return;
        // Hidden first, so that the new colours are never seen with the previous pictures.
        uiImageIcon.SceneObject.Active = false;
        uiImageIcon.ImageMaterial = localMaterial ??= new Material(materialIcon);
        uiImageIcon.SetMaterialColour(ofIcon, "_IconColor");
        uiImageIcon.SetMaterialColour(ofFrame, "_FrameColor");
        uiImageIcon.SetMaterialColour(ofBase, "_BaseColor");
        uiImageIcon.SetMaterialColour(ofPattern, "_PatternColor");
        Load(icon, indexIcon, IconPicture);
        Load(pattern, indexPattern, PatternPicture);
        // Shows the icon at once if both pictures are loaded by now; otherwise the callback of the
        // later one does it.
        ShowWhenWhole();
    }

    void Load(XUIObjectLoader loader, int index, string property) =>
        loader.LoadFromPath(
            BuildCartelImagePath(index),
            asset =>
            {
                uiImageIcon?.SetMaterialTexture(asset.GetAsset<Texture2D>(), property);
                ShowWhenWhole();
            }
        );

    /// <summary>
    /// Called after each picture: the first finds the other still missing and keeps the image
    /// hidden.
    /// </summary>
    void ShowWhenWhole() => uiImageIcon?.SceneObject.Active = icon.GetIsLoaded() && pattern.GetIsLoaded();
}
