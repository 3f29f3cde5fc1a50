namespace Vaskel.Tests;

/// <summary>A running engine with the constants that missions read, and a way to make a mission of a few lines.</summary>
sealed class MissionTables : IDisposable
{
    public MissionTables() =>
        MetaConstsManager.metaConsts = new MetaConsts
        {
            exp01Data = "costs",
            failMissionRewardPercent = 0.1f,
            arenaModeScoreBonusHeadshot = 50,
            arenaMultiKillInterval = 2,
            arenaMultiKillBonuses = [0, 0, 20, 30],
            arenaModeOpponentFinaliseScoresPeriod = 10,
            arenaModeOpponentRandScoreTimeAdjust = 0,
        };

    public Engine Engine { get; } = new();

    /// <param name="members">Those of its row, as JSON.</param>
    public static MissionInstance Mission(string members, string type = MissionManager.rifleMissionType)
    {
        var row = DataTable.Read<MetaMissionData>($$"""[{ "UID": "set", "missionID": "1", {{members}} }]""")[0];
        row.MissionType = type;
        return new MissionInstance("region", row);
    }

    /// <param name="events">Such as "kills guard": a state, and whose it is.</param>
    public static List<string> Report(string events) =>
        [
            .. events
                .Split(", ", StringSplitOptions.RemoveEmptyEntries)
                .Select(words => words.Split(' '))
                .SelectMany(words => (string[])[words[0], "", words.ElementAtOrDefault(1) ?? ""]),
        ];

    public void Dispose() => Engine.Dispose();
}
