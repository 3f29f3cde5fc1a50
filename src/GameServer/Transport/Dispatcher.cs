using System.Text;

namespace Vaskel.GameServer;

/// <summary>
/// Does what all requests have in common: finds the session, keeps the requests in order, answers a repeated request
/// from memory, and sends the game whatever a handler has changed.
/// </summary>
sealed class Dispatcher(ServerOptions options, Tables tables, Database database)
{
    const int SecondsThatClocksMayDiffer = 1; // less than the rules allow for, so they cover the rest
    const int SlowestUsefulProbe = 5; // seconds
    const int MostNotes = 200; // for one address in an hour

    static readonly TimeSpan BetweenSettlements = TimeSpan.FromSeconds(10);

    readonly ClockWatch clock = new(database);
    readonly DueJobs dueJobs = new(tables, database);
    readonly Turns turns = new(longestQueue: 50); // by session
    readonly Turns turnsOfSenders = new(longestQueue: 500); // many players may share an address
    readonly RateLimit notes = new(MostNotes);
    long nextSettlement; // in ticks

    public Tables Tables => tables;

    public ServerLimits Limits => options.Limits;

    public Random Chance => options.Chance;

    public bool IsForDevelopers => options.Developer;

    public RateLimit NewProfiles { get; } = new(options.Limits.NewProfiles);

    public RateLimit NewDevices { get; } = new(LoginRequests.MostNewDevices);

    public RateLimit WrongCodes { get; } = new(TransferRequests.MostWrongCodes);

    /// <summary>How often a player has left a full lobby before its match.</summary>
    public RateLimit LobbiesBroken { get; } = new(MatchRequests.MostLobbiesBroken);

    public FairShares FairShares { get; } = new();

    public Poses Poses { get; } = new();

    /// <summary>The reply as JSON. It is returned only when everything that it reports is on the disk.</summary>
    public async Task<byte[]> Answer(string type, byte[] json, string sender)
    {
        try
        {
            var body = Wire.Read<Request.Body>(Encoding.UTF8.GetString(json)) ?? throw new Refusal("Not a request");
            return await Answer(new Request(type, body, sender, this));
        }
        catch (Refusal refusal)
        {
            if (refusal.Type != ServerErrorType.GracefulFail)
                Note($"{Handlers.NameOf(type)} is refused: {refusal.Type} {refusal.Message}", sender);
            return Reply.Refusing(refusal);
        }
        catch (Exception error)
        {
            Report(error);
            return Reply.Refusing(
                Database.IsDiskFull(error)
                    ? new Refusal("Nothing can be saved", ServerErrorType.DiskFull)
                    : new Refusal("The server has failed")
            );
        }
    }

    /// <summary>Writes a line about a sender to the log, unless he has filled enough of it in this hour.</summary>
    public void Note(string line, string sender)
    {
        lock (notes)
        {
            if (notes.IsUsedUp(sender, WallClock.UtcNow))
                return;
            notes.Count(sender);
            Log.Info(
                notes.IsUsedUp(sender, WallClock.UtcNow)
                    ? $"[SERVER] {line}. More from that address isn't noted in this hour"
                    : $"[SERVER] {line}"
            );
        }
    }

    /// <summary>A full disk fails every request until there is room again, and a trace says nothing about it.</summary>
    static void Report(Exception error)
    {
        if (Database.IsDiskFull(error))
            Log.Error($"[SERVER] {error.Message}");
        else
            Log.Exception(error);
    }

    async Task<byte[]> Answer(Request request)
    {
        if (Handlers.ForAnybody.TryGetValue(request.Type, out var open))
            return await InTurn(request, () => AnswerAnybody(request, open));
        if (request.Type == DataFileRequests.FileRequest)
        {
            if (await InTurn(request, () => SessionOf(request)) is { } known && IsOutdated(known))
                throw new Refusal("", ServerErrorType.DataUpdate);
            DataFileRequests.SendFile(request); // the file may be large, and nobody else has to wait for it
            return request.Reply.ToJson();
        }
        var handler =
            Handlers.ForPlayers.GetValueOrDefault(request.Type)
            ?? (IsForDevelopers ? Handlers.ForDevelopers.GetValueOrDefault(request.Type) : null)
            ?? throw new Refusal($"There is no handler for {Handlers.NameOf(request.Type)}");
        request.IsClockTrusted = await clock.CanBeTrusted(request.Now);
        if (request.IsClockTrusted)
        {
            await dueJobs.Run(request.Now);
            await SettleAbandonedMatches(request);
        }
        return await turns.Take(request.Identity, () => InTransaction(request, () => AnswerPlayer(request, handler)));
    }

