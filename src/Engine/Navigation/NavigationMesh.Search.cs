namespace Vaskel;

partial class NavigationMesh
{
    // What the current search knows of a piece. Pieces that it hasn't visited still have an older search's number.
    struct Visit
    {
        public int Search;
        public bool Done;
        public int From;
        public int Link;
        public float Cost;
        public Vector2 Place;
    }

    readonly Visit[] visits;
    readonly PriorityQueue<int, float> open = new();
    readonly List<int> passed = []; // links
    int search;

    /// <summary>
    /// Finds a short way and fills the path with it: the start, the middles of the links that it crosses, the end. If
    /// the target can't be reached, the way ends at the reachable point nearest to it.
    /// </summary>
    /// <returns>False if there is nothing to walk on, or a position isn't finite.</returns>
    public bool FindPath(Vector3 from, Vector3 to, NavigationPath path)
    {
        path.Clear();
        path.Target = to;
        var (start, end) = (Nearest(from), Nearest(to));
        if (!start.Exists || !end.Exists)
            return false;
        if (!IsPathPossible(start.Node, end.Node))
            end = Nearest(to, pieces[start.Node].Area);
        passed.Clear();
        if (IsObstructed(start.Position, end.Position))
            Search(start, end);
        path.Points.Add(start.Position);
        for (var i = passed.Count - 1; i >= 0; i--)
        {
            ref readonly var link = ref links[passed[i]];
            ref readonly var piece = ref pieces[link.Piece];
            path.PassBetween(piece.At(link.Start), piece.At(link.End));
        }
        path.Points.Add(end.Position);
        return true;
    }

    /// <summary>Leaves the links of the way in <see cref="passed"/>, last one first.</summary>
    void Search(in NavigationPoint start, in NavigationPoint end)
    {
        var target = new Vector2(end.Position.X, end.Position.Z);
        search++;
        open.Clear();
        visits[start.Node] = new Visit { Search = search, Place = new(start.Position.X, start.Position.Z) };
        open.Enqueue(start.Node, 0);
        while (open.TryDequeue(out var piece, out _))
        {
            ref var here = ref visits[piece];
            if (piece == end.Node)
                break;
            if (here.Done)
                continue;
            here.Done = true;
            var first = pieces[piece].FirstLink;
            for (var i = first; i < first + pieces[piece].LinkCount; i++)
            {
                ref readonly var link = ref links[i];
                ref var next = ref visits[link.Piece];
                if (next.Search == search && next.Done)
                    continue;
                var place = Crossing(link, here.Place, target);
                var cost = here.Cost + Vector2.Distance(here.Place, place);
                if (next.Search == search && next.Cost <= cost)
                    continue;
                next = new Visit
                {
                    Search = search,
                    From = piece,
                    Link = i,
                    Cost = cost,
                    Place = place,
                };
                open.Enqueue(link.Piece, cost + Vector2.Distance(place, target));
            }
        }
        for (var piece = end.Node; piece != start.Node && visits[piece].Search == search; piece = visits[piece].From)
            passed.Add(visits[piece].Link);
    }

    /// <summary>Where a character on the way to the target would cross the link.</summary>
    static Vector2 Crossing(in NavigationLink link, Vector2 from, Vector2 target)
    {
        var along = link.End - link.Start;
        var across = new Vector2(-along.Y, along.X);
        var near = Vector2.Dot(link.Start - from, across);
        var far = Vector2.Dot(target - from, across);
        // Straight on if the target lies behind the link, or else by the shortest way to it.
        var place = far > near && near >= 0 ? from + (target - from) * (near / far) : from;
        return Vector2.Clamp(place, Vector2.Min(link.Start, link.End), Vector2.Max(link.Start, link.End));
    }
}
