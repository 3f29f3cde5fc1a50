/*
 * Chooses between the holder's full mesh, its far mesh and nothing by their size in the view, and
 * adds the choice to the draw list.
 */
namespace Vaskel;

/// <summary>Draws the mesh in the <see cref="MeshHolder"/> on the same object.</summary>
public sealed class MeshRenderer : Renderer
{
    MeshHolder? holder;

    /// <summary>
    /// A holder is kept while it is alive; without one, each read searches again.
    /// </summary>
    public Mesh? Mesh => (holder.Alive() ? holder : holder = Get<MeshHolder>())?.Mesh;

    public override Bounds Bounds =>
        Mesh is { } mesh && mesh.Alive()
            ? mesh.Bounds.Transformed(Transform.LocalToWorld)
            : new Bounds(Transform.Position, Vector3.Zero);

    /// <summary>
    /// Null makes StandsStill answer false, so a dynamic mesh never counts as settled.
    /// </summary>
    private protected override int? Appearance =>
        Mesh is { Dynamic: true } ? null : HashCode.Combine(Transform.Version, Mesh?.InstanceId, Mesh?.Version);

    protected internal override void Draw(DrawList list)
    {
        var mesh = Choose(list, list.Detail);
        if (list.Detail < 1)
            DrawList.NoteSpared(Choose(list, detail: 1), mesh);
        if (mesh != null)
            list.Add(this, mesh);
    }

    /// <summary>
    /// Mesh has to be read first, because its getter fills the holder that the far mesh case uses
    /// without a check.
    /// </summary>
    Mesh? Choose(DrawList list, float detail) =>
        !Mesh.Alive() || list.IsTooSmall(seen.Extents.Length(), seen, detail) ? null
        : holder!.FarMesh.Alive() && list.IsTooSmall(holder.SmallPart, seen, detail) ? holder.FarMesh
        : Mesh;
}
