using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>A convex shape that can be cut into strips; it has room for a triangle cut four times.</summary>
struct Polygon
{
    [InlineArray(8)]
    struct Corners
    {
        Vector3 first;
    }

    Corners corners;

    public Polygon(Vector3 a, Vector3 b, Vector3 c)
    {
        (corners[0], corners[1], corners[2]) = (a, b, c);
        Count = 3;
    }

    /// <summary>0 when nothing is left.</summary>
    public int Count { get; private set; }

    public readonly float Least(int axis)
    {
        var least = float.PositiveInfinity;
        for (var i = 0; i < Count; i++)
            least = MathF.Min(least, corners[i][axis]);
        return least;
    }

    public readonly float Greatest(int axis)
    {
        var greatest = float.NegativeInfinity;
        for (var i = 0; i < Count; i++)
            greatest = MathF.Max(greatest, corners[i][axis]);
        return greatest;
    }

    /// <summary>Cuts off the part before a position on an axis, and returns it.</summary>
    public Polygon CutOff(int axis, float place)
    {
        var (before, behind) = (default(Polygon), default(Polygon));
        for (var i = 0; i < Count; i++)
        {
            var (corner, next) = (corners[i], corners[(i + 1) % Count]);
            var (away, nextAway) = (corner[axis] - place, next[axis] - place);
            if (away <= 0)
                before.Add(corner);
            if (away >= 0)
                behind.Add(corner);
            if (away * nextAway >= 0)
                continue;
            var crossing = corner + (next - corner) * (away / (away - nextAway));
            before.Add(crossing);
            behind.Add(crossing);
        }
        // What only touches the cut belongs to the part before it.
        this = behind.Greatest(axis) > place ? behind : default;
        return before;
    }

    void Add(Vector3 corner) => corners[Count++] = corner;
}
