using Ulvar;

namespace Vaskel.Content;

/// <summary>What stands on a timeline; see <see cref="Build.Timeline"/>.</summary>
public static class Timeline
{
    /// <summary>Switches a child of the object on for a span of the timeline, and can animate it meanwhile.</summary>
    /// <param name="path">The child's name, or a path such as "Gate/Leaf".</param>
    public static TimelineTrack Track(string path, float from = 0, float to = float.MaxValue) => new(path, from, to);

    /// <summary>A stretch that the game plays by its name.</summary>
    /// <param name="then">The range that follows when this one has played on past its end.</param>
    public static TimelinePart Range(
        string name,
        float from,
        float to,
        TimelineRange.EndAction atEnd = TimelineRange.EndAction.Continue,
        string? then = null
    ) => new RangePart(name, from, to, atEnd, then);

    /// <summary>
    /// Calls the game when the time gets there. The game knows the event by its name. One at the very end of a range or of
    /// the timeline would never be reached, and is refused.
    /// </summary>
    public static TimelinePart Event(string name, float at) =>
        new EventPart(name, at, TimelineEvent.EventTypesMask.OnStartTime);

    /// <summary>An <see cref="Event"/> for code that listens for a thread being switched on.</summary>
    public static TimelinePart EnableEvent(string name, float at) =>
        new EventPart(name, at, TimelineEvent.EventTypesMask.OnThreadEnable);

    /// <summary>Posts a sound. The timeline's events go to their own handler then, not to the game's code.</summary>
    public static TimelinePart Sound(string sound, float at) => new SoundPart(sound, at);

    /// <summary>Plays a stretch again so many times before the timeline goes on.</summary>
    public static TimelinePart Repeat(float from, float to, int times) =>
        new JumpPart(from, to, TimelineJump.JumpType.Backward, times);

    /// <summary>Leaves a stretch out, unless the game decides otherwise.</summary>
    public static TimelinePart Skip(float from, float to) => new JumpPart(from, to, TimelineJump.JumpType.Forward, -1);

    internal static TimelineController AddTo(SceneObject item, float seconds, string? plays, TimelinePart[] parts)
    {
        var timeline = item.Add<TimelineController>();
        timeline.endTime = seconds;
        timeline.defaultRangeIdentifer = plays;
        foreach (var part in parts)
            part.AddTo(timeline);
        foreach (var part in parts)
            part.Link(timeline);
        return timeline;
    }
}
