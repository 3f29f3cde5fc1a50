/*
 * Checks the order and repetition of a player's requests, and what he is told when data, load or
 * clocks change. Requests carry a number, player.Next, which the tests set back, skip or share to
 * imitate lost answers and repeated sending. Stopping the server between two requests shows what
 * outlasts a restart, and is also when new tables are put in place. The flood tests start many
 * requests at once and then check that an ordinary one is still granted.
 */
using static MetaMessageResponseID;

namespace Vaskel.GameServer.Tests;

public class SessionTests : ServerTest
{
    [Fact]
    public async Task A_request_that_comes_again_is_answered_again_and_done_once_even_after_a_restart()
    {
        var player = await NewPlayer();
        var first = await player.Start("Rifle");

        Server.Stop();
        // Sends the number of the first start again, as a game does that never got its answer. The
        // server has stopped in between, so the answer can't come from memory alone.
        player.Next--;
        var second = await player.Start("Rifle");

        Assert.Equal(first.Text, second.Text);
        await player.Ask("Profile");
        Assert.Equal(6, player.Amount("commodityEnergy"));
        Assert.Equal(1, player.Missions["Rifle"].StageData!["1"].s);
    }

    [Theory]
    [InlineData(-1)] // the number of the last one, for something else
    [InlineData(-2)]
    [InlineData(1)]
    public async Task A_request_out_of_its_turn_is_refused(int offset)
    {
        var player = await NewPlayer();
        await player.Ask("Time");

        // With n as the next number, -1 repeats the one that Time used, -2 an older one, and 1
        // leaves a gap. A number used before brings no old answer if the request is another.
        player.Next += offset;

        Assert.StartsWith(Refused, (await player.Start("Rifle")).Error);
    }

    [Fact]
    public async Task New_tables_restart_a_game_but_new_hot_constants_are_only_announced()
    {
        var player = await NewPlayer();
        Server.Stop();
        Server.Write($"files/{ProfileManager.CreateHotTweakFileName()}", """{ "tweakVersion": 2 }""");

        Assert.True((await player.Ask("Time")).Has(ResponseNewHotTweaks));
        // The news is told once; after that the game has to ask for it with HotTweak.
        Assert.False((await player.Ask("Time")).Has(ResponseNewHotTweaks));
        var hot = await player.Ask("HotTweak", [ProfileManager.ClientVersion]);
        Assert.Equal(2, hot.Result.Payload<MetaHotConsts>().tweakVersion);

        Server.Stop();
        Server.Write("files/StarBar.JSON", "[]");
        Assert.Equal("Data update:", (await player.Ask("Time")).Error);
    }

    [Fact]
    public async Task New_tables_wait_until_a_mission_is_over_unless_they_have_lost_it()
    {
        // Three cases: player is on a mission that the new table still has, other is on one that
        // it lacks, and third has left his.
        var (player, other, third) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        await Granted(player.Start("Rifle"));
        await Granted(other.Start("Drill"));
        await Granted(third.Start("Rifle"));
        await third.LogIn(); // and has left the mission with that
        Server.Stop();
        Server.WriteMissions("""{ "UID": "Rifle", "missionID": "1", "reward1": ["commodityCash:101"] }""");

        await Granted(player.Ask("Time"));
        await Granted(player.End(Won));
        // 101 is the reward in the new table, so the mission ended by the new rules though it
        // began under the old.
        Assert.Equal(101, player.Amount("commodityCash"));
        Assert.Contains("NoOffer", (await player.Ask("Offer", ["DieAmmo"])).Error); // his results come next
        Assert.Equal("Data update:", (await player.Start("Rifle")).Error);
        Assert.Equal("Data update:", (await other.End(Won)).Error);
        Assert.Equal("Data update:", (await third.Ask("Time")).Error);
    }

    [Fact]
    public async Task A_flood_of_refused_logins_neither_fills_the_log_nor_keeps_others_waiting()
    {
        const int Requests = 500;
        using var log = new HeardLog();
        var player = await NewPlayer();
        var answeredBefore = Requests;
        // Starts at Requests so that the first round runs; another follows only if more than 250
        // logins were answered before the player was.
        for (var flood = 0; flood < 3 && answeredBefore > Requests / 2; flood++) // a busy machine may hear of the answer late
        {
            var refused = Enumerable.Range(0, Requests).Select(_ => NewClient().LogIn()).ToList();
            // One answer shows that the server is busy with the flood before the player asks.
            await Task.WhenAny(refused);

            await Granted(player.Ask("Time"));

            answeredBefore = refused.Count(static request => request.IsCompleted);
            await Task.WhenAll(refused);
        }

        Assert.InRange(answeredBefore, 0, Requests / 2);
        // Covers all rounds, so up to 1500 refusals may leave no more than 250 lines.
        Assert.InRange(log.Count(static line => line.Contains("LogIn is refused")), 1, Requests / 2);
        Assert.Contains(log, static line => line.Contains("isn't noted"));
    }

    [Fact]
    public async Task Requests_that_come_faster_than_they_are_answered_do_not_pile_up()
    {
        var player = await NewPlayer();

        var flood = await Task.WhenAll(
            Enumerable.Range(0, 300).Select(_ => player.Ask("LBsQ", ["Trophies", "0"], [100, 0, 0]))
        );

        Assert.Contains(flood, static answer => answer.Error?.Contains("Too many requests") == true);
        await Granted(player.Ask("Time"));
    }

    [Theory]
    [InlineData(0.5, false)]
    [InlineData(2.5, true)] // the rules allow for 3 seconds
    [InlineData(-1e9, true)]
    public async Task A_game_whose_clock_is_off_is_told_to_set_it(double seconds, bool isTold)
    {
        var player = await NewPlayer();

        Clock.Jump(TimeSpan.FromSeconds(seconds));
        // Read while the clock is moved, and sent after it is back, so only the game's time is
        // off: 2.5 seconds make 25 tenths. Jump lets no time go by for the server.
        var tenths = (long)((WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds * 10);
        Clock.Jump(TimeSpan.FromSeconds(-seconds));
        var answer = await player.Send(
            "Time",
            $$"""{ "n": {{player.Next++}}, "p": "{{player.Identity}}", "k": "7", "t": {{tenths}} }"""
        );

        Assert.Equal(isTold, answer.Has(ResponseTimeSync));
    }

    [Fact]
    public async Task The_same_request_from_many_connections_at_once_pays_once()
    {
        var player = await NewPlayer();
        // Built once, so all 32 copies carry one number. Paid each time, they would come to 160
        // instead of 5.
        var json = $$"""{ "n": {{player.Next++}}, "p": "{{player.Identity}}", "k": "7", "s": ["commodityCash:5"] }""";

        var answers = await Task.WhenAll(Enumerable.Range(0, 32).Select(_ => player.Send("DebugAddReward", json)));

        Assert.Single(answers.Select(static answer => answer.Text).Distinct());
        await player.Ask("Profile");
        Assert.Equal(5, player.Amount("commodityCash"));
    }
}
