/// <summary>One kind of arena match.</summary>
// UNFINISHED: only which rewards it pays; where it is played and what it costs are missing, and nothing loads it.
public sealed class ArenaMatchDefinition
{
    public string includeRewards = ""; // joined by "+"
}
