/*
 * Tests the offers made to a player and the supply drops that fill with time. An offer goes
 * through two requests: Offer picks one and records it for the player, and OfferBuy sells it while
 * that record holds. Drops live in the slots of one card, which UpdateLootDrop both refills and
 * opens, so each step of that test depends on the ones before it.
 */
namespace Vaskel.GameServer.Tests;

public class OfferTests : ServerTest
{
    [Fact]
    public async Task An_offer_is_sold_only_to_whom_it_was_made_and_once()
    {
        var player = await NewPlayer("", "commodityHard:20");
        await IsDeclined(player.Ask("OfferBuy", ["Help"]));
        Assert.Equal("Help", await Offered(player, "Lost", "Gun"));
        // The offer must outlive the server, so it cannot be held in memory alone.
        Server.Stop();

        await Granted(player.Ask("OfferBuy", ["Help"]));

        await IsDeclined(player.Ask("OfferBuy", ["Help"]));
        await IsDeclined(player.Ask("Offer", ["Lost", "Gun"]));
        Assert.Equal((19, 7), (player.Amount("commodityHard"), player.Amount("commoditySlowMo")));
        // Cash was never offered and is still sold, twice, so the rule binds only some of the
        // goods.
        await Granted(player.Ask("OfferBuy", ["Cash"]));
        await Granted(player.Ask("OfferBuy", ["Cash"]));
    }

    [Theory]
    [InlineData(125, true)]
    [InlineData(135, false)]
    public async Task An_offer_lasts_its_hours_and_a_few_minutes(int minutes, bool isSold)
    {
        var player = await NewPlayer("", "commodityHard:20");
        Assert.Equal("Gun", await Offered(player, "Lost"));

        Clock.Advance(TimeSpan.FromMinutes(minutes));

        Assert.Equal(isSold, (await player.Ask("OfferBuy", ["Gun"])).Error == null);
    }

    /// <summary>
    /// Gun comes first for a new player, as the test above shows. Here it is passed over without
    /// being named as skipped.
    /// </summary>
    [Fact]
    public async Task Nobody_is_offered_a_weapon_that_he_has() =>
        Assert.Equal("Help", await Offered(await NewPlayer("", "weaponPistol"), "Lost"));

    [Fact]
    public async Task Supply_drops_stop_at_two_start_again_when_one_is_opened_and_every_fifth_is_epic()
    {
        var player = await NewPlayer();
        // An index of -1 opens nothing and only brings the slots up to date; 0 or 1 opens that
        // slot.
        await Drops(player, -1, afterSeconds: 0, [1, 0]);
        await Drops(player, -1, afterSeconds: 5000, [1, 1]);
        // The slots were full, so these 5000 seconds earn nothing, and waiting begins anew with
        // the opening.
        await Drops(player, 1, afterSeconds: 5000, [1, 0]);
        await IsRefused(player.Ask("UpdateLootDrop", i: [1]));
        await Drops(player, 0, afterSeconds: 90, [0, 0]);
        await Drops(player, -1, afterSeconds: 8, [1, 0]); // his clock may be ahead
        Assert.Equal(WallClock.UtcNow, player.Card("miscSupplyDrop").LastCollectTime!.Time);
        await Drops(player, 0, afterSeconds: 0, [0, 0]);
        // Two drops fall due in 200 seconds. They are the fourth and the fifth, and the fifth is
        // marked 2.
        await Drops(player, -1, afterSeconds: 200, [1, 2]);
        await Drops(player, 1, afterSeconds: 0, [1, 0]);

        // Four were opened, three plain and one epic, which give 103 between them.
        Assert.Equal((103, 4), (player.Amount("commodityXP"), player.Amount("commodityOpenDrops")));
    }

    async Task Drops(RawClient player, int index, int afterSeconds, long[] slots)
    {
        Clock.Advance(TimeSpan.FromSeconds(afterSeconds));
        await Granted(player.Ask("UpdateLootDrop", i: [index]));
        Assert.Equal(slots, player.Card("miscSupplyDrop").GenericIntA);
    }

    static async Task<string> Offered(RawClient player, params string[] kindAndSkipped) =>
        (await Granted(player.Ask("Offer", kindAndSkipped))).Result.Payload<MetaOffer>().ID!;
}
