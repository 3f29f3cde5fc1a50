/// <summary>Identifies somebody in a match: a player by his profile, a bot by its number.</summary>
public sealed record ReplicaKey(MetaID? metaID, int botID)
{
    public bool IsMe() => metaID is { Valid: true } && metaID == ProfileManager.Instance.GetAnalID();

    /// <summary>Whether it names anybody.</summary>
    public bool ValidatePVPKey() => metaID is { Valid: true } || botID != 0;

    public override string ToString() => $"{metaID?.ToString() ?? "null"} **** {botID}";
}
