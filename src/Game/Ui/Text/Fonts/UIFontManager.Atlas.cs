// Glyphs are drawn when a text that can be seen first needs them, in the picture's own pixels, and packed in rows. A
// full atlas is emptied a few frames later, and all texts then request their glyphs again.
public static partial class UIFontManager
{
    public const string FontChangedEvent = "FontChanged";

    /// <summary>Added to the texture coordinates of coloured glyphs; the text shader checks for it.</summary>
    public const int PicturesFrom = 2;

    const int UsualWidth = 1024;
    const int UsualHeight = 2048;
    const int PictureSide = 512; // reference units
    const int ShortDelay = 2;
    const int LongDelay = 60; // frames, for an atlas that keeps filling up

    static (int Width, int Height) atlasSize = (UsualWidth, UsualHeight);
    static Texture2D? atlas;
    static Texture2D? pictures; // coloured glyphs; null until the first one
    static Shelf shelf;
    static Shelf pictureShelf;
    static Vector2 atlasDensity;
    static int framesToReset;
    static int? lastResetRequest;

    public static Texture2D FontAtlasTexture => atlas.Alive() ? atlas : atlas = CreateFontAtlas();

    /// <summary>Changes whenever the atlas loses its glyphs.</summary>
    public static int AtlasGeneration { get; private set; }

    /// <summary>
    /// Texels to a reference unit. Coarse pictures get two texels across each pixel, so that letters are sharp without
    /// standing on whole pixels.
    /// </summary>
    public static Vector2 Density
    {
        get
        {
            var units = UIManager.AspectCorrecUIReferenceSize.Height / UIManager.DefinitionScalar;
            var pixels = Graphics.PictureSize.Height / units;
            return new Vector2(pixels < 2 ? 2 * pixels : pixels, pixels);
        }
    }

    /// <summary>Replaces the atlas with one of another size, given for a picture of the reference size.</summary>
    public static void ResetFontAtlas(int width, int height)
    {
        atlas?.Destroy();
        pictures?.Destroy();
        (atlas, pictures, atlasSize) = (null, null, (width, height));
        AtlasGeneration++;
        EventManager.BroadcastEvent(FontChangedEvent);
    }

    /// <summary>Empties the atlas soon.</summary>
    public static void ForceDelayedFontChange()
    {
        if (framesToReset > 0)
            return;
        framesToReset = Time.FrameCount - lastResetRequest <= LongDelay ? LongDelay : ShortDelay;
        lastResetRequest = Time.FrameCount;
    }

    /// <summary>For a screen that shows much new text at once: empties a full atlas without the long delay.</summary>
    public static void ResetFontAtlasRefreshing()
    {
        lastResetRequest = Time.FrameCount;
        framesToReset = Math.Min(framesToReset, ShortDelay);
    }

    /// <summary>Called once a frame.</summary>
    public static void ProcessFontChange()
    {
        if (atlas.Alive() && !atlasDensity.Equals(Density))
            ResetFontAtlas(atlasSize.Width, atlasSize.Height); // the picture has more pixels now, or fewer
        if (framesToReset == 0 || --framesToReset > 0)
            return;
        FontAtlasTexture.Pixels.Clear();
        FontAtlasTexture.Changed();
        pictures?.Pixels.Clear();
        pictures?.Changed();
        shelf = pictureShelf = default;
        AtlasGeneration++;
        EventManager.BroadcastEvent(FontChangedEvent);
    }

    /// <summary>Puts a glyph into the atlas, with empty texels around it for its outline and shadow.</summary>
    /// <returns>
    /// The place of the glyph and its margin, as shares from the upper left corner; null if it doesn't fit. A coloured
    /// glyph goes into a separate texture, which shows in its x: <see cref="PicturesFrom"/> is added.
    /// </returns>
    public static Rect? Store(in GlyphImage image, int marginX, int marginY)
    {
        if (!image.InColour)
            return Store(image, marginX, marginY, FontAtlasTexture, ref shelf);
        if (!pictures.Alive())
            pictures = CreatePictureAtlas();
        return Store(image, marginX, marginY, pictures, ref pictureShelf) is { } place
            ? place with
            {
                X = place.X + PicturesFrom,
            }
            : null;
    }

    static Rect? Store(in GlyphImage image, int marginX, int marginY, Texture2D texture, ref Shelf free)
    {
        var (width, height) = (image.Width + 2 * marginX, image.Height + 2 * marginY);
        // An outline or shadow samples beyond the margin by the same distance again, and mustn't find a neighbour
        // there.
        if (PackRect(texture, ref free, width + marginX, height + marginY) is not var (left, top))
            return null;
        var (x, y) = (left + marginX / 2, top + marginY / 2);
        var rowLength = image.Width * texture.BytesPerPixel;
        for (var row = 0; row < image.Height; row++)
        {
            var cover = image.Cover.AsSpan(row * rowLength, rowLength);
            texture.SetPixels(x + marginX, texture.Height - 1 - (y + marginY + row), image.Width, 1, cover);
        }
        var (across, down) = (1f / texture.Width, 1f / texture.Height);
        return new Rect(x * across, y * down, width * across, height * down);
    }

    static (int X, int Y)? PackRect(Texture2D texture, ref Shelf free, int width, int height)
    {
        if (width >= texture.Width || height >= texture.Height)
            return null; // it wouldn't fit into an empty atlas either
        if (free.X + width >= texture.Width)
            free = new Shelf(0, free.Y + free.Height, 0);
        if (free.Y + height >= texture.Height)
        {
            if (framesToReset == 0)
                AnalyticsDataManager.AtlasCountUpdate();
            ForceDelayedFontChange();
            return null;
        }
        var place = (free.X, free.Y);
        free = new Shelf(free.X + width, free.Y, Math.Max(free.Height, height));
        return place;
    }

    static Texture2D CreatePictureAtlas()
    {
        pictureShelf = default;
        var side = Vector2.Min(PictureSide * Density, new(Texture2D.LargestSide));
        var texture = new Texture2D((int)side.X, (int)side.Y) { Name = "Emoji", Wrap = TextureWrap.Clamp };
        ShaderGlobals.SetTexture("ulvarGlyphPictures", texture);
        return texture;
    }

    static Texture2D CreateFontAtlas()
    {
        shelf = default;
        atlasDensity = Density;
        var size = Vector2.Min(
            new Vector2(atlasSize.Width / 2f, atlasSize.Height) * atlasDensity,
            new(Texture2D.LargestSide)
        );
        return new Texture2D((int)size.X, (int)size.Y, PixelFormat.Alpha)
        {
            Name = "Font atlas",
            Wrap = TextureWrap.Clamp,
        };
    }

    static void ForgetAtlas()
    {
        (atlas, pictures) = (null, null);
        (atlasSize, atlasDensity) = ((UsualWidth, UsualHeight), default);
        (framesToReset, lastResetRequest) = (0, null);
        AtlasGeneration++;
    }

    /// <summary>The current row of glyphs: its next free column, its top, and its tallest glyph's height.</summary>
    readonly record struct Shelf(int X, int Y, int Height);
}
