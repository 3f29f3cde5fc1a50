/// <summary>The recorded runs through one arena. Each is used for the final scores nearest to its own.</summary>
public sealed class MissionScoringProfileGroup
{
    public List<MissionScoringProfile> profiles = [];
    public List<MissionScoringProfileRange> ranges = []; // one for each profile

    public MissionScoringProfile? GetProfileByScore(int score) =>
        profiles.ElementAtOrDefault(ranges.FindIndex(range => range.minScore <= score && score <= range.maxScore));

    public void InitRanges()
    {
        profiles = [.. profiles.OrderBy(static profile => profile.finalScore)];
        ranges = profiles.ConvertAll(static profile => new MissionScoringProfileRange { score = profile.finalScore });
        foreach (var (lower, upper) in ranges.Zip(ranges.Skip(1)))
            lower.maxScore = upper.minScore = lower.score + (upper.score - lower.score) / 2;
    }

    /// <summary>The inclusive range of final scores for which one profile is used.</summary>
    public sealed class MissionScoringProfileRange
    {
        public int score;
        public int minScore;
        public int maxScore = int.MaxValue;
    }
}
