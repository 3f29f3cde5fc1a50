/*
 * Holds execution at this node by counting a time down by each frame's step, and then passes on.
 */
namespace Ulvar;

/// <summary>Waits for some seconds; for 0, one frame.</summary>
[GraphNode("Flow/Yield")]
public sealed class GraphNodeFlowYield : GraphNodeFlow
{
    readonly GraphNodeInputConnector<float> seconds;
    readonly FlowOutput next;
    /// <summary>
    /// Null means that no wait has begun; Initialise puts it back to null, so that the next wait
    /// reads its time again.
    /// </summary>
    float? left;

    public GraphNodeFlowYield() =>
        (seconds, next) = (AddInput<float>("TM", "Time", "Time to Yield"), AddFlowOutput("EX"));

    public override void Initialise()
    {
        base.Initialise();
        left = null;
    }

    public override GraphStep Execute(float timeStep)
    {
        // The input is read only when a wait begins, so later changes to it don't alter a wait in
        // progress.
        left ??= seconds.Value;
        // Since 0 still passes this test, a time of 0 waits once and goes on in the next call. A
        // time of 0.05 with steps of 0.02 waits three times. Negative times and NaN go on at once.
        if (!(left >= 0))
            return next;
        left -= timeStep;
        return GraphStep.Wait;
    }
}
