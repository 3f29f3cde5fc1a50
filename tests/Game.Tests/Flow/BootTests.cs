/*
 * Boots, restarts and session loads that meet trouble: a server that is away, damaged or missing
 * content, a region that is gone, a slow line. The tests take a WholeGame to some point, break one
 * thing, answer the alert if there is one, and check that the player gets control again. Waits
 * advance the game until a condition holds, so their order fixes the moment at which something
 * breaks. ShellCycleCount tells a restart within the running program from a boot that merely went
 * on.
 */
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
        // The server may come back only after the alert is up; sooner, the boot could get through
        // without a question.
        game.WaitUntil(() => SystemAlert.Open != null);

        game.StartServer();
        game.Answer(answer);

        game.WaitForControl();
        // Both answers lead into the game, so the log has to tell whether the boot went on or
        // began anew.
        Assert.Equal(bootsAnew, game.Lines.Exists(line => line.Contains("CONTINUE POST BOOT ERROR")));
    }

    [Fact]
    public void Content_found_damaged_during_the_boot_is_fetched_anew_by_the_restart_that_the_player_asks_for()
    {
        using var game = Started();
        game.Tolerate("[PATCH]");
        game.WaitUntil(() => GameFlowController.GlobalScenesReady);
        // No file is harmed here: the damage is only reported, in the middle of the boot.
        ErrorManager.Instance.ShowDamagedContent();
        game.Answer("Restart");

        game.WaitForControl();

        Assert.Equal(1, GameFlow.ShellCycleCount());
    }

    [Fact]
    public void A_restart_from_a_paused_mission_leaves_nothing_doubled_or_slow()
    {
        using var game = InFirstMission();
        var before = Inventory();
        // Slow motion and the pause now both hold the time scale, and the restart has to undo the
        // two of them.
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

        // Sorted, so that the order of loading does not matter, and kept as lists, so that a scene
        // or listener present twice makes a difference.
        static List<string> Inventory() =>
            [
                .. Engine.Current.Scenes.Loaded.Select(scene => scene.Name).Order(),
                .. GameSessionController.IGameSessionManagers().Select(listener => listener.GetType().Name).Order(),
            ];
    }

    [Fact]
    public void A_player_whose_region_has_left_the_campaign_starts_in_the_first()
    {
        using var game = InMainMenu(guided: false);
        // The profile now names a region that the campaign lacks; the restart must still find it a
        // mission.
        MissionManager.Instance.WriteProfileMission(MissionManager.rifleMissionType, "RegionGone");

        game.Restart();

        Assert.NotNull(MissionManager.Instance.ProfileMission(MissionManager.rifleMissionType));
    }

    [Fact]
    public void A_player_whose_region_has_lost_its_package_still_gets_in()
    {
        using var game = InMainMenu(guided: false);
        game.Tolerate("Dnld hdr fail", "RegionGone", "[PTA]");
        MissionManager.Instance.WriteProfileMission(MissionManager.rifleMissionType, "RegionPRT");
        // The region stays in the campaign, but the package it points to does not exist.
        game.ChangeTable("../constants.json", "RegionPRT:RegionPRT", "RegionPRT:RegionGone");

        game.Restart();

        Assert.Null(SystemAlert.Open);
    }

    [Fact]
    public void What_a_scenario_hides_is_there_again_after_it()
    {
        using var game = InFirstMission();
        // The tower is looked up before it is hidden, so the same object can be asked again after
        // the mission.
        var (scenario, tower) = (ScenarioManager.Instance!, SessionObjects.Named("Fire tower")!);
        scenario.loadedScenarioData!.enableSets += ",!Fire tower";
        scenario.ProcessEnableSets(true);
        Assert.False(tower.Active);

        game.QuitToMainMenu();

        Assert.True(tower.Active);
    }

    [Fact]
    public void A_previewed_mission_starts_with_what_is_loaded()
    {
        using var game = InMainMenu();
        var mission = GameSession.ToPlay("RegionSHP", GameFlow.FirstMission, GameFlow.FirstStage);
        var preview = Sessions.StartSession(mission.Preview());
        game.WaitUntil(() => Sessions.ActiveSession == preview);
        var (level, scenario) = (Engine.Current.Scenes.Find("Valley"), ScenarioManager.Instance!.loadedScenarioData);
        // A preview has its level and scenario loaded, but the mission's people are not there yet.
        Assert.Null(Person("collector"));

        // The preview itself becomes the session to play. Were it loaded again instead, the two
        // checks for the same object below would fail.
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
        // A session that fails becomes the active one too, so this wait ends either way and Error
        // tells the outcome.
        game.WaitUntil(() => Sessions.ActiveSession == session);

        Assert.True(session.Error);
        game.Answer("Restart");
        game.WaitUntil(() => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();
    }

    [Fact]
    public void A_mission_whose_level_is_lost_is_not_begun_and_its_level_is_back_after_a_restart()
    {
        using var game = InMainMenu();
        game.Tolerate("Inn", "[PATCH]"); // but not the server's refusal: it must not be asked
        var mission = GameSession.ToPlay("RegionSHP", "6B44D09F", "1");
        // The bundle goes missing after the boot has finished, so it is the loading of the mission
        // that finds the gap.
        File.Delete(AssetManager.Instance.GetAssetBundleRef("Inn.bundle")!.BundleFullPath());

        Sessions.StartSession(mission);
        game.WaitUntil(() => Sessions.ActiveSession == mission);

        Assert.True(mission.Error);
        game.Answer("Restart");
        game.WaitUntil(() => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();
        // A preview of the same mission needs the same level, so its success shows that the
        // restart brought the file back.
        var preview = mission.Preview();
        Sessions.StartSession(preview);
        game.WaitUntil(() => Sessions.ActiveSession == preview);
        Assert.False(preview.Error);
    }

    [Fact]
    public void Menus_that_cannot_be_read_are_fetched_anew_once_the_player_knows()
    {
        using var game = InFirstMission();
        game.Tolerate("LVL_FrontEnd", "[PATCH]", "no menus");
        var file = AssetManager.Instance.GetAssetBundleRef("LVL_FrontEnd.bundle")!.BundleFullPath();
        File.WriteAllBytes(file, new byte[new FileInfo(file).Length]); // of another length, it would be fetched at once
        game.KillAndStart();

        game.Answer("Restart");

        game.WaitForControl();
    }

    [Fact]
    public void A_large_first_download_over_a_phone_asks_before_it_begins()
    {
        using var game = Started();
        // The flag has to be set as soon as the settings exist, before the boot comes to the
        // question of size.
        game.WaitUntil(() => BootSettings.Instance != null);
        BootSettings.Instance!.debugForceCarrierDataSizeCheck = true;

        game.WaitUntil(() => SystemAlert.Open != null);
        Assert.Matches(@"download \d+\.\d MB", SystemAlert.Open!.Text);
        Assert.DoesNotContain(game.Lines, line => line.Contains("[PATCH] begin"));
        game.Answer("Download");

        game.WaitForControl();
    }

    /// <summary>
    /// Explicit tests run only when they are asked for by choice.
    /// </summary>
    [Theory(Explicit = true)]
    [InlineData(0)] // seconds for which the line is dead now and then
    [InlineData(30)]
    public void The_game_installs_over_a_line_of_150_kilobytes_a_second(int stall)
    {
        using var game = Started();
        var downloads = 0;
        // Only addresses with "/cdn/" are counted, as the count stands behind the &&. Its
        // remainder is 19 at the 20th, 40th and 60th download, and these are held up for the
        // stall, converted from seconds to frames.
        WebRequest.Line = address => new Passage(
            Frames: address.Contains("/cdn/") && downloads++ % 20 == 19 ? (int)(stall / Frame) : 0,
            BytesAFrame: (int)(150_000 * Frame)
        );
        try
        {
            game.WaitUntil(() => CurrentScreen == MenuModes.inGame, seconds: 1800);
        }
        finally
        {
            // Line is static and would slow down later tests if it were left set.
            WebRequest.Line = null;
        }
        game.WaitForControl();
    }
}
