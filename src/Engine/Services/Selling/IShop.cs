namespace Vaskel;

/// <summary>A shop that sells for real money. Answers come in later frames, on the main thread.</summary>
public interface IShop
{
    string Name { get; }

    /// <summary>All products that were asked for, each with its open transaction, if any.</summary>
    IReadOnlyList<ShopProduct> Products { get; }

    /// <summary>Once done, the shop reports every unconfirmed purchase again, even those of earlier runs.</summary>
    void Initialise(IEnumerable<ProductDefinition> products, IShopListener listener);

    /// <param name="answer">Receives null if the products have been added.</param>
    void FetchProducts(IEnumerable<ProductDefinition> products, Action<ShopFailure?> answer);

    /// <param name="payload">Returned in the receipt.</param>
    void Buy(string productId, string payload);

    /// <summary>Closes the product's transaction, which the shop then forgets. Repeating this is harmless.</summary>
    void Confirm(ShopProduct product);

    /// <summary>Reports everything that the player owns again.</summary>
    void Restore(Action<bool> answer);

    /// <param name="answer">Receives the receipts of all that the player owns; null if they aren't available.</param>
    void RefreshReceipt(Action<string?> answer);
}

/// <summary>Receives a shop's events.</summary>
public interface IShopListener
{
    void OnInitialized();

    void OnInitializeFailed(ShopFailure reason);

    PurchaseProcessing ProcessPurchase(ShopProduct product);

    void OnPurchaseFailed(ShopProduct product, PurchaseFailure reason, string message);

    /// <summary>Somebody else has to approve the purchase first.</summary>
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

    /// <summary>The shop has sold the product, but it couldn't be delivered.</summary>
    NotHonoured,
}

public enum PurchaseProcessing
{
    Complete,

    /// <summary>The transaction stays open until it is confirmed.</summary>
    Pending,
}
