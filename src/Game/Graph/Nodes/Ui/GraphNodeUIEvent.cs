namespace Ulvar;

/// <summary>Counts the events of transitions. After enough, it sends one of its own and lets paths through.</summary>
public abstract class GraphNodeUIEvent : GraphNode, IGraphNodeExecution, IGraphNodeEventProcessor
{
    readonly GraphNodeInputConnectorBase entrance;
    readonly GraphNodeInputConnector<UITransitionEvent> outputEvent;
    readonly FlowOutput next;
    readonly EventOutput events;
    int received;
    bool complete;

    protected GraphNodeUIEvent()
    {
        entrance = AddFlowInput("EXI", "▶", "Execution Flow");
        outputEvent = AddInput<UITransitionEvent>("OEV", "Output Event");
        foreach (var name in Enum.GetNames<UITransitionEvent>().Skip(1))
            AddEventInput(name, $"▶ {name}", acceptAnyEvent: false);
        (next, events) = (AddFlowOutput("EXE", "▶", "Execution Flow"), AddEventOutput("EVO", "Event ▶", "Event Flow"));
    }

    protected abstract int EventsNeeded { get; }

    public override void Initialise()
    {
        base.Initialise();
        (received, complete) = (0, false);
    }

    public void ProcessEvent(in GraphEventPacket eventPacket)
    {
        if (complete || ++received < EventsNeeded)
            return;
        complete = true;
        events.BroadcastEvent(outputEvent.Value.ToString());
    }

    /// <summary>A path that begins here waits, because ending it would restart the count.</summary>
    public GraphStep Execute(float timeStep) =>
        complete ? next
        : entrance.IsBound ? GraphStep.End
        : GraphStep.Wait;
}

/// <summary>Needs only the first event.</summary>
[GraphNode("UI/Transition/Event/Any")]
public sealed class GraphNodeUIEventAny : GraphNodeUIEvent
{
    protected override int EventsNeeded => 1;
}

/// <summary>Waits for as many events as it has connected inputs.</summary>
[GraphNode("UI/Transition/Event/All")]
public sealed class GraphNodeUIEventAll : GraphNodeUIEvent
{
    protected override int EventsNeeded =>
        InputConnectors.Count(static input => input is { IsEventFlow: true, IsBound: true });
}
