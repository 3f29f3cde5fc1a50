/*
 * Turns the text of a price into its kind, amount and wording, and back into text. SplitCommodity
 * passes the text to Price.Parse, which tries the advert price, then a product of the shop, then a
 * name with an amount, and spreads the result over the out parameters. Products take their wording
 * from IAPManager, so the same id can read differently once the shop can be used.
 */
using System.Globalization;

// How prices are written: "commodityHard:50", Commodities.AdvertsSeen, or the id of a product of the shop.
public sealed partial class XUIPurchaseButton
{
    public enum CommodityType
    {
        None,
        Hard,
        Cash,
        ViewAd,

        /// <summary>A product of the shop, for real money.</summary>
        iAP,
    }

    public static bool SplitCommodity(string? commodity, out CommodityType commodityType, out int commodityValue) =>
        SplitCommodity(commodity, out commodityType, out commodityValue, out _, out _, out _);

    /// <param name="commodityValueAsText">Empty if the value is to be shown as a number.</param>
    /// <param name="commodityIAPPending">The shop hasn't named the product's price yet.</param>
    public static bool SplitCommodity(
        string? commodity,
        out CommodityType commodityType,
        out int commodityValue,
        out string commodityValueAsText,
        out bool commodityIAPPending,
        out string commodityIAPTitle
    )
    {
        // Text that can't be read gives false and the values of Price.None. A product gives true
        // even when it isn't for sale, and only its wording tells.
        var parsed = Price.Parse(commodity);
        (commodityType, commodityValue, commodityValueAsText, commodityIAPTitle, commodityIAPPending) =
            parsed ?? Price.None;
        return parsed != null;
    }

    public static string JoinCommodity(CommodityType commodityType, int commodityValue) =>
        string.Create(CultureInfo.InvariantCulture, $"{NameOf(commodityType)}:{commodityValue}");

    /// <summary>
    /// A balance above the range of int is held at int.MaxValue instead of wrapping round to a
    /// negative number.
    /// </summary>
    public static int GetLiveCommodityValue(string commodity) =>
        int.CreateSaturating(ProfileManager.Instance.Commodity(commodity));

    /// <summary>False only for a product that the shop knows and doesn't sell.</summary>
    public static bool GetIsCostAvailable(string? commodity) => Product(commodity)?.AvailableToPurchase != false;

    /// <summary>
    /// Hard gives "commodityHard". The spelling of the enum's members is therefore part of the
    /// price format, and renaming one breaks both reading and writing.
    /// </summary>
    static string NameOf(CommodityType type) => $"commodity{type}";

    /// <summary>
    /// Null if the id isn't a product, if the shop can't be used, or if it has no such item.
    /// GetIsCostAvailable lets all of these pass.
    /// </summary>
    static IAPManager.IapItem? Product(string? id) =>
        CommodityText.IsProduct(id) && IAPManager.CanUse ? IAPManager.Item(id) : null;

    /// <summary>
    /// Independent of the player's locale. A sign and outer spaces are accepted but separators
    /// aren't: "-5" is read, while "1,000" fails and leaves 0.
    /// </summary>
    static bool TryParseAmount(string text, out int amount) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out amount);

    /// <summary>
    /// The order of the parameters matters, as SplitCommodity takes the record apart by position.
    /// </summary>
    sealed record Price(CommodityType Type, int Value = 0, string Text = "", string Title = "", bool Pending = false)
    {
        public static readonly Price None = new(CommodityType.None);

        public static Price? Parse(string? commodity)
        {
            if (commodity == Commodities.AdvertsSeen)
                return new(CommodityType.ViewAd, Text: TextManager.Msg("TX_commodityValueWatch"));
            if (CommodityText.IsProduct(commodity))
                return Of(Product(commodity));
            if (!CommodityText.TryParse(commodity, out var name, out var value))
                return null;
            // A well-formed text whose name belongs to no CommodityType gives null:
            // "commodityVIP:50" is a reward and not a price.
            return Enum.GetValues<CommodityType>()
                .Where(type => NameOf(type) == name)
                .Select(type => new Price(type, value))
                .FirstOrDefault();
        }

        static Price Of(IAPManager.IapItem? product)
        {
            // As long as the shop can't be used, the product counts as pending and not as
            // unavailable. Later, an unknown product and one not for sale both read as
            // unavailable, but the latter keeps its title.
            if (product == null && !IAPManager.CanUse)
            {
                var fetching = TextManager.Msg("TX_PURCHASECONFIRMATION_iAP_Fetching");
                return new(CommodityType.iAP, 0, fetching, fetching, Pending: true);
            }
            return product is { AvailableToPurchase: true }
                ? new(CommodityType.iAP, 0, product.LocalizedPriceString, product.LocalizedTitle)
                : new(
                    CommodityType.iAP,
                    0,
                    TextManager.Msg("TX_PURCHASECONFIRMATION_iAP_Unavailable"),
                    product?.LocalizedTitle ?? ""
                );
        }
    }
}
