namespace Ulvar;

/// <summary>Runs its body once for each number from a first to a last, both included.</summary>
public sealed class GraphNodeFlowForLoop : GraphNodeFlow
{
    readonly GraphNodeInputConnector<int> first,
        last;
    readonly GraphNodeOutputConnector<int> index;
    readonly FlowOutput body,
        completed;
    long currentIndex;

    public GraphNodeFlowForLoop()
    {
        (first, last) = (AddInput<int>("SI"), AddInput<int>("EI"));
        (body, index, completed) = (AddFlowOutput("EXL"), AddOutput<int>("CI"), AddFlowOutput("EXC"));
    }

    public override void Initialise()
    {
        base.Initialise();
        currentIndex = index.Value = first.Value;
    }

    public override GraphStep Execute(float timeStep)
    {
        if (last.Value < currentIndex)
            return completed;
        index.Value = (int)currentIndex++;
        return Visit(body);
    }
}
