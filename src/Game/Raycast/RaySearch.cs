/// <summary>Looks for the nearest triangle that a ray hits from the front; of equals, the first in the mesh.</summary>
struct RaySearch(DRCM mesh, Vector3 from, Vector3 direction) : ITriangleSearch
{
    readonly TriangleRay ray = new(from, direction);

    public Contact Nearest { get; private set; } = Contact.None;

    public readonly Vector3 From => from;
    public readonly Vector3 Direction => direction;
    public readonly float Reach => 0;
    public readonly float Limit => Nearest.Distance;

    public void Look(int triangle)
    {
        var (p0, p1, p2) = mesh.CornersOf(triangle);
        if (!ray.Meets(p0, p1, p2, out var distance, out var weights) || distance > Nearest.Distance)
            return;
        if ((distance < Nearest.Distance || triangle < Nearest.Triangle) && !mesh.Spares(triangle))
            Nearest = new Contact(triangle, distance, p0 * weights.X + p1 * weights.Y + p2 * weights.Z, weights);
    }
}
