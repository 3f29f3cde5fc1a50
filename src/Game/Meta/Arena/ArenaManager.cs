/// <summary>Knows the open arena, the player's stake, and stand-ins where too few others have played.</summary>
public sealed class ArenaManager : MonoSingletonAuto<ArenaManager>
{
    /// <summary>The lowest stake, in energy.</summary>
    public const int costStaminaMin = 1;

    const string msContextArena = "Arena";

    MissionScoringProfileManager scoringProfiles = new();
    List<ArenaMatchFakeOpponent> fakeOpponents = [];
    ArenaMatchDefinition? currentMatch;
    int energyCost = costStaminaMin;

    /// <summary>Whether the screen's bonus lists are open, remembered for its next visit.</summary>
    public bool RewardsDropdownState { get; set; }

    public bool ResultsDropdownState { get; set; }

    static MatchScheduleManager Schedules => MatchScheduleManager.Instance;

    public int EnumerateData() => 4;

    public void LoadData()
    {
        currentMatch = null; // the game has restarted, and a match that was cut off has no results
        DataTable.Request<ArenaMatchDefinition>(
            DataFiles.Arenas,
            static rows => Schedules.AddMatchDefinitions(msContextArena, rows)
        );
        DataTable.Request<MatchScheduleItem>(
            DataFiles.ArenaSchedule,
            static rows => Schedules.AddMatchScheduleItems(msContextArena, rows)
        );
        DataTable.Request<ArenaMatchFakeOpponent>(DataFiles.ArenaOpponents, rows => fakeOpponents = rows);
        ServerDataManager.Instance.RequestDataFile(MissionScoringProfileManager.FileName, ReadScoringProfiles);
    }

    public ArenaMatchDefinition? ScheduledMatch() => Schedules.ScheduledMatch(msContextArena) as ArenaMatchDefinition;

    /// <summary>For developers: opens the arena now, for an hour and a half, whatever the schedule says.</summary>
    public void SetScheduledMatchOverride(string friendlyID) =>
        Schedules.SetScheduledMatchOverride(msContextArena, friendlyID)?.PutOnOffer(fromNow: true);

    /// <summary>The match that is about to be played, is being played, or has results still to be seen.</summary>
    public ArenaMatchDefinition? GetCurrentMatch() => currentMatch;

    public void SetCurrentMatch(ArenaMatchDefinition? match) => currentMatch = match;

    public int GetEnergyCost() => energyCost;

    public void SetEnergyCost(int cost) => energyCost = cost;

    /// <summary>The factor by which the stake raises all rewards.</summary>
    public float GetEnergyCostMultiplier() => ArenaRewards.StakeMultiplier(MetaConstsManager.metaConsts, energyCost);

    /// <summary>The factor by which the player's progress raises the cash.</summary>
    public float GetCashRewardMultiplier() =>
        MissionManager
            .Instance.GetCampaignRegionHighestLE(ProfileManager.Instance.MaxUnlockedRegion)
            ?.arenaCashRewardMultiplier
        ?? 1;

    /// <summary>What a player loses who leaves before the end, in words. His stake is gone anyway.</summary>
    public static string PriceOfGivingUp() =>
        ProfileManager.Instance.ArenaWinStreak > 0 ? TextManager.Msg("TX_PVP_GiveUp_Streak") : "";

    public List<ArenaMatchFakeOpponent> GetFakeOpponents() => fakeOpponents;

    public MissionScoringProfile GetScoringProfile(MissionInstance mi, int score) =>
        scoringProfiles.GetScoringProfile(mi, score);

    void ReadScoringProfiles(string text)
    {
        scoringProfiles = Json.Read<MissionScoringProfileManager>(text) ?? new();
        scoringProfiles.Initialise();
    }
}
