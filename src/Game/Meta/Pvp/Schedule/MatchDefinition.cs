/// <summary>A kind of match that a schedule puts on offer.</summary>
public abstract class MatchDefinition
{
    public string friendlyID = "";
    public string matchModes = ""; // keywords that depend on the kind of match
    public string missionRegion = "";
    public string missionUID = "";
    public string missionStage = "";
    public string mapTitle = ""; // a text key; without one it has its mission's title
    public string iconPath = ""; // of its picture's material
    public int autoTagTime; // seconds into a duel's round until the opponents are marked
    public int roundTime; // seconds that a duel's round lasts at most

    static readonly TimeSpan OverriddenTime = TimeSpan.FromMinutes(90);
    static readonly TimeSpan UnscheduledTime = TimeSpan.FromMinutes(30);

    ServerTime? start;
    ServerTime? end;
    bool isPutOnOffer;

    string MissionText => $"TX_MISSION_{missionRegion}_{missionUID}_{missionStage}";

    public string ResolvedMapTitle() => TextManager.Msg(mapTitle.Length > 0 ? mapTitle : $"{MissionText}_Title");

    public string ResolvedMapInfo() => TextManager.Msg($"{MissionText}_Info");

    public string ResolvedMapRegion() => TextManager.Msg($"TX_MISSION_{missionRegion}_Location");

    /// <summary>When the schedule last put it on offer; if it never did, when this was first asked.</summary>
    public ServerTime ResolvedScheduleStartTime() => start ??= new(WallClock.UtcNow);

    /// <summary>When that offer ends.</summary>
    public ServerTime ResolvedScheduleEndTime() => end ??= new(WallClock.UtcNow + UnscheduledTime);

    /// <summary>Leaves a developer the time to play it, whatever the schedule says.</summary>
    internal void PutOnOffer(bool fromNow)
    {
        var now = WallClock.UtcNow;
        (end, isPutOnOffer) = (new(now + OverriddenTime), true);
        if (fromNow)
            start = new(now);
    }

    /// <summary>Whether a developer has put the match on offer, and that offer hasn't ended.</summary>
    internal bool IsPutOnOffer(DateTime now) => isPutOnOffer && now < end!.Time;

    /// <summary>Screens ask for the match on offer in every frame, so unchanged times create no new objects.</summary>
    internal void SetOffer(DateTime until, TimeSpan length)
    {
        if (start != null && end?.Time == until)
            return;
        (start, end, isPutOnOffer) = (new(until - length), new(until), false);
    }
}
