/*
 * Starts a named range on a timeline controller and holds execution until that range is over. The
 * first Execute after Initialise installs the callbacks and starts the range; later calls only
 * check whether to go on waiting. The completion callback reports back through a flag that Execute
 * reads, while timeline events go straight out through the event output.
 */
namespace Ulvar;

/// <summary>Plays a range of a timeline, passing on events, and waits for its end. Replaces its callbacks.</summary>
[GraphNode("Timeline/Play Range")]
public sealed class GraphNodeTimelinePlayRange : GraphNode, IGraphNodeExecution
{
    readonly GraphNodeInputConnector<TimelineController?> timeline;
    readonly GraphNodeInputConnector<string?> range;
    readonly FlowOutput next;
    readonly EventOutput events;
    /// <summary>
    /// Both flags last until Initialise, so a range that has started isn't started again by further
    /// calls.
    /// </summary>
    bool playing,
        complete;

    public GraphNodeTimelinePlayRange()
    {
        AddFlowInput("EXI", "▶", "Execution Flow");
        (timeline, range) = (
            AddInput<TimelineController?>("TL", "Timeline", "Timeline Controller"),
            AddInput<string?>("TR", "Range", "Timeline Range")
        );
        (next, events) = (
            AddFlowOutput("EXO", "▶", "Execution Flow"),
            AddEventOutput("EVF", "Event ▶", "Timeline Event")
        );
    }

    public override void Initialise()
    {
        base.Initialise();
        playing = complete = false;
    }

    public GraphStep Execute(float timeStep)
    {
        // A missing or destroyed timeline doesn't block the graph: execution goes on at once.
        if (timeline.Value is not { } controller || !controller.Alive())
            return next;
        playing = playing || Play(controller);
        // Any one of these ends the wait: the range failed to start, it completed, the controller
        // stopped, or it rests at its end. For a pausing range that ends at 2, any time above
        // 1.999 counts as the end.
        return playing && !complete && controller.Running && !IsAtRest(controller) ? GraphStep.Wait : next;
    }

    /// <summary>A range that pauses at its end never reports completion. A range that loops has no end.</summary>
    static bool IsAtRest(TimelineController controller) =>
        controller.ActiveRange is { endAction: TimelineRange.EndAction.Pause } range
        && controller.Time > range.endTime - 0.001f;

    bool Play(TimelineController controller)
    {
        // The callbacks are set before PlayRange, so that nothing reported during that call is
        // missed. The |= keeps the flag set when callbacks of other types follow.
        controller.RangeCallback = data =>
            complete |= data.CallbackType == TimelineRangeCallbackData.CallbackTypes.OnComplete;
        controller.EventCallback = data =>
        {
            events.BroadcastEvent(data.TimelineEvent.Name);
            return TimelineEventCallbackData.ReturnType.Continue;
        };
        if (controller.PlayRange(range.Value ?? ""))
            return true;
        // Nothing will play, so the false result makes Execute go on instead of waiting for ever.
        OwnerGraph.Report($"the timeline {controller.Name} has no range \"{range.Value}\"");
        return false;
    }
}
