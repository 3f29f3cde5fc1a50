/// <summary>Lets rays and moving spheres hit the individual triangles of a mesh, exactly where it is drawn.</summary>
public abstract partial class DRCM : ScriptComponent
{
    /// <summary>The tag of triangles that no cast hits.</summary>
    public const int NeverHit = 1;

    public Renderer? renderComponent;

    /// <summary>Hits report this transform's object.</summary>
    public Transform? rootTransform;

    /// <summary>Whether casts hit <see cref="LODMesh"/> in place of the visible mesh.</summary>
    public bool useLODMesh;

    public Mesh? LODMesh;

    /// <summary>A note for people; the game ignores it.</summary>
    public string drcTag = "";

    /// <summary>The group that casts over all meshes can select by.</summary>
    public string DRCGroupID = "default";

    [Authored]
    bool excludeFromSystem;

    // What casts test: the current places of the corners, and the indices of each triangle's corners.
    private protected Vector3[] vertices = [];
    private protected int[] triangles = [];

    // The mesh as it was read. It may have several corners at one place, each with its own appearance.
    int[] corners = [];
    Vector2[] uvs = [];
    Vector3[] normals = [];

    /// <summary>One number per triangle, reported with its hits. In the game, it is the zone of the body.</summary>
    [Authored("trianglesTags")]
    public List<int> TrianglesTags { get; set; } = [];

    [Authored("transformThe")]
    public WhatToTransform whatToTransform { get; set; }

    /// <summary>Whether the first cast of a frame fixes the pose for the others in that frame.</summary>
    [Authored("bTransformOnce")]
    public bool TransformOnce { get; set; } = true;

    /// <summary>Whether casts test the box around the mesh first.</summary>
    [Authored("aabbIntersectionTest")]
    public bool TestAABB { get; set; } = true;

    public abstract ObjectType objectType { get; }

    public bool IsActiveAndEnabled
    {
        get => Running;
        set => Enabled = value;
    }

    /// <summary>Whether the mesh has been read; nothing can hit it before.</summary>
    public bool initialized { get; private set; }

    private protected abstract Type RendererType { get; }

    /// <summary>The mesh that the renderer draws.</summary>
    private protected abstract Mesh? DrawnMesh { get; }

    private protected Mesh? CastMesh => useLODMesh ? LODMesh : DrawnMesh;

    private protected string WrongRenderer => $"The Renderer Component is not of type '{RendererType.Name}'";

    /// <summary>Excludes the mesh from all casts, or includes it again.</summary>
    public void ExcludeObject(bool exclude) => excludeFromSystem = exclude;

    public void RemoveComponent() => Destroy();

    /// <summary>Sets the component up for a renderer, with a tag of 0 for all triangles.</summary>
    public void Initialize(Renderer? renderComponent, Transform? rootTransform)
    {
        if (!RendererType.IsInstanceOfType(renderComponent))
        {
            Log.Error($"DRCS.EXCEPTION: {WrongRenderer}", Transform);
            return;
        }
        this.renderComponent = renderComponent;
        this.rootTransform = rootTransform;
        TrianglesTags = [.. new int[(CastMesh?.Indices.Length ?? 0) / 3]];
        Initialization();
    }

    /// <summary>Sets the component up for a renderer, but casts hit another mesh instead.</summary>
    public void Initialize(Renderer? renderComponent, Transform? rootTransform, Mesh? LODMesh)
    {
        if (RendererType.IsInstanceOfType(renderComponent))
            (this.LODMesh, useLODMesh) = (LODMesh, true);
        Initialize(renderComponent, rootTransform);
    }

    /// <summary>Reads the mesh. If something is wrong, the log says what, and nothing can hit the mesh.</summary>
    public void Initialization()
    {
        if (FindFault() is { } fault)
        {
            Log.Error($"DRCS.EXCEPTION: {fault}", Transform);
            return;
        }
        var mesh = CastMesh!;
        vertices = mesh.Vertices;
        triangles = corners = mesh.Indices;
        uvs = mesh.TextureCoordinates.Length == vertices.Length ? mesh.TextureCoordinates : [];
        normals = mesh.Normals.Length == vertices.Length ? mesh.Normals : [];
        initialized = true;
        OnMeshRead(mesh);
    }

    private protected virtual void OnMeshRead(Mesh mesh) { }

    /// <summary>Copies the triangles that have exactly this tag into arrays of their own.</summary>
    /// <param name="vertices">As casts last saw them, three per triangle.</param>
    /// <param name="uvs">Empty if the mesh has none, like the normals.</param>
    public void GetTrianglesFromTag(
        int tagID,
        out Vector3[] vertices,
        out int[] triangles,
        out Vector2[] uvs,
        out Vector3[] normals
    )
    {
        var picked = Enumerable.Range(0, this.triangles.Length / 3 * 3).Where(i => TagOf(i / 3) == tagID).ToArray();
        vertices = Pick(this.triangles, this.vertices);
        triangles = [.. Enumerable.Range(0, picked.Length)];
        uvs = Pick(corners, this.uvs);
        normals = Pick(corners, this.normals);

        T[] Pick<T>(int[] indices, T[] values) =>
            values.Length == 0 ? [] : Array.ConvertAll(picked, i => values[indices[i]]);
    }

    /// <summary>Finds the bone nearest to a point on a triangle, among the bones that move the triangle.</summary>
    public virtual bool GetClosestBone(int triangleID, Vector3 baryCentriCoords, out Transform? bone)
    {
        Log.Error("DRCS.EXCEPTION: The function is not implemented for this object.", Transform);
        bone = null;
        return false;
    }

    /// <summary>Finds the current place of a point on a triangle.</summary>
    public virtual bool GetPointOnSkinnedMesh(int triangleID, Vector3 baryCentriCoords, out DRCFace face)
    {
        Log.Error("DRCS.EXCEPTION: The function is not implemented for this object.", Transform);
        face = default;
        return false;
    }

    /// <summary>What is wrong with the renderer, the root or the meshes; null if nothing is.</summary>
    private protected abstract string? FindSetUpFault();

    string? FindFault()
    {
        if (FindSetUpFault() is { } fault)
            return fault;
        var mesh = CastMesh!;
        if (mesh.Indices.AsSpan().ContainsAnyExceptInRange(0, mesh.Vertices.Length - 1))
            return $"The triangles of mesh '{mesh.Name}' have corners that it lacks.";
        var count = mesh.Indices.Length / 3;
        if (TrianglesTags.Count == count)
            return null;
        Log.Info($"{TrianglesTags.Count} ||| {count}", Transform);
        return "Tags count does not match triangles count.\n"
            + "You probably have changed the object's mesh.\n"
            + "To fix the problem simply select the object. This will fix the tags list and set all the tags to default.\n";
    }

    protected override void OnStart()
    {
        if (!initialized)
            Initialization();
        if (initialized)
            DRCS.Add(this);
    }

    protected override void OnDestroyed() => DRCS.Remove(this);
}
