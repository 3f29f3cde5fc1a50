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

    [Fact]
    public void Where_too_much_stays_in_sight_small_parts_go_and_come_back_once_there_is_less()
    {
        using var gallery = new Gallery(new Crowd());
        gallery.Device.Fine = true;
        Step(3);
        Assert.True(gallery.Device.TriangleCount > 60_000);

        gallery.Device.Fine = false;
        Step(3); // a level's first frames can be costly
        var items = Find.AllActive<MeshRenderer>().ToList();
        var (crowd, rest) = (items[..30], items[30..]);
        crowd.ForEach(static item => item.Enabled = false);
        Step(20);
        Assert.InRange(gallery.Device.TriangleCount, 30_000, 40_000);

        crowd.ForEach(static item => item.Enabled = true);
        Step(20);
        for (var i = 0; i < 100; i++)
        {
            Assert.True(gallery.Device.TriangleCount < 40_000);
            Step(1);
        }

        crowd.ForEach(static item => item.Enabled = false);
        Step(5);
        Assert.InRange(gallery.Device.TriangleCount, 30_000, 40_000);

        // Whatever is in the picture when they go, such as a loading screen, doesn't decide for later views.
        foreach (var shown in (bool[])[true, false, true])
        {
            crowd.ForEach(item => item.Enabled = shown);
            rest.ForEach(item => item.Enabled = shown);
            Step(shown ? 10 : 1);
        }
        crowd.ForEach(static item => item.Enabled = false);
        Step(5);
        Assert.InRange(gallery.Device.TriangleCount, 30_000, 40_000);

        void Step(int frames)
        {
            for (var i = 0; i < frames; i++)
                gallery.Step();
        }
    }

    /// <summary>Sixty things from so far away that their small parts are a little larger than a pixel.</summary>
    sealed class Crowd : Exhibit
    {
        public override float Distance => 100;

        public override void Build()
        {
            var (near, far) = (Triangles(1000), Triangles(1));
            for (var i = 0; i < 60; i++)
            {
                var item = new SceneObject("Item");
                item.Transform.Position = new Vector3((i % 10) - 5, i / 10, 0);
                var holder = item.Add<MeshHolder>();
                (holder.Mesh, holder.FarMesh, holder.SmallPart) = (near, far, 0.18f);
                item.Add<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Ulvar/Unlit/VertexColour"));
            }
        }

        public override string? FindFault(Picture picture) => null;

        static Mesh Triangles(int count) =>
            new()
            {
                Vertices = [Vector3.Zero, Vector3.UnitY, Vector3.UnitX],
                Indices = [.. Enumerable.Repeat<int[]>([0, 1, 2], count).SelectMany(static corners => corners)],
            };
    }
}
