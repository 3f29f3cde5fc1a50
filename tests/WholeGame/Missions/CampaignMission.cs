/*
 * Lists the campaign's missions by joining each region to the rows of its own JSON table. The rows
 * are read once, when the type is initialised, and All and Arenas are filtered from them, so the
 * lists share the same records in the tables' order. WeaponType relies on that order, and Named
 * looks up in All the short name that NameOf builds.
 */
using Vaskel.Content;

namespace Vaskel.Tests;

/// <summary>A mission as the campaign's tables have it.</summary>
sealed record CampaignMission(MetaCampaignData Region, MetaMissionData Row)
{
    /// <summary>
    /// Static initialisers run from top to bottom, so this must stay above All and Arenas, which
    /// filter it.
    /// </summary>
    static readonly List<CampaignMission> rows =
    [
        .. from region in DataTable.Read<MetaCampaignData>(TableFiles.Read(MissionManager.CampaignFile))
        from row in new RegionSheet(RowsOf(region), region, nameof(MetaMissionData.costs)).Rows
        select new CampaignMission(region, row),
    ];

    public static IReadOnlyList<CampaignMission> All { get; } =
        rows.FindAll(static mission =>
            mission.Row.MissionType is not (MissionManager.arenaMissionType or MissionManager.pvpMissionType)
        );

    public static IReadOnlyList<CampaignMission> Arenas { get; } =
        rows.FindAll(static mission => mission.Row.MissionType == MissionManager.arenaMissionType);

    /// <summary>Its region and scenario, shortened: "SHP/sr1".</summary>
    public string Name => NameOf(Region.regionID!, Row);

    /// <summary>The last that a row up to its own names.</summary>
    public string WeaponType =>
        rows.TakeWhile(other => other != this)
            .Append(this)
            .SelectMany(other => other.Row.minWeaponSpecSL3 ?? [])
            .Last(line => line.StartsWith("Type:", StringComparison.Ordinal))["Type:".Length..];

    public static CampaignMission Named(string name) =>
        All.FirstOrDefault(mission => mission.Name == name) ?? throw new ArgumentException($"No mission is {name}");

    /// <summary>
    /// Cuts by length without checking the prefixes: "RegionSHP" and "sc_sr1" give "SHP/sr1".
    /// </summary>
    public static string NameOf(string region, MetaMissionData row) =>
        $"{region["Region".Length..]}/{row.MissionScenario["sc_".Length..]}";

    static List<MetaMissionData> RowsOf(MetaCampaignData region) =>
        DataTable.Read<MetaMissionData>(TableFiles.Read($"{region.regionID}.JSON"));
}
