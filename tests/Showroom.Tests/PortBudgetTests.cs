using Vaskel.Content;
using Vaskel.Showroom.Exhibits;

namespace Vaskel.Showroom.Tests;

public class PortBudgetTests
{
    // What is left of 40,000 triangles and 150 calls beside the weapon and a dozen people far off.
    const int Triangles = 31_000;
    const int Calls = 115;

    [Fact]
    public void Every_position_leaves_room_for_its_people_wherever_he_looks()
    {
        using var gallery = new Gallery(new PortView());
        gallery.TakePicture(frames: 2);
        foreach (var light in Find.AllActive<Light>())
            light.Shadows = LightShadows.None;
        var camera = Camera.Main!;
        camera.Get<ScriptComponent>()!.Enabled = false; // the visitor would turn it back
        List<string> over = [];

        foreach (var perch in Perches.All)
        {
            camera.Transform.Position = perch.Position + Vector3.UnitY * 1.6f;
            foreach (
                var (turn, degrees) in from turn in (float[])[-40, 0, 40]
                from degrees in (float[])[5, 10, 18, 40]
                select (turn, degrees)
            )
            {
                (camera.Transform.LocalEulerAngles, camera.FieldOfView) = (
                    new(perch.Pitch / 2, perch.Facing + turn, 0),
                    degrees
                );
                gallery.Step();
                var (triangles, calls) = (gallery.Device.TriangleCount, gallery.Device.CallCount);
                if (triangles > Triangles || calls > Calls)
                    over.Add($"{perch.Position} turned by {turn} at {degrees} degrees: {triangles} in {calls} calls");
            }
        }

        Assert.True(over.Count == 0, string.Join('\n', over));
    }
}
