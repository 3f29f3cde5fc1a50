/*
 * Tests the static DRCS calls, which ask all registered meshes at once. A test makes the registry
 * first, then the meshes, and then steps the engine, since meshes register when they start; casts
 * before that would not find them. Results are mostly compared as text from Describe, which shows
 * distance, tag name and order together. Several tests run the same query with UseMT off and on,
 * as both ways must agree.
 */
namespace Vaskel.Tests.Raycast;

public sealed class RegistryTests : IDisposable
{
    readonly Engine engine = new();
    readonly DRCRay ray = new(new Vector3(0, 0, -10), Vector3.UnitZ);
    DRCHitInfo[]? hits;

    public void Dispose() => engine.Dispose();

    static void MakeRegistry(string tags = "head\nbody\n")
    {
        // The text goes in before the component is added, so the names are there whenever the
        // registry reads them.
        Resources.Add("DRCSTagsTXT", new TextAsset(tags));
        new SceneObject("Registry").Add<DRCS>();
    }

    static DRCM Placed(DRCM target, float z, string group = "default")
    {
        target.Transform.Position = new Vector3(0, 0, z);
        target.DRCGroupID = group;
        return target;
    }

    /// <summary>
    /// Gives for example "13head 14Wall", in the order of the array. Null reads as an empty text,
    /// so a cast that finds nothing can be compared too.
    /// </summary>
    string Describe() => string.Join(' ', (hits ?? []).Select(hit => $"{hit.hitDistance:0.#}{hit.drcTagName}"));

    [Fact]
    public void Tags_have_the_names_of_their_lines()
    {
        Assert.Equal("", DRCS.GetTag(0));
        MakeRegistry("head\nbody\n");

        // The line break at the end leaves an empty third name.
        Assert.Equal(["head", "body", ""], DRCS.Tags());
        Assert.Equal(("body", "", ""), (DRCS.GetTag(1), DRCS.GetTag(3), DRCS.GetTag(-1)));
        // 5 sets bits 0 and 2, which stand for "head" and the empty third name, hence the bar with
        // nothing after it.
        Assert.Equal("head|", DRCS.GetTagNamesFromFlags(5));
        Assert.Equal("", DRCS.GetTagNamesFromFlags(-1));
    }

    [Fact]
    public void Meshes_register_when_they_start_and_leave_when_they_are_destroyed()
    {
        // This mesh starts while there is no registry and is not taken in later, so three of the
        // four meshes are counted.
        Targets.Still(Targets.Facing(0));
        engine.Step();
        MakeRegistry();
        var target = Targets.Still(Targets.Facing(0));
        Targets.Boned(Targets.Facing(0));
        Targets.Boned(Targets.Facing(0)).TrianglesTags.Add(1);
        engine.Step();

        Assert.Equal((3, 1, 2), (DRCS.GetObjectsCount(), DRCS.GetRigidObjectsCount(), DRCS.GetSkinnedObjectsCount()));
        // Being inactive does not take a mesh off the list, but destruction does so at once,
        // without another step.
        target.SceneObject.Active = false;
        Assert.Equal(3, DRCS.GetObjectsCount());
        target.SceneObject.DestroyNow();
        Assert.Empty(DRCS.GetRigidObjects());
    }

    [Fact]
    public void In_a_mission_a_ray_finds_people_and_names_the_zone_that_it_hits()
    {
        // The engine of this class makes way for the whole game. Dispose runs once more after the
        // test, so it has to bear being called twice.
        engine.Dispose();
        using var game = WholeGame.InFirstMission();
        var head = WholeGame.HeadOf(WholeGame.Person("collector")!);
        var hit = new DRCHitInfo();

        Assert.True(DRCS.RayCast(new DRCRay(head + Vector3.UnitY, -Vector3.UnitY), 10, hit, ignoreColliders: true));

        Assert.Equal("Head", hit.drcTagName);
    }

