/*
 * Measures casts against triangles: still land against Jitter2's triangle mesh, a posed character
 * against posing alone, and fifty characters with and without threads. MakeLand, MakeRays and
 * MakeCaster prepare the still case. MakeCharacters builds the others and throws if one has too
 * few triangles or isn't hit. The ray at the chest and the hit buffers are static and shared by
 * the benchmarks, which read none of the results. DRCS.UseMT is static too, so code that depends
 * on it sets it before measuring.
 */
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Vaskel.Content.Characters;

namespace Vaskel.Bench;

/// <summary>Casts against the triangles of meshes.</summary>
public static class TriangleCasts
{
    const int Rays = 1000;

    /// <summary>
    /// Starts 50 units in front of the first character and runs along Z, the line on which
    /// MakeCharacters places the copies.
    /// </summary>
    static readonly DRCRay atChest = new(new Vector3(0.02f, 1.3f, -50), Vector3.UnitZ);
    static readonly DRCHitInfo hit = new();
    /// <summary>
    /// Null until the first cast; it is passed by reference and kept, so that later casts can use
    /// the same array again.
    /// </summary>
    static DRCHitInfo[]? hits;

    /// <summary>
    /// 100,000 triangles of hilly land, against the physics library's triangle mesh and the same rays.
    /// </summary>
    public static Result A_still_mesh()
    {
        using var engine = new Engine();
        // 224 * 224 squares of two triangles make 100,352.
        var land = MakeLand(side: 225);
        var rays = MakeRays(land.Bounds);
        var caster = MakeCaster(land);
        var ours = Measures.Best(
            () =>
            {
                foreach (var ray in rays)
                    caster.RayCast(ray, 1000, hit);
            },
            runs: 300
        );

        var world = new World();
        var body = world.CreateRigidBody();
        body.MotionType = Jitter2.Dynamics.MotionType.Static;
        var mesh = TriangleMesh.Create<Vector3>(land.Vertices, land.Indices);
        // Preserve leaves the body's mass as it is, instead of working it out from triangles,
        // which have no volume.
        body.AddShapes(TriangleShape.CreateAllShapes(mesh), Jitter2.Dynamics.MassInertiaUpdateMode.Preserve);
        world.DynamicTree.Optimize();
        var baseline = Measures.Best(
            () =>
            {
                foreach (var ray in rays)
                {
                    // P1 goes in as the direction, which MakeRays has normalised. No length is
                    // given here, but the 1000 on our side also reaches far beyond land that is
                    // 224 units wide.
                    world.DynamicTree.RayCast(
                        new JVector(ray.P0.X, ray.P0.Y, ray.P0.Z),
                        new JVector(ray.P1.X, ray.P1.Y, ray.P1.Z),
                        null,
                        null,
                        out _,
                        out _,
                        out _
                    );
                }
            },
            runs: 300
        );
        return new Result(ours, baseline, 1);
    }

    /// <summary>A character of 5,000 triangles, posed and hit, against posing alone.</summary>
    public static Result A_posed_character()
    {
        using var engine = new Engine();
        var target = MakeCharacters(1)[0];
        var renderer = (SkinnedRenderer)target.renderComponent!;
        var baked = new Mesh();
        return Measures.Compare(() => target.RayCast(atChest, 1000, hit), () => renderer.Bake(baked), 1.5, runs: 1000);
    }

    /// <summary>A ray through 50 such characters, posed anew: all processors against one.</summary>
    public static Result Fifty_characters_together()
    {
        using var engine = new Engine();
        new SceneObject("Registry").Add<DRCS>();
        MakeCharacters(50);
        // The limit of a third asks for threefold speed from the threads.
        return new Result(Cast(together: true), Cast(together: false), 1 / 3.0);

        static double Cast(bool together)
        {
            DRCS.UseMT = together;
            // All processors are free at the same moment more seldom than one.
            return Measures.Best(
                () => DRCS.RayCastAll(atChest, 1000, ref hits, ignoreColliders: true),
                runs: together ? 8000 : 2000
            );
        }
    }

