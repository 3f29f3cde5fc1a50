/*
 * Checks when the game server refuses to start, which reason it gives, and what a failed or a
 * successful start does to the saves. Several tests spoil one thing in the served folder or the
 * data folder and then read the message of the ServerStartException through WhyItCannotStart. A
 * request such as NewPlayer or LogIn starts the server if it isn't running, so Server.Stop
 * followed by a request amounts to a restart. Tests that work on the database file stop the server
 * first, because a running one keeps its folder to itself.
 */
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Configuration;

namespace Vaskel.GameServer.Tests;

public class StartTests : ServerTest
{
    /// <summary>
    /// NewPlayer has brought a server up on the same options, so a second start must fail, and the
    /// first server must still answer afterwards.
    /// </summary>
    [Fact]
    public async Task A_folder_has_one_server_at_a_time()
    {
        var player = await NewPlayer();

        Assert.Contains("running already", await WhyItCannotStart());

        Assert.Null((await player.Ask("Time")).Error);
    }

    /// <summary>A service starts at the top of the disk.</summary>
    [Fact]
    public void A_server_does_not_watch_the_folders_below_the_one_it_starts_in()
    {
        var builder = WebApplication.CreateSlimBuilder(new CommandLine([]).Settings);

        var files = ((IConfigurationBuilder)builder.Configuration).Sources.OfType<FileConfigurationSource>().ToList();
        // Without this, the next check would pass on an empty list and prove nothing.
        Assert.NotEmpty(files);
        Assert.DoesNotContain(files, static file => file.ReloadOnChange);
    }

    /// <summary>
    /// Each row overwrites one table with faulty text. No server runs yet, so the start fails over
    /// the table and not because the folder is in use.
    /// </summary>
    [Theory]
    [InlineData("Port.JSON", """[{ "UID": "Rifle", "missionID": "1" }]""", "Rifle is in two regions")]
    [InlineData("AllTheCards2.JSON", "{ oops", "AllTheCards2.JSON can't be read")]
    [InlineData("Experiments.JSON", """[{ "randomIndex": 8, "testVariables": [] }]""", "isn't below 8")]
    public async Task Tables_that_make_no_sense_are_named_in_one_line(string table, string text, string expected)
    {
        Server.Write($"files/{table}", text);

        Assert.Contains(expected, await WhyItCannotStart());
    }

    [Fact]
    public async Task Content_for_another_version_is_named_with_what_to_do()
    {
        var files = $"{Server.Options.ServedFolder}/files";
        // Only the name changes: the file that was named for the current version now bears 0.9,
        // and its text is untouched.
        File.Move(
            $"{files}/{ProfileManager.CreateTweakFileName()}",
            $"{files}/{ProfileManager.CreateTweakFileName("0.9")}"
        );

        var reason = await WhyItCannotStart();

        Assert.Contains(Server.Options.ServedFolder, reason);
        Assert.Contains("version 0.9", reason);
        Assert.Contains("make your changes there again", reason);
    }

    /// <summary>
    /// Here Trust comes before the write, the other way round from WhyItCannotStart, so that the
    /// table differs from what was trusted. That is why StartAsync is called directly.
    /// </summary>
    [Fact]
    public async Task Tables_that_have_changed_since_the_build_are_looked_at_again()
    {
        SmallServer.Trust(Server.Options.ServedFolder);
        Server.Write(
            "files/Offers.JSON",
            """[{ "id": "Gift", "kinds": [], "cost": "commodityHard:1,200", "rewards": [] }]"""
        );

        var error = await Assert.ThrowsAsync<ServerStartException>(() => GameServerHost.StartAsync(Server.Options));

        Errors.Clear(); // it has warned of what is merely odd
        Assert.Contains("Offers.JSON: Gift: the price \"commodityHard:1,200\" can't be read", error.Message);
        Errors.Clear(); // of lesser faults
    }

    [Fact]
    public async Task Saves_of_a_newer_game_are_left_alone()
    {
        await NewPlayer();
        Server.Stop();
        // Pooling is off so that disposing of the connection really closes the file before a
        // server is started on it.
        using (var database = new SqliteConnection($"Data Source={Server.Options.DataFolder}/players.db;Pooling=false"))
        {
            database.Open();
            // SQLite keeps user_version for the application's own use. 99 is above the version
            // that the server writes, so the saves count as newer.
            new SqliteCommand("PRAGMA user_version = 99", database).ExecuteNonQuery();
        }

        Assert.Contains("newer", await WhyItCannotStart());
    }

    [Fact]
    public async Task Only_a_start_that_succeeds_updates_saves_and_it_keeps_them_for_the_older_version()
    {
        var folder = Server.Options.DataFolder;
        var player = await NewPlayer("", "commodityCash:9");
        Server.Stop();
        OlderSaves.Restore(folder);
        // Port 0 lets the system pick a free port, which the listener then holds. The start on
        // that port fails for a reason unrelated to the saves, and these must still have their old
        // version. Disposing of the listener frees the port for the login below.
        using (var port = new TcpListener(IPAddress.Loopback, 0))
        {
            port.Start();
            Server.Options = Server.Options with { Port = ((IPEndPoint)port.LocalEndpoint).Port };
            await WhyItCannotStart();
        }
        await Assert.ThrowsAsync<ServerStartException>(() => Operator.Run(["players"], folder));
        Assert.Equal(OlderSaves.Version, VersionOf(Database.PathIn(folder)));

        await Granted(player.LogIn());

        // Single also shows that neither the failed start nor the refused operator command left a
        // copy of its own.
        var copy = Assert.Single(Directory.GetFiles(folder, "before-update-*.db"));
        Assert.Equal(OlderSaves.Version, VersionOf(copy));
        Assert.NotEqual(OlderSaves.Version, VersionOf(Database.PathIn(folder)));

        static int VersionOf(string file)
        {
            using var sql = new Statements(file);
            return sql.Version;
        }
    }

