using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>
/// The floors of a level in square cells: where a character can stand, and where it can step to from there. A cell can
/// have several floors above each other.
/// </summary>
sealed class WalkableGrid
{
    // Triangles that meet over the middle of a cell count as one floor there.
    const float SameHeight = 0.02f;

    static readonly (int X, int Z)[] directions = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    // The heights between which a triangle passes through a cell.
    readonly record struct Extent(float Low, float High, int Next);

    // A surface over the middle of a cell.
    readonly record struct Surface(float Height, bool FacesUp, bool IsFlat, int Next);

    struct Column
    {
        public int Extents;
        public int Surfaces;
        public int Floors;
        public int FloorCount;
    }

    readonly NavigationMeshBuilder settings;
    readonly float flattest;
    readonly int width,
        depth;
    readonly Column[] columns;
    readonly List<Extent> extents = [];
    readonly List<Surface> surfaces = [];
    readonly List<Surface> stack = [];
    readonly List<Floor> floors = [];

    public WalkableGrid(NavigationMeshBuilder settings, List<Vector3> corners)
    {
        this.settings = settings;
        flattest = MathF.Cos(float.DegreesToRadians(settings.SteepestSlope));
        var bounds = settings.Region ?? Bounds.Around(CollectionsMarshal.AsSpan(corners));
        Origin = new Vector2(bounds.Min.X, bounds.Min.Z);
        width = (int)(bounds.Size.X / CellSize) + 1;
        depth = (int)(bounds.Size.Z / CellSize) + 1;
        columns = new Column[width * depth];
        Array.Fill(columns, new Column { Extents = -1, Surfaces = -1 });
        for (var i = 0; i < corners.Count; i += 3)
            AddTriangle(corners[i], corners[i + 1], corners[i + 2]);
        for (var i = 0; i < columns.Length; i++)
            FindFloors(i);
        FindNeighbours();
        // Cells that a wall only touches are already lost, which keeps a character half a cell away from it.
        for (var i = 0; i < (int)MathF.Round(settings.Radius / CellSize - 0.5f); i++)
            Shrink();
        DropIslands();
    }

    public float CellSize => settings.CellSize;

    /// <summary>The corner of the first cell.</summary>
    public Vector2 Origin { get; }

    public ReadOnlySpan<Floor> Floors => CollectionsMarshal.AsSpan(floors);

