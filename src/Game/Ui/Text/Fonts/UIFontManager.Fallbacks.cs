// System fonts for the scripts that the game's own fonts lack. The server names them, in entries such as
// "אב:DejaVuSans.ttf,arial.ttf": letters of the scripts, then the files to try.
public static partial class UIFontManager
{
    static readonly OrderedDictionary<int, Lazy<FontFace?>> fallbacks = [];

    /// <summary>Only the first entry for a script counts, even over several calls.</summary>
    /// <param name="fallbackStrings">Each contains entries separated by semicolons or line breaks.</param>
    public static void RegisterFontFallbacks(params IEnumerable<string?>? fallbackStrings)
    {
        foreach (var entry in (fallbackStrings ?? []).SelectMany(static text => text?.Split(';', '\n', '\r') ?? []))
        {
            if (entry.Split(':', 2) is not [var samples, var fontNames])
                continue;
            var letters = samples.Replace(" ", "").EnumerateRunes().Select(static rune => rune.Value).ToArray();
            var scripts = new int[letters.Length];
            Scripts.Find(letters, scripts);
            var face = new Lazy<FontFace?>(() => LoadFirstOf(fontNames));
            foreach (var script in scripts)
                fallbacks.TryAdd(script, face);
        }
    }

    /// <summary>Loads the font at the first call. Null if no entry names the script, or no file can be read.</summary>
    public static FontFace? GetFontFallback(int script) => fallbacks.GetValueOrDefault(script)?.Value;

    /// <summary>The first fallback that has a code point; for signs and pictures, which belong to no script.</summary>
    public static FontFace? FindFallbackWith(int codePoint) =>
        fallbacks.Values.Select(static face => face.Value).FirstOrDefault(face => face?.GlyphOf(codePoint) > 0);

    /// <param name="fontNames">"2|Name.ttf" ends the search on a device whose performance level is above 2.</param>
    static FontFace? LoadFirstOf(string fontNames)
    {
        foreach (var entry in fontNames.Split(',', StringSplitOptions.TrimEntries))
        {
            var parts = entry.Split('|', 2);
            if (
                parts.Length == 2
                && int.TryParse(parts[0], out var level)
                && level < DeviceSettings.DeviceCapsPerfLevel
            )
                return null;
            if (FindFile(parts[^1]) is { } path && ReadFace(path) is { } face)
                return face;
        }
        return null;
    }

    static string? FindFile(string name)
    {
        if (name.AsSpan().ContainsAny("/\\:\0"))
        {
            Log.Warning($"[FONT] The font {name} is no bare file name; it is left out");
            return null;
        }
        var own = $"{Folders.Persistent}/Fonts/{name}";
        return File.Exists(own) ? own : SystemFonts.Find(name);
    }

    static FontFace? ReadFace(string path)
    {
        try
        {
            return FontFace.Open(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[FONT] {path} can't be read: {error.Message}; another font stands in");
            return null;
        }
    }
}
