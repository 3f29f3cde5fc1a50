/// <summary>Which match of its definitions is on offer, and until when.</summary>
public sealed class MatchSchedule
{
    MatchDefinition[] definitions = [];
    List<MatchScheduleItem> slots = [];
    DateTime start;

    public void AddMatchDefinitions(IReadOnlyList<MatchDefinition> matchDefinitions) =>
        definitions = [.. matchDefinitions];

    public void AddMatchScheduleItems(IEnumerable<MatchScheduleItem> items)
    {
        // Of the groups that have begun, only the one that began first counts.
        var first = items
            .Where(HasStart)
            .GroupBy(static item => item.StartDate().Time)
            .MinBy(static group => group.Key);
        (start, slots) = (first?.Key ?? default, first?.ToList() ?? []);
    }

    /// <summary>
    /// The match that a developer has chosen. It replaces the scheduled one until its time is over or the tables are
    /// loaded again.
    /// </summary>
    public string ScheduledMatchOverride { get; private set; } = "";

    public void SetScheduledMatchOverride(string friendlyID) => ScheduledMatchOverride = friendlyID;

    public IReadOnlyList<MatchDefinition> AllMatches() => definitions;

    public MatchDefinition? GetMatchDefinition(string friendlyID)
    {
        foreach (var definition in definitions)
        {
            if (definition.friendlyID == friendlyID)
                return definition;
        }
        return null;
    }

    /// <summary>The match on offer, which also learns the start and end of its offer.</summary>
    public MatchDefinition? ScheduledMatch(DateTime now)
    {
        if (GetMatchDefinition(ScheduledMatchOverride) is { } chosen && chosen.IsPutOnOffer(now))
            return chosen;
        var cycle = 0;
        foreach (var slot in slots)
            cycle += slot.TotalMinutes() * 60;
        if (cycle <= 0 || now < start)
            return null;

        // The last second of a slot still belongs to it.
        var elapsed = (long)(now - start).TotalSeconds;
        var left = elapsed % cycle;
        foreach (var slot in slots)
        {
            left -= slot.TotalMinutes() * 60;
            if (left > 0)
                continue;
            var match = GetMatchDefinition(slot.matchFID);
            match?.SetOffer(start.AddSeconds(elapsed - left), TimeSpan.FromMinutes(slot.TotalMinutes()));
            return match;
        }
        return null;
    }

    static bool HasStart(MatchScheduleItem item)
    {
        if (item.StartFault() is not { } fault)
            return true;
        Log.Error($"The schedule's slot of {item.matchFID} has no start and is left out: {fault}");
        return false;
    }
}
