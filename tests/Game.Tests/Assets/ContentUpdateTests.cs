/*
 * Takes a pack with one soldier through publishing, download, binding and loading, and disturbs
 * each of these stages. The constructor publishes two versions whose soldiers have different
 * names, so LoadedSoldier tells which version is really in place. Install does a first start and
 * brings version 00001; UpdateSession then offers 00002 and steps the network until the update has
 * answered. Settings and managers are shared by the whole process, so Dispose puts back those that
 * would reach into the next test.
 */
using Vaskel.Content;

namespace Vaskel.Tests.Assets;

/// <summary>Content on its whole way: made by builders, downloaded from a web server, bound and loaded.</summary>
public sealed class ContentUpdateTests : IDisposable
{
    const string Soldier = "Assets/Enemies/Soldier.prefab";

    readonly PatchNetwork network = new();
    readonly PackVersion first;
    readonly PackVersion second;
    readonly MetaConsts consts = new();

    public ContentUpdateTests()
    {
        network.Packs = AssetManager.ResolveDataPathRoot + Packages.Platform;
        first = Build("00001", "Recruit");
        second = Build("00002", "Veteran");
        // The whole pack for those who have nothing; the next line adds the step from the first
        // version to the second.
        network.Publish(PackVersion.None, first);
        network.Publish(first, second);
        consts.cdnRootURLArray = [$"@{network.Address}"];
        // An application, then the versions to go from and to. The star stands for any application
        // and 00000 for having nothing installed.
        consts.appIDPatchVersionMap = ["*|00000:00001"];
        consts.bootContentPacks = ["common"];
        // Ties the region "Port" to the pack, which is how a mission there comes to need an
        // update.
        consts.regionContentPacks = ["Port:common"];
        // Forgets what was found out about the network earlier, so that each test asks the system
        // again.
        MeteredNetwork.IsKnown = false;
    }

    public void Dispose()
    {
        network.Dispose();
        AssetManager.CleanDataFolder();
        SystemFacts.IsOnCarrierNetwork = false;
        MeteredNetwork.IsKnown = false;
    }

    PackVersion Build(string version, string soldier)
    {
        var pack = new PackWriter("common");
        pack.Add("enemies.bundle", Soldier, Packages.Template(soldier));
        // Each version is built in a folder of its own beside the sets, so that the second does
        // not overwrite the first and both can be compared with what is installed.
        var folder = $"{network.Sets}/../versions/{version}";
        pack.Save(folder, Packages.Platform);
        return new PackVersion(version, $"{folder}/{Packages.Platform}/common");
    }

    static string AppID => UlvarAnalyticsManager.BundleVersion;

    sealed class Progress : IProgress
    {
        public readonly List<float> values = [];
        public bool cancelled;

        public void SetContextWeight(string context, float weight) { }

        /// <summary>
        /// The empty pack name that Install passes along must not turn up as a group of its own.
        /// </summary>
        public void AddProgressGroup(string context, string group) => Assert.Equal(("DLC", "common"), (context, group));

        public void SetGroupDataSize(string group, int size) { }

        public void SetProgress(string group, float value) => values.Add(value);

        public bool ProgressComplete() => false;

        public void OnUserCancel() => cancelled = true;
    }

    /// <summary>
    /// Steps the network until the work is done. The limit makes work that never ends fail the test
    /// instead of hanging it.
    /// </summary>
    void WaitFor(UlvarYieldInstruction work)
    {
        for (var i = 0; i < 10_000 && work.keepWaiting; i++)
            network.Step();
        Assert.False(work.keepWaiting);
    }

    /// <summary>What the boot does.</summary>
    void Install()
    {
        // Has to come first: the session, the headers and the update all depend on these settings.
        MetaConstsManager.metaConsts = consts;
        var manager = GameAssetManager.Instance;
        var session = GameAssetManager.OpenPatchApplySession(AppID, ["common", ""]);
        var headers = new List<AssetManager.PatchHeader>();
        WaitFor(manager.EnumeratePatchHeaders(AppID, session, ["common", ""], headers));
        Assert.True(headers[0].TotalOutputFileLen > 0);
        var progress = new Progress();
        WaitFor(manager.UpdatePatches(session, AppID, ["common", ""], true, null, progress, showError: false));
        Assert.False(Patch2.Apply.ResultError);
        // Sorting changes nothing if the values never fell, so this checks that progress does not
        // run backwards.
        Assert.Equal(progress.values.Order(), progress.values);
        Assert.Equal(1, progress.values[^1]);
        // Binding comes after the update, so that it finds the files that were just installed.
        WaitFor(manager.BindContent(session, manager.AllContentPacks(), null, local: false));
    }

