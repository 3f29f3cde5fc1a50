namespace Ulvar;

/// <summary>Nodes with their connections and variables, and the paths that run through them.</summary>
public sealed partial class Graph(GraphController? controller = null)
{
    readonly List<GraphNode> nodes = [];
    readonly List<string> faults = [];
    int lastID;

    public GraphController? Controller => controller;

    public IReadOnlyList<GraphNode> Nodes => nodes;

    public GraphVariableManager VariableManager { get; } = new();

    /// <summary>Problems because of which something was left out or cut short.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>The seconds that the current step covers.</summary>
    public float TimeStep { get; private set; }

    /// <param name="id">The node's stored id; null for the next free one.</param>
    public T AddGraphNode<T>(T node, int? id = null)
        where T : GraphNode
    {
        (node.ID, node.OwnerGraph) = (id ?? lastID + 1, this);
        lastID = Math.Max(lastID, node.ID);
        nodes.Add(node);
        return node;
    }

    /// <summary>Removes a node with all its connections. The graph must be initialised before it runs again.</summary>
    public void RemoveGraphNode(int id)
    {
        if (FindGraphNode(id) is not { } node)
            return;
        node.Disconnect();
        nodes.Remove(node);
        node.OnControllerDisabled();
        node.Destroy();
    }

    public GraphNode? FindGraphNode(int id) => nodes.Find(node => node.ID == id);

    /// <summary>Resets every node, and starts a path at each node that has no connected flow input.</summary>
    public void Initialise()
    {
        var sorted = SortedProviders.Of(nodes, this);
        foreach (var node in sorted)
        {
            if (node is IGraphNodeExecution)
                node.DependencyNodes = [.. SortedProviders.Of([node], this).SkipLast(1)];
            node.Initialise();
        }
        paths = [.. nodes.Where(IsRoot).Select(static root => new ExecutionPath(root, restarts: true))];
    }

    /// <summary>Also stops a step that is still running.</summary>
    public void Destroy()
    {
        paths = [];
        nodes.ForEach(static node => node.Destroy());
    }

    /// <summary>
    /// For a graph with a controller, only the first fault is logged, since the others mostly follow from it. A
    /// thread's faults count as those of the graph that it comes from, since the nodes are the same.
    /// </summary>
    internal void Report(string fault)
    {
        if (faults.Contains(fault))
            return;
        faults.Add(fault);
        if (controller?.Origin is { } origin && origin != controller)
            origin.GetGraph()?.Report(fault);
        else if (faults.Count == 1 && controller != null)
            Log.Error($"[GRAPH] In {controller.Name}, {fault}; the rest of the graph goes on", controller);
    }

    static bool IsRoot(GraphNode node) =>
        node is IGraphNodeExecution
        && !node.InputConnectors.Any(static input => input is { IsExecutionFlow: true, IsBound: true });

    /// <summary>Lists nodes with all the data nodes that feed them, each before the nodes that it feeds.</summary>
    sealed class SortedProviders(Graph graph)
    {
        readonly List<GraphNode> sorted = [];
        readonly Dictionary<GraphNode, bool> isFinished = [];

        public static List<GraphNode> Of(List<GraphNode> readers, Graph graph)
        {
            var walk = new SortedProviders(graph);
            readers.ForEach(walk.Visit);
            return walk.sorted;
        }

        void Visit(GraphNode node)
        {
            if (!isFinished.TryAdd(node, false))
            {
                if (!isFinished[node])
                    graph.Report($"{node} feeds itself");
                return;
            }
            foreach (
                var input in node.InputConnectors.Where(static input => !input.IsExecutionFlow && !input.IsSetting)
            )
            {
                foreach (
                    var source in input.Sources.Where(static source => source.OwnerNode is not IGraphNodeExecution)
                )
                    Visit(source.OwnerNode);
            }
            isFinished[node] = true;
            sorted.Add(node);
        }
    }
}
