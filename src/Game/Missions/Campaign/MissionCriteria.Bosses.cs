using System.Text.RegularExpressions;

// Finds the region's next boss, and what the player has to do first.
public static partial class MissionCriteria
{
    /// <summary>A condition such as "mission2C726305_5>0": the set's missions up to that stage must be won.</summary>
    const string UnlockedBySet = @"^mission(?<set>[^_]*)_(?<stage>\d+)";

    /// <summary>The first untouched boss who is open, or opens after some missions; null if there is none.</summary>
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

    /// <summary>How many missions of which type a condition still requires; null if it requires other things.</summary>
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
        /// <summary>A text key, for an unlocked boss.</summary>
        public string UnlockMsg { get; init; } = "";

        /// <summary>For a locked boss: the type of the missions that still have to be won.</summary>
        public string UnlockMissionType { get; init; } = "";
        public int UnlockMissionCount { get; init; }
    }
}
