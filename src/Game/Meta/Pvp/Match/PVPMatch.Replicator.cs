// Collects what this machine's player and bots do until the server is told of it.
public sealed partial class PVPMatch : IReplicator
{
    readonly Dictionary<ReplicaKey, Report> reports = []; // of everybody for whom this machine speaks
    bool canReplicateShots;

    /// <summary>Shots count from the start of play until this player's first kill, or until the time is up.</summary>
    public bool CanReplicateShots => canReplicateShots;

    public void ReplicateLook(ReplicaKey key, Vector2 ag) => ReportOf(key)?.Look = ag;

    public void ReplicateRenderState(ReplicaKey key, bool localState, bool remoteState) =>
        ReportOf(key)?.Rendered = remoteState;

    public void ReplicateScopeZoomed(ReplicaKey from, bool state) => ReportOf(from)?.Zoomed = state;

    public void ReplicateScopeOver(ReplicaKey from, ReplicaKey to, Vector3 dist)
    {
        if (FindProfileIndex(to) is >= 0 and var target && ReportOf(from) is { } report)
            report.NoteScopeOver(target, dist);
    }

    public void ReplicateShot(ReplicaKey from, ReplicaKey to, MetaPvPShotType type, int hitBoneID, int hitRegion)
    {
        var target = FindProfileIndex(to);
        if (target < 0 || !canReplicateShots)
            return;
        if (ReportOf(from) is not { } report)
        {
            Log.Error($"[PVP] {from} has fired, but another machine tells of his shots; this one is dropped");
            return;
        }
        var time = ProfileManager.EncodeDateTimeUnixNano(ServerNow);
        report.Add(new MetaPvPShotRequest(time, target, type, hitBoneID, hitRegion));
        PVPLog($"{ClientName(from)} fires shot : {type}");
        if (type != MetaPvPShotType.Kill)
            return;
        canReplicateShots = false;
        ScheduleNextMatchPush(TimeSpan.Zero);
    }

    public void ReplicateTargetPosition(ReplicaKey key, Vector3 pos) { }

    public void ReplicatePosition(ReplicaKey key, Vector3 pos) { }

    public void ReplicateRotation(ReplicaKey key, Vector3 rot) { }

    public void ReplicateWeaponSwitch(ReplicaKey key, int weaponIndex) { }

    public void ReplicateOwnerBindings(ReplicaKey key, AIBrain owner) { }

    public void RegisterReplica(ReplicaKey key, IPVPReplica replica) =>
        ReplicaManager.Instance.RegisterReplica(key, replica);

    Report? ReportOf(ReplicaKey key) => reports.GetValueOrDefault(key);

    /// <summary>What one participant has done since the last push.</summary>
    sealed class Report
    {
        public readonly List<MetaPvPShotRequest> Shots = []; // kills first, then hits, then misses
        public readonly List<MetaPvPShotRequest> PeerShots = []; // the same for a direct link
        public Vector2 Look; // pitch and yaw
        public bool? Rendered;
        public bool Zoomed; // it stays until he says otherwise

        (int Target, Vector3 Distance)? scopeOver; // the nearest who came under his scope

        public void NoteScopeOver(int target, Vector3 distance)
        {
            if (scopeOver is not { } nearest || distance.Length() < nearest.Distance.Length())
                scopeOver = (target, distance);
        }

        public void Add(MetaPvPShotRequest shot)
        {
            var place = Shots.FindIndex(other => other.Type < shot.Type);
            Shots.Insert(place < 0 ? Shots.Count : place, shot);
            PeerShots.Add(shot);
        }

        public void ForgetScopeOver() => scopeOver = null;

        /// <summary>Hands over what is new, and starts again.</summary>
        public (PVPClientData2 Data, Vector2 Look, MetaPvPShotRequest[] Shots) Take(int round, DateTime? sync)
        {
            var data = new PVPClientData2();
            if (scopeOver is { } seen)
                data.AddScopeOver(seen.Target, round, seen.Distance);
            if (Zoomed)
                data.SetScopeZoomed();
            if (Rendered is { } rendered)
                data.SetRender(rendered);
            if (sync is { } time)
                data.AddMatchSync(time);
            var taken = (data, Look, Shots.ToArray());
            Shots.Clear();
            (Rendered, scopeOver) = (null, null);
            return taken;
        }
    }
}
