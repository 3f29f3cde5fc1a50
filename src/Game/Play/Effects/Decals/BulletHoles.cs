/// <summary>Bullet holes that are drawn as one mesh, and move with the object.</summary>
public sealed class BulletHoles : ScriptComponent
{
    DecalBuilder holes = new();

    /// <summary>Adds a hole for good. All holes share the first one's material for as long as it is loaded.</summary>
    public void Add(Decal decal, IEnumerable<MeshCollider> surfaces)
    {
        foreach (var surface in surfaces)
            holes.BuildDecalForObject(decal, surface, decal.Transform.LocalToWorld * Transform.WorldToLocal);
        var rend = SceneObject.GetOrAdd<MeshRenderer>();
        rend.LightProbes = rend.ReflectionProbes = ProbeUsage.Off;
        rend.CastShadows = false;
        if (!rend.SharedMaterial.Alive())
            rend.SharedMaterial = decal.material;
        Show(holes.IsEmpty ? null : holes.CreateMesh());
    }

    public void Clear()
    {
        Show(null);
        holes = new DecalBuilder();
    }

    protected override void OnDestroyed() => Get<MeshHolder>()?.Mesh?.Destroy();

    void Show(Mesh? mesh)
    {
        var filter = SceneObject.GetOrAdd<MeshHolder>();
        filter.Mesh?.Destroy();
        filter.Mesh = mesh;
    }
}
