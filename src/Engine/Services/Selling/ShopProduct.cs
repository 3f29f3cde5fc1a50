namespace Vaskel;

/// <summary>A product as the shop knew it at one moment.</summary>
/// <param name="Listing">None if the shop doesn't sell it.</param>
/// <param name="Receipt">JSON, whose "Payload" is a JSON text with the purchase's "json" and its "signature".</param>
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

/// <summary>What the shop shows of a product, in the player's language and money.</summary>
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
