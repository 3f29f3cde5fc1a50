/*
 * Covers the shop: goods for the game's currency, packs, energy, adverts and purchases with a
 * receipt. A receipt goes through PurchaseIntent, PurchaseRecord and PurchaseApply, in that order;
 * Buy runs all three and States reads the outcome of each from the miscPurchase card. Many
 * requests are accepted although they grant nothing, so tests compare amounts and states as well
 * as answers. Items such as "A", "Dear" and "Gold" come from the server's default files unless a
 * test writes its own.
 */
using static metaPurchaseState;

namespace Vaskel.GameServer.Tests;

public class ShopTests : ServerTest
{
    const string Gold = "commodityHard";

    [Fact]
    public async Task What_is_free_comes_once_and_a_weapon_is_sold_once()
    {
        var player = await NewPlayer("", "commodityHard:20", "commodityCash:5");

        await Granted(player.Ask("PurchaseItem", ["A"]));
        // Accepted, but without effect: the Value of 0 below means one card and no further copies
        // of it.
        await Granted(player.Ask("PurchaseItemMultiple", ["A"], [10]));
        await IsRefused(player.Ask("PurchaseItemMultiple", ["Dear"], [2]));
        await Granted(player.Ask("PurchaseItem", ["Dear"]));
        await IsRefused(player.Ask("PurchaseItem", ["Dear"]));
        await IsRefused(player.Ask("PurchaseItem", ["Late"]));

        // 20 - 9 = 11: only the single purchase of "Dear" was charged, and none of the refused
        // ones.
        Assert.Equal((0, 11), (player.Card("gearHeadA_1_1").Value, player.Amount(Gold)));
    }

    [Theory]
    [InlineData("commodityHard:1,200")]
    [InlineData("commodityHard:1 200")]
    [InlineData("commodityHard:1.0")]
    [InlineData("commodityHard:1:1")]
    [InlineData("commodityHard:3000000000")]
    [InlineData("commodityHard:-1")]
    [InlineData("commodityHard=1")]
    [InlineData("commodityHard")]
    public async Task Nothing_can_be_had_for_a_price_that_nobody_can_read(string price)
    {
        Server.Write(
            "files/Purchase.JSON",
            $$"""[{ "id": "Gun", "items": ["weaponPistol"], "costs": ["{{price}}"] }]"""
        );
        Server.Write(
            "files/Offers.JSON",
            $$"""[{ "id": "Cash", "kinds": ["Cash"], "cost": "{{price}}", "rewards": ["commodityCash:200"] }]"""
        );
        // More than the 1200 that "1,200" might be taken for, so a refusal there can't come from a
        // lack of gold. 3000000000 is above int.MaxValue, 2147483647.
        var player = await NewPlayer("", "commodityHard:2000");

        await IsRefused(player.Ask("PurchaseItem", ["Gun"]));
        Assert.NotNull((await player.Ask("OfferBuy", ["Cash"])).Error);

        Assert.Equal((2000, 0), (player.Amount(Gold), player.Amount("commodityCash")));
    }

    [Fact]
    public async Task Nobody_pays_for_goods_that_do_not_exist()
    {
        // One good and one misspelt item: the sale is refused as a whole, without handing over the
        // pistol or taking the gold.
        Server.Write(
            "files/Purchase.JSON",
            """[{ "id": "Guns", "items": ["weaponPistol", "weaponPistl"], "costs": ["commodityHard:9"] }]"""
        );
        Server.Write(
            "files/Offers.JSON",
            """[{ "id": "Cash", "kinds": ["Cash"], "cost": "commodityHard:3", "rewards": ["commodityCsh:200"] }]"""
        );
        var player = await NewPlayer("", "commodityHard:20");

        await IsRefused(player.Ask("PurchaseItem", ["Guns"]));
        // An offer whose reward the tables don't know can't even be looked at, let alone bought.
        await IsDeclined(player.Ask("Offer", ["Cash"]));
        await IsDeclined(player.Ask("OfferBuy", ["Cash"]));

        Assert.Equal(20, player.Amount(Gold));
    }

