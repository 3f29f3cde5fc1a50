/// <summary>Knows which enemies are marked on the player's screen, and which could be.</summary>
public sealed class EnemyTagManager : MonoSingletonAuto<EnemyTagManager>, IGameSession
{
    const float UsualTaggingTime = 1; // seconds under the scope

    /// <summary>
    /// Between calls a brain is in at most one of these two lists: RegisterEnemy skips tagged
    /// brains, and TagEnemy moves a brain across.
    /// </summary>
    readonly List<AIBrain> taggedEnemies = [];
    readonly List<AIBrain> untaggedEnemies = []; // in order of arrival

    public float GetTaggingTime() => BuffManager.Instance.ModifyStat(UsualTaggingTime, BuffManager.EnemyTagTimeHash);

    public bool IsTagged(AIBrain brain) => taggedEnemies.Contains(brain);

    /// <summary>
    /// DoSpawn calls this for each enemy it creates. Characters are pooled, so a brain may come
    /// again; one that is still listed keeps its place.
    /// </summary>
    public void RegisterEnemy(AIBrain brain)
    {
        if (brain.CanTag() && !IsTagged(brain))
            untaggedEnemies.AddUnique(brain);
    }

    /// <summary>Call when the character has died or left.</summary>
    public void Forget(AIBrain brain)
    {
        taggedEnemies.Remove(brain);
        untaggedEnemies.Remove(brain);
    }

    public void TagEnemy(SMk_Spawn spawnPoint)
    {
        if (spawnPoint.GetBrain() is { } brain)
            TagEnemy(brain);
    }

    public void TagEnemy(AIBrain brain)
    {
        if (!brain.CanTag() || brain.IsDead())
            return;
        brain.OnTagBrain(true);
        taggedEnemies.AddUnique(brain);
        untaggedEnemies.Remove(brain);
    }

    /// <summary>The first untagged enemy in the level, or a random one.</summary>
    public AIBrain? GetUntaggedEnemy(bool getRandom)
    {
        // Filtered at each call, because a brain that is dead or inactive stays listed until
        // Forget or ReleaseTags removes it.
        var present = untaggedEnemies.FindAll(IsPresent);
        return getRandom && present.Count > 0 ? present.GetRandom() : present.FirstOrDefault();
    }

    public AIBrain? NearestUntagged(Vector3 place)
    {
        // Absent brains count as infinitely far and so fail the strict comparison below; if none
        // is present, the result is null. On a tie the earlier arrival wins.
        var (nearest, least) = (default(AIBrain), float.PositiveInfinity);
        foreach (var brain in untaggedEnemies)
        {
            var distance = IsPresent(brain)
                ? Vector3.DistanceSquared(brain.Transform.Position, place)
                : float.PositiveInfinity;
            if (distance < least)
                (nearest, least) = (brain, distance);
        }
        return nearest;
    }

    static bool IsPresent(AIBrain brain) => brain.Alive() && brain.SceneObject.ActiveInHierarchy && !brain.IsDead();

    /// <summary>
    /// Only empties the lists; unlike OnRoundEnd, it doesn't call OnTagBrain.
    /// </summary>
    public void ReleaseTags()
    {
        taggedEnemies.Clear();
        untaggedEnemies.Clear();
    }

    public void OnMissionEnd(MissionInstance mi) => ReleaseTags();

    public void OnRoundEnd()
    {
        // These brains go behind those already untagged, so GetUntaggedEnemy(false) prefers the
        // latter.
        foreach (var brain in taggedEnemies.Where(brain => brain.Alive()))
        {
            brain.OnTagBrain(false);
            untaggedEnemies.Add(brain);
        }
        // Cleared only after the loop, because changing the list while foreach runs over it would
        // throw.
        taggedEnemies.Clear();
    }
}
