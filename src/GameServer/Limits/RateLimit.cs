namespace Vaskel.GameServer;

/// <summary>Counts how often each player or address did something in this hour or day. One thread uses it at a time.</summary>
/// <param name="period">An hour, unless it says otherwise.</param>
sealed class RateLimit(int most, TimeSpan? period = null)
{
    readonly long length = (period ?? TimeSpan.FromHours(1)).Ticks;
    readonly Dictionary<string, int> counts = [];
    long current;

    /// <param name="who">A player or a network address.</param>
    public bool IsUsedUp(string who, DateTime now)
    {
        var present = now.Ticks / length;
        if (present != current)
            counts.Clear();
        current = present;
        return counts.GetValueOrDefault(who) >= most;
    }

    /// <summary>Lets somebody begin anew.</summary>
    public void Forget(string who) => counts.Remove(who);

    public void Count(string who) => counts[who] = counts.GetValueOrDefault(who) + 1;
}
