using System.Diagnostics;

namespace Vaskel;

/// <summary>Steps an engine by the real clock, at the frame rate that the game asks for, until the game quits.</summary>
public static class FrameLoop
{
    static readonly TimeSpan HurriedFrame = TimeSpan.FromMilliseconds(1);
    static readonly TimeSpan BetweenHurriedPictures = TimeSpan.FromMilliseconds(50);

    public static void Run(Engine engine)
    {
        var clock = Stopwatch.StartNew();
        Time.RealClock = () => clock.Elapsed.TotalSeconds;
        var (last, lastPicture) = (clock.Elapsed, clock.Elapsed);
        while (!engine.QuitRequested)
        {
            var now = clock.Elapsed;
            engine.SkipsPicture = engine.Hurries && now - lastPicture < BetweenHurriedPictures;
            engine.Step((float)(now - last).TotalSeconds);
            last = now;
            if (!engine.SkipsPicture)
                lastPicture = clock.Elapsed;
            SystemFacts.WatchMemory();
            var frame = engine.Hurries ? HurriedFrame : TimeSpan.FromSeconds(1.0 / Math.Max(1, Time.TargetFrameRate));
            WaitFor(clock, now + frame);
        }
    }

    static void WaitFor(Stopwatch clock, TimeSpan moment)
    {
        var left = moment - clock.Elapsed;
        if (left > TimeSpan.Zero)
            SDL.SDL3.SDL_DelayPrecise((ulong)left.TotalNanoseconds);
    }
}
