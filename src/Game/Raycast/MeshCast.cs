/// <summary>A cast at many meshes, in one go or step by step: a ray, or a moving sphere if the ray is null.</summary>
readonly record struct MeshCast(DRCRay? Ray, float Distance, float Radius, Vector3 From, Vector3 To)
{
    public bool Cast(DRCM mesh, DRCHitInfo hit) =>
        Ray != null ? mesh.RayCast(Ray, Distance, hit) : mesh.SphereCast(Radius, From, To, hit);

    public void Aim(DRCM mesh)
    {
        if (Ray != null)
            mesh.PreProcessRCMT(Ray, Distance);
        else
            mesh.PreProcessSCMT(Radius, From, To);
    }

    /// <summary>The step that may run on any thread.</summary>
    public void Search(DRCM mesh)
    {
        if (Ray != null)
            mesh.RayCastRCMT();
        else
            mesh.SphereCastMT();
    }

    public bool Answer(DRCM mesh, DRCHitInfo hit) =>
        Ray != null ? mesh.PostProcessRCMT(hit) : mesh.PostProcessSCMT(hit);
}
