/*
 * Checks how a ScenarioManager builds a scenario from data, how tools edit it, and what it saves.
 * Each test has its own engine with a marker registry, a manager and a marker template. Most tests
 * hand ScenarioData to LoadScenario, while others add markers directly; they then search or change
 * the manager's lists. What is saved comes from ToData, in two tests by way of JSON and back, so
 * that a member lost in writing or reading is noticed too.
 */
namespace Vaskel.Tests;

public sealed class ScenarioTests : IDisposable
{
    readonly Engine engine = new();
    readonly ScenarioManager manager;

    public ScenarioTests()
    {
        // The registry and the marker template are both in place before a test runs, since the
        // tests load scenarios and use MarkUpManager.Instance without any further setup.
        new SceneObject("Markers").Add<MarkUpManager>();
        manager = new SceneObject("Scenario").Add<ScenarioManager>();
        manager.markupPrefab = new SceneObject("Marker", engine.Scenes.Templates).Add<MarkUp>().SceneObject;
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// "wall" is part of all three names but is found alone, as an exact match ends the search.
    /// "wall_" matches none exactly, so parts count if allowed, and the results keep the order of
    /// the data. Without parts the result is empty, not null.
    /// </summary>
    [Theory]
    [InlineData("wall", true, "wall")] // the very name hides those that only have it in theirs
    [InlineData("wall_", true, "wall_low wall_high")]
    [InlineData("wall_", false, "")]
    public void Cover_is_found_by_its_name_or_else_by_a_part_of_it(string name, bool byPart, string found)
    {
        var covers = "wall_low wall wall_high".Split(' ').Select(id => new SMk_Cover { markupID = id });

        manager.LoadScenario(new ScenarioData { coverpoints = [.. covers] }, navData: null);

        Assert.Equal(found, string.Join(' ', manager.GetMarkupByName(name, byPart)!.Select(marker => marker.Name)));
    }

    [Fact]
    public void A_damaged_navigation_file_is_reported_and_the_rest_is_built()
    {
        using var errors = new HeardLog(LogKind.Error);

        manager.LoadScenario(new ScenarioData { navmesh = "gr_sr1", playerMarkups = [new()] }, [9, 0, 0, 0, 1]);

        // Exactly one error may be logged, and it names the file, which the data gives without its
        // extension.
        Assert.Contains("gr_sr1.bytes", Assert.Single(errors));
        // The mesh stays null, yet the player's place exists, so loading went on after the error.
        Assert.Equal((null, true), (Navigation.Mesh, manager.PlayerCameraExists()));
    }

    [Fact]
    public void What_an_author_noted_is_still_there_after_the_scenario_was_saved()
    {
        var (gate, guard) = (new SceneObject("gate").Add<MarkUp>(), new SceneObject("guard").Add<MarkUp>());
        var spawn = new SMk_Spawn
        {
            spawnAnnotation = "smokes",
            CardID = "card",
            brainAIOverride = "calm",
            dbgColor = new(1, 0, 0),
        };
        // The message is added with the markers themselves but saved with their names, which is
        // why both objects are named above.
        manager.AddMessage(gate, guard, SMk_Message.MessageType.Awake, "alert");
        manager.messageList[0].group = 2;
        manager.spawnList.Add(spawn);

        var saved = Json.Read<ScenarioData>(Json.Write(manager.ToData()));

        var message = Assert.Single(saved.messages);
        Assert.Equal(("gate", "guard", "alert"), (message.fromMarkupName, message.toMarkupName, message.messageParams));
        Assert.Equal((2, SMk_Message.MessageType.Awake), (message.group, message.messageType));
        // The spawn read back is another object, so its members are compared and not the
        // reference.
        Assert.Equivalent(spawn, Assert.Single(saved.spawnPoints));
    }

    [Fact]
    public void A_spawn_that_becomes_a_players_place_and_a_spawn_again_keeps_its_marker_and_its_settings()
    {
        var marker = new SceneObject("gate").Add<MarkUp>();
        var spawn = manager.AddSpawnPoint(marker);
        spawn.classID = "guard";

        Assert.True(manager.ConvertSpawnToPlayerSpawn(spawn, "camera"));
        // The first call has taken the spawn out of the list of spawns, so a second one finds
        // nothing to convert and must say so.
        Assert.False(manager.ConvertSpawnToPlayerSpawn(spawn, "camera"));
        Assert.True(manager.ConvertPlayerSpawnToSpawn(manager.FindPlayerSpawn(marker)!));
        // The marker is moved only after both conversions. The new position reaches the spawn just
        // if it is still tied to this very marker.
        marker.Transform.Position = Vector3.One;
        manager.UpdateMarkupTransforms();

        var again = Assert.Single(manager.spawnList);
        Assert.Equal(("guard", false, Vector3.One), (again.classID, again.isPlayer, again.markUpPos));
        Assert.Equal((again, false), (manager.FindSpawn(marker), manager.PlayerCameraExists()));
    }

    /// <summary>
    /// Digits are the numbers of the waypoints at both ends of a line. A loop of four adds the way
    /// back, 30. A web joins each pair once, which makes 4 * 3 / 2 = 6 lines. A destination has
    /// none, and the method then returns false.
    /// </summary>
    [Theory]
    [InlineData(WayPointPath.PathType.Loop, "01 12 23 30")]
    [InlineData(WayPointPath.PathType.OneWay, "01 12 23")]
    [InlineData(WayPointPath.PathType.Web, "01 02 03 12 13 23")]
    [InlineData(WayPointPath.PathType.Destination, "")]
    public void The_lines_of_a_path_show_how_its_waypoints_connect(WayPointPath.PathType type, string lines)
    {
        // X is the number of the waypoint, so the ends of a line can be read as digits below.
        var stops = Enumerable.Range(0, 4).Select(i => new SMk_Waypoint { markUpPos = new(i, 0, 0) });
        manager.LoadScenario(
            new ScenarioData { paths = [new() { pathType = type, waypointList = [.. stops] }] },
            navData: null
        );
        List<Vector3> ends = [];

        Assert.Equal(lines != "", manager.GetDebugPathLines(0, ends, Vector3.UnitY));

        // The waypoints lie at height 0, so a height of 1 at every end is the offset that was
        // passed in.
        Assert.All(ends, end => Assert.Equal(1, end.Y));
        // The list holds two ends for each line, one after the other, so it is cut into pairs.
        Assert.Equal(lines, string.Join(' ', ends.Chunk(2).Select(line => $"{line[0].X}{line[1].X}")));
    }

    [Fact]
    public void A_follower_can_tell_the_waypoint_behind_it_and_the_one_ahead()
    {
        // The waypoints lie at 0, 10, 20 and 30, so half of the path is between the second and the
        // third. UpdateWaypoint has to choose number 1, behind the follower, and UpdateWaypoint2
        // number 2, ahead of it.
        var stops = Enumerable.Range(0, 4).Select(i => new SMk_Waypoint { markUpPos = new(0, 0, i * 10) });
        var path = new WayPointPath { pathType = WayPointPath.PathType.Spline, waypointList = [.. stops] };
        manager.LoadScenario(new ScenarioData { paths = [path] }, navData: null);
        var follower = new SceneObject("Truck").Add<SplineFollower>();
        follower.InitialisePath(manager.pathList[0], normalisedProgress: 0.5f);

        follower.UpdateWaypoint();
        Assert.Equal(1, follower.AtWaypoint);

        follower.UpdateWaypoint2();
        Assert.Equal(2, follower.AtWaypoint);
    }

    [Fact]
    public void A_tool_can_add_a_spawn_to_a_wave_once()
    {
        manager.LoadScenario(
            new ScenarioData
            {
                playerMarkups = [new() { markupID = "roof" }],
                spawnPoints =
                [
                    new() { markupID = "door", autoSpawn = false },
                    new() { markupID = "gate", autoSpawn = false },
                ],
                spawnControllers = [new() { markupID = "wave", spawnNodeNames = ["door"] }], // at once, as it names no delay
            },
            navData: null
        );
        var (wave, gate) = (manager.spawnControllerList[0], manager.GetSpawnByName("gate")!.markUpVal!);

        // The calls run from left to right: the first adds the gate, the second finds it there and
        // refuses.
        Assert.Equal((true, false), (wave.AddSpawnNode(gate), wave.AddSpawnNode(gate)));

        var saved = Assert.Single(manager.ToData().spawnControllers);
        Assert.Equal(["door", "gate"], saved.spawnNodeNames);
        // Neither the door, loaded without a delay, nor the added gate was given one. Each gets a
        // 0 on saving, so that names and delays keep the same length.
        Assert.Equal([0, 0], saved.spawnDelays);
    }

    [Fact]
    public void A_new_path_has_a_name_of_its_own_also_after_another_was_removed()
    {
        manager.LoadScenario(new ScenarioData(), navData: null);
        for (var i = 0; i < 3; i++)
        {
            // By the third round PATH0 and PATH1 exist and the first is removed. A name taken from
            // the number of paths left would be PATH1 again, so the new one has to be PATH2.
            if (i == 2)
                manager.EditorRemovePath(0);
            manager.AddPath(Marker(), [Marker(), Marker()]);
        }

        Assert.Equal(["PATH1", "PATH2"], manager.GetPathNames());

        static MarkUp Marker() => new SceneObject("Marker").Add<MarkUp>();
    }

    [Fact]
    public void A_marker_or_spawn_that_is_removed_leaves_its_namesake_to_be_found()
    {
        var registry = MarkUpManager.Instance!;
        var (first, second) = (Marker(), Marker());
        registry.RegisterMarkup(first);
        registry.RegisterMarkup(second);
        var (older, newer) = (manager.AddSpawnPoint(first), manager.AddSpawnPoint(second));

        // Both orders are tried: first the later of the two is removed, then, after it has been
        // registered again, the earlier. A lookup that keeps one entry per name would lose the
        // survivor in one of them.
        registry.RemoveMarkup(second);
        Assert.Equal(first, registry.FindMarkupByName("gate"));
        registry.RegisterMarkup(second);
        registry.RemoveMarkup(first);
        Assert.Equal(second, registry.FindMarkupByName("gate"));
        // The same holds for spawns, whose name is that of their marker.
        manager.RemoveSpawnNode(older);
        Assert.Equal(newer, manager.GetSpawnByName("gate"));

        static MarkUp Marker() => new SceneObject("gate").Add<MarkUp>();
    }

    [Fact]
    public void An_author_is_told_what_he_has_left_open_for_the_menus()
    {
        // SpawnID is not set at all, and this too is worth a warning. Warnings stand one to a line
        // in the load status.
        var seen = new ScenarioUIData { menuModes = ["StoryBoard"], aiOverrides = [""] };

        manager.LoadScenario(
            new ScenarioData { playerMarkups = [new() { markupID = "roof" }], scenarioUIData = seen },
            navData: null
        );

        Assert.Equal(
            ["WARNING! uiData has ai Overrides set to '-NONE-'", "WARNING! uiData has SpawnID set to '-NONE-'"],
            manager.ScenarioLoadStatus.Split('\n', StringSplitOptions.RemoveEmptyEntries)
        );
    }

    [Fact]
    public void What_is_saved_stands_where_its_markers_are_and_has_nothing_that_the_game_has_added()
    {
        var level = new SceneObject("Level");
        level.Add<MarkUp>();
        // The manager is put below the level before loading. The single entries asserted at the
        // end then show that nothing created around the author's own data is saved with it.
        manager.Transform.SetParent(level.Add<MessagerAction_Level>().Transform, keepWorldPose: true);
        manager.LoadScenario(
            new ScenarioData
            {
                scenarioID = "sc_sr1",
                playerMarkups = [new() { markupID = "roof", isPlayer = true }],
                spawnPoints = [new() { markupID = "gate", aiOverride = "guard:+idle#dog:+run" }],
                paths = [new() { pathID = "walk", waypointList = [new() { markupID = "corner" }] }],
                emptyMarkUps = [new() { markupID = "door" }],
                messages =
                [
                    new()
                    {
                        fromMarkupName = "gate",
                        toMarkupName = "gate",
                        messageParams = "ON:STARTUP->X",
                    },
                ],
            },
            navData: null
        );
        // Markers are moved after loading, while the data had no positions, so what is saved must
        // be read from the markers. The chained assignment gives spawn and waypoint the same
        // place.
        manager.spawnList[0].Place!.Position = manager.pathList[0].waypointList[0].Place!.Position = Vector3.One;
        manager.emptyMarkupList[0].Place!.Rotation = Bearing.Facing(40);

        var saved = Json.Read<ScenarioData>(Json.Write(manager.ToData()));

        Assert.Equal(("sc_sr1", "ON:STARTUP->X"), (saved.scenarioID, Assert.Single(saved.messages).messageParams));
        var gate = Assert.Single(saved.spawnPoints);
        Assert.Equal(("guard:+idle#dog:+run", Vector3.One), (gate.aiOverride, gate.markUpPos));
        Assert.Equal(Vector3.One, saved.paths[0].waypointList[0].markUpPos);
        Assert.Equal("roof", Assert.Single(saved.playerMarkups).markupID);
        // The angle is worked out again from a rotation, so it is compared with a small tolerance.
        Assert.Equal(40, Assert.Single(saved.emptyMarkUps).markUpRotY, 0.01f);
    }
}
