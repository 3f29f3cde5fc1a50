namespace Vaskel;

/// <summary>Draws the mesh that a <see cref="MeshHolder"/> on the same object holds.</summary>
public sealed class MeshRenderer : Renderer
{
    // What has moved in so many frames may move on.
    const int FramesToSettle = 30;

    MeshHolder? holder;
    int lastVersion = -1;
    int lastMove = -FramesToSettle;

    public Mesh? Mesh => (holder.Alive() ? holder : holder = Get<MeshHolder>())?.Mesh;

    public override Bounds Bounds =>
        Mesh is { } mesh && mesh.Alive()
            ? mesh.Bounds.Transformed(Transform.LocalToWorld)
            : new Bounds(Transform.Position, Vector3.Zero);

    internal override bool StandsStill()
    {
        var version = Transform.Version;
        if (version != lastVersion && lastVersion >= 0)
            lastMove = Time.FrameCount;
        lastVersion = version;
        return Time.FrameCount - lastMove >= FramesToSettle && Mesh is not { Dynamic: true };
    }

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not { } mesh || !mesh.Alive() || list.IsTooSmall(seen.Extents.Length(), seen))
            return;
        if (holder!.FarMesh is { } far && far.Alive() && list.IsTooSmall(holder.SmallPart, seen))
            mesh = far;
        list.Add(this, mesh);
    }
}
