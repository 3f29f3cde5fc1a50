namespace Vaskel;

/// <summary>The engine's clock. Scaled times slow down and stop with <see cref="Scale"/>; others don't.</summary>
public static class Time
{
    /// <summary>The shortest fixed step that the engine accepts.</summary>
    public const float ShortestFixedStep = 0.002f;

    static float fixedStep = 0.02f;
    static double levelLoadedAt;

    /// <summary>Scaled seconds that this frame covers.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>The scaled frame time, averaged over the last frames.</summary>
    public static float SmoothedDelta { get; private set; }

    /// <summary>Scaled seconds since the engine started.</summary>
    public static float Now => (float)PreciseNow;

    internal static double PreciseNow { get; private set; }

    public static float UnscaledNow => (float)PreciseUnscaledNow;

    public static double PreciseUnscaledNow { get; private set; }

    /// <summary>Real seconds since the engine started. With a window, this advances within a frame too.</summary>
    public static double RealSinceStart => RealClock?.Invoke() ?? PreciseUnscaledNow;

    public static float SinceLevelLoaded => (float)(PreciseNow - levelLoadedAt);

    public static int FrameCount { get; private set; }

    public static float Scale { get; set; } = 1;

    public static float FixedStep
    {
        get => fixedStep;
        set => fixedStep = value > ShortestFixedStep ? value : ShortestFixedStep;
    }

    /// <summary>
    /// How much of the next fixed step has passed. Things moved in fixed steps are drawn that far on.
    /// </summary>
    internal static float ShareOfFixedStep { get; set; }

    /// <summary>Longer frames count as this long.</summary>
    public static float LargestFrame { get; set; } = 1 / 3f;

    /// <summary>Frames a second, where the screen doesn't set the pace.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Set by whoever runs the engine in real time. Without it, real time is the sum of the steps.</summary>
    public static Func<double>? RealClock { get; set; }

    internal static void Advance(float seconds)
    {
        UnscaledDelta = Math.Clamp(seconds, 0, LargestFrame);
        Delta = UnscaledDelta * Math.Max(0, Scale);
        SmoothedDelta = FrameCount == 0 ? Delta : SmoothedDelta + (Delta - SmoothedDelta) * 0.2f;
        PreciseNow += Delta;
        PreciseUnscaledNow += UnscaledDelta;
        FrameCount++;
    }

    internal static void LevelLoaded() => levelLoadedAt = PreciseNow;

    internal static void Reset()
    {
        Delta = UnscaledDelta = SmoothedDelta = 0;
        PreciseNow = PreciseUnscaledNow = levelLoadedAt = 0;
        FrameCount = 0;
        ShareOfFixedStep = 0;
        Scale = 1;
        FixedStep = 0.02f;
        LargestFrame = 1 / 3f;
        TargetFrameRate = 60;
        RealClock = null;
    }
}
