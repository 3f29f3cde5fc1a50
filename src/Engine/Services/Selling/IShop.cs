namespace Vaskel;

/// <summary>A shop that sells for real money. Its answers come in later frames, on the main thread.</summary>
public interface IShop
{
    string Name { get; }

    /// <summary>All that were asked for, each with its open transaction if it has one.</summary>
    IReadOnlyList<ShopProduct> Products { get; }

    /// <summary>Afterwards it reports again every purchase that has not been confirmed, also those of earlier runs.</summary>
    void Initialise(IEnumerable<ProductDefinition> products, IShopListener listener);

    /// <param name="answer">Gets none if the products have been added.</param>
    void FetchProducts(IEnumerable<ProductDefinition> products, Action<ShopFailure?> answer);

    /// <param name="payload">Comes back in the receipt.</param>
    void Buy(string productId, string payload);

    /// <summary>Closes the product's transaction, which the shop then forgets. Doing so twice is harmless.</summary>
    void Confirm(ShopProduct product);

    /// <summary>Reports again all that the player owns.</summary>
    void Restore(Action<bool> answer);

    /// <param name="answer">Gets the receipts of all that the player owns; none if they can't be had.</param>
    void RefreshReceipt(Action<string?> answer);
}

/// <summary>Whom a shop tells what has happened.</summary>
public interface IShopListener
{
    void OnInitialized();

    void OnInitializeFailed(ShopFailure reason);

    PurchaseProcessing ProcessPurchase(ShopProduct product);

    void OnPurchaseFailed(ShopProduct product, PurchaseFailure reason, string message);

    /// <summary>Somebody else has to approve of the purchase first.</summary>
    void OnPurchaseDeferred(ShopProduct product);
}

public enum ShopFailure
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
}

public enum PurchaseFailure
{
    Unknown,
    UserCancelled,
    ProductUnavailable,
    ExistingPurchasePending,

    /// <summary>The shop has sold it, but whoever was to deliver it has refused.</summary>
    NotHonoured,
}

public enum PurchaseProcessing
{
    Complete,

    /// <summary>The transaction stays open until it is confirmed.</summary>
    Pending,
}
