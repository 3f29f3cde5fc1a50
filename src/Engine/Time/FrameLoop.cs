using System.Diagnostics;

namespace Vaskel;

/// <summary>Steps an engine by the real clock, at the frame rate that the game asks for, until the game quits.</summary>
public static class FrameLoop
{
    public static void Run(Engine engine)
    {
        var clock = Stopwatch.StartNew();
        Time.RealClock = () => clock.Elapsed.TotalSeconds;
        var last = clock.Elapsed;
        while (!engine.QuitRequested)
        {
            var now = clock.Elapsed;
            engine.Step((float)(now - last).TotalSeconds);
            last = now;
            SystemFacts.WatchMemory();
            WaitFor(clock, now + TimeSpan.FromSeconds(1.0 / Math.Max(1, Time.TargetFrameRate)));
        }
    }

    static void WaitFor(Stopwatch clock, TimeSpan moment)
    {
        var left = moment - clock.Elapsed;
        if (left > TimeSpan.Zero)
            SDL.SDL3.SDL_DelayPrecise((ulong)left.TotalNanoseconds);
    }
}
