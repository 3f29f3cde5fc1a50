using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Vaskel.Showroom;

/// <summary>All exhibits, and a stage that shows one at a time in a real window.</summary>
public sealed partial class Gallery : IDisposable
{
    // What a camera begins in one frame may show in the next.
    const int FramesToSee = 3;

    // While nobody looks, one frame can stand for several, as on a slow machine.
    const int UnseenAtOnce = 5;

    readonly Engine engine = new();
    readonly Visitor visitor;

    /// <param name="functions">See <see cref="GraphicsDevice(Window, Func{string, nint})"/>.</param>
    public Gallery(Exhibit exhibit, Func<string, nint>? functions = null)
    {
        try
        {
            Window = engine.Add(new Window($"Showroom: {NameOf(exhibit)}"));
            engine.Add(new WindowInput(Window));
            Device = engine.Add(new GraphicsDevice(Window, functions));
            AddSun();
            visitor = new SceneObject("Visitor").Add<Visitor>();
            visitor.Stand(exhibit);
            exhibit.Build();
        }
        catch
        {
            engine.Dispose(); // else no other engine could start in this process
            throw;
        }
    }

    public Window Window { get; }

    public GraphicsDevice Device { get; }

    public static IReadOnlyList<Exhibit> Exhibits { get; } =
    [
        .. typeof(Gallery)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Exhibit)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (Exhibit)Activator.CreateInstance(type)!),
    ];

    public static string NameOf(Exhibit exhibit) =>
        WordStart().Replace(exhibit.GetType().Name, " $1").Trim().ToLowerInvariant();

    /// <summary>Lets the visitor look around until the window is closed.</summary>
    public void Open() => FrameLoop.Run(engine);

    public Picture TakePicture(int frames)
    {
        visitor.HasEyesOpen = false;
        var seen = Math.Min(frames, FramesToSee);
        for (var unseen = frames - seen; unseen > 0; unseen -= UnseenAtOnce)
            engine.Step(Math.Min(unseen, UnseenAtOnce) / 60f);
        visitor.HasEyesOpen = true;
        for (var i = 0; i < seen; i++)
            engine.Step();
        var pixels = new Texture2D(Screen.Width, Screen.Height);
        Graphics.ReadPixels(pixels, 0, 0, pixels.Width, pixels.Height);
        return new Picture(pixels);
    }

    /// <summary>What a frame takes here, in milliseconds: the best time of many, and the mean work of all processors.</summary>
    public (double Wall, double Processor) TimeFrame(int frames = 60)
    {
        var best = double.MaxValue;
        var process = Process.GetCurrentProcess();
        var before = process.TotalProcessorTime;
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            engine.Step();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        process.Refresh();
        return (best, (process.TotalProcessorTime - before).TotalMilliseconds / frames);
    }

    public void Step() => engine.Step();

    public void Dispose() => engine.Dispose();

    static void AddSun()
    {
        var sun = new SceneObject("Sun").Add<Light>();
        sun.Type = LightType.Directional;
        sun.Shadows = LightShadows.Soft;
        sun.Colour = new Colour(1, 0.88f, 0.7f);
        sun.Intensity = 0.9f;
        sun.Transform.LocalEulerAngles = new Vector3(38, 130, 0);
    }

    [GeneratedRegex("([A-Z])")]
    private static partial Regex WordStart();
}
