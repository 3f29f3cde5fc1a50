using System.Globalization;

/// <summary>Adds up prices or rewards, each commodity for itself.</summary>
public sealed class CommodityCalculator
{
    readonly OrderedDictionary<string, int> mapTypeToValue = [];

    /// <summary>What is no commodity with a whole amount is left out.</summary>
    public void Add(IEnumerable<string>? commodities)
    {
        foreach (var commodity in commodities ?? [])
        {
            if (
                CommodityText.TrySplit(commodity, out var type, out var amount)
                && int.TryParse(amount, CultureInfo.InvariantCulture, out var value)
            )
                mapTypeToValue[type] = Sum(mapTypeToValue.GetValueOrDefault(type), value);
        }
    }

    public void Add(string commodity) => Add([commodity]);

    public bool HasTotal() => mapTypeToValue.Count > 0;

    public int FetchTotalValue(string type) => mapTypeToValue.GetValueOrDefault(type);

    /// <summary>The totals that are not 0, in the order in which their commodities came.</summary>
    public List<string> FetchTotals() =>
        [
            .. mapTypeToValue
                .Where(static total => total.Value != 0)
                .Select(static total => $"{total.Key}:{total.Value}"),
        ];

    static int Sum(int total, int value) => (int)Math.Clamp((long)total + value, int.MinValue, int.MaxValue);
}
