/*
 * Starts the server's program with an operator's arguments through Run, mostly beside a server
 * that the test itself is running on the same data folder, and checks the exit code and the
 * printed text. Many tests then go back to a player's client to see what the command has done to
 * the saves. After Server.Stop() the next request of a client brings a server up again, with the
 * options set by then. The test of damaged pages runs no command and reads the server's own Errors
 * instead.
 */
using System.Diagnostics;

namespace Vaskel.GameServer.Tests;

/// <summary>The program as its operator uses it, beside a server that is running.</summary>
public class OperatorTests : ServerTest
{
    [Fact]
    public async Task A_backup_of_a_running_server_brings_everybody_back()
    {
        var player = await NewPlayer("", "commodityCash:9");
        var folder = Server.Options.DataFolder;
        var backup = Path.Combine(folder, "..", "backup.db");

        Assert.Equal(0, (await Run("backup", backup, "--data", folder)).Code);
        // The same command a second time must not replace the backup that the first has made.
        Assert.Contains("there already", (await Run("backup", backup, "--data", folder)).Text);

        Server.Stop();
        // With the whole folder gone, whatever the player finds after the new start has come from
        // the backup.
        Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        File.Move(backup, Database.PathIn(folder));
        await Granted(player.LogIn());
        await Granted(player.Ask("Profile"));
        Assert.Equal(9, player.Amount("commodityCash"));
    }

    [Fact]
    public async Task Restoring_after_a_power_cut_brings_the_backups_state_and_keeps_what_it_replaces()
    {
        var player = await NewPlayer("", "commodityCash:9");
        var (running, cut) = (Server.Options.DataFolder, Server.Options.DataFolder + "Cut");
        var backup = Path.Combine(running, "..", "backup.db");
        await Run("backup", backup, "--data", running);
        // These come after the backup, so the amounts tell the two states apart: 9 is the
        // backup's, 9 + 20 = 29 is that of the saves it replaces.
        for (var i = 0; i < 20; i++)
            await Granted(player.Ask("DebugAddReward", ["commodityCash:1"]));
        Directory.CreateDirectory(cut);
        // Copied while the server still runs. The pattern also takes the files SQLite keeps beside
        // the database, which may hold changes that aren't in the database file yet.
        foreach (var file in Directory.GetFiles(running, "players.db*")) // as a server leaves them that is killed
            File.Copy(file, Path.Combine(cut, Path.GetFileName(file)));
        Assert.Contains("running already", (await Run("restore", backup, "--data", running)).Text);
        Server.Stop();

        var (code, text) = await Run("restore", backup, "--data", cut);

        Assert.True(code == 0, text);
        await HasCash(9);
        Server.Stop();
        // The output ends with the path where the replaced saves are kept, and that path begins
        // with the data folder's. Text printed after it would become part of the path and break
        // the second restore.
        var former = text[text.IndexOf(cut, StringComparison.Ordinal)..].Trim();
        (code, text) = await Run("restore", Database.PathIn(former), "--data", cut);
        Assert.True(code == 0, text);
        await HasCash(29);

        async Task HasCash(int amount)
        {
            // The options count from the next start, so the server has to be stopped before each
            // call; the login then starts it on the restored folder.
            Server.Options = Server.Options with { DataFolder = cut };
            await Granted(player.LogIn());
            await Granted(player.Ask("Profile"));
            Assert.Equal(amount, player.Amount("commodityCash"));
        }
    }

    [Fact]
    public async Task Players_are_listed_by_their_last_visit()
    {
        // The one made first visits first, at 13:00, and the other at 14:00, so the expected list,
        // latest first, is the reverse of the order in which they were made.
        var (early, late) = (await NewPlayer(), await NewPlayer());
        await Granted(late.Ask("ProfileRename", [MetaUTF8String.Encode("Anna")]));
        Clock.Advance(TimeSpan.FromHours(1));
        await Granted(early.Ask("Time"));
        Clock.Advance(TimeSpan.FromHours(1));
        await Granted(late.Ask("Time"));

        var (_, text) = await Run("--data", Server.Options.DataFolder, "players");

        var lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(2, lines.Length);
        Assert.StartsWith($"2030-03-07 14:00:00Z  {late.PublicId}  Anna", lines[0]);
        Assert.Contains(early.PublicId, lines[1]);
    }

    [Fact]
    public async Task Whoever_has_stolen_a_key_is_turned_away_for_good_and_the_player_gets_another()
    {
        const string ThiefsAccount = "0123456789abcdef0123456789abcdef";
        var player = await NewPlayer();
        // Logs in with the player's own key but the thief's account, as someone would who has
        // stolen the key.
        await Granted(player.LogIn(ThiefsAccount));

        var (_, text) = await Run("revoke", player.PublicId, "--data", Server.Options.DataFolder);

        // The change must reach the running server: both a request and a new login with the old
        // key are refused.
        Assert.Equal("Key changed:", (await player.Ask("Time")).Error);
        Assert.Equal("Key changed:", (await player.LogIn()).Error);
        // The thief's account no longer leads to the player's profile, but gets another.
        Assert.NotEqual(player.ProfileId, (await NewPlayer(ThiefsAccount)).ProfileId);
        // The command prints the new key, which belongs to the same profile, so the player goes on
        // with his own saves.
        var key = ProfileKey.In(text)!.Value;
        Assert.Equal(player.ProfileId, key.Profile);
        player.Secret = key.Secret;
        await Granted(player.LogIn());
    }

