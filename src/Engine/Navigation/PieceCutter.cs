using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>Joins a grid's floors into flat rectangles, as large as possible, and links those that touch.</summary>
sealed class PieceCutter
{
    // The neighbours of a floor, and the opposite direction on the same axis.
    const int Right = 0,
        Ahead = 1,
        Left = 2;

    // How far a piece may lie above or below the floors that it covers.
    const float FlatEnough = 0.1f;

    readonly record struct Rectangle(int First, int Width, int Depth);

    readonly WalkableGrid grid;
    readonly int[] pieceOf;
    readonly List<Rectangle> rectangles = [];
    readonly List<NavigationPiece> pieces = [];
    readonly List<NavigationLink> links = [];

    // The floors of the growing rectangle, row by row, and what they would be with one more row or column.
    List<int> cells = [],
        larger = [];

    public PieceCutter(WalkableGrid grid)
    {
        this.grid = grid;
        pieceOf = new int[grid.Floors.Length];
        Array.Fill(pieceOf, -1);
    }

    public NavigationMesh Cut()
    {
        for (var i = 0; i < pieceOf.Length; i++)
        {
            if (!grid.Floors[i].IsLost && pieceOf[i] < 0)
                AddPiece(i);
        }
        for (var i = 0; i < pieces.Count; i++)
        {
            var first = links.Count;
            for (var side = 0; side < 4; side++)
                AddLinks(i, side);
            pieces[i] = pieces[i] with { FirstLink = first, LinkCount = links.Count - first };
        }
        return new NavigationMesh([.. pieces], [.. links]);
    }

    void AddPiece(int first)
    {
        cells.Clear();
        cells.Add(first);
        var (width, depth) = (1, 1);
        for (var (wider, deeper) = (true, true); wider || deeper; )
        {
            if (wider && (wider = Widen(width, depth)))
                width++;
            if (deeper && (deeper = Deepen(width, depth)))
                depth++;
        }
        foreach (var cell in cells)
            pieceOf[cell] = pieces.Count;
        Lean(cells, width, depth, out var height, out var slope);
        var (x, z) = (grid.Floors[first].X, grid.Floors[first].Z);
        rectangles.Add(new Rectangle(first, width, depth));
        pieces.Add(
            new NavigationPiece(PlaceOf(x, z), PlaceOf(x + width, z + depth), height, slope, FirstLink: 0, LinkCount: 0)
        );
    }

    bool Widen(int width, int depth)
    {
        larger.Clear();
        for (var row = 0; row < depth; row++)
        {
            var next = Free(cells[row * width + width - 1], Right);
            if (next < 0 || (row > 0 && grid.Floors[larger[^1]].Neighbours[Ahead] != next))
                return false;
            larger.AddRange(CollectionsMarshal.AsSpan(cells).Slice(row * width, width));
            larger.Add(next);
        }
        return Take(width + 1, depth);
    }

    bool Deepen(int width, int depth)
    {
        larger.Clear();
        larger.AddRange(cells);
        for (var column = 0; column < width; column++)
        {
            var next = Free(cells[(depth - 1) * width + column], Ahead);
            if (next < 0 || (column > 0 && grid.Floors[larger[^1]].Neighbours[Right] != next))
                return false;
            larger.Add(next);
        }
        return Take(width, depth + 1);
    }

    /// <summary>Takes the larger rectangle if it is still flat.</summary>
    bool Take(int width, int depth)
    {
        if (!Lean(larger, width, depth, out _, out _))
            return false;
        (cells, larger) = (larger, cells);
        return true;
    }

    int Free(int floor, int side)
    {
        var next = grid.Floors[floor].Neighbours[side];
        return next >= 0 && !grid.Floors[next].IsLost && pieceOf[next] < 0 ? next : -1;
    }

    /// <summary>Fits a plane through the floors. False if one of them is too far from it.</summary>
    /// <param name="height">The height at the corner of the first floor.</param>
    /// <param name="slope">Metres up for each metre along x and z.</param>
    bool Lean(List<int> floors, int width, int depth, out float height, out Vector2 slope)
    {
        // In a full rectangle, the two directions don't influence each other.
        var middle = new Vector2(width - 1, depth - 1) / 2;
        var (sum, lean, spread) = (0f, Vector2.Zero, Vector2.Zero);
        for (var i = 0; i < floors.Count; i++)
        {
            var away = new Vector2(i % width, i / width) - middle;
            sum += grid.Floors[floors[i]].Height;
            lean += away * grid.Floors[floors[i]].Height;
            spread += away * away;
        }
        var mean = sum / floors.Count;
        slope = new Vector2(width > 1 ? lean.X / spread.X : 0, depth > 1 ? lean.Y / spread.Y : 0);
        height = mean - Vector2.Dot(slope, middle + new Vector2(0.5f));
        var isFlat = true;
        for (var i = 0; i < floors.Count && isFlat; i++)
        {
            var expected = mean + Vector2.Dot(slope, new Vector2(i % width, i / width) - middle);
            isFlat = MathF.Abs(grid.Floors[floors[i]].Height - expected) <= FlatEnough;
        }
        slope /= grid.CellSize;
        return isFlat;
    }

    /// <summary>Links a piece with every other one along one of its sides.</summary>
    void AddLinks(int piece, int side)
    {
        var (first, width, depth) = rectangles[piece];
        var isUpright = side % 2 == 0; // the side runs ahead, not to the right
        var corner = first;
        for (var i = 1; side < 2 && i < (isUpright ? width : depth); i++)
            corner = grid.Floors[corner].Neighbours[side];
        var length = isUpright ? depth : width;
        var (start, other) = (0, NeighbourOf(corner, side));
        for (var i = 1; i <= length; i++)
        {
            if (i < length)
                corner = grid.Floors[corner].Neighbours[isUpright ? Ahead : Right];
            var next = i < length ? NeighbourOf(corner, side) : -1;
            if (next == other && i < length)
                continue;
            if (other >= 0)
                links.Add(MakeLink(rectangles[piece], other, side, start, i));
            (start, other) = (i, next);
        }
    }

    int NeighbourOf(int floor, int side)
    {
        var next = grid.Floors[floor].Neighbours[side];
        return next < 0 ? -1 : pieceOf[next];
    }

    NavigationLink MakeLink(in Rectangle rectangle, int other, int side, int from, int to)
    {
        ref readonly var corner = ref grid.Floors[rectangle.First];
        var (low, high) = side switch
        {
            Right => (
                PlaceOf(corner.X + rectangle.Width, corner.Z + from),
                PlaceOf(corner.X + rectangle.Width, corner.Z + to)
            ),
            Ahead => (
                PlaceOf(corner.X + from, corner.Z + rectangle.Depth),
                PlaceOf(corner.X + to, corner.Z + rectangle.Depth)
            ),
            Left => (PlaceOf(corner.X, corner.Z + from), PlaceOf(corner.X, corner.Z + to)),
            _ => (PlaceOf(corner.X + from, corner.Z), PlaceOf(corner.X + to, corner.Z)),
        };
        return side is Ahead or Left ? new NavigationLink(other, low, high) : new NavigationLink(other, high, low);
    }

    Vector2 PlaceOf(int x, int z) => grid.Origin + new Vector2(x, z) * grid.CellSize;
}