    /// <summary>In a transaction of its own, so that a match that can't be settled keeps nobody from playing.</summary>
    async Task SettleAbandonedMatches(Request request)
    {
        var wait = Volatile.Read(ref nextSettlement) - request.Now.Ticks;
        if (wait > 0 && wait <= BetweenSettlements.Ticks) // longer if the clock was ahead
            return;
        Volatile.Write(ref nextSettlement, (request.Now + BetweenSettlements).Ticks);
        try
        {
            await InTransaction(request, () => AbandonedMatches.Settle(request));
        }
        catch (Exception error)
        {
            Report(error);
        }
    }

    /// <summary>For requests that need no session: runs one at a time from each address.</summary>
    Task<T> InTurn<T>(Request request, Func<T> work) =>
        turnsOfSenders.Take(request.Sender, () => InTransaction(request, work));

    Task<T> InTransaction<T>(Request request, Func<T> work) =>
        database.Run(store =>
        {
            request.Store = store;
            return work();
        });

    static byte[] AnswerAnybody(Request request, Action<Request> handler)
    {
        handler(request);
        return request.Reply.ToJson();
    }

    /// <summary>Null for a game that has not logged in.</summary>
    Session? SessionOf(Request request)
    {
        if (request.Store.FindSession(request.Identity) is not { } session)
            return null;
        Refusal.Unless(session.BootMark == request.BootMark, "Unknown session");
        return session.End switch
        {
            SessionEnd.Replaced => throw new Refusal("", ServerErrorType.MultipleActiveLogIns),
            SessionEnd.Revoked => throw new Refusal("", ServerErrorType.KeyChanged),
            _ => session,
        };
    }

    /// <summary>Whether the session's game has other tables than the present ones.</summary>
    bool IsOutdated(Session session) => session.TablesVersion != tables.Files.Version;

    byte[] AnswerPlayer(Request request, Action<Player, Request> handler)
    {
        var session = SessionOf(request) ?? throw new Refusal("Unknown session");
        var digest = request.Digest();
        if (request.Nonce == session.Next - 1 && session.LastDigest.AsSpan().SequenceEqual(digest))
            return request.Store.LastReply(session);
        var player = new Player(request.Store.PlayerWithId(session.Player)!, request);
        if (
            IsOutdated(session)
            && !MissionRequests.IsPlaying(player, request) // his game takes in the new tables afterwards
            && !MatchRequests.IsPlaying(player, request)
        )
        {
            if (request.Type != RequestNames.Offer)
                throw new Refusal("", ServerErrorType.DataUpdate);
            handler = OfferRequests.MakeNone; // a lost mission asks for one before its results
        }
        Refusal.Unless(request.Nonce == session.Next, "Out of order");
        LoginRequests.RefuseIfBlocked(player.Record, request.Now);
        request.Reply.Open(session.Next + 1);
        if (request.SecondsOffTheClock is > SecondsThatClocksMayDiffer and var off)
            request.Reply.Add(
                MetaMessageResponseID.ResponseTimeSync,
                new { TimeDiff = (int)Math.Min(off, SlowestUsefulProbe) } // a slower probe would make it worse
            );
        if (!request.Type.EndsWith('Q'))
            return AnswerOnce(request, handler, player, session with { LastDigest = digest });
        handler(player, request); // a quick reply isn't kept, so it must not carry changes to the player
        return request.Reply.ToJson();
    }

    byte[] AnswerOnce(Request request, Action<Player, Request> handler, Player player, Session session)
    {
        player.Record.Notes.LastSeen = request.Now;
        FairShares.Note(player, request);
        player.BringBackTimesAhead();
        player.CompleteDueUpgrades();
        if (request.IsClockTrusted)
            Leagues.EndSeason(player, request);
        handler(player, request);
        player.SaveAndTell();
        if (session.HotVersion != tables.HotVersion && request.Type != AccountRequests.HotTweakRequest)
            request.Reply.Add(MetaMessageResponseID.ResponseNewHotTweaks);
        var reply = request.Reply.ToJson();
        request.Store.Advance(session with { HotVersion = tables.HotVersion }, reply);
        return reply;
    }
}
