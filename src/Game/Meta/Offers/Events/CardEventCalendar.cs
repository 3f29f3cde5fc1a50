using Cycles = System.Collections.Generic.SortedList<
    System.DateTime,
    System.Collections.Generic.List<CardEventScheduleItem>
>;
using EventDetails = CardEventManager.EventDetails;

/// <summary>
/// Works out which card events run at a given time; the server asks it too. A group's entries with the same start
/// are a cycle, which repeats until a later one of that group begins.
/// </summary>
public sealed class CardEventCalendar
{
    readonly Dictionary<string, CardEventItem> events = [];
    readonly OrderedDictionary<string, Cycles> groups = [];

    public void Define(List<CardEventItem> definitions)
    {
        events.Clear();
        foreach (var definition in definitions)
            events[definition.friendlyID] = definition;
    }

    public void Schedule(List<CardEventScheduleItem> entries)
    {
        groups.Clear();
        foreach (var entry in entries)
        {
            if (entry.StartDate() is not { Time: var start })
            {
                Log.Error(
                    $"[EVENTS] {entry.friendlyID} is left out: \"{entry.startDate}\", {entry.startTime} h is no start"
                );
                continue;
            }
            groups.TryAdd(entry.groupName, []);
            var cycles = groups[entry.groupName];
            cycles.TryAdd(start, []);
            cycles[start].Add(entry);
        }
    }

    public List<EventDetails> Running(DateTime now) =>
        [.. groups.Keys.Select(group => Running(group, now)).OfType<EventDetails>()];

    public EventDetails? Running(string groupName, DateTime now)
    {
        var (start, cycle) = groups.GetValueOrDefault(groupName)?.LastOrDefault(each => each.Key <= now) ?? default;
        var length = cycle?.Sum(static entry => entry.TotalMinutes() * TimeSpan.TicksPerMinute) ?? 0;
        if (cycle == null || length <= 0)
            return null;
        var end = now.AddTicks(-((now - start).Ticks % length));
        foreach (var entry in cycle)
        {
            end = end.AddMinutes(entry.TotalMinutes());
            if (end >= now)
                return events.TryGetValue(entry.friendlyID, out var definition)
                    ? new(groupName, definition, entry.TotalMinutes(), end)
                    : null;
        }
        return null;
    }

    /// <summary>Whether the group has a single entry, which then follows itself for ever.</summary>
    public bool NeverChanges(string groupName) => groups.GetValueOrDefault(groupName)?.Values is [[_]];
}
