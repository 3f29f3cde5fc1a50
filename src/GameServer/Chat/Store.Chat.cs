using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

/// <summary>A chat between two players, by their public identifiers.</summary>
/// <param name="Owner">The player who began it.</param>
/// <param name="LastLine">The number of the latest line. Numbers grow over all rooms.</param>
sealed record PrivateRoom(long Number, string Owner, string Guest, long LastLine)
{
    public string Room => $"private/{Number}";

    public string OtherThan(string player) => player == Owner ? Guest : Owner;
}

partial class Store
{
    /// <summary>How many lines of each kind a room keeps.</summary>
    public const int LinesKept = 200;

    const int NewsKept = 20;

    const string PrivateRooms = "SELECT number, owner, guest, last_line FROM private_rooms WHERE ";

    // News and requests don't count towards the number of lines, so they can't push out what players wrote.
    const string Latest = """
        FROM chat_lines WHERE room = $1 AND kind IS NOT $3 AND number >= COALESCE(
            (SELECT number FROM chat_lines WHERE room = $1 AND kind <> $4 AND NOT is_news ORDER BY number DESC LIMIT 1 OFFSET $2 - 1),
            0)
        """;

    /// <param name="isNews">The server has written the line, not a player.</param>
    public long AddLine(string room, MetaChatMessage line, bool isNews = false)
    {
        var number = sql.First(
            static row => row.GetInt64(0),
            "INSERT INTO chat_lines (room, kind, line, is_news) VALUES ($1, $2, $3, $4) RETURNING number",
            room,
            (int)line.MsgType,
            Wire.Write(line),
            isNews
        );
        sql.Run(
            """
            DELETE FROM chat_lines WHERE room = $1 AND kind = $2 AND is_news = $3 AND number <= (
                SELECT number FROM chat_lines WHERE room = $1 AND kind = $2 AND is_news = $3 ORDER BY number DESC LIMIT 1 OFFSET $4)
            """,
            room,
            (int)line.MsgType,
            isNews,
            isNews ? NewsKept : LinesKept
        );
        return number;
    }

    /// <summary>The newest line comes first.</summary>
    /// <param name="count">How many lines that players have written; news since then comes along.</param>
    /// <param name="hidden">A kind of line to leave out.</param>
    public List<MetaChatMessage> LatestLines(string room, int count, MetaChatType? hidden = null) =>
        sql.All(
            ReadLine,
            $"SELECT number, line {Latest} ORDER BY number DESC",
            room,
            count,
            (int?)hidden,
            (int)MetaChatType.CartelJoinRequest
        );

    /// <summary>Differs whenever <see cref="LatestLines"/> does, since lines come and go but never change.</summary>
    public string HashOfLatestLines(string room, int count, MetaChatType? hidden = null) =>
        sql.First(
            static row => $"{row[0]}-{row[1]}-{row[2]}",
            $"SELECT max(number), min(number), count(*) {Latest}",
            room,
            count,
            (int?)hidden,
            (int)MetaChatType.CartelJoinRequest
        )!;

    public MetaChatMessage? FindLine(string room, MetaID id) =>
        NumberIn(id) is { } number
            ? sql.First(ReadLine, "SELECT number, line FROM chat_lines WHERE room = $1 AND number = $2", room, number)
            : null;

    public void RemoveLine(MetaChatMessage line) =>
        sql.Run("DELETE FROM chat_lines WHERE number = $1", NumberIn(line.InternalID!));

    public void RemoveLines(string room) => sql.Run("DELETE FROM chat_lines WHERE room = $1", room);

    /// <summary>The room of these two players, whoever began it.</summary>
    public PrivateRoom? FindPrivateRoom(string one, string other) =>
        sql.First(ReadRoom, PrivateRooms + "(owner = $1 AND guest = $2) OR (owner = $2 AND guest = $1)", one, other);

    /// <summary>The rooms with news since a line, the latest first.</summary>
    public List<PrivateRoom> PrivateRoomsOf(string player, long since, int count) =>
        sql.All(
            ReadRoom,
            PrivateRooms + "(owner = $1 OR guest = $1) AND last_line > $2 ORDER BY last_line DESC LIMIT $3",
            player,
            since,
            count
        );

    public PrivateRoom AddPrivateRoom(string owner, string guest) =>
        sql.First(
            ReadRoom,
            "INSERT INTO private_rooms (owner, guest, last_line) VALUES ($1, $2, 0) RETURNING number, owner, guest, last_line",
            owner,
            guest
        )!;

    public void AddLine(PrivateRoom room, MetaChatMessage line) =>
        sql.Run("UPDATE private_rooms SET last_line = $2 WHERE number = $1", room.Number, AddLine(room.Room, line));

    static MetaChatMessage ReadLine(SqliteDataReader row)
    {
        var line = Wire.ReadOwn<MetaChatMessage>(row.GetString(1));
        line.InternalID = $"{row.GetInt64(0)}";
        return line;
    }

    static PrivateRoom ReadRoom(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetInt64(3));
}
