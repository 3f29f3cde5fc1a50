/// <summary>Holds the server's constants, and uses them to calculate prices.</summary>
public static class MetaConstsManager
{
    /// <summary>Available once the first boot files are loaded; only code that runs earlier has to check.</summary>
    public static MetaConsts metaConsts = null!;

    static MetaConstsManager() => Engine.Ended += static () => metaConsts = null!;

    public static void LoadData() =>
        ServerDataManager.Instance.RequestDataFile(ProfileManager.CreateTweakFileName(), Read);

    /// <summary>Decides which alternative of each experiment this player gets.</summary>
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
        metaConsts = CardMessageResponse.Parse<MetaConsts>(text);
        BootTweaks.ValidateBootTweak(metaConsts.bootTweakVersion);
    }
}
