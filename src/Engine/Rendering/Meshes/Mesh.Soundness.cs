namespace Vaskel;

public sealed partial class Mesh
{
    static Mesh? block;

    int checkedVersion = -1;
    bool sound;

    static Mesh() => Engine.Ended += () => block = null;

    /// <summary>Whether the mesh can be drawn. If not, the log has said once what is wrong with it.</summary>
    internal bool IsSound
    {
        get
        {
            if (checkedVersion == Version)
                return sound;
            checkedVersion = Version;
            var fault = MeshFaults.InTriangles(this);
            sound = fault == null;
            if (!sound)
                Log.Error($"[MESH] {Name} can't be drawn: {fault}; a block stands in", this);
            return sound;
        }
    }

    /// <summary>Drawn in place of a mesh that isn't valid.</summary>
    internal static Mesh Block => block ??= MakeBlock();

    /// <summary>A pink cube of one metre.</summary>
    internal static Mesh MakeBlock()
    {
        var corners = new Vector3[8];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f);
        var mesh = new Mesh
        {
            Name = "Stand-in",
            Vertices = corners,
            Colours = [.. corners.Select(_ => new Colour(1, 0, 0.8f))],
            Indices =
            [
                .. (ReadOnlySpan<int>)[0, 2, 3, 3, 1, 0, 5, 7, 6, 6, 4, 5, 4, 6, 2, 2, 0, 4],
                .. (ReadOnlySpan<int>)[1, 3, 7, 7, 5, 1, 2, 6, 7, 7, 3, 2, 4, 0, 1, 1, 5, 4],
            ],
        };
        mesh.RecalculateNormals();
        return mesh;
    }
}
