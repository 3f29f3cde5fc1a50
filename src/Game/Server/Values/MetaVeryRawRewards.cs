/// <summary>What the last request has paid, for the screens that show it.</summary>
public sealed class MetaVeryRawRewards
{
    public string[]? FriendlyIDs;
    public Dictionary<string, string[]>? FriendlyIDs2; // by chest; "0" holds what came in none
}
