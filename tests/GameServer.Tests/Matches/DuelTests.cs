/*
 * Plays duels between two game clients, wrapped in Duellist, and checks matchmaking, the counting
 * of shots, the settling of results and the handling of false claims. Meet brings two players to
 * the point where shots count, and WinRound plays one round; two won rounds decide a duel. Time
 * moves only through Clock, so the tests say exactly how long somebody is silent or how far his
 * clock is off. A duel can be settled by End, by Leave, by a new search, or at a later request
 * once both have been away, and the amounts are then read from the clients.
 */
using static MetaPvPShotType;

namespace Vaskel.GameServer.Tests;

public class DuelTests : ServerTest
{
    const string Trophies = "commodityTrophy";
    /// <summary>
    /// A new player has 8, and a duel costs its stake: 6 are left after a stake of 2.
    /// </summary>
    const string Energy = "commodityPvPEnergy";

    [Fact]
    public async Task Two_players_find_each_other_and_fight_to_the_second_death()
    {
        // The first to search opens the lobby and gets seat 0; the second joins him in seat 1.
        var (loser, winner) = await Meet(stake: 2);
        Assert.Equal((0, 1), (loser.Seat, winner.Seat));
        Assert.Equal(winner.Client.PublicId, loser.Opponent.PID!.ID);
        Assert.Equal(loser.Match.Profiles.Select(PlaceOf), winner.Match.Profiles.Select(PlaceOf));
        Assert.Equal(6, winner.Client.Amount(Energy));

        await WinRound(winner, loser);
        Assert.Equal((1, MetaPvPState.Playing), (winner.Match.Round, winner.Match.State));
        // The result can't be had while the second round is still being played.
        await IsDeclined(winner.End());
        await WinRound(winner, loser);
        Assert.Equal(MetaPvPState.Finished, winner.Match.State);

        // The winner claims to have lost and the loser to have won, and the winner asks twice. The
        // server goes by its own count and pays once: 45 for a stake of 2, where a stake of 1
        // brings 30. The loser has nothing to lose and stays at 0.
        await Granted(winner.End("""{ "w": false, "tw": 9, "s": 1 }"""));
        await Granted(winner.End());
        await Granted(loser.End("""{ "w": true, "tw": 9, "s": 1 }"""));
        Assert.Equal((45, 0), (winner.Client.Amount(Trophies), loser.Client.Amount(Trophies)));
        Assert.Equal((1, 0), (winner.Client.Amount("commodityPvPStreak"), loser.Client.Amount("commodityPvPStreak")));

        var chest = Assert.Single(winner.Client.Cards, IsChest);
        Assert.DoesNotContain(loser.Client.Cards, IsChest);
        await Granted(winner.Client.Ask("LevelUp", i: [0, 1], u: [chest.IID!]));
        // The chest can be sold 3000 seconds after the LevelUp request, for 70 to 73 cash.
        Clock.Advance(TimeSpan.FromSeconds(3000));
        await Granted(winner.Client.Ask("SellCards", u: [chest.IID!]));
        Assert.InRange(winner.Client.Amount("commodityCash"), 70, 73);
    }

    [Fact]
    public async Task New_tables_wait_until_a_duel_is_over()
    {
        var (loser, winner) = await Meet();
        // The table changes while the server is down, and the next request starts it again. The
        // duel has to survive that and be played to its end before the clients are told to fetch
        // new data.
        Server.Stop();
        Server.Write("files/StarBar.JSON", "[]");

        await WinRound(winner, loser);
        await WinRound(winner, loser);
        await Granted(winner.End());

        Assert.Equal("Data update:", (await winner.Client.Ask("Time")).Error);
    }

    [Fact]
    public async Task The_winners_chest_is_of_a_kind_that_there_is()
    {
        // Renames the chests of ranks 0 to 2 before Meet starts the server, so that rank 3 is the
        // lowest left to give.
        foreach (var rank in (int[])[0, 1, 2])
            Server.Change(
                "files/AllTheCards2.JSON",
                $"\"friendlyID\": \"miscChest_{rank}_0\"",
                $"\"friendlyID\": \"gone{rank}\""
            );
        var (loser, winner) = await Meet();
        await WinRound(winner, loser);
        await WinRound(winner, loser);

        await Granted(winner.End());

        Assert.Equal("miscChest_3_0", Assert.Single(winner.Client.Cards, IsChest).FID);
    }