    [Theory]
    [InlineData(false, false, null, "13head 14Wall")] // what stands behind the wall is out
    [InlineData(false, true, null, "13head 15head 17head 14Wall")] // the wall is named last
    [InlineData(true, true, null, "13head 15head 17head 14Wall")]
    [InlineData(true, true, "far", "17head 14Wall")]
    [InlineData(false, true, "none", "14Wall")]
    public void A_ray_finds_all_meshes_and_the_collider_that_stops_it(
        bool together,
        bool ignoreColliders,
        string? group,
        string expected
    )
    {
        MakeRegistry();
        // From depth -10 the meshes lie at 17, 15 and 13, and the inactive one at 12 must not
        // appear. The wall is one metre thick around 4.5, so its front is at 14 and shuts out 15
        // and 17 unless colliders are ignored. Even then it is listed, behind the meshes and out
        // of order.
        Placed(Targets.Still(Targets.Facing(0)), 7, "far");
        Placed(Targets.Boned(Targets.Facing(0)), 5);
        Placed(Targets.Still(Targets.Facing(0)), 3);
        Placed(Targets.Still(Targets.Facing(0)), 2).SceneObject.Active = false;
        var wall = new SceneObject("Wall") { Tag = "Wall" };
        wall.Add<BoxCollider>().Size = Vector3.One;
        wall.Transform.Position = new Vector3(0, 0, 4.5f);
        engine.Step();
        DRCS.LayerMask = 1;
        DRCS.UseMT = together;

        Assert.True(DRCS.RayCastAll(ray, 100, ref hits, ignoreColliders, group == null ? null : [group]));

        Assert.Equal(expected, Describe());
        // A length of zero finds nothing, not even the wall.
        Assert.False(DRCS.RayCastAll(ray, 0, ref hits, ignoreColliders));
    }

    [Fact]
    public void Casts_by_all_processors_find_what_plain_ones_find()
    {
        MakeRegistry();
        var random = new Random(2);
        for (var i = 0; i < 100; i++)
        {
            var corners = Targets.Facing(0, size: 0.3f + random.NextSingle());
            // A hundred meshes share fifty depths, so some distances tie, and the order among
            // those has to be the same both ways too.
            var target = Placed(i % 3 == 0 ? Targets.Still(corners) : Targets.Boned(corners), random.Next(50));
            target.TrianglesTags = [random.Next(5)];
        }
        engine.Step();
        for (var i = 0; i < 200; i++)
        {
            ray.P1 = new Vector3(random.NextSingle() * 0.1f, random.NextSingle() * 0.1f, 1).Normalised();
            var found = new List<(string, int)>();
            foreach (var together in new[] { false, true })
            {
                DRCS.UseMT = together;
                // Cleared so that the second way cannot pass with the results of the first.
                hits = null;
                DRCS.RayCastAll(ray, 100, ref hits, true);
                var rayHits = Describe();
                DRCS.SphereCast(0.2f, ray.P0, ray.GetPoint(40), ref hits);
                found.Add((rayHits + Describe(), hits?.Length ?? 0));
            }
            Assert.Equal(found[0], found[1]);
        }
    }

    [Fact]
    public void A_ray_that_is_cast_again_in_the_same_frame_gets_the_same_answer()
    {
        MakeRegistry();
        Find.Active<DRCS>()!.cachingRays = true;
        var target = Placed(Targets.Still(Targets.Facing(0)), 0);
        engine.Step();
        string Cast(string[]? groups)
        {
            hits = null;
            DRCS.RayCastAll(ray, 100, ref hits, true, groups);
            return Describe();
        }

        // The answer depends on the groups as well as on the ray: "other" finds nothing although
        // the same ray has just been answered without groups.
        Assert.Equal(("10head", "", "10head"), (Cast(null), Cast(["other"]), Cast(["default"])));
        // Nothing has stepped since, so the ray without groups still gets its remembered 10, while
        // a set of groups not asked before is worked out anew and sees 15. The step makes the
        // remembered answers lapse.
        target.Transform.Position = new Vector3(0, 0, 5);
        Assert.Equal(("10head", "", "15head"), (Cast(null), Cast(["other"]), Cast(["default", "other"])));
        engine.Step();
        Assert.Equal("15head", Cast(null));
    }

