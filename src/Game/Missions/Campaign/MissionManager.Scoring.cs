// The tables for scoring arenas.
public sealed partial class MissionManager
{
    public const string EnemyScoringFile = "EnemyScoring.JSON";
    public const string KillingSpreeFile = "ArenaKillingSpree.JSON";

    public const string arenaRewardRank = "RANK";
    public const string arenaRewardWinStreak = "WINSTREAK";
    public const string arenaRewardKillingSpree = "KILLINGSPREE";
    public const string arenaRewardZeroDeaths = "ZERODEATHS";
    public const string arenaRewardHeadShots = "HEADSHOTS";
    public const string arenaRewardPickups = "PICKUPS";

    readonly Dictionary<string, EnemyScoringData> enemyScoringDataMap = [];
    List<KillingSpreeData> killingSpreeData = []; // the lowest first

    public int EnumerateDataPostBoot() => 2;

    public void LoadDataPostBoot()
    {
        DataTable.Request<EnemyScoringData>(EnemyScoringFile, SetEnemyScores);
        DataTable.Request<KillingSpreeData>(KillingSpreeFile, SetKillingSprees);
    }

    public void SetEnemyScores(List<EnemyScoringData> rows)
    {
        enemyScoringDataMap.Clear();
        foreach (var row in rows)
            enemyScoringDataMap.TryAdd(row.deckName, row);
    }

    public void SetKillingSprees(List<KillingSpreeData> tiers) => killingSpreeData = tiers;

    public EnemyScoringData? GetScoringData(string deckName) => enemyScoringDataMap.GetValueOrDefault(deckName);

    /// <summary>The tier for a number of kills in a row, including the player's buffs.</summary>
    public KillingSpreeData? GetKillingSpreeData(int kills)
    {
        var counted = MathF.Floor(BuffManager.Instance.ModifyStat(kills, BuffManager.ArenaKillingSpreeHash));
        return killingSpreeData.FindLast(tier => tier.kills <= counted);
    }

    /// <summary>The number of kills at which the next tier begins; the given number in the last tier.</summary>
    public int GetNextKillingSpreeLevel(int kills) => killingSpreeData.Find(tier => tier.kills > kills)?.kills ?? kills;

    /// <summary>Raises the player to the next tier, as far as his weapon allows.</summary>
    public void IncKillingSpreeLevel()
    {
        var mission = CurrentMissionInstance;
        if (mission.GetWeaponMaxKillingSpree(out var most))
            mission.SetKillingSpree(Math.Min(GetNextKillingSpreeLevel(mission.killingSpree), most));
    }
}
