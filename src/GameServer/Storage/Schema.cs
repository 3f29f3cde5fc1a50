/*
 * Brings a server's database from whatever state it is in to the tables that the other code
 * expects. SQLite's user_version, reached through `Statements.Version`, counts the steps that a
 * database has had, and `BringUpToDate` runs the remaining ones in one transaction. `VersionOf` is
 * the gate for everything here: it refuses a database with more steps than the array holds.
 * `Outdated` gives an answer only before `BringUpToDate` has run, so whoever wants a copy of the
 * old state has to ask first.
 */
namespace Vaskel.GameServer;

/// <summary>The tables of the database. A change is a new step at the end; shipped steps never change.</summary>
static class Schema
{
    /// <summary>
    /// The index is the version that a step starts from: `steps[8]` takes a database from 8 to 9.
    /// Removing or reordering entries would therefore make existing databases skip a step or repeat
    /// one. The step from 10 to 11 carries data over: a room of two with owner a and guest b gets
    /// kind 0, an empty name and both as members with status 0, and is listed once for a and once
    /// for b. It copies out of the renamed table, so the drop has to stay behind both inserts.
    /// </summary>
    static readonly Action<Statements>[] steps =
    [
        static sql =>
            sql.Run(
                """
                CREATE TABLE players (
                    id TEXT PRIMARY KEY,
                    public_id TEXT NOT NULL UNIQUE,
                    invite_id TEXT NOT NULL UNIQUE,
                    account BLOB UNIQUE,
                    profile TEXT NOT NULL,
                    cards TEXT NOT NULL,
                    missions TEXT NOT NULL,
                    notes TEXT NOT NULL);
                CREATE TABLE secrets (hash BLOB PRIMARY KEY, player TEXT NOT NULL REFERENCES players);
                CREATE TABLE sessions (
                    number INTEGER PRIMARY KEY,
                    hash BLOB NOT NULL UNIQUE,
                    player TEXT NOT NULL REFERENCES players,
                    boot_mark TEXT NOT NULL,
                    tables_version TEXT NOT NULL,
                    hot_version INTEGER NOT NULL,
                    replaced INTEGER NOT NULL DEFAULT 0,
                    next INTEGER NOT NULL,
                    last_digest BLOB,
                    last_reply BLOB);
                CREATE INDEX sessions_of_player ON sessions (player);
                CREATE TABLE transfer_codes (
                    player TEXT PRIMARY KEY REFERENCES players,
                    hash BLOB NOT NULL UNIQUE,
                    valid_till INTEGER NOT NULL);
                CREATE TABLE settings (name TEXT PRIMARY KEY, value TEXT)
                """
            ),
        static sql => sql.Run("CREATE TABLE transactions (id TEXT PRIMARY KEY)"),
        static sql =>
            sql.Run(
                """
                CREATE TABLE cartels (
                    id TEXT PRIMARY KEY,
                    name TEXT NOT NULL,
                    folded_name TEXT NOT NULL UNIQUE,
                    motto TEXT NOT NULL,
                    icon INTEGER NOT NULL,
                    access INTEGER NOT NULL,
                    min_trophies INTEGER NOT NULL);
                CREATE TABLE cartel_members (
                    player TEXT PRIMARY KEY REFERENCES players,
                    cartel TEXT NOT NULL REFERENCES cartels,
                    id TEXT NOT NULL UNIQUE,
                    rank INTEGER NOT NULL,
                    trophies INTEGER NOT NULL,
                    shown TEXT NOT NULL);
                CREATE INDEX members_of_cartel ON cartel_members (cartel, rank)
                """
            ),
        static sql =>
            sql.Run(
                """
                CREATE TABLE chat_lines (
                    number INTEGER PRIMARY KEY AUTOINCREMENT,
                    room TEXT NOT NULL,
                    kind INTEGER NOT NULL,
                    line TEXT NOT NULL);
                CREATE INDEX chat_lines_of_room ON chat_lines (room, number);
                CREATE TABLE private_rooms (
                    number INTEGER PRIMARY KEY,
                    owner TEXT NOT NULL,
                    guest TEXT NOT NULL,
                    last_line INTEGER NOT NULL,
                    UNIQUE (owner, guest));
                CREATE INDEX private_rooms_of_guest ON private_rooms (guest)
                """
            ),
        static sql =>
            sql.Run(
                """
                CREATE TABLE jobs (name TEXT PRIMARY KEY, period INTEGER NOT NULL);
                CREATE TABLE posts (
                    number INTEGER PRIMARY KEY AUTOINCREMENT,
                    player TEXT NOT NULL REFERENCES players,
                    post TEXT NOT NULL);
                CREATE INDEX posts_of_player ON posts (player);
                CREATE TABLE seasons (
                    number INTEGER PRIMARY KEY,
                    board TEXT NOT NULL,
                    start INTEGER NOT NULL,
                    is_over INTEGER NOT NULL DEFAULT 0,
                    UNIQUE (board, start));
                CREATE TABLE scores (
                    season INTEGER NOT NULL REFERENCES seasons ON DELETE CASCADE,
                    owner TEXT NOT NULL,
                    place INTEGER NOT NULL,
                    PRIMARY KEY (season, owner)) WITHOUT ROWID;
                CREATE INDEX scores_by_place ON scores (season, place);
                CREATE TABLE score_blocks (
                    season INTEGER NOT NULL REFERENCES seasons ON DELETE CASCADE,
                    least INTEGER NOT NULL,
                    count INTEGER NOT NULL,
                    PRIMARY KEY (season, least)) WITHOUT ROWID;
                CREATE TABLE score_shares (
                    season INTEGER NOT NULL REFERENCES seasons ON DELETE CASCADE,
                    player TEXT NOT NULL,
                    value INTEGER NOT NULL,
                    PRIMARY KEY (season, player)) WITHOUT ROWID
                """
            ),
        static sql =>
            sql.Run(
                """
                CREATE TABLE matches (
                    number INTEGER PRIMARY KEY,
                    id TEXT NOT NULL UNIQUE,
                    lobby INTEGER,
                    abandoned INTEGER NOT NULL,
                    content TEXT NOT NULL);
                CREATE INDEX lobbies ON matches (lobby, number);
                CREATE INDEX abandoned_matches ON matches (abandoned)
                """
            ),
        static sql =>
            sql.Run(
                """
                CREATE TABLE arena_runs (
                    arena TEXT NOT NULL,
                    player TEXT NOT NULL REFERENCES players,
                    awaited INTEGER,
                    score INTEGER NOT NULL DEFAULT 0,
                    kills INTEGER NOT NULL DEFAULT 0,
                    deaths INTEGER NOT NULL DEFAULT 0,
                    reached INTEGER NOT NULL DEFAULT 0,
                    PRIMARY KEY (arena, player)) WITHOUT ROWID;
                CREATE INDEX arena_runs_by_score ON arena_runs (arena, score)
                """
            ),
        static sql => sql.Run("ALTER TABLE chat_lines ADD COLUMN is_news INTEGER NOT NULL DEFAULT 0"),
        static sql => sql.Run("CREATE INDEX secrets_of_player ON secrets (player)"),
        FoldNames,
        static sql =>
            sql.Run(
                """
                ALTER TABLE private_rooms RENAME TO rooms_of_two;
                CREATE TABLE private_rooms (
                    number INTEGER PRIMARY KEY,
                    kind INTEGER NOT NULL,
                    owner TEXT NOT NULL,
                    guest TEXT NOT NULL,
                    name TEXT NOT NULL,
                    members TEXT NOT NULL,
                    last_line INTEGER NOT NULL,
                    UNIQUE (kind, owner, guest));
                INSERT INTO private_rooms SELECT number, 0, owner, guest, '',
                    json_array(json_object('Player', owner, 'Status', 0), json_object('Player', guest, 'Status', 0)), last_line
                    FROM rooms_of_two;
                CREATE TABLE listed_rooms (
                    player TEXT NOT NULL,
                    room INTEGER NOT NULL REFERENCES private_rooms ON DELETE CASCADE,
                    PRIMARY KEY (player, room)) WITHOUT ROWID;
                CREATE INDEX listed_rooms_by_room ON listed_rooms (room);
                INSERT INTO listed_rooms SELECT owner, number FROM rooms_of_two UNION SELECT guest, number FROM rooms_of_two;
                DROP TABLE rooms_of_two;
                ALTER TABLE cartels ADD COLUMN motd TEXT NOT NULL DEFAULT '';
                CREATE TABLE cartel_cards (
                    cartel TEXT NOT NULL REFERENCES cartels ON DELETE CASCADE,
                    card TEXT NOT NULL,
                    count INTEGER NOT NULL,
                    PRIMARY KEY (cartel, card)) WITHOUT ROWID;
                CREATE TABLE profile_clones (
                    number INTEGER PRIMARY KEY,
                    owner TEXT NOT NULL,
                    name TEXT NOT NULL,
                    version INTEGER NOT NULL,
                    made TEXT NOT NULL,
                    cards TEXT NOT NULL,
                    missions TEXT NOT NULL,
                    notes TEXT NOT NULL,
                    UNIQUE (owner, name))
                """
            ),
        FoldNames, // by rules that have changed since
        FoldNames, // and again
    ];

