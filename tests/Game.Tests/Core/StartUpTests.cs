namespace Vaskel.Tests.Core;

public sealed class StartUpTests : IDisposable
{
    readonly Engine engine = new();
    readonly HeardLog log = new();

    public void Dispose()
    {
        log.Dispose();
        engine.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // from the boot scene, whose settings are a singleton too
    public void The_managers_are_made_once_and_in_their_order(bool withBootScene)
    {
        if (withBootScene)
            new SceneObject("Boot").Add<BootSettings>();
        new SceneObject("Start").Add<_Global>();
        engine.Step();
        global::Core.Init();

        string[] placed = withBootScene ? ["BootSettings"] : [];
        string[] fromBootScene = withBootScene ? ["GameSessionController", "TutorialManager"] : [];
        string[] expected =
        [
            .. placed,
            "DuzivUdizorEzo",
            "PurchaseManager",
            "IAPManager",
            "DeviceSettings",
            "TimeManager",
            "UIManager",
            "LanguageManager",
            "TextManager",
            "AnalyticsDataManager",
            "Ulvar.SceneManager",
            "EventManager",
            "AssetManager",
            .. fromBootScene,
            "AIBrainManager",
            "CharacterManager",
            "EnemyManager",
            "MissionManager",
            "RenderTargetManager",
            "DecalManager",
            "ErrorManager",
            "AudioListenerManager",
            "LevelData",
            "PVPManager",
            "PauseManager",
            "ScenarioImageManager",
            "PurchaseWatcherManager",
        ];
        var managers = SingletonGlobals.FilterSingletons<MonoSingletonBase>();
        Assert.Equal(expected, managers.Select(manager => manager.GetType().FullName));
        Assert.Equal("[3] DeviceSettings", DeviceSettings.Instance.Name);
        Assert.Single(log, line => line.StartsWith("[ver] sv:") && line.EndsWith($" bs:{withBootScene}"));
        Assert.Single(log, "UlvarAmplitude.Init");
        Assert.DoesNotContain("UlvarAjustManager.Init", log);
    }
}
