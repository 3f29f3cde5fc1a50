/*
 * Drives the running game through its shop: the commodity store, the offer dialogs, missing gear,
 * slot boosts and the paid return in a mission. Each test starts a game of its own with InMainMenu
 * or Practising, grants what the case needs, then presses buttons by their visible text and reads
 * the result from ProfileManager or the active dialogs. Simulated time moves through Wait and the
 * WaitUntil family, so a press comes after a wait that lets the dialog appear. Amounts are
 * compared with a balance read beforehand, and callbacks append to a string, list or counter so
 * that a second call would show.
 */
using static Vaskel.Tests.WholeGame;
using StoreType = ModalDialog_PurchaseCommodity.StoreType;

namespace Vaskel.Tests.Store;

public class StoreTests
{
    static ProfileManager Profile => ProfileManager.Instance;

    /// <summary>
    /// Takes the first active shelf, so it throws if none is open; wait for one before reading it.
    /// </summary>
    static int Panels => Find.AllActive<OfferShelf>()[0].uiStackPanel!.Children.Length;

    [Fact]
    public void Every_section_fills_and_back_leads_out_step_by_step()
    {
        using var game = InMainMenu();
        game.Wait(1);
        // A snapshot of the enabled cameras, compared as a set at the end: a store that left one
        // on or switched one off after closing would fail there, whatever their order.
        var cameras = Camera.AllEnabled.ToHashSet();
        game.ClickOn(MenuOverlay_TopStrip.GetInstance()!.buttonCommodities!.GetUI()!);

        // The offers come last: the standing ones that were fetched before must not turn up among them.
        foreach (
            var (section, type) in new[]
            {
                ("Gold", StoreType.Hard),
                ("Cash", StoreType.Cash),
                ("Power-ups", StoreType.Consumables_All),
                ("Offers", StoreType.Offers),
            }
        )
        {
            game.Wait(0.5f);
            game.Press(section);
            // Exactly one active shelf means that the previous section has gone and the new one is
            // up, so Panels can't count the wrong one.
            game.WaitUntil(() => Find.AllActive<OfferShelf>().Count == 1);
            // Offers are counted against the scheduled events, since that section is filled from
            // them; the other three are counted against the list fetched for their type.
            if (type == StoreType.Offers)
                Assert.Equal(CardEventManager.Instance.ScheduledEventItems().Count, Panels);
            else
                Assert.Equal(ModalDialog_PurchaseCommodity.GetOfferList(type)!.Length, Panels);
            // Escape leaves the section but not the store, which is why the next section can be
            // pressed in the following round and the dialog is still active after the loop.
            game.Press(Key.Escape);
        }
        Assert.True(ModalDialog_PurchaseCommodity.GetIsDialogActive());
        game.ClickOn(MenuOverlay_TopStrip.GetBackButton()!);
        game.Wait(1);

        Assert.False(ModalDialog_PurchaseCommodity.GetIsDialogActive());
        Assert.Equal(cameras, Camera.AllEnabled.ToHashSet());
    }

    [Fact]
    public void Nobody_waits_for_the_price_of_a_product_that_the_shop_does_not_know()
    {
        using var game = InMainMenu();
        // Only a shop that is ready can tell an unknown product from one whose price is still on
        // its way.
        game.WaitUntil(() => IAPManager.CanUse);

        XUIPurchaseButton.SplitCommodity("IAP_Typo", out _, out _, out var text, out var isFetching, out _);

        Assert.Equal(("Unavailable", false), (text, isFetching));
    }

    [Fact]
    public void What_the_server_praises_has_a_badge()
    {
        using var game = InMainMenu();
        // The list alternates a price with a number that selects its badge, here 8 gold with "1"
        // and 22 gold with "0".
        MetaConstsManager.metaConsts.purchaseOverlays = ["commodityHard:8", "1", "commodityHard:22", "0"];

        ModalDialog_PurchaseCommodity.Show(StoreType.Cash, null, allowBackToMainStore: false);
        game.Wait(1);

        // The texts are sorted before they are compared, so this proves that exactly these two
        // badges are shown, but not which offer has which.
        Assert.Equal(
            ["Best\ndeal", "Great\ndeal"],
            Find.AllActive<XUIPurchaseButton>()
                .Where(static button => button.uiGridDiscount!.IsShown())
                .Select(static button => button.uiTextBlockDiscount!.Text)
                .Order()
        );
    }

