namespace Ulvar;

/// <summary>
/// An object on a timeline: it is there for a span of the time, and meanwhile shows what its curves say. It is a time
/// modifier, so it may run through its curves in its own way.
/// </summary>
public sealed partial class TimelineThread : TimeModifier
{
    public int threadID;
    public TimelineController? controllerObject; // none for the nearest

    TimelineThreadAnimation? record;
    bool isLocalActive; // as the timeline last switched it

    /// <summary>Whether the thread and everything above it was on when the timeline last looked.</summary>
    public bool IsActiveInHierarchy { get; private set; }

    /// <summary>The timeline gives the thread another number if this one is not its own.</summary>
    public int ThreadID
    {
        get => threadID;
        set
        {
            threadID = value;
            record = GetTimelineController()?.ValidateThreadID(ref threadID, this);
        }
    }

    /// <summary>None until the thread has played, or <see cref="GetThreadAnimation"/> has looked for it.</summary>
    public TimelineThreadAnimation? ThreadAnimation => record;

    /// <summary>0 without that record.</summary>
    public float StartTime => record?.startTime ?? 0;

    public float EndTime => record?.endTime ?? 0;

    public TimelineController? GetTimelineController()
    {
        if (controllerObject.Alive())
            return controllerObject;
        record = null;
        return controllerObject = FindController();
    }

    /// <summary>The timeline's record of this thread, which may give the thread a new number.</summary>
    public TimelineThreadAnimation? GetThreadAnimation() =>
        record ??= GetTimelineController()?.ValidateThreadID(ref threadID, this);

    public void SetActive(bool active)
    {
        if (!active)
        {
            reference?.OnDisableReference();
            IsActiveInHierarchy = false;
        }
        SceneObject.Active = active;
        isLocalActive = active;
    }

    /// <summary>Stops what plays on the thread's object; an animator goes back to the start of its state.</summary>
    public void Stop()
    {
        Get<ParticleSystem>()?.Stop();
        Get<AudioSource>()?.Stop();
        Get<Animator>()?.Play(state: 0);
    }

    /// <summary>Shows the thread at a time of the timeline.</summary>
    /// <returns>Whether it is there at that time.</returns>
    internal bool Animate(float timelineTime)
    {
        if (GetTimelineController() is not { } controller || GetThreadAnimation() is not { } record)
            return false;
        var there = record.Contains(timelineTime);
        if (there != isLocalActive)
        {
            if (!controller.AllowsSwitch(record, there))
                return false;
            SetActive(there);
        }
        if (!there)
            return false;
        if (!IsActiveInHierarchy && SceneObject.ActiveInHierarchy)
            Appear(controller);
        if (InheritMethod == InheritMethods.CombineParent)
            SetLocalTime(timelineTime - record.startTime);
        var time = Time;
        foreach (var property in record.animationProperties)
            property.Animate(this, time);
        Drive(time);
        return true;
    }

    void Appear(TimelineController controller)
    {
        IsActiveInHierarchy = true;
        if (InheritMethod == InheritMethods.CombineParent && !ParentTimeModifier.Alive())
            ParentTimeModifier = controller.Modifier;
        FindDriven();
        reference?.OnEnableReferencePlayMode();
    }

    protected override void OnFrame()
    {
        // Most threads are told their time when they are animated.
        if (InheritMethod != InheritMethods.CombineParent || IsDelayed)
            base.OnFrame();
    }

    protected override void OnDisabled()
    {
        // On an object that is off, everything has stopped by itself.
        if (SceneObject.ActiveInHierarchy)
            Stop();
        IsActiveInHierarchy = false;
        // One that only went off with something above it has yet to be switched off at its own end.
        isLocalActive &= SceneObject.Active;
    }

    /// <summary>The nearest timeline above; else one that stands beside something above; else any.</summary>
    TimelineController? FindController()
    {
        var found = Transform.Parent?.SceneObject.GetAbove<TimelineController>(includeInactive: true);
        for (var above = Transform.Parent; found == null && above != null; above = above.Parent)
            found = above.SceneObject.GetBelow<TimelineController>();
        found ??= Find.Active<TimelineController>();
        // One that stands below this thread plays only what is in there.
        return found?.Transform.Parent?.IsBelow(Transform) == true ? null : found;
    }
}
