using static MenuController;

namespace Vaskel.Tests.Data;

/// <summary>A player comes back after the server's tables have changed.</summary>
public class OldSaveTests
{
    const string Cards = "AllTheCards2.JSON";
    const string Constants = "Tweak1.0.JSON";

    [Fact]
    public void Levels_weapon_types_and_regions_may_change_and_the_player_keeps_what_is_his()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        TutorialManager.Instance.ConsumeAndClear("enterName");
        game.ChangeTable(Constants, "\"uiMissionMaxPlayableRegion\": 2", "\"uiMissionMaxPlayableRegion\": 0");
        game.Restart();
        game.Credit(1, CampaignMission.All.Where(static mission => mission.Region.region == 0));
        foreach (var card in (string[])["wpartRifleR1Ammo_10", "weaponAutomaticR1", "weaponPistolR1"])
            game.Grant(card);
        var profile = ProfileManager.Instance;
        MetaID Id(string card) => profile.FindCard(card)!.IID!;
        MetaID[] weapons = [Id("weaponRifleR1"), Id("weaponAutomaticR1"), Id("weaponPistolR1")];
        game.Await(profile.RequestAttachIIDs(Id("miscEquipWeapons"), weapons));
        Assert.Equal(0, ProfileManager.Instance.MaxUnlockedRegion);

        game.ChangeTable(Constants, "\"uiMissionMaxPlayableRegion\": 0", "\"uiMissionMaxPlayableRegion\": 2");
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
}
