namespace Ulvar;

public sealed partial class TimelineController
{
    readonly List<TimelineRangeEntry> ranges = [];
    TimelineRange? defaultRange;
    TimelineRangeCallbackData? progress;

    public TimelineRangeEntry? ActiveRange { get; private set; }

    /// <summary>
    /// The range that plays when the timeline is switched on: at first the one that content names, later the last that
    /// followed another. Setting one plays it.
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

    /// <param name="forceUpdate">Shows the first moment before the call returns; inside a callback, before the update that made it returns.</param>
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

    /// <summary>Plays a stretch that no marker names.</summary>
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

    /// <summary>Begins a range as it is. The one that was playing is not reported as complete.</summary>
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

    /// <summary>Makes a stretch that can be played by name.</summary>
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

    /// <summary>Follows a marker that has got another name.</summary>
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
    /// Plays the rest of a range whose end has passed: the game hears all of it before it is complete, and may then go
    /// elsewhere.
    /// </summary>
    /// <param name="sought">Whether the time shown is yet to go where the modifier was sent.</param>
    /// <returns>Whether a callback or a jump changed the time on the way.</returns>
    bool PlayRestOfRange(float time, ref bool sought)
    {
        if (ActiveRange is not { endAction: TimelineRange.EndAction.Continue } range || time < range.endTime)
            return false;
        var last = Limited(range.endTime - LastMoment);
        var moved = MoveTo(last, window: default, sought) || StepThreads(last);
        sought = false;
        return moved;
    }

    /// <summary>Lets the time pause, repeat or play on at the end of the active range.</summary>
    /// <returns>Whether that changed the time.</returns>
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
        // The game hears of progress in every frame, so those calls share their data.
        if (progress?.CallbackType != type || progress.TimelineRange != range.timelineRange)
            progress = new TimelineRangeCallbackData(this, range.timelineRange, type);
        RangeCallback(progress);
    }
}
