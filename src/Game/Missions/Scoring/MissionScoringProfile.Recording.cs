// For developers, who record runs for the opponents to follow.
public sealed partial class MissionScoringProfile
{
    const float minTimeBetweenScoringEntries = 1; // seconds

    /// <summary>
    /// Copies the same three hashes that GetMissionID(mi) joins, so both forms of the ID agree.
    /// </summary>
    public static MissionScoringProfile StartRecording(MissionInstance mi) =>
        new()
        {
            username = Environment.UserName,
            dateTime = $"{WallClock.UtcNow.ToLocalTime():yyyyMMdd_HHmm}",
            region = mi.regionHash,
            mission = mi.missionHash,
            stage = mi.stageHash,
        };

    /// <summary>Null if there is no such file.</summary>
    public static MissionScoringProfile? ReadFromFile(string fullPath) =>
        File.Exists(fullPath) ? Json.Read<MissionScoringProfile>(File.ReadAllText(fullPath)) : null;

    /// <param name="forceAdd">Adds an entry even if nothing has changed.</param>
    public void LogScore(float time, int score, int kills, int deaths, bool forceAdd = false)
    {
        (maxTime, maxScore) = (MathF.Max(maxTime, time), Math.Max(maxScore, score));
        if (scoringEntries is [.., var last])
        {
            // GetScoringEntryAtTime takes the last entry up to a time, so a gap already reads as
            // "unchanged".
            if (!forceAdd && (last.score, last.kills, last.deaths) == (score, kills, deaths))
                return;
            // Measured from the entry being replaced, so changes in quick succession keep only the
            // latest: 10.0, 10.6 and 11.2 leave just 11.2.
            if (time - last.time < minTimeBetweenScoringEntries)
                scoringEntries.RemoveAt(scoringEntries.Count - 1);
        }
        scoringEntries.Add(new ScoringEntry(time, score, kills, deaths));
    }

    /// <summary>
    /// Has to come before Normalise, which divides by these final values.
    /// </summary>
    public void Finalise(float time, int score, int kills, int deaths)
    {
        // Forced, so that the curve extends to the end of the run even if nothing changed lately.
        LogScore(time, score, kills, deaths, forceAdd: true);
        (finalScore, finalKills, finalDeaths) = (score, kills, deaths);
    }

    public void WriteToFile(string folder)
    {
        // Does nothing if the folder exists; WriteAllText would fail without it.
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, $"score_{GetMissionID()}_{dateTime}.json"), Json.Write(this));
    }
}
