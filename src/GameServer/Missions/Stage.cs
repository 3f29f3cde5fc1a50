namespace Vaskel.GameServer;

/// <summary>What the server needs of one row of a region's table. The columns of experiments are not played.</summary>
sealed class Stage
{
    public string? UID { get; set; }

    public string missionID { get; set; } = "";

    public string? showCriteria { get; set; }

    public string[]? costs { get; set; }

    public string[]? reward1 { get; set; }

    public string[]? reward2 { get; set; }

    public string[]? reward3 { get; set; }

    public string? headShotReward { get; set; }

    public string? multiKillReward { get; set; }

    /// <summary>For each objective.</summary>
    public string[][] Rewards => [reward1 ?? [], reward2 ?? [], reward3 ?? []];

    public void FillInFrom(Stage before)
    {
        UID ??= before.UID;
        costs ??= before.costs;
        if (string.IsNullOrEmpty(headShotReward))
            headShotReward = before.headShotReward;
        if (string.IsNullOrEmpty(multiKillReward))
            multiKillReward = before.multiKillReward;
    }
}
