namespace Ulvar;

/// <summary>
/// An object on a timeline: it is present for a span of the time, and animated by its curves. As a time modifier, it
/// can run through its curves in its own way.
/// </summary>
public sealed partial class TimelineThread : TimeModifier
{
    public int threadID;
    public TimelineController? controllerObject; // null for the nearest timeline

    TimelineThreadAnimation? record;
    bool isLocalActive; // as last set by the timeline

    /// <summary>Whether the thread and everything above it were active when the timeline last checked.</summary>
    public bool IsActiveInHierarchy { get; private set; }

    /// <summary>If this number isn't the thread's own, the timeline gives it another.</summary>
    public int ThreadID
    {
        get => threadID;
        set
        {
            threadID = value;
            record = GetTimelineController()?.ValidateThreadID(ref threadID, this);
        }
    }

    /// <summary>Null until the thread has played or <see cref="GetThreadAnimation"/> has been called.</summary>
    public TimelineThreadAnimation? ThreadAnimation => record;

    /// <summary>0 without a <see cref="ThreadAnimation"/>.</summary>
    public float StartTime => record?.startTime ?? 0;

    public float EndTime => record?.endTime ?? 0;

    public TimelineController? GetTimelineController()
    {
        if (controllerObject.Alive())
            return controllerObject;
        record = null;
        return controllerObject = FindController();
    }

    /// <summary>The timeline's record of this thread. Looking for it may give the thread a new number.</summary>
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

    /// <summary>Stops what plays on the thread's object. An animator returns to the start of its state.</summary>
    public void Stop()
    {
        Get<ParticleSystem>()?.Stop();
        Get<AudioSource>()?.Stop();
        Get<Animator>()?.Play(state: 0);
    }

    /// <summary>Shows the thread as it is at a time on the timeline.</summary>
    /// <returns>Whether the thread is present at that time.</returns>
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
        // Most threads are given their time when they are animated.
        if (InheritMethod != InheritMethods.CombineParent || IsDelayed)
            base.OnFrame();
    }

    protected override void OnDisabled()
    {
        // On an inactive object, everything has already stopped.
        if (SceneObject.ActiveInHierarchy)
            Stop();
        IsActiveInHierarchy = false;
        // A thread that is only inactive because of its parent still has to be switched off at its own end.
        isLocalActive &= SceneObject.Active;
    }

    /// <summary>The nearest timeline above, or one beside a parent, or any timeline.</summary>
    TimelineController? FindController()
    {
        var found = Transform.Parent?.SceneObject.GetAbove<TimelineController>(includeInactive: true);
        for (var above = Transform.Parent; found == null && above != null; above = above.Parent)
            found = above.SceneObject.GetBelow<TimelineController>();
        found ??= Find.Active<TimelineController>();
        // A timeline below this thread only plays what is in there.
        return found?.Transform.Parent?.IsBelow(Transform) == true ? null : found;
    }
}
