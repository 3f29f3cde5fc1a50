/*
 * Checks the geometry routines of DRCM with shapes whose answers can be worked out by hand, mostly
 * just inside and just outside a limit. The closest point on a triangle is compared with a search
 * over a grid instead. The tests share no changing state; each passes its shapes straight to the
 * routine.
 */
namespace Vaskel.Tests.Raycast;

public class IntersectionTests
{
    /// <summary>
    /// The second argument is half the size: the cube runs from -1 to 1 on each axis, as the
    /// expected touch at -1.5 for a sphere of radius 0.5 shows.
    /// </summary>
    static readonly Bounds Cube = new(Vector3.Zero, Vector3.One);

    /// <summary>
    /// From its centre a box reaches 1 to a face, 1.414 to an edge and 1.732 to a corner. With the
    /// 1 of the still box that makes limits of 2, 2.414 and 2.732, and the distances lie on either
    /// side of them.
    /// </summary>
    [Theory]
    [InlineData(2.0f, 0, 0, true)] // face to face
    [InlineData(2.01f, 0, 0, false)]
    [InlineData(2.4f, 45, 0, true)] // an edge reaches further than a face
    [InlineData(2.42f, 45, 0, false)]
    [InlineData(2.7f, 45, 35.26f, true)] // and a corner furthest
    [InlineData(2.75f, 45, 35.26f, false)]
    public void Boxes_overlap_as_soon_as_they_touch(float away, float yaw, float roll, bool overlap)
    {
        // The right-hand factor acts first: the yaw brings an edge to the front, then the roll
        // tips that edge until a corner points along x. The other order would not reach as far.
        var turn = Rotation.FromEulerAngles(0, 0, roll) * Rotation.FromEulerAngles(0, yaw, 0);
        Vector3 Turned(Vector3 axis) => Vector3.Transform(axis, turn);
        var still = new OBB(Vector3.Zero, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, Vector3.One);
        var turned = new OBB(
            new Vector3(away, 0, 0),
            Turned(Vector3.UnitX),
            Turned(Vector3.UnitY),
            Turned(Vector3.UnitZ),
            Vector3.One
        );

        Assert.Equal(overlap, DRCM.OverlapOBBOBB(still, turned));
        Assert.Equal(overlap, DRCM.OverlapOBBOBB(turned, still));
    }

    /// <summary>
    /// The sphere has a radius of 1 about the origin, so a ray from z = -5 meets it after 4.
    /// Sideways, 0.9 still meets it and 1.1 passes by.
    /// </summary>
    [Theory]
    [InlineData(0, 0, -5, 4.1f, true)]
    [InlineData(0, 0, -5, 3.9f, false)]
    [InlineData(0.9f, 0, -5, 5, true)]
    [InlineData(1.1f, 0, -5, 5, false)]
    [InlineData(0, 0, 5, 10, false)] // points away
    [InlineData(0, 0, 0.5f, 0, true)] // starts inside
    public void A_ray_meets_a_sphere(float x, float y, float z, float distance, bool meets) =>
        Assert.Equal(
            meets,
            DRCM.RaySphereIntersect(new DRCRay(new Vector3(x, y, z), Vector3.UnitZ), Vector3.Zero, 1, distance)
        );

    [Theory]
    [InlineData(-5, 5, true)]
    [InlineData(-5, 4.9f, false)]
    [InlineData(0, 5, false)] // starts on the triangle
    [InlineData(1, 5, false)]
    public void A_ray_meets_only_the_front_of_a_triangle(float z, float distance, bool meets)
    {
        var (a, b, c) = (new Vector3(-1, -1, 0), new Vector3(0, 1, 0), new Vector3(1, -1, 0));
        var ray = new DRCRay(new Vector3(0, 0, z), Vector3.UnitZ);

        Assert.Equal(meets, DRCM.RayTriangleIntersect(ray, a, b, c, distance));
        // Swapping two corners turns the triangle's back to the ray, so the same ray must now miss
        // at each start and distance.
        Assert.False(DRCM.RayTriangleIntersect(ray, a, c, b, distance));
    }

