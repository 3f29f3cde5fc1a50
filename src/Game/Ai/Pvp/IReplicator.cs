/// <summary>
/// Is told what characters controlled on this machine do, to pass it on or mirror it. Methods that aren't needed can be
/// left out.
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

    /// <param name="dist">From the target's head to the line of aim.</param>
    void ReplicateScopeOver(ReplicaKey from, ReplicaKey to, Vector3 dist) { }

    void ReplicateScopeZoomed(ReplicaKey from, bool state) { }

    void ReplicateWeaponSwitch(ReplicaKey key, int weaponIndex) { }

    void ReplicateOwnerBindings(ReplicaKey key, AIBrain owner) { }
}
