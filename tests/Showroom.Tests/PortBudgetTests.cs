/*
 * Holds the views from a level's perches to a limit of triangles and draw calls. AssertAtMost
 * looks in three directions at four zooms from each perch, so twelve frames apiece, and collects
 * those over a limit. It fails only at the end, so the message names all of them at once.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using Vaskel.Showroom.Exhibits;

namespace Vaskel.Showroom.Tests;

public class PortBudgetTests
{
    // What is left of 40,000 triangles and 150 calls beside the weapon and a dozen people far off.
    [Fact]
    public void Every_position_leaves_room_for_its_people_wherever_he_looks() =>
        AssertAtMost(31_000, 115, new PortView(), Perches.All);

    // Here there are four at a time, but each so near that he takes 6,000 triangles.
    [Fact]
    public void The_hold_leaves_room_for_people_at_close_quarters() =>
        AssertAtMost(10_000, 80, new HoldView(), [Hold.Aft, Hold.Forward, Hold.At(0, 20, 180)]);

    static void AssertAtMost(int mostTriangles, int mostCalls, Exhibit level, IEnumerable<Place> perches)
    {
        using var gallery = new Gallery(level);
        gallery.TakePicture(frames: 2);
        // The limits are for the view alone; shadows would add their own triangles and calls.
        foreach (var light in Find.AllActive<Light>())
            light.Shadows = LightShadows.None;
        var camera = Camera.Main!;
        camera.Get<ScriptComponent>()!.Enabled = false; // the visitor would turn it back
        List<string> over = [];

        foreach (var perch in perches)
        {
            // Perches give the ground, and the camera looks from 1.6 above it.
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
                // The counts belong to the frame last drawn, so one must follow each change of the
                // camera.
                gallery.Step();
                var (triangles, calls) = (gallery.Device.TriangleCount, gallery.Device.CallCount);
                // Either limit alone is enough to report a view; reaching it exactly is allowed.
                if (triangles > mostTriangles || calls > mostCalls)
                    over.Add($"{perch.Position} turned by {turn} at {degrees} degrees: {triangles} in {calls} calls");
            }
        }

        Assert.True(over.Count == 0, string.Join('\n', over));
    }
}
