/// <summary>The base of actions for characters that are controlled on this machine and mirrored by a replica.</summary>
public abstract class AIAction_PlayerLocal : AIAction
{
    public void ReplicateTargetLook(float x, float y) =>
        ReplicaManager.Instance.ReplicateLook(Brain.ReplicaKey(), new Vector2(x, y));

    /// <summary>Lets the replica fire the shot that decides the mission, as the bullet camera shows that.</summary>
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
