namespace Vaskel.GameServer;

/// <summary>The arenas, and which of them is open.</summary>
sealed class ArenaTable
{
    /// <summary>A player who has seen an arena open may still start in it a little later.</summary>
    static readonly TimeSpan Grace = TimeSpan.FromMinutes(5);

    readonly MatchSchedule schedule = new();

    public ArenaTable(Tables tables)
    {
        schedule.AddMatchDefinitions(tables.Rows<ArenaMatchDefinition>(DataFiles.Arenas));
        schedule.AddMatchScheduleItems(tables.Rows<MatchScheduleItem>(DataFiles.ArenaSchedule));
    }

    /// <summary>The first match that ever runs there.</summary>
    public ArenaMatchDefinition? Find(string mission, string stage) =>
        schedule.AllMatches().FirstOrDefault(match => match.missionUID == mission && match.missionStage == stage)
        as ArenaMatchDefinition;

    /// <summary>The match that runs there now; null while the arena is closed.</summary>
    public ArenaMatchDefinition? Open(string mission, string stage, DateTime now)
    {
        foreach (var time in (DateTime[])[now, now - Grace])
        {
            if (
                schedule.ScheduledMatch(time) is ArenaMatchDefinition open
                && (open.missionUID, open.missionStage) == (mission, stage)
            )
                return open;
        }
        return null;
    }
}
