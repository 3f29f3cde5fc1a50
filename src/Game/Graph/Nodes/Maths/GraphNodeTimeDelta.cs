namespace Ulvar;

/// <summary>The seconds that this frame covers.</summary>
[GraphNode("Time/Delta Time")]
public sealed class GraphNodeTimeDelta() : GraphNodeMath<float>("DT", "Delta", "Delta Time")
{
    protected override float Calculate() => OwnerGraph.TimeStep;
}
