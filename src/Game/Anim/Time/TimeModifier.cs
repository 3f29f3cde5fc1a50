/// <summary>
/// The time of an object and everything below it. It comes from the nearest modifier above, and can start late, run at
/// a different rate, and stop, repeat or turn back at the ends of a window.
/// </summary>
public partial class TimeModifier : ScriptComponent, ITimeModifier, IPoolRecycleable
{
    public enum DeltaTimeModes
    {
        Default, // depends on the game's speed
        Realtime,
        Clamp, // limits the length of a very long frame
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
        FromParent, // uses the time from above
        Local, // only depends on the clock
        Managed, // only moves when it is set
    }

    public DeltaTimeModes deltaTimeMode;
    public float clampStartTime; // also shown before any time has passed
    public float clampEndTime = 1;

    const int Never = -1;

    TimeModifier? parent;
    float randomScale;
    float waited; // seconds of the delay that have passed
    float localTime,
        time,
        deltaTime;
    int increments;
    int frame = Never; // the frame that the values are for
    bool rests; // the next step on the clock adds nothing

    /// <summary>Seconds for which the time is held from now on; negative for a random delay of up to that.</summary>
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

    /// <summary>How often the window has been passed, if it repeats or turns back.</summary>
    public int Increments
    {
        get
        {
            CalculateValues();
            return increments;
        }
    }

    /// <summary>The rate of the time; 0 stops it.</summary>
    [Authored("timeScale")]
    public float TimeScale { get; set; } = 1;

    /// <summary>A random amount up to this is added to the rate. It is drawn again when this changes.</summary>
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

    /// <summary>The rate including its random part.</summary>
    public float InternalTimeScale => TimeScale + randomScale;

    [Authored("clampMode")]
    public ClampModes ClampMode { get; set; }

    [Authored("inheritMethod")]
    public InheritMethods InheritMethod { get; set; }

    /// <summary>Switches to real time, or back to the game's speed.</summary>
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

    /// <summary>The modifier that the time comes from. It is found automatically if it is above this one.</summary>
    internal TimeModifier? ParentTimeModifier
    {
        get => parent;
        set => parent = value;
    }

    /// <summary>Whether the time has yet to start.</summary>
    internal bool IsDelayed => waited < startDelay;

    /// <summary>Counts the calls of <see cref="SetLocalTime"/>, so that others can notice them.</summary>
    internal int Seeks { get; private set; }

    /// <summary>Where the last call of <see cref="SetLocalTime"/> led.</summary>
    internal (float Time, int Increments) Sought { get; private set; }

    /// <summary>Whether time has passed since the last <see cref="SetLocalTime"/>, as far as anybody knows.</summary>
    internal bool HasRunSince => time != Sought.Time;

    /// <summary>The modifier for an object: its own, the nearest one above it, or the root.</summary>
    public static ITimeModifier GetTimeModifier(SceneObject go) => FindFor(go) ?? (ITimeModifier)new TimeModifierRoot();

    internal static TimeModifier? FindFor(SceneObject go) =>
        go.GetAbove<TimeModifier>(includeInactive: true) ?? TimeManager.RootTimeModifier();
}
