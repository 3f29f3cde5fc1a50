/// <summary>Looks for the triangle whose front a sphere touches first while moving in a straight line.</summary>
/// <param name="lastTouchWins">
/// Whether to pick the last in the mesh of the triangles touched at the start, rather than the first.
/// </param>
struct SphereSearch(DRCM mesh, float radius, Vector3 from, Vector3 to, bool lastTouchWins) : ITriangleSearch
{
    // The sphere is tested where it meets a triangle's plane, slightly before it can touch an edge. The extra reach
    // makes up for that.
    readonly float squaredReach = radius * radius + 0.1f * radius;
    readonly float length = Vector3.Distance(from, to);

    public Contact Nearest { get; private set; } = Contact.None;

    public readonly Vector3 From => from;
    public readonly Vector3 Direction => (to - from).Normalised();
    public readonly float Reach => MathF.Sqrt(squaredReach);
    public readonly float Limit => MathF.Min(Nearest.Distance, length);

    public void Look(int triangle)
    {
        var (p0, p1, p2) = mesh.CornersOf(triangle);
        var normal = DRCM.FaceNormal(p0, p1, p2);
        var height = Vector3.Dot(normal, from - p0);
        if (normal.Equals(Vector3.Zero) || height < -radius)
            return;
        var centre = from;
        if (height > radius)
        {
            var lastHeight = Vector3.Dot(normal, to - p0);
            if (lastHeight >= radius)
                return;
            centre = Blend.Linear(from, to, (height - radius) / (height - lastHeight));
        }
        var distance = Vector3.Distance(from, centre);
        if (!IsBetter(distance, triangle))
            return;
        DRCM.ClosestPointToTriangle(centre, p0, p1, p2, out var point);
        if (Vector3.DistanceSquared(point, centre) <= squaredReach && !mesh.Spares(triangle))
            Nearest = new Contact(triangle, distance, point);
    }

    readonly bool IsBetter(float distance, int triangle) =>
        distance != Nearest.Distance ? distance < Nearest.Distance
        : distance == 0 && lastTouchWins ? triangle > Nearest.Triangle
        : triangle < Nearest.Triangle;
}
