// System fonts for the scripts that the game's own fonts lack. The language and the server name them, in entries such as
// "אב:DejaVuSans.ttf,arial.ttf": letters of the scripts, then the files to try.
public static partial class UIFontManager
{
    static readonly OrderedDictionary<int, Fallback> fallbacks = [];
    static readonly Dictionary<int, Fallback> languageFonts = []; // come before the others
    static readonly Dictionary<(string, bool), FontFace?> openFiles = []; // one may serve several scripts

    /// <summary>Only the first entry for a script counts, even over several calls.</summary>
    /// <param name="fallbackStrings">Each contains entries separated by semicolons or line breaks.</param>
    public static void RegisterFontFallbacks(params IEnumerable<string?>? fallbackStrings)
    {
        foreach (var (script, fallback) in Read(fallbackStrings))
            fallbacks.TryAdd(script, fallback);
    }

    /// <summary>Prefers some fonts for the scripts of the game's language. Forgets those of an earlier language.</summary>
    public static void UseLanguageFonts(params IEnumerable<string?>? fallbackStrings)
    {
        languageFonts.Clear();
        foreach (var (script, fallback) in Read(fallbackStrings))
            languageFonts.TryAdd(script, fallback);
    }

    /// <summary>Whether this machine has a font for each entry.</summary>
    public static bool HasFontsOf(params IEnumerable<string?>? fallbackStrings) =>
        Read(fallbackStrings).All(static entry => entry.Fallback.Files.Any());

    /// <summary>Whether the game can read a font for each entry. Loads those fonts.</summary>
    public static bool CanDraw(params IEnumerable<string?>? fallbackStrings) =>
        Read(fallbackStrings).All(static entry => entry.Fallback.FaceOf(strong: false) != null);

    /// <summary>Loads the font at the first call. Null if no entry names the script, or no file can be read.</summary>
    /// <param name="strong">Whether the letters stand among bold ones.</param>
    public static FontFace? GetFontFallback(int script, bool strong = false) =>
        languageFonts.GetValueOrDefault(script)?.FaceOf(strong) ?? fallbacks.GetValueOrDefault(script)?.FaceOf(strong);

    /// <summary>The first fallback that has a code point; for signs and pictures, which belong to no script.</summary>
    public static FontFace? FindFallbackWith(int codePoint, bool strong = false) =>
        languageFonts
            .Values.Concat(fallbacks.Values)
            .Select(fallback => fallback.FaceOf(strong))
            .FirstOrDefault(face => face?.GlyphOf(codePoint) > 0);

    static IEnumerable<(int Script, Fallback Fallback)> Read(IEnumerable<string?>? fallbackStrings)
    {
        foreach (var entry in (fallbackStrings ?? []).SelectMany(static text => text?.Split(';', '\n', '\r') ?? []))
        {
            if (entry.Split(':', 2) is not [var samples, var fontNames])
                continue;
            var letters = samples.Replace(" ", "").EnumerateRunes().Select(static rune => rune.Value).ToArray();
            var scripts = new int[letters.Length];
            Scripts.Find(letters, scripts);
            var fallback = new Fallback(fontNames);
            foreach (var script in scripts)
                yield return (script, fallback);
        }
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

    /// <param name="strong">If the file's typeface has no bold one, its letters are emboldened.</param>
    static FontFace? ReadFace(string path, bool strong = false)
    {
        if (openFiles.TryGetValue((path, strong), out var open))
            return open;
        try
        {
            return openFiles[(path, strong)] =
                strong && SystemFonts.FindBold(path) is { } bold && ReadFace(bold) is { } face
                    ? face
                    : FontFace.Open(path, strong);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[FONT] {path} can't be read: {error.Message}; another font stands in");
            return null;
        }
    }

    /// <summary>The fonts for a script; the first that can be read is loaded when a text needs it.</summary>
    /// <param name="fontNames">"2|Name.ttf" ends the search on a device whose performance level is above 2.</param>
    sealed class Fallback(string fontNames)
    {
        readonly Dictionary<bool, FontFace?> faces = [];

        /// <summary>The files that are on this machine, the preferred one first.</summary>
        public IEnumerable<string> Files
        {
            get
            {
                foreach (var entry in fontNames.Split(',', StringSplitOptions.TrimEntries))
                {
                    var parts = entry.Split('|', 2);
                    if (
                        parts.Length == 2
                        && int.TryParse(parts[0], out var level)
                        && level < DeviceSettings.DeviceCapsPerfLevel
                    )
                        yield break;
                    if (FindFile(parts[^1]) is { } path)
                        yield return path;
                }
            }
        }

        public FontFace? FaceOf(bool strong) =>
            faces.TryGetValue(strong, out var face) ? face : faces[strong] = Load(strong);

        FontFace? Load(bool strong) =>
            Files.Select(path => ReadFace(path, strong)).FirstOrDefault(static face => face != null);
    }
}
