namespace Ulvar;

/// <summary>The start of a path, which waits here until something happens.</summary>
public abstract class GraphNodeEvent : GraphNode, IGraphNodeExecution
{
    readonly FlowOutput next;

    protected GraphNodeEvent() => next = AddFlowOutput("EX");

    /// <summary>Events that arrive while the path is still busy with the last one are lost.</summary>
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

/// <summary>Runs when the controller is switched on.</summary>
[GraphNode("Event/OnEnable")]
public sealed class GraphNodeEventOnEnable : GraphNodeEvent
{
    public override void OnControllerEnabled() => EventReceived = true;
}

/// <summary>Runs in the first step after the controller was switched off, if the graph continues to exist.</summary>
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
