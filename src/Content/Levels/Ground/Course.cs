namespace Vaskel.Content;

/// <summary>A smooth line over the ground: a road, a river, a wall.</summary>
public sealed class Course
{
    const float Step = 2;

    readonly Vector2[] points;

    /// <param name="width">From edge to edge.</param>
    /// <param name="stations">Right and forward; the line goes through all of them.</param>
    public Course(float width, params ReadOnlySpan<Vector2> stations)
    {
        Width = width;
        var line = new List<Vector2>();
        for (var i = 0; i + 1 < stations.Length; i++)
        {
            var (from, to) = (stations[i], stations[i + 1]);
            var (before, after) = (stations[Math.Max(i - 1, 0)], stations[Math.Min(i + 2, stations.Length - 1)]);
            var count = (int)MathF.Ceiling(Vector2.Distance(from, to) / Step);
            for (var part = 0; part < count; part++)
                line.Add(Between(before, from, to, after, part / (float)count));
        }
        line.Add(stations[^1]);
        points = Evenly(line);
    }

    public float Width { get; }

    public float Length => (points.Length - 1) * Step;

    /// <summary>Where the line is after this many metres, and its direction there.</summary>
    public (Vector2 Place, Vector2 Direction) After(float metres)
    {
        var place = Math.Clamp(metres / Step, 0, points.Length - 1.001f);
        var i = (int)place;
        return (Blend.Linear(points[i], points[i + 1], place - i), (points[i + 1] - points[i]).Normalised());
    }

    /// <summary>A place's distance from the line, and the nearest point of the line.</summary>
    public (float Distance, Vector2 Nearest) From(Vector2 place)
    {
        var (best, nearest) = (Vector2.Distance(place, points[0]), points[0]);
        for (var i = 0; i + 1 < points.Length; i++)
        {
            // Each point is at most a step from the last one, so the nearest point can't come sooner than this.
            var ahead = (int)((Vector2.Distance(place, points[i]) - best) / Step) - 1;
            if (ahead > 0)
            {
                i += ahead - 1;
                continue;
            }
            var along = points[i + 1] - points[i];
            var share = Math.Clamp(Vector2.Dot(place - points[i], along) / along.LengthSquared(), 0, 1);
            var candidate = points[i] + along * share;
            var distance = Vector2.Distance(place, candidate);
            if (distance < best)
                (best, nearest) = (distance, candidate);
        }
        return (best, nearest);
    }

    /// <summary>Points on both sides of the line, at a distance from it.</summary>
    public IEnumerable<Vector2> Beside(float distance, float spacing)
    {
        for (float at = 0; at < Length; at += spacing)
        {
            var (place, direction) = After(at);
            var right = new Vector2(direction.Y, -direction.X) * distance;
            yield return place + right;
            yield return place - right;
        }
    }

    static Vector2[] Evenly(List<Vector2> line)
    {
        var even = new List<Vector2> { line[0] };
        var left = Step;
        for (var i = 0; i + 1 < line.Count; i++)
        {
            var length = Vector2.Distance(line[i], line[i + 1]);
            for (; left <= length; left += Step)
                even.Add(Blend.Linear(line[i], line[i + 1], left / length));
            left -= length;
        }
        return [.. even];
    }

    static Vector2 Between(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float share)
    {
        var (square, cube) = (share * share, share * share * share);
        return 0.5f
            * (
                2 * from
                + (to - before) * share
                + (2 * before - 5 * from + 4 * to - after) * square
                + (3 * from - before - 3 * to + after) * cube
            );
    }
}
