/*
 * Simulates purchases, with an account file as the shop's memory. Initialise comes first, as it
 * sets the listener and the known products. Buy asks the player, stores an open purchase and
 * reports it a frame later. If the listener answers Complete, the purchase is confirmed at once;
 * otherwise it stays open until Confirm is called, and the next Initialise reports it again if its
 * product is asked for.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Vaskel;

/// <summary>
/// Stands in for a shop, and charges nothing. A product's id determines its listing: "IAP_GoldPouch_199" is a "Gold
/// Pouch" for 1.99 in play money. Transactions stay in a file until they are confirmed.
/// </summary>
/// <param name="question">What the player is asked before he buys a product.</param>
public sealed partial class LocalShop(Func<ShopProduct, ServiceQuestion> question) : IShop
{
    /// <summary>The currency code that is reserved for tests.</summary>
    public const string Currency = "XTS";

    readonly AccountFile<Account> file = new("shop");
    /// <summary>
    /// Holds what was asked for in this run. A stored purchase whose product isn't in here doesn't
    /// appear in Products and isn't reported.
    /// </summary>
    readonly List<ProductDefinition> known = [];
    IShopListener? listener;

    public string Name => "local";

    /// <summary>
    /// Built anew with each call, so a product taken from it earlier doesn't show later purchases.
    /// </summary>
    public IReadOnlyList<ShopProduct> Products => known.ConvertAll(Describe);

    /// <summary>Null if the id contains no price.</summary>
    public static ProductListing? ListingOf(string productId)
    {
        if (IdPattern().Match(productId) is not { Success: true } id)
            return null;
        // The digits are hundredths, so "199" becomes 1.99, and seven digits allow at most
        // 99999.99.
        var price = decimal.Parse(id.Groups["hundredths"].ValueSpan, CultureInfo.InvariantCulture) / 100;
        return new ProductListing(
            string.Create(CultureInfo.InvariantCulture, $"{price:0.00} {Currency}"),
            WordBorder().Replace(id.Groups["title"].Value, " "),
            "Sold for play money",
            Currency,
            price
        );
    }

    public void Initialise(IEnumerable<ProductDefinition> products, IShopListener listener)
    {
        this.listener = listener;
        FetchProducts(
            products,
            failure =>
            {
                if (failure is { } reason)
                {
                    listener.OnInitializeFailed(reason);
                    return;
                }
                listener.OnInitialized();
                // Confirmed purchases that the player keeps have Open set to false, and are
                // reported only by Restore.
                ReportAll(product => file.Account.Purchases[product.Id].Open);
            }
        );
    }

    public void FetchProducts(IEnumerable<ProductDefinition> products, Action<ShopFailure?> answer) =>
        NextFrame.Run(() =>
        {
            // Copied because it is gone through twice, and a lazy sequence could differ the second
            // time.
            var asked = products.ToList();
            known.AddRange([.. asked.Except(known)]);
            // One product with a price is enough for success. The others are known too, but have
            // no listing, so buying them is refused.
            answer(asked.Exists(static one => ListingOf(one.Id) != null) ? null : ShopFailure.NoProductsAvailable);
        });

    public void Buy(string productId, string payload)
    {
        // An unknown id gets a makeshift definition, so that the refusal has a product to name. It
        // isn't among the known ones, so it has no listing.
        var definition = known.Find(one => one.Id == productId) ?? new(productId, ProductType.Consumable);
        var product = new ShopProduct(definition, known.Contains(definition) ? ListingOf(productId) : null);
        if (product.Listing == null)
            Refuse(product, PurchaseFailure.ProductUnavailable, "It is not on sale");
        else if (file.Account.Purchases.ContainsKey(productId))
            Refuse(product, PurchaseFailure.ExistingPurchasePending, "It has been bought already");
        else
            Ask(question(product));

        void Ask(ServiceQuestion asked) =>
            SystemAlert.Show(
                asked.Title,
                asked.Text,
                [asked.No, asked.Yes], // so that Enter pays nothing
                button =>
                {
                    // Button 1 is Yes, by the order above. Any other result, such as a dismissed
                    // alert, counts as a cancellation.
                    if (button == 1)
                        Sell(product, payload);
                    else
                        Refuse(product, PurchaseFailure.UserCancelled, "");
                }
            );
    }

    public void Confirm(ShopProduct product)
    {
        // The transaction must match too, so a product from an earlier purchase can't close a
        // newer one. For a consumable that is already confirmed, there is no entry left and
        // nothing happens.
        if (file.Account.Purchases.GetValueOrDefault(product.Id) is not { } sold || sold.Id != product.TransactionId)
            return;
        file.Change(account =>
        {
            // A consumable is forgotten, which allows the next purchase. Other types stay as proof
            // of ownership, with their receipt, for Restore and RefreshReceipt.
            if (product.Definition.Type == ProductType.Consumable)
                account.Purchases.Remove(product.Id);
            else
                account.Purchases[product.Id] = sold with { Open = false };
        });
    }

    public void Restore(Action<bool> answer) =>
        NextFrame.Run(() =>
        {
            // Every known product with a receipt is reported, open or not, before the answer is
            // given.
            ReportAll(static _ => true);
            answer(true);
        });

    public void RefreshReceipt(Action<string?> answer) =>
        NextFrame.Run(() =>
            answer($"[{string.Join(',', file.Account.Purchases.Values.Select(static sold => sold.Receipt))}]")
        );

    [GeneratedRegex("^IAP_(?<title>.+)_(?<hundredths>[0-9]{1,7})$", RegexOptions.IgnoreCase)]
    private static partial Regex IdPattern();

    /// <summary>
    /// Splits at underscores, and between a small letter and a capital or digit: "GoldPouch10"
    /// becomes "Gold Pouch 10".
    /// </summary>
    [GeneratedRegex("_|(?<=[a-z])(?=[A-Z0-9])")]
    private static partial Regex WordBorder();

    // The signature is only a checksum, since there is nobody here to sign.
    string ReceiptFor(string productId, string orderId, string developerPayload)
    {
        var json = JsonSerializer.Serialize(
            new
            {
                orderId,
                productId,
                developerPayload,
                time = WallClock.UtcNow,
            }
        );
        var signature = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(json)));
        // The payload holds the purchase as a string rather than an object, since the checksum is
        // valid only for exactly those characters.
        return JsonSerializer.Serialize(
            new
            {
                Store = Name,
                TransactionID = orderId,
                Payload = JsonSerializer.Serialize(new { json, signature }),
            }
        );
    }

    ShopProduct Describe(ProductDefinition definition) =>
        file.Account.Purchases.GetValueOrDefault(definition.Id) is { } sold
            ? new ShopProduct(definition, ListingOf(definition.Id), sold.Id, sold.Receipt)
            : new ShopProduct(definition, ListingOf(definition.Id));

    void Sell(ShopProduct product, string payload)
    {
        var id = Guid.NewGuid().ToString("N");
        var sold = new Purchase(id, ReceiptFor(product.Id, id, payload), Open: true);
        // The listener hears of a sale only once it is stored, so a purchase that it leaves
        // pending can be reported again in a later run.
        if (file.Change(account => account.Purchases[product.Id] = sold))
            NextFrame.Run(() => Report(Describe(product.Definition)));
        else
            Refuse(product, PurchaseFailure.Unknown, "It can't be stored");
    }

    /// <summary>
    /// Waits a frame, so that the listener is never called from within Buy.
    /// </summary>
    void Refuse(ShopProduct product, PurchaseFailure reason, string message) =>
        NextFrame.Run(() => listener?.OnPurchaseFailed(product, reason, message));

    void ReportAll(Func<ShopProduct, bool> wanted)
    {
        // Products is a separate list, so confirming a purchase during the loop can remove it from
        // the account without disturbing the enumeration.
        foreach (var product in Products.Where(static product => product.HasReceipt).Where(wanted))
            Report(product);
    }

    void Report(ShopProduct product)
    {
        // Without a listener the comparison is false, and the purchase stays open.
        if (listener?.ProcessPurchase(product) == PurchaseProcessing.Complete)
            Confirm(product);
    }

    sealed record Purchase(string Id, string Receipt, bool Open);

    sealed class Account
    {
        /// <summary>By product id.</summary>
        public Dictionary<string, Purchase> Purchases { get; init; } = [];
    }
}
