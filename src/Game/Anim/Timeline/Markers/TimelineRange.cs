namespace Ulvar;

/// <summary>Makes its thread's span a range of the timeline that can be played by name.</summary>
public sealed class TimelineRange : Component
{
    public enum EndAction
    {
        Continue, // the range is complete, and the timeline plays on
        Pause,
        Loop,
    }

    [Flags]
    public enum RangeFlags
    {
        None = 0,
        RandomStartTime = 1,
    }

    public string? identifier;
    public EndAction endAction = EndAction.Loop;
    public RangeFlags rangeFlags;
    public TimelineRange? endPlayRange; // the range to play when this one is complete

    /// <summary>Names the range after its thread's number.</summary>
    public void AssignUniqueIdentifier()
    {
        if (Get<TimelineThread>() is not { } thread)
            return;
        identifier = $"[rg:{thread.threadID}]";
        thread.GetTimelineController()?.Rename(this);
    }
}
