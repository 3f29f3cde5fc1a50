/// <summary>Somebody taking part in a match, as the arena's screen shows him.</summary>
/// <param name="name">Never empty.</param>
/// <param name="uid">Identifies him on the mission's scorecard.</param>
/// <param name="metaArenaScore">Null for the player.</param>
public sealed class ArenaCharInfo(string name, string uid, int score, MetaArenaScores? metaArenaScore)
{
    public string name { get; } = name;

    public MetaArenaScores? metaArenaScore { get; } = metaArenaScore;

    public int score { get; private set; } = score;

    /// <summary>From 0; -1 before the match.</summary>
    public int rank { get; private set; } = -1;

    public void TakeFrom(MissionInstance mission)
    {
        if (mission.GetMissionScorecardEntryByUID(uid) is { } row)
            (score, rank) = (row.score, row.rank);
    }
}
