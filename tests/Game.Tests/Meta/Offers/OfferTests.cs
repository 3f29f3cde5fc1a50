/*
 * Drives offers, card packs and supply drops through a whole running game. The usual path is to
 * ask for an offer by its kind with Ask, show it with PresentOffer or
 * ModalDialog_DynamicOffer.Show, press the buttons, and compare the profile and the stored offer
 * afterwards. Offers, Drops and Profile look their Instance up at each use, so they don't hold on
 * to a manager from before a restart. What a restart is meant to carry over has to be in place
 * before Restart is called, which also switches the tutorial off again.
 */
using static DynamicOfferManager.PresentOfferResultType;
using static Vaskel.Tests.WholeGame;
using Result = DynamicOfferManager.PresentOfferResultType;

namespace Vaskel.Tests.Meta;

public class OfferTests
{
    /// <summary>
    /// Time enough for one kind to be granted after another: DieRifle is declined right after
    /// DieAmmo, but granted when this much time has gone by. It is far shorter than the 24 hours
    /// for which DieAmmo's offer stands.
    /// </summary>
    static readonly TimeSpan Cooldown = TimeSpan.FromMinutes(61);

    static DynamicOfferManager Offers => DynamicOfferManager.Instance;

    static LootDropManager Drops => LootDropManager.Instance;

    static ProfileManager Profile => ProfileManager.Instance;

