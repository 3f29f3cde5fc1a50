/// <summary>Holds the server's constants, and answers what things cost by them.</summary>
public static class MetaConstsManager
{
    /// <summary>There from the first boot files on; only what runs before them has to ask whether it is.</summary>
    public static MetaConsts metaConsts = null!;

    static MetaConstsManager() => Engine.Ended += static () => metaConsts = null!;

    public static void LoadData() =>
        ServerDataManager.Instance.RequestDataFile(ProfileManager.CreateTweakFileName(), Read);

    /// <summary>Settles which alternative of each experiment this player gets.</summary>
    public static void ConcreteABTests() => MetaExperimentsManager.Resolve(metaConsts);

    /// <inheritdoc cref="Prices.ForTime"/>
    public static int TimeToHard(TimeSpan span) => Prices.ForTime(metaConsts, span);

    public static long CashToHard(long amount) => CommodityToHard(Commodities.Cash, amount);

    public static long GoldToHard(long amount) => CommodityToHard(Commodities.Bullion, amount);

    /// <inheritdoc cref="Prices.ForCommodity"/>
    public static long CommodityToHard(string? commodity, long amount) =>
        Prices.ForCommodity(metaConsts ?? new MetaConsts(), commodity, amount);

    static void Read(string text)
    {
        var consts = CardMessageResponse.Parse<MetaConsts>(text);
        var server = new Uri(ServerDataManager.ServerUrl);
        consts.cdnRootURLArray = Array.ConvertAll(
            consts.cdnRootURLArray,
            root => root.Contains("://") ? root : new Uri(server, root).AbsoluteUri
        );
        metaConsts = consts;
        BootTweaks.ValidateBootTweak(consts.bootTweakVersion);
    }
}
