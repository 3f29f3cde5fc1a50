/// <summary>Holds the server's constants, and answers what things cost by them.</summary>
public sealed class MetaConstsManager : MonoSingletonAuto<MetaConstsManager>
{
    const long BeyondTable = -1;

    /// <summary>None until the server has sent them.</summary>
    public static MetaConsts? metaConsts;

    static MetaConstsManager() => Engine.Ended += static () => metaConsts = null;

    /// <summary>What an amount is worth in premium currency; 0 for what can't be exchanged, -1 for too much.</summary>
    public static long CommodityToHard(string commodity, long amount) =>
        commodity switch
        {
            "commodityCash" => ToHard(amount, metaConsts?.cashToHard),
            "commodityGold" => ToHard(amount, metaConsts?.goldToHard),
            _ => 0,
        };

    static long ToHard(long amount, int[]? table) => (long)MathF.Ceiling(PieceWiseLinear(amount, table ?? []));

    /// <param name="table">Pairs of a value, which rise, and its result.</param>
    static float PieceWiseLinear(long value, int[] table)
    {
        for (var i = 2; i + 1 < table.Length; i += 2)
        {
            if (table[i] <= value)
                continue;
            var (x, y) = (table[i - 2], table[i - 1]);
            return y + (value - x) * ((float)(table[i + 1] - y) / (table[i] - x));
        }
        return BeyondTable;
    }
}
