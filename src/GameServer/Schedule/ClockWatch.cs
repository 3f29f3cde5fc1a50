namespace Vaskel.GameServer;

/// <summary>
/// Notices when the machine's clock jumps, as on one without a battery that has yet to ask for the time. What a wrong date
/// would do for good, such as ending a season, waits until the clock has kept to its new time for a while.
/// </summary>
sealed class ClockWatch(Database database)
{
    static readonly TimeSpan LongestPause = TimeSpan.FromDays(35); // in which nobody has played
    static readonly TimeSpan LargestCorrection = TimeSpan.FromDays(1); // back
    static readonly TimeSpan Trial = TimeSpan.FromMinutes(10);
    static readonly TimeSpan BetweenNotes = TimeSpan.FromHours(1);

    long noted; // the last time that is in the database, in ticks

    public async ValueTask<bool> CanBeTrusted(DateTime now)
    {
        var sinceNoted = now.Ticks - Volatile.Read(ref noted);
        return (sinceNoted >= 0 && sinceNoted < BetweenNotes.Ticks) || await database.Run(store => Check(store, now));
    }

    bool Check(Store store, DateTime now)
    {
        if (!Follows(now, store.LastTime))
        {
            if (store.DoubtedSince is not { } since || !Follows(now, since))
            {
                Log.Warning(
                    $"[SERVER] The last request came at {store.LastTime:u}, and now the clock says {now:u}. "
                        + $"No season ends until it has kept to that for {Trial.TotalMinutes} minutes"
                );
                store.DoubtedSince = now;
                return false;
            }
            if (now - since < Trial)
                return false;
        }
        (store.LastTime, store.DoubtedSince) = (now, null);
        Volatile.Write(ref noted, now.Ticks);
        return true;
    }

    static bool Follows(DateTime time, DateTime? last) =>
        last == null || (time >= last - LargestCorrection && time <= last + LongestPause);
}
