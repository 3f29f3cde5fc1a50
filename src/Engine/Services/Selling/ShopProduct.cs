namespace Vaskel;

/// <summary>A product as the shop knew it at one moment.</summary>
/// <param name="Listing">Null if the shop doesn't sell the product.</param>
/// <param name="Receipt">
/// JSON, whose "Payload" is a string of JSON with the purchase's "json" and its "signature".
/// </param>
public sealed record ShopProduct(
    ProductDefinition Definition,
    ProductListing? Listing,
    string TransactionId = "",
    string Receipt = ""
)
{
    public string Id => Definition.Id;

    public bool HasReceipt => Receipt != "";
}

public sealed record ProductDefinition(string Id, ProductType Type);

/// <summary>The shop's description of a product, in the player's language and currency.</summary>
public sealed record ProductListing(
    string PriceText,
    string Title,
    string Description,
    string CurrencyCode,
    decimal Price
);

public enum ProductType
{
    Consumable,
    NonConsumable,
    Subscription,
}
