using System.Collections;

/// <summary>What all screen fonts share: their files, the fallbacks, and one atlas of drawn glyphs.</summary>
public static partial class UIFontManager
{
    public const string LightFont = "Teko-LightMod7_Hinted";
    public const string MediumFont = "Teko-MediumMod7_Hinted";

    const string FontExtension = ".ttp";

    // Content asks for the fonts by these names, but they are drawn with two weights of the engine's own typeface.
    static readonly Dictionary<string, Lazy<FontFace>> faces = new()
    {
        [LightFont] = new(static () => FontFace.Read(InterFont.Read("Regular"))!),
        [MediumFont] = new(static () => FontFace.Read(InterFont.Read("SemiBold"))!),
    };

    static readonly Dictionary<string, FontFace> storedFaces = [];

    static UIFontManager()
    {
        Overlay.FindFont = static codePoint =>
            GetFontFallback(Scripts.Of(codePoint)) is { } font && font.GlyphOf(codePoint) != 0
                ? font
                : FindFallbackWith(codePoint);
        Overlay.FindLanguage = static () => LanguageManager.Instance.GameLanguageCode;
        Engine.Ended += static () =>
        {
            storedFaces.Clear();
            fallbacks.Clear();
            languageFonts.Clear();
            openFiles.Clear();
            ForgetAtlas();
        };
    }

    public static string[] ShippedFonts => [LightFont + FontExtension, MediumFont + FontExtension];

    /// <summary>Unpacks the program's fonts, one a frame, so that the first text doesn't have to.</summary>
    public static IEnumerator ExtractAPKFonts(params string[] fontFile)
    {
        foreach (var file in fontFile)
        {
            FindFace(Path.GetFileNameWithoutExtension(file));
            yield return null;
        }
    }

    /// <summary>
    /// One of the program's fonts, or "Name.ttp" from the folder "Fonts" in the player's data. If neither exists, logs
    /// that and returns null.
    /// </summary>
    public static FontFace? FindFace(string fontName)
    {
        if (faces.TryGetValue(fontName, out var face))
            return face.Value;
        if (storedFaces.TryGetValue(fontName, out var stored))
            return stored;
        if (FindFile(fontName + FontExtension) is { } path && ReadFace(path) is { } read)
            return storedFaces[fontName] = read;
        Log.Error($"[FONT] There is no font {fontName}; its texts stay empty");
        return null;
    }
}
