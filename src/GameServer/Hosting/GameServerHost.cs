/*
 * Starts and stops a game server, either inside the game or as a program of its own. The two ways
 * differ in the function that builds the web application; the private StartAsync and Open do the
 * rest. Open locks the data folder, loads the tables, listens, and only then opens the database,
 * while requests that come early wait for the endpoint. What must be released goes onto a stack
 * that Dispose empties after the web server has stopped. A start that fails disposes the host and
 * throws a ServerStartException.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Vaskel.GameServer;

/// <summary>A running game server.</summary>
public sealed partial class GameServerHost : IDisposable
{
    /// <summary>
    /// How long requests that are still running may take to finish when the server stops.
    /// </summary>
    static readonly TimeSpan PatienceAtTheEnd = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Last in, first out: the database closes before the lock on its folder is given up.
    /// </summary>
    readonly Stack<IDisposable> parts = [];
    /// <summary>
    /// Set by Open and null again after Dispose, so Address and WaitForShutdownAsync work only in
    /// between.
    /// </summary>
    WebApplication? web;

    GameServerHost() { }

    /// <summary>Where it listens.</summary>
    public string Address => web!.Urls.First();

    /// <summary>Starts in the background, on a port that only this machine can reach.</summary>
    /// <exception cref="ServerStartException">The folder is in use, or what it should serve makes no sense.</exception>
    public static Task<GameServerHost> StartAsync(ServerOptions options) =>
        Task.Run(() => StartAsync(options, () => BuildEmbedded(options.Port)));

    /// <summary>Starts as its own program, with ASP.NET Core's settings for addresses, certificate and log.</summary>
    public static Task<GameServerHost> StartAloneAsync(ServerOptions options, WebApplicationBuilder builder) =>
        StartAsync(options, () => BuildAlone(builder));

    public Task WaitForShutdownAsync() => web!.WaitForShutdownAsync();

    public void Dispose()
    {
        // The exchange lets a second Dispose find nothing left to stop.
        var running = Interlocked.Exchange(ref web, null);
        // On a pool thread, since the caller blocks here: if the awaits in Stop had to return to a
        // caller's thread with a synchronization context, neither could go on.
        if (running != null)
            Task.Run(() => Stop(running)).Wait();
        // After the web server has stopped, so that its requests don't lose the database while
        // they run.
        while (parts.TryPop(out var part))
            part.Dispose();
    }

    static async Task Stop(WebApplication web)
    {
        await web.StopAsync(PatienceAtTheEnd);
        await web.DisposeAsync();
    }

    static async Task<GameServerHost> StartAsync(ServerOptions options, Func<WebApplication> buildWeb)
    {
        var host = new GameServerHost();
        try
        {
            await host.Open(options, buildWeb);
            return host;
        }
        catch (Exception error)
        {
            // Gives the folder's lock back, so that another attempt can take it.
            host.Dispose();
            // A ServerStartException passes unchanged and keeps its IsDamage and IsRunning; any
            // other error becomes the cause of a new one.
            throw error as ServerStartException
                ?? new ServerStartException($"The server can't start: {error.Message}", error);
        }
    }

    static WebApplication BuildEmbedded(int port)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        // For port 0 the system picks a free one, which Address then shows.
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, port));
        // The last registration wins, so this takes the place of the host's console lifetime,
        // which would handle signals.
        builder.Services.AddSingleton<IHostLifetime, GamesLifetime>();
        return builder.Build();
    }

    async Task Open(ServerOptions options, Func<WebApplication> buildWeb)
    {
        // Before anything else touches the folder, and first on the stack, so that it is released
        // last.
        parts.Push(SaveFolder.Lock(options.DataFolder));
        var loading = Task.Run(() => LoadTables(options));
        web = buildWeb();
        // Without this option, SetResult could run the waiting requests on the thread that is
        // still in Open.
        var opened = new TaskCompletionSource<Endpoint>(TaskCreationOptions.RunContinuationsAsynchronously);
        // Lets the server listen before there is a database. A request waits for the endpoint, or
        // gives up when its client hangs up.
        web.Run(async http => await (await opened.Task.WaitAsync(http.RequestAborted)).Serve(http));
        // Bad tables end the start here, before the port is opened.
        var tables = await loading;
        await Listen(web);
        // Last, since an update changes the saves for good, and a start that fails should leave them as they are.
        if (options.KeepsBackup)
            SaveFolder.BringBackLost(options.DataFolder);
        var database = new Database(options.DataFolder, updates: true);
        parts.Push(database);
        // Before the endpoint is set, since damaged saves can still end the start, and no request
        // should have been served by then.
        await Report(database, options);
        opened.SetResult(new Endpoint(options.Protocol, tables.Files, new Dispatcher(options, tables, database)));
    }

    /// <summary>Skips tables that the content build has checked, so that the game's own server starts sooner.</summary>
    static Tables LoadTables(ServerOptions options)
    {
        if (!Directory.Exists(options.ServedFolder))
            throw new ServerStartException($"There is no folder {options.ServedFolder} to serve");
        var served = new ServedTables(options.ServedFolder);
        if (served.OtherVersion is { } version)
            throw new ServerStartException(
                $"{Path.GetFullPath(options.ServedFolder)} holds content for games of version {version}, and this server "
                    + $"is for version {ProfileManager.ClientVersion}. If it is the game's own, build the game again. If it is yours, "
                    + "copy the new game's Data/Served in its place, and make your changes there again"
            );
        // A lookup gives an empty group for a missing key, so both groups can be read even without
        // faults. The lesser ones are logged before a grave one ends the start.
        var faults = (served.AreChecked ? [] : TableCheck.Run(served)).ToLookup(static fault => fault.IsGrave);
        foreach (var fault in faults[false])
            Log.Warning($"[SERVER] {fault.Text}");
        if (faults.Contains(true))
            throw new ServerStartException(
                $"Nobody could play with these tables, or not fairly:\n{string.Join('\n', faults[true].Select(static fault => fault.Text))}"
            );
        return new Tables(new ServedFiles(options.ServedFolder, served, options.Protocol));
    }

    static async Task Report(Database database, ServerOptions options)
    {
        var folder = Path.GetFullPath(options.DataFolder);
        if (await database.Run(static store => store.Damage) is { } damage) // then it may be impossible to count
            ReportDamage(damage, folder, options);
        else if (await database.Run(static store => store.CountPlayers()) is > 0 and var players)
            ReportPlayers(players, folder, options);
        else
            Log.Info($"[SERVER] There are no saves yet in {folder}, and everybody begins anew");
        if (await database.Run(static store => store.ClosedUntil(WallClock.UtcNow)) != null)
            Log.Info(
                "[SERVER] Games that start are turned away, until the command \"maintenance off\" or the end that it was given"
            );
        if (options.Developer)
            Log.Info("[SERVER] It runs for developers: whoever asks gives himself whatever he likes");
    }

    /// <exception cref="ServerStartException">There is a backup to go back to.</exception>
    static void ReportDamage(string damage, string folder, ServerOptions options)
    {
        // Ends the start only if this server keeps backups and has one. Otherwise it runs on with
        // the damaged saves and logs an error.
        if (options.KeepsBackup && SaveFolder.OwnBackupTime(folder) != null)
            throw new ServerStartException($"The saves in {folder} are damaged: {damage}") { IsDamage = true };
        Log.Error(
            $"[SERVER] The saves in {folder} are damaged: {damage}. The command \"restore\" puts a backup in their place"
        );
    }

    /// <summary>
    /// Reached only if no damage was found, so the backup made here doesn't replace a good one with
    /// damaged saves.
    /// </summary>
    static void ReportPlayers(int players, string folder, ServerOptions options)
    {
        Log.Info($"[SERVER] The saves are in {folder}. Players so far: {players}");
        // Null if there is no backup yet; both comparisons are then false and one is made. One
        // from 23 hours ago is enough, one from 24 hours ago isn't, and one dated in the future,
        // as after the clock was set back, is replaced too.
        var age = WallClock.UtcNow - SaveFolder.OwnBackupTime(folder);
        if (!options.KeepsBackup || (age >= TimeSpan.Zero && age < TimeSpan.FromDays(1)))
            return;
        try
        {
            SaveFolder.KeepOwnBackup(folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            Log.Warning($"[SERVER] Today there is no new backup of the saves: {error.Message}");
        }
    }

    /// <summary>Inside the game, signals such as Ctrl+C are the game's business.</summary>
    sealed class GamesLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancel) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancel) => Task.CompletedTask;
    }
}