    [Fact]
    public void A_lost_mission_brings_an_offer_whose_button_buys_it_once()
    {
        using var game = InFirstMission();
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, "DieAmmo")); // he has yet to learn the power-ups
        TutorialManager.Instance.enableTutorial = false;
        Mission.OnMissionTimeout();
        game.WaitForText("No, thanks");
        game.Wait(1);
        // The test doesn't lay down which kind a lost mission brings; it takes the one kind that
        // now holds an offer, and fails if there are two.
        var kind = Assert.Single(Offers.Kinds, static kind => kind.Value.Offer != null).Key;
        var offer = Offers.Of(kind).Offer!;
        var (gold, slowMotions) = (Profile.Hard, Profile.Commodity("commoditySlowMo"));
        // An offer of 24 hours shows 23h as soon as its first moment has passed. The message lists
        // the texts on the screen if that one is missing.
        Assert.True(Shows("23h"), string.Join('|', Texts()));

        game.Press("Buy");
        game.ConfirmPrice();
        game.WaitUntil(() => Find.Active<ModalDialog_CardReward>() != null);

        // The gold spent is written the way the tables write a price, so currency and amount are
        // compared in one go. Both sides work with differences, because the player already owned
        // some of each.
        Assert.Equal(
            (offer.Cost, 5),
            ($"commodityHard:{gold - Profile.Hard}", Profile.Commodity("commoditySlowMo") - slowMotions)
        );
        // With the cooldown over, another refusal can't come from the pause between two offers; it
        // has to come from the kind itself, which has been bought.
        Restart(game, Cooldown);
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, kind));
    }

    [Fact]
    public void A_clock_that_was_ahead_keeps_no_offers_away()
    {
        using var game = InMainMenu(guided: false);
        game.Tolerate("No season ends"); // the server doubts the clock
        game.JumpClock(TimeSpan.FromDays(60));
        Assert.Equal(Successful, Ask(game, "DieAmmo"));
        // The offer was granted 60 days ahead, so the times stored with it now lie far in the
        // future.
        game.JumpClock(TimeSpan.FromDays(-60));

        Restart(game, Cooldown);

        Assert.Equal(Successful, Ask(game, "DieRifle"));
        // If the stored time were kept as it was, the kind would rest for some 60 days more. Less
        // than 10 shows that it was brought back to the server's time.
        Assert.True(Offers.Of("DieAmmo").RestsUntil < Profile.GetServerTime() + TimeSpan.FromDays(10));
    }

    [Fact]
    public void An_offer_whose_price_has_changed_is_there_again_at_the_new_one()
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(Successful, Ask(game, "DieAmmo"));
        // Has to be read before Cost is overwritten, because the stored offer is changed in place.
        var price = Offers.Of("DieAmmo").Offer!.Cost;
        Offers.Of("DieAmmo").Offer!.Cost = "commodityHard:4"; // as it was before the tables changed
        Offers.PresentOffer(new("DieAmmo", Offers.Of("DieAmmo").Offer!), null);

        game.Press("4");
        game.WaitForText("The offer has changed");
        game.Press("Look again");

        // Looking again has to replace the stored 4 with the price from the tables, and the offer
        // has to be available with it.
        game.WaitUntil(
            () => Offers.IsAvailable("DieAmmo", out _) && Offers.Of("DieAmmo").Offer!.Cost == price,
            seconds: 5
        );
    }

    [Fact]
    public void A_bought_offer_announces_only_the_cards_that_are_new()
    {
        using var game = InMainMenu();
        game.Grant("commodityHard:500");
        game.Grant("weaponAutomaticR1"); // as everybody has who is asked for a shotgun
        CardUIStateManager.Instance.PrepareForCardRewards(); // an old snapshot, in which the pistol is missing
        var offer = AskForStarter(game)!;
        game.Grant("weaponPistolR1");
        Offers.Of(offer.metaType).Offer!.Rewards = []; // so that it isn't withdrawn for the pistol
        Offers.PresentOffer(offer, null);
        // Collects the headings of the dialogs for new cards while the rewards are taken. A set,
        // because the callback can meet the same dialog more than once.
        var announced = new HashSet<string>();

        Buy(game, "100");
        game.TakeRewards(() => announced.Add(Find.Active<ModalDialog_NewItem>()?.uiTextBlockInfoHeader!.Text ?? ""));

        // Goes through the offer's rewards and keeps those whose names were announced, so the
        // result follows the order of the offer. The pistol was granted after the snapshot; it
        // would be announced as new if buying relied on the old one.
        Assert.Equal(
            ["weaponPremiumRifleR1", "weaponShotgunR1"],
            offer.rewards.Where(weapon => announced.Contains(TextManager.Msg($"TX_WeaponName_{weapon}")))
        );
        game.WaitUntil(() => !ModalDialog_DynamicOffer.IsOpen);
    }

    [Fact]
    public void A_boss_that_is_lost_brings_an_offer_on_the_story_board_which_can_be_declined_and_bought()
    {
        using var game = In(CampaignMission.All.First(mission => mission.Row.storyBossName is { Length: > 0 }));
        game.Grant("commodityHard:100");
        var gold = Profile.Hard;
        Mission.OnMissionTimeout();
        game.WaitFor(MenuController.MenuModes.storyBoard);
        // The condition does the work here: about once a second it presses Escape to get on
        // through the story, until the offer has been granted.
        game.WaitUntil(() =>
        {
            game.Press(Key.Escape);
            game.Wait(1);
            return Offers.IsAvailable("DieRifleBoss", out _);
        });
        game.WaitForText("Tarnholt Regent");
        // Declining leads on to the next screen and uses nothing up, so the same stored offer can
        // be presented again below and bought.
        game.Press("Not yet");
        game.WaitFor(MenuController.MenuModes.missionComplete);
        game.Wait(1);

        var closed = false;
        Offers.PresentOffer(new("DieRifleBoss", Offers.Of("DieRifleBoss").Offer!), () => closed = true);
        game.WaitForText("Tarnholt Regent");
        Buy(game, "90");
        game.TakeRewards();

        game.WaitUntil(() => closed);
        Assert.Equal(gold - 90, Profile.Hard);
        Assert.NotNull(Profile.FindCard("weaponPremiumRifleR1"));
    }

    [Fact]
    public void A_story_with_an_offer_that_comes_between_two_screens_leads_back()
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(Successful, Ask(game, "DieRifleBoss"));
        Offers.PresentOffer(new("DieRifleBoss", Offers.Of("DieRifleBoss").Offer!), null);
        game.WaitForText("Tarnholt Regent");

        game.Press("Not yet");

        // No mission has been played here, so the story has to return to the menu it was opened
        // from.
        game.WaitFor(MenuController.MenuModes.mainMenu);
    }

    [Fact]
    public void An_offered_card_opens_its_preview_and_leaves_the_buttons_free()
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(Successful, Ask(game, "DieHandgun"));
        Offers.PresentOffer(new("DieHandgun", Offers.Of("DieHandgun").Offer!), null);

        game.Press("Button: CardPreview");
        game.WaitUntil(() => Find.Active<ModalDialog_FullScreenCard>() != null, seconds: 5);
        // Gives the preview time to settle before Escape; once it has closed, the offer's own
        // button has to take a press again.
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitUntil(() => Find.Active<ModalDialog_FullScreenCard>() == null, seconds: 5);
        game.Press("No, thanks");

        game.WaitUntil(() => !ModalDialog_DynamicOffer.IsOpen, seconds: 5);
    }

    [Theory]
    [InlineData("Buy", 20)]
    [InlineData("Cancel", 0)]
    public void An_offer_for_real_money_closes_when_the_shop_has_answered(string answer, int gained)
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(Successful, Ask(game, "Hard1"));
        var offer = new OfferController.ItemData("Hard1", Offers.Of("Hard1").Offer!) { meta = "fl:Offer,fs:Cards" };
        var (gold, closed) = (Profile.Hard, false);
        Offers.PresentOffer(offer, () => closed = true);

        game.Press("1.99 XTS");
        game.Answer(answer);
        // The callback and the gold needn't come in the same frame, so both are waited for. On
        // Cancel the gold is right from the start, and closing decides.
        game.WaitUntil(() => closed && Profile.Hard == gold + gained);

        // A sale marks the offer as purchased and takes it away, so 20 gives true and false; a
        // cancelled one gives false and true and can still be bought.
        Assert.Equal((gained > 0, gained == 0), (offer.purchased, Offers.IsAvailable("Hard1", out _)));
    }

    [Fact]
    public void An_offer_waits_for_its_turn_outlasts_a_restart_and_runs_out()
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, "Nothing for this"));
        Assert.Equal(Successful, Ask(game, "DieAmmo"));
        // Not because of its own kind, but because DieAmmo was granted just before.
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, "DieRifle"));

        Restart(game, Cooldown);
        // The small letters are deliberate: a kind is found whatever its case.
        Assert.True(Offers.IsAvailable("dieammo", out var until));
        // 24 hours less the 61 minutes of the cooldown leave 22.98, which is within the tolerance.
        Assert.Equal(23, (until - Profile.GetServerTime()).TotalHours, 0.1);
        // While the offer stands, four requests are declined and the fifth is granted. Ask waits
        // for each answer, so the requests are counted one after the other.
        Assert.Equal(
            [.. Enumerable.Repeat(DeclinedDueToExistingActiveOffer, 4), Successful],
            Enumerable.Range(0, 5).Select(_ => Ask(game, "DieAmmo")).ToList()
        );

        Restart(game, TimeSpan.FromHours(24));
        Assert.False(Offers.IsAvailable("DieAmmo", out _));
        // An offer that has run out leaves its kind resting, though other kinds can be granted at
        // once.
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, "DieAmmo"));
        Assert.Equal(Successful, Ask(game, "DieRifle"));
    }

    [Fact]
    public void An_offer_that_was_sold_as_the_game_was_cut_off_is_not_on_sale_again()
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(Successful, Ask(game, "DieAmmo"));
        var offer = Offers.Of("DieAmmo").Offer!;
        // Buys through the profile and not through the dialog, so the sale is made but the steps
        // the dialog takes after it are missing when the game restarts.
        game.Await(Profile.RequestOfferBuy(offer.ID!, offer.Cost!));
        Restart(game, Cooldown);

        ModalDialog_PurchaseCommodity.Show(ModalDialog_PurchaseCommodity.StoreType.Offers, null, true);
        // The pack shows that the store has filled its list; without this wait, the missing offer
        // would prove nothing.
        game.WaitForText("Field pack");

        Assert.False(Shows("Resupply"));
    }

    [Fact]
    public void Damaged_and_repeated_records_are_skipped_and_an_owned_weapon_withdraws_its_offer()
    {
        using var game = InMainMenu();
        game.Tolerate("A stored offer");
        Assert.NotNull(AskForStarter(game));
        var stored = PlayerPrefsHelper.ReadString("ActiveOffers", "");
        // A has a value that can't be read, the third record has no key, and the starter offer,
        // the one good record, comes twice.
        PlayerPrefsHelper.WriteString("ActiveOffers", $"k:A,v:?;k:B,v:e30=;v:e30=;{stored};{stored}");
        PlayerPrefsHelper.WriteString("LastOfferTime", "-1");

        Offers.LoadOfferData();

        // A and the record without a key are gone, and the repeated one is kept once. B does hold
        // an offer, but one that can't be had.
        Assert.Equal(
            ["B", "StarterWeaponPack4"],
            Offers.Kinds.Where(static kind => kind.Value.Offer != null).Select(static kind => kind.Key).Order()
        );
        Assert.False(Offers.IsAvailable("B", out _));
        game.Grant("weaponPistolR1");
        // Owning a weapon from the offer makes it invalid; this call is what withdraws it.
        Offers.ExpireInvalidOffers();
        Assert.False(Offers.IsAvailable("StarterWeaponPack4", out _));
    }

    [Fact]
    public void A_card_pack_gives_what_its_preview_promises()
    {
        using var game = InMainMenu();
        game.Grant("commodityCash:1000");
        var pack = new OfferController.ItemData(CardEventManager.Instance.GetEventItemFromPurchaseID("buyPackField")!);
        var promised = GachaManager.Instance.Get("packField")!.totalCards;
        ModalDialog_DynamicOffer.Show(null, pack, forcedPopup: false);
        game.WaitForText("Field pack");
        Assert.Contains($"{promised}", Texts());

        game.Press("Buy");
        game.WaitUntil(() => pack.purchased);

        // Flattened to a single chest, so that cards from several chests are added up together;
        // Single fails if more than one list comes back.
        var given = MenuMode_Helpers.GetVeryRawRewardsTable(flattenToSingleChest: true)!.Values.Single();
        // A reward with a cardCount below zero counts as none, so it can't lower the sum.
        Assert.Equal(promised, given.Sum(reward => Math.Max(0, new FriendlyIDData(reward).cardCount)));
    }

    [Fact]
    public void The_graph_of_a_layout_from_the_server_brings_in_the_lines_of_an_offer_one_by_one()
    {
        using var game = InMainMenu();
        var pack = CardEventManager.Instance.GetEventItemFromPurchaseID("buyPackField")!;

        ModalDialog_DynamicOffer.Show(null, new(pack), forcedPopup: false);

        // The first line has to be growing while the last is still at nothing, which shows that
        // they come one by one; then both have to reach full size. The patterns need at least two
        // lines, so an empty list matches neither.
        game.WaitUntil(() => Sizes() is [> 0, .., 0]);
        game.WaitUntil(() => Sizes() is [1, .., 1]);

        // The lines are the children of the element that the graph belongs to. An offer without a
        // graph adds none.
        static float[] Sizes() =>
            [
                .. from offer in Find.AllActive<OfferController>()
                from line in offer.SceneObject.GetBelow<Ulvar.GraphController>()?.Get<UIElement>()?.Children ?? []
                select line.Scale.X,
            ];
    }

    [Fact]
    public void A_pack_on_show_runs_out_at_its_hour_and_the_next_takes_its_place()
    {
        using var game = InMainMenu();
        var first = CardEventManager.Instance.ScheduledEventItem("Changing")!;
        ModalDialog_DynamicOffer.Show(null, new(first), forcedPopup: false);
        game.WaitForText("Card pack");

        // Worked out from the server's time, and one second past the end, so that the next pack
        // has surely begun.
        game.MoveClock(first.endTime - Profile.GetServerTime() + TimeSpan.FromSeconds(1));

        game.WaitForText("Unavailable");
        Assert.NotEqual(first.eventItem, CardEventManager.Instance.ScheduledEventItem("Changing")!.eventItem);
    }

    [Fact]
    public void Packs_take_turns_in_the_top_strip_and_keep_their_buttons_until_the_players_cards_change()
    {
        using var game = InMainMenu(guided: false);
        var turns = new List<OfferController>();
        WatchTurns(4);
        // Two packs by turns give a, b, a, b. The controllers themselves are compared, so a panel
        // built anew for each turn would fail.
        Assert.Equal(turns[..2], turns[2..]);

        game.Grant("commodityCash:1");
        WatchTurns(5);

        // The grant changes the player's cards, so the fifth turn has to show a panel that wasn't
        // among the first four, even if its pack is the same.
        Assert.DoesNotContain(turns[4], turns[..4]);

        // Count is the total in turns and not a number to add: after four, WatchTurns(5) waits for
        // one more. A panel is added when it differs from the last one, so it counts once however
        // many frames it stays, and the gaps between panels are passed over. Two panels shown at
        // once make SingleOrDefault throw.
        void WatchTurns(int count) =>
            game.WaitUntil(
                () =>
                {
                    var shown = Find.AllActive<OfferController>().SingleOrDefault(each => each.GetUIRoot()!.IsShown());
                    if (shown != null && shown != turns.LastOrDefault())
                        turns.Add(shown);
                    return turns.Count == count;
                },
                seconds: 60
            );
    }

    [Fact]
    public void A_panel_leaves_the_store_when_its_offer_is_bought()
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(Successful, Ask(game, "DieAmmo"));
        ModalDialog_PurchaseCommodity.Show(ModalDialog_PurchaseCommodity.StoreType.Offers, null, true);
        game.WaitForText("Field pack");
        game.Wait(1);
        var panel = Find.AllActive<OfferController>()
            .Single(each =>
                each.GetUIRoot()!.Skin == "Supplies" && each.SceneObject.GetBelow<XUIFullScreenCard>() != null
            );

        // The button is found through its panel, so the click can't land on the same button of
        // another one.
        game.ClickOn(panel.GetUIRoot()!.GetFirstBinding("PURCHASE")!);
        game.ConfirmPrice();

        game.WaitUntil(() => !panel.Alive());
        // An absolute amount: it changes with the gold a new player has and with the price of
        // DieAmmo's offer.
        Assert.Equal(15, Profile.Hard);
    }

    [Fact]
    public void Supply_drops_arrive_while_the_game_is_closed_and_stop_at_two()
    {
        using var game = InMainMenu();
        BeginDrops(game);

        game.Restart(after: TimeSpan.FromDays(1));
        game.WaitForControl();
        game.QuitToMainMenu();

        game.WaitUntil(() => Drops.GetChestCount() == 2);
        // Two drops are the most that wait. Another hour may change neither their number nor the
        // version, which would give away an update that added nothing.
        var version = Drops.GetDataVersion();
        game.MoveClock(TimeSpan.FromHours(1));
        game.Wait(1);
        Assert.Equal((2, version), (Drops.GetChestCount(), Drops.GetDataVersion()));
    }

    [Fact]
    public void The_epic_drop_comes_on_its_count_and_is_followed_by_an_offer()
    {
        using var game = InMainMenu(guided: false);
        BeginDrops(game);
        // Each round collects one normal drop and moves the clock just past the next. With two
        // left until the epic one, two normal ones are collected and the third is epic.
        for (var left = Drops.GetDropsUntilEpic(); left > 0; left--)
        {
            Assert.Equal([LootDropManager.ChestType.Normal], Drops.GetChests());
            var collected = false;
            Collect(() => collected = true, until: () => collected);
            game.MoveClock(Drops.GetTimeUntilNextDrop() + TimeSpan.FromSeconds(1));
            game.WaitUntil(() => Drops.GetChestCount() == 1);
        }
        Assert.Equal([LootDropManager.ChestType.Epic], Drops.GetChests());
        var ends = 0;

        Collect(() => ends++, until: () => ModalDialog_DynamicOffer.IsOpen);
        game.WaitForText("A second crate");
        // The offer has opened, but whoever started the collecting mustn't hear of its end until
        // the offer is closed as well.
        Assert.Equal(0, ends);
        game.Press("No, thanks");

        game.WaitUntil(() => ends == 1);

        // Starts collecting and clicks its way through the dialogs until the condition holds. The
        // condition is checked before each click, so that Escape doesn't close the offer it waits
        // for. Rewards are clicked away, and other dialogs get Escape. After 200 tries, half a
        // second apart, it fails with the texts on the screen.
        void Collect(Action done, Func<bool> until)
        {
            Drops.Collect(done);
            for (var clicks = 0; !until(); clicks++)
            {
                Assert.True(clicks < 200, string.Join('|', Texts()));
                if (Find.Active<ModalDialog_CardReward>() != null)
                    game.ClickAt(new Vector2(900, 20));
                else if (Find.Active<ModalDialogPrefabBase>() != null)
                    game.Press(Key.Escape);
                game.Wait(0.5f);
            }
        }
    }

    [Fact]
    public void The_survey_lists_the_offers_of_a_kind_and_begins_again()
    {
        using var game = InMainMenu(guided: false);
        Assert.Equal(Successful, Ask(game, "DieAmmo"));

        ModalDialog_DynamicOffer.Show(
            null,
            new("DieAmmo", new() { ID = "None", Meta = "fl:OfferSurvey,fs:Cards" }),
            false
        );

        game.WaitForText("DieAmmo:2");
        Assert.True(Shows("commodityArmorPierce:5"));
        // The first offer coming up after the second shows that the survey has begun again.
        game.WaitForText("DieAmmo:1");
    }

    [Fact]
    public void Leaving_schedules_the_reminders()
    {
        using var game = InMainMenu();
        BeginDrops(game);
        var asked = false;
        UlvarNotificationManager.Instance!.ShowAskPermissionNativeDialog(1, (_, _) => asked = true);
        game.WaitUntil(() => asked);
        // Leaves the energy exactly 6 short of its cap, with nothing in store and production
        // starting now, so that the time until it is full can be worked out.
        var energy = Profile.FindCard("commodityEnergy")!;
        (energy.Value, energy.ValueStore, energy.LastCollectTime) = (
            energy.Definition()!.produceCap - 6,
            0,
            new(Profile.GetServerTime())
        );

        // Losing the focus is what counts as leaving, so the notices are read after this.
        game.SetFocus(false);

        var notices = ((LocalNotifier)UlvarNotificationManager.Instance.Notifier).Scheduled;
        Assert.Equal(Drops.GetTimeUntilNextDrop().TotalSeconds, SecondsTo("TX_NOTIF_LootDrop_Body"), 2.0);
        // The rate is per day: at 144 a day, 6 would take an hour, or 3600 seconds. The 2 seconds
        // of tolerance are for the time that passes during the test.
        Assert.Equal(
            6 / energy.Definition()!.produceRate * TimeSpan.SecondsPerDay,
            SecondsTo("TX_NOTIF_EnergyRestored"),
            2.0
        );
        Assert.Equal(3 * TimeSpan.SecondsPerDay, SecondsTo("TX_NOTIF_Comeback_Days"), 2.0);

        // Finds a notice by its translated text; Single also fails if the same reminder was
        // scheduled twice.
        double SecondsTo(string key) => notices.Single(notice => notice.Text == TextManager.Msg(key)).Seconds;
    }

    /// <summary>For a sum of gold that the game asks about once more.</summary>
    static void Buy(WholeGame game, string price)
    {
        game.Press(price);
        game.WaitForText("Spend it?");
        game.Wait(1);
        game.ClickOn(Find.Active<ModalDialog_PurchaseConfirmation>()!.buttonPurchase!.GetUI()!);
    }

    /// <summary>
    /// The request is answered later, and until then there are no drops to count, so this waits
    /// until they are active.
    /// </summary>
    static void BeginDrops(WholeGame game)
    {
        Profile.RequestUpdateLootDrop(-1);
        game.WaitUntil(() => Drops.GetIsActive());
    }

    /// <summary>
    /// The tutorial has to be switched off after the restart and not before it, on the manager that
    /// is then in use. While it is on, requests for offers are declined.
    /// </summary>
    static void Restart(WholeGame game, TimeSpan after)
    {
        game.Restart(after);
        TutorialManager.Instance.enableTutorial = false;
    }

    /// <summary>
    /// The answer may be null when there is no offer. The list tells that apart from no answer yet,
    /// which a plain variable couldn't.
    /// </summary>
    static OfferController.ItemData? AskForStarter(WholeGame game)
    {
        var answers = new List<OfferController.ItemData?>();
        Offers.RequestStarterOffer((offer, _) => answers.Add(offer));
        game.WaitUntil(() => answers.Count > 0);
        return answers.Single();
    }

    /// <summary>
    /// Runs the request as a coroutine and steps the game until it has answered. Only the verdict
    /// is returned; a granted offer is read from Offers.Of(kind).
    /// </summary>
    static Result Ask(WholeGame game, string kind)
    {
        Result? result = null;
        Offers.StartCoroutine(Offers.RequestOffer(kind, (_, answer) => result = answer));
        game.WaitUntil(() => result != null);
        return result!.Value;
    }
}
