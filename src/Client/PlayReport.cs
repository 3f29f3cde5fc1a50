/*
 * Turns the state of the running game into log lines, driven by OnPresent. Changes of screen and
 * view are logged in the frame that notices them; pace, people and buttons wait until the clock
 * has passed SecondsBetween. TellPace closes that interval by resetting the counters and the
 * clock, so a report without it would repeat in every frame. Tests read the lines, so their
 * wording and number formats can't change alone.
 */
using System.Diagnostics;
using System.Globalization;

namespace Vaskel.Client;

/// <summary>
/// Logs what a player would see, for tests that play: each change of screen, twice a second where people and buttons
/// are in the picture, and how long frames take. PlayedGame in the tests and Playing in the bench read these lines.
/// </summary>
sealed class PlayReport : EngineSystem
{
    const double SecondsBetween = 0.5;

    readonly Stopwatch clock = new();
    /// <summary>
    /// The last screen that was logged; if the game starts without menus, no line says so.
    /// </summary>
    MenuController.MenuModes screen = MenuController.NoMenus;
    string view = "";
    int frames;
    float longest;
    double lastFrame;
    TimeSpan worked;

    protected override void OnPresent()
    {
        // Leaves lastFrame as it is, so the next picture's gap includes the time of the skipped
        // ones.
        if (Engine.Current.SkipsPicture)
            return;
        if (!clock.IsRunning)
        {
            Say($"First picture after {SecondsSinceStart():0.00} s");
            clock.Start();
        }
        TellChanges();
        frames++;
        longest = MathF.Max(longest, (float)(Time.RealSinceStart - lastFrame));
        lastFrame = Time.RealSinceStart;
        // Checked only when a picture is presented, so an interval lasts at least half a second
        // and a slow frame stretches it.
        if (clock.Elapsed.TotalSeconds < SecondsBetween)
            return;
        TellPace();
        TellPeople();
        TellButtons();
    }

    static double SecondsSinceStart()
    {
        using var program = Process.GetCurrentProcess();
        // Counts from the start of the process, so it includes the time before the engine exists.
        return (WallClock.UtcNow - program.StartTime.ToUniversalTime()).TotalSeconds;
    }

    void TellChanges()
    {
        if (screen != MenuController.GetMode())
        {
            // The assignment inside the text is what remembers the new screen; without it the line
            // would come again in every frame. The view below relies on the updated value too.
            Say($"Screen {screen = MenuController.GetMode()} after {SecondsSinceStart():0.00} s");
            Ulvar.Base85V2.DumpBase85Time();
        }
        // The first match wins: loading hides the rest, and a ridden bullet counts before a taken
        // mouse.
        var now =
            GameSessionController.ValidInstance() && GameSessionController.Instance.LoadingSession != null
                ? "Loads a session"
            : screen == MenuController.MenuModes.inGame && PlayerController.IsProjectileCameraActive()
                ? "Rides the bullet"
            : Ulvar.InputManager.MouseIsTaken ? "Aims"
            : "Watches";
        if (view != now)
            Say($"{view = now} after {SecondsSinceStart():0.00} s");
    }

    void TellPace()
    {
        var work = Environment.CpuUsage.TotalTime;
        // Processor time of the whole process, over all threads, so it can exceed the frame's real
        // time: 600 ms more over 30 frames gives 20 ms each. OnPresent has counted the current
        // frame already, so the divisor is at least 1.
        var each = (work - worked).TotalMilliseconds / frames;
        var megabytes = Environment.WorkingSet >> 20;
        Say(
            $"Frames: {frames} in {clock.Elapsed.TotalSeconds:0.00} s, the longest {longest * 1000:0} ms, each {each:0} ms of work, {megabytes} MB"
        );
        (frames, longest, worked) = (0, 0, work);
        clock.Restart();
    }

    static void TellPeople()
    {
        if (!LevelController.IsLevelPlaying || PlayerController.GetMainCamera() is not { Running: true } camera)
            return;
        Say($"Looks at {camera.FieldOfView:0.0} degrees");
        foreach (var spawn in ScenarioManager.Instance!.spawnList)
        {
            if (spawn.GetBrain() is not { ownerChar: { } body } brain)
                continue;
            var seen = camera.WorldToScreen(body.GetHeadPos());
            // Z is the depth before the camera; someone behind it could otherwise still fall
            // within the picture's bounds. Walls in between aren't considered.
            if (seen.Z > 0 && IsInPicture(seen))
                Say(
                    $"Sees {spawn.markupID} at {seen.X:0} {seen.Y:0}, {seen.Z:0} m away{(brain.IsDead() ? ", dead" : "")}"
                );
        }
    }

    static void TellButtons()
    {
        if (!UIManager.ProcessControlEvents) // as while a screen comes in
            return;
        foreach (var button in Find.AllActive<UIButton>().Where(static found => found.GetIsVisibleInHierarchy()))
        {
            var middle = UIRoot.ConvertControlPointToWorldPoint(button, button.RenderSize.ToVector() / 2);
            // A button without a text block below it goes by its object's name.
            var label = button.SceneObject.GetBelow<UITextBlock>()?.RichTextStrippedText ?? button.Name;
            if (button.Root?.ActiveCamera()?.WorldToScreen(middle) is { } seen && IsInPicture(seen))
                Say($"Offers {label} at {seen.X:0} {seen.Y:0}");
        }
    }

    static bool IsInPicture(Vector3 seen) =>
        seen.X >= 0 && seen.X <= Screen.Width && seen.Y >= 0 && seen.Y <= Screen.Height;

    /// <summary>
    /// Takes a FormattableString so that the numbers aren't formatted before the invariant culture
    /// applies: 0.5 is written "0.50" even where the system uses a comma.
    /// </summary>
    static void Say(FormattableString line) => Log.Info($"[REPORT] {line.ToString(CultureInfo.InvariantCulture)}");
}
