namespace Ulvar;

/// <summary>A stretch of a timeline that can be played, or is being played.</summary>
/// <param name="timelineRange">The marker that names it; none for a range made from times, which reports nothing.</param>
public sealed record TimelineRangeEntry(
    string identifier,
    float startTime,
    float endTime,
    TimelineRange.EndAction endAction,
    TimelineRange.RangeFlags rangeFlags = default,
    TimelineRange? timelineRange = null
)
{
    internal bool Contains(float time) => startTime <= time && time < endTime;
}
