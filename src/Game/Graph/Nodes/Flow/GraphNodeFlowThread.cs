namespace Ulvar;

/// <summary>
/// Runs a copy of its branch as a separate graph, on a new object, over and over until the branch completes the thread.
/// Values read through bind nodes are fixed at the start; variables are copied with their current values.
/// </summary>
[GraphNode("Flow/Thread")]
public sealed class GraphNodeFlowThread : GraphNodeFlow
{
    const int MostThreads = 100; // threads that start threads would double in every frame

    readonly FlowOutput branch;

    public GraphNodeFlowThread() => branch = AddFlowOutput("EX");

    public override GraphStep Execute(float timeStep)
    {
        if (branch.ExecutionTarget is not { } first || OwnerGraph.Controller is not { } parent)
            return GraphStep.End;
        if (parent.Origin.ThreadCount >= MostThreads)
        {
            parent.Origin.GetGraph()!.Report($"over {MostThreads} threads are wanted at once");
            return GraphStep.End;
        }
        var nodes = new List<GraphNode>();
        Collect(first, nodes);

        var thread = new SceneObject("Thread") { Active = false };
        thread.Transform.SetParent(parent.Transform, keepWorldPose: false);
        var controller = thread.Add<GraphController>();
        controller.BecomeThreadOf(parent);
        controller.graphData = new GraphData();
        controller.graphData.ConstructDataFromNodesOnController(
            nodes,
            controller,
            OwnerGraph.VariableManager,
            frozen: static node => node is GraphNodeGeneralBindBase
        );
        thread.Active = true;
        return GraphStep.End;
    }

    /// <summary>Collects a node, the data nodes that it reads, and everything that runs after it.</summary>
    static void Collect(GraphNode node, List<GraphNode> nodes)
    {
        if (nodes.Contains(node))
            return;
        nodes.Add(node);
        foreach (
            var source in node
                .InputConnectors.Where(static input => !input.IsExecutionFlow)
                .SelectMany(static input => input.Sources)
        )
        {
            if (source.OwnerNode is not (IGraphNodeExecution or GraphNodeGeneralBindBase))
                Collect(source.OwnerNode, nodes);
        }
        foreach (var output in node.OutputConnectors)
        {
            if (output is FlowOutput { ExecutionTarget: { } next })
                Collect(next, nodes);
            else if (output is EventOutput)
                output
                    .Connections.FindAll(static input => input.OwnerNode is not IGraphNodeExecution)
                    .ForEach(input => Collect(input.OwnerNode, nodes));
        }
    }
}

/// <summary>Ends a thread, or any other graph, by destroying its controller's object.</summary>
[GraphNode("Flow/Thread Complete")]
public sealed class GraphNodeFlowThreadComplete : GraphNodeFlow
{
    readonly GraphNodeInputConnector<bool> complete;

    public GraphNodeFlowThreadComplete() => complete = AddInput<bool>("COM", "Complete", "Complete?");

    public override GraphStep Execute(float timeStep)
    {
        if (complete.Value)
            OwnerGraph.Controller?.SceneObject.Destroy();
        return GraphStep.End;
    }
}
