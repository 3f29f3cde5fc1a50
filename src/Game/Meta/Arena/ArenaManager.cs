/// <summary>Knows which arena is open, what it costs and what it pays.</summary>
// UNFINISHED: no definitions, schedule or recorded runs are loaded, so no arena is open and none costs energy.
public sealed class ArenaManager : MonoSingletonAuto<ArenaManager>
{
    readonly MissionScoringProfileManager scoringProfiles = new();

    public int EnumerateData() => 0;

    public void LoadData() { }

    public ArenaMatchDefinition? ScheduledMatch() => null;

    public ArenaMatchDefinition? GetCurrentMatch() => null;

    public int GetEnergyCost() => 0;

    public float GetCashRewardMultiplier() =>
        MissionManager
            .Instance.GetCampaignRegionHighestLE(ProfileManager.Instance.MaxUnlockedRegion)
            ?.arenaCashRewardMultiplier
        ?? 1;

    public float GetClanPointsRewardMultiplier() => 1;

    public MissionScoringProfile GetScoringProfile(MissionInstance mi, int score) =>
        scoringProfiles.GetScoringProfile(mi, score);
}
