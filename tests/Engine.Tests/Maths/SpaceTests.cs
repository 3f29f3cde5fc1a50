/*
 * Checks the engine's geometry against values worked out by hand: projection, frustum planes,
 * rays, angles, rotations, smoothing, rectangles and colours. The tests are independent of one
 * another; the two about the camera share one read-only view-projection matrix. Angles are in
 * degrees, and results are compared within a tolerance because they come from single-precision
 * arithmetic.
 */
namespace Vaskel.Tests;

public class SpaceTests
{
    /// <summary>
    /// The view comes first in the product because Vector4.Transform treats the point as a row
    /// vector. The camera stands at (0, 1, -10) and a yaw of 90 turns it towards +x.
    /// </summary>
    static readonly Matrix4x4 viewProjection =
        Projection.View(new Vector3(0, 1, -10), Rotation.FromEulerAngles(0, 90, 0))
        * Projection.Perspective(fieldOfView: 60, aspect: 2, near: 1, far: 101);

    /// <summary>
    /// At 10 m ahead the upper edge is 10 * tan(30°) = 5.7735 above the camera's height of 1. The
    /// aspect of 2 doubles that to 11.547 sideways, so z = -21.547. Depth is not linear: 1.02 -
    /// 2.02 / 10 = 0.818.
    /// </summary>
    [Theory]
    [InlineData(1, 1, -10, 0, 0, -1)] // on the near plane, in the middle
    [InlineData(101, 1, -10, 0, 0, 1)]
    [InlineData(10, 6.7735f, -10, 0, 1, 0.818f)] // on the upper edge
    [InlineData(10, 1, -21.547f, 1, 0, 0.818f)] // facing +x, the right edge is towards -z
    public void A_picture_has_right_and_up_at_one_and_depth_from_near_to_far(
        float x,
        float y,
        float z,
        float pictureX,
        float pictureY,
        float depth
    )
    {
        var seen = Vector4.Transform(new Vector3(x, y, z), viewProjection);

        // Dividing by W turns clip space into the picture's coordinates, and makes the fourth
        // component 1.
        Assert.Equal(0, Vector4.Distance(new Vector4(pictureX, pictureY, depth, 1), seen / seen.W), 1e-3f);
    }

    [Fact]
    public void A_frustum_has_its_planes_in_order_facing_inwards()
    {
        var frustum = new Frustum(viewProjection);
        // Point i lies outside plane i alone, which fixes the order as left, right, bottom, top,
        // near, far. Left is at z = 90 because right is towards -z.
        Vector3[] beyond =
        [
            new(10, 1, 90),
            new(10, 1, -90),
            new(10, -90, -10),
            new(10, 90, -10),
            new(0.5f, 1, -10),
            new(200, 1, -10),
        ];
        for (var outside = 0; outside < 6; outside++)
        {
            for (var plane = 0; plane < 6; plane++)
                Assert.Equal(plane != outside, frustum[plane].DistanceTo(beyond[outside]) > 0);
            Assert.False(frustum.Intersects(new Bounds(beyond[outside], Vector3.One * 0.5f)));
        }
        // The box is centred on the camera, before the near plane at x = 1, but its half size of
        // 1.5 carries it across.
        Assert.True(frustum.Intersects(new Bounds(new Vector3(0, 1, -10), Vector3.One * 1.5f)));
    }

    [Fact]
    public void A_ray_meets_a_plane_only_ahead_of_it()
    {
        // The normal has length 3, yet the distance below must be in world units: 12 - 2 = 10. The
        // plane can be met from beneath too, while a parallel ray never meets it.
        var ground = Planes.Through(new Vector3(5, 2, 5), new Vector3(0, 3, 0));

        Assert.True(new Ray(new Vector3(0, 12, 0), -Vector3.UnitY).Meets(ground, out var distance));
        Assert.Equal(10, distance, 1e-4f);
        Assert.True(new Ray(new Vector3(0, 0, 0), Vector3.UnitY).Meets(ground, out _));
        Assert.False(new Ray(new Vector3(0, 12, 0), Vector3.UnitY).Meets(ground, out _));
        Assert.False(new Ray(new Vector3(0, 12, 0), Vector3.UnitX).Meets(ground, out _));
    }

