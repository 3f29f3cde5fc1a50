using System.Collections;

/// <summary>What all fonts of the screens share: their files, those for other scripts, and one atlas of drawn glyphs.</summary>
public static partial class UIFontManager
{
    public const string LightFont = "Teko-LightMod7_Hinted";
    public const string MediumFont = "Teko-MediumMod7_Hinted";

    const string FontExtension = ".ttp";

    // The weights of the engine's typeface that the game's fonts stand for.
    static readonly Dictionary<string, Lazy<FontFace>> faces = new()
    {
        [LightFont] = new(static () => FontFace.Read(InterFont.Read("Regular"))!),
        [MediumFont] = new(static () => FontFace.Read(InterFont.Read("SemiBold"))!),
    };

    static UIFontManager() =>
        Engine.Ended += static () =>
        {
            fallbacks.Clear();
            ForgetAtlas();
        };

    public static string[] ShippedFonts => [LightFont + FontExtension, MediumFont + FontExtension];

    /// <summary>Unpacks fonts from the program, one a frame, so that the first text doesn't have to.</summary>
    public static IEnumerator ExtractAPKFonts(params string[] fontFile)
    {
        foreach (var file in fontFile)
        {
            FindFace(Path.GetFileNameWithoutExtension(file));
            yield return null;
        }
    }

    /// <summary>None, and a line in the log, for a font that the program doesn't bring.</summary>
    public static FontFace? FindFace(string fontName)
    {
        if (faces.TryGetValue(fontName, out var face))
            return face.Value;
        Log.Error($"[FONT] There is no font {fontName}; its texts stay empty");
        return null;
    }
}