    [Theory]
    [InlineData(false)] // so that it can't even be opened, or only in what a quick look finds
    [InlineData(true)]
    public async Task A_players_own_server_keeps_a_backup_for_the_day_when_its_saves_are_damaged(bool opens)
    {
        var folder = Server.Options.DataFolder;
        Server.Options = Server.Options with { KeepsBackup = true };
        var player = await NewPlayer("", "commodityCash:9");
        // The backup has to date from before the reward: it holds 9 while the live saves go on to
        // 10. Reading 9 later proves that the backup was put in place.
        await StartNextDay();
        await Granted(player.Ask("DebugAddReward", ["commodityCash:1"]));
        Server.Stop();
        using (var bytes = File.OpenWrite(Database.PathIn(folder)))
        {
            // Zeros replace the file from here to its end, and its length stays the same. From 0
            // they wipe out SQLite's header too; from 4096 the header survives and the damage lies
            // further in.
            bytes.Position = opens ? 4096 : 0;
            bytes.Write(new byte[bytes.Length - bytes.Position]);
        }

        var error = await Assert.ThrowsAsync<ServerStartException>(() => GameServerHost.StartAsync(Server.Options));
        Assert.True(error.IsDamage, error.Message);
        SaveFolder.Restore(folder, SaveFolder.OwnBackup(folder));

        await Granted(player.LogIn());
        await Granted(player.Ask("Profile"));
        Assert.Equal(9, player.Amount("commodityCash"));

        Server.Stop();
        // With no database file at all, the next start brings the backup back by itself, without a
        // call of Restore.
        File.Delete(Database.PathIn(folder)); // as after a power cut while the backup was put in place
        await Granted(player.LogIn());
        await Granted(player.Ask("Profile"));
        Assert.Equal(9, player.Amount("commodityCash"));

        Task StartNextDay()
        {
            Server.Stop();
            Clock.Advance(TimeSpan.FromDays(1));
            return player.LogIn();
        }
    }

    /// <summary>Only then is the player advised to begin anew.</summary>
    [Theory]
    [InlineData("cut off", true)]
    [InlineData("of something else", true)]
    [InlineData("of a newer game", false)]
    public async Task A_backup_that_is_damaged_itself_is_told_from_one_that_may_still_be_of_use(
        string what,
        bool isDamage
    )
    {
        await NewPlayer();
        var folder = Server.Options.DataFolder;
        var backup = SaveFolder.OwnBackup(folder);
        SaveFolder.BackUp(folder, backup);
        Server.Stop();
        // Half a file is plainly damaged. In the other two rows the file stays whole and its
        // version decides: 0, which is SQLite's default, passes for something else, and 99 for a
        // newer game, the one case that isn't called damage.
        if (what == "cut off")
        {
            using var file = File.OpenWrite(backup);
            file.SetLength(file.Length / 2);
        }
        else
        {
            using var sql = new Statements(backup);
            if (isDamage)
                sql.Run("PRAGMA user_version = 0");
            else
                sql.Run("PRAGMA user_version = 99");
        }

        var error = Assert.Throws<ServerStartException>(() => SaveFolder.Restore(folder, backup));

        Assert.True(error.IsDamage == isDamage, error.Message);
        await NewClient().Ask("Time"); // the saves are as they were
    }

    [Fact]
    public async Task A_start_names_the_folder_and_says_whether_anybody_has_played_there()
    {
        // Has to listen before NewPlayer, whose request starts the server for the first time; the
        // request after Stop starts it for the second.
        using var log = new HeardLog();
        await NewPlayer();
        Server.Stop();
        await NewClient().Ask("Time");

        var starts = log.FindAll(line => line.Contains(Path.GetFullPath(Server.Options.DataFolder)));

        Assert.Equal(2, starts.Count);
        Assert.Contains("no saves yet", starts[0]);
        Assert.Contains("so far: 1", starts[1]);
    }

    [Fact]
    public void A_database_without_room_is_told_from_one_that_fails_otherwise()
    {
        using var database = new SqliteConnection("Data Source=:memory:");
        database.Open();
        // Two pages are just enough for the schema and the empty table. The 10000 random bytes
        // need more, so that insert fails for want of room, while the one into u fails because
        // there is no such table.
        Run("PRAGMA max_page_count = 2; CREATE TABLE t (x)");

        var full = Assert.Throws<SqliteException>(() => Run("INSERT INTO t VALUES (randomblob(10000))"));
        var other = Assert.Throws<SqliteException>(() => Run("INSERT INTO u VALUES (1)"));

        Assert.True(Database.IsDiskFull(full));
        // A full disk must be recognised even if the SqliteException is wrapped in another
        // exception.
        Assert.True(Database.IsDiskFull(new IOException("A whole batch", full)));
        Assert.False(Database.IsDiskFull(other));

        void Run(string statement) => new SqliteCommand(statement, database).ExecuteNonQuery();
    }

    /// <summary>
    /// Returns the message with which a start on the present options fails; a start that succeeds
    /// fails the test in ThrowsAsync. Callers make their changes to the tables first, as Trust is
    /// called here, just before the start.
    /// </summary>
    async Task<string> WhyItCannotStart()
    {
        SmallServer.Trust(Server.Options.ServedFolder);
        return (
            await Assert.ThrowsAsync<ServerStartException>(() => GameServerHost.StartAsync(Server.Options))
        ).Message;
    }
}
