/// <summary>Lets casts hit the triangles of a mesh that follows bones, in its current pose.</summary>
public sealed partial class DRCMesh : DRCM
{
    /// <summary>Whether the renderer's scale is applied to the posed mesh a second time.</summary>
    public bool usesBlendShapes;

    readonly Mesh posed = new() { SaveFlags = SaveFlags.HiddenAndNeverSaved };
    Mesh shape = null!;
    TriangleSieve sieve = null!;
    Matrix4x4? verticesToWorld; // null while the vertices stay in the renderer's space
    int settledFrame = -1; // the frame in which a cast last fixed the pose for all others
    bool poseIsDue; // stays set while casts miss the box, since those need no vertices

    public override ObjectType objectType => ObjectType.SkinnedMesh;

    private protected override Type RendererType => typeof(SkinnedRenderer);

    private protected override Mesh? DrawnMesh => (renderComponent as SkinnedRenderer)?.Mesh;

    SkinnedRenderer Skin => (SkinnedRenderer)renderComponent!;

    /// <summary>Moves the vertices into the current pose, even if a cast has fixed one for this frame.</summary>
    public void TransformVertices()
    {
        if (!initialized)
            return;
        TakePose(anew: true);
        Pose();
    }

    private protected override string? FindSetUpFault() =>
        !renderComponent.Alive() ? $"{nameof(SkinnedRenderer)} component is missing!"
        : renderComponent is not SkinnedRenderer ? WrongRenderer
        : !DrawnMesh.Alive() ? "Skinned mesh renderer has no mesh!"
        : !rootTransform.Alive() ? "object: 'Render Component' or 'Root Transform' is missing!"
        : !useLODMesh ? null
        : !LODMesh.Alive() ? "LOD Mesh is missing!"
        : LODMesh.BindPoses.Length == 0 ? "The LOD mesh has no skin information!"
        : null;

    private protected override Matrix4x4 TakePose(bool anew)
    {
        var renderer = Skin;
        var place = usesBlendShapes
            ? renderer.Transform.LocalToWorld
            : Rotation.Matrix(renderer.Transform.Position, renderer.Transform.Rotation, Vector3.One);
        // A hidden character may be posed at any time, so its pose is never fixed for a whole frame.
        var settles = !anew && TransformOnce && SceneObject.ActiveInHierarchy;
        poseIsDue |= !settles || settledFrame != Time.FrameCount;
        if (settles)
            settledFrame = Time.FrameCount;
        if (poseIsDue)
            verticesToWorld = whatToTransform == WhatToTransform.mesh ? place : null;
        renderer.SettleBones();
        return verticesToWorld == null ? place : Matrix4x4.Identity;
    }

    private protected override void Pose()
    {
        if (!poseIsDue)
            return;
        poseIsDue = false;
        Skin.Bake(shape, posed);
        vertices = posed.Vertices;
        if (verticesToWorld is not { } place)
            return;
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = Vector3.Transform(vertices[i], place);
    }

    private protected override void OnMeshRead(Mesh mesh)
    {
        shape = WeldedMesh.Of(mesh).Shape;
        vertices = shape.Vertices;
        triangles = shape.Indices;
        sieve = new TriangleSieve(triangles, vertices.Length);
        poseIsDue = true;
    }

    private protected override void Show<T>(ref T search) => sieve.Show(vertices, ref search);
}
