/// <summary>A mission stops the campaign if its level or scenario is missing, or nobody can pay or unlock it.</summary>
sealed class MissionsCanBePlayed : TableRule
{
    /// <summary>
    /// Other rules use this too, so that findings about the same mission name it alike.
    /// </summary>
    public static string PlaceOf(MetaCampaignData region, MetaMissionData mission) =>
        $"{region.regionID}.JSON: {mission.UID} {mission.missionID}";

    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var levels = tables
            .Served.Rows<LevelDefinitionData>(LevelData.FileName)
            .Select(static level => level.groupID)
            .ToHashSet();
        // Remembers for each UID the region in which it came first.
        var regionOf = new Dictionary<string, MetaCampaignData>();
        foreach (var (region, mission) in tables.Missions)
        {
            var place = PlaceOf(region, mission);
            // TryAdd is true only for the first mission with a UID, so the finding comes once and
            // not for each stage. It must also run before the next test, which reads the entry it
            // makes.
            if (regionOf.TryAdd(mission.UID!, region) && mission.UID!.Contains('_'))
                yield return Odd($"{place}: the key has a \"_\", so no condition can name it");
            // The first region counts as the right one, and each mission with the same UID
            // elsewhere is reported.
            if (regionOf[mission.UID!] != region)
                yield return Grave($"{place}: the mission is in two regions");
            if (mission.MissionType == MissionManager.unknownMissionType)
                yield return Odd($"{place}: the campaign doesn't name the key, so nobody sees the mission");
            // A missing missionScene is treated as an empty name.
            if (!levels.Contains(mission.missionScene ?? ""))
                yield return Grave($"{place}: the missionScene \"{mission.missionScene}\" is no level");
            if (tables.ScenarioOf(region, mission).Length == 0)
                yield return Grave($"{place}: the scenario \"{mission.MissionScenario}\" isn't served");
            // Without showCriteria there is no condition to read.
            if (mission.showCriteria is { Length: > 0 } condition && Conditions.Fault(condition, tables) is { } fault)
                yield return Grave($"{place}: {fault}");
            foreach (var cost in (mission.costs ?? []).Concat(mission.costsb ?? []))
            {
                // With a produceCap of 10, a cost of 10 passes and one of 12 is reported. The cap
                // counts only for commodities with a produceFID. A cost that can't be parsed is
                // passed over here.
                if (
                    CommodityText.TryParse(cost, out var name, out var amount)
                    && tables.Card(name) is { produceFID.Length: > 0, produceCap: var most }
                    && amount > most
                )
                    yield return Grave($"{place}: it costs {amount} {name}, and nobody gets more than {most}");
            }
        }
    }
}
