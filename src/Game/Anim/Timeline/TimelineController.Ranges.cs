namespace Ulvar;

public sealed partial class TimelineController
{
    readonly List<TimelineRangeEntry> ranges = [];
    TimelineRange? defaultRange;
    TimelineRangeCallbackData? progress;

    public TimelineRangeEntry? ActiveRange { get; private set; }

    /// <summary>
    /// The range to play when the timeline is switched on: first the one named by content, later the last one that
    /// followed another range. Setting a range also plays it.
    /// </summary>
    public TimelineRange? DefaultRange
    {
        get =>
            defaultRange ??= string.IsNullOrEmpty(defaultRangeIdentifer)
                ? null
                : ranges.Find(range => range.identifier == defaultRangeIdentifer)?.timelineRange;
        set
        {
            defaultRange = value;
            if (value == null)
                defaultRangeIdentifer = null;
            else if (PlayRange(value.identifier ?? ""))
                defaultRangeIdentifer = value.identifier;
        }
    }

    public float DefaultStartTime => DefaultRange is { } range ? GetTimelineRangeEntry(range)?.startTime ?? 0 : 0;

    /// <param name="forceUpdate">Shows the first moment at once; inside a callback, within the running update.</param>
    /// <returns>Whether the timeline has such a range.</returns>
    public bool PlayRange(string identifier, bool forceUpdate = false)
    {
        if (FindRange(identifier) is not { } found)
            return false;
        PlayRange(found, found.endAction, forceUpdate);
        return true;
    }

    public bool PlayRange(string identifier, TimelineRange.EndAction endAction, bool forceUpdate = false)
    {
        if (FindRange(identifier) is not { } found)
            return false;
        PlayRange(found, endAction, forceUpdate);
        return true;
    }

    /// <summary>Plays a part of the timeline that has no marker.</summary>
    public void PlayRange(
        float startTime,
        float endTime,
        TimelineRange.EndAction endAction,
        TimelineRange.RangeFlags rangeFlags = default,
        bool forceUpdate = false
    ) =>
        PlayRange(
            new TimelineRangeEntry("<no name>", startTime, endTime, endAction, rangeFlags),
            endAction,
            forceUpdate
        );

    public void PlayRange(TimelineRangeEntry entry, TimelineRange.EndAction endAction, bool forceUpdate = false) =>
        SetActiveRange(
            entry with
            {
                startTime = float.Max(startTime, entry.startTime),
                endAction = endAction,
            },
            forceUpdate
        );

    /// <summary>Starts a range unchanged. The previous range isn't reported as complete.</summary>
    public void SetActiveRange(TimelineRangeEntry range, bool forceUpdate = false)
    {
        ActiveRange = range;
        SetLocalTime(
            (range.rangeFlags & TimelineRange.RangeFlags.RandomStartTime) == 0
                ? range.startTime
                : GlobalRandom.Range(range.startTime, float.BitDecrement(range.endTime))
        );
        if (forceUpdate)
            UpdateTimeline();
    }

    /// <summary>Adds a range that can be played by name.</summary>
    public void AddRange(
        string identifier,
        float startTime,
        float endTime,
        TimelineRange.EndAction endAction,
        TimelineRange.RangeFlags rangeFlags = default
    )
    {
        BuildCommands();
        ranges.Add(new TimelineRangeEntry(identifier, startTime, endTime, endAction, rangeFlags));
    }

    public void SetActiveRangeEndAction(TimelineRange.EndAction endAction) =>
        ActiveRange = ActiveRange == null ? null : ActiveRange with { endAction = endAction };

    public TimelineRangeEntry? GetTimelineRangeEntry(TimelineRange range) =>
        ranges.Find(entry => entry.timelineRange == range);

    internal TimelineRangeEntry? FindRange(string identifier)
    {
        BuildCommands();
        return ranges.Find(range => range.identifier == identifier);
    }

    /// <summary>Updates the name of a marker's range.</summary>
    internal void Rename(TimelineRange marker)
    {
        var index = ranges.FindIndex(entry => entry.timelineRange == marker);
        if (index >= 0)
            ranges[index] = ranges[index] with { identifier = marker.identifier ?? "" };
    }

    void Register(TimelineRange marker, TimelineThreadAnimation thread) =>
        ranges.Add(
            new TimelineRangeEntry(
                marker.identifier ?? "",
                thread.startTime,
                thread.endTime,
                marker.endAction,
                marker.rangeFlags,
                marker
            )
        );

    /// <summary>
    /// Plays the rest of a range whose end has passed. The game hears all its events before the range is complete, and
    /// may then change the time.
    /// </summary>
    /// <param name="sought">Whether the time shown still has to jump to where the modifier was set.</param>
    /// <returns>Whether a callback or a jump changed the time on the way.</returns>
    bool PlayRestOfRange(float time, ref bool sought)
    {
        if (ActiveRange is not { endAction: not TimelineRange.EndAction.Loop } range || time < range.endTime)
            return false;
        var last = Limited(range.endTime - LastMoment);
        var rests = range.endAction == TimelineRange.EndAction.Pause;
        if (rests && (sought ? Modifier.Sought.Time : shownTime) >= last)
            return false; // there already
        var moved = MoveTo(last, window: default, sought) || StepThreads(last);
        sought = false;
        return moved;
    }

    /// <summary>Makes the time pause, repeat or go on at the end of the active range.</summary>
    /// <returns>Whether this changed the time.</returns>
    bool KeepToRange(ref float time, ref Window window, bool report)
    {
        if (report && ActiveRange != null)
            Report(ActiveRange, TimelineRangeCallbackData.CallbackTypes.OnUpdate);
        if (ActiveRange is not { } range)
            return false;
        if (range.endAction == TimelineRange.EndAction.Continue)
        {
            if (!range.Contains(time))
            {
                CompleteRange();
                PlayFollowing(range);
            }
            return false;
        }
        var mode =
            range.endAction == TimelineRange.EndAction.Loop
                ? TimeModifier.ClampModes.Loop
                : TimeModifier.ClampModes.Clamp;
        var inRange = TimeModifier.DecodeTime(
            range.startTime,
            range.endTime,
            mode,
            time - range.startTime,
            out var passed
        );
        window = new Window(range.startTime, range.endTime, mode, passed);
        var changed = inRange != time || passed != windowsPassed;
        time = inRange;
        return changed;
    }

    void CompleteRange()
    {
        var range = ActiveRange!;
        ActiveRange = null;
        Report(range, TimelineRangeCallbackData.CallbackTypes.OnComplete);
    }

    void PlayFollowing(TimelineRangeEntry range)
    {
        if (range.timelineRange?.endPlayRange is not { } following || GetTimelineRangeEntry(following) is not { } entry)
            return;
        PlayRange(entry, entry.endAction);
        defaultRange = following;
    }

    void Report(TimelineRangeEntry range, TimelineRangeCallbackData.CallbackTypes type)
    {
        if (RangeCallback == null || !range.timelineRange.Alive())
            return;
        // Progress is reported in every frame, so these calls share their data.
        if (progress?.CallbackType != type || progress.TimelineRange != range.timelineRange)
            progress = new TimelineRangeCallbackData(this, range.timelineRange, type);
        RangeCallback(progress);
    }
}
