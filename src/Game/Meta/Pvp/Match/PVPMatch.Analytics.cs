// What the report on a match says.
public sealed partial class PVPMatch
{
    const float ScreenMargin = 0.1f;

    int enemyScopeOverCount;
    int enemyShotsTaken;
    int enemyOnScreenTicks;
    /// <summary>
    /// Must be filled before the payment, because AnalyticsChestsWon reports the chests whose IID
    /// is missing here. While it is empty, all chests held count as won.
    /// </summary>
    HashSet<MetaID?> playerStartingChests = [];

    static IEnumerable<MetaCard> ChestCards =>
        ProfileManager.Instance.GetCards("misc").Where(static card => PVPManager.GetIsChestCard(card));

    public void AnalyticsRecordScopeOver(ReplicaKey? replicaKey) => enemyScopeOverCount++;

    /// <summary>Remembers which chests the player has before he is paid.</summary>
    public void AnalyticsRecordChests() => playerStartingChests = [.. ChestCards.Select(static card => card.IID)];

    public int AnalyticsScopeOver() => enemyScopeOverCount;

    /// <summary>
    /// The player's own kills come first, as in "2:1"; a missing profile counts as 0.
    /// </summary>
    public string AnalyticsMissionOutcome() => $"{AnalyticsUserKills()}:{OpponentProfile1v1?.Kills ?? 0}";

    public string AnalyticsMatchUID() => MatchKey;

    public string AnalyticsCycleType() => PVPMatchDefinition.AnalyticsCycleType;

    public int AnalyticsCost() => costOnJoin;

    public List<string> AnalyticsUserSpawnPoints() => userSpawnPoints;

    public List<string> AnalyticsEnemySpawnPoints() => enemySpawnPoints;

    public List<string> AnalyticsEnemyIDs() => OpponentProfile1v1?.ClientAnalID() is { } id ? [id] : [];

    public List<string> AnalyticsEnemyClanIDs() => OpponentProfile1v1?.ClientAnalClanID() is { } id ? [id] : [];

    public int AnalyticsEnemyTrophyCount() => OpponentProfile1v1?.Trophy ?? 0;

    public int AnalyticsUserKills() => MyProfile?.Kills ?? 0;

    public int AnalyticsEnemyShots() => enemyShotsTaken;

    public bool AnalyticsSessionResumed() => matchResumed;

    public int AnalyticsEnemyOnScreenTicks() => enemyOnScreenTicks;

    /// <summary>
    /// Compares the trophies held now with those in the match profile: 1020 against 1000 gives 20,
    /// and 990 gives -10. It is meaningful only once the result has been credited.
    /// </summary>
    public int AnalyticsTrophiesWon() => (int)ProfileManager.Instance.Trophies - (MyProfile?.Trophy ?? 0);

    public List<string> AnalyticsChestsWon() =>
        [.. ChestCards.Where(card => !playerStartingChests.Contains(card.IID)).Select(static card => card.FID!)];

    /// <summary>
    /// MatchMode_MissionPlay calls this in its Update, so the count is of updates during play, not
    /// of seconds. A player without a figure or brain adds nothing.
    /// </summary>
    void AnalyticsUpdateOnScreenTicks()
    {
        foreach (var profile in pvpSearch.Profiles)
        {
            if (!profile.IsMe() && ReplicaOf(profile)?.AIBrain()?.isOnScreen(ScreenMargin, ScreenMargin) == true)
                enemyOnScreenTicks++;
        }
    }
}
