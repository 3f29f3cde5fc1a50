/// <summary>One row of an arena's ranking.</summary>
/// <param name="charID">0 for the player, 1 to 3 for the opponents.</param>
public sealed class MissionScorecardEntry(string uid, string name, MetaArenaScores metaArenaScore, int charID)
    : IComparable<MissionScorecardEntry>
{
    public readonly string uid = uid;
    public readonly string name = name;
    public readonly int charID = charID;
    public readonly MetaArenaScores metaArenaScore = metaArenaScore; // an opponent's final result
    public MissionScoringProfile scoringProfile = new(); // how he gets there
    public float scoreTimeAdjust; // how many seconds he is behind
    public int rank;
    public int score;
    public int kills;
    public int deaths;

    public static Colour GetBackgroundColour(int charID) =>
        charID switch
        {
            0 => UIPalette.cArenaPlr1,
            1 => UIPalette.cArenaEnm1,
            2 => UIPalette.cArenaEnm2,
            3 => UIPalette.cArenaEnm3,
            _ => Colour.White,
        };

    public Colour GetBackgroundColour() => GetBackgroundColour(charID);

    /// <summary>Sets an opponent's row to its state after that share of the match.</summary>
    /// <param name="step">His score is a multiple of this, except at the end.</param>
    public void Replay(float share, int step)
    {
        var final = metaArenaScore;
        if (share >= 1)
        {
            (score, kills, deaths) = (final.Score, final.Kills, final.Deaths);
            return;
        }
        if (!scoringProfile.GetScoringEntryAtTime(share, out var then))
            then = new(share, share, share, share);
        var stepped = step * (int)MathF.Floor(final.Score * then.score / step);
        var killsThen = (int)(final.Kills * then.kills);
        if (stepped < score || killsThen != kills) // points only come with kills
            score = stepped;
        (kills, deaths) = (killsThen, (int)(final.Deaths * then.deaths));
    }

    /// <summary>The better row comes first.</summary>
    public int CompareTo(MissionScorecardEntry? other) =>
        other == null ? -1
        : (other.score, other.kills, deaths).CompareTo((score, kills, other.deaths)) is not 0 and var order ? order
        : string.CompareOrdinal(uid, other.uid);
}
