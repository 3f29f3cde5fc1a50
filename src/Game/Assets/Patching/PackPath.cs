using System.Text.RegularExpressions;

namespace Patch2;

/// <summary>Paths inside a pack, as given in patch data. None may lead out of the pack's folder.</summary>
public static partial class PackPath
{
    static readonly char[] separators = ['/', '\\'];

    /// <summary>The path with forward slashes, and none at its ends.</summary>
    /// <exception cref="InvalidDataException">The path is absolute, or could lead elsewhere on some system.</exception>
    public static string Of(string text) =>
        StaysInside(text)
            ? string.Join('/', text.Split(separators, StringSplitOptions.RemoveEmptyEntries))
            : throw new InvalidDataException($"The path \"{text}\" may lead out of the pack");

    /// <summary>Whether a path stays below its starting folder, on every system.</summary>
    public static bool StaysInside(string text) =>
        text.IndexOfAny(separators) != 0
        && !text.Contains(':')
        && !text.Any(char.IsControl)
        && !text.Split(separators).Any(LeadsElsewhere);

    public static string Join(string folder, string name) =>
        folder.Length == 0 || name.Length == 0 ? folder + name : $"{folder}/{name}";

    // Windows drops dots and spaces at the end of a name, so "..." or ".. " may mean the parent folder.
    static bool LeadsElsewhere(string name) => name.EndsWith('.') || name.EndsWith(' ') || DeviceName().IsMatch(name);

    // Windows treats these names as devices, in any folder and with any extension.
    [GeneratedRegex(@"^(CON|CONIN\$|CONOUT\$|PRN|AUX|NUL|(COM|LPT)[0-9¹²³]) *(\.|$)", RegexOptions.IgnoreCase)]
    private static partial Regex DeviceName();
}
