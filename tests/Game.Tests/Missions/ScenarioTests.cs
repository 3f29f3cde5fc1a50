namespace Vaskel.Tests;

public sealed class ScenarioTests : IDisposable
{
    readonly Engine engine = new();
    readonly ScenarioManager manager;

    public ScenarioTests()
    {
        new SceneObject("Markers").Add<MarkUpManager>();
        manager = new SceneObject("Scenario").Add<ScenarioManager>();
        manager.markupPrefab = new SceneObject("Marker", engine.Scenes.Templates).Add<MarkUp>().SceneObject;
    }

    public void Dispose() => engine.Dispose();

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

        Assert.Contains("gr_sr1.bytes", Assert.Single(errors));
        Assert.Equal((null, true), (Navigation.Mesh, manager.PlayerCameraExists()));
    }

    [Fact]
    public void A_spawn_that_becomes_a_players_place_and_a_spawn_again_keeps_its_marker_and_its_settings()
    {
        var marker = new SceneObject("gate").Add<MarkUp>();
        var spawn = manager.AddSpawnPoint(marker);
        spawn.classID = "guard";

        Assert.True(manager.ConvertSpawnToPlayerSpawn(spawn, "camera"));
        Assert.False(manager.ConvertSpawnToPlayerSpawn(spawn, "camera"));
        Assert.True(manager.ConvertPlayerSpawnToSpawn(manager.FindPlayerSpawn(marker)!));
        marker.Transform.Position = Vector3.One;
        manager.UpdateMarkupTransforms();

        var again = Assert.Single(manager.spawnList);
        Assert.Equal(("guard", false, Vector3.One), (again.classID, again.isPlayer, again.markUpPos));
        Assert.Equal((again, false), (manager.FindSpawn(marker), manager.PlayerCameraExists()));
    }

    [Fact]
    public void What_is_saved_stands_where_its_markers_are_and_has_nothing_that_the_game_has_added()
    {
        var level = new SceneObject("Level");
        level.Add<MarkUp>();
        manager.Transform.SetParent(level.Add<MessagerAction_Level>().Transform, keepWorldPose: true);
        manager.LoadScenario(
            new ScenarioData
            {
                scenarioID = "sc_sr1",
                playerMarkups = [new() { markupID = "roof", isPlayer = true }],
                spawnPoints = [new() { markupID = "gate", aiOverride = "guard:+idle#dog:+run" }],
                paths = [new() { pathID = "walk", waypointList = [new() { markupID = "corner" }] }],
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
        manager.spawnList[0].Place!.Position = manager.pathList[0].waypointList[0].Place!.Position = Vector3.One;

        var saved = Json.Read<ScenarioData>(Json.Write(manager.ToData()));

        Assert.Equal(("sc_sr1", "ON:STARTUP->X"), (saved.scenarioID, Assert.Single(saved.messages).messageParams));
        var gate = Assert.Single(saved.spawnPoints);
        Assert.Equal(("guard:+idle#dog:+run", Vector3.One), (gate.aiOverride, gate.markUpPos));
        Assert.Equal(Vector3.One, saved.paths[0].waypointList[0].markUpPos);
        Assert.Equal("roof", Assert.Single(saved.playerMarkups).markupID);
    }
}