    [Theory]
    [InlineData(0, false, false, 2)] // reaches both boxes
    [InlineData(0, true, false, 1)] // but only one triangle
    [InlineData(0, true, true, 2)]
    [InlineData(0.6f, false, true, 0)]
    public void Spheres_and_boxes_find_what_they_overlap(float z, bool testTriangles, bool excludedToo, int count)
    {
        MakeRegistry();
        Targets.Boned(Targets.Facing(0));
        Targets.Still(Targets.Square);
        Targets.Boned(Targets.Square).ExcludeObject(true);
        engine.Step();
        // The point lies within the flat box of both shapes, but the slanted side of the triangle
        // is about 0.76 away, more than the radius of 0.5. With triangles tested only the square
        // is left, and the excluded square makes it two again. At depth 0.6 even the boxes are out
        // of reach.
        var besideTheTriangle = new Vector3(0.9f, 0.9f, z);

        DRCM[]? found = null;
        Assert.Equal(count > 0, DRCS.OverlapSphere(besideTheTriangle, 0.5f, ref found, excludedToo, testTriangles));
        Assert.Equal(count, found?.Length ?? 0);
        found = null;
        var turned = Rotation.FromEulerAngles(0, 0, 90);
        DRCS.OverlapBox(besideTheTriangle, new Vector3(0.5f), turned, ref found, excludedToo, testTriangles);
        Assert.Equal(count, found?.Length ?? 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mesh_that_fails_is_logged_and_the_others_still_answer(bool together)
    {
        MakeRegistry();
        // Tags that are null make this mesh fail during the cast. It stands nearer, at 11, so the
        // answer of 12 shows that the other was still asked.
        Placed(Targets.Still(Targets.Facing(0)), 1).TrianglesTags = null!;
        Placed(Targets.Still(Targets.Facing(0)), 2);
        engine.Step();
        DRCS.UseMT = together;
        // Opened after the step, so that it counts the errors of the cast alone.
        using var log = new HeardLog(LogKind.Error);

        Assert.True(DRCS.RayCastAll(ray, 100, ref hits, true, ["default"]));

        Assert.Equal("12head", Describe());
        Assert.Single(log);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Casts_allocate_nothing(bool together, bool caching)
    {
        MakeRegistry();
        Find.Active<DRCS>()!.cachingRays = caching;
        for (var i = 0; i < 40; i++)
            Placed(i % 2 == 0 ? Targets.Still(Targets.Facing(0)) : Targets.Boned(Targets.Facing(0)), i);
        engine.Step();
        DRCS.UseMT = together;
        var hit = new DRCHitInfo();
        DRCHitInfo[]? touches = null;
        // Made once out here, since an array made inside Cast would count as an allocation of the
        // cast.
        string[] groups = ["default"];
        // The arrays are kept from frame to frame and not cleared, so that a cast can fill them
        // again when the number of hits stays at 40.
        void Cast()
        {
            DRCS.RayCastAll(ray, 100, ref hits, true);
            DRCS.RayCast(ray, 100, hit, true, groups);
            DRCS.SphereCast(0.1f, ray.P0, ray.GetPoint(100), ref touches);
        }

        // The first frame makes room, and the thread pool may start a thread in any other.
        var least = long.MaxValue;
        for (var frame = 0; frame < 20; frame++)
        {
            engine.Step();
            // This counts the calling thread alone, so the step before it stays out and work on
            // pool threads is not measured. One frame without allocations is enough, hence the
            // least of twenty.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Cast();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Assert.Equal(0, least);
        Assert.Equal((40, 40), (hits!.Length, touches!.Length));
    }
}
