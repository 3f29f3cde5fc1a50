using Ulvar;

/// <summary>Answers questions about the ranges of a timeline by their names.</summary>
public static class TimelineExtensions
{
    const float LastFrame = 1 / 30f;

    /// <summary>Whether the timeline has reached the range's end; false when it has no such range.</summary>
    public static bool RangeComplete(this TimelineController timeline, string rangeID) =>
        timeline.FindRange(rangeID)?.endTime <= timeline.Time;

    /// <summary>In seconds; 0 when there is no such range.</summary>
    public static float RangeLength(this TimelineController timeline, string rangeID) =>
        timeline.FindRange(rangeID) is { } range ? range.endTime - range.startTime : 0;

    /// <summary>Plays the last moment of the range.</summary>
    public static void SetToEndOfRange(this TimelineController timeline, string rangeID)
    {
        if (timeline.FindRange(rangeID) is not { } range)
            return;
        timeline.PlayRange(rangeID);
        timeline.Time = range.endTime - LastFrame;
    }
}
