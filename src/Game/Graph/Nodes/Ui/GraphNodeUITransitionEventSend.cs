/*
 * Sends the chosen event as the text of its name and lets the path continue in the same step.
 * Receivers match that text, so renaming a member also changes what they respond to.
 */
namespace Ulvar;

/// <summary>The events that transitions send each other.</summary>
public enum UITransitionEvent
{
    /// <summary>
    /// Must stay first: the nodes that count events skip the first name when they create their
    /// inputs.
    /// </summary>
    None = 0,
    OnShow = 1,
    OnHide = 2,
    OnComplete = 3,
}

/// <summary>Sends a transition's event to the connected nodes.</summary>
[GraphNode("UI/Transition/Event/Send")]
public sealed class GraphNodeUITransitionEventSend : GraphNode, IGraphNodeExecution
{
    readonly GraphNodeInputConnector<UITransitionEvent> outputEvent;
    readonly FlowOutput next;
    readonly EventOutput events;

    public GraphNodeUITransitionEventSend()
    {
        AddFlowInput("EXI");
        (outputEvent, next, events) = (
            AddInput<UITransitionEvent>("OEV", "Output Event"),
            AddFlowOutput("EXC"),
            AddEventOutput("EVO", "Event ▶")
        );
    }

    public GraphStep Execute(float timeStep)
    {
        events.BroadcastEvent(outputEvent.Value.ToString());
        return next;
    }
}
