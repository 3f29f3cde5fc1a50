using System.Text.Json;

namespace Vaskel.Content;

/// <summary>The texts that ship with the program, for booting and for errors before the server answers.</summary>
sealed class MinimalTextsPack() : Pack("minimal-texts")
{
    static readonly string[] Prefixes = ["TX_BOOT_", "SRVERR_", "PATCHERR_"];

    public override bool ShipsWithProgram => true;

    public override void Fill(PackWriter pack) =>
        pack.AddResourceText(
            "MinimalTextJSON",
            JsonSerializer.Serialize(TableFiles.Languages.ToDictionary(code => code, TextsIn))
        );

    /// <summary>The language's file "Minimal.JSON", and the texts for booting and errors from its others.</summary>
    static Dictionary<string, string> TextsIn(string language)
    {
        var file = $"Texts/{language}/Minimal.JSON";
        var listed = TableFiles.Names.Contains(file)
            ? JsonSerializer.Deserialize<Dictionary<string, string>>(TableFiles.Read(file))!
            : [];
        return TableFiles
            .TextsIn(language)
            .Where(text => listed.ContainsKey(text.Key) || Prefixes.Any(text.Key.StartsWith))
            .ToDictionary();
    }
}
