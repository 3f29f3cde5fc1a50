// Moments on the server's clock at which both machines do the same thing.
public sealed partial class PVPMatch
{
    public const string matchTime_IntroEnd = "mt_e";
    public const string matchTime_WaitRoundEnd = "mt_wre";
    public const string matchTime_WaitOutroEnd = "mt_woe";
    public const string matchTime_AutoTag = "mt_tag";
    public const string matchTime_MaxRound1v1 = "mt_mrt";
    public const string matchTime_WaitHideResults = "mt_whr";
    public const string matchTime_DecoyBuff = "mt_bufd";

    readonly Dictionary<string, DateTime> matchSyncTimes = [];
    DateTime? matchSyncTime; // when this player's first introduction began

    public static string MakeBuffSyncKey(string matchTime, ReplicaKey key) => $"{matchTime}_{key}";

    public void RegisterMatchSyncTime(string id, DateTime time) => matchSyncTimes[id] = time;

    /// <summary>False for a moment that hasn't been set yet.</summary>
    public bool MatchSyncExpired(string id) => MatchSyncSpanToServer(id) <= TimeSpan.Zero;

    /// <summary>The time until that moment; negative once it has passed.</summary>
    public TimeSpan MatchSyncSpanToServer(string id) =>
        matchSyncTimes.TryGetValue(id, out var time) ? time - ServerNow : TimeSpan.MaxValue;

    void RegisterIntroEnd(DateTime time)
    {
        RegisterMatchSyncTime(matchTime_IntroEnd, time);
        foreach (var profile in pvpSearch.Profiles)
            RegisterMatchSyncTime(
                MakeBuffSyncKey(matchTime_DecoyBuff, profile.ReplicaKey()),
                time.AddSeconds(profile.Buffs().DecoyTime())
            );
    }
}
