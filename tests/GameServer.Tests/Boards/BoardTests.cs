/*
 * Tests ranking boards, the rewards at a season's end and the monthly league, mostly by requests
 * to a test server. Players creates clients with given trophies, Board asks for the season whose
 * start StartOf works out from the clock, and Posts reads the messages in which rewards arrive. To
 * end a season, a test moves Clock and then lets a player log in or ask again. The test of ranks
 * calls Store directly instead.
 */
using static MetaMessageResponseID;

namespace Vaskel.GameServer.Tests;

public class BoardTests : ServerTest
{
    /// <summary>
    /// Shorter than the shortest month, so one step can't pass two month ends. From the 7th onwards
    /// it is sure to pass one; from the 3rd it would lead only to the 28th.
    /// </summary>
    static readonly TimeSpan untilNextMonth = TimeSpan.FromDays(25);

    [Fact]
    public async Task The_best_come_first_and_the_earlier_of_two_equals()
    {
        var players = await Players(20, 30, 20, 0);

        var best = await Board(players[2], "Trophies", count: 2);

        Assert.Equal([players[1].PublicId, players[0].PublicId], Ids(best.TopN));
        Assert.Equal([30, 20], best.TopN!.Select(static slot => slot.Value));
        Assert.Equal("weaponRifle", best.TopN![0].Weapon);
        // Ranks count from zero: the later of the two with 20 trophies comes third, so 2, and is
        // shown around himself although both places in TopN are taken.
        Assert.Equal((2, players[2].PublicId), (best.Rank, Ids(best.AroundUs).Single()));
        Assert.Equal(-1, (await Board(players[3], "Trophies")).Rank);
        Assert.Empty((await Board(players[0], "Unknown")).TopN!);
    }

    /// <summary>Counting everybody above takes the place of the server's own short cut.</summary>
    [Fact]
    public void Ranks_are_right_while_thousands_of_scores_come_change_and_go()
    {
        using var sql = new Statements(":memory:");
        Schema.BringUpToDate(sql);
        var store = new Store(sql);
        var season = store.SeasonFrom("Board", 0);
        var random = new Random(1);
        sql.Run("BEGIN");
        // 20,000 draws over 6,000 owners average more than three each, so many replace an older
        // score, and some are zero or less. i / 7 is a whole number, which gives seven scores in a
        // row the same second and so makes ties.
        for (var i = 0; i < 20_000; i++)
            store.SetScore(season, $"{random.Next(6000)}", random.Next(-20, 400), WallClock.UtcNow.AddSeconds(i / 7));

        // More than the 6,000 possible owners, so the list isn't cut short and a position in it is
        // the number of owners ahead.
        var all = store.BestOf(season, count: 10_000);

        Assert.InRange(all.Count, 5000, 6000);
        for (var i = 0; i < all.Count; i += 97)
            Assert.Equal(i, store.RankOf(season, all[i].Owner));
    }

    [Fact]
    public async Task A_cartel_has_its_members_sum_and_loses_the_part_of_one_who_leaves()
    {
        var players = await Players(50, 40);
        await Granted(players[0].Ask("DebugAddReward", ["commodityCash:5000"]));
        await Granted(
            players[0]
                .Ask("CreateCartel3", [MetaUTF8String.Encode("Herons"), MetaUTF8String.Encode("Motto")], [0, 0, 0, 0])
        );
        await Granted(players[1].Ask("JoinCartel", u: [players[0].Profile.CartelUID!]));
        await Granted(players[1].Ask("DebugAddReward", ["commodityTrophy:5"]));

        // The month's start is passed in because StartOf("Cartels") would give the week's.
        var together = (await Board(players[1], "Cartels", start: StartOf("Trophies"))).TopN!.Single();
        await Granted(players[1].Ask("LeaveCartel"));
        var alone = await Board(players[1], "Cartels", start: StartOf("Trophies"));

        // 50 and 40 + 5: what the second won before he joined counts like what he won as a member.
        Assert.Equal(("Herons", 2, 95), (together.CartelName!.text, together.NumMembers, together.Value));
        Assert.Equal((50, -1), (alone.TopN!.Single().Value, alone.Rank));
    }

