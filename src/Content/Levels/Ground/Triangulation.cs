namespace Vaskel.Content;

/// <summary>
/// Joins points of a plane to triangles that are as compact as possible: no point lies in the circle through the
/// corners of a triangle.
/// </summary>
static class Triangulation
{
    /// <summary>Each triangle names three points, clockwise as seen from above (x right, y forward).</summary>
    public static List<(int A, int B, int C)> Of(IReadOnlyList<Vector2> points)
    {
        var low = points.Aggregate(Vector2.Min);
        var high = points.Aggregate(Vector2.Max);
        var (middle, reach) = ((low + high) / 2, (high - low).Length() * 20);
        // Begins with a triangle around everything.
        Vector2[] all =
        [
            .. points,
            middle + new Vector2(-reach, -reach),
            middle + new Vector2(0, reach),
            middle + new Vector2(reach, -reach),
        ];
        var triangles = new List<Triangle> { new(all, points.Count, points.Count + 1, points.Count + 2) };
        var edges = new List<(int From, int To)>();
        // Goes from left to right, so that triangles behind the front are finished.
        var done = new List<Triangle>();
        foreach (var point in Enumerable.Range(0, points.Count).OrderBy(i => all[i].X))
        {
            edges.Clear();
            for (var i = triangles.Count - 1; i >= 0; i--)
            {
                var triangle = triangles[i];
                if (all[point].X - triangle.X > triangle.Radius)
                    done.Add(triangle);
                else if (triangle.Surrounds(all[point]))
                    edges.AddRange([(triangle.A, triangle.B), (triangle.B, triangle.C), (triangle.C, triangle.A)]);
                else
                    continue;
                triangles[i] = triangles[^1];
                triangles.RemoveAt(triangles.Count - 1);
            }
            var known = edges.ToHashSet();
            foreach (var (from, to) in edges)
            {
                if (!known.Contains((to, from))) // edges inside the hole exist in both directions
                    triangles.Add(new Triangle(all, from, to, point));
            }
        }
        return
        [
            .. done.Concat(triangles)
                .Where(t => t.A < points.Count && t.B < points.Count && t.C < points.Count)
                .Select(t => (t.A, t.B, t.C)),
        ];
    }

    readonly struct Triangle
    {
        public readonly int A,
            B,
            C;
        public readonly double X,
            Y,
            Radius;

        public Triangle(Vector2[] points, int a, int b, int c)
        {
            (A, B, C) = (a, b, c);
            double bx = points[b].X - (double)points[a].X,
                by = points[b].Y - (double)points[a].Y;
            double cx = points[c].X - (double)points[a].X,
                cy = points[c].Y - (double)points[a].Y;
            var twice = 2 * (bx * cy - by * cx);
            var x = (cy * (bx * bx + by * by) - by * (cx * cx + cy * cy)) / twice;
            var y = (bx * (cx * cx + cy * cy) - cx * (bx * bx + by * by)) / twice;
            (X, Y, Radius) = (points[a].X + x, points[a].Y + y, Math.Sqrt(x * x + y * y));
        }

        public bool Surrounds(Vector2 point)
        {
            var (x, y) = (point.X - X, point.Y - Y);
            return x * x + y * y < Radius * Radius;
        }
    }
}
