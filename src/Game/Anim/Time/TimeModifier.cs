/// <summary>
/// The time of an object and everything below it. It comes from the nearest modifier above, and can start late, run at
/// another rate, and stop, repeat or turn back at the ends of a window.
/// </summary>
public partial class TimeModifier : ScriptComponent, ITimeModifier, IPoolRecycleable
{
    public enum DeltaTimeModes
    {
        Default, // the game's speed counts
        Realtime,
        Clamp, // a very long frame counts as a shorter one
    }

    public enum ClampModes
    {
        Linear,
        Clamp,
        Loop,
        PingPong,
    }

    public enum InheritMethods
    {
        CombineParent, // runs at its own rate on the time from above
        FromParent, // takes over the time from above
        Local, // runs on the clock alone
        Managed, // moves only when it is set
    }

    public DeltaTimeModes deltaTimeMode;
    public float clampStartTime; // also what is shown when no time has run
    public float clampEndTime = 1;

    const int Never = -1;

    TimeModifier? parent;
    float randomScale;
    float waited; // seconds of the delay that are over
    float localTime,
        time,
        deltaTime;
    int increments;
    int frame = Never; // the one that the values are for
    bool rests; // the next step on the clock alone adds nothing

    /// <summary>Seconds for which the time is held from now on; a negative number asks for a random delay of up to that length.</summary>
    [Authored("startDelay")]
    public float startDelay
    {
        get;
        set => (field, waited) = (value, 0);
    }

    public float LocalTime
    {
        get
        {
            CalculateValues();
            return localTime;
        }
    }

    public float DeltaTime
    {
        get
        {
            CalculateValues();
            return deltaTime;
        }
    }

    public float Time
    {
        get
        {
            CalculateValues();
            return time;
        }
    }

    /// <summary>How often the window has been passed, when it repeats or turns back.</summary>
    public int Increments
    {
        get
        {
            CalculateValues();
            return increments;
        }
    }

    /// <summary>The rate at which the time runs; 0 stops it.</summary>
    [Authored("timeScale")]
    public float TimeScale { get; set; } = 1;

    /// <summary>Up to so much is added to the rate. Each new value draws anew.</summary>
    [Authored("timeScaleRandom")]
    public float TimeScaleRandom
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            randomScale = GlobalRandom.Value * value;
        }
    }

    /// <summary>The rate with its random part.</summary>
    public float InternalTimeScale => TimeScale + randomScale;

    [Authored("clampMode")]
    public ClampModes ClampMode { get; set; }

    [Authored("inheritMethod")]
    public InheritMethods InheritMethod { get; set; }

    /// <summary>Runs on real time, or else at the game's speed again.</summary>
    public bool EnableRealtimeUpdate
    {
        set
        {
            deltaTimeMode = value ? DeltaTimeModes.Realtime : DeltaTimeModes.Default;
            if (!value)
                return;
            InheritMethod = InheritMethods.Local;
            parent = null;
        }
    }

    /// <summary>Where the time comes from; found by itself, unless it does not stand above this one.</summary>
    internal TimeModifier? ParentTimeModifier
    {
        get => parent;
        set => parent = value;
    }

    /// <summary>Whether the time has yet to start.</summary>
    internal bool IsDelayed => waited < startDelay;

    /// <summary>Counts the calls of <see cref="SetLocalTime"/>, so that who plays by this time notices them.</summary>
    internal int Seeks { get; private set; }

    /// <summary>Where the last of these calls went to.</summary>
    internal (float Time, int Increments) Sought { get; private set; }

    /// <summary>Whether time has run since that call, as far as anybody looked.</summary>
    internal bool HasRunSince => time != Sought.Time;

    /// <summary>The modifier that governs an object: its own, or the nearest above it, or the root.</summary>
    public static ITimeModifier GetTimeModifier(SceneObject go) => FindFor(go) ?? (ITimeModifier)new TimeModifierRoot();

    internal static TimeModifier? FindFor(SceneObject go) =>
        go.GetAbove<TimeModifier>(includeInactive: true) ?? TimeManager.RootTimeModifier();
}
