/*
 * Puts the game server under load from many clients in this process and measures throughput, slow
 * answers and starting time. RealServer prepares a server with the game's tables, LogIn gives it
 * clients with new profiles, and the measures then send requests through Expect, which turns a
 * refused one into an exception. Throughput is compared with BareServer, which does one write per
 * request; the other results are held against fixed budgets in seconds. The measures own their
 * servers and dispose them at the end.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Data.Sqlite;
using Vaskel.Content;
using Vaskel.Tests;

namespace Vaskel.Bench;

/// <summary>The game server under load, with the game's own cards and constants.</summary>
public static class Serving
{
    const int ClientsAtOnce = 64;

    static readonly TimeSpan Duration = TimeSpan.FromSeconds(3);

    public static Result Changing_a_profile_from_64_clients_against_one_bare_write()
    {
        using var server = RealServer();
        var clients = LogIn(server, ClientsAtOnce);
        var ours = SecondsForEach(client => Expect(clients[client].Ask("DebugAddReward", ["commodityCash:1"])));
        // It keeps its database in the game server's data folder, so both write to the same disk.
        // It is also disposed first, while that folder is still in use by the server.
        using var bare = new BareServer(server.Options.DataFolder);
        return new Result(ours, SecondsForEach(bare.Ask), 2);
    }

    /// <summary>Each polls as often as an open chat does, and changes its profile at every tenth time.</summary>
    public static Result Slowest_of_99_in_100_answers_to_1000_polling_clients()
    {
        var interval = TimeSpan.FromSeconds(3);
        using var server = RealServer();
        var clients = LogIn(server, 1000);
        ConcurrentBag<double> waits = [];
        Task.WaitAll(clients.Select(Poll));
        // 1,000 clients with three rounds give 3,000 waits. Index 2,970 of the sorted list is
        // taken, which leaves 29 above it.
        return new Result(waits.Order().ElementAt(waits.Count * 99 / 100), 0.05, 1);

        async Task Poll(RawClient client, int index)
        {
            // Spreads the clients over one interval, so they don't all ask at once: client 500 of
            // 1,000 starts after 1.5 seconds.
            await Task.Delay(interval * index / clients.Length);
            for (var round = 0; round < 3; round++)
            {
                // The pause starts together with the request, so the time an answer takes doesn't
                // stretch the rhythm. Only after an answer slower than the interval does the next
                // request follow at once.
                var (start, pause) = (Stopwatch.GetTimestamp(), Task.Delay(interval));
                await Expect(
                    (index + round) % 10 == 0
                        ? client.Ask("DebugAddReward", ["commodityCash:1"])
                        : client.Ask("GlobalPostBoxQ")
                );
                waits.Add(Stopwatch.GetElapsedTime(start).TotalSeconds);
                await pause;
            }
        }
    }

    /// <summary>Every player pushes as often as his game would.</summary>
    public static Result Slowest_of_99_in_100_pushes_in_200_duels_at_once()
    {
        const int pushes = 20;
        using var server = RealServer();
        server.Write("files/PVPMatchDefs1v1.JSON", """[{ "missionRegion": "RegionSHP", "roundTime": 90 }]""");
        server.Write("constants.json", """{ "pvpEnabled": true, "profileStartingCards": ["weaponRifleR1"] }""");
        var players = LogIn(server, 400).Select(static client => new Duellist(client)).ToArray();
        var interval = TimeSpan.FromMilliseconds(200);
        // Waiting for each pair before the next means that only these two are looking for an
        // opponent at a time, so they can't be matched with strangers.
        foreach (var pair in players.Chunk(2))
            Meet(pair[0], pair[1]).Wait();
        ConcurrentBag<double> waits = [];
        Task.WaitAll(players.Select(Play));
        return new Result(waits.Order().ElementAt(waits.Count * 99 / 100), 0.05, 1);

        async Task Play(Duellist player, int index)
        {
            await Task.Delay(interval * index / players.Length);
            // Twenty pushes at 200 milliseconds last about four seconds and give 8,000 waits from
            // 400 players.
            for (var push = 0; push < pushes; push++)
            {
                var (start, pause) = (Stopwatch.GetTimestamp(), Task.Delay(interval));
                if ((push + index) % 10 == 0) // every two seconds, and not all at once
                    player.Shoot(MetaPvPShotType.Miss);
                await Expect(player.Push(yaw: push));
                waits.Add(Stopwatch.GetElapsedTime(start).TotalSeconds);
                await pause;
            }
        }
    }

    /// <summary>As a program of its own, so that nothing is warm. Inside the game it has less to set up.</summary>
    public static Result From_the_start_until_it_listens()
    {
        using var server = RealServer();
        // The SmallServer only lends its options and prepared files; what is timed is a separate
        // process. Disposing it is part of the timed action too.
        return new Result(Measures.Best(() => ServerProcess.Start(server.Options).Result.Dispose(), runs: 3), 0.7, 1);
    }

    static SmallServer RealServer()
    {
        var server = new SmallServer();
        // The load tests create up to 1,000 profiles in a short time, which a limit on new
        // profiles would stop.
        server.Options.Limits.NewProfiles = int.MaxValue;
        foreach (var table in TableFiles.Plain)
            server.Write($"files/{table}", TableFiles.Read(table));
        return server;
    }

    /// <summary>
    /// Creates the profiles in groups of at most 64, waiting for one group before the next: 1,000
    /// clients make 15 full groups and one of 40. The order is kept, so an index always means the
    /// same client.
    /// </summary>
    static RawClient[] LogIn(SmallServer server, int count)
    {
        var address = server.Address;
        var clients = Enumerable.Range(0, count).Select(_ => new RawClient(() => address)).ToArray();
        foreach (var some in clients.Chunk(ClientsAtOnce))
            Task.WaitAll(some.Select(static client => Expect(client.CreateProfile())));
        return clients;
    }

    static async Task Meet(Duellist first, Duellist second)
    {
        await Expect(first.Find());
        await Expect(second.Find());
        await Expect(first.StartMatch());
        await Expect(first.Enter());
        await Expect(second.Enter());
    }

    /// <summary>
    /// Without this check, a quick refusal would count as a fast answer.
    /// </summary>
    static async Task Expect(Task<RawClient.Answer> request)
    {
        if ((await request).Error is { } error)
            throw new InvalidOperationException(error);
    }

    /// <param name="ask">Gets the number of the client.</param>
    static double SecondsForEach(Func<int, Task> ask)
    {
        // This is the total time divided by all answers, not the wait of one client: 6,400 answers
        // in 3.2 seconds give 0.5 milliseconds, though each of the 64 clients waited about 32.
        var (clock, answered) = (Stopwatch.StartNew(), 0);
        Task.WaitAll(Enumerable.Range(0, ClientsAtOnce).Select(AskAgainAndAgain));
        return clock.Elapsed.TotalSeconds / answered;

        async Task AskAgainAndAgain(int client)
        {
            // The clock is checked before asking, so requests under way at the end still finish
            // and count, and their time is included. Clients continue on different threads, hence
            // the interlocked count.
            for (; clock.Elapsed < Duration; Interlocked.Increment(ref answered))
                await ask(client);
        }
    }

    /// <summary>Kestrel and one durable write for each request, and nothing else.</summary>
    sealed class BareServer : IDisposable
    {
        /// <summary>
        /// The requests share one connection and one command, which can't be used by several
        /// threads at once, so writes take turns.
        /// </summary>
        readonly SemaphoreSlim turn = new(1);
        readonly SqliteConnection database;
        readonly WebApplication web;

        public BareServer(string folder)
        {
            // Without pooling, disposing the connection really closes the file. The table is
            // created unconditionally, so a folder can serve only one BareServer.
            database = new SqliteConnection($"Data Source={folder}/bare.db;Pooling=false");
            database.Open();
            new SqliteCommand(
                "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; CREATE TABLE t (n); INSERT INTO t VALUES (0)",
                database
            ).ExecuteNonQuery();
            var write = new SqliteCommand("UPDATE t SET n = n + 1", database);
            var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
            // Port 0 lets the system pick a free one. The real address is in Urls only after the
            // start, which the constructor waits for.
            builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
            web = builder.Build();
            web.Run(async _ =>
            {
                await turn.WaitAsync();
                write.ExecuteNonQuery();
                turn.Release();
            });
            web.StartAsync().Wait();
        }

        public Task Ask(int client) => RawClient.Http.GetByteArrayAsync(web.Urls.First());

        public void Dispose()
        {
            // The web server stops first, so no request can reach a closed database.
            web.DisposeAsync().AsTask().Wait();
            database.Dispose();
        }
    }
}
