using System.Text.Json;

namespace Vaskel.Content;

/// <summary>The hand-written tables, by their paths below this folder. Packs that read them follow changes.</summary>
public static class TableFiles
{
    const string Texts = "Texts/";

    // The build names them with the system's own slashes.
    static readonly Dictionary<string, string> Embedded = typeof(TableFiles)
        .Assembly.GetManifestResourceNames()
        .ToDictionary(name => name.Replace('\\', '/'));

    public static IEnumerable<string> Names => Embedded.Keys.Order(StringComparer.Ordinal);

    /// <summary>The tables that are served as they are: all but the texts.</summary>
    public static IEnumerable<string> Plain => Names.Where(name => !name.StartsWith(Texts, StringComparison.Ordinal));

    public static IEnumerable<string> Languages => Names.Except(Plain).Select(name => name.Split('/')[1]).Distinct();

    public static string Read(string name)
    {
        using var reader = new StreamReader(typeof(TableFiles).Assembly.GetManifestResourceStream(Embedded[name])!);
        return reader.ReadToEnd();
    }

    /// <summary>All texts of a language by their keys, from the files of all rooms.</summary>
    public static SortedDictionary<string, string> TextsIn(string language)
    {
        var texts = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var name in Names.Where(name => name.StartsWith($"{Texts}{language}/", StringComparison.Ordinal)))
        {
            foreach (var (key, text) in JsonSerializer.Deserialize<Dictionary<string, string>>(Read(name))!)
            {
                if (!texts.TryAdd(key, text) && texts[key] != text)
                    Log.Error($"[CONTENT] {name} gives {key} another text than an earlier file does");
            }
        }
        return texts;
    }
}
