/*
 * Changes the server's tables under a player who already has progress, and checks what the game
 * makes of the two together. One test writes a save under the old tables, edits their text and
 * starts again; the other edits them while a game is open and restarts it from within. Edits
 * replace plain text, so the old text must stand in the table just as it is written here. A
 * restart comes between the edits and the assertions, since a boot is what brings the new tables
 * in.
 */
using static MenuController;

namespace Vaskel.Tests.Data;

/// <summary>A player comes back after the server's tables have changed.</summary>
public class OldSaveTests
{
    const string Cards = "AllTheCards2.JSON";
    static readonly string Constants = ProfileManager.CreateTweakFileName();

    [Fact]
    public void Levels_weapon_types_and_regions_may_change_and_the_player_keeps_what_is_his()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        TutorialManager.Instance.ConsumeAndClear("enterName");
        game.ChangeTable(Constants, "\"uiMissionMaxPlayableRegion\": 2", "\"uiMissionMaxPlayableRegion\": 0");
        game.Restart();
        // Region 0 is finished while it is also the limit, so 0 stays the highest one unlocked.
        // The same save has to give 1 once the limit is back at 2.
        game.Credit(1, CampaignMission.All.Where(static mission => mission.Region.region == 0));
        foreach (var card in (string[])["wpartRifleR1Ammo_10", "weaponAutomaticR1", "weaponPistolR1"])
            game.Grant(card);
        var profile = ProfileManager.Instance;
        MetaID Id(string card) => profile.FindCard(card)!.IID!;
        MetaID[] weapons = [Id("weaponRifleR1"), Id("weaponAutomaticR1"), Id("weaponPistolR1")];
        game.Await(profile.RequestAttachIIDs(Id("miscEquipWeapons"), weapons));
        Assert.Equal(0, ProfileManager.Instance.MaxUnlockedRegion);

        game.ChangeTable(Constants, "\"uiMissionMaxPlayableRegion\": 0", "\"uiMissionMaxPlayableRegion\": 2");
        // The weapons were attached in the order rifle, automatic, pistol. With the pistol type
        // moved to the front, a lookup by position would give the rifle for it.
        game.ChangeTable(
            Constants,
            "[\"rifle\", \"automatic\", \"pistol\", \"shotgun\"]",
            "[\"pistol\", \"rifle\", \"automatic\", \"shotgun\"]"
        );
        game.ChangeTable(Cards, "\"ammo\", \"level\": 10", "\"ammo\", \"level\": 12");
        game.ChangeTable(Cards, "Ammo_10\"", "Ammo_12\"");
        game.Restart();
        game.WaitFor(MenuModes.mainMenu);

        var damage = WeaponManager.Instance.GetWeaponStat("weaponRifleR1", WeaponManager.WeaponStatID.Damage);
        Assert.Equal(95, damage); // 100 at the new top
        Assert.Equal("weaponPistolR1", WeaponManager.Instance.GetEquippedWeaponByType("pistol", fallback: false));
        Assert.Equal(1, ProfileManager.Instance.MaxUnlockedRegion);
    }

    [Fact]
    public void A_game_that_stays_open_goes_by_the_new_tables_after_its_next_boot()
    {
        using var game = WholeGame.InFirstMission();
        Assert.Contains("ValleyNoon", LevelData.Instance.GetSceneCollection("Valley")!.SceneNames());
        Assert.Equal(Body("skPrivate"), Body("skOfficer+skPrivate"));
        Assert.Equal("E8A33D", FirstColour());

        game.StopServer();
        game.ChangeTable("SceneAssets.JSON", "\"Levels/ValleyNoon\"", "\"Levels/ValleyEvening\"");
        game.ChangeTable("CharacterSkins.JSON", "Parts/skPrivate.prefab", "Parts/skCorporal.prefab");
        game.ChangeTable(Constants, "\"E8A33D\"", "\"102030\"");
        game.StartServer();
        ForceRestart();
        // The old mission is still there when the restart is asked for, so a wait for control
        // alone could end too early.
        game.WaitUntil(static () => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();

        Assert.Contains("ValleyEvening", LevelData.Instance.GetSceneCollection("Valley")!.SceneNames());
        // The compound skin was already asked for under the old table; a result kept from then
        // would still give the private's part.
        Assert.Equal(Body("skCorporal"), Body("skOfficer+skPrivate"));
        Assert.Equal("102030", FirstColour());

        static string Body(string skin) =>
            CharacterManager.Instance.SkinDefinition(skin, addCompound: true)!.BodyPartAssetMap().First().Value;

        static string FirstColour() => UIPalette.ToHex(XUICartelIcon.GetColours()[0]);
    }
}