    [Fact]
    public void Who_confirms_a_price_pays_it_who_cancels_keeps_his_gold_and_a_shortfall_leads_to_the_top_up()
    {
        using var game = InMainMenu();
        // Granting the difference brings the balance to exactly 30 whatever the profile started
        // with. The purchases then go 30 - 8 = 22 and 22 - 22 = 0, and the last one finds nothing
        // left.
        game.Grant($"commodityHard:{30 - Profile.Hard}");
        var cash = Profile.Cash;
        ModalDialog_PurchaseCommodity.Show(StoreType.Cash, null, allowBackToMainStore: false);
        game.Wait(1);

        game.Press("8");
        game.ConfirmPrice();
        game.TakeRewards();
        Assert.Equal((22, cash + 1000), (Profile.Hard, Profile.Cash));

        // Cancelling has to leave 22 gold, or the same offer couldn't be paid in full right
        // afterwards.
        game.Press("22", "Cancel");
        game.Wait(1.5f);
        Assert.Equal(22, Profile.Hard);
        game.Press("22");
        game.ConfirmPrice();
        game.TakeRewards();
        // The second purchase adds 3000 cash to the first 1000.
        Assert.Equal((0, cash + 4000), (Profile.Hard, Profile.Cash));

        // With 0 gold the price of 8 leads to the request for more gold instead of a confirmation,
        // and the cash stays as it was.
        game.Press("8");
        game.WaitForText("You need more gold");
        Assert.Equal(cash + 4000, Profile.Cash);
    }

    /// <summary>
    /// goldShort is added to the player's balance to form the price: 0 asks for all he has, 1 for
    /// one more than that. A null button stands for leaving with Escape.
    /// </summary>
    [Theory]
    [InlineData(0, "Make up", "paid")]
    [InlineData(1, "Make up", "cancelled")]
    [InlineData(0, null, "cancelled")]
    public void Gold_makes_up_for_what_is_missing_if_there_is_enough(int goldShort, string? button, string expected)
    {
        using var game = InMainMenu();
        // Both callbacks append, so calling one twice, or both, gives a text such as
        // "paidcancelled" that matches no expected value.
        var outcome = "";
        ModalDialog_PurchaseResource.Show(
            ["commodityCash:1250", "commoditySlowMo:many", "commodityEnergy:2", "commodityXP:777"],
            $"commodityHard:{Profile.Hard + goldShort}",
            () => outcome += "paid",
            () => outcome += "cancelled"
        );
        game.Wait(1);
        var figures = Find.Active<ModalDialog_PurchaseResource>()!.uiTextBlockCommodityItem;
        // Of the four commodities only two show a figure: 1250 with a thousands separator, and 2.
        // The amount "many" is no number, and commodityXP gets no visible figure either.
        Assert.Equal(["1,250", "2"], figures.Where(one => one.GetIsVisibleInHierarchy()).Select(one => one.Text));

        if (button == null)
            game.Press(Key.Escape);
        else
            game.Press(button);
        game.Wait(1);

        // When gold is short, the purchase already counts as cancelled, yet a modal stays open to
        // offer the way to the store. In the other cases nothing modal may remain.
        Assert.Equal((expected, goldShort > 0), (outcome, UIRoot.IsModalActive()));
        if (goldShort == 0)
            return;
        game.Press("Store");
        game.WaitForText("1.99 XTS");
    }

    [Fact]
    public void An_offer_that_was_taken_off_the_list_is_fetched_again()
    {
        using var game = InMainMenu();
        // The first visit lacks cash and the second doesn't, because the 50000 granted during the
        // first is still there. Both must show the 1,000 offer, although it is removed at the end
        // of each visit.
        for (var visit = 0; visit < 2; visit++)
        {
            ModalDialog_PurchaseCommodityLite.Show(ModalDialog_PurchaseCommodityLite.StoreType.Cash, needed: 50000);
            game.Wait(1);
            Assert.True(Shows("1,000"));
            Assert.True(Shows(visit == 0 ? "You need more cash" : "You have enough now"));
            game.Grant("commodityCash:50000");
            game.WaitForText("You have enough now");
            // Removal happens while the dialog is open and without a refresh on expiry, so only
            // the next Show can bring the offer back.
            DynamicOfferManager.Instance.RemoveActiveOffer("Cash1", expireRefresh: false);
            game.Press(Key.Escape);
            game.Wait(1);
        }
    }

