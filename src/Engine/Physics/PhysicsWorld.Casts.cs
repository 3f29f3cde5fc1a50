/*
 * Answers casts by walking the collider tree along the path and testing each candidate exactly.
 * FindAll and FindNearest first bring the tree up to date, while FindObstacle uses it as the last
 * refresh left it. The two searches for the nearest shorten the path with each hit.
 */
using System.Runtime.InteropServices;

namespace Vaskel;

partial class PhysicsWorld
{
    /// <summary>
    /// FindAll returns a span over this list's own storage, so the next call overwrites earlier
    /// results.
    /// </summary>
    readonly List<RayHit> found = [];

    /// <summary>Everything that the cast meets. Valid until the next cast.</summary>
    public ReadOnlySpan<RayHit> FindAll(in Cast cast, int mask)
    {
        found.Clear();
        Refresh();
        var path = tree.Along(cast.Origin, cast.Direction, cast.Length, cast.Radius);
        while (path.Next(out var item))
        {
            var collider = items[item];
            // A layer is one bit of the mask: layer 3 is tested with 8.
            if ((mask & (1 << collider.SceneObject.Layer)) != 0 && collider.Meets(cast, out var hit))
                found.Add(hit);
        }
        return CollectionsMarshal.AsSpan(found);
    }

    public bool FindNearest(in Cast cast, int mask, out RayHit nearest)
    {
        nearest = default;
        Refresh();
        var path = tree.Along(cast.Origin, cast.Direction, cast.Length, cast.Radius);
        while (path.Next(out var item))
        {
            var collider = items[item];
            if ((mask & (1 << collider.SceneObject.Layer)) == 0)
                continue;
            // The cast ends at the nearest hit so far, so whatever still meets it can replace that
            // hit without comparing distances.
            if (!collider.Meets(cast with { Length = path.Distance }, out var hit))
                continue;
            nearest = hit;
            path.Distance = hit.Distance;
        }
        // The default hit has no collider, which marks that nothing was found.
        return nearest.Collider != null;
    }

    /// <summary>Finds the nearest collider that doesn't fall itself and that blocks a falling one.</summary>
    public bool FindObstacle(in Cast cast, Collider falling, out RayHit nearest)
    {
        nearest = default;
        var path = tree.Along(cast.Origin, cast.Direction, cast.Length, cast.Radius);
        while (path.Next(out var item))
        {
            var collider = items[item];
            // Skipped colliders don't shorten the path, so they can't hide an obstacle behind
            // them.
            if (collider.obstacle == null || !falling.RunsInto(collider))
                continue;
            if (!collider.Meets(cast with { Length = path.Distance }, out var hit))
                continue;
            nearest = hit;
            path.Distance = hit.Distance;
        }
        return nearest.Collider != null;
    }
}
