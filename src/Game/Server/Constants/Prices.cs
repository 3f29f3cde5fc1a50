/// <summary>The value of time and money in premium currency, for both the screens and the server.</summary>
public static class Prices
{
    public const int BeyondTable = -1;

    /// <summary>The price for skipping a wait; -1 if it is too long.</summary>
    public static int ForTime(MetaConsts consts, TimeSpan span)
    {
        var seconds = (long)Math.Ceiling(span.TotalSeconds);
        return seconds < consts.freeUpgradeTime ? 0 : (int)MathF.Ceiling(PieceWiseLinear(seconds, consts.timeToHard));
    }

    /// <summary>The value of an amount; 0 if the commodity can't be exchanged, -1 if the amount is too large.</summary>
    public static long ForCommodity(MetaConsts consts, string? commodity, long amount) =>
        commodity switch
        {
            Commodities.Cash => (long)MathF.Ceiling(PieceWiseLinear(amount, consts.cashToHard)),
            Commodities.Bullion => (long)MathF.Ceiling(PieceWiseLinear(amount, consts.goldToHard)),
            _ => 0,
        };

    /// <summary>The price for something that takes time to arrive, with the wait; -1 if either has no price.</summary>
    /// <param name="price">The price without the wait: a commodity, a colon and an amount.</param>
    public static long AtOnce(MetaConsts consts, string price, TimeSpan wait)
    {
        var amount =
            CommodityText.TrySplit(price, out var commodity, out var digits) && long.TryParse(digits, out var number)
                ? ForCommodity(consts, commodity, number)
                : 0;
        var time = ForTime(consts, wait);
        return amount == BeyondTable || time == BeyondTable ? BeyondTable : amount + time;
    }

    /// <param name="table">Pairs of a value, in ascending order, and its result.</param>
    static float PieceWiseLinear(long value, int[] table)
    {
        for (var i = 2; i + 1 < table.Length; i += 2)
        {
            if (table[i] <= value)
                continue;
            var (x, y) = (table[i - 2], table[i - 1]);
            return y + (float)Math.Max(0, value - x) * (table[i + 1] - y) / (table[i] - x);
        }
        return BeyondTable;
    }
}
