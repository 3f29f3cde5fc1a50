/// <summary>All recorded runs through arenas, as stored in their file.</summary>
public sealed class MissionScoringProfileManager
{
    public const string FileName = "ScoreProfiles/AllScoreProfiles.json";

    public List<MissionScoringProfileGroup> profileGroups = [];

    readonly Dictionary<string, MissionScoringProfileGroup> profileLookup = [];

    /// <summary>Creates that file's text from all recorded runs in a folder and its subfolders.</summary>
    public static string BuildConcatenatedScoreProfilesJSON(string recordings)
    {
        var runs = Directory
            .GetFiles(recordings, "*.json", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .Select(MissionScoringProfile.ReadFromFile)
            .OfType<MissionScoringProfile>();
        var all = new MissionScoringProfileManager();
        foreach (var ofOneArena in runs.GroupBy(static run => run.GetMissionID()))
        {
            var group = new MissionScoringProfileGroup { profiles = [.. ofOneArena] };
            group.profiles.ForEach(static run => run.ConvertScoringEntriesToStrings());
            group.InitRanges();
            all.profileGroups.Add(group);
        }
        return Json.Write(all);
    }

    /// <summary>Call this once after reading the file.</summary>
    public void Initialise()
    {
        foreach (var group in profileGroups.Where(static group => group.profiles.Count > 0))
        {
            foreach (var profile in group.profiles)
            {
                profile.ConvertScoringEntriesFromStrings();
                profile.Normalise();
            }
            profileLookup.TryAdd(group.profiles[0].GetMissionID(), group);
        }
    }

    public MissionScoringProfileGroup? GetGroupByMission(MissionInstance mi) =>
        profileLookup.GetValueOrDefault(MissionScoringProfile.GetMissionID(mi));

    /// <summary>Returns an empty profile if no run fits.</summary>
    public MissionScoringProfile GetScoringProfile(MissionInstance mi, int score) =>
        GetGroupByMission(mi)?.GetProfileByScore(score) ?? new MissionScoringProfile();
}
