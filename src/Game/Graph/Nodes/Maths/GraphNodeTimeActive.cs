namespace Ulvar;

/// <summary>The total seconds of the frames in which this was evaluated since its reset was last true.</summary>
[GraphNode("Time/Active Time")]
public sealed class GraphNodeTimeActive : GraphNodeMath<float>
{
    readonly GraphNodeInputConnector<bool> reset;
    float activeTime;

    public GraphNodeTimeActive()
        : base("AT", "Time", "Active Time") => reset = AddInput<bool>("R", "Reset", "Resets active time when pulsed");

    protected override float Calculate() => activeTime = reset.Value ? 0 : activeTime + OwnerGraph.TimeStep;
}
