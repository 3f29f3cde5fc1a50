/*
 * Checks that seasons, level-ups and energy survive a clock that is wrong. Clock.Jump stands for a
 * clock that is set wrong or right again, Clock.Advance for time that really passes; a season may
 * end only through the second. The server notices a jump at the next request and logs it, so tests
 * that jump have to count and clear Errors before Dispose demands an empty log.
 */
using static MetaMessageResponseID;

namespace Vaskel.GameServer.Tests;

public class ClockTests : ServerTest
{
    const string Trophies = "commodityTrophy";

    /// <summary>A machine's clock is that many days wrong for a second, and then right again.</summary>
    [Theory]
    [InlineData(400)]
    [InlineData(30)] // into the next month
    [InlineData(-40)]
    [InlineData(-20_000)] // without a battery, before it has asked for the time
    public async Task A_clock_that_was_wrong_for_a_moment_costs_nobody_anything(int days)
    {
        var player = await NewPlayer("", $"{Trophies}:700", "commodityWinPvP:1", "commodityCash:500");

        // What is done under the wrong clock has to be accepted and to last: a win, a mission and
        // a level that takes time.
        Clock.Jump(TimeSpan.FromDays(days));
        await Granted(player.Ask("DebugAddReward", ["commodityWinPvP:1"]));
        await Granted(player.Start("Rifle"));
        await Granted(player.Ask("StartLevelUp", ["wpartScope_0"], [0]));
        await Granted(player.Ask("LevelUp", i: [0, 1], u: [player.Card("wpartScope_0").IID!]));
        Clock.Jump(TimeSpan.FromDays(-days));
        await Granted(player.Ask("Time"));

        Assert.Equal((700, null), (player.Amount(Trophies), player.Card("miscLeagueLevel").Rewards));
        Assert.Equal(0, (await player.Ask("PostBoxNumQ")).Result.I[0]);
        Clock.Advance(TimeSpan.FromDays(1));
        await Granted(player.Start("Rifle"));
        Assert.Equal(6, player.Amount("commodityEnergy")); // of ten
        // The level was started under the wrong clock, yet it is finished a day after the clock
        // was put right.
        Assert.Equal(2, player.Card("wpartScope_0").Value);

        // The season's real end: the doubt must not keep it from closing, with 700 trophies cut to
        // 200, a reward and one post.
        Clock.Advance(TimeSpan.FromDays(25));
        await Granted(player.Ask("Time"));
        Assert.Equal((200, "commodityHard:70"), (player.Amount(Trophies), player.Card("miscLeagueLevel").Rewards![0]));
        Assert.Equal(1, (await player.Ask("PostBoxNumQ")).Result.I[0]);
        Assert.Single(Errors);
        // Clears the one expected warning; Dispose would fail the test otherwise.
        Errors.Clear();
    }

    [Fact]
    public async Task A_clock_that_goes_wrong_a_second_time_is_doubted_anew()
    {
        var player = await NewPlayer("", $"{Trophies}:700", "commodityWinPvP:1");
        for (var time = 0; time < 2; time++)
        {
            Clock.Jump(TimeSpan.FromDays(30));
            await Granted(player.Ask("Time"));
            Clock.Jump(TimeSpan.FromDays(-30));
            await Granted(player.Ask("Time"));
            // A quarter of an hour of right time ends the first episode, so the next jump is a new
            // one with a warning of its own: two in all.
            Clock.Advance(TimeSpan.FromMinutes(15));
        }

        Assert.Equal(700, player.Amount(Trophies));
        Assert.Equal(2, Errors.Count);
        Errors.Clear();
    }

    /// <summary>Nobody knows yet whether the clock is right.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // a player's own server, which is on for a few minutes a day
    public async Task A_season_that_has_ended_while_the_server_was_off_ends_a_little_after_its_start(bool startsAgain)
    {
        var player = await NewPlayer("", $"{Trophies}:700", "commodityWinPvP:1");
        Server.Stop();
        Clock.Advance(TimeSpan.FromDays(30));
        // This request starts the server again. The season is long over, but 700 shows that it
        // isn't closed straight away.
        await Granted(player.Ask("Time"));
        Assert.Equal(700, player.Amount(Trophies));
        // The wait has to carry on across this stop. If it began anew with each start, a server
        // that is on for a few minutes at a time would never end a season.
        if (startsAgain)
            Server.Stop();

        Clock.Advance(TimeSpan.FromMinutes(11));
        await Granted(player.Ask("Time"));

        Assert.Equal(200, player.Amount(Trophies));
        // One post only, even when two starts have seen the ended season.
        Assert.Single((await player.Ask("PostBox")).Only(ResponseMessages).Payload<MetaMessage[]>());
    }
}
