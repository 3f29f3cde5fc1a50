/*
 * Stores the messages waiting for each player, one row per player and message. The row's number
 * serves as the message's `InternalID`: `ReadPost` sets it, and `SavePost` and `RemovePost` find
 * the row by it, so they need a message that was read from here.
 */
using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

partial class Store
{
    /// <summary>The oldest first.</summary>
    public List<MetaMessage> PostsOf(string playerId) =>
        sql.All(ReadPost, "SELECT number, post FROM posts WHERE player = $1 ORDER BY number", playerId);

    /// <summary>Also names the latest; empty if there is none.</summary>
    public (int Count, string Latest) CountPostsOf(string playerId) =>
        sql.First(
            static row => (row.GetInt32(0), $"{row[1]}"),
            "SELECT COUNT(*), MAX(number) FROM posts WHERE player = $1",
            playerId
        );

    /// <summary>Null if the player has no such post, even if somebody else has it.</summary>
    public MetaMessage? PostOf(string playerId, MetaID id) =>
        NumberIn(id) is { } number
            ? sql.First(ReadPost, "SELECT number, post FROM posts WHERE number = $2 AND player = $1", playerId, number)
            : null;

    public void AddPost(string playerId, MetaMessage post) =>
        sql.Run("INSERT INTO posts (player, post) VALUES ($1, $2)", playerId, Wire.Write(post));

    /// <summary>
    /// Each player of this moment gets a row of his own, so removing one leaves the others; players
    /// added later get none.
    /// </summary>
    public void AddPostForEverybody(MetaMessage post) =>
        sql.Run("INSERT INTO posts (player, post) SELECT id, $1 FROM players", Wire.Write(post));

    public void SavePost(MetaMessage post) =>
        sql.Run("UPDATE posts SET post = $2 WHERE number = $1", NumberIn(post.InternalID!), Wire.Write(post));

    public void RemovePost(MetaMessage post) =>
        sql.Run("DELETE FROM posts WHERE number = $1", NumberIn(post.InternalID!));

    static MetaMessage ReadPost(SqliteDataReader row)
    {
        var post = Wire.ReadOwn<MetaMessage>(row.GetString(1));
        // The number exists only after the insert, so it comes from the row: 12 becomes "12",
        // which `NumberIn` turns back.
        post.InternalID = $"{row.GetInt64(0)}";
        return post;
    }
}
