namespace Vaskel;

/// <summary>Draws a mesh whose vertices follow bones, such as a character.</summary>
public sealed class SkinnedRenderer : Renderer
{
    [ThreadStatic]
    static Matrix4x4[]? pose;

    FreshPart drawn;
    (Mesh? Mesh, int Version, Transform?[] Bones, int BoneVersions) drawnPose;

    [Authored("mesh")]
    public Mesh? Mesh { get; set; }

    /// <summary>Follows the same bones. Drawn instead where what it leaves out is smaller than a pixel.</summary>
    [Authored("farMesh")]
    public Mesh? FarMesh { get; set; }

    /// <summary>Metres: the size of the parts that <see cref="FarMesh"/> leaves out.</summary>
    [Authored("smallPart")]
    public float SmallPart { get; set; } = 0.17f;

    /// <summary>Follows the same bones. Drawn instead where what it leaves out is smaller than a pixel.</summary>
    [Authored("middleMesh")]
    public Mesh? MiddleMesh { get; set; }

    /// <summary>Metres: the size of the parts that <see cref="MiddleMesh"/> leaves out.</summary>
    [Authored("middlePart")]
    public float MiddlePart { get; set; } = 0.015f;

    /// <summary>Follows the same bones. Drawn instead where what it adds is larger than a pixel.</summary>
    [Authored("nearMesh")]
    public Mesh? NearMesh { get; set; }

    /// <summary>Metres: the size of the parts that <see cref="NearMesh"/> adds.</summary>
    [Authored("finePart")]
    public float FinePart { get; set; } = 0.005f;

    /// <summary>In the order of the mesh's bind poses. What follows a missing one keeps its place in the mesh.</summary>
    [Authored("bones")]
    public Transform?[] Bones { get; set; } = [];

    [Authored("rootBone")]
    public Transform? RootBone { get; set; }

    /// <summary>A fixed box around the mesh, in the space of the root bone. Without it the box follows the pose.</summary>
    [Authored("localBounds")]
    public Bounds? LocalBounds { get; set; }

    /// <summary>Lets the box follow the pose in spite of <see cref="LocalBounds"/>, so that no pose leaves it.</summary>
    [Authored("updateWhenOffscreen")]
    public bool UpdateWhenOffScreen { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (LocalBounds is { } box && !UpdateWhenOffScreen)
                return box.Transformed((RootBone.Alive() ? RootBone : Transform).LocalToWorld);
            if (!Mesh.Alive())
                return new Bounds(Transform.Position, Vector3.Zero);
            var skin = MeshSkin.Of(Mesh);
            return skin.IsSound ? AroundBones(skin.Boxes) : Mesh.Bounds.Transformed(Transform.LocalToWorld);
        }
    }

    /// <summary>
    /// Writes the mesh as its bones stand now, relative to the position and rotation of this object, its scale applied.
    /// The result has positions, and shares indices and texture coordinates with the renderer's mesh.
    /// </summary>
    public void Bake(Mesh result) => Bake(Mesh, result);

    /// <summary>
    /// Writes another mesh for the same bones, such as one with less detail. Any thread may do so after
    /// <see cref="SettleBones"/>.
    /// </summary>
    public void Bake(Mesh? mesh, Mesh result)
    {
        if (!mesh.Alive())
        {
            result.Clear();
            return;
        }
        var source = mesh.Vertices;
        var vertices = result.Vertices;
        if (vertices.Length != source.Length || vertices == source)
            vertices = new Vector3[source.Length];
        var fromWorld = Matrix4x4.CreateTranslation(-Transform.Position);
        fromWorld *= Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));
        var skin = MeshSkin.Of(mesh);
        if (skin.IsSound)
        {
            Skinning.Move(source, mesh.BoneWeights, Pose(mesh.BindPoses, fromWorld), vertices);
        }
        else
        {
            var scaled = Transform.LocalToWorld * fromWorld;
            for (var i = 0; i < source.Length; i++)
                vertices[i] = Vector3.Transform(source[i], scaled);
        }
        result.Vertices = vertices;
        result.Indices = mesh.Indices;
        result.SubMeshes = mesh.SubMeshes;
        result.TextureCoordinates = mesh.TextureCoordinates;
    }

    /// <summary>Works out where the bones are; until something moves, any thread may ask for the pose and its box.</summary>
    public void SettleBones()
    {
        Transform.Refresh();
        RootBone?.Refresh();
        foreach (var bone in Bones)
            bone?.Refresh();
    }

    protected internal override void Draw(DrawList list)
    {
        var mesh =
            FarMesh.Alive() && list.IsTooSmall(SmallPart, seen) ? FarMesh
            : MiddleMesh.Alive() && list.IsTooSmall(MiddlePart, seen) ? MiddleMesh
            : NearMesh.Alive() && !list.IsTooSmall(FinePart, seen) ? NearMesh
            : Mesh;
        if (!mesh.Alive())
            return;
        var skin = MeshSkin.Of(mesh);
        if (!skin.IsSound)
        {
            list.Add(this, mesh);
            return;
        }
        // Shadows and several cameras share one pose, unless a bone has moved in between.
        var current = (mesh, mesh.Version, Bones, BoneVersions());
        if (drawn.Frame != list.Fresh.Frame || drawnPose != current)
        {
            drawn = list.Fresh.Add(mesh.Vertices.Length, mesh.Indices.Length, out var room);
            drawnPose = current;
            Skinning.Move(
                skin.Corners,
                mesh.Normals,
                mesh.BoneWeights,
                Pose(mesh.BindPoses, Matrix4x4.Identity),
                room.Vertices
            );
            mesh.Indices.CopyTo(room.Indices);
        }
        list.AddFresh(this, mesh, drawn);
    }

    private protected override int? Appearance => BoneVersions();

    int BoneVersions()
    {
        var sum = 0;
        foreach (var bone in Bones)
            sum += bone?.Version ?? 0;
        return sum;
    }

    /// <summary>For each bone, from the mesh as it was bound to a space that is reached from the world.</summary>
    ReadOnlySpan<Matrix4x4> Pose(Matrix4x4[] bindPoses, in Matrix4x4 fromWorld)
    {
        if (!(pose?.Length >= bindPoses.Length))
            pose = new Matrix4x4[bindPoses.Length];
        for (var i = 0; i < bindPoses.Length; i++)
            pose[i] = (BoneAt(i) is { } bone ? bindPoses[i] * bone.LocalToWorld : Transform.LocalToWorld) * fromWorld;
        return pose.AsSpan(0, bindPoses.Length);
    }

    Bounds AroundBones(Bounds?[] boxes)
    {
        var min = new Vector3(float.PositiveInfinity);
        var max = new Vector3(float.NegativeInfinity);
        for (var i = 0; i < boxes.Length; i++)
        {
            if (boxes[i] is not { } box)
                continue;
            var part =
                BoneAt(i) is { } bone ? box.Transformed(bone.LocalToWorld)
                : Matrix4x4.Invert(Mesh!.BindPoses[i], out var unbound)
                    ? box.Transformed(unbound * Transform.LocalToWorld)
                : new Bounds(Transform.Position, Vector3.Zero);
            min = Vector3.Min(min, part.Min);
            max = Vector3.Max(max, part.Max);
        }
        return Bounds.FromMinMax(min, max);
    }

    Transform? BoneAt(int index) => index < Bones.Length && Bones[index].Alive() ? Bones[index] : null;
}
