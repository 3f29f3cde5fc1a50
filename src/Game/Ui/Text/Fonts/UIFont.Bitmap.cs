// A font with a finished picture and a glyph table for each definition, measured in the picture's texels.
public sealed partial class UIFont
{
    public int dynamicFontSizeHD = 32; // the glyph size in the finer picture
    public string imageResourceSD = "";
    public string imageResourceHD = "";
    public FontInformation fontInfoSD = new();
    public FontInformation fontInfoHD = new();

    bool IsHighBitmap => type == FontType.Bitmap && UIManager.Definition == UIDefinition.HD;

    float HighBitmapScale => (float)dynamicFontSizeHD / dynamicFontSizeSD;

    void InitBitmap(Material material)
    {
        FontInfo = IsHighBitmap ? fontInfoHD : fontInfoSD;
        var image = LoadResource<Texture2D>(IsHighBitmap ? imageResourceHD : imageResourceSD);
        material.MainTexture = image;
        material.SetVector(reach, new Vector4(outlineSize, outlineSize, dropShadowSize, dropShadowSize));
        var (across, down) = image == null ? (0, 0) : (1f / image.Width, 1f / image.Height);
        foreach (var glyph in FontInfo.characterInfo)
        {
            glyph.Quad = new Rect(glyph.offsetX, glyph.offsetY, glyph.w, glyph.h);
            glyph.UV = new Rect(glyph.uvX * across, glyph.uvY * down, glyph.w * across, glyph.h * down);
            characterMap.TryAdd(glyph.charID, glyph);
        }
    }
}
