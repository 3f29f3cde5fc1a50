/*
 * Keeps each match as serialized text, with its lobby key and abandonment time copied into columns
 * that queries can filter on. Reading remembers the text in Stored, and SaveMatch compares against
 * it to skip needless writes. Changes to a match are lost unless SaveMatch follows.
 */
namespace Vaskel.GameServer;

partial class Store
{
    public Match? FindMatch(string id) =>
        sql.First(static row => ReadMatch(row.GetString(0)), "SELECT content FROM matches WHERE id = $1", id);

    /// <summary>The oldest lobby after a number in which somebody waits for this kind of duel.</summary>
    public (long Number, Match Lobby)? NextLobby(int map, int mode, long after) =>
        sql.First(
            static row => ((long, Match)?)(row.GetInt64(0), ReadMatch(row.GetString(1))),
            "SELECT number, content FROM matches WHERE lobby = $1 AND number > $2 ORDER BY number",
            LobbyOf(map, mode),
            after
        );

    /// <summary>
    /// A match stays due until it is removed or saved with a later time, so asking again before
    /// that can return the same one.
    /// </summary>
    public Match? AbandonedMatch(DateTime now) =>
        sql.First(
            static row => ReadMatch(row.GetString(0)),
            "SELECT content FROM matches WHERE abandoned <= $1 LIMIT 1",
            now.Ticks
        );

    /// <summary>Writes the match if it has changed.</summary>
    public void SaveMatch(Match match)
    {
        var content = Wire.Write(match);
        if (content == match.Stored)
            return;
        // A null lobby equals no key, which hides a match that is no longer open from NextLobby.
        sql.Run(
            "INSERT INTO matches (id, lobby, abandoned, content) VALUES ($1, $2, $3, $4) "
                + "ON CONFLICT (id) DO UPDATE SET lobby = $2, abandoned = $3, content = $4",
            match.Id,
            match.IsOpen ? LobbyOf(match.Map, match.Mode) : null,
            match.Abandoned.Ticks,
            content
        );
        match.Stored = content;
    }

    public void RemoveMatch(Match match) => sql.Run("DELETE FROM matches WHERE id = $1", match.Id);

    /// <summary>
    /// Map fills the upper 32 bits, mode the lower: map 3, mode 2 gives 12884901890. Without the
    /// uint cast, a negative mode would overwrite the map's bits.
    /// </summary>
    static long LobbyOf(int map, int mode) => (long)map << 32 | (uint)mode;

    static Match ReadMatch(string content)
    {
        var match = Wire.ReadOwn<Match>(content);
        match.Stored = content;
        return match;
    }
}
