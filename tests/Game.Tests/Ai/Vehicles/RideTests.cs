/*
 * Plays small scenarios in the running game and checks what becomes of vehicles and of the people
 * aboard. A test builds a ride, mostly with Route, wraps it with With, starts it with Playing,
 * then looks figures up by name through Person and reads their transforms between spells of game
 * time. Places are measured from one halt by the market fountain, through Off and Flat. Person can
 * find a figure once the game plays, and the waits are matched to how fast the vehicles drive and
 * fly, so a change of speed or route may call for new numbers here.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Ai;

public sealed class RideTests
{
    /// <summary>
    /// The origin for Off, so moving it shifts the routes, posts and covers that are given through
    /// Off together.
    /// </summary>
    static readonly Place halt = Market.Fountain with { Position = Market.Fountain.Position - Vector3.UnitZ * 7 };

    [Theory]
    [InlineData("Truck", 0)] // the route's height above the market
    [InlineData("Helicopter", 14)]
    public void A_vehicle_halts_unloads_and_goes_on_when_it_is_empty(string deck, float height)
    {
        Figure[] squad = [Guard("first", "Private"), Guard("second", "Corporal")];
        var ride = Route(deck, height).DrivenBy(Driver("driver"));
        // Both calls change the ride itself, which is why their result can be dropped and ride
        // used below. A rider in the air comes down a rope, one on the ground gets off.
        _ = height > 0 ? ride.Roping(squad) : ride.Carrying(squad);
        using var game = Playing(With([ride, .. ride.UnloadsAt(1), When(ride.IsEmpty).After(3).Then(ride.LetGo(1))]));
        var (vehicle, soldier) = (Person("ride")!, Person("second")!);
        // Without this the wait below could end at once, with a soldier who had never been aboard.
        Assert.True(soldier.Transform.IsBelow(vehicle.Transform));

        game.WaitUntil(() => !soldier.Transform.IsBelow(vehicle.Transform), seconds: 20);
        game.Wait(1);
        Assert.Equal(0, Flat(vehicle, halt), 0.5f);
        // A helicopter on a route 14 metres up comes down to 9 to unload, while the truck stays at
        // 0. The last check of this test wants the full 14 again.
        Assert.Equal(MathF.Min(height, 9), vehicle.Transform.Position.Y - halt.Position.Y, 0.5f);
        Assert.Equal(halt.Position.Y, soldier.Transform.Position.Y, 0.3f);
        // The lower bound keeps him off the very spot where the vehicle stands. The same range is
        // checked again once the vehicle is 15 metres away, which shows that it did not drag him
        // along.
        Assert.InRange(Flat(soldier, halt), 1.1f, 4);

        game.WaitUntil(() => Flat(vehicle, halt) > 15, seconds: 12);
        Assert.InRange(Flat(soldier, halt), 1.1f, 4);
        Assert.InRange(Vector3.Distance(Person("driver")!.Transform.Position, vehicle.Transform.Position), 0, 2);
        // Leaves the helicopter time to climb from 9 back to 14 metres.
        game.Wait(3);
        Assert.Equal(height, vehicle.Transform.Position.Y - halt.Position.Y, 0.5f);
    }

    [Fact]
    public void A_gunship_on_an_ordinary_path_soon_comes_to_its_halt_and_then_flies_on_level()
    {
        var ride = new Ride("ride", "Gunship", Off(-60, 20, 0), Off(0, 20, 0).Waiting(), Off(120, 20, 0));
        using var game = Playing(
            With([ride.DrivenBy(Driver("pilot")), When(ride.Reaches(1)).After(3).Then(ride.LetGo(1))])
        );
        var gunship = Person("ride")!;

        // The time limits are the check here: 10 seconds to come within 10 metres, then no more
        // than 3 for the next 4.5. A gunship that creeps up to its halt or circles it runs out of
        // time.
        game.WaitUntil(() => Flat(gunship, halt) < 10, 10);
        game.WaitUntil(() => Flat(gunship, halt) < 5.5f, 3);

        game.WaitUntil(() => gunship.Transform.Position.X > halt.Position.X + 60, 15);
        // Forward is compared in space, not on the map, so a nose that points up or down counts as
        // much as a wrong heading.
        Assert.InRange(Angles.Between(gunship.Transform.Forward, Vector3.UnitX), 0, 10);
    }

    [Fact]
    public void A_car_stands_on_all_its_wheels_however_the_ground_slopes_between_the_stops_of_its_way()
    {
        const float radius = 0.36f;
        var ride = new Ride(
            "ride",
            "Car",
            Market.At(50, -5, -95),
            Market.At(42, -6, -90),
            Market.At(27, -7, -110),
            Market.At(13, -16.5f, -115)
        );
        using var game = Playing(With([ride.DrivenBy(Driver("driver"))]));
        var (car, middle) = (Person("ride")!, Market.At(0, 0, 0).Position);

        // Looks once a second, so that the car is caught between its stops as well, where the
        // slope under it differs from that at the stops.
        for (var second = 0; second < 6; second++)
        {
            game.Wait(1);
            foreach (var name in (string[])["Front Left", "Front Right", "Rear Left", "Rear Right"])
            {
                var wheel = car.Transform.FindBelow(name)!.Position;
                var away = wheel - middle;
                // Market.At gets the wheel's distances from the middle and gives back a place on
                // the ground there. The hub has to be one radius above it: over ground at 2 metres
                // it may lie between 2.28 and 2.44.
                Assert.Equal(radius, wheel.Y - Market.At(away.X, away.Z, 0).Position.Y, 0.08f);
            }
        }
    }

    [Fact]
    public void A_car_keeps_to_the_ground_where_its_wheels_brush_past_a_crate()
    {
        using var game = Playing(With([Route("Car", 0).DrivenBy(Driver("driver"))]));
        var car = Person("ride")!.Transform;
        // The route runs along X, so a crate 8 metres further along X stands right in the way of
        // this wheel. It must stay more than 4 metres short of the halt, because the car waits
        // there and the loop below ends only when it is 4 metres past the crate.
        var wheel = car.FindBelow("Front Left")!.Position;
        var crate = new SceneObject("Crate").Add<BoxCollider>();
        crate.Size = new Vector3(1, 1, 0.3f);
        crate.Transform.Position = wheel + new Vector3(8, 0, 0);

        var height = car.Position.Y;
        while (car.Position.X < crate.Transform.Position.X + 4)
        {
            game.Wait(Frame);
            // Compares each frame with the one before, not with the start: the road may rise
            // gently, but a hop of more than 5 centimetres within a frame fails.
            Assert.Equal(height, car.Position.Y, 0.05f);
            height = car.Position.Y;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_truck_whose_driver_dies_rolls_out_or_blows_up_with_all_aboard(bool blowsUp)
    {
        // The flag is written as "True" or "False" here and as "true" in other tests, so it has to
        // be read whatever its case.
        var ride = Route("Truck", 0)
            .DrivenBy(Driver("driver").Behaving($"driver:deathKillsVehicle={blowsUp}"))
            .Carrying(Guard("rider", "Private"));
        using var game = Playing(With([ride]));
        var truck = Person("ride")!;
        game.Wait(1);

        var start = truck.Transform.Position;
        Person("driver")!.KillMe();
        game.Wait(0.2f);
        var braking = truck.Transform.Position;
        game.Wait(4);
        var rest = truck.Transform.Position;
        game.Wait(2);

        Assert.Equal(rest, truck.Transform.Position);
        // Measured 0.2 seconds after the death: a truck that rolls out has covered about a metre
        // by then, while one that blows up stays where it was.
        Assert.InRange(Vector3.Distance(start, braking), blowsUp ? 0 : 0.9f, blowsUp ? 0.2f : 1.4f);
        // Rolling out takes 5 metres in all. The exact comparison above shows that the truck has
        // really come to rest and isn't still creeping.
        Assert.Equal(blowsUp ? 0 : 5, Vector3.Distance(start, rest), 0.2f);
        // The three go together: a truck that merely lost its driver is not dead itself, keeps its
        // rider alive and shows no wreck.
        Assert.Equal([blowsUp, blowsUp, blowsUp], [truck.IsDead(), Person("rider")!.IsDead(), IsWreck(truck)]);
    }

    [Theory]
    [InlineData("Boat")]
    [InlineData("Truck")]
    public void Whoever_rode_on_a_vehicle_that_blows_up_lies_on_its_wreck_or_beside_it(string deck)
    {
        var driver = Driver("driver").Behaving("driver:deathKillsVehicle=true");
        var ride = Route(deck, 0).DrivenBy(driver).Carrying(Guard("first", "Private"), Guard("second", "Private"));
        using var game = Playing(With([ride]));
        game.Wait(1);

        Person("driver")!.KillMe();
        // Time for the bodies to fall and settle before they are measured.
        game.Wait(5);

        const float lying = 0.55f; // metres from his hips down to what carries him, which may be a comrade
        var vehicle = Person("ride")!.Transform;
        var wreck = vehicle.Find("Wreck")!.SceneObject.Get<MeshCollider>()!;
        foreach (var name in (string[])["driver", "first", "second"])
        {
            var hips = Person(name)!.ownerChar!.GetAnimBone(CharController.AnimBoneID.Root)!.Position;
            // Two ways to pass. Hips less than 0.55 above the vehicle's origin count as lying low
            // enough beside it. Higher up, a ray straight down must hit the wreck within 0.55:
            // hips at 1.2 metres need a piece of it between 0.65 and 1.2.
            Assert.True(
                hips.Y - vehicle.Position.Y < lying || wreck.RayCast(new Ray(hips, -Vector3.UnitY), lying, out _),
                $"Nothing carries {name} at {vehicle.PointToLocal(hips):0.00}"
            );
        }
    }

    [Fact]
    public void When_a_truck_blows_up_its_driver_was_shot_in_the_head_and_the_others_were_caught_in_the_blast()
    {
        var driver = Driver("driver").Behaving("driver:deathKillsVehicle=true");
        Figure[] riders = [Guard("first", "Private"), Guard("second", "Private")];
        using var game = Playing(With([Route("Truck", 0).DrivenBy(driver).Carrying(riders)]));

        // No game time passes between the shot and the checks, so the driver's death, the
        // explosion, the riders' deaths and the counting must all happen within this one hit.
        ShootDriverInTheHead();

        // The two guards count as splash kills. The driver's head shot is not put down to the
        // guards, so their count of head shots stays 0.
        Assert.Equal((2, 0), (Counted("guard_splash"), Counted("guard_headshots")));
        Assert.Equal(2, Counted("plySplashKilledEnemies"));
        Assert.Single(Texts(), TextManager.Msg("TX_HitInfo_HeadShot"));
        // One message for the blast, though it killed two.
        Assert.Single(Texts(), TextManager.Msg("TX_HitInfo_Explosive"));
        Assert.Equal(3, RagdollManager.Instance!.currentDeadBodies); // the wreck isn't one
    }

    [Fact]
    public void Who_goes_down_with_a_helicopter_was_not_caught_in_a_blast()
    {
        var pilot = Driver("driver").Behaving("driver:deathKillsVehicle=true");
        Figure[] riders = [Guard("first", "Private"), Guard("second", "Private")];
        using var game = Playing(With([Route("Helicopter", 14).DrivenBy(pilot).Roping(riders)]));

        ShootDriverInTheHead();

        // The same shot as in the truck, but here the guards count as plain kills and no message
        // speaks of an explosion.
        Assert.Equal((2, 0), (Counted("guard_kills"), Counted("guard_splash")));
        Assert.DoesNotContain(TextManager.Msg("TX_HitInfo_Explosive"), Texts());
    }

    [Fact]
    public void A_truck_whose_driver_dies_as_it_slows_down_soon_stands()
    {
        using var game = Playing(With([Route("Truck", 0).DrivenBy(Driver("driver"))]));
        var truck = Person("ride")!;
        // Within 0.8 metres of the halt the truck is already braking, so a second must be enough
        // for it to stand, unlike the 5 metres it rolls out from full speed.
        game.WaitUntil(() => Flat(truck, halt) < 0.8f, 10);

        Person("driver")!.KillMe();
        game.Wait(1);
        var rest = truck.Transform.Position;
        game.Wait(1);

        Assert.Equal(rest, truck.Transform.Position);
    }

    [Fact]
    public void A_truck_whose_driver_is_dead_does_not_set_off_when_somebody_else_gets_his_body()
    {
        var heir = Driver("heir").At(Off(0, 0, 12)).Later();
        using var game = Playing(With([Route("Truck", 0).DrivenBy(Driver("driver")), heir]));
        var (truck, driver) = (Person("ride")!, Person("driver")!);
        game.WaitUntil(() => Flat(truck, halt) < 13, 10); // it has yet to slow down
        driver.KillMe();
        game.Wait(3);
        var rest = truck.Transform.Position;

        // With no dead bodies allowed, the driver's body is given up and can serve the next figure
        // that spawns. The short wait lets that happen before the heir is ordered.
        RagdollManager.Instance!.maxDeadBodies = 0;
        game.Wait(0.2f);
        Order("heir", "SPAWN:SPAWN");
        game.WaitUntil(() => Person("heir") != null, 5);
        game.Wait(4);

        // Proves that the heir really got the dead driver's object. With a fresh one, the check
        // below would say nothing about a truck that still listens to its old driver.
        Assert.Same(driver, Person("heir"));
        Assert.Equal(rest, truck.Transform.Position);
    }

    [Fact]
    public void A_truck_has_nothing_to_do_with_whoever_gets_the_body_of_somebody_who_was_aboard()
    {
        var next = new Ride("next", "Truck", Off(-28, 0, 6), Off(28, 0, 6)).Later();
        using var game = Playing(
            With([
                Route("Truck", 0).DrivenBy(Driver("driver")).Carrying(Driver("rider")),
                next.DrivenBy(Driver("heir")).Carrying(Driver("other")),
            ])
        );
        var truck = Person("ride")!;
        // Taken before the two are destroyed, to be compared afterwards with the newcomers.
        AIBrain[] bodies = [Person("driver")!, Person("rider")!];

        Array.ForEach(bodies, body => body.InstantDestroy());
        game.Wait(0.2f);
        Array.ForEach(["next", "heir", "other"], name => Order(name, "SPAWN:SPAWN"));
        game.WaitUntil(() => Person("heir") != null && Person("other") != null, 5);
        // Either newcomer may have got either body, and Equivalent doesn't mind the order.
        Assert.Equivalent(bodies, new[] { Person("heir"), Person("other") });

        // The heir now drives the other truck. If the first one still took his body for its
        // driver, it would roll out and stop short instead of reaching its halt.
        Person("heir")!.KillMe();
        game.Wait(9);
        Assert.Equal(0, Flat(truck, halt), 0.5f);

        // The same question for riders: killing the first truck must not kill the man who got its
        // old rider's body and now sits in the other one.
        Order("ride", "SPAWN_KILL");
        game.Wait(0.5f);
        Assert.Equal([true, false], [truck.IsDead(), Person("other")!.IsDead()]);
    }

    [Fact]
    public void A_driver_who_bleeds_to_death_takes_all_aboard_with_him()
    {
        // Tough enough to outlive the hit of 1 damage below, so that his death comes later, from
        // the buff, and not straight from the shot.
        var driver = Driver("driver").Behaving("driver:deathKillsVehicle=true").Tough(100);
        // The stop where it waits is 0.1 metres from its start, so the truck hardly moves while he
        // bleeds.
        var ride = new Ride("ride", "Truck", halt, Off(0.1f, 0, 0).Waiting(), Off(28, 0, 0));
        using var game = Playing(With([ride.DrivenBy(driver).Carrying(Guard("rider", "Private"))]));
        // Has to be equipped before the hit, which is what sets off the bleeding.
        BuffManager.Instance.EquipBuff("buffPerkBarbed", [200], null, EquippedBuff.SourceType.arenaPickup, 60);
        var victim = Person("driver")!;

        victim.HitBrain(new HitInfo { damage = 1, attackingWeapon = Weapon });
        game.WaitUntil(victim.IsDead, 5);
        game.Wait(0.2f);

        Assert.Equal(
            [true, true, true],
            [Person("ride")!.IsDead(), Person("rider")!.IsDead(), IsWreck(Person("ride")!)]
        );
    }

    [Theory]
    [InlineData("SPAWN_KILL")]
    [InlineData("SPAWN_REMOVE")]
    [InlineData(nameof(SMk_Waypoint.SMk_WayPointType.ExitPoint))]
    public void A_boat_takes_the_player_down_with_it_but_not_away(string end)
    {
        // Two of the three ends are orders sent from outside while the boat is under way. The
        // third is a kind of waypoint, so it has to be built into the route before the game
        // starts.
        var way = end == "SPAWN_KILL" || end == "SPAWN_REMOVE" ? default : SMk_Waypoint.SMk_WayPointType.ExitPoint;
        var boat = new Ride("boat", "Boat", Off(-12, 0, 0), new Stop(Off(0, 0, 0), way), Off(20, 0, 0))
            .CarryingPlayer()
            .DrivenBy(Driver("driver"));
        using var game = Playing(With([boat]));
        var (player, hull) = (Player!.GetAIBrain()!, Person("boat")!);
        Assert.True(player.Transform.IsBelow(hull.Transform));

        if (way == default)
            Order("boat", end);
        // Covers the three ends: a killed boat is dead, while one that was removed or has left is
        // inactive.
        game.WaitUntil(() => hull.IsDead() || !hull.SceneObject.ActiveInHierarchy, 10);
        game.Wait(0.5f);

        Assert.True(player.SceneObject.ActiveInHierarchy);
        // Only a killed boat takes him along. After the other two ends he is alive and still in
        // the level.
        Assert.Equal(end == "SPAWN_KILL", player.IsDead());
        // A driver who has gone with his boat may not be found any more. Then the comparison with
        // true gives false, as it does for one who is alive.
        Assert.Equal(end == "SPAWN_KILL", Person("driver")?.IsDead() == true);
    }

    [Fact]
    public void An_alarmed_rider_stays_in_his_seat_however_good_the_cover_below()
    {
        var ride = Route("Truck", 0).Carrying(Guard("rider", "Private"));
        using var game = Playing(With([ride, CoverAt("hay", Market.BehindHayCart), When(Start).Then(RaiseAlarm)]));

        game.Wait(4);

        // The position is relative to what he is attached to, so it stays near zero as long as he
        // sits, wherever the truck is.
        Assert.InRange(Person("rider")!.Transform.LocalPosition.Length(), 0, 0.3f);
    }

    [Fact]
    public void The_gunship_fires_from_one_post_after_another_and_its_rotors_are_heard_until_it_has_crashed()
    {
        Place[] posts = [Off(0, 60, 120), Off(-20, 35, -40), Off(40, 38, -40)];
        using var game = Playing(With([new Gunship("boss", Driver("pilot"), halt, posts)]));
        var boss = Person("boss")!;
        Engine.Current.Add(new AudioOutput());
        boss.FindAIAction<AIAction_PathVehicle>()!.StopEngine(); // which starts again, and can be heard now
        Person("boss_gun")!.FindAIAction<AIAction_HeliMiniGun>()!.BarrelMaxSpinDur = 0.5f; // less than it needs to fire
        var health = Player!.GetAIBrain()!.health;

        // Post 1, then post 2, then some damage to the player: this order shows that the gunship
        // moves on and that its gun hits.
        game.WaitUntil(() => Flat(boss, posts[1]) < 3);
        game.WaitUntil(() => Flat(boss, posts[2]) < 3);
        game.WaitUntil(() => Player.GetAIBrain()!.health < health);
        var turret = Person("boss_gun")!.SceneObject;
        game.WaitUntil(IsFiring, 20);
        // The gun must fall silent at once even though game time crawls at a twentieth of its
        // speed, so its stopping can't hang on a delay in game time.
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.globalTimeContextID, 0.05f); // as in the film of his death
        Person("pilot")!.KillMe();
        game.Wait(0.2f);
        Assert.False(IsFiring());
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.globalTimeContextID, 1);
        game.WaitUntil(
            () =>
            {
                // Checked at each look, not just at the end: the rotors have to be heard as long
                // as there is no wreck, and to be silent as soon as there is one.
                Assert.Equal(!IsWreck(boss), Audio.IsActive("Veh/Helicopter"));
                return IsWreck(boss);
            },
            seconds: 25
        );

        // The gunship was given this halt as the place to come down on.
        Assert.Equal(0, Vector3.Distance(boss.Transform.Position, halt.Position), 1.5f);
        Assert.False(turret.ActiveInHierarchy);

        static bool IsFiring() => Audio.IsActive("Wpn/NME/Shot_MiniGun");
    }

    [Fact]
    public void The_gunship_comes_in_along_its_path_and_returns_to_its_post_from_a_strafing_run()
    {
        Place[] posts = [Off(0, 60, 120), Off(-20, 35, -40)];
        Place[] run = [Off(30, 35, -20), Off(30, 35, 30), Off(-20, 35, 30)];
        var bend = Off(-70, 45, 40);
        // The bend lies on the way from post 0 to post 1, and the strafing run starts from post 1.
        var gunship = new Gunship("boss", Driver("pilot"), halt, posts).Flying(0, 1, bend).Strafing(1, seconds: 8, run);
        using var game = Playing(With([gunship]));
        // Keeps the player alive under fire until the flight is over.
        Player!.GetAIBrain()!.SetFullHealth(1e6f, 1e6f);
        var boss = Person("boss")!;
        var flight = boss.FindAIAction<AIAction_HeliBoss>()!;

        game.WaitUntil(() => Flat(boss, bend) < 8);
        game.WaitUntil(() => flight.AtCover != null);
        Assert.InRange(Flat(boss, posts[1]), 0, 3);
        foreach (var place in run)
            game.WaitUntil(() => Flat(boss, place) < 8);
        // The run ends 70 metres from post 1, so being at cover again means that the gunship has
        // flown back. It may be up to 15 metres off here, against 3 on its first arrival.
        game.WaitUntil(() => flight.AtCover != null, seconds: 12);
        Assert.InRange(Flat(boss, posts[1]), 0, 15);
    }

    [Fact]
    public void Nothing_of_a_gunship_is_left_in_the_menus()
    {
        using var game = Playing(With([new Gunship("boss", Driver("pilot"), halt, [Off(0, 60, 120)])]));
        // The marker must be there during play, or its absence in the menus would prove nothing.
        Assert.True(HasMarker());

        game.QuitToMainMenu();

        Assert.False(HasMarker());

        static bool HasMarker() =>
            Find.Everything<Transform>()
                .Exists(static thing => thing.SceneObject.Name.EndsWith("[SplineFollower_ObjTrans]"));
    }

    [Fact]
    public void A_soldier_who_has_abseiled_runs_for_cover()
    {
        var wall = Off(10, 0, -3);
        var ride = Route("Helicopter", 14).DrivenBy(Driver("driver")).Roping(Guard("soldier", "Private"));
        using var game = Playing(With([ride, .. ride.UnloadsAt(1), CoverAt("wall", wall)]));

        game.Fire();

        // The one limit of 25 seconds spans the flight, the descent on the rope and the run of
        // some 10 metres to the wall.
        game.WaitUntil(() => Vector3.Distance(Person("soldier")!.Transform.Position, wall.Position) < 1, seconds: 25);
    }

    [Fact]
    public void A_bullet_through_the_cockpit_brings_the_gunship_down()
    {
        Place[] posts = [Off(0, 60, 120), Off(-20, 35, -40)];
        using var game = Playing(With([new Gunship("boss", Driver("pilot"), halt, posts)]));
        Player!.GetAIBrain()!.SetFullHealth(1e6f, 1e6f);
        var boss = Person("boss")!;
        game.WaitUntil(() => Flat(boss, posts[1]) < 3);
        game.Wait(8); // it settles, and has no other post to go to

        game.RaiseScope();
        game.ShootInTheHead("pilot");

        game.WaitUntil(boss.IsDead, seconds: 2);
    }

    [Fact]
    public void A_truck_whose_driver_dies_at_a_halt_or_before_its_goal_goes_no_further()
    {
        var waits = new Ride("waits", "Truck", Off(-20, 0, 0), halt.Waiting(), Off(28, 0, 0));
        var exit = new Stop(Off(0, 0, 6), SMk_Waypoint.SMk_WayPointType.ExitPoint); // it doesn't slow down for that
        var arrives = new Ride("arrives", "Truck", Off(-20, 0, 6), exit);
        var driver = Driver("one");
        // The script releases the waiting truck 0.2 seconds after its driver has died. It is then
        // free to leave, so what holds it can only be that nobody drives it.
        using var game = Playing(
            With([
                waits.DrivenBy(driver),
                arrives.DrivenBy(Driver("other")),
                When(driver.Dies).After(0.2f).Then(waits.LetGo(1)),
            ])
        );
        var (waiting, arriving) = (Person("waits")!, Person("arrives")!);

        game.WaitUntil(() => Flat(arriving, Off(0, 0, 6)) < 2, 10);
        Person("other")!.KillMe();
        game.WaitUntil(() => Flat(waiting, halt) < 0.1f, 10);
        game.Wait(0.5f);
        Person("one")!.KillMe();
        game.Wait(5);

        Assert.InRange(Flat(waiting, halt), 0, 0.2f);
        // The driver dies up to 2 metres before the goal, where rolling out would take 5. The
        // truck must still end on its goal and not beyond.
        Assert.InRange(Flat(arriving, Off(0, 0, 6)), 0, 0.2f);
        Assert.InRange(Angles.Between(arriving.Transform.Forward, Vector3.UnitX), 0, 30);
    }

    [Theory]
    [InlineData("Truck", 0)]
    [InlineData("Helicopter", 14)]
    public void A_vehicle_that_is_sent_onto_the_path_that_it_is_on_goes_on_without_a_leap(string deck, float height)
    {
        var route = new Ride("ride", deck, Off(-28, height, 0), Off(-12, height, 9), Off(28, height, 0));
        using var game = Playing(With([route.DrivenBy(Driver("driver"))]));
        var vehicle = Person("ride")!;

        for (var i = 0; i < 8; i++)
        {
            game.Wait(0.3f);
            var before = vehicle.Transform.Position;
            // The path is the ride's own, named after it. A vehicle that began it afresh would be
            // back at the start, far more than the 1 metre allowed for 0.05 seconds.
            Order("ride", "VEHICLE_REPATH:ride_route");
            game.Wait(0.05f);
            Assert.InRange(Vector3.Distance(before, vehicle.Transform.Position), 0, 1);
        }
    }

    [Fact]
    public void Waypoints_that_are_passed_in_one_frame_are_all_told_and_a_halt_among_them_holds()
    {
        // The stops at 0, 1 and 2 metres lie so close that a very fast car passes them together.
        // The middle one, with index 2, is the halt.
        float[] way = [-28, 0, 1, 2, 40];
        var ride = new Ride("ride", "Car", [.. way.Select((x, i) => i == 2 ? Off(x, 0, 0).Waiting() : Off(x, 0, 0))]);
        using var game = Playing(
            With([
                ride.AtSpeed(250).DrivenBy(Driver("driver")),
                When(ride.Reaches(2)).After(4).Then(ride.LetGo(2)),
                .. Enumerable.Range(1, 3).Select(stop => When(ride.Reaches(stop)).Then(Count($"stop{stop}"))),
            ])
        );

        game.WaitUntil(() => Told(2) == 1, 5);
        // Must stay below the 4 seconds after which the halt is released, or stop 3 would be told
        // too early. Each count has to be exactly 1, so a stop told twice fails as well.
        game.Wait(2);
        Assert.Equal([1, 1, 0], Enumerable.Range(1, 3).Select(Told));
        game.WaitUntil(() => Told(3) == 1, 5);

        static float Told(int stop) => Mission.GetCriteriaParameterValue($"stop{stop}");
    }

    [Theory]
    [InlineData("Truck", 0, "SPAWN_KILL")]
    [InlineData("Truck", 0, "SPAWN_REMOVE")]
    [InlineData("Helicopter", 14, "SPAWN_KILL")]
    public void A_rider_who_is_shot_or_taken_away_is_not_waited_for(string deck, float height, string end)
    {
        Figure[] squad = [Guard("first", "Private"), Guard("second", "Corporal")];
        var ride = Route(deck, height).DrivenBy(Driver("driver"));
        _ = height > 0 ? ride.Roping(squad) : ride.Carrying(squad);
        // The ride is let go as soon as it is empty. If the missing man still counted as aboard,
        // it would never leave its halt and the wait below would run out.
        using var game = Playing(With([ride, .. ride.UnloadsAt(1), When(ride.IsEmpty).Then(ride.LetGo(1))]));
        var (vehicle, victim) = (Person("ride")!, Person("first")!);

        Order("first", end);
        game.WaitUntil(() => vehicle.Transform.Position.X > halt.Position.X + 10, seconds: 30);

        // His body may lie about in the level or be put away inactive, but it must not travel on
        // with the vehicle.
        Assert.False(victim.SceneObject.Active && victim.Transform.IsBelow(vehicle.Transform));
    }

    [Theory]
    [InlineData(SMk_Waypoint.SMk_WayPointType.ExitPoint)]
    [InlineData(SMk_Waypoint.SMk_WayPointType.Remove)]
    public void A_vehicle_that_leaves_the_level_falls_silent(SMk_Waypoint.SMk_WayPointType exit)
    {
        var ride = new Ride("ride", "Truck", Off(-28, 0, 0), halt.Waiting(), new Stop(Off(28, 0, 0), exit));
        using var game = Playing(
            With([ride.DrivenBy(Driver("driver")), When(ride.Reaches(1)).After(1).Then(ride.LetGo(1))])
        );
        Engine.Current.Add(new AudioOutput());
        var (truck, driver) = (Person("ride")!.SceneObject, Person("driver")!);
        // The engine has to be heard first, or the silence at the end would mean nothing.
        game.WaitUntil(() => Audio.IsActive("Veh/Truck", truck));

        game.WaitUntil(() => !truck.ActiveInHierarchy);
        game.Wait(2);

        Assert.False(Audio.IsActive("Veh/Truck"));
        Assert.False(driver.SceneObject.ActiveInHierarchy);
    }

    static Place Off(float x, float y, float z) => new(halt.Position + new Vector3(x, y, z));

    /// <summary>
    /// Runs 28 metres either side of the halt. Stop 1 waits there until the script calls LetGo(1),
    /// so a test without that call ends with the vehicle standing at the halt.
    /// </summary>
    static Ride Route(string deck, float height) =>
        new("ride", deck, Off(-28, height, 0), Off(0, height, 0).Waiting(), Off(28, height, 0));

    /// <summary>
    /// The alarm is set to 600 seconds, longer than these tests play, so that it doesn't break in
    /// on them.
    /// </summary>
    static Scenario With(ScenarioPart[] parts)
    {
        var scenario = new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600)
        {
            Target("collector", "Collector").At(Market.North),
        };
        Array.ForEach(parts, scenario.Add);
        return scenario;
    }

    /// <summary>
    /// More damage than any health can stand, and tagged as a hit to the head so that it counts as
    /// a head shot.
    /// </summary>
    static void ShootDriverInTheHead() =>
        Person("driver")!
            .HitBrain(
                new HitInfo
                {
                    damage = float.MaxValue,
                    attackingWeapon = Weapon,
                    collisionTag = (int)CollisionTagID.Head,
                }
            );

    static long Counted(string criterion) => Mission.GetCriteriaParameterValue(criterion);

    /// <summary>
    /// Leaves out the height: a helicopter 14 metres above the halt is at distance 0.
    /// </summary>
    static float Flat(AIBrain brain, Place from) => Bearing.Flat(brain.Transform.Position - from.Position).Length();

    /// <summary>
    /// The wreck is part of an intact vehicle too, but inactive, so what counts is whether it
    /// shows.
    /// </summary>
    static bool IsWreck(AIBrain vehicle) => vehicle.Transform.Find("Wreck")!.SceneObject.ActiveInHierarchy;
}
