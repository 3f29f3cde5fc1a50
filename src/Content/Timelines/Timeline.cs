using Ulvar;

namespace Vaskel.Content;

/// <summary>Builds timelines from their parts. All times are seconds from the timeline's start.</summary>
public static class Timeline
{
    /// <summary>
    /// Makes an object that plays the parts. What its tracks show goes below it, unless it already stands below another
    /// object.
    /// </summary>
    /// <param name="plays">The range that begins when the object is switched on; none to play from start to end.</param>
    public static SceneObject Build(string name, float seconds, string? plays, params ReadOnlySpan<TimelinePart> parts)
    {
        var item = new SceneObject(name) { Active = false }; // it must not begin before it is complete
        var timeline = item.Add<TimelineController>();
        timeline.endTime = seconds;
        timeline.defaultRangeIdentifer = plays;
        foreach (var part in parts)
            part.AddTo(timeline);
        foreach (var part in parts)
            part.Link(timeline);
        item.Active = true;
        return item;
    }

    public static SceneObject Build(string name, float seconds, params ReadOnlySpan<TimelinePart> parts) =>
        Build(name, seconds, plays: null, parts);

    /// <summary>Switches an object on for a span of the timeline, and can animate it meanwhile.</summary>
    public static TimelineTrack Track(SceneObject item, float from = 0, float to = float.MaxValue) =>
        new(item, from, to);

    /// <summary>A stretch that the game plays by its name.</summary>
    /// <param name="then">The range that follows when this one has played on past its end.</param>
    public static TimelinePart Range(
        string name,
        float from,
        float to,
        TimelineRange.EndAction atEnd = TimelineRange.EndAction.Continue,
        string? then = null
    ) => new RangePart(name, from, to, atEnd, then);

    /// <summary>Calls the game when the time gets there. The game knows the event by its name.</summary>
    public static TimelinePart Event(string name, float at) => new EventPart(name, at);

    /// <summary>Plays a stretch again so many times before the timeline goes on.</summary>
    public static TimelinePart Repeat(float from, float to, int times) =>
        new JumpPart(from, to, TimelineJump.JumpType.Backward, times);

    /// <summary>Leaves a stretch out, unless the game decides otherwise.</summary>
    public static TimelinePart Skip(float from, float to) => new JumpPart(from, to, TimelineJump.JumpType.Forward, -1);
}
