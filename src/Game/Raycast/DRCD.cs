/// <summary>Shows places and triangles to developers who examine casts.</summary>
public static class DRCD
{
    /// <summary>Marks a place with a sphere, one metre wide before it is scaled.</summary>
    public static SceneObject CreateSphere(Vector3 pos, float scale, string Name)
    {
        const int rows = 8;
        const int columns = 12;
        // Nine rings of twelve points make 108 vertices. The first and last ring each shrink to a
        // pole, because their width is zero.
        var vertices = new Vector3[(rows + 1) * columns];
        for (var i = 0; i < vertices.Length; i++)
        {
            // The integer division gives the ring: i = 50 is in ring 4, where the angle is 0, so
            // up is 0 and width is 1.
            var (up, width) = MathF.SinCos(MathF.PI * (i / columns / (float)rows - 0.5f));
            var (z, x) = MathF.SinCos(MathF.Tau * (i % columns) / columns);
            vertices[i] = new Vector3(x * width, up, z * width) / 2;
        }
        var triangles = new List<int>();
        for (var i = 0; i < rows * columns; i++)
        {
            // The last column joins the first of its own ring: for i = 11 this is 0, not 12.
            var next = i / columns * columns + (i + 1) % columns;
            // This order turns the fronts outwards, by the rule of DRCM.FaceNormal. At the poles,
            // one triangle of each pair has no area.
            triangles.AddRange([next, i, i + columns, next, i + columns, next + columns]);
        }
        var ball = CreateMeshSnapshot(vertices, [.. triangles]);
        ball.Name = Name;
        ball.Transform.Position = pos;
        ball.Transform.LocalScale *= scale;
        return ball;
    }

    /// <summary>Shows triangles in a random transparent colour.</summary>
    public static SceneObject CreateMeshSnapshot(Vector3[] _vertices, int[] _triangles)
    {
        var anywhere = Array.ConvertAll(_vertices, _ => new Vector2(GlobalRandom.Value, GlobalRandom.Value));
        var shown = CreateMeshSnapshot(_vertices, _triangles, anywhere, []);
        shown.Name = "Snapshot";
        // The mesh was built with an empty array of normals, so they are worked out here from the
        // triangles.
        shown.Get<MeshHolder>()!.Mesh!.RecalculateNormals();
        return shown;
    }

    /// <summary>
    /// Takes the normals as given. Each call makes its own mesh and material, so recolouring one
    /// object leaves the others alone.
    /// </summary>
    public static SceneObject CreateMeshSnapshot(
        Vector3[] _vertices,
        int[] _triangles,
        Vector2[] _uvs,
        Vector3[] _normals
    )
    {
        var mesh = new Mesh
        {
            Vertices = _vertices,
            Indices = _triangles,
            TextureCoordinates = _uvs,
            Normals = _normals,
            SaveFlags = SaveFlags.HiddenAndNeverSaved,
        };
        var material = new Material(Shader.Find("Ulvar/SceneryTwoPassTransparent"))
        {
            Colour = DRCColor.RandomColor(),
            RenderQueue = 3000,
        };
        material.SetFloat("_Alpha", 0.5f);
        var shown = new SceneObject("_Obj");
        shown.Add<MeshHolder>().Mesh = mesh;
        shown.Add<MeshRenderer>().SharedMaterial = material;
        return shown;
    }
}
