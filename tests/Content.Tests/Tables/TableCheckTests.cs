/*
 * Copies the shipped tables into a temporary folder, spoils something there and checks what
 * TableCheck.Run reports. The two theories share one scheme: Change replaces a text in one table,
 * and a fault must then name what went wrong. They differ in how bad it is: the first wants a
 * grave fault, the second allows none. The facts at the end cover files that are absent, misnamed,
 * misplaced, malformed or wrongly encoded. The test runner makes a new object for each row, so
 * each starts with unchanged tables.
 */
using System.Text;

namespace Vaskel.Content.Tests;

/// <summary>The shipped tables with one thing changed, as an operator would change it.</summary>
public sealed class TableCheckTests : IDisposable
{
    /// <summary>
    /// The name of this table contains the client's version. It has to be a constant to be allowed
    /// in the attributes below.
    /// </summary>
    const string Constants = $"Tweak{ProfileManager.ClientVersion}.JSON";

    readonly string folder = Directory.CreateTempSubdirectory("vaskel-tables").FullName;

    /// <summary>
    /// Works on copies, since the tests overwrite, move and delete tables, which would otherwise
    /// spoil the built content for other tests.
    /// </summary>
    public TableCheckTests()
    {
        foreach (var (name, file) in ServedTables.FilesBelow($"{BuiltContent.Data}/Served/files"))
        {
            var copy = new FileInfo($"{folder}/files/{name}");
            // A name may lead into a subfolder, which has to exist before the copy; Create does
            // nothing if it is there already.
            copy.Directory!.Create();
            file.CopyTo(copy.FullName);
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Each row gives a table, a text in it, its replacement, and then the words that one grave
    /// fault has to contain. Many replacements put something in front of what follows:
    /// "commodityHard:1," turns an amount of 5 into 1,5, and "commodityEnergy:99" turns 1 into 991.
    /// Others misspell a key, so that the table lacks the right one and has an unknown one instead,
    /// or misspell a reference, so that it points to nothing.
    /// </summary>
    [Theory]
    [InlineData("Purchase.JSON", "commodityCash:7000", "commodityCash:7,000", "buyRifleR3", "commodityCash:7,000")]
    [InlineData("Purchase.JSON", "commodityCash:7000", "commodityCash", "buyRifleR3", "\"commodityCash\"")]
    [InlineData("Purchase.JSON", "weaponRifleR3", "weaponRifelR3", "weaponRifelR3", "neither a card nor a chest")]
    [InlineData("Offers.JSON", "commodityHard:", "commodityHard:1,", "Offers.JSON", "can't be read")]
    [InlineData("AllTheCards2.JSON", "commodityCash:", "commodityCash:1,", "wpart", "the price")]
    [InlineData("Purchase.JSON", "\"costs\"", "\"cost\"", "buyRifleR3", "\"cost\"")]
    [InlineData("Offers.JSON", "\"rewards\"", "\"reward\"", "Offers.JSON", "no rewards")]
    [InlineData("Offers.JSON", "\"cost\"", "\"costs\"", "Offers.JSON", "no cost")]
    [InlineData("StarBar.JSON", "\"rewards\"", "\"reward\"", "StarBar.JSON", "no rewards")]
    [InlineData("Gacha.JSON", "\"duelChest", "\"duelBox", "Gacha.JSON", "no duelChest")]
    [InlineData("RegionSHP.JSON", "commodityEnergy:", "commodityEnergie:", "2C726305 1", "commodityEnergie")]
    [InlineData("RegionSHP.JSON", "commodityEnergy:", "commodityEnergy:99", "2C726305 1", "nobody gets more than")]
    [InlineData("RegionSHP.JSON", "\"missionScene\": \"", "\"missionScene\": \"Old", "2C726305 1", "is no level")]
    [InlineData("RegionSHP.JSON", "\"sc_sr1\"", "\"sc_sr99\"", "2C726305 1", "sc_sr99")]
    [InlineData("RegionSHP.JSON", "\"showCriteria\": \"", "\"showCriteria\": \"((", "RegionSHP.JSON", "can't be read")]
    [InlineData("RegionSHP.JSON", "mission2C726305_", "mission2C72630_", "RegionSHP.JSON", "no such mission")]
    [InlineData("Campaign.JSON", "\"RegionDAM\"", "\"RegionDAN\"", "RegionDAN.JSON", "missing")]
    [InlineData("PVPMatchDefs1v1.JSON", "\"RegionSHP\"", "\"RegionSHIP\"", "lake", "RegionSHIP")]
    [InlineData("ArenaMatchDefs.JSON", "93C7D1E8", "93C7D1E9", "curfew", "93C7D1E9")]
    [InlineData("LanguageInfo.JSON", "\"languageCode\": \"en\"", "\"languageCode\": \"xx\"", "English", "_xx.JSON")]
    [InlineData(
        "BootTweak.JSON",
        "\"requestTimeout\"",
        "\"errMsgAnd\": Closed, \"requestTimeout\"",
        "BootTweak.JSON",
        ""
    )]
    [InlineData("EnemyScoring.JSON", "[", "[,", "EnemyScoring.JSON", "can't be read")]
    [InlineData(
        "Experiments.JSON",
        "[]",
        "[{ \"startDate\": \"2026\", \"testVariables\": [\"a\"] }]",
        "Experiments.JSON",
        "date"
    )]
    [InlineData(
        "Offers.JSON",
        "\"cost\": \"commodityHard:",
        "\"cost\": \"commodityHrad:",
        "Offers.JSON",
        "commodityHrad"
    )]
    public void What_locks_players_out_or_robs_somebody_is_grave(
        string table,
        string before,
        string after,
        params string[] named
    )
    {
        Change(table, before, after);

        var faults = TableCheck.Run(new ServedTables(folder));

        // A single fault has to be grave and contain all the words; spread over several faults
        // they don't count. Other faults may be there too, because one replacement can hit many
        // entries.
        Assert.Contains(faults, fault => fault.IsGrave && named.All(fault.Text.Contains));
    }

    /// <summary>
    /// The rows are built like those above. Some show what a fault has to work out: with a
    /// promotion of 109 instead of 119 it must name the range 110 to 119, and with 129 the range
    /// 120 to 129. The row for "2C726305 6" closes an entry early and opens another, which adds a
    /// mission instead of changing one.
    /// </summary>
    [Theory]
    [InlineData("TutorialData.JSON", "pvpMatch=lake", "pvpMatch=lagoon", "pvpFirstMatch", "pvpMatch=lagoon")]
    [InlineData("TutorialData.JSON", "=2C726305:3", "=2C726305:33", "playRifle3", "mission=2C726305:33")]
    [InlineData("TutorialData.JSON", "\"r1\"", "\"r:1\"", "playRifle1", "r:1")]
    [InlineData(
        "RegionSHP.JSON",
        "\"UID\": \"2C726305\", \"missionID\": \"4\",",
        "\"UID\": \"2C726305\", \"missionID\": \"6\" }, { \"UID\": \"2C726305\", \"missionID\": \"4\",",
        "upgradeWeapon",
        "2C726305 6"
    )]
    [InlineData("EnemyScoring.JSON", "\"killScore\"", "\"killScroe\"", "EnemyScoring.JSON", "\"killScroe\"")]
    [InlineData("RegionSHP.JSON", "\"headShotReward\"", "\"headShotRewards\"", "2C726305", "headShotRewards")]
    [InlineData("RegionSHP.JSON", "enemyHealth:", "enemyHelth:", "2C726305 1", "enemyHelth")]
    [InlineData("RegionSHP.JSON", "Type:rifle", "Type:riffle", "2C726305 1", "Type:riffle")]
    [InlineData("RegionSHP.JSON", "Damage:wpart", "Damge:wpart", "2C726305 ", "Damge:wpart")]
    [InlineData("AllTheCards2.JSON", "[\"rifle\", \"arena\"]", "[\"riffle\", \"arena\"]", "perk", "\"riffle\"")]
    [InlineData(
        "AllTheCards2.JSON",
        "\"gearSlotIndex\": 3",
        "\"gearSlotIndex\": 2",
        "gearHelmet02 and gearHelmet03",
        ""
    )]
    [InlineData("PVPMatchSchedule1v1.JSON", "lake", "lak", "PVPMatchSchedule1v1.JSON", "lak")]
    [InlineData("ArenaMatchSchedule.JSON", "curfew", "curfw", "ArenaMatchSchedule.JSON", "curfw")]
    [InlineData("ArenaMatchDefs.JSON", "\"fakeScoreMax\": 8500", "\"fakeScoreMax\": 85", "curfew", "fakeScoreMax")]
    [InlineData("BootTweak.JSON", "IAP_GoldCase_499", "IAP_GoldCase_500", "Offers.JSON", "IAP_GoldCase_499")]
    [InlineData("Offers.JSON", "DieRifle\"", "DieRifel\"", "Offers.JSON", "DieRifel")]
    [InlineData("Leagues.JSON", "\"promotion\": 119", "\"promotion\": 109", "Leagues.JSON", "110 to 119")]
    [InlineData("Leagues.JSON", "\"promotion\": 119", "\"promotion\": 129", "Leagues.JSON", "120 to 129")]
    [InlineData("RegionSHP.JSON", "_kills", "_kils", "2C726305 1", "_kils")]
    [InlineData(
        "EnemyDefsNew.JSON",
        "\"aiString\": \"marksman\"",
        "\"aiString\": \"markman\"",
        "marksman",
        "\"markman\""
    )]
    [InlineData("EnemyDefsNew.JSON", "SK:skScout", "SK:skScuot", "scout", "skScuot")]
    [InlineData("EnemyDecks.JSON", "enemy:scout", "enemy:scuot", "Army", "scuot")]
    [InlineData("AllTheCards2.JSON", "\"gearSlot\": \"vest\"", "\"gearSlot\": \"vets\"", "gearVest", "\"vets\"")]
    [InlineData("AllTheCards2.JSON", "\"weaponType\": \"pistol\"", "\"weaponType\": \"pistl\"", "weapon", "\"pistl\"")]
    [InlineData("AllTheCards2.JSON", "\"damage\": 70,", "\"damage\": -70,", "wpartRifleR1Ammo_0", "-70")]
    [InlineData("AllTheCards2.JSON", "\"reloadTime\": 2.2,", "\"reloadTime\": 2200,", "weapon", "2200 seconds")]
    [InlineData("BuffDefinitions.JSON", "WeaponType=$rifle", "Rand<%5&&HP<%50", "buffWpnBounty", "\"HP<%50\"")]
    [InlineData(Constants, "\"energyCost\": [\"commodityHard:1\"]", "\"energyCost\": []", "energyCost", "")]
    [InlineData(Constants, "\"timeToHard\": [0, 0, 60, 1,", "\"timeToHart\": [", "timeToHart", "")]
    [InlineData(Constants, "\"3C,3C\"", "\"zz,yy\"", "nameBlackListCodes", "zz,yy")]
    public void The_server_starts_with_what_is_merely_odd(
        string table,
        string before,
        string after,
        params string[] named
    )
    {
        Change(table, before, after);

        var faults = TableCheck.Run(new ServedTables(folder));

        Assert.Contains(faults, fault => named.All(fault.Text.Contains));
        // Stricter than the line before: not only the expected fault but none of them may be
        // grave, so a replacement with a grave side effect doesn't belong in this theory.
        Assert.DoesNotContain(faults, fault => fault.IsGrave);
    }

    [Fact]
    public void A_table_that_may_be_empty_may_be_absent_and_no_other()
    {
        // The first two may be absent. Only the third may cause a fault, and Assert.Single fails
        // if either of the others is reported as well.
        foreach (var table in (string[])["LBEvents.JSON", "Experiments.JSON", "ProjectileDefs.JSON"])
            File.Delete($"{folder}/files/{table}");

        var fault = Assert.Single(TableCheck.Run(new ServedTables(folder)));

        Assert.Contains("ProjectileDefs.JSON", fault.Text);
        Assert.True(fault.IsGrave);
    }

    [Fact]
    public void A_slip_is_told_once_with_its_line_as_editors_count()
    {
        File.WriteAllText($"{folder}/files/Offers.JSON", "[\n  { \"id\": \"a\" }\n  { \"id\": \"b\" }\n]");

        var fault = Assert.Single(TableCheck.Run(new ServedTables(folder)));

        Assert.StartsWith("Offers.JSON can't be read: line 3: ", fault.Text);
    }

    [Fact]
    public void Tables_that_nobody_can_read_are_named_even_after_a_build_without_faults()
    {
        // Marks the tables as checked while they are still intact. The changes below must undo
        // that, which AreChecked shows further down.
        new ServedTables(folder).MarkAsChecked();
        // This name differs only in case, and the next file lands one folder too high; neither is
        // then found under its proper name and place.
        File.Move($"{folder}/files/Offers.JSON", $"{folder}/files/offers.JSON");
        File.Move($"{folder}/files/StarBar.JSON", $"{folder}/StarBar.JSON");
        var texts = $"{folder}/files/LocalisedText_de.JSON";
        // Writes the same text in another encoding. Letters such as ä become single bytes, which
        // are not valid UTF-8.
        File.WriteAllText(texts, File.ReadAllText(texts), Encoding.Latin1);
        // Made after the changes, so that it meets the folder as it is now.
        var served = new ServedTables(folder);

        var faults = TableCheck.Run(served);

        Assert.False(served.AreChecked);
        // Each stray file needs a fault of its own that starts with its name and isn't grave; what
        // else is reported doesn't matter here.
        foreach (var named in (string[])["offers.JSON", "StarBar.JSON", "LocalisedText_de.JSON"])
            Assert.Contains(faults, fault => fault.Text.StartsWith(named, StringComparison.Ordinal) && !fault.IsGrave);
    }

    /// <summary>
    /// Replaces each occurrence, not just the first, and tells capitals from small letters.
    /// </summary>
    void Change(string table, string before, string after)
    {
        var text = File.ReadAllText($"{folder}/files/{table}");
        // Replace does nothing if the text isn't found. This makes a row fail here, with a clear
        // reason, when the shipped table has changed and the row no longer fits.
        Assert.Contains(before, text);
        File.WriteAllText($"{folder}/files/{table}", text.Replace(before, after));
    }
}