    [Fact]
    public async Task A_shot_counts_even_if_the_shooters_clock_is_ahead()
    {
        var (first, second) = await Meet();
        Clock.Advance(TimeSpan.FromSeconds(20));
        first.Shoot(Kill);
        // The shot was stamped at 20 seconds and the clock then goes back to 15, so it reaches the
        // server from 5 seconds ahead.
        Clock.Jump(TimeSpan.FromSeconds(-5));

        await Granted(first.Push());
        await Granted(second.NextRound());

        Assert.Equal((1, 1), (second.Own.Deaths, second.Match.Round));
        // The next round must not begin before the time stamped on the kill that ended the one
        // before it, or the shot would seem to belong to the new round.
        Assert.All(second.Match.Shots!, shot => Assert.True(shot.Time!.Time < second.Match.StartTime!.Time));
    }

    /// <summary>Seconds after the kill before it, and whether it is the same shooter's.</summary>
    [Theory]
    [InlineData(0, false)] // both at the same moment
    [InlineData(0, true)]
    [InlineData(2, false)] // just as the round ended
    public async Task A_round_has_one_kill(int seconds, bool isSameShooter)
    {
        var (first, second) = await Meet();
        // The first player's kill always reaches the server first; the late one is fired by him
        // again or by his opponent.
        var late = isSameShooter ? first : second;
        first.Shoot(Kill);
        await Granted(first.Push());
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        late.Shoot(Kill);
        Clock.Advance(TimeSpan.FromSeconds(1));
        // In the row with 2 seconds the round has been closed by the time the late kill is sent;
        // in the others it is still open.
        if (seconds > 0)
            await Granted(first.NextRound());

        await Granted(late.Push());
        await Granted(first.Watch());

        // Only the first kill stands, whoever fired the second: one death for the opponent, none
        // for the first player, and a single kill on the list.
        Assert.Equal((0, 1), (first.Own.Deaths, first.Opponent.Deaths));
        Assert.Single(first.Match.Shots!, static shot => shot.Type == Kill);
    }

