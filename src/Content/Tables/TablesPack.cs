using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vaskel.Content;

/// <summary>The hand-written tables, and one table of texts for each language.</summary>
sealed class TablesPack() : Pack("tables")
{
    static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public override void Fill(PackWriter pack)
    {
        foreach (var name in TableFiles.Plain)
            pack.AddFile(ServedName(name), TableFiles.Read(name));
        foreach (var language in TableFiles.Languages)
            pack.AddFile(
                LanguageManager.TextsOf(language.languageCode),
                JsonSerializer.Serialize(TableFiles.TextsIn(language.languageCode!), Readable)
            );
    }

    /// <summary>By the name of the constants, a game finds out whether a server has anything for its version.</summary>
    static string ServedName(string table) =>
        table switch
        {
            "Tweak.JSON" => ProfileManager.CreateTweakFileName(),
            "HotTweak.JSON" => ProfileManager.CreateHotTweakFileName(),
            _ => table,
        };
}
