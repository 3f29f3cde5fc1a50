// What a character's death or exit counts as. The mission gets each criterion with the id and the class of the spawn.
public partial class AIBrain
{
    public void UpdateCriteriaHit(HitInfo? hit)
    {
        List<string> criteria = [];
        ResolveItemHitCriteria(hit, criteria);
        MissionManager.Instance.AddToCriteria(criteria);
    }

    public void UpdateCriteriaExit() => UpdateCriteriaCustom("exit");

    public void UpdateCriteriaCustom(string criteriaState)
    {
        if (GetScenarioSpawn() is { } spawn)
            MissionManager.Instance.AddToCriteria([criteriaState, spawn.instanceID, spawn.classID]);
    }

    /// <summary>Adds the criteria that the character's death by this hit would meet.</summary>
    public void ResolveItemHitCriteria(HitInfo? hit, List<string> criteriaResult)
    {
        if (IsPlayer())
        {
            if (hit?.damageType == HitInfo.DamageType.Sniped)
                criteriaResult.AddRange("playerSniped", "", "");
            criteriaResult.AddRange("playerDeaths", "", "");
        }
        if (GetScenarioSpawn() is not { } spawn)
            return;
        foreach (var criterion in KillCriteria(hit))
            criteriaResult.AddRange(criterion, spawn.instanceID, spawn.classID);
    }

    IEnumerable<string> KillCriteria(HitInfo? hit)
    {
        yield return "kills";
        if (hit == null)
            yield break;
        if (hit.IsHeadShot())
            yield return "headshots";
        if (hit.IsBlast())
            yield return "splash";
        if (hit.attackingProjCore?.shell?.GetNumEnemyBrainsKilled() > 1)
            yield return "multi";
        if (IsEnemy())
        {
            yield return "enemyKills";
            if (hit.AttackerIsPlayer())
                yield return "plyKilledEnemies";
            if (hit.IsBlast())
                yield return "enemySplashKills";
            if (hit.IsBlast() && hit.AttackerIsPlayer())
                yield return "plySplashKilledEnemies";
        }
        // Reads the weapon from the hit, as the bullet may be gone: pellets end one by one, and wounds keep bleeding.
        var isShot = hit.attackingProjCore != null || hit.damageType == HitInfo.DamageType.BleedOut;
        if (
            isShot
            && hit.attackingWeapon?.GetWeaponType() is ("rifle" or "pistol" or "shotgun" or "automatic") and var type
        )
            yield return type;
    }
}
