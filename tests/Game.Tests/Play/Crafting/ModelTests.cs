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
            var looks = Enumerable.Range(0, 11).Select(level => PartsAt(level, card, game)).ToList();

            Assert.All(looks, parts => Assert.Equal(looks[0].Length, parts.Length));
            Assert.NotEqual(looks[0], looks[^1]);
        }
    }

    static string[] PartsAt(int level, WeaponCardDefinition card, WholeGame game)
    {
        Upgrade(card, level);
        var built = false;
        WeaponManager.Instance.StartCoroutine(
            WeaponManager.Instance.LoadAndCreateCrewWeaponsAsync([card.friendlyID], () => built = true)
        );
        game.WaitUntil(() => built);

        var model = GetCraftingEditor().GetWeaponRoot(card.friendlyID)!;
        var weapon = model.Get<WeaponController>()!;
        Assert.True(weapon.weaponTipLocator!.Position.Z > weapon.sightsLocator!.Position.Z + 0.1f, card.friendlyID);
        if (card.weaponType == "rifle")
            Assert.NotNull(LoadedTemplate(WeaponStats.FromCraftedWeapon(card.friendlyID).scopeOverlayPrefab!));
        return [.. model.GetAllBelow<MetaWeaponPart>(includeInactive: true).Select(static part => part.Name).Order()];
    }

    static void Upgrade(WeaponCardDefinition card, int level)
    {
        var owned = ProfileManager.Instance.GetCards();
        owned.RemoveAll(old => PartDefinition(old.FID)?.baseWeaponID == card.friendlyID);
        foreach (var part in card.BaseParts())
        {
            var reached = part.Chain().Last(link => link.level <= level);
            owned.Add(
                new MetaCard
                {
                    FID = reached.friendlyID,
                    IID = reached.friendlyID,
                    Value = reached.Next() == null ? 0 : level - reached.level,
                }
            );
        }
        ProfileManager.Instance.CardsDirty = true;
    }
}
