/// <summary>
/// One mission, as a row of its region's file. Objectives count from 0 in code and from 1 in the file.
/// <see cref="RegionSheet"/> fills in what a row takes from the rows before it.
/// </summary>
public sealed class MetaMissionData
{
    public const string GenericFailText = "TX_ObjectiveFail_Generic";

    const string DefaultScenario = "sc_sn1";

    public string? UID; // the key of its mission set
    public string missionID = ""; // its stage in the set
    public string? missionScene;
    public string? scenarioAsset;
    public string[]? costs;
    public string[]? costsb; // its costs if the constants don't choose the other column

    public string? objective1; // a condition over the counters in MissionCriteria
    public string? objective1Text; // counters to show, then the text key: "guard_kills:n|TX_Key"
    public string? objective1Fail;
    public string? objective1FailText; // a text key, or several that depend on counters: "exit:TX_Key|kills:TX_Other"
    public string[]? reward1;
    public string[]? reward1b;
    public string[]? reward1c;
    public string? objective2;
    public string? objective2Text;
    public string? objective2Desc;
    public string[]? reward2;
    public string[]? reward2b;
    public string[]? reward2c;
    public string? objective3;
    public string? objective3Text;
    public string? objective3Desc;
    public string[]? reward3;
    public string[]? reward3b;
    public string[]? reward3c;
    public string? headShotReward;
    public string? multiKillReward;

    public string[]? minWeaponSpecSL3; // lines for a MissionWeaponSpec
    public string[]? recWeaponSpecSL3;
    public string[]? missionVars; // "enemyHealth:80"
    public float challengeTimer; // seconds; for challenges and arenas
    public string? showCriteria; // the condition over the profile that unlocks it; null if always unlocked

    public string? missionAmbience;
    public string[]? missionAudioEventMap; // "MissionStart:Music/Calm"
    public string? fabricEnvSwitch;
    public string? cardIconPath;
    public string? cardIcon;
    public string? storyBossName;
    public string? storyBossImage;
    public string? storyBossImageRound;
    public string? storyIntro;
    public string? storyWin; // chosen like objective1FailText; a final key without a counter covers all other cases
    public string? storyFail;
    public string? storyUnlock;
    public string? orders;

    public string MissionType { get; set; } = MissionManager.unknownMissionType;

    public bool IsPVP => MissionType == MissionManager.pvpMissionType;

    public MissionWeaponSpec? MinimumWeaponSpec { get; set; }

    public MissionWeaponSpec? RecommendedWeaponSpec { get; set; }

    public MissionVariables? ResolvedMissionVars { get; set; }

    /// <summary>The sound that this mission plays for each sound name in a level's script.</summary>
    public IReadOnlyDictionary<string, string> ResolvedAudioEventMap { get; set; } = new Dictionary<string, string>();

    public string MissionScenario => scenarioAsset ?? DefaultScenario;

    public string? GetObjective(int i) => Of(i, objective1, objective2, objective3);

    public string? GetObjectiveFail(int i) => i == 0 ? objective1Fail : null;

    public string? GetObjectiveText(int i) => Of(i, objective1Text, objective2Text, objective3Text);

    public string GetObjectiveFailText(int i) =>
        Of(i, objective1FailText, objective2Text, objective3Text) ?? GenericFailText;

    public List<string> GetObjectiveCaptureParameters(int i) =>
        [.. (GetObjectiveText(i) ?? "").Split('|').Where(static piece => piece.Contains(':'))];

    /// <param name="column">The column that the constants choose.</param>
    public string[]? GetCosts(string? column) => column == nameof(costs) ? costs : costsb;

    public string[]? GetObjectiveRewards(int i) => GetObjectiveRewards(i, MetaConstsManager.metaConsts.exp04Data);

    /// <param name="column">The reward column that the constants choose.</param>
    public string[]? GetObjectiveRewards(int i, string? column) =>
        column switch
        {
            nameof(reward1b) => Of(i, reward1b, reward2b, reward3b),
            nameof(reward1c) => Of(i, reward1c, reward2c, reward3c),
            _ => Of(i, reward1, reward2, reward3),
        };

    /// <summary>Whether the player has ever met that objective.</summary>
    public bool GetObjectiveState(int i) =>
        MissionManager.Instance.MissionUserStageData(UID, missionID)?.Achieved(i) ?? false;

    /// <summary>The variables that the row itself sets.</summary>
    public Dictionary<string, int> MissionVars()
    {
        var variables = new Dictionary<string, int>();
        foreach (var entry in missionVars ?? [])
        {
            if (entry.Split(':') is [var name, var text] && int.TryParse(text, out var value))
                variables[name] = value;
            else
                Log.Error($"Incorrectly formatted mission variable : {entry}");
        }
        return variables;
    }

    static T? Of<T>(int objective, params ReadOnlySpan<T?> values)
        where T : class => (uint)objective < values.Length ? values[objective] : null;
}
