using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

/// <summary>How a player has done in an arena the last time.</summary>
sealed record ArenaRun(string Player, string Arena, int Score, int Kills, int Deaths)
{
    /// <summary>Also of the arena's leaderboard.</summary>
    public static string NameOf(string mission, string stage) => $"Arena_{mission}:{stage}";
}

partial class Store
{
    const string Runs = "SELECT player, arena, score, kills, deaths FROM arena_runs WHERE arena = $1 AND score > 0 ";

    /// <summary>A run has been paid for and ended, and its score is still to come.</summary>
    /// <param name="slot">Since when the arena was open.</param>
    public void AwaitScore(string playerId, string arena, DateTime slot) =>
        sql.Run(
            "INSERT INTO arena_runs (arena, player, awaited) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET awaited = $3",
            arena,
            playerId,
            slot.Ticks
        );

    /// <summary>Keeps a run in place of the player's last. Answers its slot, or nothing if no score is awaited.</summary>
    public DateTime? EndRun(ArenaRun run, DateTime now)
    {
        var awaited = sql.First(
            static row => (DateTime?)new DateTime(row.GetInt64(0), DateTimeKind.Utc),
            "SELECT awaited FROM arena_runs WHERE arena = $1 AND player = $2 AND awaited IS NOT NULL",
            run.Arena,
            run.Player
        );
        if (awaited == null)
            return null;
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
        return awaited;
    }

    /// <summary>None before he has scored there.</summary>
    public ArenaRun? RunOf(string playerId, string arena) =>
        sql.First(ReadRun, Runs + "AND player = $2", arena, playerId);

    /// <summary>Those runs of others that are closest to a score.</summary>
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
