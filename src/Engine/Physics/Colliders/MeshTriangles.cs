/*
 * Prepares a mesh for collision: a tree of triangle boxes for searches, a scaled hull and a scaled
 * triangle mesh for the simulation. Of returns the instance cached for the mesh, or makes a new
 * one when the mesh's version has changed. The constructor drops unusable triangles first, so the
 * tree, Hull and Solid share one list. Tree items count the kept triangles; the indexer turns them
 * into mesh triangle numbers, which Corners takes.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vaskel;

/// <summary>The triangles of a mesh that have an area, in a tree. All colliders of the mesh share them.</summary>
sealed class MeshTriangles
{
    const float ThinnestHull = 0.02f;

    /// <summary>
    /// Holds its keys weakly, so an entry doesn't keep its mesh alive.
    /// </summary>
    static readonly ConditionalWeakTable<Mesh, MeshTriangles> known = [];

    readonly string name;
    readonly int version;
    readonly Vector3[] vertices;
    readonly int[] indices;
    /// <summary>
    /// Maps tree items to mesh triangles: if triangle 1 of three is dropped, this is [0, 2], and
    /// item 1 means triangle 2.
    /// </summary>
    readonly int[] triangles;
    TriangleMesh? solid;
    Vector3 solidScale;

    MeshTriangles(Mesh mesh)
    {
        name = mesh.Name;
        version = mesh.Version;
        vertices = mesh.Vertices;
        indices = mesh.Indices;
        var usable = new List<int>(indices.Length / 3);
        var boxes = new List<Bounds>(indices.Length / 3);
        for (var i = 0; i < indices.Length / 3; i++)
        {
            // Must come before Corners, which would throw on an index outside the vertices.
            // Skipping here keeps usable and boxes in step.
            if (!HasArea(i))
                continue;
            var (a, b, c) = Corners(i);
            usable.Add(i);
            boxes.Add(Bounds.Around([a, b, c]));
        }
        triangles = [.. usable];
        Tree.Build(CollectionsMarshal.AsSpan(boxes));
        var left = indices.Length / 3 - triangles.Length;
        if (left > 0)
            Log.Warning($"[PHYSICS] {left} triangles of the mesh {mesh.Name} have no area; nothing touches them", mesh);
    }

    /// <summary>The tree's items are the indices that <see cref="this[int]"/> takes.</summary>
    public BoundsTree Tree { get; } = new();

    public int Count => triangles.Length;

    /// <summary>The triangle's index in the mesh.</summary>
    public int this[int item] => triangles[item];

    public static MeshTriangles Of(Mesh mesh)
    {
        if (known.TryGetValue(mesh, out var found) && found.version == mesh.Version)
            return found;
        var made = new MeshTriangles(mesh);
        known.AddOrUpdate(mesh, made);
        return made;
    }

    public (Vector3 A, Vector3 B, Vector3 C) Corners(int triangle) =>
        (vertices[indices[triangle * 3]], vertices[indices[triangle * 3 + 1]], vertices[indices[triangle * 3 + 2]]);

    /// <summary>The convex hull around all triangles, scaled.</summary>
    public PointCloudShape Hull(Vector3 scale)
    {
        var corners = new HashSet<Vector3>();
        foreach (var triangle in triangles)
        {
            var (a, b, c) = Corners(triangle);
            corners.Add(a * scale);
            corners.Add(b * scale);
            corners.Add(c * scale);
        }
        try
        {
            return Around(corners);
        }
        catch (InvalidOperationException)
        {
            Log.Warning($"[PHYSICS] The hull of the mesh {name} is flat; it is made a little thicker");
            // Each corner becomes four, itself and one moved 0.02 along each negative axis, which
            // gives volume whichever way the hull is flat. The corners are already scaled, so the
            // thickness doesn't depend on the scale.
            Vector3[] sides = [Vector3.Zero, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ];
            return Around(corners.SelectMany(corner => sides.Select(side => corner + side * ThinnestHull)));
        }

        static PointCloudShape Around(IEnumerable<Vector3> points) => new([.. points.Select(point => (JVector)point)]);
    }

    /// <summary>
    /// The triangles in another size, for the simulation. Keeps the last one, as most sizes are the same.
    /// </summary>
    public TriangleMesh Solid(Vector3 scale)
    {
        if (solid != null && solidScale.IsNear(scale))
            return solid;
        // Mirroring reverses the winding, so the first two indices of each triangle are swapped to
        // restore it: at (-1, 1, 1), 4, 5, 6 becomes 5, 4, 6.
        var isMirrored = scale.X * scale.Y * scale.Z < 0;
        var corners = new JVector[vertices.Length];
        // Unused vertices are copied too, so the mesh's indices stay valid without renumbering.
        for (var i = 0; i < corners.Length; i++)
            corners[i] = vertices[i] * scale;
        var usable = new int[triangles.Length * 3];
        for (var i = 0; i < triangles.Length; i++)
        {
            indices.AsSpan(triangles[i] * 3, 3).CopyTo(usable.AsSpan(i * 3));
            if (isMirrored)
                usable.AsSpan(i * 3, 2).Reverse();
        }
        solidScale = scale;
        return solid = new TriangleMesh(corners, usable, ignoreDegenerated: true);
    }

    bool HasArea(int triangle)
    {
        for (var i = triangle * 3; i < triangle * 3 + 3; i++)
        {
            // As uint, -1 becomes 4294967295, so one comparison rejects both negative and too
            // large indices.
            if ((uint)indices[i] >= (uint)vertices.Length)
                return false;
        }
        var (a, b, c) = Corners(triangle);
        // This is the square of twice the area. Legs of 0.001 at a right angle give 1e-12 and
        // pass; legs of 0.00001 give 1e-20 and fail. NaN fails the comparison, and infinity fails
        // IsFinite.
        var area = Vector3.Cross(b - a, c - a).LengthSquared();
        return area > 1e-16f && float.IsFinite(area);
    }
}
