namespace Ulvar;

/// <summary>The seconds that this frame covers.</summary>
public sealed class GraphNodeTimeDelta() : GraphNodeMath<float>("DT")
{
    protected override float Calculate() => OwnerGraph.TimeStep;
}
