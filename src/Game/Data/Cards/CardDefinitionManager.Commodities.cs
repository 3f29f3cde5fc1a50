using System.Globalization;

public partial class CardDefinitionManager
{
    /// <summary>Adds up prices, each commodity for itself. What has no whole amount is left out.</summary>
    public static Dictionary<string, long> MergeCommoditiesMap(IEnumerable<string> commodities)
    {
        var totals = new Dictionary<string, long>();
        foreach (var commodity in commodities)
        {
            if (
                commodity?.Split(':') is [var type, var amount, ..]
                && long.TryParse(amount, CultureInfo.InvariantCulture, out var value)
            )
                totals[type] = Sum(totals.GetValueOrDefault(type), value);
        }
        return totals;
    }

    public static List<string> MergeCommoditiesList(IEnumerable<string> commodities) =>
        [.. MergeCommoditiesMap(commodities).Select(static total => $"{total.Key}:{total.Value}")];

    /// <summary>What the player lacks to pay these prices together.</summary>
    public static Dictionary<string, long> MissingCommoditiesMap(IEnumerable<string> costs) =>
        MergeCommoditiesMap(costs)
            .Select(static cost =>
                (Type: cost.Key, Missing: Sum(cost.Value, -ProfileManager.Instance.Commodity(cost.Key)))
            )
            .Where(static lack => lack.Missing > 0)
            .ToDictionary(static lack => lack.Type, static lack => lack.Missing);

    public static List<string> MissingCommoditiesList(IEnumerable<string> costs) =>
        [.. MissingCommoditiesMap(costs).Select(static lack => $"{lack.Key}:{lack.Value}")];

    /// <summary>What the player would pay in premium currency for what is lacking.</summary>
    public static Dictionary<string, long> MissingCommoditiesToHardMap(IEnumerable<string> costs) =>
        MissingCommoditiesMap(costs)
            .ToDictionary(
                static lack => lack.Key,
                static lack => MetaConstsManager.CommodityToHard(lack.Key, lack.Value)
            );

    public static long MissingCommoditiesToHard(IEnumerable<string> costs) =>
        MissingCommoditiesToHardMap(costs).Values.Sum();

    /// <summary>Texts with one colon as a map from what stands before it to what stands behind.</summary>
    public static Dictionary<string, string> StringPairsToMap(IEnumerable<string> pairs)
    {
        var map = new Dictionary<string, string>();
        foreach (var pair in pairs)
        {
            if (CommodityText.TrySplit(pair, out var key, out var value))
                map[key] = value;
        }
        return map;
    }

    // An absurd price stays one, whatever is added to it.
    static long Sum(long total, long value) => long.CreateSaturating((Int128)total + value);
}
