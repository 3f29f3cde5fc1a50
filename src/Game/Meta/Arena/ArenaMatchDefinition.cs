/// <summary>One kind of arena match.</summary>
// UNFINISHED: only which rewards it pays; what it costs is missing, and nothing loads it.
public sealed class ArenaMatchDefinition : MatchDefinition
{
    public string includeRewards = ""; // joined by "+"
}
