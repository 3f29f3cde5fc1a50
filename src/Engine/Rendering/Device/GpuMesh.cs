/*
 * Keeps a device copy of one mesh up to date: Follow uploads vertices and indices again when the
 * mesh's version has changed.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

/// <summary>A mesh in buffers of its own on the graphics device.</summary>
sealed class GpuMesh : GpuResource
{
    readonly uint vertices;
    readonly uint indices;
    /// <summary>
    /// Differs from a version of 0 or more, so that the first Follow uploads.
    /// </summary>
    int version = -1;

    public GpuMesh(GraphicsDevice device)
        : base(device)
    {
        var gl = device.Gl;
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        Layout = new VertexLayout(device, vertices, indices);
    }

    public VertexLayout Layout { get; }

    public void Follow(Mesh mesh)
    {
        // Only the version is compared, so pass the same mesh each time.
        if (version == mesh.Version)
            return;
        version = mesh.Version;
        var packed = Device.BorrowVertices(mesh.Vertices.Length);
        MeshPacking.Write(mesh, Matrix4x4.Identity, packed);
        Fill<Vertex>(vertices, packed);
        Fill<int>(indices, mesh.Indices);
    }

    public override void Free()
    {
        Layout.Free();
        Device.Gl.DeleteBuffer(vertices);
        Device.Gl.DeleteBuffer(indices);
    }

    void Fill<T>(uint buffer, ReadOnlySpan<T> data)
        where T : unmanaged
    {
        // This target leaves the index buffer of the bound vertex array alone, which binding to
        // the element array target would replace.
        Device.Gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, buffer);
        Device.Gl.BufferData(BufferTargetARB.CopyWriteBuffer, data, BufferUsageARB.StaticDraw);
    }
}
