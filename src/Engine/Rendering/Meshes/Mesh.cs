namespace Vaskel;

/// <summary>Four bones that a vertex follows, strongest first, and their weights, which add up to 1.</summary>
public record struct BoneWeight(int Bone0, int Bone1, int Bone2, int Bone3, Vector4 Weights);

/// <summary>A run of the index list that is drawn with one material.</summary>
public readonly record struct SubMesh(int FirstIndex, int IndexCount);

/// <summary>
/// Triangles with data for each vertex. Arrays are empty if a mesh has no such data, otherwise as long as
/// <see cref="Vertices"/>. A triangle is visible from the side on which its corners are clockwise.
/// </summary>
public sealed partial class Mesh : Asset
{
    Bounds? bounds;
    internal MeshSkin? skin;
    internal GpuMesh? gpu;

    public Vector3[] Vertices
    {
        get;
        set => Change(ref field, value);
    } = [];

    public Vector3[] Normals
    {
        get;
        set => Change(ref field, value);
    } = [];

    /// <summary>Kept for layouts that have them; no shader here reads them.</summary>
    public Vector4[] Tangents
    {
        get;
        set => Change(ref field, value);
    } = [];

    public Colour[] Colours
    {
        get;
        set => Change(ref field, value);
    } = [];

    public Vector2[] TextureCoordinates
    {
        get;
        set => Change(ref field, value);
    } = [];

    public Vector2[] SecondTextureCoordinates
    {
        get;
        set => Change(ref field, value);
    } = [];

    public BoneWeight[] BoneWeights
    {
        get;
        set => Change(ref field, value);
    } = [];

    /// <summary>For each bone, the matrix from the mesh's own space to the bone's at the time of binding.</summary>
    public Matrix4x4[] BindPoses
    {
        get;
        set => Change(ref field, value);
    } = [];

    public int[] Indices
    {
        get;
        set => Change(ref field, value);
    } = [];

    /// <summary>Empty if one material draws the whole mesh.</summary>
    public SubMesh[] SubMeshes
    {
        get;
        set => Change(ref field, value);
    } = [];

    /// <summary>The box around the vertices, unless another box is set after them.</summary>
    public Bounds Bounds
    {
        get => bounds ??= Bounds.Around(Vertices);
        set => bounds = value;
    }

    /// <summary>For a mesh that is rebuilt often: its data is streamed through shared buffers.</summary>
    public bool Dynamic { get; set; }

    /// <summary>Increases whenever the data changes.</summary>
    public int Version { get; private set; }

    /// <summary>Call after changing the arrays' contents.</summary>
    public void Changed()
    {
        Version++;
        bounds = null;
    }

    public void RecalculateBounds() => bounds = null;

    /// <summary>Calculates smooth normals from the triangles around each vertex, larger ones counting more.</summary>
    public void RecalculateNormals()
    {
        var (vertices, indices) = (Vertices, Indices);
        var sums = new Vector3[vertices.Length];
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            var normal = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
            sums[a] += normal;
            sums[b] += normal;
            sums[c] += normal;
        }
        for (var i = 0; i < sums.Length; i++)
        {
            var length = sums[i].Length();
            sums[i] = length > 1e-12f ? sums[i] / length : Vector3.Zero;
        }
        Normals = sums;
    }

    public void Clear()
    {
        Vertices = [];
        Indices = [];
        Normals = [];
        Tangents = [];
        Colours = [];
        TextureCoordinates = [];
        SecondTextureCoordinates = [];
        BoneWeights = [];
        BindPoses = [];
        SubMeshes = [];
    }

    protected override void OnReleased()
    {
        gpu?.Dispose();
        gpu = null;
    }

    void Change<T>(ref T[] array, T[] value)
    {
        array = value;
        Changed();
    }
}
