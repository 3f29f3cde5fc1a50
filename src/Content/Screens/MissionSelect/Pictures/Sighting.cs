namespace Vaskel.Content.Screens;

/// <summary>What a camera sees of many triangles: the nearest one for each pixel, and its distance.</summary>
sealed class Sighting
{
    readonly int width,
        height;
    readonly Vector3 eye;
    readonly Quaternion facing;
    readonly float focus;
    readonly int[] nearest;
    readonly float[] nearness; // one divided by the depth; 0 where there is nothing

    /// <param name="near">The distance in metres from the eye at which sight begins.</param>
    public Sighting(Facet[] facets, int width, int height, Viewpoint view, float near)
    {
        (this.width, this.height, eye) = (width, height, view.Eye);
        facing = Rotation.Looking(view.Target - view.Eye);
        focus = height / 2f / MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2));
        (nearest, nearness) = (new int[width * height], new float[width * height]);
        Span<Vector3> corners = stackalloc Vector3[4];
        foreach (var (index, facet) in facets.Index())
        {
            var count = CutAt(near, [Seen(facet.A.Place), Seen(facet.B.Place), Seen(facet.C.Place)], corners);
            for (var i = 2; i < count; i++)
                Fill(index, Projected(corners[0]), Projected(corners[i - 1]), Projected(corners[i]));
        }
    }

    /// <summary>From the eye through a pixel, long enough to get one metre ahead.</summary>
    public Vector3 Ray(int x, int y) =>
        Vector3.Transform(new((x - width / 2f) / focus, (y - height / 2f) / focus, 1), facing);

    /// <summary>The triangle at a pixel, and the place on that triangle.</summary>
    public (int Facet, Vector3 Place)? At(int x, int y) =>
        nearness[y * width + x] is > 0 and var near ? (nearest[y * width + x], eye + Ray(x, y) / near) : null;

    /// <summary>Whether something lies between the eye and a place. Places outside the picture are visible.</summary>
    public bool Hides(Vector3 place, float leeway)
    {
        var seen = Seen(place);
        var at = Projected(seen);
        var (x, y) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
        return x >= 0 && y >= 0 && x < width && y < height && nearness[y * width + x] > 1 / (seen.Z - leeway);
    }

    static int CutAt(float near, ReadOnlySpan<Vector3> corners, Span<Vector3> inFront)
    {
        var count = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            if (from.Z >= near)
                inFront[count++] = from;
            if (from.Z >= near != to.Z >= near)
                inFront[count++] = Blend.Linear(from, to, (near - from.Z) / (to.Z - from.Z));
        }
        return count;
    }

    Vector3 Seen(Vector3 place) => Vector3.Transform(place - eye, Quaternion.Conjugate(facing));

    /// <summary>A place in the picture, with its nearness as z.</summary>
    Vector3 Projected(Vector3 seen) =>
        new(seen.X * focus / seen.Z + width / 2f, seen.Y * focus / seen.Z + height / 2f, 1 / seen.Z);

    /// <summary>Goes row by row, since nearness changes evenly across the picture.</summary>
    void Fill(int facet, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (!(normal.Z < 0))
            return; // seen from behind
        var top = MathF.Min(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)), height - 1);
        for (var y = MathF.Ceiling(MathF.Max(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)), 0)); y <= top; y++)
        {
            var (left, right) = (float.MaxValue, float.MinValue);
            Cross(a, b, y, ref left, ref right);
            Cross(b, c, y, ref left, ref right);
            Cross(c, a, y, ref left, ref right);
            right = MathF.Min(right, width - 1);
            for (var x = MathF.Ceiling(MathF.Max(left, 0)); x <= right; x++)
            {
                var near = a.Z - (normal.X * (x - a.X) + normal.Y * (y - a.Y)) / normal.Z;
                var pixel = (int)y * width + (int)x;
                if (near > nearness[pixel])
                    (nearest[pixel], nearness[pixel]) = (facet, near);
            }
        }
    }

    static void Cross(Vector3 from, Vector3 to, float y, ref float left, ref float right)
    {
        if (from.Y == to.Y || (from.Y - y) * (to.Y - y) > 0)
            return;
        var x = from.X + (to.X - from.X) * (y - from.Y) / (to.Y - from.Y);
        (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
    }
}

/// <param name="FieldOfView">Degrees from the lower to the upper edge.</param>
readonly record struct Viewpoint(Vector3 Eye, Vector3 Target, float FieldOfView)
{
    public float Distance => Vector3.Distance(Eye, Target);
}
