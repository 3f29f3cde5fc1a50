using System.Globalization;

// What the link to the shop hands to the game.
public sealed partial class IAPManager
{
    /// <returns>Whether the transaction may be closed at once.</returns>
    public delegate bool PurchaseEventDel(PurchaseEventData purchaseEventData);

    public delegate void PurchaseDeferredDel(ShopProduct product);

    public delegate void PurchaseSuccessDel();

    public delegate void PurchaseFailureDel(ErrorCodes failureReason);

    public delegate void TrackPurchaseAmpDel(ShopProduct product, int quantity, string rec, string sig);

    /// <summary>The player is shown these names, and quotes them when asking for help.</summary>
    public enum ErrorCodes
    {
        Ok = 0,
        Exception = 1,
        AlreadyInitialised = 2,
        NotInitialised = 3,
        AddingIaps = 4,
        RestoringIaps = 5,
        RefreshingReceipt = 6,
        IapUnknown = 8,
        IapUnvailable = 9,
        Restricted = 10,
        NotInitialisedPurchasingUnavailable = 11,
        NotInitialisedNoProductsAvailable = 12,
        NotInitialisedAppNotKnown = 13,
        NotInitialisedOther = 14,
    }

    public enum InitState
    {
        Initialising,
        Completed,
        Failed,
    }

    /// <summary>One product of the catalogue.</summary>
    public sealed class IapItem(ShopProduct product)
    {
        public string ProductId { get; } = product.Id;

        public ProductType IapType { get; } = product.Definition.Type;

        public bool AvailableToPurchase { get; set; } = product.Listing != null;

        public ProductListing? ItemInfo { get; private set; } = product.Listing;

        public int Quantity { get; set; }

        public int OfferQuantity { get; set; }

        public decimal LocalizedPrice => ItemInfo?.Price ?? 0;

        /// <summary>With the figure as the game's language writes it, which needn't be the shop's.</summary>
        public string LocalizedPriceString =>
            ItemInfo is { } info
                ? info.PriceText.Replace(
                    info.Price.ToString("0.00", CultureInfo.InvariantCulture),
                    MenuMode_Helpers.FormatFPNumber2DP((float)info.Price, trimTrailingZeros: false)
                )
                : "";

        public string IsoCurrencyCode => ItemInfo?.CurrencyCode ?? "";

        public string LocalizedDescription => ItemInfo?.Description ?? "";

        /// <summary>Without the game's name, which shops put after it in brackets.</summary>
        public string LocalizedTitle =>
            ItemInfo?.Title is not { } title ? ""
            : title.IndexOf('(') is > 0 and var bracket ? title[..(bracket - 1)]
            : title;

        public void SetData(
            string priceString,
            string title,
            string description,
            string currencyCode,
            decimal localizedPrice
        ) => ItemInfo = new ProductListing(priceString, title, description, currencyCode, localizedPrice);
    }

    /// <summary>The shop's report of one purchase.</summary>
    public sealed record PurchaseEventData(bool Success, ShopProduct Product)
    {
        public bool Restored { get; init; }

        /// <summary>Whether this is a one-time purchase that the player already had.</summary>
        public bool Owned { get; init; }

        public string ProductId => Product.Id;

        public string TransactionId => Product.TransactionId;

        public DateTime TransactionDate { get; } = WallClock.UtcNow;

        public PurchaseFailure Reason { get; init; }

        public string Message { get; init; } = "";

        public IReadOnlyList<string> OwnedProductIds { get; init; } = [];
    }
}