    [Theory]
    [InlineData("--data FOLDER role NOBODY 5082", "There is no player NOBODY")]
    [InlineData("role NOBODY 9999 --data FOLDER", "There is no role 9999, only 0, 3416")]
    [InlineData("role NOBODY --data FOLDER", "Vaskel.GameServer role PLAYER_ID CODE")]
    [InlineData("--data FOLDER --develper true", "There is no option --develper")]
    [InlineData("--data FOLDER --limits:NewProfile 5", "There is no option --limits:NewProfile")]
    [InlineData("--data FOLDER --served FOLDER --limits:NewProfiles -5", "never below 0")]
    [InlineData("--data NEW --served NOWHERE", "There is no folder NOWHERE")]
    [InlineData("--data FOLDER --served FOLDER --developer maybe", "--developer is true or false")]
    [InlineData("--data", "--data needs a value")]
    [InlineData("--data NOWHERE players", "No server has kept its players in NOWHERE")]
    [InlineData("--data DAMAGED players", "players.db can't be used")]
    [InlineData("restore NOWHERE --data FOLDER", "There is no file NOWHERE")]
    [InlineData("backup NOWHERE/all.db --data FOLDER", "There is no folder for NOWHERE/all.db")]
    [InlineData("maintenance 0 --data FOLDER", "Maintenance takes 1 to")]
    [InlineData("maintenance soon --data FOLDER", "Maintenance takes 1 to")]
    [InlineData("--data NEW --served SERVED --urls https://127.0.0.1:0", "https:// needs a certificate")]
    public async Task What_is_wrong_with_a_command_is_said_in_a_line(string command, string expected)
    {
        await NewPlayer();
        var damaged = Directory.CreateDirectory(Path.Combine(Server.Options.DataFolder, "damaged")).FullName;
        // 5000 letters are a file that SQLite can open but not recognise as a database.
        await File.WriteAllTextAsync(Database.PathIn(damaged), new string('x', 5000), Cancelled);

        // Only whole words are replaced, so NOWHERE/all.db is passed on as it stands, and NOBODY
        // and NOWHERE are themselves the names that can't be found.
        var (code, text) = await Run([
            .. command
                .Split(' ')
                .Select(word =>
                    word switch
                    {
                        "FOLDER" => Server.Options.DataFolder,
                        "NEW" => Server.Options.DataFolder + "New",
                        "SERVED" => Server.Options.ServedFolder,
                        "DAMAGED" => damaged,
                        _ => word,
                    }
                ),
        ]);

        Assert.Equal(1, code);
        Assert.Contains(expected, text);
        // The lines of a .NET stack trace begin like this, so an exception that nobody has caught
        // would show here.
        Assert.DoesNotContain("   at ", text);
    }

    [Theory]
    [InlineData("posts")]
    [InlineData("players")]
    public async Task Saves_with_a_damaged_page_are_reported_at_the_start(string table)
    {
        await NewPlayer();
        Server.Stop();
        var file = Database.PathIn(Server.Options.DataFolder);
        List<long> pages;
        // Finds the first page of the table and of each of its indexes, as tbl_name names the
        // table for both. The block closes the database before the file is written to.
        using (var sql = new Statements(file))
            pages = sql.All(
                static row => row.GetInt64(0),
                "SELECT rootpage FROM sqlite_schema WHERE tbl_name = $1",
                table
            );
        using (var bytes = File.OpenWrite(file))
        {
            foreach (var page in pages)
            {
                // SQLite counts pages from 1, so page 5 begins at byte 16,384. This relies on
                // pages of 4096 bytes.
                bytes.Position = (page - 1) * 4096;
                bytes.Write(new byte[4096]);
            }
        }

        // Only makes the server start on the damaged file; what the client is answered doesn't
        // matter here.
        await NewClient().Ask("Time");

        Assert.Contains("damaged", Assert.Single(Errors));
        Errors.Clear();
    }

    static async Task<(int Code, string Text)> Run(params string[] arguments)
    {
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(GameServerHost).Assembly.Location, .. arguments])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        // Reading the errors has to begin before the output is awaited. Otherwise a program that
        // fills the error pipe would stop and wait, its output would not end, and neither side
        // would go on.
        var errors = process.StandardError.ReadToEndAsync(Cancelled);
        var text = await process.StandardOutput.ReadToEndAsync(Cancelled) + await errors;
        await process.WaitForExitAsync(Cancelled);
        return (process.ExitCode, text);
    }
}
