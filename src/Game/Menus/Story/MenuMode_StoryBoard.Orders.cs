// Stories about a region's boss, which end by pointing at the missions to play.
public sealed partial class MenuMode_StoryBoard
{
    public const string OrdersFaction = "-1";

    /// <summary>The orders that have come by themselves since the program started, by player.</summary>
    static readonly HashSet<(string? Player, string Orders)> doneBossOrders = [];

    static (string RegionID, string MissionType) newOrders = ("", "");

    public static void SetNewOrders(string regionID, string missionType) => newOrders = (regionID, missionType);

    public static void ShowOrders(string regionID, MissionCriteria.NextBoss boss)
    {
        SetStory(boss.Orders, StoryType.NewOrders, boss.Image);
        SetNewOrders(regionID, boss.UnlockMissionType);
        MenuController.TransitionToMode(MenuController.MenuModes.storyBoard);
    }

    /// <summary>After a boss, tells about the next one.</summary>
    /// <returns>Whether it has gone to the story board.</returns>
    public static bool CheckNewOrders(MissionInstance? mission) =>
        mission?.MissionType == MissionManager.bossMissionType
        && CheckNewOrdersForRegion(MissionManager.Instance.ProfileRegion(MissionManager.rifleMissionType));

    /// <summary>Tells, once, about a boss who isn't open yet.</summary>
    public static bool CheckNewOrdersForRegion(string regionID)
    {
        if (
            MissionCriteria.FindNextBoss(regionID, useRoundImage: false)
                is not { Orders.Length: > 0, UnlockMissionCount: > 0 } boss
            || !doneBossOrders.Add((ProfileManager.Instance.InviteID(), boss.Orders))
        )
            return false;
        ShowOrders(regionID, boss);
        return true;
    }

    static void FollowOrders()
    {
        MenuMode_MissionSelect.MissionSelection.PointAtNewest(newOrders.RegionID, newOrders.MissionType);
        LeaveForMissions();
    }
}
