namespace Vaskel;

public sealed partial class DrawList
{
    const int LongestMove = 64; // positions in the order; limits the work on a crowded screen

    Bounds[] covered = new Bounds[512];

    /// <summary>
    /// Moves each flat thing up to an earlier one with the same material, unless something that it overlaps is in
    /// between. The picture stays the same, and buttons with their labels take two calls in all instead of two each.
    /// </summary>
    void GatherAlike()
    {
        if (covered.Length < Count)
            covered = new Bounds[draws.Length];
        var flattened = Camera.ViewMatrix * Matrix4x4.CreateScale(1, 1, 0);
        for (var place = 0; place < Count; place++)
        {
            var index = order[place];
            if (!IsMovable(draws[index]))
                continue;
            covered[index] = draws[index].Renderer!.seen.Transformed(flattened);
            var wanted = PlaceAfterAlike(place);
            Array.Copy(order, wanted, order, wanted + 1, place - wanted);
            order[wanted] = index;
        }
    }

    /// <returns>The same position if there is no such thing within reach.</returns>
    int PlaceAfterAlike(int place)
    {
        ref readonly var draw = ref draws[order[place]];
        for (var before = place - 1; before >= Math.Max(0, place - LongestMove); before--)
        {
            ref readonly var other = ref draws[order[before]];
            if (!IsMovable(other))
                break;
            if (other.Material == draw.Material && other.Pass == draw.Pass)
                return before + 1;
            if (covered[order[before]].Intersects(covered[order[place]]))
                break;
        }
        return place;
    }

    /// <summary>Only fresh geometry can share calls, and only a plain mesh is sure to stay within its box.</summary>
    static bool IsMovable(in Draw draw) => draw is { Mesh: null, Renderer: MeshRenderer };
}
