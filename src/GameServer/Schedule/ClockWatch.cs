namespace Vaskel.GameServer;

/// <summary>
/// Notices when the machine's clock jumps, as it does on a machine that has yet to fetch the time. Whatever a wrong
/// date would do for good, such as ending a season, waits until the clock has kept to its new time for a while. That
/// includes each start, since nobody knows what the clock did meanwhile.
/// </summary>
sealed class ClockWatch(Database database)
{
    static readonly TimeSpan LargestDrift = TimeSpan.FromHours(1);
    static readonly TimeSpan Trial = TimeSpan.FromMinutes(10);
    static readonly TimeSpan BetweenNotes = TimeSpan.FromHours(1);
    static readonly TimeSpan LongestPause = TimeSpan.FromDays(35); // after a longer one, a trial begins anew

    long noted; // the last time that was written to the database, in ticks

    // Only the database's thread uses these.
    Moment? trusted;
    Moment? doubted;

    public async ValueTask<bool> CanBeTrusted(DateTime now)
    {
        var sinceNoted = now.Ticks - Volatile.Read(ref noted);
        return (sinceNoted >= 0 && sinceNoted < BetweenNotes.Ticks) || await database.Run(store => Check(store, now));
    }

    bool Check(Store store, DateTime now)
    {
        if (!(trusted?.LeadsTo(now) ?? IsSoonAfter(store.LastTime, now)))
        {
            if (!(doubted?.LeadsTo(now) ?? GoesOn(store.DoubtedSince, now)))
                Doubt(store, now);
            doubted ??= new Moment(now);
            if (now - store.DoubtedSince < Trial)
                return false;
        }
        (store.LastTime, store.DoubtedSince) = (now, null);
        (trusted, doubted) = (new Moment(now), null);
        Volatile.Write(ref noted, now.Ticks);
        return true;
    }

    void Doubt(Store store, DateTime now)
    {
        if (trusted != null || now < store.LastTime)
            Log.Warning(
                $"[SERVER] The last request came at {store.LastTime:u}, and now the clock says {now:u}. "
                    + $"No season ends until it has kept to that for {Trial.TotalMinutes} minutes"
            );
        store.DoubtedSince = now;
        doubted = new Moment(now);
        Volatile.Write(ref noted, 0); // the next request ends the doubt if the clock is right again
    }

    /// <summary>Whether the server was only restarted, or started for the first time.</summary>
    static bool IsSoonAfter(DateTime? last, DateTime now) =>
        last == null || (now >= last - LargestDrift && now <= last + BetweenNotes + LargestDrift);

    /// <summary>The game's own server seldom runs for long, so a trial can go on from one start to the next.</summary>
    static bool GoesOn(DateTime? trial, DateTime now) => trial != null && now >= trial && now <= trial + LongestPause;

    /// <summary>What the clock said, and when it said so by a counter that nobody can set.</summary>
    sealed class Moment(DateTime said)
    {
        readonly long count = WallClock.Provider.GetTimestamp();

        /// <summary>Whether the clock has advanced since then by as much time as has passed.</summary>
        public bool LeadsTo(DateTime now) =>
            (now - said - WallClock.Provider.GetElapsedTime(count)).Duration() <= LargestDrift;
    }
}
