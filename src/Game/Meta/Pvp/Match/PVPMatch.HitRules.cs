// What the modes of a duel make of a hit.
public sealed partial class PVPMatch
{
    /// <summary>Armour counts only where the mode has it. Where only heads count, all else is armour.</summary>
    public RCHit ConditionRaycastHit(RCHit hit)
    {
        if (!PVPMatchDefinition.IsArmour)
            hit.collisionTag &= ~(int)CollisionTagID.Armour;
        if (PVPMatchDefinition.IsHeadshot && hit.aiBrain != null && !IsHead(hit))
            hit.collisionTag |= (int)CollisionTagID.Armour;
        return hit;
    }

    /// <summary>Changes a shot of the player's that is about to be fired.</summary>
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