    /// <summary>What a mission does whose pack is out of date. Answers what the callback got.</summary>
    bool UpdateSession(Action<int>? eachFrame = null, Progress? progress = null)
    {
        // From here on version 00002 is offered, both as a step from 00001 and whole for those who
        // have nothing.
        consts.appIDPatchVersionMap = ["*|00001:00002", "*|00000:00002"];
        var answers = new List<bool>();
        MissionManager.Instance.OnRegionDataLoaded("Port", [new() { UID = "set", missionID = "1" }]);
        var session = GameSession.ToPlay("Port", "set", "1");
        GameAssetManager.Instance.UpdateSessionContent(session, progress, answers.Add);
        for (var i = 0; i < 10_000 && answers.Count == 0; i++)
        {
            // Runs before the step, so an action for frame 0 comes before the network has moved at
            // all.
            eachFrame?.Invoke(i);
            network.Step();
        }
        // Exactly one answer may have come. It is true if the update failed or was given up, and
        // false if it went through.
        return Assert.Single(answers);
    }

    /// <summary>
    /// Gives the asset back at once, so that the next call reads the bundle again and no user holds
    /// it while an update replaces it. Null means that the soldier could not be loaded.
    /// </summary>
    static string? LoadedSoldier()
    {
        var soldier = AssetManager.LoadAsset(Soldier, asyncLoad: false);
        var name = soldier.Asset?.Name;
        soldier.UnloadAsset();
        return name;
    }

    [Fact]
    public void Content_is_installed_at_the_first_start_and_updated_for_a_mission()
    {
        var manager = GameAssetManager.Instance;
        Assert.Equal(-1, GameAssetManager.ValidPatchUpdatePath("common", AppID, null));
        Install();
        Assert.Equal("Recruit", LoadedSoldier());
        network.AssertInstalled(first);

        Assert.False(UpdateSession());
        Assert.Equal("Veteran", LoadedSoldier());
        var session = GameAssetManager.OpenPatchApplySession(AppID, ["common"]);
        Assert.False(GameAssetManager.ContentPackRequiresUpdate(session, "common"));
        Assert.True(GameAssetManager.ContentPackDeployed(session, "common"));
    }

    [Theory]
    [InlineData(ContentPackage.FileName, 0)] // the file, and how much of it is left
    [InlineData(ContentPackage.FileName, 100)]
    [InlineData("enemies.bundle", 0)]
    [InlineData("enemies.bundle", 100)]
    public void A_pack_that_has_lost_something_is_whole_again_after_the_next_start(string file, int left)
    {
        Install();
        var path = $"{network.Installed}/{file}";
        // Keeps the first bytes of the file. With 0 the file stays away altogether instead of
        // being written empty.
        var rest = File.ReadAllBytes(path)[..left];
        File.Delete(path);
        if (left > 0)
            File.WriteAllBytes(path, rest);

        // Makes this process forget which packs it has deployed, as a new start would, so Install
        // has to look at the files.
        AssetManager.Instance.ClearDeployedContentPacks();
        Install();

        network.AssertInstalled(first);
        Assert.Equal("Recruit", LoadedSoldier());
    }

    [Theory]
    [InlineData(40)] // the byte that has changed: in the middle of an asset, or at the end
    [InlineData(-1)]
    public void Whoever_loads_from_a_damaged_bundle_is_told_once_and_has_it_fetched_anew(int place)
    {
        Install();
        var path = $"{network.Installed}/enemies.bundle";
        var bytes = File.ReadAllBytes(path);
        var at = place < 0 ? bytes.Length + place : place;
        // Clears the 20 bytes before the place: 20 to 39 for place 40, and for -1 the 20 just
        // before the last byte. The length stays the same, so the damage shows only in the
        // content.
        bytes.AsSpan(at - 20, 20).Clear();
        File.WriteAllBytes(path, bytes);

        Assert.Null(LoadedSoldier());
        var alert = SystemAlert.Open;
        // The second failed load and the call after it must not queue another alert: once the
        // first is dismissed, none may be open.
        Assert.Null(LoadedSoldier());
        ErrorManager.Instance.ShowDamagedContent(); // whoever has needed the soldier

        Assert.NotNull(alert);
        alert.Dismiss();
        Assert.Null(SystemAlert.Open);
        // Lets the next Install check the pack again and fetch it anew.
        AssetManager.Instance.ClearDeployedContentPacks();
        Install();
        Assert.Equal("Recruit", LoadedSoldier());
    }

