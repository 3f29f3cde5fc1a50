/// <summary>Keeps the schedules of duels and of arenas.</summary>
public sealed class MatchScheduleManager : MonoSingletonAuto<MatchScheduleManager>
{
    /// <summary>
    /// One schedule for each context, made when something is first added to it. The lookups make
    /// none, so they return null for a context that has had no additions.
    /// </summary>
    readonly Dictionary<string, MatchSchedule> schedules = [];

    public void AddMatchDefinitions(string context, IReadOnlyList<MatchDefinition> definitions) =>
        Schedule(context).AddMatchDefinitions(definitions);

    public void AddMatchScheduleItems(string context, IEnumerable<MatchScheduleItem> items) =>
        Schedule(context).AddMatchScheduleItems(items);

    public MatchSchedule? GetMatchScheduleEntry(string context) => schedules.GetValueOrDefault(context);

    public IReadOnlyList<MatchDefinition>? AllMatches(string context) => GetMatchScheduleEntry(context)?.AllMatches();

    public MatchDefinition? GetMatchDefinition(string context, string friendlyID) =>
        GetMatchScheduleEntry(context)?.GetMatchDefinition(friendlyID);

    /// <summary>Notes which match a developer wants to play, and returns it.</summary>
    public MatchDefinition? SetScheduledMatchOverride(string context, string friendlyID)
    {
        // The choice is kept even if no definition has that ID, and null is then returned. It
        // replaces the scheduled match only while the definition's own PutOnOffer time runs, which
        // this call doesn't start.
        GetMatchScheduleEntry(context)?.SetScheduledMatchOverride(friendlyID);
        return GetMatchDefinition(context, friendlyID);
    }

    /// <summary>The match that is on offer now.</summary>
    public MatchDefinition? ScheduledMatch(string context) =>
        GetMatchScheduleEntry(context)?.ScheduledMatch(ProfileManager.Instance.GetServerTime());

    /// <summary>
    /// Makes the schedule on demand, so definitions and slots can be added in either order.
    /// </summary>
    MatchSchedule Schedule(string context) =>
        schedules.TryGetValue(context, out var schedule) ? schedule : schedules[context] = new();
}
