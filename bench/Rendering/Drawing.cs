using System.Diagnostics;
using Vaskel.Showroom;
using Vaskel.Showroom.Exhibits;

namespace Vaskel.Bench;

/// <summary>What the engine adds to the work of the graphics device. These need a screen, if only a virtual one.</summary>
public static class Drawing
{
    /// <summary>
    /// What the engine does for a picture of 500 things and 20 moving characters of 60 bones, the device's part left out,
    /// against two milliseconds.
    /// </summary>
    public static Result A_crowd_among_500_things()
    {
        using var engine = new Engine();
        var window = engine.Add(new Window("Crowd"));
        var watch = new Stopwatch();
        engine.Add(new AtDrawing(watch.Restart));
        engine.Add(new GraphicsDevice(window, new GlTape(silent: true).Find));
        engine.Add(new AtDrawing(watch.Stop));
        var crowd = MakeCrowd();
        var best = double.MaxValue;
        for (var i = 0; i < 2000; i++)
        {
            foreach (var person in crowd)
                person.Bones[0]!.LocalEulerAngles = new Vector3(0, i, 0);
            engine.Step();
            best = Math.Min(best, watch.Elapsed.TotalSeconds);
        }
        return new Result(best, 0.002, 1);
    }

    /// <summary>The calls for 200 small meshes that are rebuilt each frame and share a material, against 40.</summary>
    public static Result An_interface_of_200_meshes()
    {
        using var engine = new Engine();
        var device = engine.Add(new GraphicsDevice(engine.Add(new Window("Interface"))));
        new SceneObject("Camera").Add<Camera>().Clear = CameraClear.Colour;
        var material = new Material(Shader.Find("Ulvar/GUI/Transparent"));
        var meshes = new List<Mesh>();
        for (var i = 0; i < 200; i++)
        {
            var shape = new Shapes().Box(default, new(0.2f), Colour.White).Show("Element", material);
            shape.Transform.Position = new Vector3(i % 20 - 10, i / 20 - 5, 14);
            shape.Get<MeshHolder>()!.Mesh!.Dynamic = true;
            meshes.Add(shape.Get<MeshHolder>()!.Mesh!);
        }
        for (var i = 0; i < 3; i++)
        {
            foreach (var mesh in meshes)
                mesh.Vertices = [.. mesh.Vertices.Select(vertex => vertex * 1.01f)];
            engine.Step();
        }
        return new Result(device.CallCount, 40, 1);
    }

    static List<SkinnedRenderer> MakeCrowd()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 10, -40);
        var sun = new SceneObject("Sun").Add<Light>();
        (sun.Type, sun.Shadows) = (LightType.Directional, LightShadows.Soft);
        sun.Transform.LocalEulerAngles = new Vector3(40, 30, 0);
        Material[] materials = [.. Enumerable.Range(0, 10).Select(_ => new Material(Shader.Find("Ulvar/Scenery")))];
        Mesh[] meshes =
        [
            .. Enumerable.Range(3, 50).Select(i => new Shapes().Cone(default, 1, 0.5f, 0.2f, i, Colour.White).ToMesh()),
        ];
        for (var i = 0; i < 500; i++)
        {
            var thing = Shapes.Show("Thing", meshes[i % meshes.Length], materials[i % materials.Length]);
            thing.Transform.Position = new Vector3(i % 25 - 12, 0, i / 25 * 2);
        }
        var crowd = new List<SkinnedRenderer>();
        for (var i = 0; i < 20; i++)
        {
            var person = Baking.MakeCharacter(triangles: 700);
            person.SharedMaterial = new Material(Shader.Find("Ulvar/Player"));
            person.Transform.Position = new Vector3(i - 10, 0, i % 4);
            crowd.Add(person);
        }
        return crowd;
    }

    sealed class AtDrawing(Action action) : EngineSystem
    {
        protected override void OnDraw() => action();
    }

    /// <summary>A view of the game, against the same calls to the device with nothing around them.</summary>
    public static Result A_valley_with_a_village()
    {
        var tape = new GlTape();
        using var gallery = new Gallery(new Valley(), tape.Find);
        var (ours, bare) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < 100; round++)
        {
            ours = Math.Min(ours, Measures.Best(gallery.Step, runs: 1));
            tape.Record(gallery.Step);
            bare = Math.Min(bare, Measures.Best(Replay, runs: 1));
        }
        return new Result(ours, bare, 1.15);

        void Replay()
        {
            tape.Play();
            gallery.Window.Show();
        }
    }
}
