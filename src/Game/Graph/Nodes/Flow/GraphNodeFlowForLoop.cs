/*
 * Loops by returning to itself: each Execute publishes one number and calls Visit, which has the
 * graph come back here when the body has ended. The count lives in a field between those visits.
 */
namespace Ulvar;

/// <summary>Runs its body once for each number from the first to the last, both included.</summary>
[GraphNode("Flow/For Loop")]
public sealed class GraphNodeFlowForLoop : GraphNodeFlow
{
    readonly GraphNodeInputConnector<int> first,
        last;
    readonly GraphNodeOutputConnector<int> index;
    readonly FlowOutput body,
        completed;
    /// <summary>
    /// Null until the first visit. It is a long so that it can pass an end of int.MaxValue, where
    /// an int would wrap round and never finish.
    /// </summary>
    long? nextIndex;

    public GraphNodeFlowForLoop()
    {
        (first, last) = (AddInput<int>("SI", "Start", "Start Index"), AddInput<int>("EI", "End", "End Index"));
        (body, index, completed) = (
            AddFlowOutput("EXL", "Loop Body ▶", "Execution Path For Each Loop Iteration"),
            AddOutput<int>("CI", "Index", "Current Loop Index"),
            AddFlowOutput("EXC", "Completed ▶", "Execution Path on Completion of Loop")
        );
    }

    public override void Initialise()
    {
        base.Initialise();
        nextIndex = null;
    }

    public override GraphStep Execute(float timeStep)
    {
        nextIndex ??= index.Value = first.Value;
        // The end is read at each visit, the start only once. From 1 to 3 the body runs three
        // times, and the fourth visit finds 4 and completes; from 3 to 2 it never runs.
        if (last.Value < nextIndex)
            return completed;
        index.Value = (int)nextIndex++;
        return Visit(body);
    }
}
