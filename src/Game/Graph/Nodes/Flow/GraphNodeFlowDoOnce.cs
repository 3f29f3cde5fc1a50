namespace Ulvar;

/// <summary>Lets one path through, and then only those that come in through its reset.</summary>
public sealed class GraphNodeFlowDoOnce : GraphNodeFlow
{
    readonly GraphNodeInputConnectorBase reset;
    readonly FlowOutput next;
    bool done;

    public GraphNodeFlowDoOnce() => (reset, next) = (AddFlowInput("R"), AddFlowOutput("EX"));

    public override GraphStep Execute(float timeStep)
    {
        var passes = !done || ArrivedThrough == reset;
        done = true;
        return passes ? next : GraphStep.End;
    }
}
