/*
 * Shows a picture from an atlas, a material, a sprite or a skin's style, and keeps size, material
 * and mesh in step with its properties. FindPicture resolves the source anew each time it is
 * needed, for layout, for the material and for the mesh, and null means there is nothing to show.
 * Setters store a value through Change, with flags for the work that has become due, and those
 * that affect the material also call RefreshMaterial. BuildMesh then hands material and shape to
 * the surface, which is released when the element is disabled or cleaned up.
 */
using System.Runtime.CompilerServices;

/// <summary>An element that shows one picture, optionally tinted, stretched or partly filled.</summary>
public sealed partial class UIImage : UIElement, IAtlas
{
    const InvalidateFlags Redraw = InvalidateFlags.Render | InvalidateFlags.Mesh;
    /// <summary>
    /// For changes that can alter the size the image asks for, such as another picture or stretch.
    /// Changes that only move vertices or texture coordinates use the mesh flag alone.
    /// </summary>
    const InvalidateFlags Resize = InvalidateFlags.Measure | Redraw;

    [Authored]
    ImageType type;

    [Authored]
    UIAtlas? atlas;

    [Authored]
    string atlasSprite = "";

    [Authored]
    Material? imageMaterial;

    [Authored]
    UIContent.Stretch stretch = UIContent.Stretch.Uniform;

    [Authored]
    UIContent.StretchDirection stretchDirection = UIContent.StretchDirection.Both;

    [Authored]
    Colour tintColour = Colour.White;

    [Authored]
    Colour vertexColour = Colour.White;

    [Authored]
    FillDirectionType fillType;

    /// <summary>
    /// Can lie outside 0 to 1; BuildMesh clamps it.
    /// </summary>
    [Authored]
    float fillAmount = 1;

    [Authored]
    int batchingGroup;

    [Authored]
    UIAtlasSprite? sprite;

    [Authored]
    Vector2 uvOffset;

    [Authored]
    Vector2 uvScale = Vector2.One;

    readonly UISurface surface;

    public UIImage() => surface = new UISurface(this);

    /// <summary>Where the picture comes from.</summary>
    public enum ImageType
    {
        /// <summary>
        /// Being zero, this is the source of a new image until another is set.
        /// </summary>
        Atlas = 0,
        Material = 1,
        Sprite = 2,
        Style = 3,
    }

    public ImageType Type
    {
        get => type;
        set => ChangePicture(ref type, value);
    }

    public UIAtlas? Atlas
    {
        get => atlas;
        set => ChangePicture(ref atlas, value);
    }

    /// <summary>The name of a sprite in the atlas, or of a style in the skin.</summary>
    public string AtlasSprite
    {
        get => atlasSprite;
        set => ChangePicture(ref atlasSprite, value);
    }

    /// <summary>The picture itself; for sprites, draws the atlas's texture instead of the atlas's material.</summary>
    public Material? ImageMaterial
    {
        get => imageMaterial;
        set => ChangePicture(ref imageMaterial, value);
    }

    public UIAtlasSprite? Sprite
    {
        get => sprite;
        set => ChangePicture(ref sprite, value);
    }

    public UIContent.Stretch Stretch
    {
        get => stretch;
        // The picture stays the same, so the layout is redone but the material isn't refreshed.
        set => Change(ref stretch, value, Resize);
    }

    public UIContent.StretchDirection StretchDirection
    {
        get => stretchDirection;
        set => Change(ref stretchDirection, value, Resize);
    }

    /// <summary>The material's tint: images of different tints aren't drawn together.</summary>
    public Colour TintColour
    {
        get => tintColour;
        set
        {
            if (!Change(ref tintColour, value))
                return;
            RefreshMaterial();
            // Outside a batched group the colour is also written directly to the material. This
            // comes after RefreshMaterial so that it reaches the material the surface holds by
            // then.
            if (!UIMaterialManager.ShouldBatch(batchingGroup))
                surface.Material?.Colour = value;
        }
    }

    public Colour VertexColour
    {
        get => vertexColour;
        // This colour is stored in the vertices, so a change rebuilds the mesh and leaves the
        // material alone, unlike TintColour.
        set => Change(ref vertexColour, value, Redraw);
    }

    public FillDirectionType FillType
    {
        get => fillType;
        set => Change(ref fillType, value, InvalidateFlags.Mesh);
    }

    /// <summary>From 0 to 1, rounded to thousandths.</summary>
    public float FillAmount
    {
        get => fillAmount;
        // Values that round alike are stored alike: 0.5004 becomes 0.5. The range isn't checked,
        // so 1.5 stays 1.5 here and is drawn as 1.
        set => Change(ref fillAmount, Ulvar.Math.Round(value, 3), InvalidateFlags.Mesh);
    }

