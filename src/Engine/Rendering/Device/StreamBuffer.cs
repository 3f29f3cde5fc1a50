using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>A buffer that is written from front to back, and restarted when it is full.</summary>
sealed unsafe class StreamBuffer(GraphicsDevice device, int capacity)
{
    const BufferTargetARB Target = BufferTargetARB.CopyWriteBuffer;
    const uint JustWrite = (uint)(
        MapBufferAccessMask.WriteBit | MapBufferAccessMask.UnsynchronizedBit | MapBufferAccessMask.InvalidateRangeBit
    );

    int size;
    int next;

    public uint Handle { get; } = device.Gl.GenBuffer();

    /// <summary>Makes room, and returns where it begins.</summary>
    /// <param name="bytesAnew">The room to make if the buffer is restarted, which discards its contents.</param>
    public int Reserve(int bytes, int bytesAnew, out bool begunAnew)
    {
        begunAnew = next + bytes > size;
        if (begunAnew)
        {
            bytes = bytesAnew;
            size = Math.Max(Math.Max(size, capacity), bytes * 4);
            next = 0;
            device.Gl.BindBuffer(Target, Handle);
            device.Gl.BufferData(Target, (nuint)size, null, BufferUsageARB.StreamDraw);
        }
        var start = next;
        next += bytes;
        return start;
    }

    public void Write<T>(int offset, ReadOnlySpan<T> data)
        where T : unmanaged
    {
        if (data.IsEmpty)
            return;
        var bytes = MemoryMarshal.AsBytes(data);
        device.Gl.BindBuffer(Target, Handle);
        var place = device.Gl.MapBufferRange(Target, offset, (nuint)bytes.Length, JustWrite);
        bytes.CopyTo(new Span<byte>(place, bytes.Length));
        device.Gl.UnmapBuffer(Target);
    }
}
