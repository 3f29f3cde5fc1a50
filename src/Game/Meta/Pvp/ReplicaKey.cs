/// <summary>Names one who takes part in a match: a player by his profile, or a bot by its number.</summary>
public sealed record ReplicaKey(MetaID? metaID, int botID)
{
    public bool IsMe() => metaID != null && metaID == ProfileManager.Instance.GetUID();

    public override string ToString() => $"{metaID?.ToString() ?? "null"} **** {botID}";
}
