namespace Ulvar;

public sealed partial class TimelineController
{
    readonly List<TimelineRangeEntry> ranges = [];
    string? followingRange; // the last that followed another; it plays when the timeline is switched on again
    TimelineRangeCallbackData? progress;

    public TimelineRangeEntry? ActiveRange { get; private set; }

    /// <param name="forceUpdate">Shows the first moment before the call returns.</param>
    /// <returns>Whether the timeline has such a range.</returns>
    public bool PlayRange(string identifier, bool forceUpdate = false)
    {
        if (FindRange(identifier) is not { } found)
            return false;
        Play(found, forceUpdate);
        return true;
    }

    public bool PlayRange(string identifier, TimelineRange.EndAction endAction, bool forceUpdate = false)
    {
        if (FindRange(identifier) is not { } found)
            return false;
        Play(found with { endAction = endAction }, forceUpdate);
        return true;
    }

    /// <summary>Plays a stretch that no marker names.</summary>
    public void PlayRange(
        float startTime,
        float endTime,
        TimelineRange.EndAction endAction,
        TimelineRange.RangeFlags rangeFlags = default,
        bool forceUpdate = false
    ) => Play(new TimelineRangeEntry("<no name>", startTime, endTime, endAction, rangeFlags), forceUpdate);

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

    internal TimelineRangeEntry? FindRange(string identifier)
    {
        BuildCommands();
        return ranges.Find(range => range.identifier == identifier);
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

    void Play(TimelineRangeEntry range, bool forceUpdate)
    {
        range = range with { startTime = float.Max(startTime, range.startTime) };
        ActiveRange = range;
        SetLocalTime(
            (range.rangeFlags & TimelineRange.RangeFlags.RandomStartTime) == 0
                ? range.startTime
                : GlobalRandom.Range(range.startTime, float.BitDecrement(range.endTime))
        );
        if (forceUpdate)
            UpdateTimeline();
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
        // The game may have started another range when it heard that this one is complete.
        if (ActiveRange != null || range.timelineRange?.endPlayRange is not { } following)
            return;
        if (ranges.Find(entry => entry.timelineRange == following) is not { } entry)
            return;
        Play(entry, forceUpdate: false);
        followingRange = entry.identifier;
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