    [Fact]
    public async Task Only_the_boards_own_source_counts_and_spending_takes_nothing_away()
    {
        var player = await NewPlayer("", "commodityCash:1000");
        await Play(player, "Rifle");
        // Taken before the purchase lowers the balance; the 1,000 that he was given are not in the
        // board's sum.
        var won = player.Amount("commodityCash") - 1000;

        await Granted(player.Ask("PurchaseItem", ["Pack"]));

        Assert.Equal(won, (await Board(player, "Money")).TopN!.Single().Value);
    }

    [Fact]
    public async Task A_seasons_end_pays_the_best_once_and_begins_afresh()
    {
        var players = await Players(50, 40, 30, 20);
        // Kept before the clock moves, since StartOf answers for the season of the moment at which
        // it is called.
        var past = StartOf("Trophies");

        Clock.Advance(untilNextMonth);

        foreach (var (player, reward) in players.Zip([30, 10, 10, 0]))
        {
            await player.LogIn(); // as after a day without the game
            var posts = await Posts(player);
            Assert.Equal(
                reward == 0 ? [] : [$"commodityHard:{reward}"],
                posts.SelectMany(static post => post.Rewards!)
            );
        }
        Server.Stop();
        Assert.Single(await Posts(players[0]));
        Assert.Empty((await Board(players[0], "Trophies")).TopN!);
        Assert.Equal(players[0].PublicId, Ids((await Board(players[1], "Trophies", start: past)).TopN).First());
    }

    [Fact]
    public async Task Whoever_is_blocked_leaves_the_boards_and_is_not_paid()
    {
        var (staff, players) = (await NewPlayer(), await Players(40, 30));
        await Operator.Run(["role", staff.Profile.AdminID!, "5082"], Server.Options.DataFolder);

        await Granted(staff.Ask("BanProfile", [], [0, 365], [players[0].PublicId]));

        Assert.Equal([players[1].PublicId], Ids((await Board(players[1], "Trophies")).TopN));
        Clock.Advance(untilNextMonth);
        await players[1].LogIn();
        // The 30 is the prize for first place, not his trophies: with the blocked player gone he
        // moves up from second, which pays 10.
        Assert.Equal(["commodityHard:30"], Assert.Single(await Posts(players[1])).Rewards!);
    }

    [Fact]
    public async Task A_board_shows_what_its_players_have_become()
    {
        var players = await Players(20, 30);
        Assert.Equal("", (await Board(players[0], "Trophies")).TopN![0].Name!.text);

        await Granted(players[1].Ask("ProfileRename", [MetaUTF8String.Encode("Anna")]));

        // No trophies were won in between, so the new name can't have come in with a new score.
        Assert.Equal("Anna", (await Board(players[0], "Trophies")).TopN![0].Name!.text);
    }

    [Theory]
    [InlineData(50, 0, 50, "")] // trophies, league, trophies afterwards, what waits
    [InlineData(150, 1, 150, "commodityCash:500")]
    [InlineData(400, 2, 200, "commodityHard:70")]
    public async Task A_league_pays_for_a_month_of_duels_once(int trophies, int league, int left, string reward)
    {
        var player = await NewPlayer("", $"commodityTrophy:{trophies}", "commodityWinPvP:1");
        var card = player.Card("miscLeagueLevel");
        Assert.Equal((league, trophies), (card.Value, card.GenericI));

        Clock.Advance(untilNextMonth);
        await Granted(player.Ask("Time"));

        card = player.Card("miscLeagueLevel");
        // Of the three, only 400 is cut, to 200, and the balance must follow the card.
        Assert.Equal((reward, left), (string.Join("", card.Rewards ?? []), card.GenericI));
        Assert.Equal(left, player.Amount("commodityTrophy"));
        await Granted(player.Ask("CollectRewards", u: [card.IID!]));
        Assert.Empty((await player.Ask("CollectRewards", u: [card.IID!])).Rewards["0"]);
        // Two more months without a win pay nothing, even to the player whose 150 trophies still
        // reach a paying league.
        for (var month = 0; month < 2; month++)
        {
            Clock.Advance(untilNextMonth);
            await Granted(player.Ask("Time"));
        }
        Assert.Null(player.Card("miscLeagueLevel").Rewards);
    }

