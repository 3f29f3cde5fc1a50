/*
 * Covers the parts of buying that need no running game: reading a price out of text, converting a
 * price by a table of rates, keeping that table on disk, and reading the open purchases off a
 * card. Wrong input is expected to give a refusal, an error code, the old table or a shorter list,
 * and not an exception.
 */
using System.Text.Json.Nodes;
using static PurchaseManager;
using Kind = XUIPurchaseButton.CommodityType;

namespace Vaskel.Tests.Store;

public class PriceTests
{
    /// <summary>
    /// Spaces and a minus sign are allowed around the number. The name must match in case, a number
    /// in place of a name isn't taken for the enum's value, and an amount beyond an int is refused.
    /// After a refusal type and value are None and 0.
    /// </summary>
    [Theory]
    [InlineData("commodityHard:50", Kind.Hard, 50)]
    [InlineData("commodityCash: -3 ", Kind.Cash, -3)]
    [InlineData("commodityViewAd:2", Kind.ViewAd, 2)]
    [InlineData("commodityhard:5", null, 0)]
    [InlineData("commodity1:5", null, 0)]
    [InlineData("commodityXP:5", null, 0)]
    [InlineData("commodityHard:", null, 0)]
    [InlineData("commodityHard:5:1", null, 0)]
    [InlineData("commodityHard:3000000000", null, 0)]
    public void Only_a_known_currency_with_one_whole_amount_is_a_price(string text, Kind? kind, int amount)
    {
        var accepted = XUIPurchaseButton.SplitCommodity(text, out var type, out var value);

        Assert.Equal((kind != null, kind ?? Kind.None, amount), (accepted, type, value));
    }

    /// <summary>
    /// The price is divided by the rate: 10 / 1.25 = 8. Dollars need no table, and a table with
    /// another base is of no use. A rate of 0, a missing fileName or a root that isn't an object
    /// count as bad format. With an error the price is 0.
    /// </summary>
    [Theory]
    [InlineData("USD", null, PriceConverter.ErrorCodes.Ok, 10)]
    [InlineData("XTS", null, PriceConverter.ErrorCodes.FileNotAvailable, 0)]
    [InlineData("XTS", """{"base":"USD","fileName":"f","rates":{"XTS":1.25}}""", PriceConverter.ErrorCodes.Ok, 8)]
    [InlineData(
        "XTS",
        """{"base":"EUR","fileName":"f","rates":{"XTS":1.25}}""",
        PriceConverter.ErrorCodes.RateDataBaseError,
        0
    )]
    [InlineData("XTS", """{"base":"USD","fileName":"f","rates":{}}""", PriceConverter.ErrorCodes.RateNotAvailable, 0)]
    [InlineData(
        "XTS",
        """{"base":"USD","fileName":"f","rates":{"XTS":0}}""",
        PriceConverter.ErrorCodes.RateDataFormatError,
        0
    )]
    [InlineData("XTS", """{"base":"USD","rates":{"XTS":2}}""", PriceConverter.ErrorCodes.RateDataFormatError, 0)]
    [InlineData("XTS", "[]", PriceConverter.ErrorCodes.RateDataFormatError, 0)]
    public void A_price_is_converted_or_says_why_not(
        string currency,
        string? rates,
        PriceConverter.ErrorCodes outcome,
        int dollars
    )
    {
        var price = PriceConverter.Convert(rates == null ? null : JsonNode.Parse(rates), currency, 10);

        Assert.Equal((outcome, (decimal)dollars), (price.ErrorCode, price.DstPrice));
    }

    /// <summary>
    /// A login page in place of the answer, or JSON without the expected fields, leaves the old
    /// file alone. An empty set of rates is still a table and replaces it.
    /// </summary>
    [Theory]
    [InlineData("<html>Log in to the hotel's network</html>", "old")]
    [InlineData("{}", "old")]
    [InlineData("""{"base":"USD","fileName":"new","rates":{}}""", "new")]
    public void Only_a_table_of_rates_replaces_the_kept_one(string answer, string kept)
    {
        using var saves = new FreshSaves();
        // Puts a good table in place first, within saves that belong to this test alone.
        PriceConverter.Keep("""{"base":"USD","fileName":"old","rates":{"XTS":2}}""");

        PriceConverter.Keep(answer);

        Assert.Equal(kept, (string?)JsonNode.Parse(File.ReadAllText(PriceConverter.LocalFile))!["fileName"]);
    }

    [Fact]
    public void Malformed_entries_of_the_purchase_card_are_left_out()
    {
        // The lists belong together by index. The first entry has too few parts between its
        // ampersands, and the third finds no rewards, since R has only two elements. The middle
        // one is complete: its transaction is the fourth part, and b&c makes two rewards.
        var card = new MetaCard
        {
            TS = [new(1), new(2), new(3)],
            GIA = [2, (1L << 32) + 3, 2],
            R = ["a", "b&c"],
            GSA = ["And&short", "And&product&offer&sale", "And&no&rewards&here"],
        };

        var entry = Assert.Single(PurchaseManager.PurchaseItem.AllOn(card));

        Assert.Equal(
            (1, metaPurchaseState.Complete, "sale", 2),
            (entry.CardInd, entry.State, entry.TransactionId, entry.Rewards.Length)
        );
    }
}
