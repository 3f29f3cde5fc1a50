namespace Vaskel.GameServer;

/// <summary>
/// Runs the jobs that fall due with time. A server is often off, so each job runs before the first request after it
/// falls due, and once per period, however long nobody has asked.
/// </summary>
sealed class DueJobs(Tables tables, Database database)
{
    readonly Job[] jobs =
    [
        new("seasons", static now => now.Date, Seasons.EndThoseThatAreOver),
        new("arenas", static now => now.Date, ArenaRequests.ForgetOldRuns),
    ];

    /// <summary>Each job happens wholly or not at all. If one fails, the next request tries it again.</summary>
    public async Task Run(DateTime now)
    {
        foreach (var job in jobs)
        {
            var period = job.PeriodOf(now);
            if (period.Ticks == Volatile.Read(ref job.LastPeriod))
                continue;
            try
            {
                await database.Run(store => RunOnce(job, store, period, now));
                Volatile.Write(ref job.LastPeriod, period.Ticks);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    bool RunOnce(Job job, Store store, DateTime period, DateTime now)
    {
        var isDue = store.BeginPeriod(job.Name, period);
        if (isDue)
            job.Work(store, tables, now);
        return isDue;
    }

    /// <param name="name">The database knows the job by this name.</param>
    /// <param name="periodOf">Returns the start of the period that contains a time.</param>
    sealed class Job(string name, Func<DateTime, DateTime> periodOf, Action<Store, Tables, DateTime> work)
    {
        public long LastPeriod; // the last period in which the job ran, as ticks

        public string Name => name;

        public Func<DateTime, DateTime> PeriodOf => periodOf;

        public Action<Store, Tables, DateTime> Work => work;
    }
}
