/*
 * Plays whole missions from scenarios written as rules, in which When names a cue, After, Unless,
 * OnlyIf and OnlyBefore restrict it, and Then lists the effects. A test builds the scene, starts
 * it with Playing, lets game time run with Wait or WaitUntil, and judges by living guards, mission
 * criteria, the camera or the time scale. Count raises a named criterion, which is how many rules
 * show that they ran. Cutscene tests also put a film into the level once the game is running, and
 * only then send the message that starts it.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.InfantryTests;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>Scripts that run a mission in the real game.</summary>
public class ScenarioScriptTests
{
    /// <summary>
    /// Builds a new list at each use and leaves out the dead, so after a kill Guards[0] is somebody
    /// else. Keep a guard in a variable to look at him after his death.
    /// </summary>
    static List<AIBrain> Guards =>
        [.. AIBrainManager.Instance.LivingBrains().Where(brain => brain.MarkUpSpawner()?.classID == "guard")];

    [Fact]
    public void A_wave_holds_its_number_comes_again_and_its_last_death_completes_the_mission_once()
    {
        Place[] doors = [Market.West, Market.North, Market.East];
        var wave = new Wave("wave", atATime: 2, inAll: 3, Guard("a", "Private"), Guard("b", "Scout"))
        {
            Doors = doors,
            Interval = 0.5f,
        };
        // The first end of the wave sets the counter to 2 and takes it to 1, which sends the wave
        // again. The second end must take it on to EXPIRE, so the repeated COUNTER_INIT may not
        // put it back to 2. Two Objective effects then come at once, though the mission may
        // complete only once.
        var scenario = new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600)
        {
            wave,
            When(Start).After(4).Then(Send(wave)),
            When(wave.IsOver).Then(new Effect(Scenario.LevelMarker, "COUNTER_INIT:2|COUNTER:-1")),
            When(new Cue(Scenario.LevelMarker, "COUNT@1")).Then(Send(wave)),
            When(new Cue(Scenario.LevelMarker, "EXPIRE")).Then(Objective, Objective),
        };
        using var game = Playing(scenario);
        var completions = 0;
        Listen("OBJECTIVESMET", () => completions++);
        Assert.Empty(Guards);

        game.WaitUntil(() => Guards.Count == 2, 7);
        // Two seconds are four times the interval, so a third guard would have come by now if the
        // limit of two at a time did not hold.
        game.Wait(2);
        // Each guard is matched to the door within 0.1 of him, so two at the same door would share
        // an index and count as one.
        Assert.Equal(
            2,
            Guards
                .DistinctBy(guard =>
                    Array.FindIndex(doors, door => Bearing.Distance(door.Position, guard.Transform.Position) < 0.1f)
                )
                .Count()
        );
        Assert.Equal(2, Guards.Count);

        // Three guards in each of two sendings make six deaths, and none but the last may complete
        // the mission.
        for (var killed = 0; killed < 6; killed++)
        {
            Assert.Equal(0, completions);
            game.WaitUntil(() => Guards.Count > 0, 3);
            Guards[0].KillMe();
        }
        game.WaitFor(MenuController.MenuModes.missionComplete);
        Assert.Equal(1, completions);
    }

    [Fact]
    public void A_rule_can_go_by_what_has_happened_before()
    {
        // The signals stand for events that the rules below can give, wait for and remember.
        var (asked, open, close, ready) = (
            new Signal("asked"),
            new Signal("open"),
            new Signal("close"),
            new Signal("ready")
        );
        // Ready is given at the start, asked at 1, 3 and 4 s, open at 2 s and close at 3.5 s. The
        // rule counting "end" comes last, after all of these have had their effect.
        using var game = Playing(
            Scene(
                asked,
                open,
                close,
                ready,
                When(asked.IsGiven).OnlyBefore(open.IsGiven).Then(Count("before")),
                When(asked.IsGiven).OnlyIf(open.IsGiven).Then(Count("after")),
                When(asked.IsGiven).OnlyIf(open.IsGiven).After(0.2f).Then(Count("later")),
                When(asked.IsGiven).OnlyIf(ready.IsGiven).Then(Count("ready")),
                When(asked.IsGiven).OnlyIf(open.IsGiven).OnlyBefore(close.IsGiven).Then(Count("between")),
                When(Start).Then(ready.Give),
                When(Start).After(1).Then(asked.Give),
                When(Start).After(2).Then(open.Give),
                When(Start).After(3).Then(asked.Give),
                When(Start).After(3.5f).Then(close.Give),
                When(Start).After(4).Then(asked.Give),
                When(Start).After(5).Then(Count("end"))
            )
        );

        game.WaitUntil(() => Counted("end") == 1, 6);

        // Of the three askings, the one at 1 s comes before open, and those at 3 and 4 s after it,
        // also when delayed by 0.2 s.
        Assert.Equal((1, 2, 2), (Counted("before"), Counted("after"), Counted("later")));
        // Ready precedes all three askings, and only the one at 3 s falls between open at 2 s and
        // close at 3.5 s.
        Assert.Equal((3, 1), (Counted("ready"), Counted("between")));

        static float Counted(string name) => Mission.GetCriteriaParameterValue(name);
    }

    [Fact]
    public void Cleaning_up_takes_away_an_unwatched_body_whose_spawn_has_made_another_and_leaves_that_one()
    {
        // One at a time and two in all, so the second guard comes from the same spawn as the
        // first, and only after his death.
        var wave = new Wave("wave", atATime: 1, inAll: 2, Guard("a", "Private").At(Market.North));
        using var game = Playing(
            Scene(
                wave,
                When(Start).Then(Send(wave)),
                When(new Cue(wave.Name, "COUNT@1")).Then(new Effect(Scenario.LevelMarker, "LEVEL_CLEANUPDEAD"))
            )
        );
        game.WaitUntil(() => Guards.Count == 1, 3);
        var first = Guards[0];

        first.KillMe();

        // Guards holds the living only, so a count of one now means the replacement.
        game.WaitUntil(() => Guards.Count == 1, 3);
        game.Wait(1);
        // The body stays as long as the player can see it, even though its replacement is already
        // there.
        Assert.True(first.SceneObject.Active);
        // A point 100 units behind the platform turns the player's back on the market.
        game.TurnTo(Lookout.Platform.Ahead(-100).Position);
        game.Wait(0.1f);
        Assert.Equal((false, true), (first.SceneObject.Active, Guards[0].SceneObject.Active));
    }

    [Fact]
    public void The_alarm_comes_once_and_calls_off_only_what_waits_on_that_condition()
    {
        var (early, late, anyway) = (Later("early"), Later("late"), Later("anyway"));
        // The alarm falls between 2 and 8 s, so it spares early and calls off late. The last rule
        // names two conditions and needs both to be called off; as early stays alive, its spawn
        // still comes at 9 s.
        using var game = Playing(
            Scene(
                early,
                late,
                anyway,
                When(Start).After(2).Unless(Alarm).Then(Spawn(early)),
                When(Start).After(8).Unless(Alarm).Then(Spawn(late)),
                When(Start).After(9).Unless(Alarm, early.Dies).Then(Spawn(anyway)) // he lives
            )
        );
        var alarms = 0;
        Listen(Alarm.Word, () => alarms++);
        game.WaitUntil(() => Person("early") != null, 3);

        // This shot is what raises the alarm; early has to be there first, or his rule would be
        // called off too.
        game.Fire();

        // Anyway is due a second after late, so once he is here, late's moment has passed and his
        // absence is final.
        game.WaitUntil(() => Person("anyway") != null, 9);
        Assert.Null(Person("late"));
        Assert.Equal(1, alarms);

        static Figure Later(string name) => Civilian(name, "Clerk").At(Market.North).Later();
    }

    [Fact]
    public void A_breach_slows_time_until_its_enemies_are_dead_and_then_the_script_goes_on()
    {
        var (inside, late) = (
            Guard("inside", "Private").At(Market.North).Behaving("breachreact"),
            Guard("late", "Scout").At(Market.East).Later()
        );
        using var game = Playing(
            Scene(
                inside,
                late,
                When(Start).After(3).Then(Stormed(inside)),
                When(new Cue(Scenario.LevelMarker, "BREACHCOMPLETE")).Then(Spawn(late))
            )
        );
        var enemy = Person("inside")!;

        game.WaitUntil(() => BreachModeManager.Instance!.breachState == BreachModeManager.BreachState.Active, 6);
        game.Wait(2);
        // The enemy has been released from his waiting, and the breach type in his animator is the
        // 0 from SPAWN_BREACHREACT:0.
        Assert.False(enemy.FindAIAction<AIAction_BreachReact>()!.waitingForBreach);
        Assert.Equal(0, enemy.ownerAnim!.GetFloat(AnimationConstants.animVAR_BreachType));
        // Time must be slowed but not stopped, since the breach has to go on.
        Assert.InRange(Time.Scale, 0.01f, 0.6f);
        Assert.Null(Person("late"));

        enemy.KillMe();
        // Late comes only with BREACHCOMPLETE, so his arrival together with a scale of exactly 1
        // shows that the breach has ended properly.
        game.WaitUntil(() => Person("late") != null && Time.Scale == 1, 1);
    }

    [Fact]
    public void Whose_death_loses_the_mission_in_a_breach_falls_at_normal_speed()
    {
        var inside = Guard("inside", "Private").At(Market.North).Behaving("breachreact");
        using var game = Playing(Scene(inside, When(Start).After(1).Then(Stormed(inside))));
        game.WaitUntil(() => BreachModeManager.Instance!.breachState == BreachModeManager.BreachState.Active, 6);

        // Sets the state of a mission that is ending while the enemy is still alive, so his death
        // cannot be what brings time back to normal.
        MissionManager.Instance.missionCompleteStarted = true;

        game.WaitUntil(() => Time.Scale == 1, 0.3f);
    }

    [Fact]
    public void A_cutscene_takes_the_view_can_be_skipped_and_gives_control_back_twice_over()
    {
        using var game = Playing(Scene());
        var (camera, cutscenes) = (PlayerController.GetMainCamera()!.Transform, CutsceneManager.Instance!);
        var (home, far) = (camera.Position, Market.North.Position + Vector3.UnitY * 8);
        // The eye stays at one point for 30 s, much longer than the test waits, so an early end
        // can only come from skipping.
        var film = Film(
            Build.Timeline(
                31,
                Timeline.Track("Eye").Position((0, far), (30, far)),
                Timeline.Range("Range", 0, 30),
                Timeline.Range("skip", 29.8f, 30)
            )
        );

        // The shake turns the camera locally, which lets the loop check that this rotation is
        // there during the film and gone afterwards.
        film.GetBelow<CameraGameCutscene>(includeInactive: true)!.shake = 2;

        // The second showing proves that the first has left nothing behind that keeps a film from
        // taking the view or giving it back.
        for (var showing = 0; showing < 2; showing++)
        {
            film.Active = true;
            cutscenes.ActivateCutscene(
                film.Get<Ulvar.TimelineController>(),
                "Eye",
                false,
                false,
                triggerPlayer: true,
                playerControl: false,
                showPlayer: false
            );
            game.Wait(1);
            Assert.InRange(Vector3.Distance(camera.Position, far), 0, 0.1f);
            Assert.False(camera.LocalRotation.IsIdentity);

            // With the HUD, Escape pauses; without it, it skips as a click does.
            MenuMode_InGame.Current!.SetHUDVisibility(showing == 0);
            game.Press(Key.Escape);
            if (showing == 0)
            {
                // Escape has only paused the game here, so the film must still be playing after
                // Resume, and the click is what skips it.
                game.Press("Resume");
                game.Wait(0.5f);
                Assert.True(cutscenes.cutscenePlaying);
                game.Fire();
            }
            game.WaitUntil(() => !film.Active, 1);
            game.WaitForControl();
            game.Wait(0.5f);
            Assert.InRange(Vector3.Distance(camera.Position, home), 0, 0.3f);
            Assert.True(camera.LocalRotation.IsIdentity);
        }
        // The click that skipped the film must not count as a shot.
        Assert.Equal(0, Mission.numShots);
    }

    [Fact]
    public void A_scripted_cutscene_carries_the_player_places_an_actor_and_ends_by_itself()
    {
        const string Marker = "Cutscene_Arrival";
        var (stage, goal) = (Market.North.Position, Lookout.Platform.Position + Vector3.UnitX * 2);
        // Turned into plain data so that an interact can be added, which ties the marker to the
        // film by its prefab name.
        var scenario = Scene(
                Civilian("actor", "Clerk").At(Market.East),
                When(new Cue(Marker, "ROLL"))
                    .Then(
                        new Effect(Marker, "CUTSCENE_AWAKE:Eye,true,false,true,false"),
                        new Effect(Scenario.PlayerMarker, "PLAYER_CSATTACH:Dolly"),
                        new Effect("actor", "SPAWN_CSPOSITION:Mark")
                    ),
                // The film's objects go off with it.
                When(new Cue(Marker, "ROLL"))
                    .After(3.5f)
                    .Then(new Effect(Scenario.PlayerMarker, "PLAYER_CSATTACH:Landing"))
            )
            .ToData();
        scenario.interacts.Add(new() { markupID = Marker, prefabName = "Film" });
        using var game = Playing(scenario);
        var film = Film(
            Build.Timeline(
                5,
                Timeline.Track("Dolly").Position((0, Lookout.Platform.Position), (3, goal)),
                Timeline.Track("Mark").Position((0, stage), (4, stage)),
                Timeline.Range("Range", 0, 4)
            )
        );
        var (level, landing) = (
            GameSession.SceneCollection!.RootObjects().First(root => root.Active),
            new SceneObject("Landing")
        );
        // The film must be in the level and bear the name "Film", as the interact has it, before
        // ROLL is sent.
        film.Transform.Parent = landing.Transform.Parent = level.Transform;
        (film.Name, landing.Transform.Position) = ("Film", goal);
        var actor = Person("actor")!;

        Messager.Tell(MarkUpManager.Instance!.FindMarkupByName(Marker), "ROLL");

        game.Wait(2);
        // Two seconds into a ride of three, the player must be near the goal but not there: at an
        // even pace, a third of the 2 units is left, about 0.67.
        Assert.InRange(Bearing.Distance(Player!.Transform.Position, goal), 0.2f, 1);
        Assert.InRange(Bearing.Distance(actor.Transform.Position, stage), 0, 0.1f);
        Assert.InRange(actor.ownerAnim!.CurrentState(0).NormalisedTime, 0.45f, 0.55f);
        game.WaitUntil(() => !film.Active, 3);
        game.WaitForControl();
        // At 3.5 s the player was handed over to Landing, which stands at the goal, so he stays
        // there after the film has gone.
        Assert.InRange(Bearing.Distance(Player!.Transform.Position, goal), 0, 0.1f);
        // There is one note for Dolly and one for Landing, and neither may carry a message about
        // its outcome.
        var attached = DebugMessagerManager.Instance.messageInstances.Where(static note => note.action == "CSATTACH");
        Assert.Equal(["", ""], attached.Select(static note => note.results));
    }

    [Fact]
    public void A_cutscene_that_begins_at_the_end_of_another_plays_in_full_and_the_HUD_comes_back()
    {
        var (one, two) = (new Cutscene("One"), new Cutscene("Two"));
        // The end of the first film is the cue for the second, so one stops and the other starts
        // with no gap between them.
        using var game = Playing(
            Scene(
                one,
                two,
                When(new Cue(Scenario.LevelMarker, "ROLL")).Then(one.Play),
                When(one.IsOver).Then(two.Play),
                When(two.IsOver).Then(Count("films"))
            )
        );
        var (above, stage) = (Market.North.Position + Vector3.UnitY * 8, Market.Fountain.Position);
        // ToList puts each film into the level once and now; a lazy sequence would make new copies
        // whenever it was read.
        var films = new[] { "One", "Two" }
            .Select(name => InLevel(name, Cutscene.Flight(name, (0, above, stage), (2, above + Vector3.UnitX, stage))))
            .ToList();
        var hud = MenuMode_InGame.Current!;

        Messager.Tell(MarkUpManager.Instance!.FindMarkupByName(Scenario.LevelMarker), "ROLL");

        game.Wait(1);
        Assert.True(CutsceneManager.Instance!.IsOf(films[0].GetBelow<Ulvar.TimelineController>()));
        // Each flight lasts 2 s, so at 3 s the second film must be about halfway through and not
        // have been ended by the close of the first.
        game.Wait(2);
        Assert.True(CutsceneManager.Instance!.IsOf(films[1].GetBelow<Ulvar.TimelineController>()));
        // The HUD must stay hidden across the change from one film to the other.
        Assert.False(hud.IsHUDVisible());
        game.WaitUntil(() => Mission.GetCriteriaParameterValue("films") == 1, 3);
        game.WaitUntil(hud.IsHUDVisible, 2);
        Assert.DoesNotContain(films, film => film.Active);
    }

    [Fact]
    public void An_impatient_player_skips_a_film_with_Escape_and_is_not_asked_to_leave()
    {
        var film = new Cutscene("One");
        using var game = Playing(Scene(film, When(new Cue(Scenario.LevelMarker, "ROLL")).Then(film.Play)));
        InLevel(
            "One",
            Cutscene.Flight("One", (0, Market.North.Position, default), (20, Market.East.Position, default))
        );
        Messager.Tell(MarkUpManager.Instance!.FindMarkupByName(Scenario.LevelMarker), "ROLL");
        game.Wait(1);
        Assert.NotNull(CutsceneManager.Playing);

        // The first press skips the film, and a second one right behind it must not open the
        // dialog about leaving.
        game.Press(Key.Escape);
        game.Press(Key.Escape);

        // The film would run for 20 s, so a HUD that is back within 2 s means it was skipped.
        game.WaitUntil(MenuMode_InGame.Current!.IsHUDVisible, 2);
        Assert.False(MenuController.Current!.DialogIsOpen);
    }

    [Fact]
    public void After_the_last_shot_has_hit_a_film_follows_its_subject_without_scope_HUD_or_markers()
    {
        var (collector, guard) = (
            Target("collector", "Collector").At(Market.Fountain),
            Guard("guard", "Private").At(Market.East)
        );
        var film = new Cutscene("Last");
        using var game = Playing(
            new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600)
            {
                Objectives = 2,
                Parts =
                [
                    collector,
                    guard,
                    film,
                    When(Start).Then(Tag(guard)),
                    When(collector.Dies).Then(film.Play),
                    When(collector.Dies).After(4).Then(Objective),
                ],
            }
        );
        InLevel("Last", Cutscene.Ending("Last", Market.North.Position + Vector3.UnitY * 8, "collector", fov: 30));
        var (victim, camera) = (Person("collector")!, PlayerController.GetMainCamera()!);
        // Shows that scope and marker are visible before the shot; otherwise their absence during
        // the film would prove nothing.
        game.RaiseScope();
        Assert.Equal((true, true), (ScopeShows(), MarkerShows()));

        game.ShootInTheHead("collector");
        game.WaitUntil(victim.IsDead, 10);
        game.Wait(1);
        Assert.True(PlayerController.IsProjectileCameraActive());
        // Leaves the camera that follows the bullet, since the checks on the film begin only when
        // that one is done.
        game.Press(Key.Escape);
        game.WaitUntil(() => !PlayerController.IsProjectileCameraActive(), 5);

        var seconds = 0f;
        // Looks every 0.05 s until the mission asks to end, so that even a brief flash of scope,
        // marker or HUD is caught.
        for (; CurrentScreen == MenuController.MenuModes.inGame && !Mission.MissionEndRequested; seconds += 0.05f)
        {
            Assert.Equal((false, false), (ScopeShows(), MarkerShows()));
            Assert.False(MenuMode_InGame.Current!.IsHUDVisible());
            // Aims at a point 1.4 above the victim's position, read anew in each pass because the
            // body moves as it falls.
            var chest = victim.Transform.Position + Vector3.UnitY * 1.4f;
            Assert.InRange(Angles.Between(chest - camera.Transform.Position, camera.Transform.Forward), 0, 1);
            // The window is as wide as one step of the loop, so Escape is not pressed in pass
            // after pass.
            if (seconds is > 1 and < 1.05f)
                game.Press(Key.Escape); // nothing skips it, and nobody is asked to leave
            game.Wait(0.05f);
        }
        // The objective comes 4 s after the death, part of which went by with the bullet's camera;
        // the lower bound makes sure that the film was really seen.
        Assert.InRange(seconds, 1.5f, 5);
        game.WaitForText("Mission complete");

        // The scope counts as shown when an active mesh lies below the weapon camera.
        static bool ScopeShows() =>
            CameraManager.Instance.GetCamera(CameraManager.cameraMainGameWeapon)!.SceneObject.GetBelow<MeshRenderer>()
            != null;

        static bool MarkerShows() =>
            Find.AllActive<EnemyHUD>().Exists(static marker => marker.uiGridTagged.GetIsVisibleInHierarchy());
    }

    [Fact]
    public void A_wave_counts_its_own_deaths_and_nobody_whom_the_script_has_sent()
    {
        var guard = Guard("guard", "Private").At(Market.Fountain);
        var wave = new Wave("wave", atATime: 1, inAll: 2, guard);
        // The spread adds one rule for each of DEATH@1, DEATH@2 and DEATH@3, with a criterion of
        // its own.
        using var game = Playing(
            Scene([
                wave,
                When(Start).Then(Send(wave)),
                .. Enumerable
                    .Range(1, 3)
                    .Select(deaths => When(new Cue("wave", $"DEATH@{deaths}")).Then(Count($"deaths{deaths}"))),
            ])
        );
        game.WaitUntil(() => Guards.Count == 1, 5);
        var first = Guards[0];

        // Sends another guard from the wave's own spawn, but by a script command, so he is no part
        // of the wave.
        Order("guard", "SPAWN:SPAWN");
        first.KillMe();
        Assert.Equal(1, Mission.GetCriteriaParameterValue("deaths1"));
        // With the first guard dead, the only one alive is the one the script sent, and his death
        // must leave the wave's count alone.
        Assert.Single(Guards).KillMe();
        game.WaitUntil(() => Guards.Count == 1, 5);
        Guards[0].KillMe();

        // Three guards have died, but only two of them were the wave's, so DEATH@3 must never have
        // been sent.
        Assert.Equal(
            [1, 1, 0],
            Enumerable.Range(1, 3).Select(deaths => Mission.GetCriteriaParameterValue($"deaths{deaths}"))
        );
    }

    [Fact]
    public void A_wave_without_delays_sends_its_spawns_and_is_over_when_these_have_run_out()
    {
        var scenario = Scene(
                Guard("one", "Private").At(Market.Fountain).Later(),
                Guard("other", "Private").At(Market.East).Later(),
                When(new Cue("wave", Messager_Constants.msgTIMER_Expire)).Then(Count("over"))
            )
            .ToData();
        // No delays are given here, so the wave has to manage with the defaults. It asks for five
        // spawns but has only two nodes, and must be over when these can give no more.
        scenario.spawnControllers.Add(
            new()
            {
                markupID = "wave",
                spawnNodeNames = ["one", "other"],
                targetSpawnCount = 2,
                totalSpawns = 5,
            }
        );
        using var game = Playing(scenario);
        game.WaitUntil(() => Guards.Count == 2, 5);

        // Killing while going through them is fine, since Guards is a list of its own that the
        // deaths do not change.
        Guards.ForEach(guard => guard.KillMe());
        game.Wait(2);

        Assert.Equal(1, Mission.GetCriteriaParameterValue("over"));
    }

    [Fact]
    public void A_scenario_that_is_saved_while_it_runs_has_the_player_look_as_far_down_as_before()
    {
        var look = Lookout.Platform with { Pitch = 11 };
        using var game = Playing(new Scenario("sc_sr1", look, secondsUntilAlarm: 600));

        // Saves from the running manager and not from the scenario that was loaded, so the look
        // has to be gathered from the live player.
        var saved = ScenarioManager.Instance!.ToData().playerMarkups[0].markupRot;

        Assert.Equal(11, saved.X, 0.01f);
        Assert.Equal(0, Angles.Turn(look.Facing, saved.Y), 0.01f);
        // The player's body stays level, so the saved 11 degrees cannot be read from its transform
        // and must come from elsewhere.
        Assert.Equal(0, Player!.Transform.EulerAngles.X, 0.01f);
    }

    [Fact]
    public void A_plate_swings_when_it_is_shot_and_comes_to_rest()
    {
        using var game = Playing(Scene());
        // The plate is picked by place, as the breakable object nearest to this point in the
        // level.
        var plate = Find.AllActive<DestructionCollider>()
            .MinBy(one => Vector3.Distance(one.Transform.Position, new(-64, 3, 290)))!;
        game.RaiseScope();
        game.AimAt(() => plate.Get<MeshRenderer>()!.Bounds.Centre);

        game.Fire();

        // The shot must swing it by more than 20 degrees from its resting rotation, or the check
        // for rest afterwards would pass on a plate that never moved.
        game.WaitUntil(() => Angles.Between(plate.Transform.LocalRotation, Quaternion.Identity) > 20, 2);
        game.Wait(12);
        Assert.InRange(Angles.Between(plate.Transform.LocalRotation, Quaternion.Identity), 0, 0.5f);
    }

    [Fact]
    public void An_urgent_call_is_heard_at_once_and_what_waited_to_be_said_is_dropped()
    {
        // Two calls are given together at the start, so the second has to wait for the first, and
        // the urgent one at 3 s cuts in on them.
        using var game = Playing(
            Scene(
                When(Start).Then(Radio("TX_Radio_Sappers_Who"), Radio("TX_Radio_Sappers_Both")),
                When(Start).After(3).Then(UrgentRadio("TX_Radio_Sappers_Kneels1"))
            )
        );

        // The limit of 4 s leaves the urgent call only one second after it is given, too little
        // for waiting its turn behind the others.
        game.WaitUntil(() => Shows("Middle hatch"), 4);

        // Leaves time for a call that was still waiting to come up after the urgent one.
        game.Wait(6);
        Assert.False(Shows("Both gate houses"));
    }

    [Fact]
    public void A_marked_thing_loses_its_mark_when_it_blows_up()
    {
        var drum = Drum("drum").At(Market.Fountain).Behaving("brain:canTag=true:hud=true");
        using var game = Playing(Scene(drum, When(Start).After(1).Then(Tag(drum))));
        // The mark must be seen first, so that its absence after the explosion means it was
        // removed.
        game.WaitUntil(() => Find.Active<EnemyHUD>()?.uiGridTagged.IsShown() == true, 2);

        Person("drum")!.KillMe();

        game.Wait(0.1f);
        Assert.Null(Find.Active<EnemyHUD>());
    }

    /// <summary>
    /// The figure inside is told how to react before the player enters, so the order of the two
    /// effects matters.
    /// </summary>
    static Effect[] Stormed(Figure inside) =>
        [new(inside.Name, "SPAWN_BREACHREACT:0"), new(Scenario.PlayerMarker, "SPAWN_BREACHENTER")];

    // To what the level's script hears.
    static void Listen(string word, Action heard) =>
        MarkUpManager
            .Instance!.FindMarkupByName(Scenario.LevelMarker)!
            .Get<Messager>()!
            .actionMessages.Add(
                new(
                    word,
                    (_, _) =>
                    {
                        heard();
                        return "";
                    },
                    "",
                    0
                )
            );

    /// <summary>Puts a cutscene into the level.</summary>
    static SceneObject InLevel(string name, SceneObject template)
    {
        // Works on a copy and hangs it under the first active root, so that it belongs to the
        // loaded level. The prefix makes "One" into "Cutscene_One".
        var film = template.Copy();
        (film.Name, film.Transform.Parent) = (
            $"Cutscene_{name}",
            GameSession.SceneCollection!.RootObjects().First(root => root.Active).Transform
        );
        return film;
    }

    /// <summary>
    /// Builds a film whose Eye, Dolly and Mark are moved by timeline tracks of the same names; a
    /// track is matched by name, so both must agree. The film ends when a range called "Range" or
    /// "skip" ends, so a timeline needs at least one of them to stop by itself.
    /// </summary>
    static SceneObject Film(Part timeline) =>
        Build
            .Object(
                "Film",
                Build.Object("Eye", Build.With<CameraGameCutscene>()),
                Build.Object("Dolly"),
                Build.Object("Mark"),
                timeline,
                Build.With<TimelineEventHandlerVaskel>(handler =>
                    handler.killCutsceneOnRangeEndList = ["Range", "skip"]
                )
            )
            .Copy();
}
