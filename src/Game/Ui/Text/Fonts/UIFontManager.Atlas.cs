// Glyphs are drawn when a text first needs them, in the picture's own pixels, and packed in shelves. A full atlas is
// emptied a few frames later, and all texts then ask for their glyphs again.
public static partial class UIFontManager
{
    public const string FontChangedEvent = "FontChanged";

    const int UsualWidth = 1024;
    const int UsualHeight = 2048;
    const int ShortDelay = 2;
    const int LongDelay = 60; // frames, for an atlas that fills up again and again

    static (int Width, int Height) atlasSize = (UsualWidth, UsualHeight);
    static Texture2D? atlas;
    static (int X, int Y, int Height) shelf;
    static int framesToReset;
    static int? lastResetRequest;

    public static Texture2D FontAtlasTexture => atlas.Alive() ? atlas : atlas = CreateFontAtlas();

    /// <summary>Changes whenever the atlas loses its glyphs.</summary>
    public static int AtlasGeneration { get; private set; }

    /// <summary>
    /// Texels to a reference unit. On coarse pictures there are two across each pixel, so that letters needn't stand on
    /// whole pixels to be sharp.
    /// </summary>
    public static Vector2 Density
    {
        get
        {
            var units = UIManager.AspectCorrecUIReferenceSize.Height / UIManager.DefinitionScalar;
            var pixels = Screen.Height / units;
            return new Vector2(pixels < 2 ? 2 * pixels : pixels, pixels);
        }
    }

    /// <summary>Replaces the atlas with one of another size, given for a picture of the reference size.</summary>
    public static void ResetFontAtlas(int width, int height)
    {
        atlas?.Destroy();
        (atlas, atlasSize) = (null, (width, height));
        AtlasGeneration++;
        EventManager.BroadcastEvent(FontChangedEvent);
    }

    /// <summary>Has the atlas emptied soon.</summary>
    public static void ForceDelayedFontChange()
    {
        if (framesToReset > 0)
            return;
        framesToReset = Time.FrameCount - lastResetRequest <= LongDelay ? LongDelay : ShortDelay;
        lastResetRequest = Time.FrameCount;
    }

    /// <summary>For a screen that shows much new text at once: if the atlas is full, it is emptied without long delay.</summary>
    public static void ResetFontAtlasRefreshing()
    {
        lastResetRequest = Time.FrameCount;
        framesToReset = Math.Min(framesToReset, ShortDelay);
    }

    /// <summary>Called once a frame.</summary>
    public static void ProcessFontChange()
    {
        if (framesToReset == 0 || --framesToReset > 0)
            return;
        FontAtlasTexture.Pixels.Clear();
        FontAtlasTexture.Changed();
        shelf = default;
        AtlasGeneration++;
        EventManager.BroadcastEvent(FontChangedEvent);
    }

    /// <summary>Puts a glyph into the atlas, with empty texels around it for its outline and shadow.</summary>
    /// <returns>Where it is with its margin, in shares from the upper left corner; none if it doesn't fit.</returns>
    public static Rect? Store(in GlyphImage image, int marginX, int marginY)
    {
        var texture = FontAtlasTexture;
        var (width, height) = (image.Width + 2 * marginX, image.Height + 2 * marginY);
        // An outline or a shadow looks beyond the margin as far again, and must find nothing of a neighbour there.
        if (PackRect(width + marginX, height + marginY) is not var (left, top))
            return null;
        var (x, y) = (left + marginX / 2, top + marginY / 2);
        for (var row = 0; row < image.Height; row++)
        {
            var cover = image.Cover.AsSpan(row * image.Width, image.Width);
            texture.SetPixels(x + marginX, texture.Height - 1 - (y + marginY + row), image.Width, 1, cover);
        }
        var (across, down) = (1f / texture.Width, 1f / texture.Height);
        return new Rect(x * across, y * down, width * across, height * down);
    }

    static (int X, int Y)? PackRect(int width, int height)
    {
        if (width >= atlas!.Width || height >= atlas.Height)
            return null; // no emptying would make room for it
        if (shelf.X + width >= atlas.Width)
            shelf = (0, shelf.Y + shelf.Height, 0);
        if (shelf.Y + height >= atlas.Height)
        {
            if (framesToReset == 0)
                AnalyticsDataManager.AtlasCountUpdate();
            ForceDelayedFontChange();
            return null;
        }
        var place = (shelf.X, shelf.Y);
        shelf = (shelf.X + width, shelf.Y, Math.Max(shelf.Height, height));
        return place;
    }

    static Texture2D CreateFontAtlas()
    {
        shelf = default;
        var size = Vector2.Min(
            new Vector2(atlasSize.Width / 2f, atlasSize.Height) * Density,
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
        (atlas, atlasSize, framesToReset, lastResetRequest) = (null, (UsualWidth, UsualHeight), 0, null);
        AtlasGeneration++;
    }
}
