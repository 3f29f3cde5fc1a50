/*
 * Checks how a camera turns world points into screen points and back, how viewport and aspect work
 * on each other, and how cameras are listed. MakeCamera puts one at (10, 2, 0), turned to look
 * along x, so the point (30, 2, 0) lies 20 straight ahead and must land in the middle of the
 * viewport with a depth of 20.
 */
namespace Vaskel.Tests;

public sealed class CameraTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    static Camera MakeCamera()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.SetPose(new Vector3(10, 2, 0), Rotation.FromEulerAngles(0, 90, 0));
        return camera;
    }

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-2f, $"{actual}, not {expected}");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Points_go_to_the_screen_and_back_without_a_window(bool orthographic)
    {
        var camera = MakeCamera();
        camera.Orthographic = orthographic;
        var (width, height) = (Screen.Width, Screen.Height);

        // The camera looks along x, so its right is towards -z.
        AssertNear(new Vector3(width / 2f, height / 2f, 20), camera.WorldToScreen(new Vector3(30, 2, 0)));
        // Two above the middle and three to the right, so both coordinates must exceed the centre:
        // screen y grows upwards.
        var aside = camera.WorldToScreen(new Vector3(30, 4, -3));
        Assert.True(aside.X > width / 2f && aside.Y > height / 2f);
        AssertNear(new Vector3(30, 4, -3), camera.ScreenToWorld(aside));
        // The ray is followed for the distance from its own origin, so it doesn't matter where on
        // the line it starts. The pattern with var only names the ray and always matches.
        AssertNear(
            new Vector3(30, 4, -3),
            camera.ScreenRay(new Vector2(aside.X, aside.Y)) is var ray
                ? ray.At(Vector3.Distance(ray.Origin, new Vector3(30, 4, -3)))
                : default
        );
    }

    [Fact]
    public void A_ray_through_a_scope_passes_a_far_point_by_less_than_a_centimetre()
    {
        var camera = MakeCamera();
        (camera.FieldOfView, camera.Near, camera.Far) = (1.5f, 0.3f, 4000);
        camera.Transform.SetPose(new Vector3(310.7f, 52.3f, -280.9f), Rotation.FromEulerAngles(3.3f, 37.7f, 0));
        var far = camera.Transform.Position + camera.Transform.Forward * 1200 + camera.Transform.Right * 7;

        var seen = camera.WorldToScreen(far);
        var ray = camera.ScreenRay(new Vector2(seen.X, seen.Y));

        // The length of the cross product is the distance of the point from the ray's line, as
        // long as the direction has length 1. A hundredth at a distance of 1200 is an angle of
        // about 1/120000.
        Assert.InRange(Vector3.Cross(far - ray.Origin, ray.Direction).Length(), 0, 0.01f);
    }

    [Fact]
    public void A_viewport_moves_screen_points_and_gives_the_picture_its_shape()
    {
        var camera = MakeCamera();
        // The right half of the picture: its middle is at 0.5 + 0.5 / 2 = 0.75 of the width, and
        // its aspect is half of the whole one.
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 1);

        AssertNear(
            new Vector3(Screen.Width * 0.75f, Screen.Height / 2f, 20),
            camera.WorldToScreen(new Vector3(30, 2, 0))
        );
        Assert.Equal(Screen.Width / 2f / Screen.Height, camera.Aspect, 0.001f);

        camera.Aspect = 2;
        Assert.Equal(2, camera.Aspect);
        camera.Aspect = Screen.Width / 2f / Screen.Height; // as when somebody puts back what was there
        // The aspect put back equals the one that the viewport gives, so the camera must follow
        // its viewport again instead of holding on to a fixed number.
        camera.Viewport = new Rect(0, 0, 1, 1);
        Assert.Equal((float)Screen.Width / Screen.Height, camera.Aspect, 0.001f);
    }

    [Fact]
    public void A_viewport_that_lies_partly_outside_of_the_picture_is_as_large_as_the_rest()
    {
        var camera = MakeCamera();
        // From -0.25 to 0.25 across, only 0 to 0.25 is left, and from 0.5 to 1.5 up, only 0.5 to
        // 1. The middle of the rest is at 1/8 and 3/4.
        camera.Viewport = new Rect(-0.25f, 0.5f, 0.5f, 1);

        Assert.Equal(new Rect(0, Screen.Height / 2f, Screen.Width / 4f, Screen.Height / 2f), camera.PixelArea);
        AssertNear(
            new Vector3(Screen.Width / 8f, Screen.Height * 0.75f, 20),
            camera.WorldToScreen(new Vector3(30, 2, 0))
        );
    }

    [Fact]
    public void Cameras_stand_in_the_order_of_their_depth_and_the_main_one_only_while_it_is_on()
    {
        var weapon = MakeCamera();
        var game = MakeCamera();
        var menu = MakeCamera();
        (weapon.Depth, game.Depth, menu.Depth) = (1, 0, 5);
        game.IsMain = true;

        Assert.Equal([game, weapon, menu], Camera.AllEnabled);
        Assert.Same(game, Camera.Main);

        game.SceneObject.Active = false;
        Assert.Equal([weapon, menu], Camera.AllEnabled);
        // No other camera takes the place of the main one.
        Assert.Null(Camera.Main);

        // Each turn takes a camera out of the very list that the loop goes through, so the
        // enumeration has to bear that.
        foreach (var camera in Camera.AllEnabled) // as a dialog does
            camera.Enabled = false;
        Assert.Empty(Camera.AllEnabled);
    }
}
