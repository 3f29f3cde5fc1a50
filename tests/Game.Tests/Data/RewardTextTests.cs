/*
 * Checks how the short texts that stand for rewards are taken apart, valued and added up.
 * FriendlyIDData splits a text into card and count, GetCommodityValue turns a commodity's count
 * into a number, DecodeCustomCard reads the marked forms, and CommodityCalculator sums a list of
 * them. The result depends on which cards are known, so a CardGame is set up for each case.
 */
namespace Vaskel.Tests.Data;

public sealed class RewardTextTests : IDisposable
{
    readonly CardGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A count is split off a known card, and 1 is added to it; -1 says that the count is to be
    /// read from the text. A commodity keeps its amount in the card's name as well. Unknown cards
    /// and texts with a colon too many stay whole and count as one.
    /// </summary>
    [Theory]
    [InlineData("perkAim_1_1", "perkAim_1_1", 1, "")]
    [InlineData("perkAim_1_1:2", "perkAim_1_1", 3, "")] // the first one and two more
    [InlineData("perkAim_1_1:x", "perkAim_1_1", -1, "x")]
    [InlineData("commodityCash:50", "commodityCash:50", -1, "50")]
    [InlineData("E:commodityCash:50", "commodityCash:50", -1, "50")]
    [InlineData("nobody:2", "nobody:2", 1, "")]
    [InlineData("perkAim_1_1:2:3", "perkAim_1_1:2:3", 1, "")]
    [InlineData(null, "", 1, "")]
    public void A_reward_is_taken_apart(string? text, string card, long count, string countText)
    {
        var data = new FriendlyIDData(text);

        Assert.Equal((card, count, countText), (data.cardID, data.cardCount, data.cardCountAsString));
        Assert.Equal(text?.StartsWith("E:") == true, data.isExclusive);
    }

    /// <summary>
    /// The last amount is too large for a long: the answer is false and 0, though the commodity's
    /// name is already set.
    /// </summary>
    [Theory]
    [InlineData("commodityCash:50", true, "commodityCash", 50)]
    [InlineData("commodityCash", false, "", 0)]
    [InlineData("weaponRifle:2", false, "", 0)]
    [InlineData("commodityCash:99999999999999999999", false, "commodityCash", 0)]
    public void Only_commodities_with_an_amount_have_a_value(string text, bool has, string commodity, long amount)
    {
        Assert.Equal(has, new FriendlyIDData(text).GetCommodityValue(out var type, out var value));
        Assert.Equal((commodity, amount), (type, value));
    }

    [Theory]
    [InlineData("CardRarity:Epic:3", CardRarity.Epic, "3")]
    [InlineData("CardFID:commodityCash:5", CardRarity.Unknown, "5")]
    [InlineData("CardRarity:Mythical:3", null, null)]
    [InlineData("CardRarity:Epic", null, null)]
    [InlineData("commodityCash:5", null, null)]
    public void Marked_rewards_name_a_rarity_or_a_card(string text, CardRarity? rarity, string? count)
    {
        Assert.Equal(rarity != null, FriendlyIDData.DecodeCustomCard(text, out var data));
        Assert.Equal((rarity, count), (data?.cardRarity, data?.cardCountAsString));
    }

    [Fact]
    public void Rewards_add_up_and_what_comes_to_nothing_is_left_out()
    {
        // XP comes to 5 + 6 = 11 and cash to 7 - 7 = 0, which drops out; the last three texts have
        // no amount that can be read.
        var total = new CommodityCalculator();
        total.Add([
            "commodityXP:5",
            "commodityCash:7",
            "commodityXP:6",
            "commodityCash:-7",
            "commodityXP",
            "a:b:1",
            "a:x",
        ]);

        Assert.Equal(["commodityXP:11"], total.FetchTotals());
    }
}
