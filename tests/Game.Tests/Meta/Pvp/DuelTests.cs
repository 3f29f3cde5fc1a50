/*
 * Plays duels in a whole running game against a scripted rival. Most tests take the same path:
 * Meet brings both into one match, ShootRival wins a round with an aimed shot, rival.Shoot reports
 * a shot of the other side, and WaitForRound holds the test until the next round can be played.
 * What the game makes of it is read from Duel and ProfileManager, what the rival makes of it from
 * rival.Match. Rounds are waited for one by one, because each is decided by its own shots or by
 * its time running out.
 */
namespace Vaskel.Tests.Meta;

/// <summary>One player has the game before him; the other does by himself what a second game would.</summary>
public class DuelTests
{
    /// <summary>
    /// Asked for anew at each use, so the static lambdas that wait on it see the match as it is at
    /// that moment, also after a game has begun anew.
    /// </summary>
    static PVPMatch Duel => WholeGame.Duel;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Both_players_see_the_same_three_rounds(bool opensLobby)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = Meet(game, opensLobby);

        ShootRival(game);
        Assert.True(Duel.RoundWinner(1)!.IsMe());
        WaitForRound(game, 2);

        // The miss goes first, so the winner of round 2 has to be found from the second of two
        // reported shots.
        rival.Shoot(MetaPvPShotType.Miss);
        game.Wait(0.1f);
        rival.Shoot(MetaPvPShotType.Kill);
        game.WaitUntil(static () => !Duel.MatchPlayModeActive);
        Assert.Equal(Duel.OpponentProfile1v1!.ReplicaKey(), Duel.RoundWinner(2));
        WaitForRound(game, 3);
        Assert.True(Duel.FinalRound);

        // Nobody fires in the third round, so it ends only when its time is up, hence the longer
        // limit of 100. With no winner here the rounds stand at one each, which makes the match a
        // draw.
        game.WaitUntil(static () => !Duel.MatchPlayModeActive, 100);
        Assert.Null(Duel.RoundWinner(3));
        // Where the rival owns the lobby he is told to move on from the undecided round; where the
        // player owns it the test leaves that to the game.
        if (!opensLobby)
            await rival.NextRound();
        game.WaitUntil(static () => Duel.MatchMissionEnded);

