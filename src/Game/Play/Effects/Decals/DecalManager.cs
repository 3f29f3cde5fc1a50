using Ulvar;

/// <summary>Knows which of the level's surfaces can take a mark, and keeps the bullet holes in them.</summary>
public sealed class DecalManager : MonoSingletonAuto<DecalManager>, IGameSession
{
    readonly List<MeshRenderer> levelRenderers = [];
    readonly Dictionary<MeshCollider, BulletHoles> holesInMoving = [];
    BulletHoles holesInLevel = null!;

    public override void OnCreate() => holesInLevel = SceneObject.GetOrAdd<BulletHoles>();

    /// <summary>Takes everything that is now drawn on the first layer as the level's surfaces.</summary>
    public void CollectLevelRenderers()
    {
        levelRenderers.Clear();
        levelRenderers.AddRange(
            Find.AllActive<MeshRenderer>().Where(static found => found is { Enabled: true, SceneObject.Layer: 0 })
        );
    }

    /// <summary>The mesh colliders of everything drawn within a box.</summary>
    public IEnumerable<MeshCollider> GetAffectedObjects(Bounds bounds) =>
        levelRenderers
            .Where(renderer => renderer.Alive() && renderer.Running && renderer.Bounds.Intersects(bounds))
            .Select(static renderer => renderer.Get<MeshCollider>())
            .OfType<MeshCollider>();

    /// <summary>Leaves a mark until the session ends.</summary>
    public void Add(Decal decal)
    {
        foreach (var marked in GetAffectedObjects(decal.GetBounds()).GroupBy(HolesIn))
            marked.Key.Add(decal, marked);
    }

    public void OnSessionStart(GameSession session)
    {
        if (session.MissionInstance != null)
            CollectLevelRenderers();
    }

    public void OnSessionReleaseEnd(GameSession session)
    {
        holesInLevel.Clear();
        foreach (var holes in holesInMoving.Values.Where(Liveness.Alive))
            holes.SceneObject.Destroy();
        holesInMoving.Clear();
        levelRenderers.Clear();
    }

    /// <summary>Holes in something that a timeline moves have to move with it.</summary>
    BulletHoles HolesIn(MeshCollider surface)
    {
        if (surface.SceneObject.GetAbove<TimelineController>() == null)
            return holesInLevel;
        if (!holesInMoving.TryGetValue(surface, out var holes))
        {
            holes = holesInMoving[surface] = new SceneObject("Bullet holes").Add<BulletHoles>();
            holes.Transform.SetParent(surface.Transform, keepWorldPose: false);
        }
        return holes;
    }
}