    [Theory]
    [InlineData(350, 10, 20)]
    [InlineData(10, 350, -20)]
    [InlineData(-170, 170, -20)]
    [InlineData(0, 720, 0)]
    public void Angles_turn_the_shorter_way(float from, float to, float turn)
    {
        Assert.Equal(turn, Angles.Turn(from, to), 1e-3f);
        // The blend is not wrapped into one turn: halfway from 350 to 10 is 360, not 0.
        Assert.Equal(from + turn / 2, Blend.Angle(from, to, 0.5f), 1e-3f);
        Assert.Equal(MathF.Abs(turn), Angles.Between(Direction(from), Direction(to)), 1e-3f);

        static Vector3 Direction(float yaw) => Vector3.Transform(Vector3.UnitZ, Rotation.About(Vector3.UnitY, yaw));
    }

    /// <summary>
    /// At a pitch of 90, yaw and roll turn about the same axis, so many pairs give one rotation.
    /// The third case has a roll of 0, which is the form that comes back.
    /// </summary>
    [Theory]
    [InlineData(30, 40, 50)]
    [InlineData(350, 200, 10)]
    [InlineData(90, 40, 0)]
    public void Three_angles_turn_by_yaw_then_pitch_then_roll_and_come_back(float pitch, float yaw, float roll)
    {
        var rotation = Rotation.FromEulerAngles(pitch, yaw, roll);
        var oneByOne =
            Rotation.About(Vector3.UnitY, yaw)
            * Rotation.About(Vector3.UnitX, pitch)
            * Rotation.About(Vector3.UnitZ, roll);

        Assert.True(rotation.IsNear(oneByOne));
        Assert.Equal(0, Vector3.Distance(new Vector3(pitch, yaw, roll), rotation.ToEulerAngles()), 0.05f);
    }

    [Theory]
    [InlineData(0, 0, 2, 3, 0, 0)]
    [InlineData(0, 0, 1, 0, 0, -1)] // right behind: any axis, but a whole half turn
    [InlineData(0, 1, 0, 0, -4, 0)]
    [InlineData(1, 1, 0, 1, 1, 0)]
    public void The_shortest_turn_leads_from_one_direction_to_another(
        float x,
        float y,
        float z,
        float a,
        float b,
        float c
    )
    {
        var (from, to) = (new Vector3(x, y, z), new Vector3(a, b, c));
        var turn = Rotation.Between(from, to);

        Assert.Equal(0, Angles.Between(to, Vector3.Transform(from, turn)), 0.1f);
        // The first check alone would accept a turn with an extra twist about the target
        // direction. Comparing its size with the angle between the directions rules that out.
        Assert.Equal(Angles.Between(from, to), Angles.Between(Quaternion.Identity, turn), 0.1f);
    }

    [Theory]
    [InlineData(0.001f)]
    [InlineData(1 / 60f)]
    [InlineData(0.1f)]
    public void Smoothing_arrives_without_passing_the_target_whatever_the_frame_rate(float delta)
    {
        var (value, velocity) = (0f, 50f);
        for (var time = 0f; time < 2; time += delta)
        {
            // The velocity is carried from step to step through the ref argument, so it must
            // outlive the loop body.
            value = Smoothing.Step(value, 10, ref velocity, 0.3f, delta);
            Assert.InRange(value, 0, 10);
        }
        Assert.Equal(10, value, 0.01f);
    }

    [Fact]
    public void Moving_an_edge_of_a_rectangle_keeps_the_others()
    {
        // The right edge stays at 1 + 10 = 11, so moving the left one to 3 leaves a width of 8.
        // The lower edge stays at 2, giving a height of 10.
        var rect = new Rect(1, 2, 10, 20) { XMin = 3, YMax = 12 };

        Assert.Equal(new Rect(3, 2, 8, 10), rect);
    }

    /// <summary>
    /// Hue is a fraction of a full turn: in the second case (2 + 0.25 / 0.5) / 6 = 0.41667. The
    /// third gives -1 / 6, which wraps to 0.83333, and a grey has hue and saturation 0.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 1, 1)]
    [InlineData(0, 0.5f, 0.25f, 0.41667f, 1, 0.5f)]
    [InlineData(0.2f, 0.1f, 0.2f, 0.83333f, 0.5f, 0.2f)]
    [InlineData(0.3f, 0.3f, 0.3f, 0, 0, 0.3f)]
    public void A_colour_has_a_hue_a_saturation_and_a_value(
        float r,
        float g,
        float b,
        float hue,
        float saturation,
        float value
    )
    {
        var hsv = new Colour(r, g, b).ToHsv();

        Assert.Equal(
            0,
            Vector3.Distance(new Vector3(hue, saturation, value), new Vector3(hsv.Hue, hsv.Saturation, hsv.Value)),
            1e-4f
        );
    }
}
