/*
 * Turns a sorted draw list into as few device calls as its order allows. Build takes the draws in
 * that order and compares each with the last batch only, so nothing is reordered. Draws of a
 * standing mesh join as further instances, while fresh geometry joins by lengthening the batch's
 * run of indices under one shared instance. The batches, instances and indices share growing
 * arrays that the next Build overwrites.
 */
namespace Vaskel;

/// <summary>What one call to the graphics device draws.</summary>
struct Batch
{
    public Material? Material;
    public int Pass;
    public bool Mirrored;
    /// <summary>
    /// This and Ambient come from the batch's first draw. Later instances of a standing mesh may
    /// differ, and carry their own values in Instances.
    /// </summary>
    public bool ReceivesShadows;
    public Vector4 Ambient;
    public Texture2D? LightMap;
    public bool Far;

    /// <summary>Null if the indices belong to the batches, and point into this frame's fresh geometry.</summary>
    public Mesh? Mesh;
    /// <summary>
    /// Counts within the mesh's own indices, or within Batches.Indices if Mesh is null.
    /// </summary>
    public int FirstIndex;
    public int IndexCount;
    public int FirstInstance;
    public int InstanceCount;
}

/// <summary>Combines neighbours in a draw list that look alike into one call each.</summary>
sealed class Batches
{
    Batch[] batches = new Batch[256];
    Instance[] instances = new Instance[512];
    int[] indices = new int[1 << 15];
    int count,
        instanceCount,
        indexCount;

    /// <summary>
    /// Like the other two spans, this is a view of a reused array, so read it before the next
    /// Build.
    /// </summary>
    public ReadOnlySpan<Batch> All => batches.AsSpan(0, count);

    public ReadOnlySpan<Instance> Instances => instances.AsSpan(0, instanceCount);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    public void Build(DrawList list)
    {
        Array.Clear(batches, 0, count); // keeps no material or mesh alive
        count = instanceCount = indexCount = 0;
        foreach (var index in list.Order)
        {
            ref readonly var draw = ref list[index];
            if (draw.Mesh == null)
                AddFresh(draw, list.Fresh);
            else
                AddStanding(draw);
        }
    }

    void AddStanding(in Draw draw)
    {
        // The same mesh can be drawn in parts, so the range of indices must agree too. Three equal
        // draws give one batch with an InstanceCount of 3.
        if (
            count > 0
            && Matches(batches[count - 1], draw)
            && batches[count - 1].FirstIndex == draw.FirstIndex
            && batches[count - 1].IndexCount == draw.IndexCount
        )
            batches[count - 1].InstanceCount++;
        else
            Start(draw, draw.FirstIndex, draw.IndexCount);
        // Added in both cases, and after Start, which takes the current count as FirstInstance.
        // That keeps a batch's instances side by side.
        AddInstance(new Instance(draw.ToWorld, draw.ReceivesShadows, draw.Ambient, draw.LightMapArea));
    }

    void AddFresh(in Draw draw, FreshGeometry fresh)
    {
        var first = indexCount;
        indexCount += draw.IndexCount;
        if (indexCount > indices.Length)
            Array.Resize(ref indices, Math.Max(indexCount, indices.Length * 2));
        var part = fresh.Indices(draw.FirstIndex, draw.IndexCount);
        // Indices count from the draw's own first vertex, so they are shifted to count from the
        // frame's: 0, 1, 2 with FirstVertex 100 become 100, 101, 102.
        for (var i = 0; i < part.Length; i++)
            indices[first + i] = part[i] + draw.FirstVertex;
        // Merged fresh draws share a single instance, so the values it holds must be equal as
        // well.
        if (
            count > 0
            && Matches(batches[count - 1], draw)
            && batches[count - 1].ReceivesShadows == draw.ReceivesShadows
            && batches[count - 1].Ambient.Equals(draw.Ambient)
        )
        {
            // The new indices directly follow the batch's earlier ones, because only fresh draws
            // write here and the last batch is one.
            batches[count - 1].IndexCount += draw.IndexCount;
            return;
        }
        Start(draw, first, draw.IndexCount);
        // Fresh vertices are already in world space, hence the identity matrix.
        AddInstance(new Instance(Matrix4x4.Identity, draw.ReceivesShadows, draw.Ambient));
    }

    static bool Matches(in Batch batch, in Draw draw) =>
        batch.Mesh == draw.Mesh
        && batch.Material == draw.Material
        && batch.Pass == draw.Pass
        && batch.Mirrored == draw.Mirrored
        && batch.LightMap == draw.LightMap
        && batch.Far == draw.Far;

    void Start(in Draw draw, int firstIndex, int indexCount)
    {
        if (count == batches.Length)
            Array.Resize(ref batches, count * 2);
        batches[count++] = new Batch
        {
            Material = draw.Material,
            Pass = draw.Pass,
            Mirrored = draw.Mirrored,
            ReceivesShadows = draw.ReceivesShadows,
            Ambient = draw.Ambient,
            LightMap = draw.LightMap,
            Far = draw.Far,
            Mesh = draw.Mesh,
            FirstIndex = firstIndex,
            IndexCount = indexCount,
            FirstInstance = instanceCount,
            InstanceCount = 1,
        };
    }

    void AddInstance(in Instance instance)
    {
        if (instanceCount == instances.Length)
            Array.Resize(ref instances, instanceCount * 2);
        instances[instanceCount++] = instance;
    }
}