    [Fact]
    public async Task Each_pack_holds_what_its_preview_promises_of_the_cards_of_his_regions()
    {
        var player = await NewPlayer("", "commodityCash:300");

        var packs = (await Granted(player.Ask("PurchaseItemMultiple", ["Pack"], [10]))).Rewards;

        // The packs are keyed "1" to "10", in that order.
        Assert.Equal(Enumerable.Range(1, 10).Select(static number => $"{number}"), packs.Keys);
        Assert.All(
            packs.Values,
            static pack => Assert.Matches("^commodityXP:[3-5] gearVest_1_1:2 perkAim_1_1:1$", string.Join(' ', pack))
        );
        // 300 cash for ten packs is 30 each. The sums fit a reward of n counting as a card and n
        // copies: the first perkAim_1_1 becomes the card with 1 and nine more add 2 each, 19;
        // gearVest_1_1 gains 3 from each of ten packs, 30.
        Assert.Equal(
            (0, 30, 19),
            (player.Amount("commodityCash"), player.Amount("gearVest_1_1"), player.Amount("perkAim_1_1"))
        );
    }

    [Fact]
    public async Task An_events_pack_is_sold_while_the_event_runs_and_a_little_longer()
    {
        // Goes to 23:59 UTC of the next day. The extra day keeps the step forward even if the test
        // runs in the last minute of a day.
        Clock.Advance(WallClock.UtcNow.Date.AddDays(1).AddMinutes(-1) - WallClock.UtcNow + TimeSpan.FromDays(1));
        Server.Write("files/CardEventDefinitions.JSON", """[{ "friendlyID": "pack" }, { "friendlyID": "other" }]""");
        Server.Write(
            "files/CardEventSchedule.JSON",
            """
            [{ "friendlyID": "pack", "startDate": "2020-1-1", "durationHours": 12 },
             { "friendlyID": "other", "startDate": "2020-1-1", "durationHours": 12 }]
            """
        );
        var player = await NewPlayer("", "commodityCash:300");
        List<bool> sold = [];

        // The sales are tried at 23:59, 00:01, 12:01 and 12:16. The event runs for 12 hours from
        // midnight, so 12:01 is already past its end but still within the extra time, and 12:16 is
        // not.
        foreach (var minutes in (int[])[0, 2, 12 * 60, 15])
        {
            Clock.Advance(TimeSpan.FromMinutes(minutes));
            sold.Add((await player.Ask("PurchaseItem", ["Pack"])).Error == null);
        }

        Assert.Equal([false, true, true, false], sold);
    }

    [Fact]
    public async Task Energy_is_sold_by_the_unit_up_to_its_cap()
    {
        var player = await NewPlayer("", "commodityHard:100");

        await Granted(player.Ask("PurchaseEnergy", ["commodityEnergy"], [3]));
        // 11 would cost 22 gold at the price of 2 seen below, and 94 are left, so it is the cap
        // that refuses it.
        await IsRefused(player.Ask("PurchaseEnergy", ["commodityEnergy"], [11]));
        await IsRefused(player.Ask("PurchaseEnergy", ["commodityEnergy"], [-1]));
        await IsRefused(player.Ask("PurchaseEnergy", ["commodityCash"], [1]));

        // Three units on top of the ten that a new player has, for 6 gold.
        Assert.Equal((13, 94), (player.Amount("commodityEnergy"), player.Amount(Gold)));
    }

    [Fact]
    public async Task A_purchase_is_granted_once_whatever_restarts_and_repeats()
    {
        var player = await NewPlayer();
        // Declined because the product doesn't belong to this offer. The next line shows that an
        // offer for real money can't be had with OfferBuy either.
        await IsDeclined(player.Ask("PurchaseIntent", ["IAP_Small", "MuchGold"]));
        await IsRefused(player.Ask("OfferBuy", ["Gold"]));
        await Granted(player.Ask("PurchaseIntent", ["IAP_Large", "MuchGold"]));
        await Granted(player.Ask("PurchaseIntent", ["IAP_Small", "Gold"]));

        // Each step is sent, its rewards are collected, the server restarts and the same step is
        // sent again, as a game does that never got the answer. The repeat has to be accepted
        // without paying twice.
        foreach (
            var (type, texts) in new (string, string[])[]
            {
                ("PurchaseRecord", ["IAP_Small", "T1", ""]),
                ("PurchaseApply", ["T1"]),
            }
        )
        {
            await Granted(player.Ask(type, texts));
            await Granted(player.Ask("CollectRewards", u: [player.Card("miscPurchase").IID!]));
            Server.Stop();
            await Granted(player.Ask(type, texts));
        }

        Assert.Equal([Complete], States(player));
        Assert.Equal((10, 1), (player.Amount(Gold), player.Amount("commodityIAPsBought")));
    }

