namespace Ulvar;

/// <summary>The beginning of a path, which waits there until something has happened.</summary>
public abstract class GraphNodeEvent : GraphNode, IGraphNodeExecution
{
    readonly FlowOutput next;

    protected GraphNodeEvent() => next = AddFlowOutput("EX");

    /// <summary>What happens while the path is still busy with the last time is forgotten when it ends.</summary>
    protected bool EventReceived { get; set; }

    public override void Initialise()
    {
        base.Initialise();
        EventReceived = false;
    }

    public GraphStep Execute(float timeStep)
    {
        if (!EventReceived)
            return GraphStep.Wait;
        EventReceived = false;
        return next;
    }
}

/// <summary>Runs when the controller has been switched on.</summary>
[GraphNode("Event/OnEnable")]
public sealed class GraphNodeEventOnEnable : GraphNodeEvent
{
    public override void OnControllerEnabled() => EventReceived = true;
}

/// <summary>Runs in the first step after the controller was switched off, in a graph that outlives that.</summary>
[GraphNode("Event/OnDisable")]
public sealed class GraphNodeEventOnDisable : GraphNodeEvent
{
    public override void OnControllerDisabled() => EventReceived = true;
}

/// <summary>Runs in every frame in which its path isn't busy.</summary>
[GraphNode("Event/Update")]
public sealed class GraphNodeEventUpdate : GraphNodeEvent
{
    public override void Initialise()
    {
        base.Initialise();
        EventReceived = true;
    }
}
