/// <summary>One kind of arena match: where it is played, what it pays, and how well made-up opponents do in it.</summary>
public sealed class ArenaMatchDefinition : MatchDefinition
{
    public bool showTimer; // during the match
    public string includeRewards = ""; // joined by "+"

    // From the minimum up to, but not including, the maximum.
    public int fakeScoreMin;
    public int fakeScoreMax;
    public int fakeKillsMin;
    public int fakeKillsMax;
    public int fakeDeathsMin;
    public int fakeDeathsMax;
}