    [Fact]
    public async Task A_receipt_is_cancelled_without_its_intent_and_from_a_second_player_and_a_day_has_its_allowance()
    {
        var (first, second) = (await NewPlayer(), await NewPlayer());
        // No intent goes before it, so the record is accepted but ends as Cancelled, the first
        // state below.
        await Granted(first.Ask("PurchaseRecord", ["IAP_Small", "T0", ""]));
        await Buy(first, "T1");
        // The same transaction from a second player: his three requests are accepted, yet his gold
        // stays at 0.
        await Buy(second, "T1");
        Assert.Equal("GracefulFail:DailyLimit:1", (await first.Ask("PurchaseIntent", ["IAP_Small", "Gold"])).Error);
        await Granted(first.Ask("PurchaseRecord", ["IAP_Small", "T2", ""]));
        await Granted(first.Ask("Offer", ["Gold"])); // it stays in sight
        Clock.Advance(TimeSpan.FromDays(1));
        await Buy(first, "T3");

        // Written out because the base class has a property named Cancelled, which takes
        // precedence over the enum member from the static using.
        Assert.Equal([metaPurchaseState.Cancelled, Complete, metaPurchaseState.Cancelled, Complete], States(first));
        Assert.Equal((20, 0), (first.Amount(Gold), second.Amount(Gold)));
        await IsRefused(first.Ask("PurchaseRecord", ["IAP_Small", "a&b", ""]));
    }

    [Fact]
    public async Task Whoever_has_paid_gets_his_goods_however_long_his_game_was_away()
    {
        Server.Write("constants.json", """{ "purchaseMaxAge": 30 }""");
        var player = await NewPlayer();
        await Granted(player.Ask("PurchaseIntent", ["IAP_Small", "Gold"]));
        // One day more than purchaseMaxAge, so the intent is too old by that setting; the record
        // still finds it and succeeds.
        Clock.Advance(TimeSpan.FromDays(31));

        await Granted(player.Ask("PurchaseRecord", ["IAP_Small", "T1", ""]));

        Assert.Equal([Success], States(player));
    }

    [Fact]
    public async Task Two_products_can_not_be_had_on_a_day_that_allows_one()
    {
        var player = await NewPlayer();
        await Granted(player.Ask("PurchaseIntent", ["IAP_Small", "Gold"]));
        // Both intents are accepted, since nothing has been bought yet that day. The allowance is
        // checked again when the receipts come in, and the second is cancelled.
        await Granted(player.Ask("PurchaseIntent", ["IAP_Large", "MuchGold"]));

        await Granted(player.Ask("PurchaseRecord", ["IAP_Small", "T1", ""]));
        await Granted(player.Ask("PurchaseRecord", ["IAP_Large", "T2", ""]));

        Assert.Equal([Success, metaPurchaseState.Cancelled], States(player));
    }

    [Fact]
    public async Task A_purchase_that_waits_for_approval_outlasts_another()
    {
        // Set before the first request starts the server. With an allowance of one, the second
        // receipt would be cancelled.
        Server.Options.Limits.PurchasesADay = 2;
        var player = await NewPlayer();
        await Granted(player.Ask("PurchaseIntent", ["IAP_Small", "Gold"]));
        await Granted(player.Ask("PurchaseIntent", ["IAP_Large", "MuchGold"]));
        Assert.Equal([Intent], States(player)); // the game takes a second one for an error

        // The receipts come in for both intents, although the card shows only one of them.
        foreach (var (product, transaction) in ((string, string)[])[("IAP_Large", "T1"), ("IAP_Small", "T2")])
        {
            await Granted(player.Ask("PurchaseRecord", [product, transaction, ""]));
            await Granted(player.Ask("PurchaseApply", [transaction]));
        }

        // 10 from "Gold" and 500 from "MuchGold".
        Assert.Equal(510, player.Amount(Gold));
    }

