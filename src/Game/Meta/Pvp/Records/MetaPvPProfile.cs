public enum MetaPvPProfileState
{
    Undefined = 0,
    Active = 1,
    Killed = 2,
    Inactive = 3,
    Kicked = 4,
}

/// <summary>One participant of a match. What he says of himself is read through <see cref="PVPExtensions"/>.</summary>
public sealed class MetaPvPProfile
{
    public MetaID? PID; // null, or "0", for a bot
    public ServerTime? Updated; // when the server last heard from him
    public string? Data; // his PVPClientData
    public string? Data2; // his latest PVPClientData2
    public string? Data3;
    public int Pos; // seeds the choice of his places
    public float[] Rot = [0, 0]; // yaw and pitch of his aim, in degrees
    public int Team;
    public MetaPvPProfileState State;
    public int Kills;
    public int Deaths;
    public int Trophy;
    public int Streaks;
    public MetaUTF8String? CartelName;
    public int CartelIcon;

    ReplicaKey? key;
    Parsed<PVPClientData> clientData;
    Parsed<PVPClientData2> clientData2;

    public override string ToString() =>
        FormattableString.Invariant($"PID {PID}\nData {Data}\nCoverPoint {Pos}\nRot {Rot[0]},{Rot[1]}\nTeam {Team}\n")
        + $"State {State}\nKills {Kills}\nDeaths {Deaths}\n";

    internal ReplicaKey Key => key ??= new(PID, this.IsBot() ? ClientData?.BotID() ?? 0 : 0);

    internal PVPClientData? ClientData => clientData.Of(Data, PVPClientData.FromJson);

    internal PVPClientData2? ClientData2 => clientData2.Of(Data2, PVPClientData2.FromJson);

    /// <summary>Parses a text again only when it has changed, since it is read in every frame.</summary>
    struct Parsed<T>
        where T : class
    {
        string? source;
        T? value;

        public T? Of(string? text, Func<string, T?> read)
        {
            if (!ReferenceEquals(text, source))
                (source, value) = (text, string.IsNullOrEmpty(text) ? null : read(text));
            return value;
        }
    }
}
