namespace Vaskel;

partial class NavigationMesh
{
    // Searches begin in a box of this size, which grows until it contains something.
    const float FirstReach = 0.5f;

    // A point counts as on a piece if it is up to this far above or below it.
    const float HeightSlack = 1.5f;

    const float Touching = 1e-3f;

    /// <summary>The walkable point nearest to a position, and its node, which is negative on an empty mesh.</summary>
    public NavigationPoint Nearest(Vector3 position) => Nearest(position, area: 0);

    /// <summary>Whether something stops a character from walking straight from one position to the other.</summary>
    public bool IsObstructed(Vector3 from, Vector3 to)
    {
        if (Nearest(from) is not { Exists: true, Position: var start })
            return true;
        var place = new Vector2(start.X, start.Z);
        var near = tree.Within(new Bounds(start, new Vector3(Touching, HeightSlack, Touching)));
        // Where pieces meet, the way may lead through any of them.
        while (near.Next(out var piece))
        {
            // The box around a ramp also contains points far below the ramp.
            if (IsLevelWith(pieces[piece], start) && LeadsTo(piece, place, to))
                return false;
        }
        return true;
    }

    bool LeadsTo(int piece, Vector2 place, Vector3 to)
    {
        var target = new Vector2(to.X, to.Z);
        // Every piece is a rectangle, so a line is in each at most once.
        for (var i = 0; i < pieces.Length && piece >= 0; i++)
        {
            ref readonly var here = ref pieces[piece];
            if (here.Clamp(target).Equals(target))
                return IsLevelWith(here, to);
            place = Leave(here, place, target);
            piece = Next(piece, place, target - place);
        }
        return false;
    }

    static bool IsLevelWith(in NavigationPiece piece, Vector3 point) =>
        MathF.Abs(piece.At(new Vector2(point.X, point.Z)).Y - point.Y) <= HeightSlack;

    /// <param name="area">Only pieces of this area count; 0 for all.</param>
    NavigationPoint Nearest(Vector3 position, int area)
    {
        if (pieces.Length == 0 || !float.IsFinite(position.LengthSquared()))
            return NavigationPoint.None;
        var nearest = NavigationPoint.None;
        var farthest = (tree.Bounds.Extents + Vector3.Abs(tree.Bounds.Centre - position)).Length();
        for (var reach = FirstReach; ; reach *= 4)
        {
            var distance = float.PositiveInfinity;
            var near = tree.Within(new Bounds(position, new Vector3(reach)));
            while (near.Next(out var item))
            {
                ref readonly var piece = ref pieces[item];
                if (area != 0 && piece.Area != area)
                    continue;
                var point = piece.At(piece.Clamp(new Vector2(position.X, position.Z)));
                var away = Vector3.Distance(point, position);
                if (away < distance)
                    (nearest, distance) = (new NavigationPoint(item, point), away);
            }
            // Something in a corner of the box may be further away than something just outside it.
            if (distance <= reach || reach > farthest)
                return nearest;
        }
    }

    /// <summary>Where a line to a target outside the piece leaves the piece.</summary>
    static Vector2 Leave(in NavigationPiece piece, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var border = new Vector2(way.X > 0 ? piece.Max.X : piece.Min.X, way.Y > 0 ? piece.Max.Y : piece.Min.Y);
        var share = (border - from) / way;
        // The border that is reached first is exact, so that the next piece begins right there.
        return way.Y == 0 || (way.X != 0 && share.X < share.Y)
            ? new Vector2(border.X, piece.Clamp(from + way * share.X).Y)
            : new Vector2(piece.Clamp(from + way * share.Y).X, border.Y);
    }

    /// <summary>The next piece along a line that leaves this one; negative if there is none.</summary>
    int Next(int piece, Vector2 place, Vector2 way)
    {
        foreach (var link in LinksOf(piece))
        {
            var along = link.End - link.Start;
            var outward = new Vector2(-along.Y, along.X); // the other piece is to the left of the link
            if (Vector2.Dot(outward, way) <= 0)
                continue;
            var nearest = Vector2.Clamp(place, Vector2.Min(link.Start, link.End), Vector2.Max(link.Start, link.End));
            if (Vector2.DistanceSquared(nearest, place) < Touching * Touching)
                return link.Piece;
        }
        return -1;
    }
}
