using System.Text.RegularExpressions;

// Who is next at the top of a region, and what stands in the way.
public static partial class MissionCriteria
{
    /// <summary>A condition such as "mission2C726305_5>0": the missions of that set have to be won, up to the stage of that name.</summary>
    const string UnlockedBySet = @"^mission(?<set>[^_]*)_(?<stage>\d+)";

    /// <summary>The first boss who is untouched and open, or behind a number of missions; none if there is no such boss.</summary>
    public static NextBoss? FindNextBoss(string regionID, bool useRoundImage)
    {
        var missions = MissionManager.Instance;
        foreach (var set in missions.MissionSetIDs(regionID) ?? [])
        {
            var stages = missions.MissionIDs(regionID, set)!;
            foreach (var row in stages.Select(stage => missions.MissionData(regionID, set, stage)!).Where(IsBossAhead))
            {
                var image = useRoundImage ? row.storyBossImageRound : row.storyBossImage;
                var boss = new NextBoss(TextManager.Msg(row.storyBossName!), row.orders ?? "", image ?? "");
                var found = ProfileManager.Instance.EvaluateExpressionBool(row.showCriteria)
                    ? Opened(boss, row)
                    : Locked(boss, row.showCriteria!, regionID);
                if (found != null)
                    return found;
            }
        }
        return null;
    }

    /// <summary>How many missions of which type a condition still asks for; none for one that asks for something else.</summary>
    public static (string MissionType, int Missing)? GateOf(string regionID, string? condition)
    {
        var missions = MissionManager.Instance;
        var match = Regex.Match(condition ?? "", UnlockedBySet);
        var (set, stages) = (match.Groups["set"].Value, missions.MissionIDs(regionID, match.Groups["set"].Value));
        var last = stages?.IndexOf(match.Groups["stage"].Value) ?? -1;
        if (last < 0)
            return null;
        var rows = stages!.Take(last + 1).Select(stage => missions.MissionData(regionID, set, stage)!).ToList();
        return (rows[0].MissionType, rows.Count(static row => !row.GetObjectiveState(0)));
    }

    static bool IsBossAhead(MetaMissionData row) =>
        row is { MissionType: MissionManager.bossMissionType, showCriteria.Length: > 0, storyBossName.Length: > 0 }
        && !row.GetObjectiveState(0);

    static NextBoss? Opened(NextBoss boss, MetaMissionData row) =>
        row.GetObjectiveState(1) || row.GetObjectiveState(2) ? null : boss with { UnlockMsg = row.storyUnlock ?? "" };

    static NextBoss? Locked(NextBoss boss, string condition, string regionID) =>
        GateOf(regionID, condition) is { } gate
            ? boss with
            {
                UnlockMissionType = gate.MissionType,
                UnlockMissionCount = gate.Missing,
            }
            : null;

    /// <param name="Name">In the player's language.</param>
    /// <param name="Orders">A text key.</param>
    public sealed record NextBoss(string Name, string Orders, string Image)
    {
        /// <summary>A text key, for a boss who is open.</summary>
        public string UnlockMsg { get; init; } = "";

        /// <summary>For a boss who is not open yet: so many missions of this type are still to be won.</summary>
        public string UnlockMissionType { get; init; } = "";
        public int UnlockMissionCount { get; init; }
    }
}
