// How a duel's modes change a hit.
public sealed partial class PVPMatch
{
    /// <summary>Armour counts only in modes that have it. Where only heads count, everything else is armour.</summary>
    public RCHit ConditionRaycastHit(RCHit hit)
    {
        if (!PVPMatchDefinition.IsArmour)
            hit.collisionTag &= ~(int)CollisionTagID.Armour;
        if (PVPMatchDefinition.IsHeadshot && hit.aiBrain != null && !IsHead(hit))
            hit.collisionTag |= (int)CollisionTagID.Armour;
        return hit;
    }

    /// <summary>Changes a shot that the player is about to fire.</summary>
    public AttackerWeaponPreFireEvent ConditionWeaponPreFireEvent(
        AttackerWeaponPreFireEvent shot,
        AIBrain shooter,
        AIBrain? target
    )
    {
        if (PVPMatchDefinition.IsHeadshot && !IsHead(shot.killShotHit))
        {
            shot.isKillShot = false;
            shot.weaponStats = shot.weaponStats.Clone();
            shot.weaponStats.shotDamage = 0;
        }
        if (shot.isKillShot && target != null && IsCompletionShot(shooter.ReplicaKey(), target.ReplicaKey()))
            shot.isCompletionShot = true;
        return shot;
    }

    static bool IsHead(in RCHit hit) => (hit.collisionTag & (int)CollisionTagID.Head) != 0;
}
