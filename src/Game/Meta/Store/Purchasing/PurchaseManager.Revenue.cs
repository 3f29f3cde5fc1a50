/*
 * Builds one report from a finished sale and sends it to analytics and to the attribution service.
 * InitEarly hands TrackPurchaseAmp to the shop layer as a handler; Record loads the rates before
 * it calls TrackPurchase, so that the price can be converted here. StartPurchase fills the two
 * context fields, and they are emptied after the report.
 */
using EventInds = UlvarAdjustManager.EventInds;

// Reports the revenue of a purchase to analytics.
public sealed partial class PurchaseManager
{
    readonly PriceConverter priceConverter = new();

    // Of the purchase that was started last.
    string purchaseContext = "";
    string purchaseOfferId = "";

    /// <summary>
    /// Both limits belong to the middle band: 14.99 gives Iap15, 15 and 35 give Iap1535, and 35.01
    /// gives Iap35.
    /// </summary>
    public static EventInds RevenueBand(double value) =>
        value switch
        {
            < 15 => EventInds.Iap15,
            > 35 => EventInds.Iap35,
            _ => EventInds.Iap1535,
        };

    /// <summary>
    /// Upper case, because the converter compares the code exactly with "USD" and with the keys of
    /// the table.
    /// </summary>
    static string CurrencyOf(ShopProduct product) => product.Listing?.CurrencyCode.ToUpperInvariant() ?? "";

    void TrackPurchaseAmp(ShopProduct product, int quantity, string receipt, string receiptSignature)
    {
        log.Guard(() => Track(product, quantity, receipt, receiptSignature));
        // Emptied so that a sale reported later without a new StartPurchase, such as one left over
        // from an earlier run, doesn't carry this one's context.
        purchaseContext = purchaseOfferId = "";
    }

    void Track(ShopProduct product, int quantity, string receipt, string signature)
    {
        var price = priceConverter.ConvertPrice(CurrencyOf(product), product.Listing?.Price ?? 0);
        var converted = price.ErrorCode == PriceConverter.ErrorCodes.Ok;
        // Amount and currency are chosen as a pair, so an unconverted amount goes out under its
        // own currency. Halves round away from zero: 2.345 becomes 2.35.
        var (value, currency) = converted
            ? ((double)Math.Round(price.DstPrice, 2, MidpointRounding.AwayFromZero), price.DstCurrency)
            : ((double)price.SrcPrice, price.SrcCurrency);
        var properties = new Dictionary<string, object?>
        {
            ["currency_code"] = price.SrcCurrency,
            ["currency_value"] = (double)price.SrcPrice,
            ["product_id"] = product.Id,
            ["conversion_rate"] = converted ? (double)price.Rate : 1,
            ["conversion_file"] = price.RateDataSourceFilename,
            ["currency_converted"] = converted,
            ["error_code"] = (int)price.ErrorCode,
            ["context"] = purchaseContext,
            ["transaction_id"] = product.TransactionId,
            ["quantity"] = quantity,
            ["offer_id"] = purchaseOfferId,
        };
        log.Info("TrackAmp0");
        AnalyticsDataManager.Instance.LogPurchase(
            product.Id,
            quantity,
            value,
            currency,
            receipt,
            signature,
            properties
        );
        log.Info("TrackAmp1");
        Attribute(product, value, currency);
    }

    static void Attribute(ShopProduct product, double value, string currency)
    {
        log.Info("TrackAdj0");
        UlvarAdjustManager.LogRevenueEvent(RevenueBand(value), value, currency, product.TransactionId);
        log.Info("TrackAdj1");
        var tweaks = BootTweaks.BootTweakData;
        // The two lists are matched by position. An unknown product gives index -1, for which
        // ElementAtOrDefault returns null, as it does past the end of a shorter list; a null or
        // empty token sends no second event.
        if (tweaks.adjIdsAnd?.ElementAtOrDefault(Array.IndexOf(tweaks.iapIds ?? [], product.Id)) is [_, ..] token)
            UlvarAdjustManager.LogIAPEvent(token, value, currency, product.TransactionId);
        log.Info("TrackAdj2");
    }
}
