namespace Ulvar;

/// <summary>
/// Plays an authored timeline: switches its threads on and off, has them animated, and calls the game at their events. It
/// plays from start to end, or one of its named ranges.
/// </summary>
public sealed partial class TimelineController : ScriptComponent, IPoolRecycleable
{
    public enum OnEndActionType
    {
        None, // stays at the last moment
        Destroy,
        Disable,
    }

    /// <summary>What ends at a time is still there this long before it.</summary>
    const float LastMoment = 0.0001f;

    public float startTime;
    public float endTime = 30;
    public string? defaultRangeIdentifer; // the range that plays when the timeline is switched on
    public OnEndActionType onEndAction;
    public int nextFreeThreadID = 1; // numbers below it may have belonged to threads that are gone
    public TimelineThreadAnimation[] threadAnimations = [];

    TimeModifier? modifier;
    int seeksSeen; // of the modifier's

    // Those that are there at the present time. Each time that the timeline is switched on it has a new list.
    List<TimelineThreadAnimation>? playing;
    bool updating;

    /// <summary>Asked before a thread is switched on or off.</summary>
    public Func<TimelineThreadCallbackData, bool>? ThreadCallback { get; set; }

    public Func<TimelineEventCallbackData, TimelineEventCallbackData.ReturnType>? EventCallback { get; set; }

    public Func<TimelineJumpCallbackData, TimelineJumpCallbackData.ReturnType>? JumpCallback { get; set; }

    public Action<TimelineRangeCallbackData>? RangeCallback { get; set; }

    /// <summary>Seconds on the timeline. Setting it leaves the range that plays, unless the time lies in it.</summary>
    public float Time
    {
        get => Modifier.Time;
        set => SetLocalTime(value);
    }

    /// <summary>What the timeline's time runs by.</summary>
    internal TimeModifier Modifier
    {
        get
        {
            if (modifier.Alive())
                return modifier;
            modifier = SceneObject.GetOrAdd<TimeModifier>();
            modifier.clampStartTime = startTime;
            modifier.clampEndTime = endTime;
            return modifier;
        }
    }

    public TimeModifier GetTimeModifierComponent() => Modifier;

    /// <summary>Takes over another timeline's calls for events, jumps and ranges.</summary>
    public void CopyDelegates(TimelineController srcTimelineCtrl)
    {
        EventCallback = srcTimelineCtrl.EventCallback;
        JumpCallback = srcTimelineCtrl.JumpCallback;
        RangeCallback = srcTimelineCtrl.RangeCallback;
    }

    /// <summary>Shows the timeline's present time at once, also while the component is off.</summary>
    public void UpdateTimeline()
    {
        if (updating)
            return; // a callback asks for it; the update that called it will show the new time
        if (playing == null)
            GetReady();
        updating = true;
        try
        {
            if (IsHeld())
                ShowHeldMoment();
            else if (!Modifier.IsDelayed)
                Play();
        }
        finally
        {
            updating = false;
        }
    }

    protected override void OnWake()
    {
        _ = Modifier; // the game looks for it on the object
        SwitchThreadsOff();
    }

    protected override void OnEnabled() => GetReady();

    protected override void OnFrame() => UpdateTimeline();

    protected override void OnDisabled()
    {
        var threads = playing!;
        ActiveRange = null;
        playing = null;
        foreach (var thread in threads)
        {
            if (thread.threadComponent.Alive())
                thread.threadComponent.SetActive(false);
        }
    }

    public void PoolObject_Warmup() { }

    public void PoolObject_Start() { }

    /// <summary>The next use of the object starts like the first.</summary>
    public void PoolObject_OnDestroy()
    {
        StopHolding();
        ThreadCallback = null;
        EventCallback = null;
        JumpCallback = null;
        RangeCallback = null;
        defaultRange = null;
        commands = null;
        ranges.Clear();
        jumps.Clear();
    }

    void GetReady()
    {
        BuildCommands();
        SwitchThreadsOff();
        playing = new List<TimelineThreadAnimation>(threadAnimations.Length);
        shownTime = NothingShown;
        windowsPassed = 0;
        if (Modifier.HasRunSince)
            seeksSeen = Modifier.Seeks; // what came up meanwhile is over
        if (ActiveRange == null && DefaultRange is { } range && GetTimelineRangeEntry(range) is { } entry)
            PlayRange(entry, entry.endAction);
    }

    void SwitchThreadsOff()
    {
        foreach (var thread in threadAnimations)
        {
            thread.plays = false;
            if (thread.threadComponent is { SceneObject.Active: true } component)
                component.SetActive(false);
        }
    }
}
