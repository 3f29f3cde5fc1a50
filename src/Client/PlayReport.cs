using System.Diagnostics;
using System.Globalization;

namespace Vaskel.Client;

/// <summary>
/// Tells in the log what a player would see, for tests that play: twice a second where the targets are in the picture, and
/// how long frames take.
/// </summary>
sealed class PlayReport : EngineSystem
{
    const double SecondsBetween = 0.5;

    readonly Stopwatch clock = new();
    int frames;
    float longest;
    TimeSpan worked;

    protected override void OnPresent()
    {
        if (Camera.Main is not { } camera)
            return;
        if (!clock.IsRunning)
            Begin();
        frames++;
        longest = MathF.Max(longest, Time.UnscaledDelta);
        if (clock.Elapsed.TotalSeconds < SecondsBetween)
            return;
        TellPace();
        Say($"Looks at {camera.FieldOfView:0.0} degrees");
        foreach (var plate in Find.AllActive<SwingingPlate>())
            Locate(camera, plate.Transform.Parent!.SceneObject, plate.Get<Renderer>()!.Bounds.Centre);
        foreach (var body in Find.AllActive<DRCMesh>())
            Locate(camera, body.rootTransform!.SceneObject, ChestOf(body));
    }

    void Begin()
    {
        using var program = Process.GetCurrentProcess();
        worked = program.TotalProcessorTime;
        var seconds = (WallClock.UtcNow - program.StartTime.ToUniversalTime()).TotalSeconds;
        Say($"First picture after {seconds:0.00} s and {worked.TotalSeconds:0.00} s of work");
        clock.Start();
    }

    void TellPace()
    {
        var work = Environment.CpuUsage.TotalTime;
        Say(
            $"Frames: {frames} in {clock.Elapsed.TotalSeconds:0.00} s, the longest {longest * 1000:0} ms, each {(work - worked).TotalMilliseconds / frames:0} ms of work"
        );
        (frames, longest, worked) = (0, 0, work);
        clock.Restart();
    }

    static Vector3 ChestOf(DRCMesh body) =>
        Array.Find(((SkinnedRenderer)body.renderComponent!).Bones, bone => bone?.Name == "Spine")?.Position
        ?? body.renderComponent.Bounds.Centre;

    static void Locate(Camera camera, SceneObject target, Vector3 place)
    {
        var seen = camera.WorldToScreen(place);
        if (seen.Z < 0 || seen.X < 0 || seen.X > Screen.Width || seen.Y < 0 || seen.Y > Screen.Height)
            return;
        var state = target.GetBelow<Puppet>(includeInactive: true)?.State switch
        {
            PuppetState.Dead => ", falling",
            PuppetState.Frozen => ", lying still",
            _ => "",
        };
        Say($"Sees {target.Name.Replace("(Clone)", "")} at {seen.X:0} {seen.Y:0}, {seen.Z:0} m away{state}");
    }

    static void Say(FormattableString line) => Log.Info($"[REPORT] {line.ToString(CultureInfo.InvariantCulture)}");
}
