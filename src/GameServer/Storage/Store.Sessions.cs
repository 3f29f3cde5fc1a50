namespace Vaskel.GameServer;

/// <summary>One login of one game. It never expires, since a game can't log in again without restarting.</summary>
/// <param name="HotVersion">The version of the hot constants that the game has, or has been told of.</param>
/// <param name="Next">The number that its next request has to carry.</param>
sealed record Session(
    long Number,
    string Player,
    string BootMark,
    string TablesVersion,
    int HotVersion,
    SessionEnd End,
    int Next,
    byte[]? LastDigest
)
{
    public const int FirstRequest = 1;
}

/// <summary>Why a game's session takes no more requests.</summary>
enum SessionEnd
{
    None = 0,

    /// <summary>The player has logged in elsewhere.</summary>
    Replaced = 1,

    /// <summary>The key that opened the session is no longer valid.</summary>
    Revoked = 2,
}

partial class Store
{
    const int ReplacedSessionsKept = 10; // only to tell their games why they are refused

    /// <summary>Ends the player's other sessions, and returns the new session's identifier.</summary>
    public string OpenSession(PlayerRecord player, string bootMark, string tablesVersion, int hotVersion)
    {
        var id = NewToken();
        EndSessions(player, SessionEnd.Replaced);
        sql.Run(
            "DELETE FROM sessions WHERE number IN (SELECT number FROM sessions WHERE player = $1 ORDER BY number DESC LIMIT -1 OFFSET $2)",
            player.Id,
            ReplacedSessionsKept
        );
        sql.Run(
            "INSERT INTO sessions (hash, player, boot_mark, tables_version, hot_version, next) VALUES ($1, $2, $3, $4, $5, $6)",
            Hash(id),
            player.Id,
            bootMark,
            tablesVersion,
            hotVersion,
            Session.FirstRequest
        );
        return id;
    }

    void EndSessions(PlayerRecord player, SessionEnd why) =>
        sql.Run("UPDATE sessions SET replaced = $2, last_reply = NULL WHERE player = $1", player.Id, (int)why);

    public Session? FindSession(string id) =>
        sql.First(
            static row => new Session(
                row.GetInt64(0),
                row.GetString(1),
                row.GetString(2),
                row.GetString(3),
                row.GetInt32(4),
                (SessionEnd)row.GetInt32(5),
                row.GetInt32(6),
                row[7] as byte[]
            ),
            "SELECT number, player, boot_mark, tables_version, hot_version, replaced, next, last_digest FROM sessions WHERE hash = $1",
            Hash(id)
        );

    /// <summary>Counts a request as done, and keeps the reply in case it gets lost on the way.</summary>
    public void Advance(Session session, byte[] reply) =>
        sql.Run(
            "UPDATE sessions SET next = next + 1, hot_version = $2, last_digest = $3, last_reply = $4 WHERE number = $1",
            session.Number,
            session.HotVersion,
            session.LastDigest,
            reply
        );

    public byte[] LastReply(Session session) =>
        sql.First(static row => (byte[])row[0], "SELECT last_reply FROM sessions WHERE number = $1", session.Number)!;
}
