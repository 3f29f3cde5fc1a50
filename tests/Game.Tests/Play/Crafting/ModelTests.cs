/*
 * Builds the weapon models inside the whole game and compares the names of their parts. One test
 * goes through the upgradable weapons at levels 0 to 10, the other follows a fitted rifle on the
 * player's figure from mission choice to mission end. Both set the parts' level first and then
 * read the model through PartsOf, whose sorted names make the lists comparable.
 */
using Vaskel.Content.Weapons;
using static WeaponManager;

namespace Vaskel.Tests.Play;

public class ModelTests
{
    [Fact]
    public void Every_weapon_is_whole_at_every_level_and_looks_different_at_the_top()
    {
        using var game = WholeGame.Practising();
        foreach (
            var card in CardDefinitionManager
                .Instance.CardDefinitions<WeaponCardDefinition>()!
                .Where(static card => card.IsWeaponUpgradable())
        )
        {
            // ToList is needed because each PartsAt refits and rebuilds the weapon; a lazy query
            // would do so again at every look at the results.
            var looks = Enumerable.Range(0, 11).Select(level => PartsAt(level, card, game)).ToList();

            Assert.All(looks, parts => Assert.Equal(looks[0].Length, parts.Length));
            Assert.NotEqual(looks[0], looks[^1]);
        }
    }

    [Theory]
    [InlineData(4)]
    [InlineData(8)]
    public void The_players_figure_holds_his_rifle_as_he_has_fitted_it_before_and_after_a_mission(int level)
    {
        const string rifle = "weaponRifleR1";
        using var game = WholeGame.InMainMenu(guided: false);
        // The parts are fitted before the tour reaches the mission screen, so that the first
        // figure is already built with them.
        WholeGame.SetParts(WeaponDefinition(rifle)!, level);
        Tour.ToGlobe(game);
        game.Choose(CampaignMission.All[0]);
        AssertHeldBy(Find.Active<MenuMode_ElementCollection_MissionSelect>()!.elements.spawnViewer);
        game.Press(WholeGame.TakeTheJob);
        game.WaitForText("Start");

        AssertHeldBy(MenuController.Instance!.characterViewers0[0]);
        game.PressStart();
        game.WaitForControl();
        // Ends the mission by its timeout, which brings up the completion screen without a shot.
        WholeGame.Mission.OnMissionTimeout();
        game.WaitFor(MenuController.MenuModes.missionComplete);
        game.Wait(1);
        AssertHeldBy(Find.Active<MenuMode_ElementCollection_MissionComplete>()!.elements.spawnViewer);

        void AssertHeldBy(SpawnViewer figure)
        {
            string[] improved = ["Ammo", "Barrel", "Grip", "Magsize", "Muzzle", "Optic"];
            // Six parts carry the look for the level in their names, while Body and Bolt stay the
            // same at every level.
            Assert.Equal(
                [.. improved.Select(part => $"{part}_{WeaponModel.LookAt(level)}").Concat(["Body", "Bolt"]).Order()],
                PartsOf(figure.Brain()!.SceneObject).Select(static part => part["WPN_RifleR1_".Length..])
            );
        }
    }

    static string[] PartsAt(int level, WeaponCardDefinition card, WholeGame game)
    {
        WholeGame.SetParts(card, level);
        var built = false;
        // Creation runs as a coroutine and reports through the callback; reading the model before
        // built is set could find the old one or none.
        WeaponManager.Instance.StartCoroutine(
            WeaponManager.Instance.LoadAndCreateCrewWeaponsAsync([card.friendlyID], () => built = true)
        );
        game.WaitUntil(() => built);

        var model = GetCraftingEditor().GetWeaponRoot(card.friendlyID)!;
        var weapon = model.Get<WeaponController>()!;
        // The muzzle must lie more than 0.1 ahead of the sights, and the id is the message that
        // tells which weapon failed.
        Assert.True(weapon.weaponTipLocator!.Position.Z > weapon.sightsLocator!.Position.Z + 0.1f, card.friendlyID);
        if (card.weaponType == "rifle")
            Assert.NotNull(LoadedTemplate(WeaponStats.FromCraftedWeapon(card.friendlyID).scopeOverlayPrefab!));
        return PartsOf(model);
    }

    static string[] PartsOf(SceneObject weapon) =>
        [.. weapon.GetAllBelow<MetaWeaponPart>(includeInactive: true).Select(static part => part.Name).Order()];
}
