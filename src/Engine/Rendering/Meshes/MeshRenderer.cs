namespace Vaskel;

/// <summary>Draws the mesh in the <see cref="MeshHolder"/> on the same object.</summary>
public sealed class MeshRenderer : Renderer
{
    MeshHolder? holder;

    public Mesh? Mesh => (holder.Alive() ? holder : holder = Get<MeshHolder>())?.Mesh;

    public override Bounds Bounds =>
        Mesh is { } mesh && mesh.Alive()
            ? mesh.Bounds.Transformed(Transform.LocalToWorld)
            : new Bounds(Transform.Position, Vector3.Zero);

    private protected override int? Appearance =>
        Mesh is { Dynamic: true } ? null : HashCode.Combine(Transform.Version, Mesh?.InstanceId, Mesh?.Version);

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not { } mesh || !mesh.Alive() || list.IsTooSmall(seen.Extents.Length(), seen))
            return;
        if (holder!.FarMesh is { } far && far.Alive() && list.IsTooSmall(holder.SmallPart, seen))
            mesh = far;
        list.Add(this, mesh);
    }
}
