/// <summary>Outside duels: makes a character the replica of the one controlled on this machine.</summary>
public sealed class AIAction_PVEReplica : AIAction_PVPReplica, IReplicator
{
    public override string ActionTokenName() => "player_pvereplica";

    /// <summary>
    /// The key has to be set before the base method runs, because that registers the replica under
    /// it.
    /// </summary>
    public override void InitialiseAction()
    {
        Brain.SetReplicaKey(new ReplicaKey(null, -1)); // the same as that of the player's own brain
        base.InitialiseAction();
        // The base method deactivates the spawn if its registration returns more than 0. This call
        // comes after it, so that the figure is active in either case.
        Brain.SetSpawnActive(true);
        ReplicaManager.Instance.RegisterReplicator(this);
    }

    public override void OnRemove()
    {
        ReplicaManager.Instance.RemoveReplicator(this);
        base.OnRemove();
    }

    public override void OnPoolObjectDestroy()
    {
        // A pooled object can be destroyed as well as removed, so both paths take this replicator
        // off the manager's list.
        ReplicaManager.Instance.RemoveReplicator(this);
        base.OnPoolObjectDestroy();
    }

    public void ReplicateLook(ReplicaKey key, Vector2 ag) => OnDeserializeLook(ag);

    /// <summary>
    /// Without force, the aim follows at the next BrainUpdate, so it moves at the usual rate.
    /// </summary>
    public void ReplicateTargetPosition(ReplicaKey key, Vector3 pos) => OnDeserializeTargetPosition(pos, force: false);

    public void ReplicatePosition(ReplicaKey key, Vector3 pos) => OnDeserializePosition(pos);

    public void ReplicateRotation(ReplicaKey key, Vector3 rot) => OnDeserializeRotation(rot);

    /// <summary>
    /// The figure follows localState; remoteState has no effect on it.
    /// </summary>
    public void ReplicateRenderState(ReplicaKey key, bool localState, bool remoteState) =>
        OnDeserializeRenderState(localState);

    public void ReplicateWeaponSwitch(ReplicaKey key, int weaponIndex) => OnDeserializeWeaponSwitch(weaponIndex);
}
