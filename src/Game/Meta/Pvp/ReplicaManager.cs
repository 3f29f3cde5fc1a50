/// <summary>Knows the replicas that mirror characters, and passes a character's reports on to all listeners.</summary>
public sealed class ReplicaManager : MonoSingletonAuto<ReplicaManager>, IReplicator, IGameFlow, IGameSession
{
    /// <summary>
    /// Each key holds its replicas in order of registration. A key is a record, so two keys built
    /// apart with equal metaID and botID reach the same list. Single replicas are never taken out,
    /// only whole lists, so an index stays right until its key is released.
    /// </summary>
    readonly Dictionary<ReplicaKey, List<IPVPReplica>> replicaMap = [];
    /// <summary>
    /// Reports reach the listeners in order of registration. One that registers twice is called
    /// twice, and RemoveReplicator then takes out only the first entry.
    /// </summary>
    readonly List<IReplicator> replicationInterfaces = [];

    /// <summary>Returns its index among the replicas with that key.</summary>
    public int RegisterReplica(ReplicaKey replicaKey, IPVPReplica iReplica)
    {
        // The new list goes into the map and the local variable at once, so the Add below also
        // fills the map's list.
        if (!replicaMap.TryGetValue(replicaKey, out var replicas))
            replicaMap[replicaKey] = replicas = [];
        replicas.Add(iReplica);
        // The place just filled: 0 for a key's first replica, 1 for its second.
        return replicas.Count - 1;
    }

    /// <summary>
    /// Null if the key is unknown or the index lies outside its list.
    /// </summary>
    public IPVPReplica? ReplicaInterface(ReplicaKey replicaKey, int index = 0) =>
        replicaMap.GetValueOrDefault(replicaKey)?.ElementAtOrDefault(index);

    /// <summary>
    /// Looks only at the replica with index 0, and gives null if that isn't an AIAction or has no
    /// brain.
    /// </summary>
    public SceneObject? ReplicaGameObject(ReplicaKey key) =>
        (ReplicaInterface(key) as AIAction)?.OwnerBrain()?.SceneObject;

    public void ReleaseReplica(ReplicaKey replicaKey) => replicaMap.Remove(replicaKey);

    public void ReleaseReplicas() => replicaMap.Clear();

    /// <summary>
    /// Never register this manager with itself: it is an IReplicator too, and a report would call
    /// itself without end.
    /// </summary>
    public void RegisterReplicator(IReplicator replicator) => replicationInterfaces.Add(replicator);

    public void RemoveReplicator(IReplicator replicator) => replicationInterfaces.Remove(replicator);

    public void ReplicateLook(ReplicaKey key, Vector2 ag)
    {
        // A listener must not register or remove listeners during a report, since changing the
        // list makes this loop throw. The same holds for the other reports.
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateLook(key, ag);
    }

    public void ReplicateTargetPosition(ReplicaKey key, Vector3 pos)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateTargetPosition(key, pos);
    }

    public void ReplicatePosition(ReplicaKey key, Vector3 pos)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicatePosition(key, pos);
    }

    public void ReplicateRotation(ReplicaKey key, Vector3 rot)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateRotation(key, rot);
    }

    public void ReplicateRenderState(ReplicaKey key, bool localState, bool remoteState)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateRenderState(key, localState, remoteState);
    }

    public void ReplicateShot(ReplicaKey from, ReplicaKey to, MetaPvPShotType type, int hitBoneID, int hitRegion)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateShot(from, to, type, hitBoneID, hitRegion);
    }

    public void ReplicateScopeOver(ReplicaKey from, ReplicaKey to, Vector3 dist)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateScopeOver(from, to, dist);
    }

    public void ReplicateScopeZoomed(ReplicaKey from, bool state)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateScopeZoomed(from, state);
    }

    public void ReplicateWeaponSwitch(ReplicaKey key, int weaponIndex)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateWeaponSwitch(key, weaponIndex);
    }

    public void ReplicateOwnerBindings(ReplicaKey key, AIBrain owner)
    {
        foreach (var replicator in replicationInterfaces)
            replicator.ReplicateOwnerBindings(key, owner);
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        ForgetAll();
        return null;
    }

    public void OnSessionReleaseBegin(GameSession session) => ForgetAll();

    /// <summary>
    /// Clears listeners as well as replicas, so both must register again after a boot or the
    /// release of a session.
    /// </summary>
    void ForgetAll()
    {
        ReleaseReplicas();
        replicationInterfaces.Clear();
    }
}