    /// <summary>
    /// 400 trophies belong to the last league of either table, at index 1 or 3. A remembered league
    /// number 2, which they had under the usual table, would find nothing in the first and the 500
    /// cash in the second.
    /// </summary>
    [Theory]
    [InlineData("""[{ "promotion": 299 }, { "demotion": 300, "promotion": -1, "Rewards": ["commodityHard:70"] }]""")]
    [InlineData(
        """[{ "promotion": 9 }, { "demotion": 10, "promotion": 99 }, { "demotion": 100, "promotion": 299, "Rewards": ["commodityCash:500"] }, { "demotion": 300, "promotion": -1, "Rewards": ["commodityHard:70"] }]"""
    )]
    public async Task A_month_is_paid_by_the_trophies_that_it_ended_with_whatever_leagues_there_are_now(string leagues)
    {
        var player = await NewPlayer("", "commodityTrophy:400", "commodityWinPvP:1");
        Server.Stop();
        Server.Write("files/Leagues.JSON", leagues);
        Clock.Advance(untilNextMonth);

        await player.LogIn();
        await Granted(player.Ask("Time"));
        Clock.Advance(TimeSpan.FromMinutes(11)); // in which a server that was off doesn't trust its clock
        await Granted(player.Ask("Profile"));

        Assert.Equal(["commodityHard:70"], player.Card("miscLeagueLevel").Rewards!);
    }

    [Fact]
    public async Task A_board_that_is_withdrawn_still_pays_for_its_last_season_once()
    {
        var player = (await Players(50)).Single();
        Server.Stop();
        Server.Write("files/LeaderBoards.JSON", "[]");
        Server.Write("files/LBRewards.JSON", "[]");
        await player.LogIn();
        Assert.Empty(await Posts(player));

        // Both rounds expect the same single reward: the first month end brings it, and after the
        // second it still lies in the box without another beside it.
        for (var month = 0; month < 2; month++)
        {
            Clock.Advance(untilNextMonth);
            await player.LogIn();
            Assert.Equal(["commodityHard:30"], (await Posts(player)).SelectMany(static post => post.Rewards!));
        }
    }

    static IEnumerable<string> Ids(MetaLBSlot[]? slots) => slots!.Select(static slot => slot.ProfileID!.ID);

    /// <summary>
    /// Midnight on the first of the month for trophies, on the latest Sunday for other boards: on
    /// the 17th it goes back 16 days, on a Wednesday 3, on a Sunday none.
    /// </summary>
    static long StartOf(string board) =>
        LeaderboardManager.GetDateTimeAsLong(
            board == "Trophies"
                ? WallClock.UtcNow.Date.AddDays(1 - WallClock.UtcNow.Day)
                : WallClock.UtcNow.Date.AddDays(-(int)WallClock.UtcNow.DayOfWeek)
        );

    internal static async Task<MetaLB> Board(RawClient player, string board, int count = 10, long? start = null) =>
        (
            await Granted(player.Ask("LBsQ", [board, $"{start ?? StartOf(board)}"], [1, count, 1]))
        ).Result.Payload<MetaLB>();

    static async Task<MetaMessage[]> Posts(RawClient player) =>
        (await Granted(player.Ask("PostBox"))).Only(ResponseMessages).Payload<MetaMessage[]>();

    /// <summary>Each gets his trophies a second after the one before.</summary>
    async Task<List<RawClient>> Players(params int[] trophies)
    {
        List<RawClient> players = [];
        foreach (var count in trophies)
        {
            players.Add(await NewPlayer("", $"commodityTrophy:{count}"));
            // Equal counts would otherwise bear the same time, and a tie would have no earlier
            // one.
            Clock.Advance(TimeSpan.FromSeconds(1));
        }
        return players;
    }
}
