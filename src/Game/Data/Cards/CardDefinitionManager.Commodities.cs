using System.Globalization;

public partial class CardDefinitionManager
{
    /// <summary>Adds up prices for each commodity. Leaves out entries without a whole amount.</summary>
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

    /// <summary>What the player lacks to pay all these prices.</summary>
    public static Dictionary<string, long> MissingCommoditiesMap(IEnumerable<string> costs) =>
        MergeCommoditiesMap(costs)
            .Select(static cost =>
                (Type: cost.Key, Missing: Sum(cost.Value, -ProfileManager.Instance.Commodity(cost.Key)))
            )
            .Where(static lack => lack.Missing > 0)
            .ToDictionary(static lack => lack.Type, static lack => lack.Missing);

    public static List<string> MissingCommoditiesList(IEnumerable<string> costs) =>
        [.. MissingCommoditiesMap(costs).Select(static lack => $"{lack.Key}:{lack.Value}")];

    /// <summary>The price in premium currency of everything that the player lacks.</summary>
    public static Dictionary<string, long> MissingCommoditiesToHardMap(IEnumerable<string> costs) =>
        MissingCommoditiesMap(costs)
            .ToDictionary(
                static lack => lack.Key,
                static lack => MetaConstsManager.CommodityToHard(lack.Key, lack.Value)
            );

    public static long MissingCommoditiesToHard(IEnumerable<string> costs) =>
        MissingCommoditiesToHardMap(costs).Values.Sum();

    /// <summary>Texts with one colon, as a map from the part before it to the part after.</summary>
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

    // Saturates, so that an absurdly high price can't overflow.
    static long Sum(long total, long value) => long.CreateSaturating((Int128)total + value);
}
