namespace Vaskel.GameServer;

/// <summary>The kinds of duel. A request names one by the place of its region and the bits of its mode.</summary>
sealed class DuelTable
{
    readonly Dictionary<(int Map, int Mode), PVPMatchDefinition> kinds = [];

    public DuelTable(Tables tables)
    {
        foreach (var kind in tables.Rows<PVPMatchDefinition>(DataFiles.Duels))
        {
            var region = tables.Campaign.Regions.FindIndex(region => region.regionID == kind.missionRegion);
            if (!kinds.TryAdd((PVPMatchDefinition.MapOf(region), kind.MatchModes), kind))
                throw new ServerStartException($"No request can tell the duel {kind.friendlyID} from another");
        }
    }

    public PVPMatchDefinition? Find(int map, int mode) => kinds.GetValueOrDefault((map, mode));
}
