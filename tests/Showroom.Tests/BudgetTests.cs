using Vaskel.Content.Weapons;
using Vaskel.Showroom.Exhibits;

namespace Vaskel.Showroom.Tests;

/// <summary>A machine without a graphics card must be able to draw whatever a player looks at.</summary>
public class BudgetTests
{
    [Fact]
    public void The_firing_range_stays_within_its_budget_at_any_zoom()
    {
        Vector3[] sights = [new(24, 5, 262), new(40, 8, 310), new(90, 6, 280), new(-60, 5, 300)];
        using var gallery = new Gallery(new RangeView());
        gallery.TakePicture(frames: 10); // people go to their places
        foreach (var light in Find.AllActive<Light>())
            light.Shadows = LightShadows.None; // shadows come on top: most of them are drawn only once
        var camera = Camera.Main!;
        camera.Get<ScriptComponent>()!.Enabled = false; // the visitor would turn it back
        var rifle = Armourer.Assemble(Rifles.Warden(), look: 0);
        rifle.Transform.SetParent(camera.Transform, keepWorldPose: false);

        foreach (var sight in sights)
        {
            camera.Transform.LookAt(sight);
            foreach (var degrees in (float[])[4, 5, 6, 7, 8, 10, 14, 18, 50])
            {
                camera.FieldOfView = degrees;
                rifle.Active = degrees == 50; // without the scope, it is in the picture
                gallery.Step();
                var (triangles, calls) = (gallery.Device.TriangleCount, gallery.Device.CallCount);
                Assert.True(
                    triangles is > 4_000 and <= 40_000 && calls <= 150,
                    $"{triangles} triangles in {calls} calls towards {sight} at {degrees} degrees"
                );
            }
        }
    }
}
