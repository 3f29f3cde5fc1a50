/// <summary>Duels and arenas have their mission, their place in a schedule, and opponents who can be beaten.</summary>
sealed class MatchesCanBePlayed : TableRule
{
    /// <summary>
    /// Duels and arenas go through the same checks, each with its own schedule. Only arenas have
    /// the ranges of made-up results, where equal bounds are allowed. The list is complete when
    /// Check returns.
    /// </summary>
    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var arenas = tables.Served.Rows<ArenaMatchDefinition>(DataFiles.Arenas);
        return
        [
            .. Faults(DataFiles.Duels, tables.Duels, DataFiles.DuelSchedule, tables),
            .. Faults(DataFiles.Arenas, arenas, DataFiles.ArenaSchedule, tables),
            .. from arena in arenas
            from range in new (string Name, int Least, int Most)[]
            {
                ("fakeScore", arena.fakeScoreMin, arena.fakeScoreMax),
                ("fakeKills", arena.fakeKillsMin, arena.fakeKillsMax),
                ("fakeDeaths", arena.fakeDeathsMin, arena.fakeDeathsMax),
            }
            where range.Most < range.Least
            select Odd($"{DataFiles.Arenas}: {arena.friendlyID} has a {range.Name}Max below its {range.Name}Min"),
            .. Leagues(tables),
        ];
    }

    /// <summary>
    /// Generic because a List of a derived type is no List of MatchDefinition, and duels and arenas
    /// come in lists of their own types.
    /// </summary>
    static IEnumerable<TableFault> Faults<T>(string table, List<T> matches, string schedule, TableContents tables)
        where T : MatchDefinition
    {
        foreach (var match in matches)
        {
            // The mission is looked up only if the region exists, so a match gets at most one
            // finding here.
            if (!tables.Regions.Exists(region => region.regionID == match.missionRegion))
                yield return Grave($"{table}: {match.friendlyID}: there is no region \"{match.missionRegion}\"");
            else if (!tables.HasMission(match.missionUID, match.missionStage))
                yield return Grave(
                    $"{table}: {match.friendlyID}: there is no mission \"{match.missionUID} {match.missionStage}\""
                );
        }
        foreach (var slot in tables.Served.Rows<MatchScheduleItem>(schedule))
        {
            // The schedule refers to matches by friendlyID. A slot can have both findings, since
            // this test and the next are independent.
            if (!matches.Exists(match => match.friendlyID == slot.matchFID))
                yield return Odd($"{schedule}: there is no match \"{slot.matchFID}\", so none is open in its turn");
            if (slot.StartFault() != null || slot.TotalMinutes() <= 0)
                yield return Odd($"{schedule}: the turn of {slot.matchFID} lacks its start or its length");
        }
    }

    /// <summary>
    /// Expects the leagues in ascending order, beginning at 0 trophies, and compares each with the
    /// end of the one before it. Rows in another order are reported as gaps and overlaps.
    /// </summary>
    static IEnumerable<TableFault> Leagues(TableContents tables)
    {
        // The lowest number of trophies that no league has covered so far.
        var next = 0;
        foreach (var league in tables.Served.Rows<LeagueManager.SSLeagueInfo>(DataFiles.Leagues))
        {
            // If the league before ends at 99, next is 100. A demotion of 120 then leaves 100 to
            // 119 without a league, and one of 90 puts 90 to 99 in two.
            if (league.demotion > next)
                yield return Odd(
                    $"{DataFiles.Leagues}: nobody with {next} to {league.demotion - 1} trophies has a league"
                );
            else if (league.demotion < next)
                yield return Odd(
                    $"{DataFiles.Leagues}: with {league.demotion} to {next - 1} trophies, one is in two leagues"
                );
            // Both bounds belong to the league, hence the 1. A promotion of -1 means that the
            // league has no upper end, so a row after it is reported as an overlap.
            next = league.promotion == -1 ? int.MaxValue : league.promotion + 1;
        }
    }
}
