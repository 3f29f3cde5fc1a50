/*
 * Checks that the needed files are served, that each JSON file can be parsed, and that misnamed or
 * misplaced ones are noticed. Names come from the fixed list, from the regions and from
 * TableTypes. Files are read here only as plain JSON elements, so whether they fit their types is
 * left to other rules. TableCheck.Run calls this rule first, and its grave faults keep the server
 * from starting.
 */
using System.Text.Json;

/// <summary>A game that can't load or read one of its tables doesn't start.</summary>
sealed class TablesAreThere : TableRule
{
    /// <summary>
    /// These have to exist under exactly these names, and one that holds an empty array is as grave
    /// as a missing one.
    /// </summary>
    static readonly string[] needed =
    [
        DataFiles.Cards,
        ProfileManager.CreateTweakFileName(),
        ProfileManager.CreateHotTweakFileName(),
        MissionManager.CampaignFile,
        MissionScoringProfileManager.FileName,
        LevelData.FileName,
        "AIBehaviour.JSON",
        "CharacterArchetypes.JSON",
        "CharacterSkins.JSON",
        "EnemyDecks.JSON",
        "EnemyDefsNew.JSON",
        "LanguageInfo.JSON",
        "ProjectileDefs.JSON",
        "VaskelPrefabSets.JSON",
        "VaskelWeaponTypeSettings.JSON",
    ];

    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        // Regions is read at once, so an invalid campaign table ends the rule here, before it
        // yields anything. If that table is missing, there are no regions, and the loop below
        // reports the table itself.
        var regions = tables.Regions.Select(static region => $"{region.regionID}.JSON");
        foreach (var name in needed.Concat(regions).Where(name => !tables.Served.Files.ContainsKey(name)))
            yield return Grave($"{name} is missing, and no game starts without it");
        foreach (var name in tables.Served.Files.Keys.Where(ServedTables.IsTable))
        {
            var (hasRows, fault) = Read(tables.Served, name);
            if (fault != null)
                yield return name.StartsWith("UI/", StringComparison.Ordinal) ? Odd(fault) : Grave(fault);
            else if (!hasRows && needed.Contains(name))
                yield return Grave($"{name} is empty, and nobody can play without it");
            // Decoding puts U+FFFD in place of bytes that aren't UTF-8, so that letter betrays a
            // file saved in another encoding. The text can't be null, as the name comes from the
            // served files.
            if (tables.Served.Text(name)!.Contains('\uFFFD'))
                yield return Odd($"{name} has letters that can't be read; save it as UTF-8");
        }
        string[] known = [.. needed, .. regions, .. DataFiles.MayBeAbsent, .. TableTypes.All.Keys];
        foreach (var name in tables.Served.Files.Keys.Except(known))
        {
            // "aibehaviour.json" is reported with the right name, AIBehaviour.JSON. A name that
            // resembles no known one, even without regard to case, is passed over.
            if (Array.Find(known, other => other.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } right)
                yield return Odd($"{name} isn't read; it has to be called {right}");
        }
        foreach (var name in tables.Served.Misplaced)
            yield return Odd($"{name} isn't read; it belongs into the folder \"files\"");
        // Presence is tested first because reading a missing table throws. Either table may still
        // be unreadable, but by now all the other faults have been yielded.
        if (!tables.Served.Files.ContainsKey(DataFiles.BootTweak))
            yield return Odd($"{DataFiles.BootTweak} is missing, so the shop has no products");
        else if (tables.BootTweak.version != tables.Consts.bootTweakVersion)
            yield return Odd($"{DataFiles.BootTweak}: its version isn't the bootTweakVersion of the constants");
    }

    /// <summary>
    /// Turns the exception into text, so that one broken file doesn't end the loop over the others.
    /// It is a method of its own because C# allows no yield return in a try block with a catch.
    /// Only an empty array counts as having no rows; an empty object passes.
    /// </summary>
    static (bool HasRows, string? Fault) Read(ServedTables served, string name)
    {
        try
        {
            var root = served.Read<JsonElement>(name);
            return (root.ValueKind != JsonValueKind.Array || root.GetArrayLength() > 0, null);
        }
        catch (InvalidDataException error)
        {
            return (false, error.Message);
        }
    }
}
