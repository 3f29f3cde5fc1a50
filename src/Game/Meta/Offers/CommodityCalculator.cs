/// <summary>Adds up prices or rewards, separately for each commodity.</summary>
public sealed class CommodityCalculator
{
    readonly OrderedDictionary<string, int> mapTypeToValue = [];

    /// <summary>Leaves out whatever isn't a commodity with a whole amount.</summary>
    public void Add(IEnumerable<string>? commodities)
    {
        foreach (var commodity in commodities ?? [])
        {
            if (CommodityText.TryParse(commodity, out var type, out var value))
                mapTypeToValue[type] = Sum(mapTypeToValue.GetValueOrDefault(type), value);
        }
    }

    public void Add(string commodity) => Add([commodity]);

    public void Add(CommodityCalculator? other) => Add(other?.FetchTotals());

    public void Reset() => mapTypeToValue.Clear();

    public bool HasTotal() => mapTypeToValue.Count > 0;

    /// <summary>Whether the commodity was added at all, even if its total is 0.</summary>
    public bool HasTotal(string type) => mapTypeToValue.ContainsKey(type);

    public int FetchTotalValue(string type) => mapTypeToValue.GetValueOrDefault(type);

    /// <summary>The largest total; if two are equal, the one that came first.</summary>
    public int FetchTotalValue(out string type)
    {
        type = HasTotal() ? mapTypeToValue.MaxBy(static total => total.Value).Key : "";
        return FetchTotalValue(type);
    }

    public string FetchTotal(string type) => $"{type}:{FetchTotalValue(type)}";

    /// <summary>The largest total, with its commodity.</summary>
    public string FetchTotal()
    {
        FetchTotalValue(out var type);
        return FetchTotal(type);
    }

    /// <summary>The totals that are not 0, in the order in which their commodities came.</summary>
    public List<string> FetchTotals() =>
        [
            .. mapTypeToValue
                .Where(static total => total.Value != 0)
                .Select(static total => $"{total.Key}:{total.Value}"),
        ];

    static int Sum(int total, int value) => (int)Math.Clamp((long)total + value, int.MinValue, int.MaxValue);
}
