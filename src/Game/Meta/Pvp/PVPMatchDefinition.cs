/// <summary>One kind of duel.</summary>
// UNFINISHED: its rules, costs and rewards are missing, so it has no mode to name; and nothing loads it.
public sealed class PVPMatchDefinition : MatchDefinition
{
    public string ResolvedModeName() => "";
}
