/*
 * Tests the card tables and texts from three sides. The first test feeds the shipped cards to the
 * game's own managers, the second runs CardsResolve over a tiny made-up set of tables, and the
 * third compares two small dictionaries of texts. The last two expect an exact list of messages,
 * so a fault too many or in another order fails as well as a missing one.
 */
namespace Vaskel.Content.Tests;

public sealed class TableTests
{
    [Fact]
    public void The_game_takes_the_cards_without_complaint_and_can_dress_a_player_who_has_no_gear()
    {
        using var engine = new Engine();
        using var log = new HeardLog(LogKind.Warning);
        CardDefinitionManager.Instance.LoadData();
        // LoadData only queues a request for its file. The test takes the place of the download:
        // it hands the text to the request's delText, and exactly one file may have been asked
        // for.
        var request = Assert.Single(ServerDataManager.Instance.dataFileQueue);
        request.delText(TableFiles.Read(request.fileName));

        Assert.Empty(log);
        // The empty list stands for a player without gear, who must still get a part for each key
        // of the fallbacks.
        var parts = PerkManager.Instance.GetGearSkinPartsMap([], MissionManager.rifleMissionType, includeFP: false);
        Assert.Equal(PerkManager.TEMP_FallBackFIDs.Keys, parts.Keys);
    }

    [Fact]
    public void What_points_to_nothing_is_reported()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory($"{folder}/files");
        // Card "a" has texts for its name and description but none for its number, and the buff
        // "x" changes a stat that is not in use, with an effect that can't be read as a number.
        Write(
            "AllTheCards2.JSON",
            """
            {
              "gearCardDefinitions": [
                { "friendlyID": "a", "cardType": "gear", "buffs": ["x", "gone"] },
                { "friendlyID": "a_1_1", "cardType": "gear", "baseID": "a", "level": 1, "levelUpID": "a_1_2",
                  "levelUpCost": ["cash:5"], "buffValues": [1, 2] }
              ],
              "commodityCardDefinitions": [{ "friendlyID": "cash", "cardType": "money" }]
            }
            """
        );
        Write("BuffDefinitions.JSON", """[{ "friendlyID": "x", "modifyStats": ["Luck"], "effects": ["[0]"] }]""");
        Write("LocalisedText_en.JSON", """{ "TX_Gear_a_Name": "A", "TX_Gear_a_Desc": "A", "TX_cash": "Cash" }""");

        var content = new ShippedContent(folder);
        // Spread into an array at once, so that the check has finished reading before the folder
        // is deleted.
        string[] faults = [.. new CardsResolve().Check(content)];
        Directory.Delete(folder, recursive: true);

        Assert.Equal(
            [
                "a has no text TX_Gear_a_Number",
                "a shows \".mat\", which is not there",
                "a shows \"\", which is not there",
                "x changes Luck, which nobody asks for",
                "[BUFFS] \"x\" has the effect \"[0]\", which is no number; Luck stays as it is",
            ],
            faults
        );

        // Needs the subfolder "files", which is created before the first call.
        void Write(string file, string text) => File.WriteAllText(Path.Combine(folder, "files", file), text);
    }

    [Fact]
    public void What_a_translation_lacks_or_has_too_much_is_named()
    {
        // One text for each case: TX_Missing has no translation, TX_Moved has its placeholders in
        // another order, and TX_Lost has a placeholder that was itself translated. TX_Old below
        // exists only in the translation.
        var texts = new Dictionary<string, string>
        {
            ["TX_Missing"] = "Fire",
            ["TX_Moved"] = "<C:Gld><VALUE></> of {0}",
            ["TX_Lost"] = "In <VALUE>",
        };
        var translations = new Dictionary<string, string>
        {
            ["TX_Moved"] = "{0}: <C:Gld><VALUE></>",
            ["TX_Lost"] = "In <WERT>",
            ["TX_Old"] = "Alt",
        };

        // TX_Moved must not show up, as a translation may reorder placeholders as long as it keeps
        // them all.
        Assert.Equal(
            [
                "de lacks TX_Missing: \"Fire\"",
                "de: TX_Lost has <WERT> instead of <VALUE>: \"In <WERT>\"",
                "de has TX_Old, for which there is no text in the default language",
            ],
            LanguagesAgree.Compare(texts, translations, "de")
        );
    }
}
