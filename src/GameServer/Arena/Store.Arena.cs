using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

/// <summary>How a player did in his last run in an arena.</summary>
sealed record ArenaRun(string Player, string Arena, int Score, int Kills, int Deaths)
{
    /// <summary>Names the arena, and its leaderboard too.</summary>
    public static string NameOf(string mission, string stage) => $"Arena_{mission}:{stage}";
}

partial class Store
{
    const string Runs = "SELECT player, arena, score, kills, deaths FROM arena_runs WHERE arena = $1 AND score > 0 ";

    /// <summary>Notes that a run has been paid for and has ended, and that its score is still to come.</summary>
    /// <param name="slot">When the arena opened.</param>
    public void AwaitScore(string playerId, string arena, DateTime slot) =>
        sql.Run(
            "INSERT INTO arena_runs (arena, player, awaited) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET awaited = $3",
            arena,
            playerId,
            slot.Ticks
        );

    /// <summary>The slot of a run that has ended without its score; null if there is none.</summary>
    public DateTime? AwaitedSlot(string playerId, string arena) =>
        sql.First(
            static row => (DateTime?)new DateTime(row.GetInt64(0), DateTimeKind.Utc),
            "SELECT awaited FROM arena_runs WHERE arena = $1 AND player = $2 AND awaited IS NOT NULL",
            arena,
            playerId
        );

    /// <summary>Keeps a run in place of the player's last, and awaits no score any more.</summary>
    public void EndRun(ArenaRun run, DateTime now)
    {
        sql.Run(
            "UPDATE arena_runs SET score = $3, kills = $4, deaths = $5, reached = $6, awaited = NULL "
                + "WHERE arena = $1 AND player = $2",
            run.Arena,
            run.Player,
            run.Score,
            run.Kills,
            run.Deaths,
            now.Ticks
        );
    }

    /// <summary>Null if the player has never scored there.</summary>
    public ArenaRun? RunOf(string playerId, string arena) =>
        sql.First(ReadRun, Runs + "AND player = $2", arena, playerId);

    /// <summary>The runs of other players that are closest to a score.</summary>
    public List<ArenaRun> RunsNear(string arena, int score, string except, int count) =>
        [
            .. sql.All(
                    ReadRun,
                    Runs + "AND player <> $2 AND score >= $3 ORDER BY score LIMIT $4",
                    arena,
                    except,
                    score,
                    count
                )
                .Concat(
                    sql.All(
                        ReadRun,
                        Runs + "AND player <> $2 AND score < $3 ORDER BY score DESC LIMIT $4",
                        arena,
                        except,
                        score,
                        count
                    )
                )
                .OrderBy(run => Math.Abs(run.Score - score))
                .Take(count),
        ];

    public void RemoveRuns(DateTime before) =>
        sql.Run("DELETE FROM arena_runs WHERE reached < $1 AND awaited IS NULL", before.Ticks);

    static ArenaRun ReadRun(SqliteDataReader row) =>
        new(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3), row.GetInt32(4));
}
