using System.Collections.Immutable;
using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

/// <summary>A chat between two players, or a group of them.</summary>
/// <param name="Name">Of a group. Two players see each other's names instead.</param>
/// <param name="Members">Games name a room by its first two, so their order never changes.</param>
/// <param name="LastLine">The number of the latest line. Numbers grow over all rooms.</param>
sealed record PrivateRoom(
    long Number,
    PrivateChatRoomType Kind,
    string Name,
    ImmutableList<RoomMember> Members,
    long LastLine
)
{
    public string Room => $"private/{Number}";

    /// <summary>Null for a player who has never been in the room.</summary>
    public RoomMember? MemberWithId(string player) => Members.Find(member => member.Player == player);

    /// <summary>In a room of two.</summary>
    public RoomMember OtherThan(string player) => Members.Find(member => member.Player != player)!;

    public PrivateRoom With(RoomMember member) =>
        this with
        {
            Members = Members.SetItem(Members.FindIndex(known => known.Player == member.Player), member),
        };
}

/// <param name="Player">The public identifier.</param>
/// <param name="Status">Disabled for a player who has left, but whom the room's name still contains.</param>
sealed record RoomMember(string Player, PrivateChatRoomStatus Status);

partial class Store
{
    /// <summary>How many lines of each kind a room keeps.</summary>
    public const int LinesKept = 200;

    const int NewsKept = 20;

    const string PrivateRooms = "SELECT number, kind, name, members, last_line FROM private_rooms ";

    // News and requests don't count towards the number of lines, so they can't push out what players wrote.
    const string Latest = $"""
        FROM chat_lines WHERE room = $1 AND kind IS NOT $3 AND {IsHeard} AND number >= COALESCE(
            (SELECT number FROM chat_lines WHERE room = $1 AND kind <> $4 AND NOT is_news AND {IsHeard}
                ORDER BY number DESC LIMIT 1 OFFSET $2 - 1),
            0)
        """;

    const string IsHeard = "($5 IS NULL OR line ->> '$.ProfileID' NOT IN (SELECT value FROM json_each($5)))";

