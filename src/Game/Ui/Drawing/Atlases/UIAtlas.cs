/// <summary>A sheet of named sprites, with one texture for each definition.</summary>
public sealed partial class UIAtlas : Asset
{
    public DeployType assetDeployType;
    public List<SpriteInfo> sprites = [];
    public UILOD lodInfoSD = new();
    public UILOD lodInfoHD = new();

    readonly Dictionary<string, int> lookupNameToIndex = [];
    int spritesInLookup;

    /// <summary>Where the materials come from.</summary>
    public enum DeployType
    {
        Resource = 0,
        AssetBundle = 1,
    }

    public UILOD GetActiveLOD() => UIManager.Definition == UIDefinition.SD ? lodInfoSD : lodInfoHD;

    /// <param name="panicLoad">Whether to load the material now if it isn't loaded.</param>
    public Material? GetActiveMaterial(bool panicLoad) => GetActiveLOD().GetMaterial(this, panicLoad);

    public void LoadMaterial() => GetActiveLOD().LoadMaterial(this);

    /// <summary>Forgets the material without unloading it.</summary>
    public void DestroyMaterial() => GetActiveLOD().DestroyMaterial();

    /// <summary>Unloads the material and keeps elements from loading it, until <see cref="ForceLoadMaterial"/>.</summary>
    public void ForceUnloadMaterial() => GetActiveLOD().ForceUnloadMaterial(assetDeployType, lockMaterial: true);

    public void ForceLoadMaterial() => GetActiveLOD().ForceLoadMaterial(this);

    public int GetSpriteCount() => sprites.Count;

    public List<string> GetSpriteNames() => [.. sprites.Select(static sprite => sprite.name).Order()];

    /// <summary>-1 if no sprite has the name; the last if several have it.</summary>
    public int GetSpriteIndex(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return -1;
        if (spritesInLookup != sprites.Count)
            FillNameLookup();
        return lookupNameToIndex.GetValueOrDefault(name, -1);
    }

    public SpriteInfo? GetSpriteInfo(int index) => index >= 0 && index < sprites.Count ? sprites[index] : null;

    public SpriteInfo? GetNamedSpriteInfo(string? name) => GetSpriteInfo(GetSpriteIndex(name));

    public SpriteUVs? GetSpriteUVs(int index) => GetActiveLOD().GetSpriteUVs(index);

    public SpriteUVs? GetNamedSpriteUVs(string? name) => GetSpriteUVs(GetSpriteIndex(name));

    /// <summary>Adds a sprite that covers all of both textures.</summary>
    public void AddNewSprite(string name)
    {
        sprites.Add(new SpriteInfo { name = name });
        lodInfoSD.spriteUVs.Add(new SpriteUVs());
        lodInfoHD.spriteUVs.Add(new SpriteUVs());
        ClearNameLookup();
    }

    public void DeleteSprite(string name)
    {
        var index = sprites.FindIndex(sprite => sprite.name == name);
        if (index < 0)
            return;
        sprites.RemoveAt(index);
        lodInfoSD.spriteUVs.RemoveAt(index);
        lodInfoHD.spriteUVs.RemoveAt(index);
        ClearNameLookup();
    }

    /// <summary>Call after renaming a sprite.</summary>
    public void ClearNameLookup() => spritesInLookup = -1;

    /// <summary>The size of the stored picture: a mirrored sprite is drawn twice as large.</summary>
    public Size GetSizeInPixels(SpriteUVs uvs) =>
        PixelsOf(uvs) is var size ? new Size(MathF.Round(size.X), MathF.Round(size.Y)) : default;

    public RectOffset GetBorderSizeInPixels(SpriteInfo info, SpriteUVs uvs) =>
        Sides(PixelsOf(uvs) * info.Repeats, info.borderLeft, info.borderRight, info.borderTop, info.borderBottom);

    public RectOffset GetInnerMarginSizeInPixels(SpriteInfo info, SpriteUVs uvs) =>
        Sides(PixelsOf(uvs), info.innerMarginLeft, info.innerMarginRight, info.innerMarginTop, info.innerMarginBottom);

    /// <summary>A sprite as elements draw it; null if the sprite or the material is unavailable.</summary>
    public UIPicture? GetPicture(string? name)
    {
        var index = GetSpriteIndex(name);
        if (GetSpriteInfo(index) is not { } info || GetSpriteUVs(index) is not { } uvs)
            return null;
        if (GetActiveMaterial(true) is not { } material)
            return null;
        return new UIPicture(material, material.MainTexture, new Rect(uvs.left, uvs.top, uvs.width, uvs.height))
        {
            Size = PixelsOf(uvs) * info.Repeats,
            MirrorsHorizontally = info.mirrorHorizontally,
            MirrorsVertically = info.mirrorVertically,
            Border = new Vector4(info.borderLeft, info.borderRight, info.borderTop, info.borderBottom),
            TightMesh = info.spriteType == UIAtlasSprite.SpriteType.Tight ? uvs : null,
        };
    }

    static RectOffset Sides(Vector2 size, float left, float right, float top, float bottom) =>
        new(Whole(size.X * left), Whole(size.X * right), Whole(size.Y * top), Whole(size.Y * bottom));

    static int Whole(float pixels) => (int)MathF.Round(pixels);

    Vector2 PixelsOf(SpriteUVs uvs) =>
        GetActiveMaterial(true)?.MainTexture is Texture2D texture
            ? new Vector2(uvs.width * texture.Width, uvs.height * texture.Height)
            : Vector2.Zero;

    void FillNameLookup()
    {
        lookupNameToIndex.Clear();
        for (var i = 0; i < sprites.Count; i++)
            lookupNameToIndex[sprites[i].name] = i;
        spritesInLookup = sprites.Count;
    }
}
