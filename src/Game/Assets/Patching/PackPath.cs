namespace Patch2;

/// <summary>Paths inside a pack, as patch data names them. None leads out of the pack's folder.</summary>
static class PackPath
{
    /// <summary>The path with plain slashes, and none at its ends.</summary>
    /// <exception cref="InvalidDataException">It is absolute, or could lead elsewhere on some system.</exception>
    public static string Of(string text)
    {
        if (text.StartsWith('/') || text.StartsWith('\\') || text.Contains(':') || text.Any(char.IsControl))
            throw Refused(text);
        var parts = text.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries);
        // Some systems drop dots and blanks at the end of a name, so "..." or ".. " may mean the folder above.
        if (Array.Exists(parts, static part => part.EndsWith('.') || part.EndsWith(' ')))
            throw Refused(text);
        return string.Join('/', parts);
    }

    public static string Join(string folder, string name) =>
        folder.Length == 0 || name.Length == 0 ? folder + name : $"{folder}/{name}";

    static InvalidDataException Refused(string path) => new($"The path \"{path}\" may lead out of the pack");
}
