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

    readonly Stopwatch clock = Stopwatch.StartNew();
    double last;
    int frames;
    float longest;
    TimeSpan worked;

    protected override void OnPresent()
    {
        frames++;
        longest = MathF.Max(longest, Time.UnscaledDelta);
        var now = clock.Elapsed.TotalSeconds;
        if (Time.FrameCount > 2 && now - last < SecondsBetween)
            return;
        var work = Environment.CpuUsage.TotalTime;
        var each = (work - worked).TotalMilliseconds / frames;
        Say(
            $"Frames: {frames} in {now - last:0.00} s, the longest {longest * 1000:0} ms, {each:0} ms of all processors"
        );
        (last, frames, longest, worked) = (now, 0, 0, work);
        if (Camera.Main is not { } camera)
            return;
        Say($"Looks at {camera.FieldOfView:0.0} degrees");
        foreach (var plate in Find.AllActive<SwingingPlate>())
            Locate(camera, plate.Transform.Parent!.Name, plate.Get<Renderer>()!.Bounds.Centre);
        foreach (var body in Find.AllActive<DRCMesh>())
            Locate(camera, body.rootTransform!.Name, body.renderComponent!.Bounds.Centre);
    }

    static void Locate(Camera camera, string name, Vector3 place)
    {
        var seen = camera.WorldToScreen(place);
        if (seen.Z > 0 && seen.X > 0 && seen.X < Screen.Width && seen.Y > 0 && seen.Y < Screen.Height)
            Say($"Sees {name.Replace("(Clone)", "")} at {seen.X:0} {seen.Y:0}, {seen.Z:0} m away");
    }

    static void Say(FormattableString line) => Log.Info($"[REPORT] {line.ToString(CultureInfo.InvariantCulture)}");
}
