/*
 * Measures whole frames in three ways: time against a replay of the same device calls, time
 * against a fixed budget, and the number of calls or bytes a frame needs. Scenes are built in
 * code, and the crowd's device gets its functions from a silent GlTape, so that only the engine's
 * own work remains. The static constructor has to run before a window is opened, because it may
 * choose the video driver. The scene helpers below StartCrowd add their objects without taking the
 * engine, so an engine must exist before they are called.
 */
using System.Diagnostics;
using SDL;
using Vaskel.Showroom;
using Vaskel.Showroom.Exhibits;

namespace Vaskel.Bench;

/// <summary>What the engine adds to the work of the graphics device. Without a screen, these draw into memory.</summary>
public static class Drawing
{
    const int TrianglesOfAPerson = 1300; // about as many as our people have from near

    static Drawing()
    {
        // Only a Linux machine with neither kind of display gets the offscreen driver. Touching
        // nothing but the nested AfterDrawing doesn't run this constructor, so a class that uses
        // it alone must trigger the constructor itself.
        if (OperatingSystem.IsLinux() && !IsSet("DISPLAY") && !IsSet("WAYLAND_DISPLAY"))
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);

        static bool IsSet(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));
    }

    /// <summary>The range's view, against the same calls to the device with nothing around them.</summary>
    public static unsafe Result The_view_of_the_range()
    {
        var tape = new GlTape();
        using var gallery = new Gallery(new RangeView(), tape.Find);
        // Fetched past the tape, so the wait isn't recorded and Replay doesn't wait twice. Both
        // sides end with it, or else work still queued in the device would go unmeasured.
        var waitForDevice = (delegate* unmanaged<void>)Window.FindFunction("glFinish");
        var (ours, bare) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < 100; round++)
        {
            // The frame is timed before recording, so the copying that Record causes stays out of
            // ours. The replay follows its own recording directly, while the buffers still hold
            // that frame's values. Taking turns for 100 rounds exposes both sides to the same
            // disturbances, and the minimum drops them.
            ours = Math.Min(ours, Measures.Best(Frame, runs: 1));
            tape.Record(Frame);
            bare = Math.Min(bare, Measures.Best(Replay, runs: 1));
        }
        return new Result(ours, bare, 1.15);

        void Frame()
        {
            gallery.Step();
            waitForDevice();
        }

        void Replay()
        {
            tape.Play();
            gallery.Window.Show();
            waitForDevice();
        }
    }

    /// <summary>
    /// A frame of 500 things and 20 animated characters of 60 bones, with shadows, against two milliseconds. The device is
    /// handed everything but draws nothing.
    /// </summary>
    public static Result A_crowd_among_500_things()
    {
        using var engine = StartCrowd();
        var watch = new Stopwatch();
        // The watch stops in OnDraw, so whatever Step does after that isn't counted.
        engine.Add(new AfterDrawing(watch.Stop));
        var best = double.MaxValue;
        for (var i = 0; i < 2000; i++)
        {
            watch.Restart();
            engine.Step();
            best = Math.Min(best, watch.Elapsed.TotalSeconds);
        }
        return new Result(best, 0.002, 1);
    }

    /// <summary>Over a hundred frames.</summary>
    public static Result Allocation_of_that_crowd()
    {
        using var engine = StartCrowd();
        return Result.NoBytes(Measures.Allocated(StepOn));

        void StepOn()
        {
            for (var i = 0; i < 100; i++)
                engine.Step();
        }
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
            // Lays the meshes out as 20 columns from -10 to 9 and 10 rows from -5 to 4, all at the
            // same depth in front of the camera.
            shape.Transform.Position = new Vector3(i % 20 - 10, i / 20 - 5, 14);
            shape.Mesh!.Dynamic = true;
            meshes.Add(shape.Mesh);
        }
        for (var i = 0; i < 3; i++)
        {
            // New vertex arrays in each of the three frames force the meshes to be uploaded again,
            // so the count belongs to a frame with changed content.
            foreach (var mesh in meshes)
                mesh.Vertices = [.. mesh.Vertices.Select(vertex => vertex * 1.01f)];
            engine.Step();
        }
        // A mesh that was left out would lower the number of calls and make the result look better
        // than it is.
        if (device.TriangleCount != meshes.Sum(mesh => mesh.Indices.Length / 3))
            throw new InvalidOperationException("Not all meshes were drawn");
        return new Result(device.CallCount, 40, 1, Unit.Count);
    }

    /// <summary>
    /// The caller owns the engine and must dispose it.
    /// </summary>
    static Engine StartCrowd()
    {
        var window = new Window("Crowd");
        var engine = new Engine();
        engine.Add(new GraphicsDevice(engine.Add(window), new GlTape(silent: true).Find));
        new SceneObject("Camera").Add<Camera>().Transform.Position = new Vector3(0, 10, -40);
        var sun = new SceneObject("Sun").Add<Light>();
        (sun.Type, sun.Shadows) = (LightType.Directional, LightShadows.Soft);
        sun.Transform.LocalEulerAngles = new Vector3(40, 30, 0);
        AddThings(500);
        AddPeople(20);
        return engine;
    }

    /// <summary>
    /// Ten divides 50, so a mesh always meets the same material: thing 57 takes mesh 7 and material
    /// 7, as thing 7 does. That makes 50 different pairs, each used ten times when count is 500.
    /// </summary>
    static void AddThings(int count)
    {
        Material[] materials = [.. Enumerable.Range(0, 10).Select(_ => new Material(Shader.Find("Ulvar/Scenery")))];
        Mesh[] meshes =
        [
            .. Enumerable.Range(3, 50).Select(i => new Shapes().Cone(default, 1, 0.5f, 0.2f, i, Colour.White).ToMesh()),
        ];
        for (var i = 0; i < count; i++)
        {
            var thing = Shapes.Show("Thing", meshes[i % meshes.Length], materials[i % materials.Length]);
            thing.Transform.Position = new Vector3(i % 25 - 12, 0, i / 25 * 2);
        }
    }

    /// <summary>
    /// Each person has a mesh and a material of its own, but all share the controller made for the
    /// first. That works because their bones have the same names and the same tree, so the clip's
    /// paths fit everyone.
    /// </summary>
    static void AddPeople(int count)
    {
        AnimatorController? controller = null;
        for (var i = 0; i < count; i++)
        {
            var person = Baking.MakeCharacter(TrianglesOfAPerson);
            person.Mesh!.RecalculateNormals();
            person.SharedMaterial = new Material(Shader.Find("Ulvar/Player"));
            person.Transform.Position = new Vector3(i - 10, 0, i % 4);
            person.SceneObject.Add<Animator>().Controller = controller ??= Swaying(person);
        }
    }

    /// <summary>Turns every bone in every frame.</summary>
    static AnimatorController Swaying(SkinnedRenderer person)
    {
        var clip = new ClipBuilder("Sway", length: 1, loops: true);
        // The sine is 0 at both ends of the clip, so the loop closes without a jump; it reaches 20
        // at a quarter of a second and -20 at three quarters.
        foreach (var bone in person.Bones)
            clip.Turn(PathOf(bone!), time => Rotation.FromEulerAngles(20 * MathF.Sin(time * MathF.Tau), 0, 0));
        var controller = new AnimatorController("Swaying");
        controller.Layer("Body").State("Sway", clip.Build());
        return controller;

        // Builds the path from the person downwards, such as "Bone 0/Bone 1/Bone 3". The recursion
        // ends at the bone directly below the person, so a bone outside that tree would run into a
        // missing parent.
        string PathOf(Transform bone) =>
            bone.Parent == person.Transform ? bone.Name : $"{PathOf(bone.Parent!)}/{bone.Name}";
    }

    internal sealed class AfterDrawing(Action action) : EngineSystem
    {
        protected override void OnDraw() => action();
    }
}
