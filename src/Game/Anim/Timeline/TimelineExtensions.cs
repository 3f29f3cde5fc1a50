using Ulvar;

/// <summary>Information about a timeline's ranges by name.</summary>
public static class TimelineExtensions
{
    const float LastFrame = 1 / 30f;

    /// <summary>Whether the timeline has reached the range's end. False if there is no such range.</summary>
    public static bool RangeComplete(this TimelineController timeline, string rangeID) =>
        timeline.FindRange(rangeID)?.endTime <= timeline.Time;

    /// <summary>In seconds; 0 if there is no such range.</summary>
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
