/*
 * Drives the dialogs that show cards, weapons, promotions, chests and star rewards, from the main
 * menu of a running game. A test opens a dialog through its static Show method or a variant of it,
 * lets game time pass so that it can build and load, then finds the active instance and reads its
 * widgets or sends it input. The waits are part of the order: a lookup made before the dialog
 * exists would yield null. Most cards come from StandIn, which builds them from an id.
 */
using static ModalDialog_FullScreenCard;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Menus;

public class CardDialogTests
{
    [Fact]
    public void A_large_card_shows_only_the_model_that_was_asked_for_last_and_gives_all_back()
    {
        using var game = InMainMenu();
        // The menu may hold weapon art of its own, so the test compares with this count at the end
        // instead of expecting zero.
        var weaponsHeld = HeldWeaponAssets();
        Show(StandIn("perkArmour_1_1"), DisplayFlags.None, null);
        game.Wait(1);
        var card = Find.Active<XUIFullScreenCard>()!;

        // The four calls follow each other without a frame between them, so earlier loads can
        // still be under way when the last is asked for. A model that arrives late must not join
        // the suit on the stage.
        foreach (var id in (string[])["weaponRifleR3", "gearVest02_1_1", "perkLucky_1_1", "gearSuit02_1_1"])
            card.Populate(id, XUIFullScreenCard.Usage.Loadout);
        game.Wait(1);

        var model = Assert.Single(card.stage!.goStage!.GetAllBelow<MeshRenderer>());
        Assert.StartsWith("skPLRMSuit_2", model.Name);
        // The dialog is removed straight after another request, before any frame passes. The
        // checks below then demand that this unfinished load gives its references back as well.
        card.Populate("weaponRifleR4", XUIFullScreenCard.Usage.Loadout);
        Find.Active<ModalDialog_FullScreenCard>()!.ForceRemoveI();
        game.Wait(1);
        Assert.Empty(Find.AllActive<CardMotionSway>());
        Assert.DoesNotContain(AssetManager.Instance.AssetRefArray, RewardTests.IsHeldArt);
        Assert.Equal(weaponsHeld, HeldWeaponAssets());
        Assert.False(WaitUIManager.Instance.GetIsWaiting());

        // Adds up references, not assets, so a second hold on the same weapon is noticed too.
        // Comparing with true leaves out assets whose path is null.
        static int HeldWeaponAssets() =>
            AssetManager
                .Instance.AssetRefArray.Where(asset => asset.AssetPath?.Contains("WPN_") == true)
                .Sum(asset => asset.AssetRefCount);
    }

    [Fact]
    public void However_many_cards_are_opened_above_one_none_shares_its_stage()
    {
        using var game = InMainMenu();
        Show(StandIn("perkArmour_1_1"), DisplayFlags.None, null);
        game.Wait(1);
        var below = Find.Active<XUIFullScreenCard>()!.stage!.goStage!.Transform.Position;

        // One copy is open at a time beside the card below. The lower bound keeps the stages from
        // overlapping, and the upper one demands that places are used again: steps of 30 without
        // reuse would reach 2100 after 70 copies, far beyond 500.
        for (var i = 0; i < 70; i++)
        {
            var above = MenuController.uiPrefabs!.prefabFullScreenCard!.Copy().Get<XUIFullScreenCard>()!;
            above.stage!.Open();
            Assert.InRange(Vector3.Distance(below, above.stage.goStage!.Transform.Position), 30, 500);
            above.SceneObject.Destroy();
            game.Wait(Frame);
        }
    }

    [Fact]
    public void The_lines_of_a_large_gear_card_explain_themselves()
    {
        using var game = InMainMenu();
        Show(StandIn("gearVest02_1_1"), DisplayFlags.None, null);
        game.Wait(1);
        var lines = Find.Active<ModalDialog_FullScreenCard>()!.SceneObject.GetAllBelow<XUISalesInfoStat>();

        // Takes the first and the last line of the card. Escape must close one explanation before
        // the next line is clicked, and the wait after it gives it time to go.
        foreach (var (line, text) in new[] { (lines[0], "less out of you"), (lines[^1], "opens slots for perks") })
        {
            game.ClickOn(line.GetUI()!);
            game.WaitForText(text);
            game.Wait(1);
            game.Press(Key.Escape);
            game.Wait(1);
        }
    }

