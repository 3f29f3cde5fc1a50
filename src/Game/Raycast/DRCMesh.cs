/// <summary>Lets casts hit the triangles of a mesh that follows bones, in the pose that it is in.</summary>
public sealed partial class DRCMesh : DRCM
{
    /// <summary>Whether the renderer's scale applies to the posed mesh once more.</summary>
    public bool usesBlendShapes;

    readonly Mesh posed = new() { SaveFlags = SaveFlags.HiddenAndNeverSaved };
    Mesh shape = null!;
    TriangleSieve sieve = null!;
    Matrix4x4? moved; // by this from the renderer's place to the world, if the vertices are there
    int poseFrame = -1;
    bool poseIsDue;

    public override ObjectType objectType => ObjectType.SkinnedMesh;

    private protected override Type RendererType => typeof(SkinnedRenderer);

    private protected override Mesh? DrawnMesh => (renderComponent as SkinnedRenderer)?.Mesh;

    SkinnedRenderer Skin => (SkinnedRenderer)renderComponent!;

    private protected override string? FindSetUpFault() =>
        renderComponent == null ? $"{nameof(SkinnedRenderer)} component is missing!"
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
        // Nobody animates a hidden character frame by frame, so its pose is never settled for a whole one.
        poseIsDue |= anew || !TransformOnce || poseFrame != Time.FrameCount || !SceneObject.ActiveInHierarchy;
        if (poseIsDue)
        {
            poseFrame = Time.FrameCount;
            moved = whatToTransform == WhatToTransform.mesh ? place : null;
        }
        renderer.SettleBones();
        return moved == null ? place : Matrix4x4.Identity;
    }

    private protected override void Pose()
    {
        if (!poseIsDue)
            return;
        poseIsDue = false;
        Skin.Bake(shape, posed);
        vertices = posed.Vertices;
        if (moved is not { } place)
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
    }

    private protected override void Show<T>(ref T search) => sieve.Show(vertices, ref search);
}
