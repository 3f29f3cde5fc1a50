using static MetaPvPShotType;

namespace Vaskel.GameServer.Tests;

public class DuelTests : ServerTest
{
    const string Trophies = "commodityTrophy";

    [Fact]
    public async Task Two_players_find_each_other_and_fight_to_the_second_death()
    {
        var (first, second) = await Meet();
        Assert.Equal((0, 1), (first.Seat, second.Seat));
        Assert.Equal(second.Client.PublicId, first.Opponent.PID!.ID);
        Assert.Equal(
            first.Match.Profiles.Select(static profile => profile.Pos),
            second.Match.Profiles.Select(static profile => profile.Pos)
        );

        for (var round = 0; round < 2; round++)
        {
            Assert.Equal(round, second.Match.Round);
            await Kill(second, first);
            Clock.Advance(TimeSpan.FromSeconds(1));
            await Granted(first.NextRound());
            await Granted(first.NextRound()); // no client counts them
            await Granted(second.Watch());
        }

        Assert.Equal((MetaPvPState.Finished, 2), (second.Match.State, first.Own.Deaths));
        await Granted(first.End());
        await Granted(second.End("""{ "tw": 5 }"""));
        Assert.Equal((0, 35), (first.Client.Amount(Trophies), second.Client.Amount(Trophies)));
    }

    [Fact]
    public async Task A_lone_player_meets_the_practice_bot_which_gives_him_time_and_then_hits()
    {
        var player = new Duellist(await NewPlayer());
        await Granted(player.Find());
        Assert.Single(player.Match.Profiles!);
        Clock.Advance(TimeSpan.FromSeconds(20));
        await Granted(player.Watch());
        Assert.Equal("Practice bot", player.Opponent.ClientName());

        await Granted(player.StartMatch());
        Clock.Advance(TimeSpan.FromSeconds(9));
        await Granted(player.Enter());
        var seconds = 0;
        for (; player.Own.Deaths == 0 && seconds < 300; seconds++)
        {
            await Granted(player.Push());
            Clock.Advance(TimeSpan.FromSeconds(1));
        }
        Assert.InRange(seconds, 20, 120);
    }

    async Task<(Duellist, Duellist)> Meet()
    {
        var (first, second) = (new Duellist(await NewPlayer()), new Duellist(await NewPlayer()));
        await Granted(first.Find());
        await Granted(second.Find());
        await Granted(first.Watch());
        await Granted(first.StartMatch());
        Clock.Advance(TimeSpan.FromSeconds(10));
        await Granted(first.Enter());
        await Granted(second.Enter());
        await Granted(first.Push());
        await Granted(second.Push());
        return (first, second);
    }

    async Task Kill(Duellist shooter, Duellist target)
    {
        Clock.Advance(TimeSpan.FromSeconds(20));
        shooter.Shoot(MetaPvPShotType.Kill);
        await Granted(shooter.Push());
        await Granted(target.Push());
    }
}
