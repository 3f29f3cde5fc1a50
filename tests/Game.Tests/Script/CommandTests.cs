using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.InfantryTests;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>Commands that a script can give, each judged by what it does in the real game.</summary>
public class CommandTests
{
    static float Yaw => Player!.GetYawRotationObject()!.LocalEulerAngles.Y;

    [Fact]
    public void Scripts_limit_centre_and_turn_the_players_aim()
    {
        using var game = Playing(Scene(Guard("guard", "Private").At(Market.North)));
        var camera = PlayerController.GetMainCamera()!.Transform;

        Do(Scenario.PlayerMarker, "PLAYER_AIMCLAMPCENTRE:20,40", "PLAYER_AIMCLAMPVCENTRE:-5,15");
        game.Wait(0.2f);
        Assert.Equal((30, 5), (MathF.Round(Yaw), MathF.Round(Player!.GetAimAngles().X)));

        Do(Scenario.PlayerMarker, "PLAYER_AIMCLAMP:RESET", "PLAYER_LOOKFORWARD:0.2,0.5");
        game.Wait(1);
        Assert.InRange(Yaw, 0, 3);

        Do(Scenario.LevelMarker, "LEVEL_SETCAMTARGET:guard,0.3,0.3,true,8,0.3,0.3,true");
        game.Wait(1);
        Assert.InRange(Missing("guard"), 0, 0.2f);
        Assert.Equal(8, MenuMode_InGame.Current!.ZoomSlider.GetValue());

        Do(Scenario.LevelMarker, "LEVEL_CLRCAMTARGET");
        game.WaitForControl();
        Assert.InRange(Yaw, 0, 3);
        Assert.Equal(0, MenuMode_InGame.Current!.ZoomSlider.GetValue());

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
        var (guard, cover, thing) = (
            Person("guard")!,
            ScenarioManager.Instance!.coverList[0].Place!.SceneObject,
            new SceneObject("Thing")
        );
        thing.Transform.Parent = GameSession.SceneCollection!.RootObjects().First(root => root.Active).Transform;

        Do("guard", "SPAWN_SETHEALTH:1", "SPAWN_SCALE:1.5", "SPAWN_SETALERT:true");
        Assert.Equal(
            (1, 1.5f, AIBrainStatus.Status.Alert),
            (guard.CurrentHealth(), guard.Transform.LocalScale.Y, guard.brainStatus!.CurrentState)
        );

        Do("late", "SPAWN_SPAWNWAIT:r_corner");
        Assert.Equal(2, Person("late")!.ownerAnim!.GetFloat(AnimationConstants.animVAR_SpawnType));

        Do(Scenario.LevelMarker, "LEVEL_DISABLECOVER:wall", "LEVEL_SLEEPNAMED:Thing");
        Assert.Equal((false, false), (cover.Active, thing.Active));
        Do(Scenario.LevelMarker, "LEVEL_ENABLECOVER:wall", "LEVEL_AWAKENAMED:Thing");
        Assert.Equal((true, true), (cover.Active, thing.Active));
    }

    static void Do(string marker, params string[] commands)
    {
        var place = MarkUpManager.Instance!.FindMarkupByName(marker)!.SceneObject;
        var script = place.GetOrAdd<Messager>();
        foreach (var command in commands)
        {
            script.SetTriggerMessage($"ON:{command}->{command}", place);
            script.MessageSend(ScriptCall.Read($"ON:{command}").Parameters);
        }
    }
}
