namespace Vaskel;

/// <summary>Sends this frame's fresh geometry to the graphics device, each part once.</summary>
sealed class FreshBuffers
{
    readonly FreshGeometry geometry;
    readonly StreamBuffer vertices;
    readonly StreamBuffer indices;
    int frame;
    int start;
    int handedOver;

    public FreshBuffers(GraphicsDevice device, FreshGeometry geometry)
    {
        this.geometry = geometry;
        vertices = new StreamBuffer(device, 1 << 23);
        indices = new StreamBuffer(device, 1 << 21);
        Layout = new VertexLayout(device, vertices.Handle, indices.Handle);
    }

    public VertexLayout Layout { get; }

    /// <summary>The index of the frame's first vertex in the buffer.</summary>
    public int FirstVertex => start / Vertex.Size;

    public void Update()
    {
        if (frame != geometry.Frame)
            (frame, handedOver) = (geometry.Frame, 0);
        var added = geometry.VertexCount - handedOver;
        if (added == 0)
            return;
        var place = vertices.Reserve(added * Vertex.Size, geometry.VertexCount * Vertex.Size, out var begunAnew);
        if (begunAnew)
            handedOver = 0; // the frame's earlier vertices are gone, but later draws may refer to them
        if (handedOver == 0)
            start = place;
        vertices.Write(place, geometry.Vertices[handedOver..]);
        handedOver = geometry.VertexCount;
    }

    /// <summary>Writes indices, and returns the byte at which they begin.</summary>
    public int Write(ReadOnlySpan<int> values)
    {
        var place = indices.Reserve(values.Length * sizeof(int), values.Length * sizeof(int), out _);
        indices.Write(place, values);
        return place;
    }
}