    [Theory]
    [InlineData(ContentPackage.FileName)]
    [InlineData("_pver_.ver")]
    public void A_pack_is_not_fetched_again_because_another_program_reads_it_for_a_moment(string file)
    {
        Install();
        AssetManager.Instance.ClearDeployedContentPacks();
        // Refuses all other access to the file until the timer closes it after 200 milliseconds.
        // The session is opened meanwhile, so it has to wait for the file and not take it for
        // lost.
        var holder = File.Open($"{network.Installed}/{file}", FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        using var end = new Timer(_ => holder.Dispose(), null, dueTime: 200, Timeout.Infinite);

        var session = GameAssetManager.OpenPatchApplySession(AppID, ["common"]);

        Assert.False(GameAssetManager.ContentPackRequiresUpdate(session, "common"));
    }

    [Fact]
    public void An_update_can_be_given_up_in_any_frame_and_the_content_is_whole()
    {
        Install();
        var wasGivenUp = true;
        var when = 0;
        // Gives up in frame 0, then in frame 1, and so on, until an update is through before its
        // turn comes. Each round that was given up in time leaves version 00001, from which the
        // next one starts again.
        for (; wasGivenUp; when++)
        {
            wasGivenUp = UpdateSession(frame =>
            {
                if (frame == when)
                    GameAssetManager.Instance.AbortSessionContentUpdate();
            });
            Assert.Null(SystemAlert.Open);
            // Whoever gives up in the last frame comes too late.
            network.AssertInstalled(LoadedSoldier() == "Recruit" ? first : second);
        }
        Assert.Equal("Veteran", LoadedSoldier());
        // Makes sure that the update took several frames, since otherwise hardly any moment would
        // have been tried.
        Assert.True(when >= 5);
    }

    [Fact]
    public void An_update_can_be_given_up_while_the_last_level_is_still_leaving()
    {
        Install();
        MissionManager.Instance.OnRegionDataLoaded("Port", [new() { UID = "set", missionID = "1" }]);
        // Set by reflection to pretend that a level is still active when the update begins.
        typeof(GameSessionController)
            .GetProperty(nameof(GameSessionController.ActiveSession))!
            .SetValue(GameSessionController.Instance, GameSession.ToPlay("Port", "set", "1"));

        Assert.True(
            UpdateSession(frame =>
            {
                if (frame == 0)
                    GameAssetManager.Instance.AbortSessionContentUpdate();
            })
        );
        network.AssertInstalled(first);
    }

    [Fact]
    public void Each_update_tells_how_it_ended_itself_and_not_how_another_did()
    {
        Install();
        var manager = GameAssetManager.Instance;
        var givenUp = GameAssetManager.OpenPatchApplySession(AppID, ["common"]);
        givenUp.Abort();

        var next = GameAssetManager.OpenPatchApplySession(AppID, ["common"]); // the next boot, with nothing to do
        WaitFor(manager.UpdatePatches(next, AppID, ["common"], true, null, null, showError: false));

        // The result that all updates share follows the one that ran last, here a good one, while
        // each session keeps its own. Once the session that was given up is run, the shared result
        // turns to an error.
        Assert.Equal((false, false, true), (Patch2.Apply.ResultError, next.Error, givenUp.Error));
        WaitFor(AssetManager.Instance.UpdatePatches(givenUp));
        Assert.True(Patch2.Apply.ResultError);
    }

    [Theory]
    [InlineData(0u, false)] // unknown
    [InlineData(1u, true)]
    [InlineData(2u, false)]
    [InlineData(3u, true)] // as it guesses
    public async Task A_network_costs_if_the_system_says_so(uint metered, bool expected)
    {
        // The bus has to exist before the manager is started on it. The two are disposed in
        // reverse order, so it also outlives the manager.
        using var bus = new PrivateBus();
        using var manager = await NetworkManager.Start(metered);

        Assert.Equal(expected, await MeteredNetwork.IsInUse());
    }

    [Theory]
    [InlineData("PATCHERR_BTN_SizeCheckContinue", false)]
    [InlineData("PATCHERR_BTN_SizeCheckCancel", true)]
    public async Task A_large_download_on_a_carriers_network_asks_first(string answer, bool isStopped)
    {
        Install();
        TextManager.LocalisedMessages = new() { ["PATCHERR_BODY_SizeCheck"] = "<DATASIZE> MB?" };
        using var bus = new PrivateBus();
        using var manager = await NetworkManager.Start(metered: 1);
        var progress = new Progress();
        var text = "";
        var failed = UpdateSession(
            _ =>
            {
                // Keeps the last text that was seen, because the alert is gone after the button is
                // pressed.
                text = SystemAlert.Open?.Text ?? text;
                SystemAlert.Open?.Press(answer);
            },
            progress
        );
        // The pack is so small that its size in megabytes rounds to 0.0; what counts is that the
        // placeholder was replaced.
        Assert.Equal("0.0 MB?", text);
        Assert.Equal((isStopped, isStopped), (failed, progress.cancelled));
        Assert.Equal(isStopped ? "Recruit" : "Veteran", LoadedSoldier());
    }

    [Fact]
    public void After_an_address_that_does_not_answer_the_next_one_is_tried()
    {
        Install();
        // Put in front after Install, so that only the update meets the address that does not
        // answer.
        consts.cdnRootURLArray = ["http://127.0.0.1:1/", .. consts.cdnRootURLArray];

        // The first update fails and is told to the player. The next address gets its turn in the
        // update after that, which goes through.
        Assert.True(UpdateSession(static _ => SystemAlert.Open?.Dismiss()));
        Assert.False(UpdateSession());

        Assert.Equal("Veteran", LoadedSoldier());
    }

    [Fact]
    public void A_disk_that_refuses_a_file_is_not_called_full()
    {
        MetaConstsManager.metaConsts = consts;
        Directory.CreateDirectory(network.Packs);
        // A plain file takes the name next to the installed pack that the update needs, so writing
        // there fails although the disk has room.
        File.WriteAllText($"{network.Installed}.new", "in the way");
        var session = GameAssetManager.OpenPatchApplySession(AppID, ["common"]);

        WaitFor(AssetManager.Instance.UpdatePatches(session));

        Assert.IsAssignableFrom<IOException>(session.Exception);
        Assert.Equal(AssetManager.PatchApplyStatusCode.ErrorGeneric, session.Status.StatusCode);
    }

    [Fact]
    public void A_failure_is_told_to_the_player_and_the_old_content_stays()
    {
        Install();
        // Without any messages the key itself is shown, which lets the text be checked by its key.
        TextManager.LocalisedMessages = [];
        // Takes the patches away from the server, so that the update finds nothing to fetch.
        Directory.Delete(network.Sets, recursive: true);
        var text = "";
        Assert.True(
            UpdateSession(_ =>
            {
                text = SystemAlert.Open?.Text ?? text;
                SystemAlert.Open?.Dismiss();
            })
        );
        Assert.Equal("PATCHERR_BODY_GenericError", text);
        Assert.Equal("Recruit", LoadedSoldier());
    }

    /// <summary>
    /// B has a step to C and takes it. D has none, so it falls back to 00000:C, the whole pack.
    /// With E as the only version allowed no step fits, and both answers are empty.
    /// </summary>
    [Theory]
    [InlineData("B", "", "B", "C")] // installed, the only version allowed, from, to
    [InlineData("D", "", "00000", "C")]
    [InlineData("B", "C", "B", "C")]
    [InlineData("B", "E", "", "")]
    public void A_pack_is_updated_from_what_is_installed_or_else_from_nothing(
        string installed,
        string filter,
        string from,
        string to
    ) => Assert.Equal((from, to), AssetManager.ResolvePatchUpdatePath(installed, filter, ["A:B", "B:C", "00000:C"]));

    /// <summary>
    /// 241 has a row of its own and takes it although the star row stands before it. 250 has none
    /// and gets the star row; the row with four stars matches neither.
    /// </summary>
    [Theory]
    [InlineData("241", "a:b")]
    [InlineData("250", "c:d")]
    public void Each_application_has_its_own_versions_or_else_those_of_all_others(string app, string expected) =>
        Assert.Equal([expected], AssetManager.ResolvePatchVersionMap(app, ["****|e:f", "*|c:d", "241|a:b"]));
}
