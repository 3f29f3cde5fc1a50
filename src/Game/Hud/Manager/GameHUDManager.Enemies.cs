using Ulvar;

// The markers over enemies, and at the places where shots hit.
public sealed partial class GameHUDManager
{
    readonly Dictionary<AIBrain, EnemyHUD> enemyHUDActive = [];
    readonly List<EnemyHUD> enemyHUDDetached = [];
    int lastBlast = -1; // the frame in which it killed

    /// <summary>Gives an enemy his marker, once per mission.</summary>
    public void AttachEnemyHUD(AIBrain brain, Transform attachTransform, Vector3 offset)
    {
        if (currentMissionInstance == null || enemyHUDActive.ContainsKey(brain))
            return;
        if (MenuController.uiPrefabs?.prefabGameEnemyHUD?.Copy().Get<EnemyHUD>() is not { } marker)
            return;
        marker.Attach(brain, attachTransform, offset);
        enemyHUDActive[brain] = marker;
        SceneManager.AddToPartition(marker.SceneObject, PartitionID.DynamicHUD);
    }

    public void DetachEnemyHUD(AIBrain brain)
    {
        if (!enemyHUDActive.Remove(brain, out var marker) || !marker.Alive())
            return;
        marker.Detach();
        enemyHUDDetached.Add(marker);
    }

    /// <summary>Shows the type of a hit at the place where the shot struck. A blast shows it once for all its victims.</summary>
    /// <returns>Whether the text is shown.</returns>
    public bool AttachEnemyHUDHitInfoNormal(HitInfo hit)
    {
        if (hit.IsBlast())
        {
            if (lastBlast == Time.FrameCount)
                return false;
            lastBlast = Time.FrameCount;
        }
        var popup = EnemyHUDHitInfo.IsValidHitInfoTag(hit.collisionTag) ? CreateEnemyHUDHitInfo(arena: false) : null;
        popup?.Initialise(hit);
        return popup != null;
    }

    /// <summary>Lists the points for a kill at the place where the shot struck.</summary>
    public bool AttachEnemyHUDHitInfoArena(HitInfo hit, IReadOnlyList<ScoreMessageInfo> scores)
    {
        var popup = CreateEnemyHUDHitInfo(arena: true);
        popup?.Initialise(hit, scores);
        return popup != null;
    }

    /// <summary>Marks for some seconds where a shot that missed the player came from.</summary>
    public void ShowEnemyHUDMissTag(Vector3 source, float seconds) =>
        MenuController.uiPrefabs?.prefabGameEnemyHUDMissTag?.Copy().Get<EnemyHUDMissTag>()?.Show(source, seconds);

    static SceneObject? HitInfoTemplate(bool arena) =>
        arena
            ? MenuController.uiPrefabs?.prefabGameEnemyHUDHitInfoNew
            : MenuController.uiPrefabs?.prefabGameEnemyHUDHitInfo;

    static EnemyHUDHitInfo? CreateEnemyHUDHitInfo(bool arena) =>
        HitInfoTemplate(arena) is { } template && !PlayerController.IsProjectileCameraActive()
            ? ObjectPoolManager.Instance.Instantiate(template)?.Get<EnemyHUDHitInfo>()
            : null;

    static void WarmUpPoolObject(SceneObject? template)
    {
        if (template?.Get<PoolObject>() is { } pooled)
            ObjectPoolManager.Instance.WarmUpPool(pooled);
    }

    void ShowEnemyHUDs(bool show)
    {
        foreach (var marker in enemyHUDActive.Values.Where(Liveness.Alive))
            marker.SceneObject.Active = show;
    }

    void ReleaseEnemyHUDs()
    {
        foreach (var brain in enemyHUDActive.Keys.ToList())
            DetachEnemyHUD(brain);
        foreach (var marker in enemyHUDDetached.Where(Liveness.Alive))
            marker.SceneObject.Destroy();
        enemyHUDDetached.Clear();
    }
}
