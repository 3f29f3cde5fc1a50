namespace Vaskel.Content;

/// <summary>Works on closed outlines that run clockwise as seen from above (x right, y forward).</summary>
static class Outline
{
    // Corners that are nearly straight stay as they are, so that round things don't get more sides.
    const float SharpCorner = 0.8f;

    // The area in square metres up to which points count as lying on one line.
    const float Rounding = 1e-6f;

    /// <summary>Puts a short edge in place of each sharp outer corner.</summary>
    public static Vector2[] CutCorners(ReadOnlySpan<Vector2> outline, float by)
    {
        var cut = new List<Vector2>();
        for (var i = 0; i < outline.Length; i++)
        {
            var (corner, before, after) = (outline[i], outline[Before(i, outline)], outline[After(i, outline)]);
            var (arrives, leaves) = ((corner - before).Normalised(), (after - corner).Normalised());
            if (Cross(arrives, leaves) >= 0 || Vector2.Dot(arrives, leaves) > SharpCorner)
            {
                cut.Add(corner);
                continue;
            }
            // The new edge shrinks with the outline, and some of it must be left.
            var cosine = MathF.Sqrt((1 + Vector2.Dot(arrives, leaves)) / 2);
            var lost = MathF.Sqrt(1 - cosine * cosine) / (1 + cosine) / cosine;
            cut.Add(corner - arrives * (by * (lost + 0.4f)));
            cut.Add(corner + leaves * (by * (lost + 0.4f)));
        }
        return [.. cut];
    }

    /// <summary>Moves all edges inwards.</summary>
    public static Vector2[] Shrink(ReadOnlySpan<Vector2> outline, float by)
    {
        var smaller = new Vector2[outline.Length];
        for (var i = 0; i < outline.Length; i++)
        {
            var arrives = (outline[i] - outline[Before(i, outline)]).Normalised();
            var leaves = (outline[After(i, outline)] - outline[i]).Normalised();
            var inwards = new Vector2(arrives.Y + leaves.Y, -arrives.X - leaves.X).Normalised();
            smaller[i] = outline[i] + inwards * (by / MathF.Max(0.3f, inwards.X * arrives.Y - inwards.Y * arrives.X));
        }
        return smaller;
    }

    /// <summary>Cuts the area into triangles, by taking off one outer corner after another.</summary>
    public static List<(int A, int B, int C)> Triangles(ReadOnlySpan<Vector2> outline)
    {
        var triangles = new List<(int, int, int)>();
        var left = Enumerable.Range(0, outline.Length).ToList();
        while (left.Count > 2)
        {
            var ear = 0;
            while (ear < left.Count && !IsEar(outline, left, ear))
                ear++;
            if (ear == left.Count)
                throw new ArgumentException("The outline crosses itself, or doesn't run clockwise");
            triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }
        return triangles;
    }

    static bool IsEar(ReadOnlySpan<Vector2> outline, List<int> left, int ear)
    {
        var a = outline[left[(ear + left.Count - 1) % left.Count]];
        var b = outline[left[ear]];
        var c = outline[left[(ear + 1) % left.Count]];
        if (Cross(b - a, c - b) > Rounding)
            return false;
        foreach (var index in left)
        {
            var point = outline[index];
            if (IsRightOf(a, b, point) && IsRightOf(b, c, point) && IsRightOf(c, a, point))
                return false;
        }
        return true;
    }

    static bool IsRightOf(Vector2 from, Vector2 to, Vector2 point) => Cross(to - from, point - from) < -Rounding;

    /// <summary>Above 0 for a turn to the left.</summary>
    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static int Before(int i, ReadOnlySpan<Vector2> outline) => (i + outline.Length - 1) % outline.Length;

    static int After(int i, ReadOnlySpan<Vector2> outline) => (i + 1) % outline.Length;
}
