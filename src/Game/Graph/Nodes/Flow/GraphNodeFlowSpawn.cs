namespace Ulvar;

/// <summary>Starts a separate path for each of its branches; the last branch runs first.</summary>
[GraphNode("Flow/Spawn")]
public sealed class GraphNodeFlowSpawn : GraphNodeFlow
{
    readonly GraphNodeInputConnector<int> outputCount;
    FlowOutput[] branches = [];

    public GraphNodeFlowSpawn() => outputCount = AddSetting("OC", "", defaultValue: 2);

    public override void Create() => branches = AddNumberedOutputs(outputCount.Value);

    public override GraphStep Execute(float timeStep)
    {
        foreach (var branch in branches)
            OwnerGraph.SpawnExecutionPath(branch);
        return GraphStep.End;
    }
}