    [Fact]
    public async Task Adverts_pay_while_there_are_views_in_hand_and_left_that_day()
    {
        // Starts at midnight UTC, so that the steps below fall on known days.
        Clock.Advance(WallClock.UtcNow.Date.AddDays(1) - WallClock.UtcNow);
        var player = await NewPlayer();
        List<int> paid = [];

        // Adverts are watched until one fails, at 00:00, 10:00, 15:00, 20:00 and 01:00 of the next
        // day. At most two are in hand at a time and five pay in a day: 2 + 2 + 1 leaves none for
        // 20:00, and the new day starts again with 2.
        foreach (var hours in (int[])[0, 10, 5, 5, 5])
        {
            Clock.Advance(TimeSpan.FromHours(hours));
            paid.Add(0);
            while ((await player.Ask("Advert", ["Gold"])).Error == null)
                paid[^1]++;
        }

        Assert.Equal([2, 2, 1, 0, 2], paid);
        await IsDeclined(player.Ask("Advert", ["MissionRetry"]));
    }

    [Fact]
    public async Task Goods_that_are_paid_for_wait_while_the_tables_lack_them()
    {
        const string Cards = "files/AllTheCards2.JSON";
        Server.Change("files/Offers.JSON", "\"rewards\": [\"commodityHard:10\"]", "\"rewards\": [\"weaponPistol\"]");
        var player = await NewPlayer();
        await Granted(player.Ask("PurchaseIntent", ["IAP_Small", "Gold"]));
        await Granted(player.Ask("PurchaseRecord", ["IAP_Small", "T1", ""]));
        Server.Stop();
        // Only the card table loses the weapon; the offer still names it, and the purchase is
        // already recorded.
        Server.Change(Cards, "\"weaponPistol\"", "\"weaponSabre\"");
        await player.LogIn();
        await IsDeclined(player.Ask("PurchaseApply", ["T1"]));
        Server.Stop();
        Server.Change(Cards, "\"weaponSabre\"", "\"weaponPistol\"");
        await player.LogIn();

        // The same transaction as the declined one: the failed attempt must not have used it up.
        await Granted(player.Ask("PurchaseApply", ["T1"]));

        Assert.NotNull(player.Card("weaponPistol"));
    }

    [Fact]
    public async Task Views_that_a_player_is_given_pay_too_and_are_used_up()
    {
        // At midnight the whole day's allowance is left and the day can't change during the loop.
        Clock.Advance(WallClock.UtcNow.Date.AddDays(1) - WallClock.UtcNow);
        var player = await NewPlayer("", "commodityTHard:2");

        var paid = 0;
        while ((await player.Ask("Advert", ["Gold"])).Error == null)
            paid++;

        Assert.Equal((4, 0), (paid, player.Amount("commodityTHard"))); // two that the card had made, and two gifts
    }

    /// <summary>
    /// Succeeds when all three requests are accepted, which also holds for a purchase that ends as
    /// cancelled. Callers have to look at States or at the amounts.
    /// </summary>
    static async Task Buy(RawClient player, string transaction)
    {
        await Granted(player.Ask("PurchaseIntent", ["IAP_Small", "Gold"]));
        await Granted(player.Ask("PurchaseRecord", ["IAP_Small", transaction, ""]));
        await Granted(player.Ask("PurchaseApply", [transaction]));
    }

    /// <summary>
    /// One entry for each purchase on the card, in the order the card keeps them. The card and its
    /// list have to exist.
    /// </summary>
    static IEnumerable<metaPurchaseState> States(RawClient player) =>
        player.Card("miscPurchase").GenericIntA!.Select(static state => (metaPurchaseState)state);
}
