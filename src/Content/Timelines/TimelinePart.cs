/*
 * Turns ranges, events, sounds and jumps into threads of a timeline controller. Timeline.AddTo
 * sets the controller's end time, calls AddTo on each part and only then Link on each, so a part
 * can refer to one that stands later in the list. AddTo makes a child object with a thread and a
 * marker, and appends a record to threadAnimations. Link reads those children and records to join
 * ranges and to check events.
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>Something with a place on a timeline.</summary>
public abstract class TimelinePart
{
    /// <summary>
    /// Other parts may not be there yet, so whatever depends on them belongs in Link.
    /// </summary>
    internal abstract void AddTo(TimelineController timeline);

    /// <summary>Finds the other parts that this one names.</summary>
    internal virtual void Link(TimelineController timeline) { }

    /// <summary>
    /// Needs the controller's endTime, to which a later end is cut: on a timeline of 3 s, a thread
    /// from 1 to 5 ends at 3.
    /// </summary>
    private protected static TimelineThreadAnimation AddThread(
        TimelineController timeline,
        SceneObject item,
        float from,
        float to
    )
    {
        var thread = item.Add<TimelineThread>();
        thread.controllerObject = timeline;
        // Numbers start at 1 and stay unique because each call appends exactly one record.
        thread.threadID = timeline.threadAnimations.Length + 1;
        var record = new TimelineThreadAnimation
        {
            threadComponent = thread,
            threadID = thread.threadID,
            startTime = from,
            endTime = float.Min(to, timeline.endTime),
        };
        // The new record must come last: EventPart and SoundPart fetch it with [^1] right after
        // adding.
        timeline.threadAnimations = [.. timeline.threadAnimations, record];
        return record;
    }

    /// <summary>Makes a value of any component follow curves, one for each of its numbers, all the time.</summary>
    private protected static void Animate(
        TimelineController timeline,
        Component owner,
        string member,
        IEnumerable<KeyframeCurve> curves
    )
    {
        // The thread sits on a child of its own that lasts the whole timeline; only propertyObject
        // leads to the component that changes.
        var carrier = new SceneObject($"{member} of {owner.Name}", Engine.Current.Scenes.Templates);
        carrier.Transform.SetParent(timeline.Transform, keepWorldPose: false);
        AddThread(timeline, carrier, 0, timeline.endTime).animationProperties =
        [
            new TimelineAnimationProperty
            {
                propertyObject = owner,
                propertyName = member,
                curves = [.. curves.Select(curve => new TimelineAnimationCurve { curve = curve })],
            },
        ];
    }

    /// <summary>Adds an empty child that carries a marker.</summary>
    private protected static T AddMarker<T>(TimelineController timeline, string name, float from, float to)
        where T : Component, new()
    {
        // RangePart finds its marker again by this child's name.
        var item = new SceneObject(name, Engine.Current.Scenes.Templates);
        item.Transform.SetParent(timeline.Transform, keepWorldPose: false);
        AddThread(timeline, item, from, to);
        return item.Add<T>();
    }
}

sealed class RangePart(string name, float from, float to, TimelineRange.EndAction atEnd, string? then) : TimelinePart
{
    internal override void AddTo(TimelineController timeline)
    {
        var marker = AddMarker<TimelineRange>(timeline, name, from, to);
        marker.identifier = name;
        marker.endAction = atEnd;
    }

    internal override void Link(TimelineController timeline)
    {
        if (then != null)
            Find(timeline, name).endPlayRange = Find(timeline, then);
    }

    /// <summary>
    /// Fails both when no child has the name and when the child found is no range.
    /// </summary>
    static TimelineRange Find(TimelineController timeline, string name) =>
        timeline.Transform.Find(name)?.Get<TimelineRange>()
        ?? throw new ArgumentException($"The timeline of {timeline.Name} has no range {name}");
}

sealed class EventPart(string name, float at, TimelineEvent.EventTypesMask kind) : TimelinePart
{
    // A timeline skips events at exactly the time that it jumps to; a moment later it meets them while playing.
    const float Moment = 0.002f;

    TimelineThreadAnimation? thread;

    /// <summary>
    /// An event at 1 s gets a thread from 1.002 to 1.004.
    /// </summary>
    float Start => at + Moment;

    internal override void AddTo(TimelineController timeline)
    {
        var marker = AddMarker<TimelineEvent>(timeline, name, Start, Start + Moment);
        // Kept because Link may still move its end.
        thread = timeline.threadAnimations[^1];
        marker.eventType = kind;
        marker.eventDataComponentType = nameof(TimelineEventData);
        marker.SceneObject.Add<TimelineEventData>().eventID = name;
    }

    internal override void Link(TimelineController timeline)
    {
        var ranges = Ranges(timeline).ToList();
        // With a range from 1 to 3, an event at 3 would start at 3.002, just past the end, and is
        // refused. If another range runs from 3 to 5, that one contains 3.002 and the event
        // stands. An event far from any range passes too, as long as it starts before the timeline
        // ends.
        var isJustPast = ranges.Exists(range => range.endTime >= at && range.endTime <= Start);
        var around = ranges.FindAll(range => range.startTime < Start && Start < range.endTime);
        if (at < 0 || Start >= timeline.endTime || (isJustPast && around.Count == 0))
            throw new ArgumentException(
                $"The timeline of {timeline.Name} would never reach its event {name} at {at} s"
            );
        // A thread is switched on only if a frame ends within it, so this one lasts as long as its range.
        if (kind == TimelineEvent.EventTypesMask.OnThreadEnable)
            thread!.endTime = around.Select(range => range.endTime).DefaultIfEmpty(timeline.endTime).Min();
    }

    /// <summary>
    /// Complete only once every part has been added, which is why Link asks and AddTo doesn't.
    /// </summary>
    static IEnumerable<TimelineThreadAnimation> Ranges(TimelineController timeline) =>
        timeline.threadAnimations.Where(thread => thread.threadComponent!.Get<TimelineRange>() != null);
}

sealed class SoundPart(string sound, float at) : TimelinePart
{
    /// <summary>
    /// Does the timing and the checks, so both AddTo and Link have to be passed on to it.
    /// </summary>
    readonly EventPart cue = new(sound, at, TimelineEvent.EventTypesMask.OnStartTime);

    internal override void AddTo(TimelineController timeline)
    {
        cue.AddTo(timeline);
        timeline.threadAnimations[^1].threadComponent!.SceneObject.Add<TimelineEventSound>().sound = sound;
        // Several sounds on one timeline share a single handler.
        timeline.SceneObject.GetOrAdd<TimelineEventHandlerGeneric>();
    }

    internal override void Link(TimelineController timeline) => cue.Link(timeline);
}

sealed class JumpPart(float from, float to, TimelineJump.JumpType type, int times) : TimelinePart
{
    internal override void AddTo(TimelineController timeline)
    {
        var marker = AddMarker<TimelineJump>(timeline, $"{type} jump", from, to);
        marker.jumpType = type;
        marker.repeatCount = times;
    }
}
