using System.Runtime.CompilerServices;

/// <summary>
/// A mesh reduced to its shape. A mesh with flat sides has many corners at the same place; here they are one, since
/// they always move together.
/// </summary>
sealed class WeldedMesh
{
    static readonly ConditionalWeakTable<Mesh, WeldedMesh> known = [];

    readonly int version;

    WeldedMesh(Mesh mesh)
    {
        version = mesh.Version;
        var moves = mesh.BoneWeights.Length == mesh.Vertices.Length;
        var numbers = new Dictionary<(Vector3, BoneWeight), int>();
        var first = new List<int>();
        var indices = new int[mesh.Indices.Length];
        for (var i = 0; i < indices.Length; i++)
        {
            var vertex = mesh.Indices[i];
            var corner = (mesh.Vertices[vertex], moves ? mesh.BoneWeights[vertex] : default);
            if (!numbers.TryGetValue(corner, out indices[i]))
            {
                numbers.Add(corner, indices[i] = first.Count);
                first.Add(vertex);
            }
        }
        Shape = new Mesh
        {
            Name = mesh.Name,
            Vertices = [.. first.Select(vertex => mesh.Vertices[vertex])],
            BoneWeights = moves ? [.. first.Select(vertex => mesh.BoneWeights[vertex])] : [],
            BindPoses = mesh.BindPoses,
            Indices = indices,
            SaveFlags = SaveFlags.HiddenAndNeverSaved,
        };
    }

    public Mesh Shape { get; }

    /// <summary>Shared by everything that uses the same mesh.</summary>
    public static WeldedMesh Of(Mesh mesh)
    {
        if (known.TryGetValue(mesh, out var found) && found.version == mesh.Version)
            return found;
        var made = new WeldedMesh(mesh);
        known.AddOrUpdate(mesh, made);
        return made;
    }
}
