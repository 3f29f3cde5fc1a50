using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

public class BootTests
{
    static GameSessionController Sessions => GameSessionController.Instance;

    [Theory]
    [InlineData("Try again", false)]
    [InlineData("Restart", true)]
    public void A_boot_without_its_server_goes_on_once_that_is_back(string answer, bool bootsAnew)
    {
        using var game = Started();
        game.Tolerate("[bt]", "NoConnection", "Retry", "Restart", "UserCancel");
        game.StopServer();
        game.WaitUntil(() => SystemAlert.Open != null);

        game.StartServer();
        game.Answer(answer);

        game.WaitForControl();
        Assert.Equal(bootsAnew, game.Lines.Exists(line => line.Contains("CONTINUE POST BOOT ERROR")));
    }

    [Fact]
    public void A_restart_from_a_paused_mission_leaves_nothing_doubled_or_slow()
    {
        using var game = InFirstMission();
        var before = Inventory();
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.slowMoPowerTimeContextID, 0.3f);
        game.Press(Key.Escape);
        Assert.True(PauseManager.Instance.GamePaused());

        MenuController.ForceRestart();
        game.WaitUntil(() => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();

        Assert.Equal(1, Time.Scale);
        Assert.Equal(before, Inventory());
        game.RaiseScope();
        game.ShootInTheHead("collector");
        game.WaitFor(MenuModes.missionComplete);

        static List<string> Inventory() =>
            [
                .. Engine.Current.Scenes.Loaded.Select(scene => scene.Name).Order(),
                .. GameSessionController.IGameSessionManagers().Select(listener => listener.GetType().Name).Order(),
            ];
    }

    [Fact]
    public void A_previewed_mission_starts_with_what_is_loaded()
    {
        using var game = InMainMenu();
        var mission = new GameSession("RegionSHP", GameFlow.FirstMission, GameFlow.FirstStage, Sessions);
        var preview = Sessions.StartSession(
            new GameSession(mission, useMissionInstance: false, startScenario: false, Sessions)
        );
        game.WaitUntil(() => Sessions.ActiveSession == preview);
        var (level, scenario) = (Engine.Current.Scenes.Find("Valley"), ScenarioManager.Instance!.loadedScenarioData);
        Assert.Null(Person("collector"));

        preview.PromoteMissionInstance();
        preview.PromoteScenarioInstance();
        Sessions.SetNextSession(preview);
        MenuController.TransitionToMode(MenuModes.inGame);
        game.WaitForControl();

        Assert.Same(level, Engine.Current.Scenes.Find("Valley"));
        Assert.Same(scenario, ScenarioManager.Instance.loadedScenarioData);
        Assert.NotNull(Person("collector"));
    }

    [Theory]
    [InlineData("sc_ui4")] // not in its bucket
    [InlineData("unnumbered")]
    public void A_scenario_that_cannot_be_had_fails_its_session_and_tells_the_player(string scenario)
    {
        using var game = InMainMenu();
        game.Tolerate(scenario);

        var session = Sessions.StartSession(new GameSession("", scenario, merge: false, Sessions));
        game.WaitUntil(() => Sessions.ActiveSession == session);

        Assert.True(session.Error);
        game.Answer("Restart");
        game.WaitUntil(() => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();
    }
}
