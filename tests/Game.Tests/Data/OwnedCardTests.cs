/*
 * Checks how an owned card behaves: what it produces over time, how it is read from JSON, how it
 * is copied, and when its type and its upgrade time are settled. The test class is built anew for
 * each case, so each has its own CardGame, which Dispose ends. Times are made by HoursAgo from the
 * profile's server clock, which therefore needs the game to be there first; negative hours give a
 * time still to come.
 */
using static UlvarJson;

namespace Vaskel.Tests.Data;

public sealed class OwnedCardTests : IDisposable
{
    readonly CardGame game = new();

    public void Dispose() => game.Dispose();

    static ServerTime HoursAgo(double hours) =>
        new(ProfileManager.Instance.GetServerTime() - TimeSpan.FromHours(hours));

    /// <summary>
    /// Energy grows by one an hour until value and production make 10: with 3 in hand, ten hours
    /// give 7, and with 12 they give nothing. The mine stops at 50 whatever its value is, even if
    /// 60 are stored.
    /// </summary>
    [Theory]
    [InlineData("commodityEnergy", 3, 0, 2.5, 2.5f)]
    [InlineData("commodityEnergy", 3, 0, 10, 7)] // up to 10 in all
    [InlineData("commodityEnergy", 12, 0, 10, 0)]
    [InlineData("commodityEnergy", 3, 1.5f, -1, 1.5f)] // the server's clock was set back
    [InlineData("commodityMine", 900, 0, 48, 50)] // 50 on top of what there is
    [InlineData("commodityMine", 0, 60, 0, 50)]
    [InlineData("commodityCash", 5, 4, 48, 0)]
    [InlineData("nobody", 5, 4, 48, 0)]
    public void Cards_produce_as_time_passes(string friendlyID, long value, float stored, double hours, float produced)
    {
        var card = new MetaCard
        {
            FID = friendlyID,
            Value = value,
            ValueStore = stored,
        };
        // Without a collect time nothing is produced, not even what is already stored.
        Assert.Equal(0, card.ProductionValue());

        card.LastCollectTime = HoursAgo(hours);
        // The clock runs on between the two readings; at one an hour, 0.05 allows for three
        // minutes.
        Assert.Equal(produced, card.ProductionValue(), 0.05f);
    }

    [Fact]
    public void A_card_is_read_by_the_servers_short_names_and_by_long_ones()
    {
        var card = ToObject<MetaCard>(
            """
            { "FID": "perkAim_1_1", "IID": "a7", "V": 3, "ValueStore": 1.5, "AI": ["x", "y"], "R": ["commodityCash:5"],
              "T": "1700000000000000000", "TimeStamps": ["Empty"], "GI": 4, "v": 9, "unknown": {} }
            """,
            JsonLib.MapperJson
        )!;

        Assert.Equal(("perkAim_1_1", "a7", 3, 1.5f, 4), (card.FID, card.IID!.ID, card.Value, card.VS, card.GenericI));
        Assert.Equal(["x", "y"], card.AssignedIIDs!.AsEnumerable());
        // The number counts nanoseconds since 1970: divided by a billion it is 1,700,000,000
        // seconds, the moment expected here.
        Assert.Equal(new DateTime(2023, 11, 14, 22, 13, 20), card.LevelUpTime!.Time);
        Assert.Equal(default, card.TS![0].Time);
        Assert.Null(card.GenericStringA);
    }

    [Fact]
    public void A_copy_has_everything_and_shares_nothing_that_changes()
    {
        var card = new MetaCard
        {
            FID = "gearVest_1_1",
            IID = "5",
            Value = 2,
            LevelUpTime = HoursAgo(-1),
            Rewards = ["commodityCash:5"],
            GenericIntA = [1],
        };

        var copy = new MetaCard(card);
        // Changes both an element of the original's array and its own field, so a copy that shared
        // the array would show it.
        card.Rewards[0] = card.FID = "";

        Assert.Equal(("gearVest_1_1", "5", 2), (copy.FID, copy.IID!.ID, copy.Value));
        Assert.Equal(["commodityCash:5"], copy.Rewards!);
        Assert.Equal([1], copy.GenericIntA!);
        Assert.Equal(60, copy.TimeTillUpgrade().TotalMinutes, 1);
    }

    [Fact]
    public void A_level_up_that_is_done_takes_no_time_any_more()
    {
        Assert.Equal(TimeSpan.Zero, new MetaCard { LevelUpTime = HoursAgo(1) }.TimeTillUpgrade());
        Assert.False(new MetaCard().ValidTimeTillUpgrade());
    }

    [Fact]
    public void A_card_keeps_the_type_that_it_had_when_it_was_first_asked()
    {
        CardGame.Table.LoadData();
        var early = new MetaCard { FID = "gearVest_1_1" };
        // This first question settles the type as "Unknown", and the rows that come in later do
        // not change it for this card.
        Assert.Equal("Unknown", early.Type);

        CardGame.LoadCards("""{ "gearCardDefinitions": [{ "friendlyID": "gearVest_1_1", "cardType": "gear" }] }""");
        Assert.Equal(("Unknown", "gear"), (early.Type, new MetaCard { FID = "gearVest_1_1" }.Type));
    }

    [Fact]
    public void Lists_of_cards_are_written_once_each_and_read_with_their_gaps()
    {
        Assert.Equal("a,b", new MetaID[] { "a", "b", "a" }.CSVFromStringArray());
        Assert.Equal(["a", "", "b"], "a,,b".CSVToStringArray().AsEnumerable());
    }
}
