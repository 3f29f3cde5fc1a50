namespace Vaskel;

/// <summary>The font files that are installed on this machine.</summary>
public static class SystemFonts
{
    static readonly Lazy<Dictionary<string, string>> files = new(ListFiles);

    // How the files of a typeface's usual and bold weights end, such as "malgun.ttf" and "malgunbd.ttf".
    static readonly (string Usual, string Bold)[] weights =
    [
        ("-Regular", "-Bold"),
        (" Light", " Medium"),
        (" W3", " W6"),
        ("M", "B"),
        ("", "-Bold"),
        ("", "Bold"),
        ("", "bd"),
        ("", "b"),
    ];

    /// <summary>The path of the font file with that name, in any folder; null if there is none.</summary>
    public static string? Find(string fileName) => files.Value.GetValueOrDefault(fileName);

    /// <summary>The file with the bold weight of a font, which lies beside it; null if there is none.</summary>
    public static string? FindBold(string path)
    {
        var (name, extension) = (path[..^Path.GetExtension(path).Length], Path.GetExtension(path));
        return weights
            .Where(pair => name.EndsWith(pair.Usual, StringComparison.Ordinal))
            .Select(pair => name[..^pair.Usual.Length] + pair.Bold + extension)
            .FirstOrDefault(File.Exists);
    }

    /// <summary>Where users install fonts for themselves.</summary>
    static string OwnFiles => Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);

    static Dictionary<string, string> ListFiles()
    {
        string[] folders =
        [
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
            $"{OwnFiles}/fonts",
            $"{OwnFiles}/Microsoft/Windows/Fonts",
            "/usr/share/fonts",
            "/usr/local/share/fonts",
            "/System/Library/Fonts",
            "/Library/Fonts",
        ];
        var search = new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 4 };
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (
            var path in folders
                .Where(Directory.Exists)
                .SelectMany(folder => Directory.EnumerateFiles(folder, "*", search))
        )
            found.TryAdd(Path.GetFileName(path), path);
        return found;
    }
}