    /// <param name="isNews">The server has written the line, not a player.</param>
    public long AddLine(string room, MetaChatMessage line, bool isNews = false)
    {
        // Games sort lines by time, and tell by it which are new. The clock may have been ahead and set back.
        if (LastLine(room)?.TimeStamp?.Time is { } last && line.TimeStamp?.Time <= last)
            line.TimeStamp = new ServerTime(last.AddTicks(1));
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
    /// <param name="muted">The public identifiers of players to leave out.</param>
    public List<MetaChatMessage> LatestLines(
        string room,
        int count,
        MetaChatType? hidden = null,
        string[]? muted = null
    ) =>
        sql.All(
            ReadLine,
            $"SELECT number, line {Latest} ORDER BY number DESC",
            room,
            count,
            (int?)hidden,
            (int)MetaChatType.CartelJoinRequest,
            muted is [_, ..] ? Wire.Write(muted) : null
        );

    /// <summary>Differs whenever <see cref="LatestLines"/> does, since lines come and go but never change.</summary>
    public string HashOfLatestLines(string room, int count, MetaChatType? hidden = null, string[]? muted = null) =>
        sql.First(
            static row => $"{row[0]}-{row[1]}-{row[2]}",
            $"SELECT max(number), min(number), count(*) {Latest}",
            room,
            count,
            (int?)hidden,
            (int)MetaChatType.CartelJoinRequest,
            muted is [_, ..] ? Wire.Write(muted) : null
        )!;

    public MetaChatMessage? FindLine(string room, MetaID id) =>
        NumberIn(id) is { } number
            ? sql.First(ReadLine, "SELECT number, line FROM chat_lines WHERE room = $1 AND number = $2", room, number)
            : null;

    MetaChatMessage? LastLine(string room) =>
        sql.First(ReadLine, "SELECT number, line FROM chat_lines WHERE room = $1 ORDER BY number DESC LIMIT 1", room);

    /// <summary>The numbers of the last lines before another, the oldest first.</summary>
    public List<long> LinesBefore(string room, long line, int most) =>
        sql.All(
            static row => row.GetInt64(0),
            """
            SELECT number FROM (SELECT number FROM chat_lines WHERE room = $1 AND number < $2 ORDER BY number DESC LIMIT $3)
                ORDER BY number
            """,
            room,
            line,
            most
        );

    /// <summary>Whether any line that the room still has is the player's.</summary>
    public bool HasWritten(string player, string room) =>
        sql.First(
            static _ => true,
            "SELECT 1 FROM chat_lines WHERE room = $1 AND line ->> '$.ProfileID' = $2",
            room,
            player
        );

    public void RemoveLine(MetaID id) => sql.Run("DELETE FROM chat_lines WHERE number = $1", NumberIn(id));

    public void RemoveLines(string room) => sql.Run("DELETE FROM chat_lines WHERE room = $1", room);

    /// <summary>The room of that kind whose members begin with these. Of a room of two, either may have begun it.</summary>
    public PrivateRoom? FindPrivateRoom(PrivateChatRoomType kind, string one, string other) =>
        sql.First(
            ReadRoom,
            PrivateRooms + "WHERE kind = $1 AND owner IN ($2, $3) AND guest IN ($2, $3) AND ($1 = 0 OR owner = $2)",
            (int)kind,
            one,
            other
        );

    /// <summary>The rooms with news since a line, the latest first. Those that the player has left aren't among them.</summary>
    public List<PrivateRoom> PrivateRoomsOf(string player, long since, int count) =>
        sql.All(
            ReadRoom,
            PrivateRooms
                + "JOIN listed_rooms ON room = number WHERE player = $1 AND last_line > $2 ORDER BY last_line DESC LIMIT $3",
            player,
            since,
            count
        );

    /// <param name="members">At least two.</param>
    public PrivateRoom AddPrivateRoom(PrivateChatRoomType kind, string name, ImmutableList<RoomMember> members)
    {
        var number = sql.First(
            static row => row.GetInt64(0),
            "INSERT INTO private_rooms (kind, owner, guest, name, members, last_line) VALUES ($1, $2, $3, $4, '', 0) RETURNING number",
            (int)kind,
            members[0].Player,
            members[1].Player,
            name
        );
        var room = new PrivateRoom(number, kind, name, members, LastLine: 0);
        SaveMembers(room);
        return room;
    }

    /// <summary>A room that everybody has left is gone, with all its lines.</summary>
    public void SaveMembers(PrivateRoom room)
    {
        var present = room.Members.FindAll(static member => member.Status != PrivateChatRoomStatus.Disabled);
        sql.Run("DELETE FROM listed_rooms WHERE room = $1", room.Number);
        foreach (var member in present)
            sql.Run("INSERT INTO listed_rooms VALUES ($1, $2)", member.Player, room.Number);
        if (present.Count > 0)
        {
            sql.Run("UPDATE private_rooms SET members = $2 WHERE number = $1", room.Number, Wire.Write(room.Members));
            return;
        }
        RemoveLines(room.Room);
        sql.Run("DELETE FROM private_rooms WHERE number = $1", room.Number);
    }

    public void AddLine(PrivateRoom room, MetaChatMessage line) =>
        sql.Run("UPDATE private_rooms SET last_line = $2 WHERE number = $1", room.Number, AddLine(room.Room, line));

    static MetaChatMessage ReadLine(SqliteDataReader row)
    {
        var line = Wire.ReadOwn<MetaChatMessage>(row.GetString(1));
        line.InternalID = $"{row.GetInt64(0)}";
        return line;
    }

    static PrivateRoom ReadRoom(SqliteDataReader row) =>
        new(
            row.GetInt64(0),
            (PrivateChatRoomType)row.GetInt32(1),
            row.GetString(2),
            Wire.ReadOwn<ImmutableList<RoomMember>>(row.GetString(3)),
            row.GetInt64(4)
        );
}
