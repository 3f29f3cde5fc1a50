/*
 * Checks how an arena mission counts points, how the opponents' scores climb beside the player's,
 * and what a finished match pays. Each test gets a new instance, with its own tables and an arena
 * with a timer of 110. Kill scores one enemy worth 100, Pass lets the engine and the mission run
 * on together, and ScoresWith reads the scorecard for a given time left. The rewards and the
 * made-up runs are tested on objects of their own.
 */
using static Vaskel.Tests.MissionTables;

namespace Vaskel.Tests;

public sealed class ArenaTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the tables and their engine are there before
    /// the mission is built.
    /// </summary>
    readonly MissionTables tables = new();
    readonly MissionInstance arena = Mission("\"challengeTimer\": 110", MissionManager.arenaMissionType);

    public void Dispose() => tables.Dispose();

    [Fact]
    public void Kills_in_quick_succession_earn_more_from_the_first_pair_on()
    {
        Pass(seconds: 30);
        // The second kill in a row earns 20 extra and the third 30, where the bonus stays for the
        // fourth.
        Assert.Equal([100, 120, 130, 130], [Kill(), Kill(), Kill(), Kill()]);

        // Three seconds are enough to break the row, so this kill has only the 50 extra for the
        // head.
        Pass(seconds: 3);
        Assert.Equal(150, Kill(CollisionTagID.Head));

        // Without bonuses for quick kills only the spree is left to count: 150 * 1.5 = 225. The
        // total is then 480 for the first four kills, 150 and 225, which makes 855.
        MetaConstsManager.metaConsts.arenaMultiKillBonuses = [];
        MissionManager.Instance.SetKillingSprees([new() { kills = 3, scoreMultiplier = 1.5f }]);
        arena.SetKillingSpree(3);
        Assert.Equal(225, Kill(CollisionTagID.Head));
        Assert.Equal(855, arena.missionScore);
    }

    [Fact]
    public void A_bystander_costs_no_more_than_there_is()
    {
        Kill();

        // The message still names the full -250, but the score goes from 100 to 0 and not to -150.
        Assert.Equal(-250, arena.ScoreBystander(-250, "civilian").Single().points);
        Assert.Equal(0, arena.missionScore);
    }

    [Fact]
    public void Opponents_climb_and_end_on_their_results()
    {
        MetaConstsManager.metaConsts.arenaModeOpponentScoreMinIncrement = 50;
        ProfileManager.Instance.ArenaScores =
        [
            .. ((int[])[1030, 400, 200, 9000]).Select(score => new MetaArenaScores { Score = score, Kills = 10 }),
        ];
        arena.CreateMissionScorecard();
        arena.missionScore = 300;

        // The card has room for the player and three others, so the 9000 never shows. On their way
        // the opponents' scores are multiples of 50, yet they end on their exact results, such as
        // 1030, and are there with 10 seconds still left.
        Assert.Equal([300, 0, 0, 0], ScoresWith(secondsLeft: 110));
        Assert.Equal([500, 300, 200, 100], ScoresWith(secondsLeft: 60));
        Assert.Equal([1030, 400, 300, 200], ScoresWith(secondsLeft: 10));
        // The index counts from zero: with 300 the player is third, and the next above him has
        // 400.
        Assert.Equal((2, 400), (arena.GetPlayerScorecardIndex(), arena.GetNextOpponent()!.score));
    }

    [Fact]
    public void An_opponent_follows_the_recorded_run_that_is_nearest_to_his_result()
    {
        var folder = Directory.CreateDirectory($"{Folders.Persistent}/{Path.GetRandomFileName()}").FullName;
        Record(folder, "early", scoreAtHalfTime: 90, finalScore: 100);
        Record(folder, "late", scoreAtHalfTime: 50, finalScore: 500);
        var runs = Json.Read<MissionScoringProfileManager>(
            MissionScoringProfileManager.BuildConcatenatedScoreProfilesJSON(folder)
        );
        runs.Initialise();

        // The early run had 90 of its 100 points at half time, a share of 0.9, and the late one 50
        // of 500, or 0.1. A result of 300 is as far from 100 as from 500 and goes to the early
        // run; 301 is nearer to the late one.
        Assert.Equal([0.9f, 0.1f], ((int[])[300, 301]).Select(ShareAtHalfTime));

        // The runs have entries at 0, 0.5 and 1 of their time, so asking at 0.6 has to give the
        // one at 0.5, the last that has been passed.
        float ShareAtHalfTime(int score) =>
            runs.GetScoringProfile(arena, score).GetScoringEntryAtTime(0.6f, out var entry) ? entry.score : -1;
    }

    [Fact]
    public void Made_up_opponents_join_those_of_the_server_and_do_as_well_every_time()
    {
        var match = new ArenaMatchDefinition
        {
            missionStage = "2",
            fakeScoreMin = 1000,
            fakeScoreMax = 9000,
            fakeKillsMax = 40,
        };
        var fakes = Enumerable.Range(1, 5).Select(i => new ArenaMatchFakeOpponent { name = $"Bot {i}", seed = i * 97 });
        var known = new Dictionary<string, (int, int)>();
        for (var search = 0; search < 10; search++)
        {
            List<MetaArenaScores> scores = [new() { Name = new("Wren"), Score = 12 }];
            // Fills the list up to three and leaves the server's entry first. Which of the five
            // are taken may differ between searches.
            ArenaOpponents.FillUp(scores, match, [.. fakes], "weaponRifleR1", scoreStep: 50);

            Assert.Equal((3, 12), (scores.Count, scores[0].Score));
            Assert.All(scores[1..], fake => Assert.Equal(0, fake.Score % 50));
            // A name met for the first time is compared with its own numbers and passes; from then
            // on it has to bring the same score and kills each time.
            foreach (var fake in scores[1..])
                Assert.Equal(known.GetValueOrDefault(fake.Name, (fake.Score, fake.Kills)), (fake.Score, fake.Kills));
            scores[1..].ForEach(fake => known[fake.Name] = (fake.Score, fake.Kills));
        }
        // More than two different results must have turned up, so the searches neither took the
        // same two each time nor gave all the same score.
        Assert.True(known.Values.Distinct().Count() > 2);
    }

    /// <summary>
    /// Rank and streak treat the end of their lists differently: a streak of 9 still pays the last
    /// entry, 20, while rank 2 lies beyond the two entries and pays nothing.
    /// </summary>
    [Theory]
    [InlineData("RANK+WINSTREAK+KILLINGSPREE+ZERODEATHS", 0, 9, (100 + 20 + 7) * 2)] // the streak's last entry; sprees have none
    [InlineData("RANK+WINSTREAK", 1, 0, 50 * 2)] // only a win has a streak
    [InlineData("RANK", 2, 0, 0)]
    [InlineData(null, 0, 0, 0)]
    public void A_match_pays_the_rewards_that_it_names(string? included, int rank, int streak, int cash)
    {
        var consts = new MetaConsts
        {
            arenaRankRewards = ["commodityCash:100", "commodityCash:50"],
            arenaWinningStreakReward = ["commodityCash:10", "commodityCash:20"],
            arenaNoDeathReward = "commodityCash:7",
        };

        var rewards = new ArenaRewards(consts, included, cashMultiplier: 2, clanPointsMultiplier: 1);

        Assert.Equal(cash, rewards.Total(rank, win: rank == 0, streak, bestKillingSpree: 4, deaths: 0));
    }

    [Theory]
    [InlineData(MissionScoringFaker.Method.RandRand)]
    [InlineData(MissionScoringFaker.Method.MidPow)]
    public void A_made_up_run_rises_from_nothing_to_the_whole(MissionScoringFaker.Method method)
    {
        var faker = new MissionScoringFaker { method = method, power = 2 };

        faker.Generate();

        // The two comparisons together say that neither time nor score falls from one point to the
        // next.
        Assert.Equal(faker.Points.OrderBy(point => point.time).ThenBy(point => point.score), faker.Points);
        Assert.Equal(faker.Points.OrderBy(point => point.score), faker.Points);
        Assert.Equal((0, 1, true), (faker.GetScoreAtTime(0), faker.GetScoreAtTime(1), faker.Points.Count >= 11));
    }

    int Kill(CollisionTagID zone = CollisionTagID.Body) =>
        arena.ScoreEnemy(100, new HitInfo { collisionTag = (int)zone }).Sum(message => message.points);

    /// <summary>
    /// Four steps to a second, with the mission updated after each, so that it sees time pass as it
    /// would in play.
    /// </summary>
    void Pass(int seconds)
    {
        for (var i = 0; i < seconds * 4; i++)
        {
            tables.Engine.Step(0.25f);
            arena.UpdateMission();
        }
    }

    /// <summary>
    /// The scorecard is updated at once but its rows are read only when they are compared, so a
    /// result has to be used before the next call.
    /// </summary>
    IEnumerable<int> ScoresWith(float secondsLeft)
    {
        arena.UpdateMissionScorecard(secondsLeft);
        return arena.GetMissionScorecard().Select(row => row.score);
    }

    /// <summary>
    /// Times and scores are stored as given here and become shares of the final ones when read: 50
    /// of 100 is half time.
    /// </summary>
    void Record(string folder, string name, int scoreAtHalfTime, int finalScore)
    {
        var run = MissionScoringProfile.StartRecording(arena);
        run.LogScore(0, 0, 0, 0);
        run.LogScore(50, scoreAtHalfTime, 1, 0);
        run.Finalise(100, finalScore, 2, 0);
        run.WriteToFile($"{folder}/{name}");
    }
}