        Assert.True(Duel.MatchComplete && Duel.MatchDrawn);
        // The rival's view of the match has to agree with the game's: finished in round 3, with
        // one death on each side, his from the player's shot in round 1 and the player's from his
        // in round 2.
        Assert.Equal((MetaPvPState.Finished, 3), (rival.Match.State, rival.Match.Round));
        Assert.Equal((1, 1), (rival.Own.Deaths, rival.Opponent.Deaths));
        game.WaitUntil(static () => ProfileManager.Instance.Commodity("commodityDrawPvP") == 1);
    }

    [Fact]
    public void A_kill_from_the_last_moment_counts_though_it_is_heard_of_after_the_time_is_up()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = Meet(game, opensLobby: false);
        game.WaitUntil(static () => !Duel.MatchPlayModeActive, 100);
        // This must hold before the kill is reported: it shows that the round had already ended
        // without a winner, and that the result is changed afterwards.
        Assert.Null(Duel.RoundWinner(1));

        rival.Shoot(MetaPvPShotType.Kill);

        WaitForRound(game, 2);
        Assert.Equal(1, Duel.MyProfile!.Deaths);
        Assert.False(Duel.RoundWinner(1)!.IsMe());
    }

    [Fact]
    public void Where_only_heads_count_nobody_dies_of_another_hit()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        // The test needs a match in which only heads count, so it names its own and doesn't take
        // Meet's default.
        var rival = Meet(game, opensLobby: true, "harbour");
        var opponent = WholeGame.DuelOpponent!;
        var shoulders = opponent.skinInstance!.BoneTransform(CharacterManager.BoneIDFromName("Shoulders"))!;

        game.TurnTo(shoulders.Position);
        game.Wait(1);
        game.RaiseScope();
        var height = 0f; // his cover may hide the shoulders
        // Each look lifts the point of aim by another 0.02, so ten looks bring it 0.2 above the
        // shoulders, until the aiming ray meets this opponent and not his cover. It has to stop
        // short of the head, or the shot would kill and the wait for a Hit below would not end as
        // it should.
        game.WaitUntil(() =>
        {
            game.AimAt(() => shoulders.Position + Vector3.UnitY * height);
            height += 0.02f;
            return WholeGame.Player!.DoAimRayCast(out var mark) && mark.aiBrain == opponent;
        });
        game.Fire();
        // The pattern matches only a list of exactly one shot that is a Hit; a Kill, or a second
        // shot, would not fit it.
        game.WaitUntil(() => rival.Match.Shots is [{ Type: MetaPvPShotType.Hit }]);
        Assert.True(Duel.MatchPlayModeActive && !opponent.IsDead());

        game.WaitUntilReady();
        game.AimAt(() => WholeGame.HeadOf(opponent));
        game.Fire();
        game.WaitUntil(static () => !Duel.MatchPlayModeActive, 10);
        Assert.True(Duel.RoundWinner(1)!.IsMe());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_whose_opponent_vanishes_finishes_and_is_paid(bool opensLobby)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        Meet(game, opensLobby);
        game.LoseRival();

        // Being told that the rival is gone doesn't end the match. The player still has to shoot
        // in two rounds, and two wins of three settle it without a third.
        game.WaitUntil(static () => Duel.HasDisconnected(Duel.OpponentProfile1v1));
        ShootRival(game);
        WaitForRound(game, 2);
        ShootRival(game);
        game.WaitUntil(static () => Duel.MatchMissionEnded);

        Assert.True(Duel.MatchWinner!.IsMe());
        Assert.StartsWith("A nameless marksman", Duel.ClientName(Duel.OpponentProfile1v1!));
        game.WaitUntil(static () => ProfileManager.Instance.Trophies == 20);
    }

    [Fact]
    public void A_hit_that_the_server_hears_of_too_late_does_not_end_an_undecided_duel()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var rival = Meet(game, opensLobby: true);
        ShootRival(game);
        WaitForRound(game, 2);
        try
        {
            // The order matters: the aim is taken while the line still works, then the line is cut
            // and the rival's kill reported, and only then the player fires. His hit therefore
            // comes after a round that the rival has already won.
            Shoot(
                game,
                static () => WholeGame.HeadOf(WholeGame.DuelOpponent!),
                beforeFiring: () =>
                {
                    WebRequest.Line = static _ => new Passage(Frames: 0, Loss.Question);
                    rival.Shoot(MetaPvPShotType.Kill);
                    WholeGame.Do(rival.KeepUp());
                }
            );
            game.Wait(1);
        }
        finally
        {
            // Line is static, so a broken line would outlast this test if it were not put back
            // even after a failure.
            WebRequest.Line = null;
        }

        // Round 2 belongs to the rival, which makes it one each, so a third round has to come
        // although the player's own game saw him hit for what would have been his second win. The
        // camera that follows the bullet must have let go by then.
        WaitForRound(game, 3);
        Assert.False(CameraManager.Instance.CameraShowing(CameraManager.cameraProjectile));
        ShootRival(game);
        game.WaitUntil(static () => ProfileManager.Instance.Trophies == 20);
    }

    [Theory]
    [InlineData(1, false)] // seconds
    [InlineData(39, true)]
    public void A_player_whose_line_breaks_has_nothing_to_answer_and_fights_on(float seconds, bool readsIt)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        Meet(game, opensLobby: true);
        try
        {
            WebRequest.Line = static _ => new Passage(Frames: 0, Loss.Question);
            game.Wait(seconds);
            // After 1 second the break goes unmentioned, after 39 the silence is shown. In both
            // rows SystemAlert.Open is null, so no dialog waits for an answer.
            Assert.Equal((readsIt, null), (ErrorManager.Instance.ShowsSilence, SystemAlert.Open));
        }
        finally
        {
            WebRequest.Line = null;
        }

        ShootRival(game);
        WaitForRound(game, 2);
        // Once the line is back the notice has to be gone, and the break must not have been taken
        // for the rival's.
        Assert.False(ErrorManager.Instance.ShowsSilence || Duel.HasDisconnected(Duel.OpponentProfile1v1));
        Assert.DoesNotContain(WholeGame.Texts(), static text => text.Contains("has lost the connection"));
    }

    [Fact]
    public void A_player_whose_game_began_anew_goes_on_in_the_same_round()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        Meet(game, opensLobby: true);
        ShootRival(game);
        WaitForRound(game, 2);
        // Taken before the game begins anew, to be compared entry by entry with what it finds
        // afterwards; the order of the profiles has to be the same too.
        var places = PlacesOfBoth();
        game.BeginAnew();
        // The pattern is simply false while there is no match yet, where reading the property of a
        // null would throw.
        game.WaitUntil(static () => Duel is { MatchPlayModeActive: true });

        Assert.Equal((2, true), (Duel.MatchRound, Duel.LobbyOwner));
        Assert.Equal(places, PlacesOfBoth());
        ShootRival(game);
        game.WaitUntil(static () => Duel.MatchMissionEnded);
        game.WaitUntil(static () => ProfileManager.Instance.Trophies == 20);

        static List<int?> PlacesOfBoth() =>
            Duel.pvpSearch.Profiles.ConvertAll(static profile => Duel.RegisteredSpawner(profile.ReplicaKey()));
    }

    [Theory]
    [InlineData(60)] // minutes for which the duel is still on offer when it begins
    [InlineData(4)]
    public void A_player_whose_game_begins_anew_after_the_duel_was_decided_sees_the_result_and_can_go_on(int minutes)
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var played = PVPManager.Instance.ScheduledMatch1v1()!;
        // Sets the clock so that the given number of minutes of the offer are left. The clock
        // moves on by 4 more while the game is down, so with 60 the duel is still on offer when
        // the player returns, and with 4 it has run out.
        game.MoveClock(played.ResolvedScheduleEndTime().SpanToServer - TimeSpan.FromMinutes(minutes));
        PVPManager.Instance.SelectMatch1v1(played.friendlyID);
        var rival = Meet(game, opensLobby: false, played.friendlyID);
        rival.Shoot(MetaPvPShotType.Kill);
        WaitForRound(game, 2);

        game.BeginAnew(() =>
        {
            // The rival won round 1 before the game went down, so this second kill decides the
            // duel while the player is away.
            rival.Shoot(MetaPvPShotType.Kill);
            // Half a second of game time passes with each push; after 100 of them, or 50 seconds,
            // the test gives up instead of looping on.
            for (var pushes = 0; rival.Match.State != MetaPvPState.Finished; pushes++)
            {
                Assert.True(pushes < 100);
                WholeGame.Do(rival.KeepUp());
                game.MoveClock(TimeSpan.FromSeconds(0.5));
            }
            game.MoveClock(TimeSpan.FromMinutes(4));
        });
        game.WaitFor(MenuController.MenuModes.pvp1v1Lobby);

        Assert.True(WholeGame.Shows("Defeat"));
        // The result has to belong to the slot that was played, also when another is on offer by
        // now.
        Assert.Equal(played.ResolvedScheduleEndTime().Time, Duel.PVPMatchDefinition.ResolvedScheduleEndTime().Time);
        game.Press("No, thanks"); // the loser is offered something
        game.WaitUntil(static () => !ModalDialog_DynamicOffer.IsOpen);
        game.Press("Continue");
        game.WaitForText("Duel chests");
        game.WaitUntil(static () => !WaitUIManager.Instance.GetIsWaiting());
        // Going on must leave the player with what is on offer now and not with the duel he has
        // just finished.
        Assert.Same(PVPManager.Instance.ScheduledMatch1v1(), PVPManager.Instance.SelectedMatch1v1());
    }

    [Fact]
    public void A_newcomer_learns_to_duel_against_a_bot_of_his_own_game()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        // The game was started unguided, so the tutorial has to be switched on by hand before the
        // buttons are pressed.
        TutorialManager.Instance.enableTutorial = true;
        TutorialManager.Instance.StartTutorial("playRifle1"); // one of the campaign's is always going on
        game.Press("Duel", "To the duel", "Find an opponent");
        game.WaitUntil(static () => PVPManager.Instance.SessionMatch()?.MatchPlayModeActive == true, 120);
        Assert.True(Duel.OpponentProfile1v1!.IsBot());

        ShootRival(game);
        WaitForRound(game, 2);
        // The player does nothing in round 2 and lets its time run out; his wins in rounds 1 and 3
        // decide the duel.
        game.WaitUntil(static () => !Duel.MatchPlayModeActive, 100);
        WaitForRound(game, 3);
        ShootRival(game);
        game.WaitUntil(static () => Duel.MatchMissionEnded);

        Assert.True(Duel.MatchWinner!.IsMe());
        game.WaitUntil(static () => ProfileManager.Instance.Trophies == 20);
    }

    /// <summary>
    /// Whoever comes first opens the lobby: the player searches before the rival joins, or after
    /// him. The assertion makes sure that this order had its effect before a test builds on it. The
    /// duel has been entered when the rival is returned.
    /// </summary>
    static Duellist Meet(WholeGame game, bool opensLobby, string match = "lake")
    {
        if (opensLobby)
            game.SearchForDuel(match);
        var rival = game.MeetRival(match);
        if (!opensLobby)
            game.SearchForDuel(match);
        Assert.Equal(opensLobby, Duel.LobbyOwner);
        game.EnterDuel();
        return rival;
    }

    /// <summary>
    /// Aims at the head, because a hit elsewhere need not kill, and returns only when the round is
    /// over, so that the caller can look at its winner at once.
    /// </summary>
    internal static void ShootRival(WholeGame game)
    {
        Shoot(game, static () => WholeGame.HeadOf(WholeGame.DuelOpponent!));
        game.WaitUntil(static () => !Duel.MatchPlayModeActive, 10);
    }

    /// <summary>
    /// The mark is a function because the target may move: it is read once for the rough turn and
    /// then handed to AimAt. What is passed as beforeFiring runs with the scope raised and the aim
    /// taken, directly before the shot.
    /// </summary>
    static void Shoot(WholeGame game, Func<Vector3> mark, Action? beforeFiring = null)
    {
        game.TurnTo(mark());
        game.Wait(1);
        game.RaiseScope();
        game.AimAt(mark);
        beforeFiring?.Invoke();
        game.Fire();
    }

    /// <summary>
    /// Asks for the number and for play mode, since the number alone doesn't say that the round can
    /// be played. The search counts rounds from zero, so round 2 is 1 there.
    /// </summary>
    static void WaitForRound(WholeGame game, int round)
    {
        game.WaitUntil(() => Duel.MatchRound == round && Duel.MatchPlayModeActive);
        Assert.Equal(round - 1, Duel.pvpSearch.Round);
    }
}
