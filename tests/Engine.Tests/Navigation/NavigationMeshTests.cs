/*
 * Builds navigation meshes from small levels of boxes and asks them for paths, straight lines,
 * nearest points and reachability. Most tests walk the shared test level, whose wall, door, stairs
 * and tower give the expected numbers; others make their own level or none. FindPath writes into a
 * path object that the caller passes in, so a later search replaces what an earlier one found.
 * Straighten then pulls that path tight in place.
 */
using System.IO.Compression;

namespace Vaskel.Tests;

public sealed class NavigationMeshTests : IDisposable
{
    readonly Engine engine = new();
    readonly NavigationPath path = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// The door is the gap from x = 5 to x = 7. Round its near side the way is about 15.5 m to the
    /// door, 10 m to the foot of the stairs and 5.5 m up them, 31 m together.
    /// </summary>
    [Fact]
    public void A_path_leads_through_the_door_and_up_the_stairs_in_straight_legs()
    {
        var level = TestLevel.Build();
        var mesh = TestLevel.Walk(level);

        Assert.True(mesh.FindPath(TestLevel.BehindTheWall, TestLevel.Platform, path));
        path.Straighten();

        Assert.Equal(0, Vector3.Distance(TestLevel.BehindTheWall, path.Points[0]), 0.05f);
        Assert.Equal(0, Vector3.Distance(TestLevel.Platform, path.Points[^1]), 0.11f);
        Assert.InRange(path.Points.Count, 4, 9);
        var length = 0f;
        for (var i = 1; i < path.Points.Count; i++)
        {
            var (from, to) = (path.Points[i - 1], path.Points[i]);
            length += Vector3.Distance(from, to);
            Assert.False(mesh.IsObstructed(from, to));
            // Nobody who walks there touches a wall.
            var chest = new Vector3(0, 1.3f, 0);
            // The sphere's underside is 1.15 m above the leg, clear of the 0.2 m steps that a
            // straight leg cuts across, while the walls reach up to 3.1 m.
            Assert.Equal(
                0,
                Physics.SphereCastAll(from + chest, 0.15f, to - from, new List<RayHit>(), Vector3.Distance(from, to))
            );
        }
        Assert.InRange(length, 30, 32);
    }

    [Fact]
    public void A_path_that_begins_on_the_line_between_two_pieces_does_not_first_go_back_along_it()
    {
        var mesh = TestLevel.Walk(TestLevel.Build());
        var targets = (Vector3[])[TestLevel.Platform, TestLevel.BehindTheWall];
        for (var x = -8; x <= 8; x += 2)
        {
            for (var z = -8; z <= 8; z += 2)
            {
                // Before it is pulled tight, a path leads through the middles of those lines.
                mesh.FindPath(new(x, 0, z), targets[(x + z) / 2 & 1], path);
                // ToList takes a copy first, because Length searches into the same path object and
                // would change the points while they are being enumerated.
                foreach (
                    var (start, target) in path
                        .Points.ToList()
                        .SelectMany(start => targets.Select(target => (start, target)))
                )
                    Assert.InRange(
                        Length(start, target) - Length(start + new Vector3(0.02f, 0, 0.02f), target),
                        -0.3f,
                        0.3f
                    );
            }
        }

        float Length(Vector3 start, Vector3 target)
        {
            mesh.FindPath(start, target, path);
            path.Straighten();
            return path.Points.Zip(path.Points.Skip(1), Vector3.Distance).Sum();
        }
    }

    [Fact]
    public void Straight_lines_and_reachability_follow_the_walls()
    {
        var mesh = TestLevel.Walk(TestLevel.Build());
        var (yard, street) = (new Vector3(-5, 0, -3), new Vector3(-5, 0, 3));
        var ahead = new Vector3(0, 0, 2);

        Assert.True(mesh.IsObstructed(yard, street));
        Assert.False(mesh.IsObstructed(yard, yard + new Vector3(8, 0, 1)));
        // The start is half a metre before the door, at z = -0.5, because the crate behind it
        // fills z = -2 to -1.
        Assert.False(mesh.IsObstructed(TestLevel.Door - ahead / 4, TestLevel.Door + ahead));
        // The line leaves the ground, which ends at z = 10, and that counts as obstructed as well.
        Assert.True(mesh.IsObstructed(street, street + new Vector3(0, 0, 50)));
        Assert.True(mesh.IsObstructed(new Vector3(-7, 0, -3), TestLevel.Platform)); // over it, but two metres below
        Assert.True(mesh.IsPathPossible(mesh.Nearest(yard).Node, mesh.Nearest(TestLevel.Platform).Node));
        Assert.False(mesh.IsPathPossible(mesh.Nearest(yard).Node, mesh.Nearest(TestLevel.Tower).Node));
        // A node of -1 is accepted as an argument and is reachable from nowhere.
        Assert.False(mesh.IsPathPossible(mesh.Nearest(yard).Node, -1));

        // Towards the tower it goes as near as it can.
        mesh.FindPath(yard, TestLevel.Tower, path);
        Assert.True(path.Points[^1].Y < 0.5f);
        // From the tower's middle its side is 2 m away and the ground 5 m down, which makes about
        // 5.4 m. The rest allows for the distance a walker keeps from the wall.
        Assert.True(Vector3.Distance(path.Points[^1], TestLevel.Tower) < 5.8f);
    }

