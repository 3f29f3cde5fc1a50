/// <summary>How the score grew in one run through an arena. Opponents' rows grow the same way.</summary>
public sealed partial class MissionScoringProfile
{
    // Below these totals, a run has no shape to follow, and the value grows evenly with time.
    const int linearThresholdScore = 10;
    const int linearThresholdKills = 2;
    const int linearThresholdDeaths = 3;

    public string username = ""; // the player who recorded it
    public string dateTime = "";
    public string region = "";
    public string mission = "";
    public string stage = "";
    public float maxTime; // seconds
    public int maxScore;
    public int finalScore;
    public int finalKills;
    public int finalDeaths;
    public List<ScoringEntry> scoringEntries = []; // sorted by time
    public List<string> seStrings = []; // the entries in short: "12.50,300,2,0"; only one of the two lists is filled

    public static string GetMissionID(MissionInstance mi) => $"{mi.regionHash}_{mi.missionHash}_{mi.stageHash}";

    public string GetMissionID() => $"{region}_{mission}_{stage}";

    /// <summary>The last entry up to that time; the first entry if there is none.</summary>
    public bool GetScoringEntryAtTime(float time, out ScoringEntry entry)
    {
        var index = Math.Max(scoringEntries.FindLastIndex(found => found.time <= time), 0);
        entry = scoringEntries.ElementAtOrDefault(index);
        return scoringEntries.Count > 0;
    }

    /// <summary>Converts the values to shares of the final ones.</summary>
    public void Normalise() =>
        scoringEntries.Apply(entry =>
        {
            var time = maxTime == 0 ? entry.time : entry.time / maxTime;
            return new(
                time,
                finalScore < linearThresholdScore ? time : entry.score / finalScore,
                finalKills < linearThresholdKills ? time : entry.kills / finalKills,
                finalDeaths < linearThresholdDeaths ? time : entry.deaths / finalDeaths
            );
        });

    public void ConvertScoringEntriesFromStrings()
    {
        if (seStrings.Count == 0)
            return;
        scoringEntries = seStrings.ConvertAll(static text =>
            text.Split(',') is [var time, var score, var kills, var deaths]
                ? new ScoringEntry(Number(time), Number(score), Number(kills), Number(deaths))
                : default
        );
        seStrings.Clear();

        static float Number(string text) => float.TryParse(text, out var number) ? number : 0;
    }

    public void ConvertScoringEntriesToStrings()
    {
        if (scoringEntries.Count == 0)
            return;
        seStrings = scoringEntries.ConvertAll(static entry =>
            $"{entry.time:0.00},{(int)entry.score},{(int)entry.kills},{(int)entry.deaths}"
        );
        scoringEntries.Clear();
    }

    /// <summary>The state at one moment.</summary>
    public struct ScoringEntry(float time, float score, float kills, float deaths)
    {
        public float time = time;
        public float score = score;
        public float kills = kills;
        public float deaths = deaths;
    }
}
