/// <summary>Every language has texts. Without them, a player couldn't even choose another language.</summary>
sealed class LanguagesHaveTexts : TableRule
{
    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        const string table = "LanguageInfo.JSON";
        var languages = tables.Served.Rows<LanguageManager.LanguageInfo>(table);
        // A language that is neither supported nor the default may lack its texts.
        foreach (var language in languages.Where(static one => one.isSupported || one.isDefault))
        {
            var file = LanguageManager.TextsOf(language.languageCode);
            // Only the presence of the file is tested, not what is in it.
            if (!tables.Served.Files.ContainsKey(file))
                yield return Grave($"{table}: {language.languageType} lacks its texts, {file}");
        }
        // Several defaults pass; only their absence is reported.
        if (!languages.Exists(static one => one.isDefault))
            yield return Odd($"{table}: no language is the default");
        foreach (var name in tables.Consts.languageSortedAvailableList)
        {
            // The names are compared with languageType, not with the code that leads to the texts,
            // and an unsupported language counts as being there.
            if (!languages.Exists(one => one.languageType == name))
                yield return Odd($"{table}: languageSortedAvailableList offers {name}, which isn't there");
        }
    }
}
