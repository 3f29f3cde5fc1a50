/*
 * Starts a small scene in the running game, gives it script commands through Order and reads the
 * outcome from live objects: the player's aim, a soldier's brain and animator, cover, or mission
 * criteria. Order names the marker that is to act, which is the player's, the level's or a
 * soldier's, and passes one or more command strings. Some results are read straight after Order,
 * others only once game.Wait has let time run. Helpers such as Person and the Instance singletons
 * look into the current game, so they come after Playing.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.InfantryTests;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>Commands that a script can give, each judged by what it does in the real game.</summary>
public class CommandTests
{
    /// <summary>
    /// Read afresh from the live player at each use, so it needs a game that has already started.
    /// </summary>
    static float Yaw => Player!.GetYawRotationObject()!.LocalEulerAngles.Y;

    [Fact]
    public void Scripts_limit_centre_and_turn_the_players_aim()
    {
        using var game = Playing(Scene(Guard("guard", "Private").At(Market.North)));
        var camera = PlayerController.GetMainCamera()!.Transform;

        Order(Scenario.PlayerMarker, "PLAYER_AIMCLAMPCENTRE:20,40", "PLAYER_AIMCLAMPVCENTRE:-5,15");
        game.Wait(0.2f);
        // The aim goes to the middle of each range: (20 + 40) / 2 = 30 across and (-5 + 15) / 2 =
        // 5 up and down.
        Assert.Equal((30, 5), (MathF.Round(Yaw), MathF.Round(Player!.GetAimAngles().X)));

        Order(Scenario.PlayerMarker, "PLAYER_AIMCLAMP:RESET", "PLAYER_LOOKFORWARD:0.2,0.5");
        game.Wait(1);
        Assert.InRange(Yaw, 0, 3);

        Order(Scenario.LevelMarker, "LEVEL_SETCAMTARGET:guard,0.3,0.3,true,8,0.3,0.3,true");
        game.Wait(1);
        Assert.InRange(Missing("guard"), 0, 0.2f);
        // The 8 is the fifth argument of the command above; clearing the target must bring the
        // slider back to 0.
        Assert.Equal(8, MenuMode_InGame.Current!.ZoomSlider.GetValue());

        Order(Scenario.LevelMarker, "LEVEL_CLRCAMTARGET");
        game.WaitForControl();
        Assert.InRange(Yaw, 0, 3);
        Assert.Equal(0, MenuMode_InGame.Current!.ZoomSlider.GetValue());

        // Gives the angle between where the camera points and where it would have to point to face
        // the marker, so 0 is a perfect aim.
        float Missing(string marker) =>
            Angles.Between(
                Rotation.Looking(
                    MarkUpManager.Instance!.FindMarkupByName(marker)!.Transform.Position - camera.Position
                ),
                camera.Rotation
            );
    }

    [Fact]
    public void Scripts_bring_soldiers_in_and_change_them_and_switch_cover_and_objects()
    {
        using var game = Playing(
            Scene(
                Guard("guard", "Private").At(Market.North),
                Guard("late", "Private").At(Market.West).Later(),
                CoverAt("wall", Market.East)
            )
        );
        // Taken before the commands run and held by reference, so that Active can still be read
        // once the objects are switched off.
        var (guard, cover, thing) = (
            Person("guard")!,
            ScenarioManager.Instance!.coverList[0].Place!.SceneObject,
            new SceneObject("Thing")
        );
        thing.Transform.Parent = GameSession.SceneCollection!.RootObjects().First(root => root.Active).Transform;

        Order("guard", "SPAWN_SETHEALTH:1", "SPAWN_SCALE:1.5", "SPAWN_SETALERT:true");
        Assert.Equal(
            (1, 1.5f, AIBrainStatus.Status.Alert),
            (guard.CurrentHealth(), guard.Transform.LocalScale.Y, guard.brainStatus!.CurrentState)
        );

        Order("late", "SPAWN_SPAWNWAIT:r_corner");
        Assert.Equal(2, Person("late")!.ownerAnim!.GetFloat(AnimationConstants.animVAR_SpawnType));

        var marker = MarkUpManager.Instance!.FindMarkupByName("guard")!;
        // Lifts the marker 9 units into the air, so that only a real drop brings it back to within
        // 0.3 of its old height.
        marker.Transform.Position = Market.North.Position + Vector3.UnitY * 9;
        Assert.True(marker.DropMarkupToFloor(lift: false));
        Assert.Equal(Market.North.Position.Y, marker.Transform.Position.Y, 0.3f);

        Order(Scenario.LevelMarker, "LEVEL_DISABLECOVER:wall", "LEVEL_SLEEPNAMED:Thing");
        Assert.Equal((false, false), (cover.Active, thing.Active));
        Order(Scenario.LevelMarker, "LEVEL_ENABLECOVER:wall", "LEVEL_AWAKENAMED:Thing");
        Assert.Equal((true, true), (cover.Active, thing.Active));
    }

    [Theory]
    [InlineData("SPAWN_KILL")]
    [InlineData("SPAWN_SETHEALTH:0")]
    public void Whom_a_script_kills_falls_and_the_players_death_ends_the_mission(string command)
    {
        using var game = Playing(Scene(Guard("guard", "Private").At(Market.North)));
        var guard = Person("guard")!;

        Order("guard", command);
        game.Wait(1);
        Assert.True(guard.IsDead());
        Assert.True(guard.ragdollDeath!.isRagdolled);
        Assert.Equal(0, Mission.GetCriteriaParameterValue("guard_kills")); // scripts count whom they like

        // Sent twice in one go, yet the player may be counted dead only once.
        Order(Scenario.PlayerMarker, command, command);
        Assert.Equal(1, Mission.GetCriteriaParameterValue("playerDeaths"));
        game.WaitFor(MenuController.MenuModes.missionComplete);
    }

    [Fact]
    public void A_script_hears_once_that_a_wave_has_sent_somebody()
    {
        var wave = new Wave("wave", atATime: 1, inAll: 1, Guard("a", "Private").At(Market.North));
        using var game = Playing(
            Scene(
                wave,
                When(Start).After(1).Then(Send(wave)),
                When(new Cue("a", "SPAWNED")).Then(new Effect(Scenario.LevelMarker, "LEVEL_SETCRITERIA:appeared"))
            )
        );

        game.WaitUntil(() => Person("a") != null, 5);
        // A repeated SPAWNED message gets another second to arrive before the criterion is read.
        game.Wait(1);

        Assert.Equal(1, Mission.GetCriteriaParameterValue("appeared"));
    }
}
