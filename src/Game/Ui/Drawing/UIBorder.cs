/// <summary>A frame or panel around one child: plain, or cut from a picture whose corners keep their size.</summary>
public sealed partial class UIBorder : UIFramedDecorator, IAtlas
{
    const InvalidateFlags Resize = InvalidateFlags.Measure | Redraw;

    [Authored]
    BorderType type = BorderType.Solid;

    [Authored]
    BorderSpriteType spriteType;

    [Authored]
    bool fill;

    [Authored]
    Colour colour = Colour.White;

    [Authored]
    Colour vertexColour = Colour.White;

    [Authored]
    Material? imageMaterial;

    [Authored]
    UIAtlas? atlas;

    [Authored]
    string atlasSprite = "";

    [Authored]
    Material? atlasOverrideMaterial;

    [Authored]
    bool setBorderFromSprite;

    [Authored]
    bool setInnerMarginFromSprite;

    [Authored]
    bool generateUV2;

    [Authored]
    int batchingGroup;

    [Authored]
    UIAtlasSprite? sprite;

    public enum BorderType
    {
        None = 0,
        Solid = 1,
        Material = 2,
        NineSlice = 3,
    }

    /// <summary>Where the picture of a nine-slice frame comes from.</summary>
    public enum BorderSpriteType
    {
        Atlas = 0,
        Sprite = 1,
        Style = 2,
    }

    public BorderType Type
    {
        get => type;
        set
        {
            if (Change(ref type, value, Redraw) && value == BorderType.None)
                Surface.Clear();
        }
    }

    public BorderSpriteType SpriteType
    {
        get => spriteType;
        set => Change(ref spriteType, value, Redraw);
    }

    /// <summary>Whether the middle is drawn too.</summary>
    public bool Fill
    {
        get => fill;
        set => Change(ref fill, value, Redraw);
    }

    /// <summary>The material's colour: borders of different colours aren't drawn together.</summary>
    public Colour Colour
    {
        get => colour;
        set => ChangeMaterial(ref colour, value);
    }

    public Colour VertexColour
    {
        get => vertexColour;
        set => Change(ref vertexColour, value, Redraw);
    }

    public UIAtlas? Atlas
    {
        get => atlas;
        set => Change(ref atlas, value, Resize);
    }

    /// <summary>The name of a sprite in the atlas, or of a style in the skin.</summary>
    public string AtlasSprite
    {
        get => atlasSprite;
        set => Change(ref atlasSprite, value, Resize);
    }

    public UIAtlasSprite? Sprite
    {
        get => sprite;
        set => Change(ref sprite, value, Redraw);
    }

    /// <summary>Draws the atlas's texture instead of the atlas's own material.</summary>
    public Material? AtlasOverrideMaterial
    {
        get => atlasOverrideMaterial;
        set => ChangeMaterial(ref atlasOverrideMaterial, value);
    }

    public Material? ImageMaterial
    {
        get => imageMaterial;
        set => ChangeMaterial(ref imageMaterial, value);
    }

    public bool SetBorderFromSprite
    {
        get => setBorderFromSprite;
        set
        {
            if (Change(ref setBorderFromSprite, value, Resize))
                SetBorderFromAtlasSprite();
        }
    }

    public bool SetInnerMarginFromSprite
    {
        get => setInnerMarginFromSprite;
        set
        {
            if (Change(ref setInnerMarginFromSprite, value))
                SetInnerMarginFromAtlasSprite();
        }
    }

    /// <summary>Whether the mesh gets second texture coordinates, which span the frame.</summary>
    public bool GenerateUV2
    {
        get => generateUV2;
        set => Change(ref generateUV2, value, Redraw);
    }

    /// <summary>If negative, no other element shares the material.</summary>
    public int BatchingGroup
    {
        get => batchingGroup;
        set => ChangeMaterial(ref batchingGroup, value);
    }

    public override bool HasMesh => type != BorderType.None;

    (UIAtlas? Atlas, string Name) Source =>
        spriteType switch
        {
            BorderSpriteType.Atlas => (atlas, atlasSprite),
            BorderSpriteType.Sprite when sprite.Alive() => (sprite.atlas, sprite.spriteName),
            _ => (null, ""),
        };

    public UISkin.UIStyle? GetStyle() => UISkin.StyleFor(this, atlasSprite);

    /// <summary>Makes the border as thick as the sprite's unstretched edges.</summary>
    public void SetBorderFromAtlasSprite()
    {
        if (type != BorderType.NineSlice)
            return;
        if (spriteType == BorderSpriteType.Style && GetStyle() is { border: var sides })
            Border = new RectOffset(sides.left, sides.right, sides.top, sides.bottom);
        else if (FindSprite() is var (from, info, uvs))
            Border = InReferenceUnits(from.GetBorderSizeInPixels(info, uvs));
    }

    /// <summary>Gives the child the margin that the sprite asks for, if the border is set to do so.</summary>
    public void SetInnerMarginFromAtlasSprite()
    {
        if (!setInnerMarginFromSprite || type != BorderType.NineSlice || !Child.Alive())
            return;
        if (FindSprite() is var (from, info, uvs))
            Child.Margin = InReferenceUnits(from.GetInnerMarginSizeInPixels(info, uvs));
    }

    public override void AddChild(UIElement? childToAdd)
    {
        base.AddChild(childToAdd);
        SetInnerMarginFromAtlasSprite();
    }

    public void ReleaseAtlasReferences()
    {
        if (type == BorderType.NineSlice)
            Surface.Clear();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (setBorderFromSprite)
            SetBorderFromAtlasSprite();
        SetInnerMarginFromAtlasSprite();
    }

    static RectOffset InReferenceUnits(RectOffset pixels)
    {
        return new RectOffset(Units(pixels.left), Units(pixels.right), Units(pixels.top), Units(pixels.bottom));

        static int Units(int side) => (int)(side / UIManager.DefinitionScalar);
    }

    (UIAtlas, UIAtlas.SpriteInfo, UIAtlas.SpriteUVs)? FindSprite()
    {
        var (from, name) = Source;
        return from.Alive() && from.GetNamedSpriteInfo(name) is { } info && from.GetNamedSpriteUVs(name) is { } uvs
            ? (from, info, uvs)
            : null;
    }
}
