/*
 * Poses one-triangle meshes by a single bone and checks what a ray then hits. The usual ray starts
 * at depth -10 and looks along z, so a triangle at depth z answers 10 + z, and a moved bone shows
 * up as a changed distance. Tests move the bone or the object and cast again, with engine.Step in
 * between where a new frame is needed. xUnit makes a new instance for each test, so the engine and
 * the hit are shared only within one.
 */
namespace Vaskel.Tests.Raycast;

public sealed class PosedMeshTests : IDisposable
{
    readonly Engine engine = new();
    readonly DRCHitInfo hit = new();

    public void Dispose() => engine.Dispose();

    static DRCRay Down => new(new Vector3(0, 0, -10), Vector3.UnitZ);

    /// <summary>
    /// A miss reads as 0, which no test here expects, so it cannot pass for a distance left over in
    /// the shared hit.
    /// </summary>
    float DistanceOf(DRCMesh target) => target.RayCast(Down, 100, hit) ? hit.hitDistance : 0;

    static Transform BoneOf(DRCMesh target) => ((SkinnedRenderer)target.renderComponent!).Bones[0]!;

    [Fact]
    public void The_first_cast_of_a_frame_settles_the_pose()
    {
        var target = Targets.Boned(Targets.Facing(0));
        var bone = BoneOf(target);
        Assert.Equal(10, DistanceOf(target));

        // The cast above has settled this frame's pose, so the bone's move counts only after the
        // step: 10 again, then 11.
        bone.LocalPosition = new Vector3(0, 0, 1);
        Assert.Equal(10, DistanceOf(target));
        engine.Step();
        Assert.Equal(11, DistanceOf(target));

        // Without TransformOnce a cast poses the vertices anew, so 12 comes without a step.
        target.TransformOnce = false;
        bone.LocalPosition = new Vector3(0, 0, 2);
        Assert.Equal(12, DistanceOf(target));

        target.TransformOnce = true;
        bone.LocalPosition = new Vector3(0, 0, 3);
        target.TransformVertices();
        Assert.Equal(13, DistanceOf(target));
    }

    [Fact]
    public void An_overlap_query_does_not_settle_the_pose()
    {
        var target = Targets.Boned(Targets.Facing(0));
        target.OverlapSphere(Vector3.Zero, 1, [], includeExcludedObjects: false, testTriangleMesh: true);

        // No step follows, so a pose settled by the query would still give 10 below.
        BoneOf(target).LocalPosition = new Vector3(0, 0, 1);

        Assert.Equal(11, DistanceOf(target));
    }

    [Fact]
    public void Moving_the_ray_or_the_vertices_gives_the_same_hit()
    {
        var target = Targets.Boned(Targets.Facing(0));
        target.Transform.SetPose(new Vector3(3, 1, 20), Rotation.FromEulerAngles(5, 20, 30));
        target.Transform.LocalScale = new Vector3(2, 2, 3);
        // The ray aims at the object's own origin, which lies inside the triangle and which
        // rotation and scale leave in place, so the distance is the length of (3, 1, 20), about
        // 20.25.
        var ray = new DRCRay(Vector3.Zero, target.Transform.Position.Normalised());

        Assert.True(target.RayCast(ray, 100, hit));
        var other = new DRCHitInfo();
        target.whatToTransform = WhatToTransform.mesh;
        engine.Step();
        Assert.True(target.RayCast(ray, 100, other));

        Assert.Equal(target.Transform.Position.Length(), hit.hitDistance, 1e-3f);
        Assert.Equal(hit.hitDistance, other.hitDistance, 1e-3f);
        Assert.Equal(0, Vector3.Distance(hit.hitPoint, other.hitPoint), 1e-3f);
        Assert.Equal(0, Vector3.Distance(hit.hitNormal, other.hitNormal), 1e-3f);
    }

    [Fact]
    public void Another_mesh_for_the_same_bones_can_be_hit_in_place_of_the_one_that_is_drawn()
    {
        var target = Targets.Boned(Targets.Facing(0));
        var simple = Targets.Mesh(Targets.Facing(-2));
        // The replacement is moved by the same bone, so it needs a bind pose and weights that suit
        // it: depth -2 plus the bone's 1 gives 9.
        simple.BindPoses = [Matrix4x4.Identity];
        simple.BoneWeights = ((SkinnedRenderer)target.renderComponent!).Mesh!.BoneWeights;
        BoneOf(target).LocalPosition = new Vector3(0, 0, 1);
        Assert.Equal(11, DistanceOf(target));

        target.Initialize(target.renderComponent, target.Transform, simple);

        Assert.Equal(9, DistanceOf(target));
    }

    [Fact]
    public void A_mesh_without_bones_or_normals_is_hit_as_it_is_drawn_in_one_piece()
    {
        var target = Targets.Boned(Targets.Facing(0));
        var renderer = (SkinnedRenderer)target.renderComponent!;
        (renderer.Bones, renderer.Mesh!.BoneWeights, renderer.Mesh.BindPoses) = ([], [], []);
        // Targets.Boned has already set the mesh up with its bone, so it is set up again without
        // one.
        target.Initialize(renderer, target.Transform);
        target.Transform.Position = new Vector3(0, 0, 3);

        Assert.Equal(13, DistanceOf(target));
        Assert.False(target.GetPointOnSkinnedMesh(0, Vector3.UnitX, out _));
        target.GetTrianglesFromTag(0, out var vertices, out var triangles, out var uvs, out var normals);
        Assert.Equal((3, 3, 0, 0), (vertices.Length, triangles.Length, uvs.Length, normals.Length));
    }

    [Fact]
    public void A_copy_of_a_character_lists_its_own_meshes()
    {
        var target = Targets.Boned(Targets.Facing(0));
        target.SceneObject.Add<DRCMCollection>().SetDRCMs([target]);

        var copy = target.SceneObject.Copy();

        Assert.Equal([copy.Get<DRCMesh>()!], copy.Get<DRCMCollection>()!.DRCMS!);
    }

    [Fact]
    public void A_point_of_a_hit_can_be_followed_as_the_bones_move()
    {
        var target = Targets.Boned(Targets.Facing(0));
        var bone = BoneOf(target);
        Assert.True(target.RayCast(new DRCRay(new Vector3(0.2f, -0.3f, -10), Vector3.UnitZ), 100, hit));
        var sticker = new SceneObject("Arrow").Add<DRCSticker>();
        sticker.destroyAfter = 2;
        sticker.Load(target, hit.triangleIndex, hit.barycentricCoordinate);
        Assert.True(sticker.Transform.Position.IsNear(hit.hitPoint));

        // A quarter turn about y takes x to -z and z to x, so the point (0.2, -0.3, 0) ends at (0,
        // -0.3, -0.2).
        bone.LocalRotation = Rotation.FromEulerAngles(0, 90, 0);
        engine.Step();

        Assert.True(sticker.Transform.Position.IsNear(new Vector3(0, -0.3f, -0.2f)));
        Assert.True(sticker.Transform.Forward.IsNear(Vector3.UnitX));
        Assert.True(target.GetClosestBone(hit.triangleIndex, hit.barycentricCoordinate, out var closest));
        Assert.Same(bone, closest);

        // Seven steps of 0.3 make 2.1, just past the sticker's 2.
        for (var i = 0; i < 7; i++)
            engine.Step(0.3f);
        Assert.False(sticker.Alive());
        Assert.False(target.GetPointOnSkinnedMesh(1, Vector3.UnitX, out _));
    }
}
