/// <summary>The few constants that the server can change while the game runs.</summary>
public sealed class MetaHotConsts
{
    public int tweakVersion;
    public MetaABTestInt? testVar1;
    public MetaABTestString? testVar2;
}

/// <summary>Holds the constants that may change while the game runs.</summary>
public static class MetaHotConstsManager
{
    /// <summary>Null until the server has sent them.</summary>
    public static MetaHotConsts? metaConsts;

    static MetaHotConstsManager() => Engine.Ended += static () => metaConsts = null;

    public static void LoadData() =>
        ServerDataManager.Instance.RequestDataFile(ProfileManager.CreateHotTweakFileName(), Read);

    public static void UpdateData(string text)
    {
        Read(text);
        ConcreteABTests();
        ProfileManager.Instance.NewHotTweak = false;
    }

    public static void ConcreteABTests() => MetaExperimentsManager.Resolve(metaConsts);

    static void Read(string text) => metaConsts = CardMessageResponse.Parse<MetaHotConsts>(text);
}
