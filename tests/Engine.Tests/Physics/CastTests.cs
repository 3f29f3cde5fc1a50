/*
 * Checks ray and sphere casts against box, sphere, capsule and mesh colliders: which are hit, how
 * far away, and what a hit tells. Make and MakePyramid place colliders without bodies, and apart
 * from one test the casts run without stepping the engine, so they must see the scene as it is at
 * that moment. Tests that collect several hits share one list, which they clear before they cast
 * anew, because casts add to it. Expected distances come from plain geometry or from a slow walk
 * along the ray.
 */
namespace Vaskel.Tests;

public sealed class CastTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<RayHit> hits = [];

    public void Dispose() => engine.Dispose();

    static T Make<T>(Vector3 position = default, int layer = 0)
        where T : Collider, new()
    {
        var item = new SceneObject(typeof(T).Name) { Layer = layer };
        item.Transform.Position = position;
        return item.Add<T>();
    }

    /// <summary>
    /// A closed pyramid with a base from -1 to 1 at height 0 and its tip at 2. The first two
    /// triangles are the base, the next four the sides, wound so that the cross product of their
    /// edges points outwards. Tests rely on this order for the number of the triangle hit.
    /// </summary>
    static MeshCollider MakePyramid(Vector3 position = default)
    {
        var collider = Make<MeshCollider>(position);
        collider.Mesh = new Mesh
        {
            Name = "Pyramid",
            Vertices = [new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1), new(0, 2, 0)],
            TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0), new(0.5f, 0.5f)],
            Indices = [0, 2, 1, 0, 3, 2, 0, 1, 4, 1, 2, 4, 2, 3, 4, 3, 0, 4],
        };
        return collider;
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(0.3f)]
    public void A_cast_stops_where_its_sphere_first_touches_each_kind_of_shape(float radius)
    {
        var turn = Rotation.FromEulerAngles(20, 30, 40);
        var box = Make<BoxCollider>(new Vector3(1, 0, 0));
        box.Size = new Vector3(1, 2, 3);
        var sphere = Make<SphereCollider>(new Vector3(-3, 0, 0));
        // Lies along Z. The straight part of its middle line reaches 3 / 2 - 0.4 = 1.1 to each
        // side, the number used in AwayFrom.
        var capsule = Make<CapsuleCollider>(new Vector3(0, 4, 1));
        (capsule.Direction, capsule.Height, capsule.Radius) = (2, 3, 0.4f);
        var pyramid = MakePyramid(new Vector3(0, -4, 1));
        foreach (var collider in (Collider[])[box, sphere, capsule, pyramid])
            collider.Transform.Rotation = turn;
        var random = new Random(5);
        var found = new Dictionary<Collider, int>();

        for (var i = 0; i < 4000; i++)
        {
            // Starts 12 units out, beyond the shapes, and aims at a point 4 units from the middle,
            // so that rays come from many sides and some hit while others miss.
            var origin = 12 * Direction(random);
            var aim = (4 * Direction(random) - origin).Normalised();
            hits.Clear();
            Physics.SphereCastAll(origin, radius, aim, hits, 30);
            foreach (var hit in hits)
            {
                found[hit.Collider] = found.GetValueOrDefault(hit.Collider) + 1;
                Assert.Equal(March(hit.Collider, origin, aim), hit.Distance, 0.05f);
                // At the moment of touching, the middle of the sphere is one radius away from the
                // point of contact; for a plain ray the two are the same.
                Assert.Equal(radius, Vector3.Distance(hit.Point, origin + aim * hit.Distance), 0.001f);
                Assert.Equal(0, AwayFrom(hit.Collider, hit.Point), 0.001f);
                Assert.True(Vector3.Dot(hit.Normal, aim) < 0);
            }
            foreach (var collider in (Collider[])[box, sphere, capsule, pyramid])
            {
                // The other direction: what the walk finds must be among the hits. 25 keeps clear
                // of the cast's length of 30, and a walk that gave up returns NaN, which is not
                // below 25 and so demands nothing.
                if (March(collider, origin, aim) < 25)
                    Assert.Contains(hits, hit => hit.Collider == collider);
            }
        }
        // Guards against an empty test: with few or no hits the checks in the loop would prove
        // nothing.
        Assert.All(found.Values, count => Assert.True(count > 20));
        Assert.Equal(4, found.Count);

        // Walks along the ray in steps that can't go through anything.
        float March(Collider collider, Vector3 origin, Vector3 aim)
        {
            var distance = 0f;
            for (var step = 0; step < 200 && distance < 30; step++)
            {
                // The free distance to the shape, less the radius, is how far the sphere can move
                // in any direction without touching. Near a surface the steps shrink until less
                // than 0.0005 is left, which counts as contact.
                var away = AwayFrom(collider, origin + aim * distance) - radius;
                if (away < 0.0005f)
                    return distance;
                distance += away;
            }
            // Having come 30 units without touching is a miss. Running out of steps before that,
            // as along a grazing ray, gives no answer, hence NaN.
            return distance < 30 ? float.NaN : distance;
        }

        // Measures in the collider's own space, which is right only while the shapes are turned
        // and moved but not scaled. Points inside the box give 0, not a negative number.
        float AwayFrom(Collider collider, Vector3 point)
        {
            var local = collider.Transform.PointToLocal(point);
            if (collider == sphere)
                return local.Length() - 0.5f;
            if (collider == capsule)
                return (local - new Vector3(0, 0, Math.Clamp(local.Z, -1.1f, 1.1f))).Length() - 0.4f;
            if (collider == box)
                return (local - Vector3.Clamp(local, -box.Size / 2, box.Size / 2)).Length();
            var mesh = pyramid.Mesh!;
            var nearest = float.MaxValue;
            // Three indices make a triangle; the distance to the mesh is that to its nearest
            // triangle.
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                var corners = mesh.Indices.AsSpan(i, 3);
                var triangle = new Jitter2.LinearMath.JTriangle(
                    mesh.Vertices[corners[0]],
                    mesh.Vertices[corners[1]],
                    mesh.Vertices[corners[2]]
                );
                nearest = MathF.Min(nearest, Vector3.Distance(triangle.ClosestPoint(local), local));
            }
            return nearest;
        }
    }

    /// <summary>
    /// Takes a point in a cube around zero and brings it to length 1. Directions towards the cube's
    /// corners come up a little more often, which does no harm here.
    /// </summary>
    static Vector3 Direction(Random random) =>
        (new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) - new Vector3(0.5f)).Normalised();

    [Fact]
    public void A_collider_that_the_cast_starts_in_is_not_found_and_the_others_are_found_once()
    {
        var room = MakePyramid();
        // Scaled by 20 the pyramid is a room, 40 wide at the base, that holds the start and the
        // target. The ray leaves through its wall behind the target, and that must not count as a
        // hit.
        room.Transform.LocalScale = new Vector3(20);
        Make<BoxCollider>();
        Make<SphereCollider>().Radius = 2;
        Make<CapsuleCollider>();
        var target = MakePyramid(new Vector3(0, -1, 10));

        foreach (var radius in (float[])[0, 0.1f])
        {
            hits.Clear();
            Assert.Equal(1, Physics.SphereCastAll(new Vector3(0, 0.2f, 0), radius, Vector3.UnitZ, hits));
            Assert.Same(target, hits[0].Collider);
        }
    }

    [Fact]
    public void A_cast_that_starts_on_a_surface_is_through_and_one_from_afar_hits_the_very_corner()
    {
        var pyramid = MakePyramid(new Vector3(0, 9, 0));
        var box = Make<BoxCollider>();
        Make<SphereCollider>(new Vector3(3, 0, 0));
        // Both starts lie exactly on top of a shape, and the rays go down through it. The
        // pyramid's position is the middle of its base, so the next ray starts on a surface too
        // and leaves by the tip.
        foreach (var start in (Vector3[])[new(0, 0.5f, 0), new(3, 0.5f, 0)])
            Assert.False(Physics.RayCast(start, -Vector3.UnitY, out _));
        Assert.False(Physics.RayCast(pyramid.Transform.Position, Vector3.UnitY, out _));

        var aim = Vector3.One.Normalised();
        // The ray runs along the diagonal to the box's corner at (-0.5, -0.5, -0.5). Rounding
        // differs with each distance, and none may let the ray slip past the corner.
        for (var away = 5; away < 500; away++)
        {
            Assert.True(Physics.RayCast(-away * aim, aim, out var hit));
            Assert.Same(box, hit.Collider);
        }
    }

    [Fact]
    public void Casts_choose_by_layer_find_triggers_and_skip_what_is_switched_off()
    {
        // The Z of each collider serves as its name in the results: 5 is a trigger, 10 is on a
        // layer outside the default mask, 15 is switched off and 20 is the capsule of a character.
        // 15 must stay away even when the mask takes in every layer.
        Make<BoxCollider>(new Vector3(0, 0, 5), layer: 10).IsTrigger = true;
        Make<BoxCollider>(new Vector3(0, 0, 10), layer: 2);
        Make<BoxCollider>(new Vector3(0, 0, 15), layer: 25).Enabled = false;
        var last = Make<CharacterCapsule>(new Vector3(0, 0, 20), layer: 25);

        Assert.Equal([5, 20], Found());
        Assert.Equal([5], Found(mask: 1 << 10));
        Assert.Equal([5], Found(length: 14));
        Assert.Equal([5, 10, 20], Found(mask: Layers.Everything));
        last.SceneObject.Active = false;
        Assert.Equal([5], Found());
        last.SceneObject.Active = true;
        last.SceneObject.Layer = 2;
        Assert.Equal([5], Found());

        IEnumerable<float> Found(float length = 100, int mask = Physics.DefaultMask)
        {
            // The result is read from the shared list only when someone goes through it, so
            // compare it before calling Found again. Sorting keeps the test independent of the
            // order of the hits.
            hits.Clear();
            Physics.RayCastAll(Vector3.Zero, Vector3.UnitZ, hits, length, mask);
            return hits.Select(hit => hit.Collider.Transform.Position.Z).Order();
        }
    }

    [Fact]
    public void Casts_see_colliders_where_their_bones_are_now()
    {
        var body = new SceneObject("Body").Transform;
        var hand = Make<SphereCollider>();
        hand.Transform.Parent = body;
        Assert.True(Physics.RayCast(new Vector3(0, 0, -5), Vector3.UnitZ, out _));

        for (var i = 1; i < 100; i++)
        {
            body.Position = new Vector3(i * 10, 0, 0);
            // The place the hand has just left must be empty at once, with no step between the
            // move and the cast. At the new place the hit is at 5 - 0.5 = 4.5.
            Assert.False(Physics.RayCast(new Vector3(i * 10 - 10, 0, -5), Vector3.UnitZ, out _));
            Assert.True(Physics.RayCast(new Vector3(i * 10, 0, -5), Vector3.UnitZ, out var hit));
            Assert.Equal(4.5f, hit.Distance, 1e-4f);
        }
        hand.Transform.LocalScale = new Vector3(1, 4, 1);
        Assert.True(hand.RayCast(new Ray(new Vector3(990, 0, -5), Vector3.UnitZ), 10, out var near));
        // A sphere stays round under uneven scale and takes the largest one: the radius becomes
        // 0.5 * 4 = 2, so the hit is at 5 - 2 = 3. A cast of 2.9 ends just short of it.
        Assert.Equal(3, near.Distance, 1e-4f);
        Assert.False(hand.RayCast(new Ray(new Vector3(990, 0, -5), Vector3.UnitZ), 2.9f, out _));
    }

    [Fact]
    public void The_nearest_hit_tells_the_place_on_the_mesh()
    {
        // Made first but standing farther away, so that taking the first collider instead of the
        // nearest would fail.
        MakePyramid(new Vector3(0, 0, 8));
        var pyramid = MakePyramid();
        pyramid.Transform.LocalScale = new Vector3(-1, 1, 1); // mirrored: still solid from outside

        Assert.True(Physics.RayCast(new Vector3(0, 1, -5), Vector3.UnitZ, out var hit));

        Assert.Same(pyramid, hit.Collider);
        Assert.Equal(4.5f, hit.Distance, 1e-4f);
        Assert.Equal(5, hit.Triangle);
        // At height 1 the side is half as wide, so the ray meets it at Z = -0.5. Triangle 5 has
        // corners 3, 0 and 4; halfway up, the tip weighs 0.5 and the others share the rest. The
        // texture place follows: 0.25 * (1, 0) + 0.25 * (0, 0) + 0.5 * (0.5, 0.5) = (0.5, 0.25).
        Assert.Equal(0, Vector3.Distance(new Vector3(0.25f, 0.25f, 0.5f), hit.Barycentric), 1e-4f);
        Assert.Equal(0, Vector2.Distance(new Vector2(0.5f, 0.25f), hit.TextureCoordinate), 1e-4f);
        // Mirroring turns the winding round, but the normal must still point out of the pyramid,
        // up and towards the start.
        Assert.True(hit.Normal is { Y: > 0.1f, Z: < -0.1f });
    }

    [Fact]
    public void A_shot_over_a_kilometre_hits_a_thin_post()
    {
        var post = Make<CapsuleCollider>(new Vector3(700, 1, 700));
        post.Radius = 0.05f;
        var origin = new Vector3(0, 1, 0);
        var aim = (post.Transform.Position - origin).Normalised();

        Assert.True(Physics.RayCast(origin, aim, out var hit));
        Assert.Equal(0.05f, new Vector2(hit.Point.X - 700, hit.Point.Z - 700).Length(), 0.001f);
        // Moved sideways by 0.06, the ray passes 0.01 outside the post's radius. At some 990 units
        // this shows that rounding neither loses the post nor makes it thicker.
        Assert.False(Physics.RayCast(origin + 0.06f * Vector3.Cross(aim, Vector3.UnitY), aim, out _));
    }

    [Fact]
    public void Shapes_without_size_and_places_that_are_no_numbers_are_left_out_with_one_line_each()
    {
        using var log = new HeardLog();
        Make<BoxCollider>().Size = new Vector3(1, 0, 1);
        Make<BoxCollider>().Size = new Vector3(1, 1, 1e12f);
        Make<SphereCollider>().Transform.Position = new Vector3(float.NaN, 0, 0);
        Make<MeshCollider>();
        var pyramid = MakePyramid();
        // Adds a triangle with the same corner twice and one that names a corner the mesh doesn't
        // have. The pyramid must still be hit by its good triangles.
        pyramid.Mesh!.Indices = [.. pyramid.Mesh.Indices, 0, 0, 1, 2, 3, 99];

        // Casting and stepping three times shows that a complaint is not repeated: five lines
        // remain the total.
        for (var i = 0; i < 3; i++)
        {
            hits.Clear();
            Assert.Equal(1, Physics.RayCastAll(new Vector3(0, 1, -5), Vector3.UnitZ, hits));
            Assert.Same(pyramid, hits[0].Collider);
            Assert.Equal(0, Physics.RayCastAll(new Vector3(float.NaN), Vector3.UnitZ, hits));
            Assert.Equal(0, Physics.RayCastAll(Vector3.Zero, Vector3.Zero, hits));
            engine.Step(0.02f);
        }

        Assert.Equal(5, log.Count);
    }
}
