/*
 * Keeps the players and the keys that open their profiles: accounts, device secrets and transfer
 * codes. Lookups add a condition to `Players` and build the record in `ReadPlayer`; changes to a
 * profile go through `Save`, which also clears the player's entry in `faces`. Of the keys only
 * hashes are stored, so a lookup hashes what it is given and compares that.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer;

partial class Store
{
    /// <summary>
    /// `ReadPlayer` takes these columns by position, so both must change together.
    /// </summary>
    const string Players =
        "SELECT id, public_id, account IS NOT NULL, profile, cards, missions, notes FROM players WHERE ";

    const int SecretsKept = 20; // of one player

    public int CountPlayers() => sql.First(static row => row.GetInt32(0), "SELECT COUNT(*) FROM players");

    /// <summary>All players and when each last played, the latest first.</summary>
    public List<(string PublicId, string Name, DateTime? Time)> PlayersByLastVisit() =>
        sql.All(
            static row =>
                (
                    row.GetString(0),
                    MetaUTF8String.Decode(row.GetString(1)).text,
                    row.IsDBNull(2)
                        ? (DateTime?)null
                        : DateTime.Parse(row.GetString(2), null, DateTimeStyles.RoundtripKind)
                ),
            """
            SELECT public_id, COALESCE(json_extract(profile, '$.Name'), ''), json_extract(notes, '$.LastSeen')
            FROM players ORDER BY 3 DESC
            """
        );

    public PlayerRecord? PlayerWithId(string id) => sql.First(ReadPlayer, Players + "id = $1", id);

    public PlayerRecord? PlayerWithPublicId(string publicId) =>
        sql.First(ReadPlayer, Players + "public_id = $1", publicId);

    public PlayerRecord? PlayerWithInviteId(string inviteId) =>
        sql.First(ReadPlayer, Players + "invite_id = $1", inviteId);

    public PlayerRecord? PlayerWithAccount(string account) =>
        sql.First(ReadPlayer, Players + "account = $1", Hash(account));

    public void Add(PlayerRecord player)
    {
        // The values follow the column order of the table. The empty texts satisfy NOT NULL until
        // `Save` fills them; `Save` doesn't write the ids, so they are set here.
        sql.Run(
            "INSERT INTO players VALUES ($1, $2, $3, NULL, '', '', '', '')",
            player.Id,
            player.PublicId,
            player.Profile.InviteID
        );
        Save(player, player.Write());
    }

    public void Save(PlayerRecord player, PlayerTexts texts)
    {
        // The entry belongs to the texts that are about to be replaced.
        faces.Remove(player.Id);
        sql.Run(
            "UPDATE players SET profile = $2, cards = $3, missions = $4, notes = $5 WHERE id = $1",
            player.Id,
            texts.Profile,
            string.Join('\n', texts.Cards),
            string.Join('\n', texts.Missions),
            texts.Notes
        );
    }

    /// <summary>For a player whom somebody else has changed: his game is told with its next reply.</summary>
    public void SaveForLater(PlayerRecord player)
    {
        // Must come before `Write`, whose texts are what gets saved.
        player.Notes.HasNews = true;
        Save(player, player.Write());
    }

    /// <summary>An account has only one profile, so it loses the one that it had.</summary>
    public void Link(PlayerRecord player, string? account)
    {
        var hash = account == null ? null : Hash(account);
        // The column is UNIQUE, so the former holder has to let go first. With a null hash this
        // matches no row, as nothing equals NULL in SQL, and the next statement merely unlinks the
        // player.
        sql.Run("UPDATE players SET account = NULL WHERE account = $1", [hash]);
        sql.Run("UPDATE players SET account = $2 WHERE id = $1", player.Id, hash);
    }

    /// <summary>Each of a player's devices has its own secret. The oldest go when he has too many.</summary>
    public string AddSecret(PlayerRecord player)
    {
        var secret = NewToken();
        sql.Run("INSERT INTO secrets VALUES ($1, $2)", Hash(secret), player.Id);
        // Rowids grow, so the newest 20 are passed over and the rest deleted: the 21st secret
        // pushes out the first. SQLite allows OFFSET only after LIMIT, and -1 means no limit.
        sql.Run(
            "DELETE FROM secrets WHERE rowid IN (SELECT rowid FROM secrets WHERE player = $1 ORDER BY rowid DESC LIMIT -1 OFFSET $2)",
            player.Id,
            SecretsKept
        );
        // The only readable copy, since the table has just the hash.
        return secret;
    }

    public bool IsSecretOf(PlayerRecord player, string secret) =>
        sql.First(static _ => true, "SELECT 1 FROM secrets WHERE hash = $1 AND player = $2", Hash(secret), player.Id);

    /// <summary>Closes every way into the player's profile, even for somebody who is in it now.</summary>
    public void RevokeKeys(PlayerRecord player)
    {
        sql.Run("DELETE FROM secrets WHERE player = $1", player.Id);
        Link(player, account: null);
        RemoveTransferCode(player);
        EndSessions(player, SessionEnd.Revoked);
    }

    /// <summary>Replaces the player's last code.</summary>
    public void SetTransferCode(PlayerRecord player, string code, DateTime validTill) =>
        sql.Run("INSERT OR REPLACE INTO transfer_codes VALUES ($1, $2, $3)", player.Id, Hash(code), validTill.Ticks);

    /// <summary>
    /// A code is no longer valid at the very tick of `valid_till`. Finding the player doesn't use
    /// the code up; `RemoveTransferCode` does that.
    /// </summary>
    public PlayerRecord? PlayerWithTransferCode(string code, DateTime now) =>
        sql.First(
            ReadPlayer,
            Players + "id = (SELECT player FROM transfer_codes WHERE hash = $1 AND valid_till > $2)",
            Hash(code),
            now.Ticks
        );

    public void RemoveTransferCode(PlayerRecord player) =>
        sql.Run("DELETE FROM transfer_codes WHERE player = $1", player.Id);

    static PlayerRecord ReadPlayer(SqliteDataReader row) =>
        new(
            row.GetString(0),
            row.GetString(1),
            new PlayerTexts(row.GetString(3), Lines(row, 4), Lines(row, 5), row.GetString(6))
        )
        {
            IsLinked = row.GetBoolean(2),
        };

    /// <summary>
    /// Undoes the `string.Join` in `Save`, so no single entry may contain a line break. An empty
    /// column gives an empty array, not one empty entry.
    /// </summary>
    static string[] Lines(SqliteDataReader row, int column) =>
        row.GetString(column).Split('\n', StringSplitOptions.RemoveEmptyEntries);
}