    /// <summary>
    /// Both rows differ from the current offer of 1000 cash for 8 gold in one respect: the first
    /// shows a lower price, the second more goods. Either must stop the purchase.
    /// </summary>
    [Theory]
    [InlineData("commodityHard:5", "commodityCash:1000")]
    [InlineData("commodityHard:8", "commodityCash:2000")]
    public void Nobody_pays_another_price_or_gets_less_than_he_was_shown(string price, string goods)
    {
        using var game = InMainMenu(guided: false);
        game.Grant("commodityHard:10");
        var gold = Profile.Hard;
        // Opening the store once gets the offer loaded; without this visit there might be no Offer
        // to alter below.
        ModalDialog_PurchaseCommodity.Show(StoreType.Cash, null, allowBackToMainStore: true);
        game.Wait(1);
        game.Press(Key.Escape);
        var offer = DynamicOfferManager.Instance.Of("Cash1").Offer!;
        (offer.Cost, offer.Rewards) = (price, [goods]); // as it was before the tables changed

        // The button carries the amount alone, so "commodityHard:5" is pressed as "5".
        game.Press("Cash", price.Split(':')[1]);
        game.ConfirmPrice();
        game.WaitForText("The offer has changed");
        game.Press("Look again");
        game.Wait(1);
        // The refused purchase has cost nothing, and looking again has replaced the outdated
        // price. In the second row "5" was not on show before either, so there the unchanged gold
        // is what counts.
        Assert.Equal((gold, false), (Profile.Hard, Texts().Contains("5")));
        game.Press("8");
        game.ConfirmPrice();
        game.TakeRewards();

        Assert.Equal(gold - 8, Profile.Hard);
    }

    [Fact]
    public void A_power_up_that_is_bought_in_a_mission_can_be_used_at_once()
    {
        using var game = Practising();
        game.Grant("commodityCash:450");
        // Uses up the slow motion the player may already own, so that the count at the end comes
        // from this purchase alone.
        if (Profile.FindCard("commoditySlowMo") is { Value: > 0 } owned)
            game.Await(Profile.RequestConsume(owned.IID!, (int)owned.Value));
        // The cards were changed behind the mission's display, which has to be brought up to date
        // before the key is pressed.
        MenuMode_InGame.RefreshSlowMoUI();

        game.Press(Key.Digit1);
        game.Wait(1);
        game.Press("450");
        game.TakeRewards();
        // Escape closes the store and uncovers the dialog for using the power-up, whose Apply
        // button comes next.
        game.Press(Key.Escape);
        game.Press(TextManager.Msg("TX_POWERUP_UseDialog_Apply"));
        game.Wait(1);

        Assert.True(MenuMode_InGame.IsSlowMoActive());
        // Starting from none, two are left once one is in use, so the purchase for 450 has
        // delivered three.
        Assert.Equal(2, Profile.Commodity("commoditySlowMo"));
    }

    [Fact]
    public void A_fallen_player_can_pay_to_return_before_the_countdown_ends()
    {
        using var game = Practising();
        // Paying to return is tried under the arena's mission type, so the practice mission is
        // turned into one.
        Mission.missionData!.MissionType = MissionManager.arenaMissionType;
        MetaConstsManager.metaConsts.arenaModeRespawnPurchaseValidTime = float.MinValue; // this mission has no clock
        var (brain, gold) = (Player!.GetAIBrain()!, Profile.Hard);
        // Damage equal to the maximum health is enough to kill from any state of health.
        brain.HitBrain(new HitInfo { damage = brain.maxHealth });

        game.Wait(1);
        game.Press("Return now");
        // The limit of two seconds is part of the test: a player who merely waited for the
        // countdown would come back too late.
        game.WaitUntil(() => !brain.IsDead(), seconds: 2);

        Assert.Equal(gold - 3, Profile.Hard);
    }

    [Fact]
    public void Gear_that_is_tried_on_can_be_bought_once_its_region_is_reached()
    {
        const string vest = "gearVest02_1_1";
        using var game = InMainMenu();
        game.Grant("commodityCash:5000");
        // Notes at each closing of the dialog whether the vest is owned then: false after taking
        // it off, true after buying it. A callback that came before the card arrived would record
        // false.
        var ownedAtClose = new List<bool>();

        TryOn();
        Assert.False(Shows("Buy"));
        game.Press("Take it off");
        // The cash was there all along; the region is the only thing that changes between the two
        // tries, so it alone brings the Buy button.
        game.Grant("commodityVaskelRgn:1");
        TryOn();
        game.Press("Buy");
        game.TakeRewards();
        game.Wait(1);

        Assert.Equal([false, true], ownedAtClose);

        void TryOn()
        {
            game.Wait(1);
            ModalDialog_BuyMissingGear.Show(vest, () => ownedAtClose.Add(Profile.HasCard(vest)));
            game.Wait(1);
        }
    }

