namespace Vaskel.GameServer;

/// <summary>Prices and rewards in the tables: a card's name, a colon and a number, optional in rewards.</summary>
static class Amounts
{
    /// <summary>After a commodity comes the amount; after any other card, the copies beside the first.</summary>
    public static (string Name, long Count) Parse(string text)
    {
        var parts = text.Split(':');
        var number = parts is [_, var digits] && int.TryParse(digits, out var parsed) ? Math.Max(0L, parsed) : 0;
        return (parts[0], parts[0].StartsWith("commodity", StringComparison.Ordinal) ? number : number + 1);
    }

    /// <summary>An empty text costs nothing. Unreadable ones are refused: nobody knows what they are worth.</summary>
    public static (string Name, long Count) Price(string text) =>
        text.Length == 0 ? ("", 0)
        : CommodityText.TryParse(text, out var name, out var amount) && amount >= 0 ? (name, amount)
        : throw new Refusal($"The price \"{text}\" can't be read");

    /// <summary>Each name once, without those that add up to nothing.</summary>
    public static IEnumerable<(string Name, long Count)> Summed(IEnumerable<string> texts) =>
        from amount in texts.Where(static text => text.Length > 0).Select(Parse)
        where amount.Count > 0
        group amount.Count by amount.Name into same
        select (same.Key, same.Sum());

    public static long CashIn(params IEnumerable<string> texts) => Of(Commodities.Cash, texts);

    public static long Of(string commodity, IEnumerable<string> texts) =>
        texts.Select(Parse).Where(amount => amount.Name == commodity).Sum(static amount => amount.Count);
}
