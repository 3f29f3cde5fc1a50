/// <summary>The base of the actions of somebody who is steered on this machine and mirrored by a replica.</summary>
public abstract class AIAction_PlayerLocal : AIAction
{
    public void ReplicateTargetLook(float x, float y) =>
        ReplicaManager.Instance.ReplicateLook(Brain.ReplicaKey(), new Vector2(x, y));

    /// <summary>The shot that decides the mission is fired by the replica, which is the one that the bullet camera shows.</summary>
    public virtual void OnAttackerWeaponPreFire(AttackerWeaponPreFireEvent? data)
    {
        if (
            data is not { isKillShot: true, isCompletionShot: true }
            || ReplicaManager.Instance.ReplicaInterface(Brain.ReplicaKey()) is not { } replica
        )
            return;
        data.eventProcessed = data.eventReceiverProcessShot = replica.TakeKillShot(
            data.fireSourcePos,
            data.fireTargetPos
        );
    }
}
