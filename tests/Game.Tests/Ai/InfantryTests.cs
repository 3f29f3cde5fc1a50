/*
 * Plays small scenes on the market with the whole game running and checks what people on foot do.
 * A test builds a scenario from guards, covers and script rules with Scene, starts it with
 * Playing, and gives the cause by a shot, an order or a kill. Then it waits until the expected
 * state appears, with a limit in seconds, so behaviour may vary in timing but not in outcome.
 * People are looked up by their scenario names through Person, and IsAt decides whether they have
 * arrived.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static AnimationConstants;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>People on foot, with their real bodies and controllers, on the valley's market.</summary>
public class InfantryTests
{
    /// <summary>
    /// Looked up anew at each use, because the player belongs to the game that is running at that
    /// moment. Without one it throws.
    /// </summary>
    static AIBrain Marksman => Player!.GetAIBrain()!;

    [Fact]
    public void A_guard_pauses_acts_and_waits_for_the_script_on_his_round()
    {
        using var game = Playing(
            Scene(
                Guard("guard", "Private")
                    .At(Market.West)
                    .Walks(Market.SouthWest.Pausing(3), Market.Fountain.LookingRound(), Market.SouthEast.Waiting())
            )
        );
        var guard = Person("guard")!;

        // Passing close to the stop is not enough; he must have halted. Two of his three seconds
        // of pause then go by, and he must still be there.
        game.WaitUntil(() => IsAt(guard, Market.SouthWest) && guard.currentMoveSpeed == 0, 15);
        game.Wait(2);
        Assert.True(IsAt(guard, Market.SouthWest));
        Assert.InRange(Angles.Turn(Bearing.Yaw(guard.Transform), Market.SouthWest.Facing), -10, 10);

        game.WaitUntil(() => guard.ownerAnim!.GetInt(animActionType) == 0, 15);
        Assert.True(IsAt(guard, Market.Fountain));

        game.WaitUntil(() => IsAt(guard, Market.SouthEast), 25);
        // Nothing has released him yet, so he must stay, unlike at the first stop, where the time
        // alone sends him on.
        game.Wait(6);
        Assert.True(IsAt(guard, Market.SouthEast));
        // Stops are numbered from 0, so guard_stop2 is the third, at the south-east. Once its
        // condition is met he starts the round again at the south-west.
        MarkUpManager.Instance!.FindMarkupByName("guard_stop2")!.Get<Messager>()!.MessagerConditionMet = true;
        game.WaitUntil(() => IsAt(guard, Market.SouthWest), 20);
    }

    /// <summary>
    /// The rules pick covers by the beginning of their names: "first" allows the hay and the
    /// crates, "second" only the other cart. Two guards and two allowed covers show that they do
    /// not crowd behind one.
    /// </summary>
    [Fact]
    public void After_a_shot_guards_take_a_cover_each_kneel_reload_and_hurt_the_player_and_move_when_the_script_says()
    {
        using var game = Playing(
            Scene(
                Guard("one", "Private").At(Market.SouthEast),
                Guard("other", "Corporal").Walks(Market.Fountain.Pausing(30), Market.East),
                CoverAt("first_hay", Market.BehindHayCart),
                CoverAt("first_crates", Market.BehindCrates),
                CoverAt("second_cart", Market.BehindOtherCart),
                When(Start).Then(OnlyCover("first")),
                When(new Cue("one", "DEATH")).Then(OnlyCover("second"))
            )
        );
        var (one, other) = (Person("one")!, Person("other")!);

        game.Fire();

        game.WaitUntil(() => IsAt(one, Market.BehindHayCart) && IsAt(other, Market.BehindCrates), 10);
        // A low standing value means that he kneels, and a clip that is not empty that he has
        // loaded.
        game.WaitUntil(
            () => other.ownerAnim!.GetFloat(animVAR_Standing) < 0.1f && other.Weapon!.GetCurrentClipAmmo() > 0,
            6
        );
        game.WaitUntil(() => Marksman.health < Marksman.maxHealth, 15);
        Assert.Contains("Cover: cover_first_hay", one.FindAIAction<AIAction_SeekCover>()!.ActionStatus());

        // His death is the cue that changes the allowed covers, so the other has to leave a place
        // that was good until now.
        one.KillMe();
        game.WaitUntil(() => IsAt(other, Market.BehindOtherCart), 20);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.04f)]
    public void Who_arrives_behind_cover_slides_no_faster_than_the_world_goes(float speed)
    {
        using var game = Playing(
            Scene(Guard("runner", "Private").At(Market.SouthWest), CoverAt("hay", Market.BehindHayCart))
        );
        var runner = Person("runner")!;
        game.Fire();
        // Time is slowed in the middle of the arrival, when the animation and the way to the cover
        // both move the body.
        game.WaitUntil(() => runner.ownerAnim!.CurrentState(0).FullPathHash == Animator.Hash("Fullbody.Arrive"), 15);

        GameTimeManager.Instance.SetTimeScale(GameTimeManager.globalTimeContextID, speed);
        // The new scale has to reach the engine before the place is noted, or the body would still
        // travel at full speed during the measurement.
        GameTimeManager.Instance.RefreshEngineTime();
        var place = runner.Transform.Position;
        game.Wait(0.4f);
        Assert.InRange(Vector3.Distance(place, runner.Transform.Position), 0, 0.05f);

        GameTimeManager.Instance.SetTimeScale(GameTimeManager.globalTimeContextID, 1);
        // Back at normal speed the arrival must be completed; a runner stuck by the slow motion
        // would fail here.
        game.WaitUntil(() => IsAt(runner, Market.BehindHayCart), 3);
    }

    [Fact]
    public void A_runner_gets_over_the_shafts_of_a_cart()
    {
        using var game = Playing(
            Scene(Guard("runner", "Private").At(Market.SouthWest), CoverAt("cart", Market.BehindOtherCart))
        );

        game.Fire();

        // The short limit is the check: a runner who gets caught on the shafts or walks a long way
        // round is not there in time.
        game.WaitUntil(() => IsAt(Person("runner")!, Market.BehindOtherCart), 6);
    }

    [Fact]
    public void Who_fires_on_the_run_does_so_between_two_covers_and_fights_on_behind_the_second()
    {
        using var game = Playing(
            Scene(
                Guard("runner", "Private").At(Market.SouthEast).FiresOnTheRun().HitsOneIn(100),
                Guard("signal", "Private").At(Market.Fountain).HoldsHisGround(),
                CoverAt("first_hay", Market.BehindHayCart),
                CoverAt("second_cart", Market.BehindOtherCart),
                When(Start).Then(OnlyCover("first")),
                When(new Cue("signal", "DEATH")).Then(OnlyCover("second"))
            )
        );
        var runner = Person("runner")!;
        game.Fire();
        game.WaitUntil(() => IsAt(runner, Market.BehindHayCart) && runner.Weapon!.GetCurrentClipAmmo() > 0, 15);

        Person("signal")!.KillMe();

        // Both must hold in the same frame, so shots fired before he sets off do not count.
        game.WaitUntil(() => runner.currentMoveSpeed > 1 && runner.Weapon!.IsFiring(), 10);
        game.WaitUntil(() => IsAt(runner, Market.BehindOtherCart), 20);
        // Lets the firing of the run die away, so that the shots awaited next come from behind the
        // second cover.
        game.Wait(1);
        game.WaitUntil(() => IsAt(runner, Market.BehindOtherCart) && runner.Weapon!.IsFiring(), 10);
    }

    [Fact]
    public void People_who_stand_about_are_out_of_step_and_do_something_small_now_and_then()
    {
        using var game = Playing(
            Scene(
                Guard("guard", "Private").At(Market.Fountain),
                Guard("other", "Private").At(Market.East),
                Civilian("clerk", "Clerk").At(Market.North)
            )
        );
        Animator[] people = [.. new[] { "guard", "other", "clerk" }.Select(static name => Person(name)!.ownerAnim!)];

        // The normalised time also counts finished loops; the remainder by 1 is the place within
        // the clip. Two people at 0.412 and 3.412 would move alike and fail here.
        Assert.Distinct(people.Select(static one => MathF.Round(one.CurrentState(0).NormalisedTime % 1, 3)));
        foreach (var one in people)
            game.WaitUntil(() => one.CurrentState(0).FullPathHash != Animator.Hash("Fullbody.Idle"), 30);
    }

    [Fact]
    public void Who_stands_about_with_a_cigarette_drops_it_at_an_alarm()
    {
        using var game = Playing(Scene(Guard("smoker", "SmokingPrivate").At(Market.Fountain).Smoking()));
        var smoker = Person("smoker")!;
        game.WaitUntil(() => smoker.ownerAnim!.CurrentState(0).FullPathHash == Animator.Hash("Fullbody.Smoke"), 10);
        // The bone for the left prop has the cigarette as its single child. The reference is taken
        // before the alarm, because afterwards the object is only looked at, not searched for.
        var cigarette = smoker
            .ownerChar!.GetAnimBone(CharController.AnimBoneID.LeftProp)!
            .Children.Single()
            .SceneObject;
        Assert.True(cigarette.Active);

        game.Fire();

        game.WaitUntil(() => !cigarette.Active, 5);
    }

    [Fact]
    public void A_civilian_flees_through_his_door_and_the_mission_counts_it_while_one_without_a_door_stays()
    {
        using var game = Playing(
            Scene(
                Civilian("runner", "Clerk").At(Market.North).FleesTo(Market.TallHouseDoor),
                Civilian("stayer", "Baker").At(Market.East)
            )
        );
        var (runner, stayer) = (Person("runner")!, Person("stayer")!);

        game.Fire();

        // Going through the door switches his object off, and that is what tells an escape from
        // merely standing at the door.
        game.WaitUntil(() => !runner.SceneObject.Active, 15);
        Assert.Equal(1, Mission.GetCriteriaParameterValue("civilian_exit"));
        Assert.True(IsAt(stayer, Market.East));
        // A head between 0.5 and 1.2 above the feet means that she cowers; upright it would be
        // higher.
        Assert.InRange(HeadOf(stayer).Y - stayer.Transform.Position.Y, 0.5f, 1.2f);
    }

    [Fact]
    public void A_marksman_shows_his_laser_and_kills_when_it_has_closed_in()
    {
        using var game = Playing(Scene(Guard("marksman", "Marksman").At(Market.Fountain)));
        var laser = Helper.FindInChildren(Person("marksman")!.SceneObject, "EnemyLaserSight")!;
        var player = Marksman;

        game.Fire();
        game.WaitUntil(() => laser.Active, 7);
        // The laser needs between 10.5 and 11.5 seconds to close in: the player lives at the end
        // of this wait and must be dead within one second more.
        game.Wait(10.5f);
        Assert.False(player.IsDead());

        game.WaitUntil(player.IsDead, 1);
    }

    [Fact]
    public void A_knifeman_kills_the_one_he_is_sent_for_and_a_bomber_those_around_his_goal()
    {
        using var game = Playing(
            Scene(
                Guard("knife", "Knifeman")
                    .At(Market.West)
                    .Behaving("enemymeleeattack:targetName=victim enemyseekcover:coverWildcard=cover_cart"),
                Guard("victim", "Private").At(Market.North).Behaving("enemyseekcover:coverWildcard=nowhere"),
                Guard("bomber", "Bomber")
                    .At(Market.SouthEast)
                    .Behaving("enemysuicidebomber:coverWildcard=cover_crates"),
                Guard("near", "Private")
                    .At(Market.BehindHayCart with { Position = Market.BehindCrates.Position + Vector3.UnitX * 2 })
                    .Behaving("enemyseekcover:coverWildcard=nowhere"),
                CoverAt("cart", Market.BehindOtherCart),
                CoverAt("crates", Market.BehindCrates)
            )
        );

        game.Fire();

        game.WaitUntil(() => Person("victim")!.IsDead() && Person("bomber")!.IsDead(), 15);
        // He stands 2 beside the bomber's goal and nobody attacks him directly, so only the
        // explosion can have killed him.
        Assert.True(Person("near")!.IsDead());
        Assert.False(Person("knife")!.IsDead());
        Assert.Contains(
            Person("knife")!.SceneObject.GetAllBelow<MeshRenderer>(),
            part => part.Name.StartsWith("Knife")
        );
    }

    [Fact]
    public void In_slow_motion_he_falls_too_who_can_only_stand()
    {
        using var game = Playing(Scene(Civilian("captive", "CaptivePilot").At(Market.Fountain)));
        var captive = Person("captive")!;
        // The scale belongs to the slow-motion power and not to the whole game, so it is set under
        // that context's name.
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.slowMoPowerTimeContextID, 0.5f);
        game.RaiseScope();

        game.ShootInTheHead("captive");

        game.Wait(5);
        // The head must lie below 0.8; a captive who is dead but left in his standing pose would
        // be far above it.
        Assert.InRange(captive.ownerChar!.GetHeadPos().Y - Market.Fountain.Position.Y, 0, 0.8f);
    }

    [Theory]
    [InlineData("Drum")]
    [InlineData("Bomber")]
    public void A_bullet_in_explosives_kills_those_beside_them_and_nobody_further_off(string what)
    {
        // 2.5 to the side is within the blast and yet clear of the bullet's path, so the neighbour
        // dies by the explosion alone.
        var beside = Market.Fountain with { Position = Market.Fountain.Position + Vector3.UnitX * 2.5f };
        using var game = Playing(
            Scene(
                (what == "Drum" ? Drum("charge") : Guard("charge", what)).At(Market.Fountain),
                Guard("near", "Private").At(beside),
                Guard("far", "Private").At(Market.EastEdge)
            )
        );
        game.RaiseScope();
        // The heights are those of the explosives: 0.6 for the drum, 1.18 for what the bomber
        // carries on his body.
        game.AimAt(() => Market.Fountain.Position + Vector3.UnitY * (what == "Drum" ? 0.6f : 1.18f));

        game.Fire();

        game.WaitUntil(() => Person("near")!.IsDead() && Person("charge")!.IsDead(), 10);
        Assert.False(Person("far")!.IsDead());
    }

    [Fact]
    public void A_wounded_man_bleeds_to_death_under_the_buff_and_is_counted_once()
    {
        // A hundred times the health keeps the bullet from killing him by itself, so the death
        // further down has to come from the bleeding.
        using var game = Playing(
            Scene(Guard("tough", "Private").At(Market.Fountain).Behaving("sethealth:healthMultiplier=100"))
        );
        var tough = Person("tough")!;
        Engine.Current.Add(new AudioOutput());
        BuffManager.Instance.EquipBuff("buffPerkBarbed", [200], null, EquippedBuff.SourceType.arenaPickup, 60);
        game.RaiseScope();
        game.AimAt(() => HeadOf(tough) - Vector3.UnitY * 0.4f);

        game.Fire();

        game.WaitUntil(() => tough.health < tough.maxHealth, 2);
        // He is still alive 1.5 seconds after the hit and dead at most two later. The cry must be
        // over by now, or the bleeding would be setting off new ones.
        game.Wait(1.5f);
        Assert.False(tough.IsDead());
        Assert.False(Audio.IsActive("NSV/NME_Hurt", tough.SceneObject)); // one cry for one bullet
        game.WaitUntil(tough.IsDead, 2);
        // Gives a bleeding that goes on after death the time to count him again.
        game.Wait(3);
        Assert.Equal(1, Mission.GetCriteriaParameterValue("guard_kills"));
    }

    [Theory]
    [InlineData("weaponShotgunR1", "guard_shotgun")]
    [InlineData("weaponRifleR1", "guard_rifle")]
    public void A_kill_counts_for_the_kind_of_weapon(string weapon, string criterion)
    {
        var scene = Scene(Guard("guard", "Private").At(Market.Fountain)).ToData();
        // A practice game brings its own scenario, so only the spawn points of the scene are
        // copied into it.
        using var game = Practising(weapon, scenario => scenario.spawnPoints.AddRange(scene.spawnPoints));
        var (guard, eyes) = (Person("guard")!, PlayerController.GetMainCamera()!.Transform);
        // With his brain and his path switched off he stays where the next line puts him, 4 in
        // front of the player's eyes.
        guard.brainActive = guard.aiPathBrain!.Enabled = false;
        guard.Transform.Position = eyes.Position + eyes.Forward * 4 - Vector3.UnitY * 1.3f;
        game.AimAt(() => HeadOf(guard) - Vector3.UnitY * 0.35f);

        game.Fire();

        // The general count is awaited first; the count for the weapon must have been raised along
        // with it.
        game.WaitUntil(() => Mission.GetCriteriaParameterValue("guard_kills") == 1, 3);
        Assert.Equal(1, Mission.GetCriteriaParameterValue(criterion));
    }

    [Fact]
    public void A_guard_who_halts_to_reload_walks_his_round_until_the_alarm()
    {
        using var game = Playing(
            Scene(
                Guard("guard", "Private")
                    .At(Market.West)
                    .Walks(Market.SouthWest, Market.Fountain)
                    .Behaving("enemypatrolpause:pauseOnReload=true")
            )
        );

        // No shot is fired, so the guard has nothing to reload and the pause must not hold him at
        // his start.
        game.WaitUntil(() => Bearing.Distance(Person("guard")!.Transform.Position, Market.West.Position) > 3, 10);
    }

    [Fact]
    public void Somebody_who_awaits_his_fate_stands_frozen_and_moves_again_when_he_is_spared()
    {
        using var game = Playing(Scene(Guard("guard", "Private").At(Market.Fountain).Behaving("awaitfate")));
        var guard = Person("guard")!;

        guard.SetImpendingDeath();
        game.Wait(0.5f);
        // He is frozen by switching off his animator, so its state serves as the sign in this test
        // and the next.
        Assert.False(guard.ownerAnim!.Enabled);
        guard.brainStatus!.NotifyStatusChange(AIBrainStatus.Status.Alert, true);
        game.Wait(0.5f);

        Assert.True(guard.ownerAnim.Enabled);
    }

    [Fact]
    public void Whoever_is_killed_while_he_awaits_his_fate_and_may_not_be_a_ragdoll_dies_by_his_clip()
    {
        using var game = Playing(
            Scene(Guard("guard", "Private").At(Market.Fountain).Behaving("awaitfate hit:allowRagdoll=false"))
        );
        var guard = Person("guard")!;

        guard.SetImpendingDeath();
        game.Wait(0.5f);
        // The animator is off at this moment. As no ragdoll may take over, the death has to switch
        // it on again, or he would stay standing like a statue.
        guard.KillMe();
        game.Wait(0.2f);

        Assert.True(guard.ownerAnim!.Enabled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_guard_who_is_calmed_leaves_his_cover_on_foot_and_goes_on_with_his_round(bool looksRound)
    {
        // The two kinds of stop leave different states behind when the alarm interrupts them, so
        // the return to the round is tried with both.
        var stop = looksRound ? Market.SouthWest.LookingRound() : Market.SouthWest.Pausing(3);
        using var game = Playing(
            Scene(Guard("guard", "Private").Walks(stop, Market.North.Pausing(3)), CoverAt("hay", Market.BehindHayCart))
        );
        var guard = Person("guard")!;
        game.Wait(1);

        Order("guard", "SPAWN_ALERT");
        game.WaitUntil(() => IsAt(guard, Market.BehindHayCart), 10);
        game.Wait(2);
        var cover = guard.Transform.Position;
        Order("guard", "SPAWN_SETALERT:false");

        // A tenth of a second is too short to walk far. A larger distance would mean that he was
        // set back on his path in one jump.
        game.Wait(0.1f);
        Assert.InRange(Vector3.Distance(guard.Transform.Position, cover), 0, 0.3f);
        game.WaitUntil(() => IsAt(guard, Market.North), 40);
        // Near 1 he is upright; a lower value would mean that he walks his round still kneeling
        // from the cover.
        Assert.InRange(guard.ownerAnim!.GetFloat(animVAR_Standing), 0.9f, 1);
    }

    [Fact]
    public void A_guard_whose_cover_is_taken_from_him_goes_on_with_his_round()
    {
        using var game = Playing(
            Scene(
                Guard("guard", "Private").Walks(Market.SouthWest.Pausing(1), Market.North.Pausing(1)),
                CoverAt("hay", Market.BehindHayCart)
            )
        );
        var guard = Person("guard")!;
        game.Wait(3);

        game.Fire();
        game.WaitUntil(() => IsAt(guard, Market.BehindHayCart), 10);
        // The order goes to the level's marker and not to a person, because it concerns the cover
        // itself.
        Order(Scenario.LevelMarker, "LEVEL_DISABLECOVER:cover_hay");

        // Either stop will do, as it depends on the moment of the alarm which one comes next.
        game.WaitUntil(() => IsAt(guard, Market.North) || IsAt(guard, Market.SouthWest), 30);
    }

    [Fact]
    public void Whoever_is_called_away_from_a_task_leaves_it_undone()
    {
        // The task takes three seconds and the script calls him away one second after he arrives,
        // so he can never have finished it.
        var worker = Guard("worker", "Private").At(Market.SouthEast).TakesCover("task").NeedsForHisTask(3);
        using var game = Playing(
            Scene(
                worker,
                TaskAt("task", Market.BehindHayCart),
                CoverAt("crates", Market.BehindCrates),
                When(new Cue("cover_task", Messager_Constants.msgAI_ArriveAt)).After(1).Then(MoveTo(worker, "crates")),
                When(worker.Acts).Then(Count("acted"))
            )
        );

        game.Fire();
        game.WaitUntil(() => IsAt(Person("worker")!, Market.BehindCrates), 20);
        // Longer than the whole task, so a timer still running after he has left would have
        // counted by now.
        game.Wait(4);

        Assert.Equal(0, Mission.GetCriteriaParameterValue("acted"));
    }

    [Fact]
    public void A_status_that_does_not_exist_leaves_somebody_at_ease()
    {
        // "Pasive" matches no status. The complaint about it is expected and has to be tolerated,
        // and the guard falls back to being at ease.
        using var game = Playing(Scene(Guard("guard", "Private").At(Market.Fountain).Behaving("brain:status=Pasive")));

        game.Tolerate("is no status");
        Assert.True(Person("guard")!.brainStatus!.IsAtEase);
    }

    [Fact]
    public void Each_kind_of_pickup_takes_effect_when_it_is_shot()
    {
        // One at a time and four in all: one pickup for each effect in the table, each appearing
        // after the one before has been shot.
        var prizes = new Wave("prizes", atATime: 1, inAll: 4, Pickup("prize").At(Market.Fountain));
        using var game = Playing(
            Scene(prizes, Guard("far", "Private").At(Market.EastEdge), When(Start).Then(Send(prizes)))
        );
        (char Kind, Func<bool> Holds)[] effects =
        [
            ('c', () => Mission.numArenaCashPickups == 1),
            ('k', () => Mission.killingSpree > 0),
            ('i', () => BuffManager.Instance.ModifyStat(100, BuffManager.PlyDamageHash) == 0),
            ('b', () => Person("far")!.IsDead()),
        ];
        game.RaiseScope();

        foreach (var (kind, holds) in effects)
        {
            // Comparing with false also covers the time when no prize is there yet, since null is
            // not false. The weapon must be ready too, or the shot would be lost.
            game.WaitUntil(() => Person("prize")?.IsDead() == false && Player!.GetAIBrain()!.Weapon!.CanFire(), 10);
            var prize = Person("prize")!.FindAIAction<AIAction_ArenaPickup>()!;
            // The prize has already drawn its kind on spawning. With a single kind left in the
            // weights, both calls below make it draw again, this time with a certain result.
            prize.pickupWeights = $"{kind}#1";
            prize.LateInit();
            prize.OnSpawned();
            game.AimAt(() => Market.Fountain.Position + Vector3.UnitY * 1.3f);
            // Proves that the effect comes from this shot and not from an earlier pickup.
            Assert.False(holds(), $"{kind} before the shot");
            game.Fire();
            game.WaitUntil(holds, 3, $"{kind} takes effect");
        }
    }

    [Theory]
    [InlineData("ambush", 0)]
    [InlineData("l_corner", 1.6f)]
    [InlineData("l_stepout", -1.6f)]
    public void A_soldier_enters_sideways_ends_up_facing_as_his_marker_and_fights(string entrance, float toTheRight)
    {
        var corner = Market.Fountain with { Facing = 180 };
        var soldier = Guard("soldier", "Private").At(corner).Later();
        using var game = Playing(Scene(soldier, When(Start).After(4).Then(Enter(soldier, entrance))));

        game.WaitUntil(() => Person("soldier") != null, 5);
        game.Wait(1.6f);

        var body = Person("soldier")!.Transform;
        // He faces 180, so his right is towards smaller X. Corner minus body is therefore positive
        // when he stands to the right: 1.6 means that he ended up 1.6 that way.
        Assert.InRange(corner.Position.X - body.Position.X, toTheRight - 0.2f, toTheRight + 0.2f);
        Assert.InRange(Angles.Turn(Bearing.Yaw(body), corner.Facing), -30, 30);
        game.WaitUntil(() => Marksman.health < Marksman.maxHealth, 20);
    }

    [Fact]
    public void A_second_under_the_scope_tags_an_enemy_and_a_spotter_tags_the_next()
    {
        using var game = Playing(
            Scene(
                Guard("seen", "Private").At(Market.Fountain),
                Guard("unseen", "Private").At(Market.EastEdge),
                Guard("spotter", "Scout").At(Market.Porch).Later()
            )
        );
        var (seen, tags) = (Person("seen")!, EnemyTagManager.Instance);
        game.RaiseScope();

        game.AimAt(() => HeadOf(seen) - Vector3.UnitY * 0.4f);
        // Aiming alone must not tag; only the 1.2 seconds that follow, a little over the second
        // needed, may do it.
        Assert.False(tags.IsTagged(seen));
        game.Wait(1.2f);
        Assert.True(tags.IsTagged(seen));
        Assert.False(tags.IsTagged(Person("unseen")!));

        var spotter = SMk_Spawn.Named("spotter")!;
        // The preset is read when the spawn happens, so it is changed before Spawn is called. The
        // player never aims at the unseen guard, so his tag must come from the spotter.
        spotter.aiPreset = "spotter";
        spotter.Spawn(null, "");
        game.WaitUntil(() => tags.IsTagged(Person("unseen")!), 5.5f);
    }

    [Fact]
    public void A_body_from_the_pool_is_somebody_else_in_its_next_life()
    {
        using var game = Playing(
            Scene(
                Civilian("first", "Clerk").At(Market.North).FleesTo(Market.North),
                Target("collector", "Collector").At(Market.East).Called("TX_Name_Collector").Later()
            )
        );
        var (body, second) = (Person("first")!, SMk_Spawn.Named("collector")!);
        Assert.Equal(("", "Civilian", false), (body.GetScreenName(), body.GetTaggingID(), body.IsEnemy()));
        SMk_Spawn.Named("first")!.DestroySpawnNode();

        second.aiPreset = "stout_target";
        // The pool chooses which body it hands out, so clerks are spawned until the same one
        // returns. The limit of 16 stops the test if it never does.
        while (second.DoSpawn("clerk", spawnActive: true) != body)
            Assert.True(second.NumberActiveBrains() < 16, "the pool never hands the body out again");

        Assert.Equal(("The collector", "Target", true), (body.GetScreenName(), body.GetTaggingID(), body.IsEnemy()));
        // The old name must not lead to the body any more, or scripts for the first person would
        // act on the second.
        Assert.Null(Person("first"));
    }

    /// <summary>
    /// The alarm is set 600 seconds ahead, far beyond the waits of these tests, so that only the
    /// shots and orders of a test can raise it.
    /// </summary>
    internal static Scenario Scene(params ScenarioPart[] parts)
    {
        var scenario = new Scenario("sc_sr1", Lookout.Platform with { Pitch = 0 }, secondsUntilAlarm: 600);
        Array.ForEach(parts, scenario.Add);
        return scenario;
    }

    /// <summary>
    /// The tolerance of 0.7 lets people stop a little short of a place, yet is small enough to tell
    /// neighbouring places apart.
    /// </summary>
    static bool IsAt(AIBrain person, Place place) => Bearing.Distance(person.Transform.Position, place.Position) < 0.7f;
}
