namespace Ulvar;

/// <summary>Lets one path through, and after that only those that arrive at its reset input.</summary>
[GraphNode("Flow/Do Once")]
public sealed class GraphNodeFlowDoOnce : GraphNodeFlow
{
    readonly GraphNodeInputConnectorBase reset;
    readonly FlowOutput next;
    bool done;

    public GraphNodeFlowDoOnce() =>
        (reset, next) = (AddFlowInput("R", "Reset"), AddFlowOutput("EX", "▶", "Execution Flow"));

    public override GraphStep Execute(float timeStep)
    {
        var passes = !done || ArrivedThrough == reset;
        done = true;
        return passes ? next : GraphStep.End;
    }
}
