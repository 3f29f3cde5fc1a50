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

    /// <summary>Follows the same bones. Drawn instead when the parts that it lacks are smaller than a pixel.</summary>
    [Authored("farMesh")]
    public Mesh? FarMesh { get; set; }

    /// <summary>The size in metres of the parts that <see cref="FarMesh"/> lacks.</summary>
    [Authored("smallPart")]
    public float SmallPart { get; set; } = 0.17f;

    /// <summary>Follows the same bones. Drawn instead when the parts that it lacks are smaller than a pixel.</summary>
    [Authored("middleMesh")]
    public Mesh? MiddleMesh { get; set; }

    /// <summary>The size in metres of the parts that <see cref="MiddleMesh"/> lacks.</summary>
    [Authored("middlePart")]
    public float MiddlePart { get; set; } = 0.015f;

    /// <summary>Follows the same bones. Drawn instead when the parts that it adds are larger than a pixel.</summary>
    [Authored("nearMesh")]
    public Mesh? NearMesh { get; set; }

    /// <summary>The size in metres of the parts that <see cref="NearMesh"/> adds.</summary>
    [Authored("finePart")]
    public float FinePart { get; set; } = 0.005f;

    /// <summary>In the order of the mesh's bind poses. Vertices of a missing bone stay in place in the mesh.</summary>
    [Authored("bones")]
    public Transform?[] Bones { get; set; } = [];

    [Authored("rootBone")]
    public Transform? RootBone { get; set; }

    /// <summary>A fixed box around the mesh, in the root bone's space. Without it, the box follows the pose.</summary>
    [Authored("localBounds")]
    public Bounds? LocalBounds { get; set; }

    /// <summary>Makes the box follow the pose despite <see cref="LocalBounds"/>, so that it always fits.</summary>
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
    /// Writes the mesh in its current pose, relative to the position and rotation of this object, with its scale
    /// applied. The result has positions, and shares indices and texture coordinates with the renderer's mesh.
    /// </summary>
    public void Bake(Mesh result) => Bake(Mesh, result);

    /// <summary>
    /// Writes another mesh for the same bones, such as one with less detail. May run on any thread after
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

    /// <summary>Updates the bones' places. Until something moves, any thread may read the pose and its box.</summary>
    public void SettleBones()
    {
        Transform.Refresh();
        RootBone?.Refresh();
        foreach (var bone in Bones)
            bone?.Refresh();
    }

    protected internal override void Draw(DrawList list)
    {
        var mesh = Choose(list, list.Detail);
        if (list.Detail < 1)
            DrawList.NoteSpared(Choose(list, detail: 1), mesh);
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

    Mesh? Choose(DrawList list, float detail) =>
        FarMesh.Alive() && list.IsTooSmall(SmallPart, seen, detail) ? FarMesh
        : MiddleMesh.Alive() && list.IsTooSmall(MiddlePart, seen, detail) ? MiddleMesh
        : NearMesh.Alive() && !list.IsTooSmall(FinePart, seen, detail) ? NearMesh
        : Mesh;

    private protected override int? Appearance => BoneVersions();

    int BoneVersions()
    {
        var sum = 0;
        foreach (var bone in Bones)
            sum += bone?.Version ?? 0;
        return sum;
    }

    /// <summary>For each bone, the matrix from the bound mesh to the target space.</summary>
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
