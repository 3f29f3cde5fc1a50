namespace Vaskel.Tests.Raycast;

/// <summary>Makes meshes that can be hit.</summary>
static class Targets
{
    /// <summary>A triangle that faces a shooter who looks along z, two metres wide and high.</summary>
    public static Vector3[] Facing(float z, float size = 1) =>
        [new(-size, -size, z), new(0, size, z), new(size, -size, z)];

    /// <summary>The same with a fourth corner, two metres wide all the way up.</summary>
    public static Vector3[] Square =>
        [new(-1, -1, 0), new(-1, 1, 0), new(1, -1, 0), new(1, -1, 0), new(-1, 1, 0), new(1, 1, 0)];

    public static Mesh Mesh(params Vector3[] corners)
    {
        var mesh = new Mesh { Vertices = corners, Indices = [.. Enumerable.Range(0, corners.Length)] };
        mesh.RecalculateBounds();
        return mesh;
    }

    /// <summary>Three corners make a triangle, as in a mesh without shared ones.</summary>
    public static SRCMesh Still(params Vector3[] corners)
    {
        var thing = new SceneObject("Still");
        thing.Add<MeshHolder>().Mesh = Mesh(corners);
        var target = thing.Add<SRCMesh>();
        target.Initialize(thing.Add<MeshRenderer>(), thing.Transform);
        return target;
    }

    /// <summary>The same mesh, moved by one bone.</summary>
    public static DRCMesh Boned(params Vector3[] corners)
    {
        var thing = new SceneObject("Boned");
        var bone = new SceneObject("Bone").Transform;
        bone.Parent = thing.Transform;
        var renderer = thing.Add<SkinnedRenderer>();
        renderer.Mesh = Mesh(corners);
        renderer.Mesh.BindPoses = [Matrix4x4.Identity];
        renderer.Mesh.BoneWeights = [.. corners.Select(_ => new BoneWeight(0, 0, 0, 0, Vector4.UnitX))];
        renderer.Bones = [bone];
        var target = thing.Add<DRCMesh>();
        target.Initialize(renderer, thing.Transform);
        return target;
    }
}
