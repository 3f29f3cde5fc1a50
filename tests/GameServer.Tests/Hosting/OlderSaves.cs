using Microsoft.Data.Sqlite;

namespace Vaskel.GameServer.Tests;

/// <summary>Takes the saves of a stopped server back to what an older server has left behind.</summary>
static class OlderSaves
{
    public const int Version = 10;

    const string BeforeGroups = """
        ALTER TABLE private_rooms RENAME TO later_rooms;
        CREATE TABLE private_rooms (
            number INTEGER PRIMARY KEY, owner TEXT NOT NULL, guest TEXT NOT NULL, last_line INTEGER NOT NULL, UNIQUE (owner, guest));
        INSERT INTO private_rooms SELECT number, owner, guest, last_line FROM later_rooms;
        DROP TABLE listed_rooms; DROP TABLE later_rooms; DROP TABLE cartel_cards; DROP TABLE profile_clones;
        ALTER TABLE cartels DROP COLUMN motd;
        """;

    /// <param name="change">Anything else that was different then.</param>
    public static void Restore(string dataFolder, int version = Version, string change = "")
    {
        using var database = new SqliteConnection($"Data Source={dataFolder}/players.db;Pooling=false");
        database.Open();
        new SqliteCommand($"{BeforeGroups} {change}; PRAGMA user_version = {version}", database).ExecuteNonQuery();
    }
}