    [Fact]
    public void A_new_weapon_turns_with_a_drag_zooms_with_the_wheel_and_goes_with_a_click()
    {
        using var game = InMainMenu();
        ModalDialog_NewItem.Show(StandIn("weaponRifleR2"), showEquipButton: false, null, null);
        game.Wait(1);
        var camera = Find.Active<ModalDialog_NewItem>()!.uiViewportCamera!;

        // The pointer is put in place before the button goes down, so the drag is just the 150 by
        // 80 from here to the second position. The short waits let frames pass in which the press
        // and the movement can be seen.
        game.Hands.MovePointer(new(500, 300));
        game.Hands.PressButton();
        game.Wait(0.1f);
        game.Hands.MovePointer(new(650, 380));
        game.Wait(0.1f);
        game.Hands.ReleaseButton();
        game.Hands.Scroll(3);
        game.Wait(2);

        // The weapon follows the hand to the right and up, so the camera goes the other way.
        Assert.True(camera.Transform.LocalPosition is { X: < -0.2f, Y: < -0.1f }, $"{camera.Transform.LocalPosition}");
        Assert.InRange(camera.FieldOfView, 15, 25);
        // Letting go of the button after a drag must not count as the click that closes the
        // dialog. The click below, made without movement, does close it.
        Assert.True(RewardsAreShown);
        game.ClickAt(new(500, 300));
        game.Wait(1);
        Assert.False(RewardsAreShown);
    }