    void AddTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var rest = new Polygon(a, b, c);
        rest.CutOff(2, Origin.Y);
        for (var z = FirstCell(rest, 2, Origin.Y); rest.Count > 0 && z < depth; z++)
        {
            var row = rest.CutOff(2, Origin.Y + (z + 1) * CellSize);
            row.CutOff(0, Origin.X);
            for (var x = FirstCell(row, 0, Origin.X); row.Count > 0 && x < width; x++)
            {
                var part = row.CutOff(0, Origin.X + (x + 1) * CellSize);
                if (part.Count > 0)
                    AddPart(x, z, part, a, b, c);
            }
        }
    }

    int FirstCell(in Polygon polygon, int axis, float origin) =>
        polygon.Count == 0 ? 0 : (int)((polygon.Least(axis) - origin) / CellSize);

    void AddPart(int x, int z, in Polygon part, Vector3 a, Vector3 b, Vector3 c)
    {
        ref var column = ref columns[z * width + x];
        extents.Add(new Extent(part.Least(1), part.Greatest(1), column.Extents));
        column.Extents = extents.Count - 1;
        if (HeightAt(Origin + new Vector2(x + 0.5f, z + 0.5f) * CellSize, a, b, c) is not { } height)
            return;
        var normal = Vector3.Cross(b - a, c - a);
        surfaces.Add(new Surface(height, normal.Y > 0, normal.Y >= flattest * normal.Length(), column.Surfaces));
        column.Surfaces = surfaces.Count - 1;
    }

    /// <summary>The height of the triangle at a place; null if the place lies outside it.</summary>
    static float? HeightAt(Vector2 place, Vector3 a, Vector3 b, Vector3 c)
    {
        var (toB, toC) = (new Vector2(b.X - a.X, b.Z - a.Z), new Vector2(c.X - a.X, c.Z - a.Z));
        var whole = toB.X * toC.Y - toB.Y * toC.X;
        if (MathF.Abs(whole) < 1e-9f)
            return null;
        var way = place - new Vector2(a.X, a.Z);
        var atB = (way.X * toC.Y - way.Y * toC.X) / whole;
        var atC = (toB.X * way.Y - toB.Y * way.X) / whole;
        // Rounding must not leave a gap between two triangles.
        const float Slack = -1e-4f;
        return atB < Slack || atC < Slack || atB + atC > 1 - Slack ? null : a.Y + (b.Y - a.Y) * atB + (c.Y - a.Y) * atC;
    }

    void FindFloors(int index)
    {
        ref var column = ref columns[index];
        column.Floors = floors.Count;
        stack.Clear();
        for (var i = column.Surfaces; i >= 0; i = surfaces[i].Next)
            stack.Add(surfaces[i]);
        stack.Sort(static (a, b) => a.Height.CompareTo(b.Height));
        for (var i = 0; i < stack.Count; )
        {
            var bottom = stack[i].Height;
            float? flat = null;
            for (; i < stack.Count && stack[i].Height < bottom + SameHeight; i++)
                flat = stack[i].IsFlat ? stack[i].Height : flat;
            // A place below an upward surface, with no downward surface in between, is inside something solid.
            var isInside = i < stack.Count && stack[i].FacesUp;
            if (flat is { } height && !isInside && HasRoom(column, height))
                floors.Add(
                    new Floor
                    {
                        X = index % width,
                        Z = index / width,
                        Height = height,
                    }
                );
        }
        column.FloorCount = floors.Count - column.Floors;
    }

    bool HasRoom(in Column column, float height)
    {
        for (var i = column.Extents; i >= 0; i = extents[i].Next)
        {
            if (extents[i].High > height + settings.HighestStep && extents[i].Low < height + settings.Height)
                return false;
        }
        return true;
    }

    void FindNeighbours()
    {
        var all = CollectionsMarshal.AsSpan(floors);
        foreach (ref var floor in all)
        {
            for (var side = 0; side < 4; side++)
                floor.Neighbours[side] = Across(floor, side);
        }
        // If several floors lie beside one, only the nearest is its neighbour; the others have no neighbour there.
        for (var i = 0; i < all.Length; i++)
        {
            for (var side = 0; side < 4; side++)
            {
                var other = all[i].Neighbours[side];
                if (other >= 0 && all[other].Neighbours[(side + 2) % 4] != i)
                    all[i].Neighbours[side] = -1;
            }
        }
    }

    /// <summary>The adjacent floor that is nearest in height, if one step reaches it; otherwise -1.</summary>
    int Across(in Floor floor, int side)
    {
        var (x, z) = (floor.X + directions[side].X, floor.Z + directions[side].Z);
        if (x < 0 || z < 0 || x >= width || z >= depth)
            return -1;
        ref readonly var column = ref columns[z * width + x];
        var (nearest, step) = (-1, settings.HighestStep);
        for (var i = column.Floors; i < column.Floors + column.FloorCount; i++)
        {
            var difference = MathF.Abs(floors[i].Height - floor.Height);
            if (difference <= step)
                (nearest, step) = (i, difference);
        }
        return nearest;
    }

    /// <summary>Removes every floor that lacks a neighbour.</summary>
    void Shrink()
    {
        var all = CollectionsMarshal.AsSpan(floors);
        foreach (ref var floor in all)
        {
            foreach (var neighbour in floor.Neighbours)
                floor.IsLost |= neighbour < 0;
        }
        foreach (ref var floor in all)
        {
            for (var side = 0; side < 4; side++)
            {
                if (floor.Neighbours[side] >= 0 && all[floor.Neighbours[side]].IsLost)
                    floor.Neighbours[side] = -1;
            }
        }
    }

    /// <summary>Removes places that are too small to be useful and have no way in or out.</summary>
    void DropIslands()
    {
        var all = CollectionsMarshal.AsSpan(floors);
        var seen = new bool[all.Length];
        var island = new List<int>();
        for (var i = 0; i < all.Length; i++)
        {
            if (all[i].IsLost || seen[i])
                continue;
            island.Clear();
            island.Add(i);
            seen[i] = true;
            for (var next = 0; next < island.Count; next++)
            {
                foreach (var neighbour in all[island[next]].Neighbours)
                {
                    if (neighbour < 0 || seen[neighbour])
                        continue;
                    seen[neighbour] = true;
                    island.Add(neighbour);
                }
            }
            if (island.Count * CellSize * CellSize >= settings.SmallestArea)
                continue;
            foreach (var floor in island)
                all[floor].IsLost = true;
        }
    }
}
