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

    volatile Reading? latest; // null until the first request

    public async ValueTask<bool> CanBeTrusted(DateTime now) =>
        latest?.Covers(now) == true || await database.Run(store => Check(store, now));

    bool Check(Store store, DateTime now)
    {
        var trial = store.DoubtedSince;
        var isUsual = IsSoonAfter(store.LastTime, now);
        var keepsTime = latest?.LeadsTo(now) ?? (trial == null ? isUsual : GoesOn(trial, now));
        var isTrusted = trial == null ? keepsTime : isUsual || (keepsTime && now - trial >= Trial);
        if (isTrusted)
            (store.LastTime, store.DoubtedSince) = (now, null);
        else if (trial == null || !keepsTime)
            Doubt(store, now);
        latest = new Reading(now, isTrusted);
        return isTrusted;
    }

    void Doubt(Store store, DateTime now)
    {
        if (latest != null || now < store.LastTime)
            Log.Warning(
                $"[SERVER] The last request came at {store.LastTime:u}, and now the clock says {now:u}. "
                    + $"No season ends until it has kept to that for {Trial.TotalMinutes} minutes"
            );
        store.DoubtedSince = now;
    }

    /// <summary>Whether the server was only restarted, or started for the first time.</summary>
    static bool IsSoonAfter(DateTime? last, DateTime now) =>
        last == null || (now >= last - LargestDrift && now <= last + BetweenNotes + LargestDrift);

    /// <summary>The game's own server seldom runs for long, so a trial can go on from one start to the next.</summary>
    static bool GoesOn(DateTime? trial, DateTime now) => trial != null && now >= trial && now <= trial + LongestPause;

    /// <summary>What the clock said, and when it said so by a counter that nobody can set.</summary>
    sealed class Reading(DateTime said, bool isTrusted)
    {
        readonly long count = WallClock.Provider.GetTimestamp();

        /// <summary>Whether a request comes so soon after this that the clock needn't be checked again.</summary>
        public bool Covers(DateTime now) => isTrusted && now >= said && now < said + BetweenNotes;

        /// <summary>Whether the clock has advanced since then by as much time as has passed.</summary>
        public bool LeadsTo(DateTime now) =>
            (now - said - WallClock.Provider.GetElapsedTime(count)).Duration() <= LargestDrift;
    }
}
