/*
 * Sorts out which triangles of a mesh can be hit and puts their boxes into a tree for searching.
 * Callers go through Of, which reuses the cached instance while the mesh's version stays the same.
 * A search yields item numbers, which the indexer turns into the triangle numbers that Corners
 * needs.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>Those triangles of a mesh that can be touched, in a tree. All colliders of the mesh share them.</summary>
sealed class MeshTriangles
{
    static readonly ConditionalWeakTable<Mesh, MeshTriangles> known = [];

    readonly int version;
    readonly Vector3[] vertices;
    readonly int[] indices;
    /// <summary>
    /// Ascending mesh numbers of the kept triangles; entry n belongs to box n of the tree.
    /// </summary>
    readonly int[] triangles;

    MeshTriangles(Mesh mesh)
    {
        // HasArea and Corners read these fields, so they are set before the loop.
        version = mesh.Version;
        vertices = mesh.Vertices;
        indices = mesh.Indices;
        var usable = new List<int>(indices.Length / 3);
        var boxes = new List<Bounds>(indices.Length / 3);
        for (var i = 0; i < indices.Length / 3; i++)
        {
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

    /// <summary>Its items are the numbers that <see cref="this[int]"/> takes.</summary>
    public BoundsTree Tree { get; } = new();

    public int Count => triangles.Length;

    /// <summary>The triangle's number in the mesh.</summary>
    public int this[int item] => triangles[item];

    public static MeshTriangles Of(Mesh mesh)
    {
        // A changed version means the stored boxes may no longer fit, so the entry is replaced.
        if (known.TryGetValue(mesh, out var found) && found.version == mesh.Version)
            return found;
        var made = new MeshTriangles(mesh);
        known.AddOrUpdate(mesh, made);
        return made;
    }

    public (Vector3 A, Vector3 B, Vector3 C) Corners(int triangle) =>
        (vertices[indices[triangle * 3]], vertices[indices[triangle * 3 + 1]], vertices[indices[triangle * 3 + 2]]);

    bool HasArea(int triangle)
    {
        for (var i = triangle * 3; i < triangle * 3 + 3; i++)
        {
            // The cast also catches negative indices, which wrap to huge values; Corners below
            // depends on this check.
            if ((uint)indices[i] >= (uint)vertices.Length)
                return false;
        }
        var (a, b, c) = Corners(triangle);
        var area = Vector3.Cross(b - a, c - a).LengthSquared();
        // Compares the squared cross product, so no root is needed; NaN and infinity are rejected
        // as well.
        return area > 1e-16f && float.IsFinite(area);
    }
}
