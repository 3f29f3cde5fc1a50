/*
 * Checks how a skinned figure is baked into a plain mesh and how its bounds follow its bones.
 * MakeFigure builds a small figure, a test moves its bones or spoils its mesh, and then reads the
 * baked points or the bounds. Baked points are relative to the object: its position and rotation
 * are left out, its scale is in them.
 */
namespace Vaskel.Tests;

public sealed class SkinnedRendererTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>A strip of three points up along y, bound to a hip at 0 and a head at 2; the middle one follows both.</summary>
    static SkinnedRenderer MakeFigure()
    {
        var body = new SceneObject("Body");
        var hip = new SceneObject("Hip").Transform;
        var head = new SceneObject("Head").Transform;
        hip.Parent = body.Transform;
        head.Parent = hip;
        head.LocalPosition = new Vector3(0, 2, 0);
        var renderer = body.Add<SkinnedRenderer>();
        renderer.Bones = [hip, head];
        // A bind pose takes a point of the mesh into the space of its bone, so the head, which
        // stands at 2, has a shift of -2: the top point at 3 lies 1 above it.
        renderer.Mesh = new Mesh
        {
            Vertices = [Vector3.Zero, new(0, 1, 0), new(0, 3, 0)],
            Indices = [0, 1, 2],
            BoneWeights =
            [
                new(0, 0, 0, 0, Vector4.UnitX),
                new(0, 1, 0, 0, new Vector4(0.25f, 0.75f, 0, 0)),
                new(1, 0, 0, 0, Vector4.UnitX),
            ],
            BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -2, 0)],
        };
        return renderer;
    }

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual}, not {expected}");

    [Fact]
    public void A_bake_shows_the_bones_as_they_are_relative_to_the_object_with_its_scale_applied()
    {
        var figure = MakeFigure();
        figure.Transform.SetPose(new Vector3(100, 0, 50), Rotation.FromEulerAngles(0, 90, 0));
        figure.Transform.LocalScale = new Vector3(2);
        var baked = new Mesh();

        figure.Bones[1]!.LocalEulerAngles = new Vector3(90, 0, 0); // the head nods forward
        figure.Bake(baked);

        AssertNear(Vector3.Zero, baked.Vertices[0]);
        // For the hip the point stays at 1, doubled to 2. For the head it lies 1 below, which the
        // nod turns to z = -1, so it is at (0, 2, -1), doubled (0, 4, -2). The weights mix them to
        // (0, 3.5, -1.5).
        AssertNear(new Vector3(0, 2, 0) * 0.25f + new Vector3(0, 4, -2) * 0.75f, baked.Vertices[1]);
        AssertNear(new Vector3(0, 4, 2), baked.Vertices[2]);
        // The object is turned by 90 degrees about y, so the 2 along its z is 2 along x in the
        // world.
        Assert.True(figure.Bounds.Contains(figure.Transform.Position + new Vector3(2, 4, 0)));

        figure.Bones[1] = null;
        figure.Bake(baked);
        // Without its bone the point keeps its place in the mesh, 3, doubled to 6.
        AssertNear(new Vector3(0, 6, 0), baked.Vertices[2]);
    }

    [Fact]
    public void A_fixed_box_gives_way_to_the_pose_when_the_figure_is_updated_off_screen()
    {
        var figure = MakeFigure();
        figure.LocalBounds = new Bounds(Vector3.UnitY, Vector3.One);
        figure.Bones[0]!.LocalPosition = new Vector3(20, 0, 0); // thrown far from its object
        var chest = new Vector3(20, 1, 0);
        Assert.False(figure.Bounds.Contains(chest));

        figure.UpdateWhenOffScreen = true;

        Assert.True(figure.Bounds.Contains(chest));
    }

    [Fact]
    public void Baking_again_allocates_nothing()
    {
        var figure = MakeFigure();
        var baked = new Mesh();
        // The first bake may set up its memory; only the second is measured.
        figure.Bake(baked);

        var before = GC.GetAllocatedBytesForCurrentThread();
        figure.Bake(baked);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_mesh_that_names_bones_it_lacks_moves_as_one_piece_and_is_named_in_the_log()
    {
        var figure = MakeFigure();
        figure.Mesh!.Name = "Scarecrow";
        // The mesh has two bones, so 7 names none, and the point must stay where the mesh has it.
        figure.Mesh.BoneWeights = [default, default, new(7, 0, 0, 0, Vector4.UnitX)];
        using var log = new HeardLog();
        var baked = new Mesh();

        figure.Bake(baked);

        AssertNear(new Vector3(0, 3, 0), baked.Vertices[2]);
        Assert.Contains(log, line => line.Contains("Scarecrow"));
    }
}
