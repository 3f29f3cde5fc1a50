using Ulvar;

namespace Vaskel.Content;

/// <summary>Something that has its place on a timeline.</summary>
public abstract class TimelinePart
{
    internal abstract void AddTo(TimelineController timeline);

    /// <summary>Finds the other parts that this one names.</summary>
    internal virtual void Link(TimelineController timeline) { }

    private protected static TimelineThreadAnimation AddThread(
        TimelineController timeline,
        SceneObject item,
        float from,
        float to
    )
    {
        if (item.Transform.Parent == null)
            item.Transform.SetParent(timeline.Transform, keepWorldPose: false);
        var thread = item.Add<TimelineThread>();
        thread.controllerObject = timeline;
        thread.threadID = timeline.threadAnimations.Length + 1;
        var record = new TimelineThreadAnimation
        {
            threadComponent = thread,
            threadID = thread.threadID,
            startTime = from,
            endTime = float.Min(to, timeline.endTime),
        };
        timeline.threadAnimations = [.. timeline.threadAnimations, record];
        return record;
    }
}

sealed class RangePart(string name, float from, float to, TimelineRange.EndAction atEnd, string? then) : TimelinePart
{
    TimelineRange? marker;

    internal override void AddTo(TimelineController timeline)
    {
        var item = new SceneObject(name);
        marker = item.Add<TimelineRange>();
        marker.identifier = name;
        marker.endAction = atEnd;
        AddThread(timeline, item, from, to);
    }

    internal override void Link(TimelineController timeline)
    {
        if (then == null)
            return;
        marker!.endPlayRange =
            timeline
                .SceneObject.GetAllBelow<TimelineRange>(includeInactive: true)
                .Find(range => range.identifier == then)
            ?? throw new ArgumentException($"{timeline.Name} has no range {then} to follow {name}");
    }
}

sealed class EventPart(string name, float at) : TimelinePart
{
    internal override void AddTo(TimelineController timeline)
    {
        var item = new SceneObject(name);
        item.Add<TimelineEventData>().eventID = name;
        var marker = item.Add<TimelineEvent>();
        marker.eventType = TimelineEvent.EventTypesMask.OnStartTime;
        marker.eventDataComponentType = nameof(TimelineEventData);
        // A timeline passes over what begins just where it is sent; a moment later it meets the event in play.
        const float moment = 0.002f;
        AddThread(timeline, item, at + moment, at + 2 * moment);
    }
}

sealed class JumpPart(float from, float to, TimelineJump.JumpType type, int times) : TimelinePart
{
    internal override void AddTo(TimelineController timeline)
    {
        var item = new SceneObject($"{type} jump");
        var marker = item.Add<TimelineJump>();
        marker.jumpType = type;
        marker.repeatCount = times;
        AddThread(timeline, item, from, to);
    }
}
