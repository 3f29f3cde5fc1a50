namespace Vaskel;

/// <summary>Hands this frame's fresh geometry to the graphics device, each part once.</summary>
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

    /// <summary>The number that the frame's first corner has in the buffer.</summary>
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
            handedOver = 0; // the frame's earlier corners are gone, and later draws may refer to them
        if (handedOver == 0)
            start = place;
        vertices.Write(place, geometry.Vertices[handedOver..]);
        handedOver = geometry.VertexCount;
    }

    /// <summary>Writes indices, and says at which byte they begin.</summary>
    public int Write(ReadOnlySpan<int> values)
    {
        var place = indices.Reserve(values.Length * sizeof(int), values.Length * sizeof(int), out _);
        indices.Write(place, values);
        return place;
    }
}