    /// <summary>
    /// Whether the shooter says that he has loaded the level, and the seconds for which the other's game then still waits.
    /// </summary>
    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 64)]
    public async Task Nobody_is_hit_before_his_own_game_plays(bool hasLoaded, double wait)
    {
        var (hasty, other) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        await Granted(hasty.Find());
        await Granted(other.Find());
        await Granted(hasty.Watch());
        await Granted(hasty.StartMatch());
        // The other player's game is still loading during these 30 seconds, as he enters only
        // after them.
        Clock.Advance(TimeSpan.FromSeconds(30));
        if (hasLoaded)
            await Granted(hasty.Enter());
        await Granted(hasty.Push());
        await Granted(other.Enter());
        await Granted(other.Push());

        hasty.Shoot(Kill);
        await Granted(hasty.Push());
        // A tenth of a second before the wait ends, the kill must not show yet: 3.9 seconds after
        // the shot in the first row, 63.9 in the second.
        Clock.Advance(TimeSpan.FromSeconds(wait - 0.1));
        await Granted(other.Push());
        Assert.Equal(0, other.Own.Deaths);

        Clock.Advance(TimeSpan.FromSeconds(4)); // the clocks may differ
        await Granted(other.Push());
        Assert.Equal(1, other.Own.Deaths);
        // The kill is held back rather than dropped, and its time is moved along: it lies at least
        // 28 or 88 seconds after the start of the match.
        Assert.True(Assert.Single(other.Match.Shots!).Time!.Time >= other.Match.StartTime!.Time.AddSeconds(24 + wait));
    }

    [Fact]
    public async Task A_quick_kill_counts_though_the_shooters_clock_is_ahead()
    {
        var (first, second) = await Meet();
        // The second player has died once, so one more death is needed, and the count below goes
        // from 1 to 2.
        await WinRound(first, second);
        Clock.Advance(TimeSpan.FromSeconds(6.5)); // the round can be played from the seventh on

        // For the shooter it is 7.5 seconds into the pause, for the server 6.5. The kill is
        // therefore not counted when it arrives, but a second later, when the round can be played.
        Clock.Jump(TimeSpan.FromSeconds(1));
        first.Shoot(Kill);
        Clock.Jump(TimeSpan.FromSeconds(-1));
        await Granted(first.Push());
        Assert.Equal(1, first.Opponent.Deaths);

        Clock.Advance(TimeSpan.FromSeconds(1));
        await Granted(second.Push());
        Assert.Equal(2, second.Own.Deaths);
    }

    [Fact]
    public async Task Nobody_waits_for_a_host_who_is_there_and_does_not_start()
    {
        var (idle, player) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        await Granted(idle.Find());
        await Granted(player.Find());
        // The host keeps watching, so he isn't taken for gone, but he never calls StartMatch.
        // After 9 seconds the server has started the match without him.
        for (var seconds = 0; seconds < 9; seconds++)
        {
            Clock.Advance(TimeSpan.FromSeconds(1));
            await Granted(idle.Watch());
            await Granted(player.Watch());
        }
        Assert.Equal(MetaPvPState.Playing, player.Match.State);

        Clock.Advance(TimeSpan.FromSeconds(20));
        foreach (var each in (Duellist[])[idle, player])
        {
            await Granted(each.Enter());
            await Granted(each.Push());
        }
        for (var round = 0; round < 2; round++)
        {
            Clock.Advance(TimeSpan.FromSeconds(20));
            player.Shoot(Kill);
            await Granted(player.Push());
            Clock.Advance(TimeSpan.FromSeconds(9));
            // Nobody calls NextRound here. Watching for long enough after a kill must be enough to
            // move the match on, or the second kill would not count.
            await Granted(idle.Watch());
            await Granted(player.Watch()); // only the host asks for the next round
        }
        await Granted(player.End());
        Assert.Equal(30, player.Client.Amount(Trophies));
    }

    /// <summary>What he does in place of asking for the result.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_loser_can_not_put_his_loss_off(bool searchesAgain)
    {
        // A gift of 100 trophies makes the loss visible, since somebody with 0 can't lose any.
        var (loser, winner) = await Meet("commodityTrophy:100");
        await WinRound(winner, loser);
        await WinRound(winner, loser);

        if (searchesAgain)
            await Granted(loser.Find());
        // Runs only for the player who doesn't search again: four looks at the match, 5 minutes
        // apart. Their answers aren't checked, because the match may be gone by then.
        for (var minutes = 0; minutes < 20 && !searchesAgain; minutes += 5)
        {
            await loser.Watch();
            Clock.Advance(TimeSpan.FromMinutes(5));
        }
        await Granted(loser.Client.Ask("Time"));

        // A loss costs 25 and is counted once, though the loser never called End.
        Assert.Equal((75, 1), (loser.Client.Amount(Trophies), loser.Client.Amount("commodityLosePvP")));
    }

    [Fact]
    public async Task A_player_can_be_seen_until_the_round_is_decided()
    {
        var (cheat, other) = await Meet();
        Assert.True(await IsSeen());

        cheat.Shoot(Kill);
        await Granted(cheat.Push());

        Assert.False(await IsSeen()); // for the film of the shot

        async Task<bool> IsSeen()
        {
            // The cheat sends the same "rs" both times, yet the opponent gets true before the kill
            // and false after it. What he is shown therefore depends on the state of the round and
            // not on the claim alone.
            await Granted(cheat.Client.Ask("PvPMatchUpdateQ", [cheat.Name, "", """{ "rs": 1 }""", "0", "0", "[]", ""]));
            await Granted(other.Watch());
            return other.Opponent.DeserializeClientData2()!.RenderState();
        }
    }

    /// <summary>Whether the cheat opens lobbies and leaves his guests alone, or joins those of others and goes.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Whoever_keeps_breaking_lobbies_meets_only_the_practice_bot_for_an_hour(bool isHost)
    {
        var (cheat, other) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        // The host searches first in SearchBoth, so his lobby is there for the guest to join. The
        // cheat takes either part.
        var (host, guest) = isHost ? (cheat, other) : (other, cheat);
        for (var times = 0; times < 3; times++)
        {
            await SearchBoth();
            Assert.Equal(1, guest.Seat);
            await Granted(cheat.Leave());
        }

        await SearchBoth();
        // After three broken lobbies each of the two sits in seat 0 of a lobby of his own: they
        // are no longer brought together. An hour later the guest joins the host again.
        Assert.Equal((0, 0), (host.Seat, guest.Seat));

        Clock.Advance(TimeSpan.FromHours(1));
        await SearchBoth();
        Assert.Equal(1, guest.Seat);

        async Task SearchBoth()
        {
            await Granted(host.Find());
            await Granted(guest.Find());
        }
    }

    /// <summary>
    /// The counterpart to the test of broken lobbies: the player joins three hosts who then say
    /// nothing for 6 seconds. The fault is theirs, so he must still be matched with others.
    /// </summary>
    [Fact]
    public async Task A_player_whose_hosts_fall_silent_still_meets_others()
    {
        var (player, other) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        for (var times = 0; times < 3; times++)
        {
            await Granted(new Duellist(await NewPlayer()).Find());
            await Granted(player.Find());
            Assert.Equal(1, player.Seat);
            Clock.Advance(TimeSpan.FromSeconds(6));
        }

        await Granted(player.Find());
        await Granted(other.Find());

        Assert.Equal(1, other.Seat);
    }

    [Fact]
    public async Task Who_was_silent_while_another_searched_is_sent_to_him()
    {
        var (first, second) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        await Granted(first.Find());
        // After 6 seconds of silence the first lobby is no longer offered, so the second player
        // opens one of his own.
        Clock.Advance(TimeSpan.FromSeconds(6));
        await Granted(second.Find());
        Assert.Equal(0, second.Seat);

        // His old lobby is gone, so he has to search again. The second has just shown that he is
        // there, and the first now joins him as the guest.
        await IsDeclined(first.Watch());
        await Granted(second.Watch());
        await Granted(first.Find());

        Assert.Equal(1, first.Seat);
    }

    [Fact]
    public async Task A_player_whose_hosts_never_start_still_meets_others()
    {
        var (player, other) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        for (var times = 0; times < 3; times++)
        {
            var host = new Duellist(await NewPlayer());
            await Granted(host.Find());
            await Granted(player.Find());
            // Here the host still answers but doesn't start. Leaving him after 4 seconds must not
            // count as breaking a lobby, though it happens three times, as often as would bring
            // the cheat his hour alone.
            Clock.Advance(TimeSpan.FromSeconds(4)); // his game now lets him go
            await Granted(host.Watch());
            await Granted(player.Leave());
        }

        await Granted(player.Find());
        await Granted(other.Find());

        Assert.Equal(1, other.Seat);
    }

    [Fact]
    public async Task A_duel_that_is_settled_later_does_not_bring_a_blocked_player_back_to_the_boards()
    {
        // The staff member is a third player; the cheat is the second of the pair and wins both
        // rounds, but nobody asks for the result.
        var ((loser, cheat), staff) = (await Meet(), await NewPlayer());
        await Operator.Run(["role", staff.Profile.AdminID!, "5082"], Server.Options.DataFolder);
        await WinRound(cheat, loser);
        await WinRound(cheat, loser);

        await Granted(staff.Ask("BanProfile", [], [0, 365], [cheat.Client.PublicId]));
        // The duel is still open when the cheat is blocked. The request after 20 minutes gives the
        // server the occasion to settle it, and his win must not put him on the board.
        Clock.Advance(TimeSpan.FromMinutes(20));
        await Granted(staff.Ask("Time"));

        Assert.Empty((await BoardTests.Board(staff, "Trophies")).TopN!);
    }

    [Fact]
    public async Task Three_rounds_without_a_hit_are_a_draw()
    {
        var (first, second) = await Meet();
        for (var round = 0; round < 3; round++)
        {
            // A round lasts 60 seconds. At 30 the request for the next round is granted but
            // changes nothing; 40 seconds later the time is up and the round number rises, until
            // it reaches 3 and the match is finished.
            Clock.Advance(TimeSpan.FromSeconds(30));
            await Granted(second.NextRound());
            Assert.Equal(round, second.Match.Round);
            Clock.Advance(TimeSpan.FromSeconds(40));
            await Granted(second.NextRound());
            await Granted(first.NextRound());
        }
        Assert.Equal((MetaPvPState.Finished, 3), (first.Match.State, first.Match.Round));
        await Granted(first.End());
        Assert.Equal((0, 1), (first.Client.Amount(Trophies), first.Client.Amount("commodityDrawPvP")));
    }

    [Fact]
    public async Task A_lone_player_meets_the_practice_bot_which_gives_him_time_and_then_hits()
    {
        // In a short round, the bot may by chance hit nobody.
        Server.Change("files/PVPMatchDefs1v1.JSON", "\"roundTime\": 60", "\"roundTime\": 300");
        var player = new Duellist(await NewPlayer());
        await Granted(player.Find());
        // Goes to one second before the announced time, when the player must still be alone. One
        // second more and the bot has taken the other seat.
        Clock.Advance(player.Match.BotTime!.Time - WallClock.UtcNow - TimeSpan.FromSeconds(1));
        await Granted(player.Watch());
        Assert.Single(player.Match.Profiles);
        Clock.Advance(TimeSpan.FromSeconds(1));
        await Granted(player.Watch());
        Assert.Null(player.Match.BotTime);
        Assert.Equal("Practice bot", player.Opponent.ClientName());
        await Granted(player.StartMatch());
        Clock.Advance(TimeSpan.FromSeconds(9));
        await Granted(player.Enter());

        var seconds = 0;
        var hasAimed = false;
        // Each pass is one second. A new shot is allowed only if the bot's scope was seen raised
        // in the pass before, so hasAimed is set after the check.
        while (player.Own.Deaths == 0)
        {
            var shots = player.Match.Shots?.Count ?? 0;
            Clock.Advance(TimeSpan.FromSeconds(1));
            await Granted(player.Push());
            Assert.True(hasAimed || (player.Match.Shots?.Count ?? 0) == shots, "No glint");
            hasAimed = player.Opponent.DeserializeClientData2()!.ScopeZoomed();
            // Ends the loop with a failure if the bot hasn't hit the player within the 300 seconds
            // of the lengthened round.
            Assert.InRange(seconds++, 0, 300);
        }
        // The bot has to leave the player at least 35 seconds before it hits him.
        Assert.InRange(seconds, 35, 300);
    }

    /// <summary>Who is silent for how many seconds longer, and what that costs him and brings the other.</summary>
    [Theory]
    [InlineData(60, -25, 30)]
    [InlineData(0, 0, 0)]
    public async Task Whoever_leaves_a_duel_first_has_lost_it_unless_the_server_cut_it_off(
        int seconds,
        int loss,
        int win
    )
    {
        var (leaver, other) = await Meet("commodityTrophy:100");
        // Only the other player keeps sending, for 60 seconds in the first row, so the leaver was
        // silent first and loses 25 while the other wins 30. With 0 seconds both fall silent
        // together, which looks like a server out of reach, and nobody pays.
        for (var passed = 0; passed < seconds; passed += 10)
        {
            Clock.Advance(TimeSpan.FromSeconds(10));
            await Granted(other.Push());
        }
        Clock.Advance(TimeSpan.FromMinutes(16));
        // The next request starts the server again, so the duel has to be settled from what was
        // saved.
        Server.Stop();

        await Granted(leaver.Client.Ask("Time"));
        await Granted(other.Client.Ask("Time"));

        Assert.Equal((100 + loss, 100 + win), (leaver.Client.Amount(Trophies), other.Client.Amount(Trophies)));
        // The stake of 1 is kept for a duel that counts and given back for one that was cut off.
        Assert.Equal(seconds > 0 ? 7 : 8, other.Client.Amount(Energy));
        await IsDeclined(other.Watch());
    }

    [Fact]
    public async Task Whoever_gives_a_duel_up_has_lost_it_at_once_and_the_other_has_won()
    {
        var (leaver, other) = await Meet("commodityTrophy:100");

        await Granted(leaver.Leave());
        // The loss of 25 is there without any waiting, and the other needs only his next push to
        // learn that the match is finished.
        Assert.Equal(75, leaver.Client.Amount(Trophies));
        await Granted(other.Push());
        Assert.Equal((MetaPvPState.Finished, MetaPvPProfileState.Inactive), (other.Match.State, other.Opponent.State));
        await Granted(other.End());

        Assert.Equal(130, other.Client.Amount(Trophies));
    }

    /// <summary>Whether only the opponent has been silent, and what both have in the end.</summary>
    [Theory]
    [InlineData(true, 130, 75)]
    [InlineData(false, 100, 100)] // the server was out of reach
    public async Task Nobody_loses_by_giving_up_after_his_opponent_has_gone(bool isAlone, int own, int others)
    {
        var (player, gone) = await Meet("commodityTrophy:100");
        // Alone, the player sends at 10, 20, 30 and 40 seconds while his opponent is silent, and
        // so wins by leaving. Otherwise both are silent for 40 seconds, and leaving costs nothing.
        for (var seconds = 0; seconds < 40; seconds += 10)
        {
            Clock.Advance(TimeSpan.FromSeconds(10));
            if (isAlone)
                await Granted(player.Push());
        }

        await Granted(player.Leave());
        Assert.Equal(own, player.Client.Amount(Trophies));
        Clock.Advance(TimeSpan.FromMinutes(16));
        await Granted(player.Client.Ask("Time"));
        await Granted(gone.Client.Ask("Time"));

        // Looks again after 16 minutes, so that a second settlement of the same duel would show.
        Assert.Equal((own, others), (player.Client.Amount(Trophies), gone.Client.Amount(Trophies)));
    }

    /// <summary>Seconds between the other's return and the moment at which the player leaves, and what he has then.</summary>
    [Theory]
    [InlineData(1, 130)]
    [InlineData(5, 75)]
    public async Task Who_could_not_know_yet_that_his_opponent_is_back_leaves_as_the_winner(int seconds, int trophies)
    {
        var (player, other) = await Meet("commodityTrophy:100");
        // The opponent is silent for 35 seconds while the player keeps sending, long enough for
        // leaving to count as a win.
        for (var silence = 0; silence < 35; silence++)
        {
            Clock.Advance(TimeSpan.FromSeconds(1));
            await Granted(player.Push());
        }
        // Both send once a second from here on. One second after the return, leaving still wins,
        // 130; after five the player must know that his opponent is back, and leaving costs him
        // 25.
        for (var passed = 0; passed < seconds; passed++)
        {
            await Granted(other.Push());
            await Granted(player.Push());
            Clock.Advance(TimeSpan.FromSeconds(1));
        }

        await Granted(player.Leave());

        Assert.Equal(trophies, player.Client.Amount(Trophies));
    }

    [Fact]
    public async Task A_duel_that_the_server_cut_off_costs_nothing_though_one_of_the_two_goes_on()
    {
        var (first, second) = await Meet("commodityTrophy:100");
        // Both are silent for the same 40 seconds, so the first leaves without a loss, and his
        // stake comes back to make 8 again.
        Clock.Advance(TimeSpan.FromSeconds(40));
        await Granted(first.Leave());
        for (var seconds = 0; seconds < 40; seconds += 5)
        {
            await Granted(second.Push());
            Clock.Advance(TimeSpan.FromSeconds(5));
        }
        await Granted(second.Leave());

        Clock.Advance(TimeSpan.FromMinutes(16));
        await Granted(first.Client.Ask("Time"));

        Assert.Equal((100, 8), (first.Client.Amount(Trophies), first.Client.Amount(Energy)));
        // Whether the one who went on gains anything is left open; he just must not lose.
        Assert.True(second.Client.Amount(Trophies) >= 100);
    }

    [Fact]
    public async Task A_duel_that_both_leave_after_its_last_shot_is_paid_all_the_same()
    {
        var (loser, winner) = await Meet();
        await WinRound(winner, loser);
        Clock.Advance(TimeSpan.FromSeconds(20));
        // This is the second and deciding kill, but nobody asks for the next round or the result.
        // The winner's request after 16 minutes must still bring him his 30.
        winner.Shoot(Kill);
        await Granted(winner.Push());

        Clock.Advance(TimeSpan.FromMinutes(16));
        await Granted(winner.Client.Ask("Time"));

        Assert.Equal(30, winner.Client.Amount(Trophies));
    }

    [Fact]
    public async Task Who_closes_his_game_between_the_last_shot_and_the_results_has_his_trophies_when_he_comes_back()
    {
        var (loser, winner) = await Meet();
        await WinRound(winner, loser);
        Clock.Advance(TimeSpan.FromSeconds(20));
        winner.Shoot(Kill);
        await Granted(winner.Push());

        // No time passes here: logging in is enough to settle the duel. The second pass shows that
        // another login doesn't pay again.
        for (var starts = 0; starts < 2; starts++)
        {
            await winner.Client.LogIn();
            await Granted(winner.Client.Ask("Profile"));
            Assert.Equal((30, 1), (winner.Client.Amount(Trophies), winner.Client.Amount("commodityWinPvP")));
        }
    }

    [Fact]
    public async Task Whoever_is_left_in_a_lobby_looks_on_and_meets_the_next_who_waits()
    {
        var (left, leaver) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        await Granted(left.Find());
        await Granted(leaver.Find());
        Assert.Equal(left.Client.PublicId, leaver.Opponent.PID!.ID);
        await Granted(leaver.Leave());

        // Somebody is still in the old lobby, but the newcomer isn't put in with him and waits in
        // one of his own.
        var next = new Duellist(await NewPlayer());
        await Granted(next.Find());
        Assert.Single(next.Match.Profiles); // the other's game may never start
        // The old lobby can't be used any more. The refusal sends him back to searching, and so he
        // finds the newcomer.
        await IsDeclined(left.Watch());
        await Granted(left.Find());

        Assert.Equal(next.Client.PublicId, left.Opponent.PID!.ID);
    }

    [Fact]
    public async Task Energy_does_for_one_duel_only()
    {
        var (player, other) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        await Granted(player.Find(stake: 3));
        await Granted(other.Find());
        await Granted(player.Watch());
        await Granted(player.StartMatch()); // his game never says that it has loaded the level

        await Granted(player.Find(stake: 3));

        // 8 less a single stake of 3. Two charges would leave 2, and none would leave 8.
        Assert.Equal(5, player.Client.Amount(Energy));
    }

    /// <summary>How often he has won before, and whether he asks for his reward.</summary>
    [Theory]
    [InlineData(2, true, 30)]
    [InlineData(3, true, 0)]
    [InlineData(3, false, 0)]
    public async Task Duels_against_a_players_own_bot_are_lessons_and_no_living(int wins, bool asks, int trophies)
    {
        // The wins are given beforehand. With 2 this duel is the third win and still pays 30; with
        // 3 it is the fourth and pays nothing, whether he asks for the reward or lets the server
        // settle it.
        var player = new Duellist(await NewPlayer("", $"commodityWinPvP:{wins}"));
        await Granted(player.Find(alone: true));
        await Granted(player.BringBot("weaponRifle"));
        await Granted(player.StartMatch());
        Clock.Advance(TimeSpan.FromSeconds(10));
        await Granted(player.Enter());
        // He stands for both sides, because the bot that he brought is run by his own game.
        await WinRound(player, player);
        await WinRound(player, player);

        if (asks)
            await Granted(player.End());
        Clock.Advance(TimeSpan.FromMinutes(16));
        await Granted(player.Client.Ask("Time"));

        Assert.Equal(trophies, player.Client.Amount(Trophies));
    }

    /// <summary>What the loser says of his perk, which raises wins by 10 and losses by 20 percent.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(0)]
    [InlineData(-25)]
    public async Task A_perk_that_raises_what_is_at_stake_does_so_for_the_loser_too(int claimed)
    {
        var (loser, winner) = (
            new Duellist(await NewPlayer("", "perkStakes_1_1", "commodityTrophy:100")),
            new Duellist(await NewPlayer("", "perkStakes_1_1"))
        );
        foreach (var player in (Duellist[])[loser, winner])
        {
            var client = player.Client;
            var (loadout, perk) = (client.Card("miscEquipPVPPerks").IID!, client.Card("perkStakes_1_1").IID!);
            // The perk has to be in the loadout before the search and the start, since the duel
            // goes by what was equipped then.
            await Granted(client.Ask("AssignIIDs", u: [loadout, perk]));
            await Granted(player.Find());
        }
        await Granted(loser.Watch());
        await Granted(loser.StartMatch());
        Clock.Advance(TimeSpan.FromSeconds(10));
        await Granted(loser.Enter(changeOfLoss: claimed));
        await Granted(winner.Enter());
        // Assigning the loadout without the perk takes it off during the duel. This must not lower
        // what he loses.
        await Granted(loser.Client.Ask("AssignIIDs", u: [loser.Client.Card("miscEquipPVPPerks").IID!]));
        await WinRound(winner, loser);
        await WinRound(winner, loser);

        await Granted(loser.End());
        await Granted(winner.End("""{ "tw": 50 }"""));

        // The loss of 25 grows by 20 percent to 30, so 100 becomes 70; the win of 30 grows by 10
        // percent to 33. Neither the claimed change of loss nor the "tw" of 50 has any effect.
        Assert.Equal((70, 33), (loser.Client.Amount(Trophies), winner.Client.Amount(Trophies)));
    }

    /// <summary>The requests of somebody who may not make them.</summary>
    [Theory]
    [InlineData("PvPWatchQ")]
    [InlineData("PvPJoin", 1, 0)]
    [InlineData("PvPLeave")]
    [InlineData("PvPUpdate", 1, -1, -1, -1)]
    [InlineData("PvPMatchStart", 0)]
    [InlineData("PvPMatchUpdate")]
    [InlineData("PvPMatchUpdateQ")]
    [InlineData("PvPMatchRestart")]
    [InlineData("PvPMatchEnd")]
    public async Task Nobody_acts_from_a_seat_that_is_not_his(string type, params int[] numbers)
    {
        var (first, second) = await Meet();
        var stranger = new Duellist(await NewPlayer());
        await Granted(stranger.Find());
        await Granted(first.Watch());
        var before = await StateOf(first);

        foreach (
            var (client, name) in ((RawClient, string)[])
                [
                    (stranger.Client, first.Name),
                    (second.Client, first.Name),
                    (stranger.Client, $"{stranger.Name} 0"),
                    (stranger.Client, ""),
                ]
        )
            await IsDeclined(client.Ask(type, [name, "{}", "{}", "0", "0", "[]", ""], numbers));

        // The text that the first player gets from watching and his energy must be just as they
        // were, so no false request left a trace.
        Assert.Equal(before, await StateOf(first));

        static async Task<string> StateOf(Duellist player) =>
            $"{(await player.Watch()).Text}{player.Client.Amount(Energy)}";
    }

    /// <summary>
    /// One player sends false or unreadable data, and the other's view shows what the server passes
    /// on. The requests themselves are granted; it is their content that is dropped or replaced.
    /// </summary>
    [Fact]
    public async Task Another_game_gets_only_what_is_so()
    {
        var (liar, other) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        var claims = new PVPClientData(
            3,
            new("<b>Boss"),
            "x",
            "y",
            ["skVest", "anything"],
            "weaponPistol:+brain",
            new(60, 60, 60, 60, 60)
        );
        await Granted(liar.Find(data: claims.ToJson()));
        await Granted(other.Find(data: "nonsense"));

        var seen = other.Opponent.DeserializeClientData()!;

        // The name with markup comes back empty, the 3 as 0 and the 60 as 0, and the weapon with
        // an addition is replaced by weaponRifle. Of the list, only the known skVest is left.
        Assert.Equal(("", 0, "weaponRifle", 0f), (seen.ClientName(), seen.BotID(), seen.w, seen.b.d));
        Assert.Equal(["skVest"], seen.a);

        // A time 10 minutes ahead would keep the opponent waiting, so it must not reach him. The
        // "NaN" sent with it must arrive as 0.
        var readyLater = new PVPClientData2 { st = $"{Clock.GetUtcNow().AddMinutes(10).Ticks}" };
        await Granted(liar.Client.Ask("PvPMatchUpdateQ", [liar.Name, "", readyLater.ToJson(), "NaN", "0", "[]", ""]));
        await Granted(other.Watch());
        Assert.False(other.Opponent.MatchSyncTime(out _));
        Assert.Equal([0f, 0f], other.Opponent.Rot);

        await Granted(liar.Client.Ask("PvPMatchUpdateQ", [liar.Name, "", "{}", "0", "0", "[null]", ""]));
        // None of these is a usable coordinate: 1e99 is beyond the range of a float, and the other
        // two are strings naming values that aren't finite. The other's game must find no aim in
        // them.
        foreach (var number in (string[])["\"NaN\"", "1e99", "\"Infinity\""])
        {
            var aim = $$"""{ "si": [1], "sr": [0], "sx": [{{number}}], "sy": [0], "sz": [0] }""";
            await Granted(liar.Client.Ask("PvPMatchUpdateQ", [liar.Name, "", aim, "0", "0", "[]", ""]));
            await Granted(other.Watch());
            Assert.False(other.Opponent.DeserializeClientData2()!.FindScopeOver(1, 0, out _));
        }
    }

    static int PlaceOf(MetaPvPProfile profile) => profile.Pos;

    static bool IsChest(MetaCard card) => card.FID!.StartsWith("miscChest", StringComparison.Ordinal);

    /// <summary>
    /// Returns the host, in seat 0, and the guest, in seat 1, with the first round ready to be
    /// played. Both get the same gift and stake. Callers name the pair as they need, often with the
    /// loser first.
    /// </summary>
    async Task<(Duellist, Duellist)> Meet(string gift = "commodityCash:0", int stake = 1)
    {
        var (first, second) = (new Duellist(await NewPlayer("", gift)), new Duellist(await NewPlayer("", gift)));
        await Granted(first.Find(stake: stake));
        await Granted(second.Find(stake: stake));
        // Lets the host's client see that the guest has come before it starts the match.
        await Granted(first.Watch());
        await Granted(first.StartMatch());
        Clock.Advance(TimeSpan.FromSeconds(10));
        // Both have to report that their level is loaded, or the server would hold shots back for
        // the one who hasn't.
        foreach (var player in (Duellist[])[first, second])
        {
            await Granted(player.Enter());
            await Granted(player.Push());
        }
        // No shot is meant to count during the introduction, so it is over before a test goes on.
        Clock.Advance(DuelTimes.Introduction);
        return (first, second);
    }

    /// <summary>
    /// Plays one round that the winner takes with a single kill 20 seconds in, and moves the clock
    /// by as much. The match must be running; after the second win it is finished.
    /// </summary>
    async Task WinRound(Duellist winner, Duellist loser)
    {
        await Granted(loser.Push());
        Clock.Advance(TimeSpan.FromSeconds(20));
        winner.Shoot(Kill);
        await Granted(winner.Push());
        await Granted(loser.NextRound());
        await Granted(loser.NextRound()); // the round that begins isn't over
        // Brings the winner's view of the match up to date, since callers read the round and the
        // state from it.
        await Granted(winner.Watch());
    }
}
