namespace Vaskel;

/// <summary>Room for vertices in world space and triangles between them; indices count from its first vertex.</summary>
public readonly ref struct GeometryRoom(Span<Vertex> vertices, Span<int> indices)
{
    public Span<Vertex> Vertices { get; } = vertices;

    public Span<int> Indices { get; } = indices;
}

/// <summary>The place in this frame's <see cref="FreshGeometry"/> of something that is rewritten each frame.</summary>
readonly record struct FreshPart(int Frame, int FirstVertex, int FirstIndex, int IndexCount);

/// <summary>All vertices and indices created in this frame: poses, user interface, lines, particles.</summary>
sealed class FreshGeometry
{
    Vertex[] vertices = new Vertex[1 << 14];
    int[] indices = new int[1 << 15];
    int indexCount;

    /// <summary>Changes when everything here is discarded.</summary>
    public int Frame { get; private set; } = 1;

    public int VertexCount { get; private set; }

    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);

    public void Clear()
    {
        Frame++;
        VertexCount = indexCount = 0;
    }

    public FreshPart Add(int vertexCount, int indexCount, out GeometryRoom room)
    {
        var part = new FreshPart(Frame, VertexCount, this.indexCount, indexCount);
        VertexCount += vertexCount;
        this.indexCount += indexCount;
        Grow(ref vertices, VertexCount);
        Grow(ref indices, this.indexCount);
        room = new GeometryRoom(
            vertices.AsSpan(part.FirstVertex, vertexCount),
            indices.AsSpan(part.FirstIndex, indexCount)
        );
        return part;
    }

    public ReadOnlySpan<int> Indices(int first, int count) => indices.AsSpan(first, count);

    static void Grow<T>(ref T[] array, int needed)
    {
        if (needed > array.Length)
            Array.Resize(ref array, Math.Max(needed, array.Length * 2));
    }
}