    /// <summary>The version of a database that an update is about to change for good; null if there is none.</summary>
    public static int? Outdated(Statements sql) =>
        VersionOf(sql) is var version && version > 0 && version < steps.Length ? version : null;

    /// <summary>
    /// Needs a connection without an open transaction, as SQLite doesn't nest BEGIN. A new database
    /// starts at 0 and goes through the same steps as an old one, so both end with the same tables.
    /// One that is up to date passes through without a change, and for one that is too new
    /// `VersionOf` throws before any step has run.
    /// </summary>
    public static void BringUpToDate(Statements sql)
    {
        // IMMEDIATE takes the write lock before the version is read. With a plain BEGIN, two
        // connections could read the same version and both set out to run the same step.
        sql.Run("BEGIN IMMEDIATE");
        // The version is read once, and `done` counts on from there. With the 13 steps here, a
        // database at 11 runs `steps[11]` and `steps[12]` and ends at 13; one at 13 runs none.
        for (var done = VersionOf(sql); done < steps.Length; done++)
        {
            // A step works on the connection that holds the transaction, so it must not begin or
            // commit one itself. If it throws, neither the new version nor the COMMIT is reached.
            steps[done](sql);
            // The step at index `done` is step number `done + 1`, hence the sum. SQLite keeps
            // user_version in the database file and under the transaction, so a rollback takes the
            // number back together with the tables and the two can't disagree.
            sql.Version = done + 1;
        }
        // SQLite's changes to tables are transactional too, so other connections see either the
        // old state or all steps at once. After an exception the transaction is still open: the
        // caller has to call `Statements.RollBack` or dispose the connection, and both discard the
        // unfinished steps.
        sql.Run("COMMIT");
    }

    /// <summary>If two cartels' names now look the same, the second keeps its old folded name.</summary>
    static void FoldNames(Statements sql)
    {
        // `All` has read every row into a list before the first update, so the loop doesn't change
        // a table that is still being read. The folded name is UNIQUE: if two cartels now both
        // fold to "x", the first takes it and OR IGNORE skips the other, where a plain UPDATE
        // would throw and stop the whole update. Each run folds by the current rules of
        // `Names.Folded`. A database that has had all steps doesn't come here again, so after
        // another change of those rules only a further entry at the end of `steps` refolds its
        // names.
        foreach (
            var (id, name) in sql.All(
                static row => (row.GetString(0), row.GetString(1)),
                "SELECT id, name FROM cartels"
            )
        )
            sql.Run("UPDATE OR IGNORE cartels SET folded_name = $2 WHERE id = $1", id, Names.Folded(name));
    }

    /// <summary>How many steps a database has had; 0 for a database that is new, or isn't a server's.</summary>
    /// <exception cref="ServerStartException">The database has had more steps than there are here.</exception>
    public static int VersionOf(Statements sql) =>
        sql.Version is var version && version <= steps.Length
            ? version
            : throw new ServerStartException("These saves are from a newer Vaskel, and this one leaves them alone");
}
