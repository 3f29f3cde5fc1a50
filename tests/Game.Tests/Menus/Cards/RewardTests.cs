/*
 * Follows rewards from granted ids to the dialogs that present them. The tests grant rewards to
 * the profile first and then hand matching ids to Show or CardItemGroup.Build, so the counts from
 * before a chest must be worked out backwards from what is already owned. Some tests play the
 * dialogs through with keys or TakeRewards, others inspect the groups that Build returns.
 * IsHeldArt, which other test classes use too, picks out card and chest art that still has
 * references.
 */
using static ModalDialog_CardReward;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Menus;

public class RewardTests
{
    static ModalDialog_CardReward? Reward => Find.Active<ModalDialog_CardReward>();

    static ModalDialog_NewItem? NewItem => Find.Active<ModalDialog_NewItem>();

    [Fact]
    public void A_chest_shows_commodities_first_counts_levels_in_and_presents_only_what_is_new()
    {
        using var game = InMainMenu();
        // Owning one armour card beforehand keeps it from being new. The reward ":1" adds two
        // more, so its bar must run from 1/4 to 3/4.
        game.Grant("perkArmour_1_1");
        string[] rewards = ["perkArmour_1_1:1", "gearHelmet03_1_1", "commodityCash:250", "weaponRifleR2"];
        game.GrantTogether(rewards);
        var completions = 0;

        Show(new() { ["1"] = rewards }, ChestType.GoldChest, null, () => completions++);

        // Cash stands third in the rewards but must be shown first.
        game.WaitForText("+250");
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitForText("×2");
        Assert.Equal("1/4", Reward!.uiTextBlockLevel!.Text);
        game.WaitForText("3/4");
        Assert.False(Shows("New card"));
        game.Press(Key.Escape);
        game.WaitForText("New card");
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitForText("You receive");
        game.Wait(1);
        // The summary leaves out the rifle, which still gets its own presentation after the
        // helmet. Cash leads here as well.
        Assert.Equal(
            ["commodityCash", "perkArmour_1_1", "gearHelmet03_1_1"],
            Reward.SceneObject.GetAllBelow<XUIMiniCard>().Select(card => card.GetMetaCard()!.FID)
        );
        game.Press(Key.Escape);
        game.WaitUntil(() => NewItem?.uiTextBlockInfoFooter!.Text == "Broker Hat");
        game.Wait(1);
        game.Press(Key.Escape);
        game.Press("Equip");
        game.WaitForText("Equipped");
        // The callback must wait until the last new item has been dealt with, not just until the
        // chest is empty.
        Assert.Equal(0, completions);
        game.TakeRewards();

        Assert.Equal(1, completions);
        // A restart shows that the choice was saved. Without the fallback, a default rifle cannot
        // pass for the equipped one.
        game.Restart();
        Assert.Equal("weaponRifleR2", WeaponManager.Instance.GetEquippedWeaponByType("rifle", fallback: false));
    }

    [Theory]
    [InlineData(ChestType.SupplyDrop1)]
    [InlineData(ChestType.Empty)]
    public void Clicking_as_fast_as_can_be_in_a_paused_mission_loses_no_card_and_leaves_nothing(ChestType kind)
    {
        using var game = InFirstMission();
        game.Press(Key.Escape);
        game.Wait(1);
        // The third chest holds a zero amount and an id that names nothing. Neither may show up in
        // the expected names or halt the sequence.
        Dictionary<string, string[]> chests = new()
        {
            ["0"] = ["commodityHard:5"],
            ["1"] = ["perkLucky_1_1", "commodityCash:10", "gearVest03_1_1"],
            ["2"] = ["commodityCash:0", "nothing"],
            ["3"] = ["perkLucky_1_1:1", "commoditySlowMo:2"],
        };
        // The suffix counts extra cards, so ":2" grants three perks: one for the second chest and
        // two for the last.
        game.GrantTogether("perkLucky_1_1:2", "gearVest03_1_1");
        // Noted before the dialogs open, so that a camera left on or off afterwards is found.
        var (cameras, completions) = (Camera.AllEnabled, 0);
        List<string> seen = [];

        Show(chests, kind, null, () => completions++);
        game.TakeRewards(() =>
        {
            // Without a reward dialog, a card on screen belongs to the presentation of new items
            // and is marked so. A name is added only when it differs from the last, so one card
            // seen many times counts once, while the perk can return after another card.
            var name = Find.Active<XUIFullScreenCard>()?.uiTextBlockName!.Text + (Reward == null ? ", new" : "");
            if (Find.Active<XUIFullScreenCard>() != null && name != seen.LastOrDefault())
                seen.Add(name);
        });
        game.Wait(1);

        string Name(string key) => TextManager.Msg($"TX_{key}");
        var (perk, vest) = (Name("Perk_perkLucky_Name"), Name("Gear_gearVest03_Name"));
        Assert.Equal(
            [
                Name("commodityHard"),
                Name("commodityCash"),
                perk,
                vest,
                Name("commoditySlowMo"),
                perk,
                $"{perk}, new",
                $"{vest}, new",
            ],
            seen
        );
        Assert.Equal(1, completions);
        Assert.Equal(cameras.ToHashSet(), Camera.AllEnabled.ToHashSet());
        Assert.False(WaitUIManager.Instance.GetIsWaiting());
        Assert.DoesNotContain(AssetManager.Instance.AssetRefArray, IsHeldArt);
    }

