using Ulvar;

namespace Vaskel.Content;

/// <summary>The parts of a timeline; see <see cref="Build.Timeline"/>.</summary>
public static class Timeline
{
    /// <summary>Switches a child of the object on for a span of the timeline, and can animate it meanwhile.</summary>
    /// <param name="path">The child's name, or a path such as "Gate/Leaf".</param>
    public static TimelineTrack Track(string path, float from = 0, float to = float.MaxValue) => new(path, from, to);

    /// <summary>A stretch that the game can play by its name.</summary>
    /// <param name="then">The range that follows when this one has ended.</param>
    public static TimelinePart Range(
        string name,
        float from,
        float to,
        TimelineRange.EndAction atEnd = TimelineRange.EndAction.Continue,
        string? then = null
    ) => new RangePart(name, from, to, atEnd, then);

    /// <summary>
    /// Calls the game at this time. The game knows the event by its name. An event at the very end of a range or of the
    /// timeline would never be reached, and is refused.
    /// </summary>
    public static TimelinePart Event(string name, float at) =>
        new EventPart(name, at, TimelineEvent.EventTypesMask.OnStartTime);

    /// <summary>An <see cref="Event"/> for code that waits for a thread to be switched on.</summary>
    public static TimelinePart EnableEvent(string name, float at) =>
        new EventPart(name, at, TimelineEvent.EventTypesMask.OnThreadEnable);

    /// <summary>Posts a sound. The timeline's events then go to their own handler, not to the game's code.</summary>
    public static TimelinePart Sound(string sound, float at) => new SoundPart(sound, at);

    /// <summary>Repeats a stretch a number of times before the timeline goes on.</summary>
    public static TimelinePart Repeat(float from, float to, int times) =>
        new JumpPart(from, to, TimelineJump.JumpType.Backward, times);

    /// <summary>Skips a stretch, unless the game decides otherwise.</summary>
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
