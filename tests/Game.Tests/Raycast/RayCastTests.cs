/*
 * Checks casts against one mesh at a time, most of them for both the still kind and the kind moved
 * by a bone, which must answer alike. Expected values come from simple geometry, with rays that
 * start at depth -10, or from NearestOf, a plain search that serves as the reference for random
 * triangles. Further tests cover the limits of a cast, meshes that are switched off, degenerate
 * triangles and rays, and setups that must fail with a logged reason. The hit object is reused
 * between casts, so each check has to follow its own cast.
 */
namespace Vaskel.Tests.Raycast;

public sealed class RayCastTests : IDisposable
{
    readonly Engine engine = new();
    readonly DRCHitInfo hit = new();

    public void Dispose() => engine.Dispose();

    public static TheoryData<Func<Vector3[], DRCM>> Kinds => new() { Targets.Still, Targets.Boned };

    static DRCRay Forward(float x = 0, float y = 0) => new(new Vector3(x, y, -10), Vector3.UnitZ);

    [Theory]
    [MemberData(nameof(Kinds))]
    public void The_nearest_front_that_may_be_hit_is_named(Func<Vector3[], DRCM> make)
    {
        // Reversed corners turn the triangle's back to the ray, so the one at depth 2 is passed
        // through although it is nearest. Depth 3 is tagged NeverHit, which leaves the two at
        // depth 4, numbers 2 and 4, and the lower number wins the tie. The distance is 10 + 4 =
        // 14.
        var back = Targets.Facing(2).Reverse();
        var target = make([
            .. back,
            .. Targets.Facing(5),
            .. Targets.Facing(4),
            .. Targets.Facing(3),
            .. Targets.Facing(4),
        ]);
        target.TrianglesTags = [0, 5, 8, DRCM.NeverHit, 8];

        Assert.True(target.RayCast(Forward(y: -0.5f), 100, hit));

        Assert.Equal((2, 8), (hit.triangleIndex, hit.drcTag));
        Assert.Equal(14, hit.hitDistance, 1e-4f);
        Assert.Equal((new Vector3(0, -0.5f, 4), -Vector3.UnitZ), (hit.hitPoint, hit.hitNormal));
        Assert.Equal((target.SceneObject, target), (hit.hitObject, hit.drcmObject));
        // This ray starts at depth 10, beyond all the triangles, and a cast does not look
        // backwards.
        Assert.False(target.RayCast(new DRCRay(new Vector3(0, 0, 10), Vector3.UnitZ), 100, hit));
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Rays_find_what_a_search_of_all_triangles_in_the_world_finds(Func<Vector3[], DRCM> make)
    {
        // The fixed seed repeats the same triangles and rays in each run, so a failure can be
        // reproduced.
        var random = new Random(5);
        Vector3 Anywhere() =>
            new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
        var corners = new List<Vector3>();
        for (var i = 0; i < 500; i++)
        {
            var middle = Anywhere();
            corners.AddRange([middle, middle + Anywhere() * 0.2f, middle + Anywhere() * 0.2f]);
        }
        var target = make([.. corners]);
        target.Transform.SetPose(new Vector3(40, 3, -7), Rotation.FromEulerAngles(20, 130, 5));
        target.Transform.LocalScale = new Vector3(1.5f);
        // The reference works on corners already moved into the world, so it checks the target's
        // handling of position, rotation and scale as well.
        var world = corners.ConvertAll(target.Transform.PointToWorld);

        var hits = 0;
        for (var i = 0; i < 3000; i++)
        {
            var aim = target.Transform.PointToWorld(Anywhere());
            // Every third ray starts 200 metres off instead of 5, where floats are coarser, and is
            // allowed ten times the error.
            var (away, tolerance) = i % 3 == 0 ? (200, 1e-2f) : (5, 1e-3f);
            var from = aim + Anywhere().Normalised() * away;
            var ray = new DRCRay(from, (aim - from).Normalised());

            var expected = NearestOf(world, ray);
            Assert.Equal(expected < double.PositiveInfinity, target.RayCast(ray, 2000, hit));
            if (expected == double.PositiveInfinity)
                continue;
            hits++;
            Assert.Equal(expected, hit.hitDistance, tolerance);
            Assert.Equal(0, Vector3.Distance(ray.GetPoint(hit.hitDistance), hit.hitPoint), tolerance);
        }
        // Guards the test itself: with hardly any hits, or hardly any misses, the comparison above
        // would prove little.
        Assert.InRange(hits, 500, 2900);
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void No_ray_slips_between_triangles_that_share_an_edge(Func<Vector3[], DRCM> make)
    {
        // Ten by ten squares with sides of a seventh, each cut into two triangles along the
        // diagonal from its upper left to its lower right. Sevenths have no exact float, so
        // rounding gets its chance to open a gap.
        var corners = new List<Vector3>();
        for (var i = 0; i < 100; i++)
        {
            var low = new Vector3(i % 10, i / 10, 0) / 7;
            var (right, up) = (Vector3.UnitX / 7, Vector3.UnitY / 7);
            corners.AddRange([low, low + up, low + right, low + right, low + up, low + right + up]);
        }
        var target = make([.. corners]);
        target.Transform.SetPose(new Vector3(13, 2, 5), Rotation.FromEulerAngles(10, 30, 3));

        // The 81 inner corners are visited 40 times, shifted by 0, 0.25 or 0.5 of a side in turn.
        // For i = 81 the aim is (1.25, 1) / 7, a quarter of the way along an edge. The start
        // changes with periods of 37, 23 and 400, so the same aim is approached at many angles.
        for (var i = 0; i < 81 * 40; i++)
        {
            // Straight at a corner, an edge or a diagonal, from all over the place in front.
            var aim = new Vector3(1 + i % 9 + i / 81 % 3 * 0.25f, 1 + i / 9 % 9, 0) / 7;
            var from = new Vector3(i % 37 - 18, i % 23 - 11, -5 - i % 400);
            var (start, end) = (target.Transform.PointToWorld(from), target.Transform.PointToWorld(aim));
            Assert.True(target.RayCast(new DRCRay(start, (end - start).Normalised()), 1000, hit), $"{from} to {aim}");
        }
    }

    /// <summary>
    /// The box spans depths 2 to 5, as the reversed triangle widens it without being hit itself.
    /// The limit is compared with the box alone, so with TestAABB off even 0.1 lets the ray reach
    /// the triangle at 15. After a miss hitDistance reads float.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(true, 11.9f, false)] // the box begins at 12 metres
    [InlineData(true, 12.1f, true)] // and the triangle at its far side counts, though it is at 15
    [InlineData(false, 0.1f, true)]
    public void The_distance_limits_how_far_away_the_box_around_the_mesh_is(bool testBox, float distance, bool hits)
    {
        var target = Targets.Still([.. Targets.Facing(2).Reverse(), .. Targets.Facing(5)]);
        target.TestAABB = testBox;

        Assert.Equal(hits, target.RayCast(Forward(), distance, hit));
        Assert.Equal(hits ? 15 : float.MaxValue, hit.hitDistance);
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void An_excluded_mesh_is_never_hit_and_a_disabled_one_only_by_a_ray_of_its_own(Func<Vector3[], DRCM> make)
    {
        var target = make(Targets.Facing(0));

        // Enabled is ignored by a direct RayCast but respected by SphereCast and by
        // PreProcessRCMT, which leaves ToProcess false. ExcludeObject stops even the direct ray.
        target.Enabled = false;
        Assert.True(target.RayCast(Forward(), 100, hit));
        Assert.False(target.SphereCast(0.1f, new Vector3(0, 0, -1), new Vector3(0, 0, 1), hit));
        target.PreProcessRCMT(Forward(), 100);
        Assert.False(target.ToProcess);

        target.Enabled = true;
        target.ExcludeObject(true);
        Assert.False(target.RayCast(Forward(), 100, hit));
    }

    [Fact]
    public void A_stretched_mesh_is_hit_where_it_stands_in_the_world()
    {
        var target = Targets.Still(new(0, 0, 0), new(0, 1, 1), new(1, 0, 0));
        // The stretch makes the plane z = 3y, so at y = 0.5 the ray meets it at depth 1.5, after
        // 11.5. A normal cannot be scaled like a point: (0, 1, -1) would become (0, 1, -3), while
        // the true one runs along (0, 3, -1).
        target.Transform.LocalScale = new Vector3(1, 1, 3);

        Assert.True(target.RayCast(Forward(0.2f, 0.5f), 100, hit));

        Assert.Equal(11.5f, hit.hitDistance, 1e-4f);
        Assert.True(hit.hitNormal.IsNear(new Vector3(0, 3, -1).Normalised()));
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Triangles_keep_their_own_texture_coordinates_where_their_corners_meet(Func<Vector3[], DRCM> make)
    {
        var target = make(Targets.Square);
        var mesh = target.Get<SkinnedRenderer>()?.Mesh ?? target.Get<MeshHolder>()!.Mesh!;
        mesh.TextureCoordinates = [default, default, default, new(1, 0), new(0, 1), new(1, 1)];
        // Tags are matched whole and not bit by bit: asking for 8 leaves out the triangle tagged 8
        // + 64.
        target.TrianglesTags = [8 + 64, 8];
        // Coordinates and tags were changed after Targets had set the mesh up, so it is set up
        // again.
        target.Initialization();

        // The point (0.5, 0) lies in the second triangle with corner weights 0.5, 0.25 and 0.25,
        // which gives 0.5 * (1, 0) + 0.25 * (0, 1) + 0.25 * (1, 1) = (0.75, 0.5).
        Assert.True(target.RayCast(Forward(0.5f, 0), 100, hit));
        target.GetTrianglesFromTag(8, out var vertices, out var triangles, out var uvs, out _);

        Assert.Equal(new Vector2(0.75f, 0.5f), hit.textureCoordinates);
        Assert.Equal(Targets.Square[3..], vertices);
        Assert.Equal([0, 1, 2], triangles);
        Assert.Equal(mesh.TextureCoordinates[3..], uvs);
    }

    public static TheoryData<string, Vector3[]> Useless =>
        new()
        {
            { "no triangles", [] },
            { "one without area", [new(0, -1, 0), Vector3.Zero, new(0, 1, 0)] },
            { "one in a single point", [Vector3.Zero, Vector3.Zero, Vector3.Zero] },
            { "corners that are no numbers", [new(float.NaN), Vector3.One, Vector3.UnitX] },
        };

    [Theory]
    [MemberData(nameof(Useless))]
    public void Triangles_that_are_none_are_not_hit(string what, Vector3[] corners)
    {
        foreach (var target in new DRCM[] { Targets.Still(corners), Targets.Boned(corners) })
        {
            // With the box test off, a miss has to come from the triangles and not from an empty
            // or flat box.
            target.TestAABB = false;
            Assert.False(target.RayCast(Forward(), 100, hit), what);
            Assert.False(target.SphereCast(0.5f, new Vector3(0, 0, -3), Vector3.Zero, hit), what);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(float.NaN)]
    public void A_ray_without_direction_hits_nothing(float z)
    {
        // One ray starts on the triangle and one just in front of it, so a division by the missing
        // direction could easily look like a hit.
        foreach (var target in new DRCM[] { Targets.Still(Targets.Facing(0)), Targets.Boned(Targets.Facing(0)) })
        {
            Assert.False(target.RayCast(new DRCRay(Vector3.Zero, new Vector3(0, 0, z)), 100, hit));
            Assert.False(target.RayCast(new DRCRay(new Vector3(0, 0, -0.1f), new Vector3(0, 0, z)), 100, hit));
        }
    }

    /// <summary>
    /// Pairs a piece of the expected message with the change that provokes it. Each change spoils
    /// one thing in a setup that is otherwise complete.
    /// </summary>
    public static TheoryData<string, Action<DRCM, Mesh>> Faults =>
        new()
        {
            { "MeshRenderer", (target, _) => target.renderComponent = null },
            {
                "of type 'MeshRenderer'",
                (target, _) => target.renderComponent = target.SceneObject.Add<SkinnedRenderer>()
            },
            { "'Root Transform' is missing", (target, _) => target.rootTransform = null },
            { "LOD Mesh is missing", (target, _) => target.useLODMesh = true },
            { "has no mesh", (target, mesh) => mesh.DestroyNow() },
            { "Tags count does not match", (target, _) => target.TrianglesTags.Add(0) },
            { "corners that it lacks", (_, mesh) => mesh.Indices = [0, 1, 7] },
        };

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_mesh_that_cannot_be_set_up_says_why_and_is_not_hit(string reason, Action<DRCM, Mesh> spoil)
    {
        var thing = new SceneObject("Spoilt");
        var mesh = thing.Add<MeshHolder>().Mesh = Targets.Mesh(Targets.Facing(0));
        var target = thing.Add<SRCMesh>();
        target.renderComponent = thing.Add<MeshRenderer>();
        target.rootTransform = thing.Transform;
        target.TrianglesTags = [0];
        spoil(target, mesh);
        // Nothing has called Initialize, so the mesh is set up during the step. The fault must be
        // in place and the log listening before that.
        using var log = new HeardLog();

        engine.Step();

        Assert.Contains(log, text => text.StartsWith("DRCS.EXCEPTION: ") && text.Contains(reason));
        Assert.False(target.RayCast(Forward(), 100, hit));
    }

    /// <summary>The usual formula by Möller and Trumbore, over all triangles, in the world.</summary>
    static double NearestOf(List<Vector3> corners, DRCRay ray)
    {
        var nearest = double.PositiveInfinity;
        for (var i = 0; i < corners.Count; i += 3)
        {
            // For Facing(0) and a ray from (0, 0, -10) along z, facing is 4, u is 0.5, v is 0.25
            // and the distance is 40 / 4 = 10.
            var (ab, ac) = (corners[i + 1] - corners[i], corners[i + 2] - corners[i]);
            var across = Vector3.Cross(ray.P1, ac);
            // Zero means that the ray runs along the triangle or that it has no area, and less
            // than zero that its back is turned. Leaving here also avoids dividing by zero.
            var facing = Vector3.Dot(ab, across);
            if (facing <= 0)
                continue;
            var away = ray.P0 - corners[i];
            var u = Vector3.Dot(away, across) / facing;
            var over = Vector3.Cross(away, ab);
            var v = Vector3.Dot(ray.P1, over) / facing;
            var distance = Vector3.Dot(ac, over) / facing;
            // u and v are the weights of the second and third corner, so the point is inside while
            // neither is negative and their sum stays within 1. Infinity is left when nothing
            // qualifies.
            if (u >= 0 && v >= 0 && u + v <= 1 && distance > 0)
                nearest = Math.Min(nearest, distance);
        }
        return nearest;
    }
}
