namespace Ulvar;

/// <summary>The seconds of all frames in which it was worked out, since its reset was last true.</summary>
public sealed class GraphNodeTimeActive : GraphNodeMath<float>
{
    readonly GraphNodeInputConnector<bool> reset;
    float activeTime;

    public GraphNodeTimeActive()
        : base("AT") => reset = AddInput<bool>("R");

    protected override float Calculate() => activeTime = reset.Value ? 0 : activeTime + OwnerGraph.TimeStep;
}
