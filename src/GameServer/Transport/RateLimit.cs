namespace Vaskel.GameServer;

/// <summary>Counts how often each player or address did something this hour. One thread uses it at a time.</summary>
sealed class RateLimit(int mostInAnHour)
{
    readonly Dictionary<string, int> counts = [];
    long hour;

    /// <param name="who">A player or a network address.</param>
    public bool IsUsedUp(string who, DateTime now)
    {
        var present = now.Ticks / TimeSpan.TicksPerHour;
        if (present != hour)
            counts.Clear();
        hour = present;
        return counts.GetValueOrDefault(who) >= mostInAnHour;
    }

    /// <summary>Lets somebody begin the hour anew.</summary>
    public void Forget(string who) => counts.Remove(who);

    public void Count(string who) => counts[who] = counts.GetValueOrDefault(who) + 1;
}
