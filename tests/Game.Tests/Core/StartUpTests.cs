/*
 * Checks which managers exist after start-up and in which order they registered. The first test
 * starts the game with and without a boot scene and compares the front of the singleton list with
 * a fixed order. The second searches the game's assembly for self-made managers that listen to
 * boots or sessions, and demands that Core.Init has made them all. HeardLog collects the lines
 * logged meanwhile.
 */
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
        // The boot settings must be in the scene before anything starts, since their presence
        // decides which managers are made.
        if (withBootScene)
            new SceneObject("Boot").Add<BootSettings>();
        new SceneObject("Start").Add<_Global>();
        engine.Step();
        // The prefix is needed because plain Core would mean the namespace of these tests. The
        // start-up lines checked below must appear once, although _Global has already had its
        // frame.
        global::Core.Init();

        string[] placed = withBootScene ? ["BootSettings"] : [];
        string[] fromBootScene = withBootScene ? ["GameSessionController", "TutorialManager"] : [];
        string[] expected =
        [
            .. placed,
            "DuzivUdizorEzo",
            "PurchaseManager", // its shop opens once the products are known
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
        // Only the front of the list is compared. Managers made later may follow, but an extra one
        // before or between these shifts the rest and fails the test.
        var managers = SingletonGlobals.FilterSingletons<MonoSingletonBase>();
        Assert.Equal(expected, managers.Take(expected.Length).Select(manager => manager.GetType().FullName));
        // The number is the same in both cases: BootSettings heads the list but takes no number,
        // so DuzivUdizorEzo has 0 and PurchaseManager 1.
        Assert.Equal("[2] DeviceSettings", DeviceSettings.Instance.Name);
        Assert.Single(log, line => line.StartsWith("[ver] sv:") && line.EndsWith($" bs:{withBootScene}"));
        Assert.Single(log, "UlvarAmplitude.Init");
        Assert.DoesNotContain("UlvarAjustManager.Init", log);
    }

    [Fact]
    public void Managers_that_hear_of_boots_or_sessions_are_there_before_the_first()
    {
        new SceneObject("Boot").Add<BootSettings>();
        global::Core.Init();

        var made = SingletonGlobals.FilterSingletons<MonoSingletonBase>().Select(manager => manager.GetType());
        var listeners = typeof(IGameFlow)
            .Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IGameFlow)) || type.IsAssignableTo(typeof(IGameSession)))
            .Where(MakesItself);
        // A listener that is made only when first asked for would miss the events sent before
        // that. The failure names the types that Core.Init left out.
        Assert.Empty(listeners.Except(made));

        // Climbs the base classes until it meets MonoSingletonAuto of some type; the null above
        // object ends the climb with false. Listeners that are not of this kind are left out of
        // the check.
        static bool MakesItself(Type? type) =>
            type != null
            && (
                type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(MonoSingletonAuto<>)
                || MakesItself(type.BaseType)
            );
    }
}