    [Fact]
    public void The_items_of_a_family_run_on_from_each_other_across_chests()
    {
        using var game = InMainMenu();
        // These four perks cover both chests: two single cards in the first and ":1", which is
        // two, in the second.
        game.GrantTogether("perkArmour_1_1:3");

        CardItemGroup.Build(
            new() { ["1"] = ["perkArmour_1_1", "perkReload_1_1", "perkArmour_1_1"], ["2"] = ["perkArmour_1_1:1"] },
            ChestType.Standard,
            out var groups,
            out var newCards
        );

        // The two armour cards of the first chest merge into one item that goes from 0 to 2, and
        // the second chest continues from 2 to 4. The reload perk was not granted and yields no
        // item.
        Assert.Equal(
            [(0, 2), (2, 4)],
            groups.SelectMany(group => group.cardList).Select(item => (item.oldCount, item.newCount))
        );
        Assert.Equal("perkArmour", CardFamily.Of(Assert.Single(newCards).FID));
    }

    [Fact]
    public void Chests_that_are_thrown_together_show_the_sum_of_each_commodity_and_all_cards()
    {
        using var game = InMainMenu();
        game.GrantTogether("perkArmour_1_1:1");
        string[] chest = ["commoditySlowMo:1", "perkArmour_1_1", "commodityCash:250"];
        ProfileManager.Instance.VeryRawRewards = new()
        {
            FriendlyIDs2 = new() { ["1"] = chest, ["2"] = chest },
        };

        CardItemGroup.Build(
            MenuMode_Helpers.GetVeryRawRewardsTable(flattenToSingleChest: true),
            ChestType.Standard,
            out var groups,
            out _
        );

        // Both chests hold the same ids, so the flattened one must show 1 + 1 slow-motion, 250 +
        // 250 cash and 1 + 1 perk cards in a single group.
        Assert.Equal(
            [("commoditySlowMo", 2), ("commodityCash", 500), ("perkArmour_1_1", 2)],
            Assert.Single(groups).cardList.Select(item => (item.card.FID, item.amount))
        );
    }

    [Theory]
    [InlineData("perkArmour_1_4", true)]
    [InlineData("perkArmour_3_8", false)] // there is no further rank
    public void A_full_bar_promises_a_promotion_only_where_there_is_one(string perk, bool promised)
    {
        using var game = InMainMenu();
        game.GrantTogether(perk);

        Show(new() { ["1"] = [perk] }, ChestType.GoldChest, null, null);
        // Waits until both sides of the slash are equal, which means that the bar has finished
        // filling. Text without exactly one slash does not match and the wait goes on.
        game.WaitUntil(() => Reward?.uiTextBlockLevel?.Text is { } text && text.Split('/') is [var a, var b] && a == b);

        Assert.Equal(promised, Reward!.goLevelProgressFull!.ActiveInHierarchy);
    }

    /// <summary>The bronze chest belongs to the league's tile on the main menu.</summary>
    internal static bool IsHeldArt(AssetRef asset) =>
        asset.AssetRefCount > 0
        && (asset.AssetPath!.Contains("/Cards/") || asset.AssetPath.Contains("/Chests/"))
        && !asset.AssetPath.EndsWith("PF_CON_BronzeChest.prefab");
}
