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

    /// <summary>The languages that the game has, each with its texts in a folder named after its code.</summary>
    public static List<LanguageManager.LanguageInfo> Languages =>
        DataTable.Read<LanguageManager.LanguageInfo>(Read(LanguageManager.LanguagesFile));

    /// <summary>The code of the language whose texts stand in where another lacks them.</summary>
    public static string DefaultLanguage => Languages.Single(static language => language.isDefault).languageCode!;

    public static string Read(string name)
    {
        using var reader = new StreamReader(typeof(TableFiles).Assembly.GetManifestResourceStream(Embedded[name])!);
        return reader.ReadToEnd();
    }

    /// <exception cref="InvalidDataException">They can't be read. The message says where.</exception>
    public static Dictionary<string, string> ReadTexts(string name)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(Read(name))!;
        }
        catch (JsonException slip)
        {
            throw new InvalidDataException($"{name}, {ServedTables.Explain(slip)}", slip);
        }
    }

    /// <summary>
    /// All texts of a language by their keys, and the names by which players find their own. Where it lacks a text, the
    /// default language stands in.
    /// </summary>
    public static SortedDictionary<string, string> TextsIn(string language)
    {
        var texts = OwnTextsIn(language);
        foreach (var (key, text) in OwnTextsIn(DefaultLanguage))
            texts.TryAdd(key, text);
        foreach (var one in Languages)
            texts[$"TX_LANGUAGE_{one.languageType}"] = one.ownName!;
        return texts;
    }

    /// <summary>What the files in a language's folder say.</summary>
    public static SortedDictionary<string, string> OwnTextsIn(string language)
    {
        var texts = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var name in Names.Where(name => name.StartsWith($"{Texts}{language}/", StringComparison.Ordinal)))
        {
            foreach (var (key, text) in ReadTexts(name))
            {
                if (!texts.TryAdd(key, text) && texts[key] != text)
                    Log.Error($"[CONTENT] {name} gives {key} another text than an earlier file does");
            }
        }
        return texts;
    }
}
