/// <summary>One participant of a match.</summary>
// UNFINISHED: only what scenarios ask of him is declared; the record that the server sends is missing.
public abstract class MetaPvPProfile
{
    /// <summary>None for a bot.</summary>
    public abstract MetaID? PID { get; }

    public bool IsBot() => PID is not { Valid: true };

    public ReplicaKey ReplicaKey() => new(PID, IsBot() ? BotID() : 0);

    public abstract int BotID();
    public abstract string ClientName();
    public abstract string ClientWeaponID();
    public abstract List<string>? ClientAssets();
}
