/// <summary>Cuts out the parts of surfaces that lie in a decal's box, and collects them in one mesh.</summary>
public sealed class DecalBuilder
{
    const float Half = 0.5f;
    const float SamePlace = 0.01f; // as a share of the box
    const int MostCorners = 9; // a triangle, and one more for each side of the box

    static readonly Vector3[] sides =
    [
        Vector3.UnitX,
        -Vector3.UnitX,
        Vector3.UnitY,
        -Vector3.UnitY,
        Vector3.UnitZ,
        -Vector3.UnitZ,
    ];

    readonly List<Vector3> bufVertices = [];
    readonly List<Vector3> bufNormals = [];
    readonly List<Vector2> bufTexCoords = [];
    readonly List<int> bufIndices = [];
    int patchStart; // the vertices from here on are still in the box's space

    public bool IsEmpty => bufIndices.Count == 0;

    /// <param name="toMesh">From the space of the decal's box to that of the mesh being built.</param>
    public void BuildDecalForObject(Decal decal, MeshCollider surface, in Matrix4x4 toMesh)
    {
        if (!surface.Mesh.Alive())
            return;
        patchStart = bufVertices.Count;
        var (corners, indices) = (surface.Mesh.Vertices, surface.Mesh.Indices);
        var toBox = surface.Transform.LocalToWorld * decal.Transform.WorldToLocal;
        var near = decal.GetBounds().Transformed(surface.Transform.WorldToLocal);
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var (a, b, c) = (corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]]);
            if (
                near.Intersects(Bounds.FromMinMax(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c))))
            )
                Cut(
                    Vector3.Transform(a, toBox),
                    Vector3.Transform(b, toBox),
                    Vector3.Transform(c, toBox),
                    decal.maxAngle
                );
        }
        Finish(decal, toMesh);
    }

    public Mesh CreateMesh() =>
        new()
        {
            Name = "DecalMesh",
            Vertices = [.. bufVertices],
            Normals = [.. bufNormals],
            TextureCoordinates = [.. bufTexCoords],
            Indices = [.. bufIndices],
        };

    void Cut(Vector3 a, Vector3 b, Vector3 c, float maxAngle)
    {
        var normal = Vector3.Cross(b - a, c - a).Normalised();
        if (Angles.Between(-Vector3.UnitZ, normal) >= maxAngle)
            return;
        Span<Vector3> polygon = stackalloc Vector3[MostCorners];
        Span<Vector3> clipped = stackalloc Vector3[MostCorners];
        (polygon[0], polygon[1], polygon[2]) = (a, b, c);
        var count = 3;
        foreach (var side in sides)
        {
            count = ClipPolygon(polygon[..count], side, clipped);
            clipped[..count].CopyTo(polygon);
        }
        for (var i = 1; i + 1 < count; i++)
        {
            bufIndices.Add(AddVertex(polygon[0], normal));
            bufIndices.Add(AddVertex(polygon[i], normal));
            bufIndices.Add(AddVertex(polygon[i + 1], normal));
        }
    }

    /// <summary>Clips a convex polygon at one side of the box, and returns how many corners are left.</summary>
    static int ClipPolygon(ReadOnlySpan<Vector3> polygon, Vector3 side, Span<Vector3> left)
    {
        var count = 0;
        for (var i = 0; i < polygon.Length && count < left.Length; i++)
        {
            var (here, next) = (polygon[i], polygon[(i + 1) % polygon.Length]);
            var (hereOut, nextOut) = (Vector3.Dot(side, here) - Half, Vector3.Dot(side, next) - Half);
            if (hereOut <= 0)
                left[count++] = here;
            if (hereOut <= 0 != nextOut <= 0 && count < left.Length)
                left[count++] = Blend.Linear(here, next, hereOut / (hereOut - nextOut));
        }
        return count;
    }

    int AddVertex(Vector3 vertex, Vector3 normal)
    {
        for (var i = patchStart; i < bufVertices.Count; i++)
        {
            if (Vector3.Distance(bufVertices[i], vertex) >= SamePlace)
                continue;
            bufNormals[i] = (bufNormals[i] + normal).Normalised();
            return i;
        }
        bufVertices.Add(vertex);
        bufNormals.Add(normal);
        return bufVertices.Count - 1;
    }

    /// <summary>Gives the new patch its picture, lifts it off the surface and moves it to the mesh's space.</summary>
    void Finish(Decal decal, in Matrix4x4 toMesh)
    {
        var area = decal.sprite!.Area;
        var size = decal.sprite.Texture is { } texture ? new Vector2(texture.Width, texture.Height) : Vector2.One;
        for (var i = patchStart; i < bufVertices.Count; i++)
        {
            var vertex = bufVertices[i];
            var pixel = new Vector2(
                Blend.Linear(area.XMin, area.XMax, vertex.X + Half),
                Blend.Linear(area.YMin, area.YMax, vertex.Y + Half)
            );
            bufTexCoords.Add(pixel / size);
            bufVertices[i] = Vector3.Transform(vertex + bufNormals[i] * decal.pushDistance, toMesh);
            bufNormals[i] = Vector3.TransformNormal(bufNormals[i], toMesh).Normalised();
        }
    }
}
