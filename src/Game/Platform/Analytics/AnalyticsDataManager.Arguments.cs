/*
 * Turns game state into the values that reports carry. The context builders join the open menus,
 * the dialogs and an element into one text, and the reward builder sums texts of the form
 * "id:amount" under readable names. For a purchase, PrepareForPurchase must run first: it stores
 * the balances in the static balancesBefore, from which GetPurchaseDeltas subtracts the current
 * ones. There is one set of stored balances, so a second call to PrepareForPurchase replaces the
 * first.
 */
using System.Globalization;

// Helpers for building the arguments of reports.
public sealed partial class AnalyticsDataManager
{
    static readonly Dictionary<string, long> balancesBefore = [];

    /// <summary>
    /// An element that is no longer alive is treated like none, and the context then has no path
    /// for it.
    /// </summary>
    public static string BuildUIContextInformation(UIElement? element, string? userText = null) =>
        BuildContextInformation(element.Alive() ? element.Transform : null, userText);

    /// <summary>Where in the menus something happened: the path of screens, open dialogs, and the element.</summary>
    public static string BuildContextInformation(Transform? place, string? userText = null)
    {
        var modes = MenuController.ValidInstance(canCreate: false)
            ? MenuController.GetModeStack().Select(entry => $"{entry.mode}")
            : [];
        // With the modes "a" and "b" on the stack, this first part is "mainMenu/a/b"; without a
        // controller it is just "mainMenu".
        List<string> parts = [string.Join('/', [nameof(MenuController.MenuModes.mainMenu), .. modes])];
        parts.AddRange(UIRoot.GetActiveModalRoots().Select(root => HierarchyPath(root.Transform)));
        if (place != null)
            parts.Add(HierarchyPath(place));
        if (!string.IsNullOrEmpty(userText))
            parts.Add(userText);
        return string.Join('|', parts);
    }

    /// <summary>Adds up texts such as "commodityCash:50"; no amount counts as 1. Null if there are none.</summary>
    public static Dictionary<string, object?>? BuildRewardTable(IReadOnlyCollection<string>? rewards) =>
        rewards is not { Count: > 0 }
            ? null
            : rewards
                .Select(reward => reward.Split(':'))
                .GroupBy(parts => RemapFriendlyIdToName(parts[0]), AmountOf)
                .ToDictionary(kind => kind.Key, object? (kind) => kind.Sum());

    public static string RemapFriendlyIdToName(string friendlyId) =>
        friendlyId switch
        {
            Commodities.Cash => "cash",
            Commodities.Gold => "gold",
            _ => friendlyId,
        };

    public static void PrepareForPurchase()
    {
        foreach (var currency in (string[])[Commodities.Cash, Commodities.Gold])
            balancesBefore[currency] = ProfileManager.Instance.Commodity(currency);
    }

    /// <summary>What was spent since <see cref="PrepareForPurchase"/>.</summary>
    public static Dictionary<string, object?> GetPurchaseDeltas() =>
        balancesBefore
            .Select(before => (before.Key, Spent: before.Value - ProfileManager.Instance.Commodity(before.Key)))
            .Where(currency => currency.Spent != 0)
            .ToDictionary(currency => RemapFriendlyIdToName(currency.Key), object? (currency) => currency.Spent);

    /// <summary>
    /// "commodityGold:5" gives 5, while "commodityGold" and "commodityGold:x" both give 1.
    /// </summary>
    static long AmountOf(string[] parts) =>
        parts.Length > 1 && long.TryParse(parts[1], CultureInfo.InvariantCulture, out var amount) ? amount : 1;

    /// <summary>
    /// The recursion climbs to the root before it adds a name, so C in B in A becomes "A/B/C".
    /// </summary>
    static string HierarchyPath(Transform place) =>
        place.Parent is { } parent ? $"{HierarchyPath(parent)}/{place.Name}" : place.Name;
}
