/*
 * Turns lists of renderers into instanced draw calls. Draw builds batches, writes their indices
 * and instances into shared buffers once, and then sets up a program and surface for each batch
 * before issuing its call. Geometry comes either from a mesh with its own buffers or from the
 * fresh buffers written for this list. Values common to all shaders lie in one uniform block,
 * which HandOver must fill before the calls that use it.
 */
using Silk.NET.OpenGL;

namespace Vaskel;

public sealed unsafe partial class GraphicsDevice
{
    readonly Batches batches = new();
    readonly FreshBuffers buffers;
    readonly StreamBuffer instances;
    readonly uint frameBlock;

    /// <summary>Draw calls since the frame began.</summary>
    public int CallCount { get; private set; }

    /// <summary>Triangles drawn since the frame began.</summary>
    public int TriangleCount { get; private set; }

    /// <summary>Draws a sorted list, with a single program if one is given.</summary>
    internal void Draw(DrawList list, GpuProgram? only = null, ShaderPass? onlyPass = null)
    {
        batches.Build(list);
        if (batches.All.IsEmpty)
            return;
        buffers.Update();
        var firstIndex = buffers.Write(batches.Indices);
        var firstInstance = Write(batches.Instances);
        foreach (ref readonly var batch in batches.All)
        {
            // A given program replaces the materials' own, so no material values are taken;
            // onlyPass must then be given too, for its surface state.
            if (only != null)
            {
                Use(only);
                UseSurface(onlyPass!, batch.Mirrored);
            }
            else
            {
                Use(batch.Material!, batch.Pass, batch.Mirrored, batch.Far, batch.LightMap);
            }
            // The instance position is in bytes: with firstInstance at 1024, a batch whose
            // FirstInstance is 3 starts at 1024 plus three times Instance.Size.
            Draw(batch, firstInstance + batch.FirstInstance * Instance.Size, firstIndex, buffers.FirstVertex);
        }
    }

    /// <summary>Prepares to draw with one pass of a material.</summary>
    void Use(Material material, int pass, bool mirrored, bool far, Texture2D? lightMap = null)
    {
        var shader = material.Shader!;
        // The program depends on whether there is a light map, so that is settled before the map
        // is bound to its own unit.
        var program = shader.Programs.Get(this, material, pass, far, mapped: lightMap != null);
        Use(program);
        program.Take(material);
        if (lightMap != null)
            Use(lightMap, GpuProgram.LightMapUnit);
        UseSurface(shader.Passes[pass], mirrored);
    }

    /// <param name="freshIndices">The byte at which the indices of fresh geometry begin.</param>
    /// <param name="freshVertex">The vertex from which they count.</param>
    void Draw(in Batch batch, int instanceOffset, int freshIndices, int freshVertex)
    {
        // The draw call wants a byte offset: index 6 starts at byte 24. Fresh geometry adds the
        // place where its indices were written.
        var start = batch.FirstIndex * sizeof(int);
        var firstVertex = 0;
        if (batch.Mesh is { } mesh)
        {
            // A mesh last drawn by another device has buffers that don't belong here, so it gets
            // new ones.
            if (mesh.gpu?.Device != this)
                mesh.gpu = new GpuMesh(this);
            mesh.gpu.Follow(mesh);
            Use(mesh.gpu.Layout);
        }
        else
        {
            start += freshIndices;
            firstVertex = freshVertex;
            Use(buffers.Layout);
        }
        // The call below has no parameter for a first instance, so the layout's instance data is
        // pointed at the right byte instead.
        layout!.StartAt(instanceOffset, instances.Handle);
        Gl.DrawElementsInstancedBaseVertex(
            PrimitiveType.Triangles,
            (uint)batch.IndexCount,
            DrawElementsType.UnsignedInt,
            (void*)start,
            (uint)batch.InstanceCount,
            firstVertex
        );
        CallCount++;
        // 36 indices drawn for 10 instances count as 120 triangles.
        TriangleCount += batch.IndexCount / 3 * batch.InstanceCount;
    }

    /// <summary>
    /// Returns the byte at which the instances begin in the stream buffer.
    /// </summary>
    int Write(ReadOnlySpan<Instance> values)
    {
        var bytes = values.Length * Instance.Size;
        var place = instances.Reserve(bytes, bytes, out _);
        instances.Write(place, values);
        return place;
    }

    /// <summary>
    /// The block is bound to its binding point once, here; after that, HandOver only has to replace
    /// its content.
    /// </summary>
    uint CreateFrameBlock()
    {
        var buffer = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.UniformBuffer, buffer);
        Gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(FrameValues), null, BufferUsageARB.DynamicDraw);
        Gl.BindBufferBase(BufferTargetARB.UniformBuffer, GpuProgram.FrameBlock, buffer);
        return buffer;
    }

    /// <summary>Gives all shaders the values of the next picture.</summary>
    internal void HandOver(in FrameValues values)
    {
        Gl.BindBuffer(BufferTargetARB.UniformBuffer, frameBlock);
        fixed (FrameValues* data = &values)
            Gl.BufferSubData(BufferTargetARB.UniformBuffer, 0, (nuint)sizeof(FrameValues), data);
    }
}
