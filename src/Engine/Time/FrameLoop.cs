using System.Diagnostics;

namespace Vaskel;

/// <summary>Steps an engine by the real clock, at the frame rate that the game asks for, until the game quits.</summary>
public static class FrameLoop
{
    static readonly TimeSpan HurriedFrame = TimeSpan.FromMilliseconds(1);
    static readonly TimeSpan BetweenHurriedPictures = TimeSpan.FromMilliseconds(50);

    /// <summary>Enough for an alert over a waiting game.</summary>
    const int FramesUnderAlert = 30;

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
        while (engine.IsUnfinished?.Invoke() == true && clock.Elapsed < latestEnd)
            RunFrameInTime();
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
            engine.SkipsPicture = engine.Hurries && now - lastPicture < BetweenHurriedPictures;
            engine.Step((float)passed.TotalSeconds);
            if (!engine.SkipsPicture)
                lastPicture = clock.Elapsed;
            SystemFacts.WatchMemory();
        }
    }

    /// <summary>Runs the next frame if it is due, from inside the current one, which the system holds up.</summary>
    internal static void GoOn() => runDueFrame?.Invoke();

    static TimeSpan FrameTime(Engine engine)
    {
        var rate = Input.IsWithheld ? Math.Min(FramesUnderAlert, Time.TargetFrameRate) : Time.TargetFrameRate;
        return engine.Hurries ? HurriedFrame : TimeSpan.FromSeconds(1.0 / Math.Max(1, rate));
    }

    static void WaitFor(Stopwatch clock, TimeSpan moment)
    {
        var left = moment - clock.Elapsed;
        if (left > TimeSpan.Zero)
            SDL.SDL3.SDL_DelayPrecise((ulong)left.TotalNanoseconds);
    }
}
