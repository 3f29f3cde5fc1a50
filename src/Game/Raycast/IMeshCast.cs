/// <summary>A cast that many meshes are to answer: at once, or in the steps of a parallel cast.</summary>
interface IMeshCast
{
    bool Cast(DRCM mesh, DRCHitInfo hit);

    void Aim(DRCM mesh);

    /// <summary>The step that any thread can do.</summary>
    Action<DRCM> Search { get; }

    bool Answer(DRCM mesh, DRCHitInfo hit);
}

/// <summary>A ray for many meshes.</summary>
readonly struct RayForMeshes(DRCRay ray, float distance) : IMeshCast
{
    public bool Cast(DRCM mesh, DRCHitInfo hit) => mesh.RayCast(ray, distance, hit);

    public void Aim(DRCM mesh) => mesh.PreProcessRCMT(ray, distance);

    public Action<DRCM> Search => static mesh => mesh.RayCastRCMT();

    public bool Answer(DRCM mesh, DRCHitInfo hit) => mesh.PostProcessRCMT(hit);
}

/// <summary>A moving sphere for many meshes.</summary>
readonly struct SphereForMeshes(float radius, Vector3 from, Vector3 to) : IMeshCast
{
    public bool Cast(DRCM mesh, DRCHitInfo hit) => mesh.SphereCast(radius, from, to, hit);

    public void Aim(DRCM mesh) => mesh.PreProcessSCMT(radius, from, to);

    public Action<DRCM> Search => static mesh => mesh.SphereCastMT();

    public bool Answer(DRCM mesh, DRCHitInfo hit) => mesh.PostProcessSCMT(hit);
}
