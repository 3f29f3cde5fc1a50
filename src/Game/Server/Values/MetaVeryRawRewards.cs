/// <summary>The rewards from the last request, for the screens that show them.</summary>
public sealed class MetaVeryRawRewards
{
    public string[]? FriendlyIDs;
    public Dictionary<string, string[]>? FriendlyIDs2; // by chest; "0" has those that came without one
}
