using System.Diagnostics;

namespace Vaskel;

/// <summary>Steps an engine by the real clock, at the pace of the screen or of the game, until the game quits.</summary>
public static class FrameLoop
{
    static readonly TimeSpan HurriedFrame = TimeSpan.FromMilliseconds(1);
    static readonly TimeSpan BetweenHurriedPictures = TimeSpan.FromMilliseconds(50);

    /// <summary>Without a graphics card, pictures are what a waiting game costs most.</summary>
    static readonly TimeSpan BetweenPicturesInBackground = TimeSpan.FromMilliseconds(250);

    /// <summary>Enough for an alert over a waiting game.</summary>
    static readonly TimeSpan FrameUnderAlert = TimeSpan.FromSeconds(1 / 30.0);

    /// <summary>Enough for a game that nobody plays, and short enough for it to be there when he comes back.</summary>
    static readonly TimeSpan FrameInBackground = TimeSpan.FromSeconds(1 / 10.0);

    /// <summary>How long unfinished things may delay quitting.</summary>
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    static Action? runDueFrame;

    public static void Run(Engine engine)
    {
        var clock = Stopwatch.StartNew();
        Time.RealClock = () => clock.Elapsed.TotalSeconds;
        var (last, lastPicture) = (clock.Elapsed, clock.Elapsed);
        runDueFrame = () =>
        {
            if (clock.Elapsed - last >= FrameTime(engine))
                RunFrame();
        };
        while (!engine.QuitRequested)
            RunFrameInTime();
        var latestEnd = clock.Elapsed + LongestFarewell;
        do RunFrameInTime(); // at least once, so that the game can say farewell
        while (engine.IsUnfinished?.Invoke() == true && clock.Elapsed < latestEnd);
        runDueFrame = null;

        void RunFrameInTime()
        {
            RunFrame();
            WaitFor(clock, last + FrameTime(engine));
        }

        void RunFrame()
        {
            var now = clock.Elapsed;
            var passed = now - last;
            last = now;
            engine.SkipsPicture = now - lastPicture < BetweenPictures(engine);
            engine.Step((float)passed.TotalSeconds);
            if (!engine.SkipsPicture)
                lastPicture = clock.Elapsed;
            SystemFacts.WatchMemory();
        }
    }

    /// <summary>Runs the next frame if it is due, from inside the current one, which the system holds up.</summary>
    internal static void GoOn() => runDueFrame?.Invoke();

    /// <summary>How long a frame lasts at least.</summary>
    public static TimeSpan FrameTime(Engine engine) =>
        engine.Hurries ? HurriedFrame
        : engine.InBackground && !engine.QuitRequested ? FrameInBackground
        : Input.IsWithheld ? FrameUnderAlert
        : Screen.SetsPace ? TimeSpan.Zero
        : TimeSpan.FromSeconds(1.0 / Math.Max(1, Time.TargetFrameRate));

    static TimeSpan BetweenPictures(Engine engine) =>
        engine.Hurries ? BetweenHurriedPictures
        : engine.InBackground ? BetweenPicturesInBackground
        : TimeSpan.Zero;

    static void WaitFor(Stopwatch clock, TimeSpan moment)
    {
        var left = moment - clock.Elapsed;
        if (left > TimeSpan.Zero)
            SDL.SDL3.SDL_DelayPrecise((ulong)left.TotalNanoseconds);
    }
}