    [Theory]
    [InlineData(-5, 0, true, -1.5f)]
    [InlineData(-5, -1.6f, false, 0)]
    [InlineData(-1, 0, true, -1.5f)] // already in reach: the touch lies behind the start
    [InlineData(5, 9, false, 0)]
    public void A_moving_sphere_reaches_a_box(float from, float to, bool reaches, float touch)
    {
        var (start, end) = (new Vector3(from, 0.2f, 0.3f), new Vector3(to, 0.2f, 0.3f));

        // The face is at -1 and the radius is 0.5, so the centre stops at -1.5. A path that ends
        // at -1.6 falls just short.
        Assert.Equal(reaches, DRCM.AABBSweptSphereIntersect(0.5f, start, end, Cube, out var centre));
        if (reaches)
            Assert.Equal(touch, centre.X, 1e-4f);
    }

    [Fact]
    public void A_triangle_touches_a_box()
    {
        var (low, left, right) = (new Vector3(0, 0, -9), new Vector3(-9, 0, 9), new Vector3(9, 0, 9));

        Assert.True(DRCM.AABBIntersectTriangle(Cube, Vector3.Zero, left * 3, right * 3)); // a corner inside
        Assert.True(DRCM.AABBIntersectTriangle(Cube, new(-5, 0, 0), new(5, 0, 0), new(0, 50, 0))); // an edge through it
        // Its plane, y = 0, cuts the cube, but the triangle itself lies well to the side.
        Assert.False(DRCM.AABBIntersectTriangle(Cube, low * 3, low * 4, left * 5));
        // A large triangle cuts it in two, whichever way it faces.
        Assert.True(DRCM.AABBIntersectTriangle(Cube, low, right, left));
        Assert.True(DRCM.AABBIntersectTriangle(Cube, low, left, right));
        // The corners add up to 3.1 on this plane, while the cube's furthest corner adds up to 3.
        // The bounding boxes do overlap, so a test of boxes alone would get this wrong.
        Assert.False(DRCM.AABBIntersectTriangle(Cube, new(3.1f, 0, 0), new(0, 3.1f, 0), new(0, 0, 3.1f))); // past a corner
        Assert.False(DRCM.AABBIntersectTriangle(Cube, new(2.1f, 0, 0), new(0, 2.1f, 0), new(5, 5, 0))); // past an edge
    }

    [Fact]
    public void The_closest_point_of_a_triangle_is_the_best_of_all_its_points()
    {
        // The fixed seed makes the same 300 cases on each run, so a failure can be repeated.
        var random = new Random(4);
        Vector3 Anywhere() => new(random.NextSingle(), random.NextSingle(), random.NextSingle());
        for (var i = 0; i < 300; i++)
        {
            var (a, b, c, from) = (Anywhere(), Anywhere(), Anywhere(), Anywhere() * 3 - Vector3.One);
            var best = float.MaxValue;
            for (var step = 0; step < 51 * 51; step++)
            {
                // One counter walks a 51 by 51 grid in steps of 0.02. The first division of t is
                // between integers and gives the row; step 103 is column 1, row 2, so s = 0.02 and
                // t = 0.04.
                var (s, t) = (step % 51 / 50f, step / 51 / 50f);
                // The margin keeps points on the far edge, where rounding may lift the sum just
                // above 1.
                if (s + t <= 1.0001f)
                    best = MathF.Min(best, Vector3.Distance(from, a + (b - a) * s + (c - a) * t));
            }

            DRCM.ClosestPointToTriangle(from, a, b, c, out var closest);

            // The exact answer may beat the grid by a little, since the best point can lie between
            // grid points, but it must not be worse.
            Assert.InRange(Vector3.Distance(from, closest), best - 0.03f, best + 1e-4f);
            DRCM.ClosestPointToTriangle2(from, a, b, c, out var same);
            Assert.Equal(0, Vector3.Distance(closest, same), 1e-3f);
            DRCM.Barycentric(a, b, c, closest, out var weights);
            // Weights that are not negative place the point within the triangle; the next check
            // puts it back together from them.
            Assert.True(weights.X > -1e-3f && weights.Y > -1e-3f && weights.Z > -1e-3f, $"{weights}");
            Assert.Equal(0, Vector3.Distance(closest, a * weights.X + b * weights.Y + c * weights.Z), 1e-3f);
        }
    }
}