    [Fact]
    public void A_promotion_changes_the_rank_and_counts_the_figures_to_their_new_values()
    {
        using var game = InMainMenu();
        var ended = 0;
        // One row of each sort: a reward, a rising figure (10 + 15 = 25) and a falling one in
        // seconds (0.8 - 0.2 = 0.6). The reward's name must not appear as text.
        List<PerkManager.UpgradeStatItem> stats =
        [
            new()
            {
                name = "Prize",
                value = 1,
                isReward = true,
            },
            new()
            {
                name = "Points",
                value = 10,
                deltaValue = 15,
            },
            new()
            {
                name = "Time",
                value = 0.8f,
                deltaValue = -0.2f,
                displayType = PerkManager.UpgradeStatItem.DisplayType.Seconds,
            },
        ];
        var times = new HashSet<string>();

        ModalDialog_CardLevelUp.Show(StandIn("perkArmour_2_1"), stats, () => ended++);
        // The starting text has to be on screen before the rank is read, because the rank changes
        // from 1 to 2 while the figures count.
        game.WaitForText("10 +15");

        var rank = Find.Active<XUIFullScreenCard>()!.uiTextBlockRank!;
        Assert.Equal("1", rank.Text);
        Assert.False(Shows("Prize"));
        // The condition doubles as a sampler: whenever it is evaluated, it collects the texts that
        // begin with "0." and then looks for the final 25. The set drops repeats, so each stage of
        // the time stays once.
        game.WaitUntil(() =>
        {
            times.UnionWith(Texts().Where(static text => text.StartsWith("0.", StringComparison.Ordinal)));
            return Texts().Contains("25");
        });
        Assert.Equal("2", rank.Text);
        // Sorting the strings puts the final value first. At each stage the shown value plus what
        // is left gives 0.6: 0.8 - 0.2, then 0.7 - 0.1, then 0.6 alone.
        Assert.Equal(["0.6 s", "0.7 s -0.1 s", "0.8 s -0.2 s"], times.Order());
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_regions_cards_lie_rarest_first_and_a_click_opens_one()
    {
        using var game = InMainMenu();
        ModalDialog_RegionCardUnlocks.GetRegionLockedCards(1, out _, out var lacking);
        // With one card of the region granted, just one picture should be drawn in plain white,
        // which is how the owned card is found below.
        game.Grant(lacking[0]);

        ModalDialog_RegionCardUnlocks.Show(1);
        game.Wait(2);

        var cards = Find.Active<ModalDialog_RegionCardUnlocks>()!.SceneObject.GetAllBelow<XUIMiniCard>();
        // The sort is stable, so cards of equal rarity may lie in any order among themselves. The
        // comparison fails only where a rarer card follows a commoner one.
        Assert.Equal(cards.OrderByDescending(card => card.GetMetaCard()!.Rarity()), cards);
        var owned = Assert.Single(cards, card => card.uiImageCard!.VertexColour == Colour.White);
        game.ClickOn(owned.GetUIElement());
        game.WaitForText(TextManager.Msg($"TX_Gear_{CardFamily.Of(lacking[0])}_Name"));
    }

    [Fact]
    public void A_duels_chest_lists_its_table_and_gets_cheaper_until_it_closes_by_itself()
    {
        using var game = InMainMenu();
        var opens = ProfileManager.Instance.GetServerTime().AddHours(3);
        var chest = new MetaCard
        {
            FID = "miscChest_2_0",
            Rewards = ["chestLarge", "chestSmall", "perkLucky_1_1:1"],
            LevelUpTime = new ServerTime(opens),
        };
        var (large, small) = (GachaManager.Instance.Get("chestLarge")!, GachaManager.Instance.Get("chestSmall")!);
        var paid = false;

        ModalDialog_PvPChestUnlock.ShowForUnlocking(chest, () => paid = true);
        game.WaitForText("5 to 10");

        var dialog = Find.Active<ModalDialog_PvPChestUnlock>()!;
        // The suffix ":1" on the perk's id makes two cards of it, hence the 2 on top of both
        // chests' totals. The next check finds the same two added to the large chest's epic cards.
        Assert.Equal($"×{large.totalCards + small.totalCards + 2}", dialog.uiTextBlockCardsCount!.Text);
        Assert.True(Shows($"×{large.cardRarities[CardRarity.Epic] + 2}"));
        Assert.True(Shows("Any rarity"));
        var price = Price();
        // Moving the server's clock to half an hour before the opening must lower the price but
        // leave it at 1 or more. At the opening time itself the dialog closes without calling the
        // payment handler.
        ProfileManager.Instance.SetServerTime(opens.AddMinutes(-30));
        game.Wait(1);
        Assert.InRange(Price(), 1, price - 1);
        ProfileManager.Instance.SetServerTime(opens);
        game.WaitUntil(() => !ModalDialog_PvPChestUnlock.IsOpen());
        Assert.False(paid);

        // Reads the price anew from the button at each call, so it follows the clock. Text that is
        // not a plain whole number makes the parse throw.
        int Price() => int.Parse(dialog.buttonPurchaseAction!.Get<XUIButtonHelper>()!.GetUITextBlock()!.Text);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void A_click_on_a_star_reward_or_its_card_collects_it_or_else_the_card_opens_large(
        bool canCollect,
        bool isBeside
    )
    {
        using var game = InMainMenu();
        var collected = false;
        ModalDialog_StarBarPopup.Show(
            null,
            new() { rewards = ["perkLucky_1_1"] },
            canCollect,
            isPointedAt: () => isBeside,
            () => collected = true
        );
        game.Wait(1);

        // A click beside the card counts as one on the reward because the isPointedAt callback
        // says so. In the other cases the click has to land on the card itself.
        if (isBeside)
            game.ClickAt(new Vector2(4, 320));
        else
            game.ClickOn(Find.Active<XUIMiniCard>()!.GetUIElement());
        game.Wait(1);

        // Exactly one of the two must happen: the reward is collected, or the large card with the
        // perk's name opens.
        Assert.Equal((canCollect, !canCollect), (collected, Shows("Lucky Round")));
    }

    static MetaCard StandIn(string id) => CardDefinitionManager.Instance.DummyCardFromFriendlyID(id)!;
}
