/// <summary>
/// Hears what those do who are steered on this machine, to pass it on or to mirror it. What it has no use for, it need not
/// implement.
/// </summary>
public interface IReplicator
{
    /// <param name="ag">Pitch and yaw in degrees.</param>
    void ReplicateLook(ReplicaKey key, Vector2 ag) { }

    void ReplicateTargetPosition(ReplicaKey key, Vector3 pos) { }

    void ReplicatePosition(ReplicaKey key, Vector3 pos) { }

    /// <param name="rot">Angles in degrees.</param>
    void ReplicateRotation(ReplicaKey key, Vector3 rot) { }

    void ReplicateRenderState(ReplicaKey key, bool localState, bool remoteState) { }

    void ReplicateShot(ReplicaKey from, ReplicaKey to, MetaPvPShotType type, int hitBoneID, int hitRegion) { }

    /// <param name="dist">From the head of the one in the scope to the line of aim.</param>
    void ReplicateScopeOver(ReplicaKey from, ReplicaKey to, Vector3 dist) { }

    void ReplicateScopeZoomed(ReplicaKey from, bool state) { }

    void ReplicateWeaponSwitch(ReplicaKey key, int weaponIndex) { }

    void ReplicateOwnerBindings(ReplicaKey key, AIBrain owner) { }
}
