/*
 * Listens to missions by asking Audio which sounds are active, or by measuring loudness through a
 * Recorder. Tests that ask for sounds by name add an AudioOutput to the running engine first. A
 * sound may be brief, so the helpers step the game in small slices, gather what they hear and
 * compare the whole set at the end.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>What a player can tell by ear.</summary>
public class HearingTests
{
    [Fact]
    public void A_man_is_heard_when_he_is_wounded_and_when_he_falls_dead_and_a_truck_is_not()
    {
        var ride = new Ride("ride", "Truck", Market.East, Market.West.Waiting());
        using var game = Playing(
            InfantryTests.Scene(Guard("guard", "Private").At(Market.Fountain), ride.DrivenBy(Driver("driver")))
        );
        Engine.Current.Add(new AudioOutput());
        var (guard, truck) = (Person("guard")!, Person("ride")!);

        // The order matters: the guard must survive the first hit of 1 before his full health is
        // taken as damage.
        Assert.Equal(["Hit/Flesh", "NSV/NME_Hurt"], HeardAfter(guard, damage: 1));
        Assert.Equal(["Foley/BodyFall", "Hit/Flesh", "NSV/NME_Die"], HeardAfter(guard, guard.maxHealth));
        Assert.Empty(HeardAfter(truck, truck.maxHealth, from: truck.SceneObject)); // its driver dies with it, and is heard

        string[] HeardAfter(AIBrain victim, float damage, SceneObject? from = null)
        {
            string[] sounds = ["Foley/BodyFall", "Hit/Flesh", "NSV/NME_Die", "NSV/NME_Hurt"];
            var heard = new SortedSet<string>(StringComparer.Ordinal);
            // Lets the sounds of the hit before fade, so that they aren't counted again.
            game.Wait(3);
            victim.HitBrain(new HitInfo { damage = damage, attackingWeapon = Weapon });
            // Polls each frame for 2 seconds. The sorted set drops repeats and gives ordinal
            // order, which the expected arrays must follow.
            for (var left = 2f; left > 0; left -= Frame)
            {
                heard.UnionWith(sounds.Where(sound => Audio.IsActive(sound, from)));
                game.Wait(Frame);
            }
            return [.. heard];
        }
    }

    [Fact]
    public void When_the_winning_bullet_lands_the_world_and_its_victims_fall_are_heard_and_no_alarm_begins()
    {
        var ears = new Recorder();
        using var game = InFirstMission(engine => engine.Add(ears));
        game.RaiseScope();
        game.ShootInTheHead("collector");
        game.WaitUntil(PlayerController.IsProjectileCameraActive);
        // Set while the winning bullet is still in flight, so the alarm would be due in half a
        // second unless the victory stops it.
        Mission.SetAlertTimer(0.5f); // as if another shot had missed just before
        var victim = Person("collector")!;
        game.WaitUntil(victim.IsDead);

        var (silence, longest) = (0f, 0f);
        float? height = null; // of his head when he is heard to fall
        while (CurrentScreen == MenuController.MenuModes.inGame)
        {
            game.Wait(Frame);
            // Any frame that is loud enough resets the count, so longest holds the longest
            // unbroken silence, not the sum of the pauses.
            silence = ears.Loudness < 0.003f ? silence + Frame : 0;
            longest = MathF.Max(longest, silence);
            Assert.False(Audio.IsActive("Music/Mission_Alert") || Audio.IsActive("NSV/NME_Shout"));
            if (Audio.IsActive("Foley/BodyFall"))
                height ??= victim.ownerChar!.GetHeadPos().Y - victim.Transform.Position.Y;
        }

        Assert.Equal(0, Mission.currentAlertTimer);
        Assert.InRange(longest, 0, 0.2f);
        // If no fall was heard, NaN stands in; it compares as less than 0, so the range check
        // fails.
        Assert.InRange(height ?? float.NaN, 0, 0.8f);
    }

    [Fact]
    public void An_empty_weapon_clicks_and_a_bullet_is_heard_to_pass()
    {
        using var game = Playing(InfantryTests.Scene(Guard("guard", "Private").At(Market.Fountain)));
        Engine.Current.Add(new AudioOutput());

        // A press before this moment could be ignored as one that nobody can have aimed, and then
        // nothing would click.
        game.WaitUntil(static () => MouseAndKeys.CanHaveAimed);
        Weapon.EmptyClipAmmo();
        game.Hands.PressButton();
        game.WaitUntil(() => Audio.IsActive("Wpn/Foley/Empty"), 1);
        // The button must be up again before Fire, which needs a fresh press.
        game.Hands.ReleaseButton();
        game.WaitUntilReady();
        game.Fire(); // which wakes him

        game.WaitUntil(() => Audio.IsActive("Wpn/FlyBy"), 40);
    }

    [Fact]
    public void Steps_sound_like_the_ground()
    {
        using var game = Playing(
            InfantryTests.Scene(Guard("guard", "Private").At(Market.West).Walks(Market.SouthWest, Market.SouthEast))
        );
        Engine.Current.Add(new AudioOutput());
        var guard = Person("guard")!;
        guard.SceneObject.Add<AudioListener>(); // steps don't carry as far as to the lookout

        Assert.Equal(["Foley/Step_Stone"], StepsHeard());

        var plate = new SceneObject("Plate") { Tag = "Metal" };
        plate.Transform.Position = guard.Transform.Position;
        // The plate reaches 30 to each side of the guard, so he stays on it while he walks, and is
        // thin enough to step onto.
        plate.Add<BoxCollider>().Size = new Vector3(60, 0.04f, 60);
        // Gives the last steps on stone time to fade before the next count.
        game.Wait(1);
        Assert.Equal(["Foley/Step_Metal"], StepsHeard());

        HashSet<string> StepsHeard()
        {
            var heard = new HashSet<string>();
            // 60 looks at intervals of 0.05 make 3 seconds, enough for several steps; one wrong
            // ground among them fails the comparison.
            for (var i = 0; i < 60; i++)
            {
                game.Wait(0.05f);
                foreach (var ground in (string[])["Earth", "Grass", "Gravel", "Metal", "Stone", "Wood"])
                {
                    if (Audio.IsActive($"Foley/Step_{ground}"))
                        heard.Add($"Foley/Step_{ground}");
                }
            }
            return heard;
        }
    }
}
