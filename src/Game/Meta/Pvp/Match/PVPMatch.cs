/// <summary>One match between players.</summary>
// UNFINISHED: only what missions, brains and scenarios ask of a match is declared; nothing implements it yet.
public abstract class PVPMatch
{
    public abstract MetaPvPSearch pvpSearch { get; }

    /// <summary>This machine runs the match's bots.</summary>
    public abstract bool matchOwner { get; }

    /// <summary>The round that is shown; between two, the next.</summary>
    public abstract int UIMatchRound { get; }

    public abstract bool FinalRound { get; }

    public abstract string GameModeInfoText();

    public abstract MetaPvPProfile? Profile(int team, int member);

    /// <param name="replicaKey">None for the player on this machine.</param>
    public abstract int GetTeam(ReplicaKey? replicaKey);

    public abstract string ClientName(ReplicaKey replicaKey);
    public abstract bool MatchMissionStarted();
    public abstract bool CanTag();
    public abstract void OnScenarioDataLoaded(ScenarioInstance scenario);
    public abstract RCHit ConditionRaycastHit(RCHit hit);
    public abstract RequestHandle EndMatch();
    public abstract void PVPLog(string line);

    public abstract void AnalyticsRecordScopeOver(ReplicaKey? replicaKey);
    public abstract void AnalyticsRecordChests();
    public abstract int AnalyticsScopeOver();
    public abstract string AnalyticsMissionOutcome();
    public abstract string AnalyticsMatchUID();
    public abstract string AnalyticsCycleType();
    public abstract int AnalyticsCost();
    public abstract List<string> AnalyticsUserSpawnPoints();
    public abstract List<string> AnalyticsEnemySpawnPoints();
    public abstract List<string> AnalyticsEnemyIDs();
    public abstract List<string> AnalyticsEnemyClanIDs();
    public abstract int AnalyticsEnemyTrophyCount();
    public abstract int AnalyticsUserKills();
    public abstract int AnalyticsEnemyShots();
    public abstract bool AnalyticsSessionResumed();
    public abstract int AnalyticsEnemyOnScreenTicks();
    public abstract int AnalyticsTrophiesWon();
    public abstract List<string> AnalyticsChestsWon();
}
