/// <summary>One participant of a match.</summary>
// UNFINISHED: only what scenarios ask of him is declared; the record that the server sends is missing.
public abstract class MetaPvPProfile
{
    /// <summary>None for a bot.</summary>
    public abstract MetaID? PID { get; }

    public int Kills;
    public int Deaths;
    public int Trophy;
    public int CartelIcon;

    public bool IsMe() => !IsBot() && PID == ProfileManager.Instance.GetUID();

    public bool IsBot() => PID is not { Valid: true };

    public ReplicaKey ReplicaKey() => new(PID, IsBot() ? BotID() : 0);

    public abstract int BotID();
    public abstract string ClientName();
    public abstract string CartelName();
    public abstract string ClientWeaponID();
    public abstract List<string>? ClientAssets();
}
