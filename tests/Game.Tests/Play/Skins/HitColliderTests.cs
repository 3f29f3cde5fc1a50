/*
 * Fires test shots at a walking guard and checks which zone number each one reports. The test
 * waits until he is moving, then six times, 0.2 seconds apart, sends one shot at each of six
 * marks. ZoneAt reads the bone's position afresh for each shot, because the stride moves it, and
 * takes the tag from the hit that the shot records.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Play;

public sealed class HitColliderTests
{
    [Fact]
    public void Shots_tell_the_zones_of_a_man_at_every_moment_of_his_stride()
    {
        // Each from a side on which no other limb is in the way: degrees to the right of his heading.
        (string Bone, float Above, float From, int Zone)[] marks =
        [
            ("Head", 0.2f, 0, 72), // the helmet
            ("Head", 0.03f, 0, 8),
            ("Spine", 0.2f, 0, 68), // the vest
            ("Root", 0, 180, 4),
            ("L_Wrist", 0, -90, 16),
            ("R_Leg_Lower", 0, 0, 32),
        ];
        var scenario = new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600);
        scenario.Add(Guard("walker", "Sentry").At(Market.West).Walks(Market.Fountain, Market.East));
        using var game = Playing(scenario);
        var walker = Person("walker")!;
        game.WaitUntil(() => walker.currentMoveSpeed > 0.5f, seconds: 10);

        for (var moment = 0; moment < 6; moment++)
        {
            game.Wait(0.2f);
            Assert.Equal(
                marks.Select(mark => mark.Zone),
                marks.Select(mark => ZoneAt(mark.Bone, mark.Above, mark.From))
            );
        }

        int ZoneAt(string bone, float above, float from)
        {
            var mark = walker.Transform.FindBelow(bone)!.Position + Vector3.UnitY * above;
            // The side is relative to his heading, so it turns with him: -90 puts the shooter on
            // his left, 180 behind him. The shot starts two metres out and flies back through the
            // mark.
            var outwards = Vector3.Transform(walker.Transform.Forward, Rotation.About(Vector3.UnitY, from));
            var stats = Weapon.GetWeaponStats()!;
            var shot = new ProjectileCore
            {
                pos = mark + 2 * outwards,
                dir = -outwards,
                shell = ProjectileCore.CreateShell(stats),
            };
            shot.Initialise(Weapon, 0, stats, HitInfo.HitTestType.KillShotTest, critical: false, noFriendlyFire: false);
            shot.SetFlag(ProjectileCore.Flags.InstantHit);
            // The time step is zero, so the hit has to come from the InstantHit flag, not from
            // flight time.
            shot.UpdateForTimeStep(0, static (_, _, _) => { });
            var zone = shot.GetRaycastHits()!.Find(hit => hit.drcHit).collisionTag;
            shot.Release();
            return zone;
        }
    }
}