    public static Result Bytes_allocated()
    {
        using var engine = new Engine();
        new SceneObject("Registry").Add<DRCS>();
        var target = MakeCharacters(50)[0];
        var bytes = 0L;
        // The sum is zero only if neither way allocates, so one result covers both.
        foreach (var together in new[] { false, true })
        {
            DRCS.UseMT = together;
            bytes += Measures.Allocated(() =>
            {
                target.RayCast(atChest, 1000, hit);
                target.SphereCast(0.1f, atChest.P0, atChest.GetPoint(100), hit);
                DRCS.RayCastAll(atChest, 1000, ref hits, ignoreColliders: true);
                DRCS.SphereCast(0.1f, atChest.P0, atChest.GetPoint(100), ref hits);
            });
        }
        return Result.NoBytes(bytes);
    }

    static List<DRCMesh> MakeCharacters(int count)
    {
        var person = Guards.Mercenary with { Near = true };
        Clothing[] more =
        [
            new Backpack(Colour.White),
            new Scarf(Colour.White),
            new Skirt(Colour.White),
            new Pads(Colour.White),
            new PocketVest(Colour.White),
            new ChargeBelt(Colour.White),
            new Shield(Colour.White),
        ];
        var template = (person with { Wears = [.. person.Wears, .. more] }).ToTemplate("Character");
        // Switched off before copying, so that the copies start from a template that poses its
        // mesh anew for each cast. Otherwise the comparisons with posing would lose their meaning.
        template.Get<DRCMesh>()!.TransformOnce = false;
        // One unit apart along Z, from 0 up to 49 for fifty, so that the one ray passes through
        // them all.
        for (var i = 0; i < count; i++)
            template.Copy(new Vector3(0, 0, i), Quaternion.Identity);
        // Lets the copies go through a frame before they are searched for and tested with a cast.
        Engine.Current.Step();
        var characters = Find.AllActive<DRCMesh>();
        // A smaller mesh or a ray that goes past it would flatter the measure.
        if (!characters.TrueForAll(one => one.TrianglesTags.Count >= 5000 && one.RayCast(atChest, 1000, hit)))
            throw new InvalidOperationException(
                $"Every character must have 5,000 triangles and be hit, not {characters[0].TrianglesTags.Count}."
            );
        return characters;
    }

    static SRCMesh MakeCaster(Mesh mesh)
    {
        var thing = new SceneObject("Land");
        // The holder gets its mesh before Initialize runs, which is handed only the renderer and
        // the transform.
        thing.Add<MeshHolder>().Mesh = mesh;
        var caster = thing.Add<SRCMesh>();
        caster.Initialize(thing.Add<MeshRenderer>(), thing.Transform);
        return caster;
    }

    static Mesh MakeLand(int side)
    {
        // Six indices for each square between the vertices; a side of 225 gives 50,625 vertices
        // and 301,056 indices.
        var mesh = new Mesh { Vertices = new Vector3[side * side], Indices = new int[(side - 1) * (side - 1) * 6] };
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            var (x, z) = (i % side, i / side);
            // The two waves add up to at most 13 up or down, which MakeRays relies on to start
            // above the land.
            mesh.Vertices[i] = new Vector3(x, MathF.Sin(x * 0.11f) * 5 + MathF.Sin(z * 0.07f + x * 0.02f) * 8, z);
        }
        var next = 0;
        for (var z = 0; z < side - 1; z++)
        {
            for (var x = 0; x < side - 1; x++)
            {
                var corner = z * side + x;
                // The two triangles of a square. With a side of 225 the first square gives 0, 225,
                // 1 and 1, 225, 226.
                foreach (var step in (ReadOnlySpan<int>)[0, side, 1, 1, side, side + 1])
                    mesh.Indices[next++] = corner + step;
            }
        }
        // Needs the finished vertices. MakeRays takes the size of the land from these bounds.
        mesh.RecalculateBounds();
        return mesh;
    }

    static DRCRay[] MakeRays(Bounds around)
    {
        var random = new Random(3);
        // Only the size is used and not the minimum, which works because the land begins at 0 in x
        // and z.
        Vector3 Place(float height) =>
            new(random.NextSingle() * around.Size.X, height, random.NextSingle() * around.Size.Z);
        return
        [
            .. Enumerable
                .Range(0, Rays)
                .Select(_ =>
                {
                    // Starts 20 to 60 high, above the highest hill, and aims at a point of height
                    // 0 within the land's outline, so each ray goes downwards.
                    var from = Place(20 + random.NextSingle() * 40);
                    return new DRCRay(from, (Place(0) - from).Normalised());
                }),
        ];
    }
}
