namespace Vaskel.GameServer;

/// <summary>Counts how often each sender has done something in this hour. Only the database's thread uses it.</summary>
sealed class RateLimit(int mostInAnHour)
{
    readonly Dictionary<string, int> counts = [];
    long hour;

    public void RefuseIfUsedUp(Request request)
    {
        var present = request.Now.Ticks / TimeSpan.TicksPerHour;
        if (present != hour)
            counts.Clear();
        hour = present;
        Refusal.Unless(counts.GetValueOrDefault(request.Sender) < mostInAnHour, "Too many attempts");
    }

    public void Count(Request request) => counts[request.Sender] = counts.GetValueOrDefault(request.Sender) + 1;
}