    /// <summary>
    /// The mesh ends about 0.3 m short of walls and edges. From the tower's middle that gives 2 +
    /// 0.3 = 2.3, and from x = 40 to the level's edge at 10 it gives 30.3.
    /// </summary>
    [Theory]
    [InlineData(-5, 1, -3, 1)] // in the air
    [InlineData(-5, 0, 0, 0.3f)] // in the wall
    [InlineData(-7, 2.2f, -7, 0.2f)] // on the platform, not under it
    [InlineData(6, 0.2f, -6, 2.3f)] // in the foot of the tower
    [InlineData(40, 0, 5, 30.3f)] // outside of the level
    public void The_nearest_point_is_where_somebody_could_stand(float x, float y, float z, float distance)
    {
        var nearest = TestLevel.Walk(TestLevel.Build()).Nearest(new Vector3(x, y, z));

        Assert.True(nearest.Exists);
        Assert.Equal(distance, Vector3.Distance(new Vector3(x, y, z), nearest.Position), 0.15f);
    }

    [Fact]
    public void What_moves_is_excluded_or_lets_bodies_through_leaves_no_trace()
    {
        var level = TestLevel.Build();
        var before = TestLevel.Walk(level).Count;
        // Three boxes share one place, each left out for a different reason: a rigid body, a layer
        // and a trigger. The plain box added there afterwards proves that a box in this place does
        // change the count.
        TestLevel.AddBox(level, new(0, 1, 5), new(2)).SceneObject.Add<RigidBody>().IsKinematic = true;
        TestLevel.AddBox(level, new(0, 1, 5), new(2)).SceneObject.Layer = Layers.Find("ExcludeFromNavmesh");
        TestLevel.AddBox(level, new(0, 1, 5), new(2)).IsTrigger = true;
        Assert.Equal(before, TestLevel.Walk(level).Count);

        TestLevel.AddBox(level, new(0, 1, 5), new(2));
        Assert.NotEqual(before, TestLevel.Walk(level).Count);
    }

    [Fact]
    public void Only_the_chosen_region_is_looked_at()
    {
        // The second argument of Bounds is half the size, so the region runs from x = -6 to 6 and
        // from z = 1 to 9. The wall at z = 0 is outside it.
        var builder = new NavigationMeshBuilder { Region = new Bounds(new(0, 0, 5), new(6, 5, 4)) };
        builder.Add(TestLevel.Build());
        var mesh = builder.Build();

        Assert.False(mesh.IsObstructed(new(-5, 0, 2), new(5, 0, 8)));
        Assert.InRange(mesh.Nearest(new(9, 0, 5)).Position.X, 5.5f, 6.1f);
        Assert.InRange(mesh.Nearest(new(0, 0, 10)).Position.Z, 8.5f, 9.1f);
    }

    [Fact]
    public void A_stored_mesh_answers_as_before_and_a_broken_one_is_refused()
    {
        var mesh = TestLevel.Walk(TestLevel.Build());
        var writer = new BundleWriter();
        writer.Add("yard", mesh);
        var file = Path.GetTempFileName();
        writer.Save(file);

        var loaded = Bundle.Open(file)!.Load<NavigationMesh>("yard")!;
        loaded.FindPath(TestLevel.BehindTheWall, TestLevel.Platform, path);
        var again = new NavigationPath();
        mesh.FindPath(TestLevel.BehindTheWall, TestLevel.Platform, again);
        Assert.Equal(again.Points, path.Points);

        // The archive has to be closed before the bundle is opened again, since the changed entry
        // is written on disposal. The entry keeps its length and gets a matching checksum, so
        // loading must notice the bad content itself.
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Update))
        {
            using var links = archive.GetEntry("yard.navigation")!.Open();
            links.Seek(-40, SeekOrigin.End);
            links.Write([0xee, 0xee, 0xee, 0xee, 0xee, 0xee, 0xee, 0xee]);
        }
        Assert.Null(Bundle.Open(file)!.Load<NavigationMesh>("yard"));
        File.Delete(file);
    }

    [Fact]
    public void Who_stands_under_a_ramp_has_to_walk_round_to_its_foot()
    {
        var level = new SceneObject("Level");
        TestLevel.AddBox(level, new(0, -0.5f, 0), new(20, 1, 20));
        // The tilted board meets the ground near z = -5.4 and is 4.6 m high at z = 4.5. Its top is
        // right above the start's side, but can be entered only from the far end.
        TestLevel.AddBox(level, new(0, 2.4f, 0), new(3, 0.2f, 12)).Transform.LocalEulerAngles = new Vector3(-25, 0, 0);
        var mesh = TestLevel.Walk(level);
        var (under, top) = (new Vector3(0, 0, 3), new Vector3(0, 4.6f, 4.5f));

        Assert.True(mesh.IsObstructed(under, top));
        mesh.FindPath(under, top, path);
        Assert.Contains(path.Points, point => point.Z < -4);
    }

    [Fact]
    public void Places_that_are_no_numbers_are_left_out_of_the_level_and_lead_nowhere()
    {
        var level = TestLevel.Build();
        TestLevel.AddBox(level, new(float.NaN), new(2));
        using var log = new HeardLog();

        var mesh = TestLevel.Walk(level);

        // The box without a valid place costs one log message, and the rest of the level is still
        // built.
        Assert.Single(log);
        Assert.True(mesh.FindPath(TestLevel.Door, TestLevel.Platform, path));
        Assert.False(mesh.FindPath(TestLevel.Door, new(float.NaN), path));
        Assert.False(mesh.FindPath(new(float.NaN), TestLevel.Door, path));
    }

    [Fact]
    public void An_empty_level_has_nowhere_to_go()
    {
        var mesh = new NavigationMeshBuilder().Build();

        // With no nodes there is no nearest point, and a straight line is obstructed rather than
        // free.
        Assert.False(mesh.Nearest(Vector3.Zero).Exists);
        Assert.False(mesh.FindPath(Vector3.Zero, Vector3.One, path));
        Assert.True(mesh.IsObstructed(Vector3.Zero, Vector3.One));
    }
}
