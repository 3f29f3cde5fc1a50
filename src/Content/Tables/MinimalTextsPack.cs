namespace Vaskel.Content;

/// <summary>
/// What ships with the program for booting and for errors before the server answers: the languages, and some texts in each.
/// </summary>
sealed class MinimalTextsPack() : Pack("minimal-texts")
{
    static readonly string[] Prefixes = ["TX_BOOT_", "SRVERR_", "PATCHERR_"];

    public override bool ShipsWithProgram => true;

    public override void Fill(PackWriter pack)
    {
        foreach (var table in (string[])[LanguageManager.LanguagesFile, LanguageManager.SystemLanguagesFile])
            pack.AddResourceText(table, TableFiles.Read(table));
        var listed = TableFiles.ReadTexts($"Texts/{TableFiles.DefaultLanguage}/Minimal.JSON");
        var texts = TableFiles.Languages.ToDictionary(
            static language => language.languageCode!,
            language =>
                TableFiles
                    .TextsIn(language.languageCode!)
                    .Where(text => listed.ContainsKey(text.Key) || Prefixes.Any(text.Key.StartsWith))
                    .ToDictionary()
        );
        pack.AddResourceText("MinimalTextJSON", UlvarJson.ToJson(texts, UlvarJson.JsonLib.MapperJson));
    }
}
