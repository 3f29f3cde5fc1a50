namespace Ulvar;

/// <summary>
/// Plays an authored timeline: switches its threads on and off, animates them, and informs the game of their events. It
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

    /// <summary>Things that end at a time are still shown this long before it.</summary>
    const float LastMoment = 0.0001f;

    public float startTime;
    public float endTime = 30;
    public string? defaultRangeIdentifer; // the range that plays when the timeline is switched on
    public OnEndActionType onEndAction;
    public int nextFreeThreadID = 1; // lower numbers may have belonged to deleted threads
    public TimelineThreadAnimation[] threadAnimations = [];

    TimeModifier? modifier;
    int seeksSeen; // the modifier's Seeks when last checked

    // The threads present at the current time. Each time that the timeline is switched on, it gets a new list.
    List<TimelineThreadAnimation>? playing;
    bool updating;

    /// <summary>Called before a thread is switched on or off. False prevents it.</summary>
    public Func<TimelineThreadCallbackData, bool>? ThreadCallback { get; set; }

    public Func<TimelineEventCallbackData, TimelineEventCallbackData.ReturnType>? EventCallback { get; set; }

    public Func<TimelineJumpCallbackData, TimelineJumpCallbackData.ReturnType>? JumpCallback { get; set; }

    public Action<TimelineRangeCallbackData>? RangeCallback { get; set; }

    /// <summary>Seconds on the timeline. Setting a time outside the playing range ends the range.</summary>
    public float Time
    {
        get => Modifier.Time;
        set => SetLocalTime(value);
    }

    /// <summary>The modifier that provides the timeline's time.</summary>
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

    /// <summary>Copies another timeline's callbacks for events, jumps and ranges.</summary>
    public void CopyDelegates(TimelineController srcTimelineCtrl)
    {
        EventCallback = srcTimelineCtrl.EventCallback;
        JumpCallback = srcTimelineCtrl.JumpCallback;
        RangeCallback = srcTimelineCtrl.RangeCallback;
    }

    /// <summary>Shows the timeline's current time at once, even if the component is disabled.</summary>
    public void UpdateTimeline()
    {
        if (updating)
            return; // called from a callback: the running update will show the new time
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
        _ = Modifier; // the game expects it on the object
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

    /// <summary>Makes the object's next use start like the first.</summary>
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
            seeksSeen = Modifier.Seeks; // calls made while it was off no longer matter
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
