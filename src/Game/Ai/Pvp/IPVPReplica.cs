// UNFINISHED: no figure mirrors anybody yet; what a duel tells a replica (look, place, shots, scope) is missing here.
/// <summary>A figure that mirrors somebody who is steered elsewhere.</summary>
public interface IPVPReplica
{
    AIBrain? AIBrain();

    /// <summary>Fires the deciding shot in his place, for the bullet camera.</summary>
    bool TakeKillShot(Vector3 source, Vector3 target);
}