    /// <summary>
    /// secondsToLook is the pause before the first click on the rewards, secondsBetween the rhythm
    /// of the clicks after it; the rows cover fast, slow and late clicking.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(0, 1.2f)]
    [InlineData(2, 0.7f)]
    public void Who_clicks_once_too_often_through_what_he_has_bought_buys_no_other_but_can_a_moment_later(
        float secondsToLook,
        float secondsBetween
    )
    {
        using var game = InMainMenu(guided: false);
        game.Grant("commodityCash:5000");
        game.Wait(1);
        game.ClickOn(MenuOverlay_TopStrip.GetInstance()!.buttonCommodities!.GetUI()!);
        game.Wait(0.5f);
        game.Press("Offers", "900");
        game.WaitUntil(() => RewardsAreShown);
        var cash = Profile.Cash;
        game.Wait(secondsToLook);

        // The pointer stays where "900" was pressed, so once the rewards are gone the same click
        // would land on the store underneath.
        while (RewardsAreShown)
            ClickOn();
        ClickOn();
        // Only a loss would mean a purchase; the rewards themselves may have added cash, hence the
        // open upper end.
        Assert.InRange(Profile.Cash, cash, int.MaxValue);
        cash = Profile.Cash;
        // After a second's rest the same click is meant again and costs exactly 900. The 5000
        // granted at the start cover both purchases.
        game.Wait(1);
        ClickOn();
        game.Wait(1);
        Assert.Equal(cash - 900, Profile.Cash);

        void ClickOn()
        {
            game.ClickAt(Input.Pointer);
            game.Wait(secondsBetween);
        }
    }

    [Fact]
    public void A_slots_boost_is_unlocked_and_raised()
    {
        using var game = InMainMenu();
        game.Grant("commodityHard:100");
        var outcome = "";
        ModalDialog_PurchaseGoldSquare.Show(0, () => outcome += "upgraded", () => outcome += "cancelled");
        game.WaitForText("Unlock for a");

        foreach (var (button, level) in new[] { ("Buy", "Level 1"), ("Upgrade", "Level 2") })
        {
            game.Wait(0.5f);
            game.Press(button);
            game.Wait(0.5f);
            // Answers the confirmation if exactly one is open and goes on without it otherwise, so
            // the loop works for steps with and without a question.
            if (Find.AllActive<ModalDialog_PurchaseConfirmation>() is [var question])
                game.ClickOn(question.buttonPurchase!.GetUI()!);
            game.WaitUntil(() => Find.AllActive<ModalDialog_PurchaseGoldSquare>()[0].uiTextBlockLevel!.Text == level);
        }
        game.WaitForText("Next Boost 9.44%");
        game.Press(Key.Escape);
        game.Wait(1);

        // Two levels were gained but the callback has run once, and cancelling was not reported
        // although the dialog was left with Escape.
        Assert.Equal("upgraded", outcome);
    }

    [Fact]
    public void An_event_without_a_button_has_no_turn_in_the_top_strip()
    {
        using var game = InMainMenu(guided: false);
        // Gives the event metadata that leaves it without a button in the strip.
        CardEventManager.Instance.ScheduledEventItem("Changing")!.eventItem.metaData = "t:PackElite";
        var strip = Find.AllActive<XUICyclingOfferBanner>()[0];

        // Two turns are needed: with one, "Field pack" could appear merely because the other
        // event's turn was still to come.
        for (var turn = 0; turn < 2; turn++)
        {
            strip.ShowNext();
            game.Wait(1);
            Assert.True(Shows("Field pack"));
        }
    }

    [Fact]
    public void An_offer_dialog_always_gives_the_menus_back()
    {
        using var game = InMainMenu();
        game.Tolerate("Missing");
        // The callbacks add different amounts, so the total tells which of them ran: 10 is the
        // second call alone, 11 both, 12 the last one too.
        var closed = 0;
        var running = new OfferController.ItemData(CardEventManager.Instance.ScheduledEventItems()[0]);

        ModalDialog_DynamicOffer.Show(() => closed++, running, forcedPopup: false);
        ModalDialog_DynamicOffer.Show(() => closed += 10, running, forcedPopup: false);
        game.Wait(2);
        // A second Show while the dialog is open calls back at once and leaves the first dialog
        // standing, whose own callback comes with Escape.
        Assert.Equal((10, true), (closed, UIRoot.IsModalActive()));
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.Equal(11, closed);

        // With metadata that names something missing the dialog can't come up, but its caller must
        // still hear that it is over, and neither an open dialog nor the waiting display may stay
        // behind.
        running.meta = "fl:Missing";
        ModalDialog_DynamicOffer.Show(() => closed++, running, forcedPopup: false);
        game.WaitUntil(() => closed == 12);
        Assert.False(ModalDialog_DynamicOffer.IsOpen || WaitUIManager.Instance.GetIsWaiting());
    }
}
