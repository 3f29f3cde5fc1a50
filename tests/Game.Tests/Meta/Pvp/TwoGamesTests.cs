/*
 * Lets two game programs fight a duel on a server process and compares what each prints about the
 * result. Both games run at the same time, each with a folder of its own below one temporary
 * folder, which Dispose deletes. The test is explicit and runs only when asked for.
 */
using System.Diagnostics;
using Vaskel.GameServer;

namespace Vaskel.Tests.Meta;

/// <summary>Two games as programs of their own, on a server that is a third.</summary>
public sealed class TwoGamesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vaskel-duel").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact(Explicit = true)]
    public async Task Two_games_on_one_server_fight_a_duel_to_its_end_and_agree_on_it()
    {
        var options = new ServerOptions($"{BuiltContent.Data}/Served", $"{folder}/Server");
        options.Limits.SecondsAlone = int.MaxValue; // the two wait for each other, and for no bot
        using var server = await ServerProcess.Start(options);

        // Both must run at once: each waits for the other, so the first would find nobody if they
        // were started in turn.
        var said = await Task.WhenAll(Play("shooter", "win"), Play("target"));

        Assert.Contains("Won: True, drawn: False", said[0]);
        Assert.Contains("Won: False, drawn: False", said[1]);

        async Task<string> Play(string name, params string[] how)
        {
            // Replaces the name wherever it stands in the path, so the other program's folders and
            // file have to be named after the same pattern.
            var program = typeof(TwoGamesTests).Assembly.Location.Replace("Game.Tests", "Rehearsal");
            string[] words = [program, "duel", "lake", .. how, "--server", server.Address];
            // The initialiser adds the variable to the inherited environment and doesn't replace
            // it.
            var start = new ProcessStartInfo("dotnet", words)
            {
                RedirectStandardOutput = true,
                Environment = { ["VASKEL_FOLDER"] = Directory.CreateDirectory($"{folder}/{name}").FullName },
            };
            using var game = Process.Start(start)!;
            try
            {
                return await game.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
            }
            finally
            {
                // Also reached when the reading is cancelled. The programs must be gone before
                // Dispose deletes their folders, so the wait below takes no token that may be
                // cancelled already.
                game.Kill(entireProcessTree: true);
                await game.WaitForExitAsync(CancellationToken.None);
            }
        }
    }
}
