/*
 * Checks spheres that are swept from one point to another against the triangles of one mesh, still
 * or moved by a bone. The distance of a hit is the way the centre has gone, so it falls short of
 * the surface by the radius. Triangles touched at the start count as hit at distance 0, and there
 * the direct and the parallel cast choose differently.
 */
namespace Vaskel.Tests.Raycast;

public sealed class SphereCastTests : IDisposable
{
    readonly Engine engine = new();
    readonly DRCHitInfo hit = new();

    public void Dispose() => engine.Dispose();

    public static TheoryData<Func<Vector3[], DRCM>> Kinds => new() { Targets.Still, Targets.Boned };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_sphere_hits_what_it_touches_first_on_its_way(Func<Vector3[], DRCM> make)
    {
        var target = make([
            .. Targets.Facing(5),
            .. Targets.Facing(4),
            .. Targets.Facing(3),
            .. Targets.Facing(2).Reverse(),
        ]);
        target.TrianglesTags = [0, 8, DRCM.NeverHit, 0];
        target.Transform.Position = new Vector3(100, 0, 0);

        Assert.True(target.SphereCast(0.5f, new Vector3(100, 0, -1), new Vector3(100, 0, 9), hit));

        // Triangle 2 is nearer but never hit, and triangle 3 shows its back. The centre starts at
        // -1 and stops at 3.5, half a metre before depth 4, which makes 4.5.
        Assert.Equal((1, 8), (hit.triangleIndex, hit.drcTag));
        Assert.Equal(4.5f, hit.hitDistance, 1e-4f);
        Assert.Equal((new Vector3(100, 0, 4), -Vector3.UnitZ), (hit.hitPoint, hit.hitNormal));
    }

    /// <summary>
    /// The square reaches to x = 1, so a centre at 1.2 passes 0.2 from its side and one at 1.7
    /// misses by 0.7. In the last two rows the sphere overlaps it from the start, which counts even
    /// from behind, without any way to go, or when moving off.
    /// </summary>
    [Theory]
    [InlineData(0, -3, 2.4f, false)] // ends short of it
    [InlineData(0, -3, 2.6f, true)]
    [InlineData(1.2f, -3, 6, true)] // its side grazes the triangle
    [InlineData(1.7f, -3, 6, false)]
    [InlineData(0, 3, -6, false)] // comes from behind
    [InlineData(0, 0.2f, 0, true)] // touches it from the start
    [InlineData(0, -0.4f, -6, true)]
    public void A_sphere_needs_to_reach_the_front_of_a_triangle(float x, float from, float way, bool hits)
    {
        foreach (var target in new DRCM[] { Targets.Still(Targets.Square), Targets.Boned(Targets.Square) })
            Assert.Equal(hits, target.SphereCast(0.5f, new Vector3(x, 0, from), new Vector3(x, 0, from + way), hit));
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Of_triangles_touched_from_the_start_a_cast_takes_the_first_and_a_parallel_one_the_last(
        Func<Vector3[], DRCM> make
    )
    {
        var target = make([
            .. Targets.Facing(0.3f),
            .. Targets.Facing(0.1f),
            .. Targets.Facing(0.2f),
            .. Targets.Facing(2),
        ]);
        engine.Step();

        Assert.True(target.SphereCast(0.5f, Vector3.Zero, Vector3.UnitZ * 5, hit));
        Assert.Equal((0, 0f), (hit.triangleIndex, hit.hitDistance));

        // The parallel cast goes in three steps that need this order: prepare, cast, fetch the
        // result.
        target.PreProcessSCMT(0.5f, Vector3.Zero, Vector3.UnitZ * 5);
        target.SphereCastMT();
        Assert.True(target.PostProcessSCMT(hit));
        Assert.Equal((2, 0f), (hit.triangleIndex, hit.hitDistance));
    }
}
