namespace Vaskel.GameServer;

/// <summary>
/// Where players look right now. Their games report it several times a second, so it is kept in memory only and a
/// restart loses nothing. Only the database's thread uses it.
/// </summary>
sealed class Poses
{
    readonly DateTime start = WallClock.UtcNow;
    readonly Dictionary<string, Pose[]> matches = [];

    public Pose Of(Match match, int seat)
    {
        if (!matches.TryGetValue(match.Id, out var poses))
            matches[match.Id] = poses = [new Pose { Heard = start }, new Pose { Heard = start }];
        return poses[seat];
    }

    public void Forget(string match) => matches.Remove(match);
}

sealed class Pose
{
    public DateTime Heard; // when his game last asked for anything
    public DateTime Returned; // when it last did so after his opponent had been told that he was gone
    public float[] Rot = [0, 0]; // yaw and pitch
    public PVPClientData2 Data = new();
}
