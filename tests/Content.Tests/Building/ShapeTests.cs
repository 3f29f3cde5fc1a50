/*
 * Checks shapes by their geometry alone, then an object assembled from them. Each row of Bodies is
 * merged into plain triangles, whose signed volume and normals must fit the expected figure; that
 * needs no engine. The other test starts an engine and looks at the meshes, the collider and the
 * children of one object.
 */
namespace Vaskel.Content.Tests;

public class ShapeTests
{
    /// <summary>
    /// An L with a concave corner at (1, 1): 1 by 3 and 2 by 1 make an area of 5, so 2 deep it
    /// holds 10.
    /// </summary>
    static readonly Vector2[] notched = [new(0, 0), new(0, 3), new(1, 3), new(1, 1), new(3, 1), new(3, 0)];

    // The volume inside is only right if the body is closed and every side faces outwards.
    public static TheoryData<string, Shape, float> Bodies =>
        new()
        {
            { "box", Build.Box(2, 3, 4, default), 24 },
            { "bevelled box", Build.Box(2, 3, 4, default, bevel: 0.1f), 23.6f },
            { "cylinder", Build.Cylinder(1, 2, default, sides: 64), 2 * MathF.PI },
            { "cone", Build.Cone(1, 3, default, sides: 64), MathF.PI },
            { "ball", Build.Ball(1, default, sides: 64), 4 / 3f * MathF.PI },
            { "gable", Build.Gable(2, 3, 4, default), 12 },
            { "notched outline", Build.Extrusion(notched, 2, default), 10 },
            { "beam", Build.Beam(new(1, 2, 3), new(1, 5, 7), 2, default), 20 },
            { "pipe", Build.Pipe(1, default, 64, new(0, 0, 0), new(0, 0, 2), new(0, 0, 5)), 5 * MathF.PI },
            { "loft", Build.Loft(default, 4, new(0, 2, 0, 2, Square: 1), new(3, 2, 1, 3, Square: 1)), 12 },
            { "side cut", Build.SideCut([new(0, 0), new(0, 1), new(3, 1), new(3, 0)], 2, default), 6 },
            { "mirrored box", Build.Box(2, 3, 4, default).Scaled(-1, 1, 1), 24 },
            { "turned and moved box", Build.Box(2, 3, 4, default).Turned(30, 20, 10).At(5, 6, 7), 24 },
        };

    [Theory]
    [MemberData(nameof(Bodies))]
    public void Bodies_are_closed_and_seen_from_outside(string name, Shape body, float volume)
    {
        var corners = Build.Merge(body).Corners;
        float inside = 0;
        for (var i = 0; i < corners.Count; i += 3)
        {
            var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
            // Each triangle spans a tetrahedron with the origin, which counts as negative if the
            // triangle faces the origin. In a closed body the surplus cancels out, wherever it
            // stands. A mirrored box whose corners kept their order would give -24.
            inside += Vector3.Dot(a.Position, Vector3.Cross(b.Position, c.Position)) / 6;
            // A sliver has no direction to compare, so it is passed over. The limit of 0.99 leaves
            // about 8 degrees between the flat side and a smooth normal.
            var side = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            Assert.True(side.Length() < 1e-6f || Vector3.Dot(side.Normalised(), a.Normal) > 0.99f, name);
        }
        // One percent leaves room for round bodies: a 64-sided outline inscribed in a circle has
        // 0.16 percent less area.
        Assert.Equal(volume, inside, volume * 0.01f);
    }

    [Fact]
    public void An_object_is_one_mesh_and_copies_of_other_templates()
    {
        using var engine = new Engine();
        var crate = Build.Object("Crate", Build.Box(1, 1, 1, Wood.Light), Build.Solid());

        var stack = Build.Object(
            "Stack",
            Build.Box(2, 0.1f, 2, Wood.Dark),
            Build.Box(1, 1, 1, Wood.Dark).Of(Surfaces.Leaves),
            Build.Solid(),
            crate.At(x: 3).Turned(yaw: 90),
            crate.At(x: 3, y: 1)
        );

        Assert.Equal(2, stack.Get<MeshRenderer>()!.Mesh!.SubMeshes.Length);
        Assert.Equal(12 * 3, stack.Get<MeshCollider>()!.Mesh!.Indices.Length); // leaves stop nothing
        var placed = stack.Transform.Children;
        Assert.Equal(2, placed.Count);
        Assert.Same(placed[0].SceneObject.Get<MeshHolder>()!.Mesh, placed[1].SceneObject.Get<MeshHolder>()!.Mesh);
        // A yaw of 90 takes Z to X, so the crate at x = 3 has this point at 4. Had the turn also
        // swung the crate's place round the stack, it would be elsewhere.
        Assert.True(placed[0].PointToWorld(Vector3.UnitZ).IsNear(new Vector3(4, 0, 0)));
    }
}
