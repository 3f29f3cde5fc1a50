/// <summary>A ray for testing against triangles, which can only be hit from the front.</summary>
readonly struct TriangleRay(Vector3 origin, Vector3 direction)
{
    // Corners are relative to the origin and in double precision, so a distant ray can't slip between triangles.
    readonly Triple origin = new(origin);
    readonly Triple direction = new(direction);

    /// <param name="along">Where the ray meets the triangle, in lengths of its direction.</param>
    /// <param name="weights">The weight of each corner at that point; they add up to 1.</param>
    public bool Meets(Vector3 p0, Vector3 p1, Vector3 p2, out float along, out Vector3 weights)
    {
        var e0 = new Triple(p0) - origin;
        var e1 = new Triple(p1) - origin;
        var e2 = new Triple(p2) - origin;
        var opposite0 = Triple.Cross(e1, e2);
        // On which side of each edge the ray passes.
        var side0 = Triple.Dot(direction, opposite0);
        var side1 = Triple.Dot(direction, Triple.Cross(e2, e0));
        var side2 = Triple.Dot(direction, Triple.Cross(e0, e1));
        var height = Triple.Dot(e0, opposite0);
        if (!(side0 <= 0 && side1 <= 0 && side2 <= 0 && height < 0))
        {
            along = 0;
            weights = default;
            return false;
        }
        var sum = side0 + side1 + side2;
        along = (float)(height / sum);
        weights = new Vector3((float)(side0 / sum), (float)(side1 / sum), (float)(side2 / sum));
        return float.IsFinite(along);
    }

    readonly record struct Triple(double X, double Y, double Z)
    {
        public Triple(Vector3 v)
            : this(v.X, v.Y, v.Z) { }

        public static Triple operator -(Triple a, Triple b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

        public static Triple Cross(Triple a, Triple b) =>
            new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);

        public static double Dot(Triple a, Triple b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;
    }
}
