/*
 * Checks rays made from a camera by a round trip: a world point is projected to the screen, and
 * the ray through that pixel must start on the near plane and pass through the point again.
 * Without a main camera the direction is zero.
 */
namespace Vaskel.Tests.Raycast;

public class RayTests
{
    [Fact]
    public void A_ray_from_a_camera_goes_through_the_point_of_the_screen()
    {
        using var engine = new Engine();
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.SetPose(new Vector3(3, 2, 1), Rotation.FromEulerAngles(10, 70, 0));
        var seen = new Vector3(9, 1, 4);
        var point = camera.WorldToScreen(seen);

        var ray = DRCRay.RayCastMouseClick(camera, new Vector2(point.X, point.Y));

        Assert.Equal(camera.Near, Vector3.Dot(ray.P0 - camera.Transform.Position, camera.Transform.Forward), 1e-4f);
        Assert.Equal(0, Vector3.Distance(seen, ray.GetPoint(Vector3.Distance(seen, ray.P0))), 1e-3f);
        Assert.Equal(Vector3.Zero, DRCRay.RayCastMainCam().P1); // none is the main one
    }
}
