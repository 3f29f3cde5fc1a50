namespace Vaskel.GameServer;

/// <summary>The arenas, and which of them is open.</summary>
sealed class ArenaTable
{
    /// <summary>A player who has seen an arena open may still start in it a little later.</summary>
    static readonly TimeSpan Grace = TimeSpan.FromMinutes(5);

    readonly MatchSchedule schedule = new();
    readonly int dearestEnemy; // in points
    readonly float longestSpree; // what it multiplies points by

    public ArenaTable(Tables tables)
    {
        dearestEnemy = tables
            .Rows<EnemyScoringData>(MissionManager.EnemyScoringFile)
            .Select(static row => row.killScore)
            .Append(0)
            .Max();
        longestSpree = tables
            .Rows<KillingSpreeData>(MissionManager.KillingSpreeFile)
            .Select(static tier => tier.scoreMultiplier)
            .Append(1)
            .Max();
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

    /// <summary>The points for one kill that earns every bonus there is.</summary>
    public int MostForAKill(MetaConsts consts, LoadoutBuffs buffs)
    {
        int[] zones =
        [
            Buffed(consts.arenaModeScoreBonusHeadshot, BuffManager.ArenaHeadshotPointsHash),
            consts.arenaModeScoreBonusBodyshot,
            consts.arenaModeScoreBonusArmshot,
            consts.arenaModeScoreBonusLegshot,
        ];
        int[] parts =
        [
            dearestEnemy,
            zones.Max(),
            consts.arenaModeScoreBonusFastKill,
            consts.arenaModeScoreBonusLongDistanceKill,
            Buffed(consts.arenaMultiKillBonuses.Append(0).Max(), BuffManager.ArenaMultikillPointsHash),
        ];
        return parts.Sum(points => (int)MathF.Ceiling(Math.Max(points, 0) * longestSpree));

        int Buffed(int points, int statistic) => (int)MathF.Ceiling(buffs.Most(points, statistic));
    }
}
