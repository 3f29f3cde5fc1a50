/// <summary>Outside duels: tells the marksman's replica where he stands and aims.</summary>
public sealed class AIAction_Player_PVELocal : AIAction_PlayerLocal
{
    public override string ActionTokenName() => "player_pvelocal";

    /// <summary>
    /// AIAction_PVEReplica sets an equal key on its own brain. The two must stay equal, as this key
    /// is what links the marksman to his replica.
    /// </summary>
    public override void InitialiseAction() => Brain.SetReplicaKey(new ReplicaKey(null, -1));

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void BrainUpdate()
    {
        if (Character is not PlayerController player)
            return;
        var (replicas, key) = (ReplicaManager.Instance, Brain.ReplicaKey());
        replicas.ReplicateTargetPosition(key, player.GetAimTargetPos());
        replicas.ReplicatePosition(key, player.Transform.Position);
        replicas.ReplicateRotation(key, player.Transform.EulerAngles);
    }

    public override void UserEvent(string id, object? data)
    {
        // Data of another type becomes null through the cast, and OnAttackerWeaponPreFire returns
        // early on null.
        if (id == AIBrain.eventID_attackerWeaponPreFire)
            OnAttackerWeaponPreFire(data as AttackerWeaponPreFireEvent);
    }
}