    /// <summary>Where in the picture the visible part begins, as a share of the picture.</summary>
    public Vector2 UVOffset
    {
        get => uvOffset;
        // Cropping doesn't affect layout: the image is measured by the size of the whole picture,
        // so only the mesh is redone.
        set => Change(ref uvOffset, value, InvalidateFlags.Mesh);
    }

    /// <summary>How much of the picture is visible.</summary>
    public Vector2 UVScale
    {
        get => uvScale;
        set => Change(ref uvScale, value, InvalidateFlags.Mesh);
    }

    /// <summary>If negative, no other element shares the material.</summary>
    public int BatchingGroup
    {
        get => batchingGroup;
        set
        {
            // The group is one of the values handed to the surface with the material, so a new
            // group has to be passed on at once.
            if (Change(ref batchingGroup, value, Redraw))
                RefreshMaterial();
        }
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

    public override bool HasMesh => true;

    public UISkin.UIStyle? GetStyle() => UISkin.StyleFor(this, atlasSprite);

    /// <summary>Changes every image that shares the material.</summary>
    public void SetMaterialColour(Colour colour, string property)
    {
        // Writes to the image's own material, which FindPicture hands out, and to the one the
        // surface holds now. Either may be missing, and is then skipped.
        imageMaterial?.SetColour(property, colour);
        surface.Material?.SetColour(property, colour);
    }

    /// <summary>Changes every image that shares the material.</summary>
    public void SetMaterialTexture(Texture? texture, string property)
    {
        imageMaterial?.SetTexture(property, texture);
        surface.Material?.SetTexture(property, texture);
    }

    public void ReleaseAtlasReferences()
    {
        // Only the surface is emptied. The atlas field keeps its value, so a later BuildMesh can
        // show the picture again.
        if (type == ImageType.Atlas)
            surface.Clear();
    }

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        surface.Release(immediate: true);
    }

    protected override void OnDisabled()
    {
        surface.Release();
        base.OnDisabled();
    }

    protected override Size MeasureOverride(Size available) => StretchedInto(available);

    /// <summary>
    /// Repeats the calculation of the measuring pass with the room actually given, so the image may
    /// take less than finalSize.
    /// </summary>
    protected override Size ArrangeOverride(Size finalSize) => StretchedInto(finalSize);

    Size StretchedInto(Size room)
    {
        // Without a picture or its texture the image takes no room. Otherwise each axis has its
        // own factor: a picture of 200 by 100 with factors of 0.5 and 0.5 becomes 100 by 50.
        if (FindPicture() is not { Texture: not null, Size: var size })
            return default;
        var scale = UIContent.ComputeScaleFactor(room, new Size(size.X, size.Y), stretch, stretchDirection);
        return new Size(size.X * scale.Width, size.Y * scale.Height);
    }

    /// <summary>
    /// A source that is missing or no longer alive gives null, which leads to a size of zero and an
    /// empty surface. A sprite brings its own atlas and name, so the image's atlas and atlasSprite
    /// play no part in that case.
    /// </summary>
    UIPicture? FindPicture() =>
        type switch
        {
            ImageType.Atlas => FindSprite(atlas, atlasSprite),
            ImageType.Sprite when sprite.Alive() => FindSprite(sprite.atlas, sprite.spriteName),
            ImageType.Material when imageMaterial.Alive() => UIPicture.Whole(imageMaterial, imageMaterial.MainTexture),
            ImageType.Style => GetStyle()?.GetPicture(),
            _ => null,
        };

    UIPicture? FindSprite(UIAtlas? from, string name)
    {
        if (!from.Alive() || from.GetPicture(name) is not { } picture)
            return null;
        // Only the material is replaced; the texture and the area within it still come from the
        // atlas.
        return imageMaterial.Alive() ? picture with { Material = imageMaterial } : picture;
    }

    /// <summary>
    /// For properties that decide which picture is shown. The compiler fills in the name of the
    /// calling property, such as "Atlas", and it is passed on to Change. The material is refreshed
    /// only if Change reports a change, and after the field is set, because FindPicture reads the
    /// fields.
    /// </summary>
    void ChangePicture<T>(ref T field, T value, [CallerMemberName] string property = "")
    {
        if (Change(ref field, value, Resize, property))
            RefreshMaterial();
    }

    /// <summary>An image that isn't shown gets its material when its mesh is built.</summary>
    void RefreshMaterial()
    {
        // If the new source has no picture, the old material stays until BuildMesh clears the
        // surface.
        if (surface.Material != null && FindPicture() is { } picture)
            UseMaterialOf(picture);
    }

    /// <summary>
    /// Both RefreshMaterial and BuildMesh go through here, so the surface gets the group and tint
    /// together with the material and texture.
    /// </summary>
    void UseMaterialOf(in UIPicture picture) =>
        surface.Use(picture.Material, picture.Texture, batchingGroup, tintColour);
}
