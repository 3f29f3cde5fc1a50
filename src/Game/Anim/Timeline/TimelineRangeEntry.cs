namespace Ulvar;

/// <summary>A part of a timeline that can be played or is playing.</summary>
/// <param name="timelineRange">
/// The marker that names it; null for a range made from times, which isn't reported.
/// </param>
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
