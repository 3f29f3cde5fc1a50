/// <summary>Knows the surfaces of the level that can take a mark, and draws all bullet holes in them as one mesh.</summary>
public sealed class DecalManager : MonoSingletonAuto<DecalManager>, IGameSession
{
    readonly List<MeshRenderer> levelRenderers = [];
    DecalBuilder holes = new();
    MeshHolder filter = null!;
    MeshRenderer rend = null!;

    public override void OnCreate()
    {
        filter = SceneObject.GetOrAdd<MeshHolder>();
        rend = SceneObject.GetOrAdd<MeshRenderer>();
        rend.LightProbes = rend.ReflectionProbes = ProbeUsage.Off;
        rend.CastShadows = false;
    }

    /// <summary>Takes what is drawn on the first layer now as the level.</summary>
    public void CollectLevelRenderers()
    {
        levelRenderers.Clear();
        levelRenderers.AddRange(
            Find.AllActive<MeshRenderer>().Where(static found => found is { Enabled: true, SceneObject.Layer: 0 })
        );
    }

    /// <summary>The solid shapes of all that is drawn within a box.</summary>
    public IEnumerable<MeshCollider> GetAffectedObjects(Bounds bounds) =>
        levelRenderers
            .Where(renderer => renderer.Alive() && renderer.Running && renderer.Bounds.Intersects(bounds))
            .Select(static renderer => renderer.Get<MeshCollider>())
            .OfType<MeshCollider>();

    /// <summary>Leaves a mark until the session ends. All have the material of the first, for as long as that is loaded.</summary>
    public void Add(Decal decal)
    {
        foreach (var surface in GetAffectedObjects(decal.GetBounds()))
            holes.BuildDecalForObject(decal, surface, decal.Transform.LocalToWorld);
        if (!rend.SharedMaterial.Alive())
            rend.SharedMaterial = decal.material;
        AssignDecalMesh(holes.IsEmpty ? null : holes.CreateMesh());
    }

    public void OnSessionStart(GameSession session)
    {
        if (session.MissionInstance != null)
            CollectLevelRenderers();
    }

    public void OnSessionReleaseEnd(GameSession session)
    {
        AssignDecalMesh(null);
        levelRenderers.Clear();
        holes = new DecalBuilder();
    }

    void AssignDecalMesh(Mesh? mesh)
    {
        filter.Mesh?.Destroy();
        filter.Mesh = mesh;
    }
}
