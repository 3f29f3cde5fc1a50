/*
 * Records in one vertex array object how the vertex and index buffers are read, so that a draw
 * only needs this layout in use. The constructor sets the per-vertex attributes 0 to 4 and the
 * index buffer once, and switches on the per-instance attributes 5 to 9. Those get their pointers
 * from StartAt, which has to run before the first draw and again whenever the instances start
 * elsewhere.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>Where the graphics device finds the vertices, indices and instances to draw.</summary>
sealed unsafe class VertexLayout
{
    const uint FirstInstanceAttribute = 5;
    const uint InstanceAttributes = 5;

    readonly GraphicsDevice device;
    /// <summary>
    /// Not a real offset, so the first StartAt sets the pointers even for offset 0.
    /// </summary>
    int instanceOffset = -1;

    public VertexLayout(GraphicsDevice device, uint vertices, uint indices)
    {
        this.device = device;
        Handle = device.Gl.GenVertexArray();
        // The calls below write into whichever vertex array is bound, so this one must be bound
        // first.
        device.Use(this);
        device.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        Attribute(0, 3, VertexAttribPointerType.Float, false, 0);
        Attribute(1, 4, VertexAttribPointerType.Int2101010Rev, true, 12);
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, 16);
        Attribute(3, 2, VertexAttribPointerType.Float, false, 20);
        Attribute(4, 2, VertexAttribPointerType.Float, false, 28);
        device.Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        for (var i = FirstInstanceAttribute; i < FirstInstanceAttribute + InstanceAttributes; i++)
        {
            device.Gl.EnableVertexAttribArray(i);
            // A divisor of 1 moves on once per instance instead of once per vertex.
            device.Gl.VertexAttribDivisor(i, 1);
        }
    }

    public uint Handle { get; }

    /// <summary>Makes the next draw read its instances from this offset. Call while this layout is in use.</summary>
    public void StartAt(int offset, uint buffer)
    {
        if (instanceOffset == offset)
            return;
        instanceOffset = offset;
        device.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        for (var i = 0u; i < InstanceAttributes; i++)
        {
            // Each attribute is one row of 16 bytes: with offset 160, attribute 7 reads from 160 +
            // 2 * 16 = 192.
            device.Gl.VertexAttribPointer(
                FirstInstanceAttribute + i,
                4,
                VertexAttribPointerType.Float,
                false,
                (uint)Instance.Size,
                (void*)(offset + i * 16)
            );
        }
    }

    public void Free() => device.Gl.DeleteVertexArray(Handle);

    void Attribute(uint index, int count, VertexAttribPointerType type, bool share, int offset)
    {
        device.Gl.EnableVertexAttribArray(index);
        device.Gl.VertexAttribPointer(index, count, type, share, (uint)Vertex.Size, (void*)offset);
    }
}
