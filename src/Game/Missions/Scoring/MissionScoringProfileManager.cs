/// <summary>All recorded runs through arenas, as their file has them.</summary>
public sealed class MissionScoringProfileManager
{
    public const string FileName = "ScoreProfiles/AllScoreProfiles.json";

    public List<MissionScoringProfileGroup> profileGroups = [];

    readonly Dictionary<string, MissionScoringProfileGroup> profileLookup = [];

    /// <summary>The text of that file, made of all recorded runs in a folder and below it.</summary>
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

    /// <summary>Once, after the file has been read.</summary>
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

    /// <summary>An empty one where no run fits.</summary>
    public MissionScoringProfile GetScoringProfile(MissionInstance mi, int score) =>
        GetGroupByMission(mi)?.GetProfileByScore(score) ?? new MissionScoringProfile();
}
