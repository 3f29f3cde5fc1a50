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

    /// <summary>What has been left out or cut short because it makes no sense.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>The seconds that the present step covers.</summary>
    public float TimeStep { get; private set; }

    /// <param name="id">The one that it was stored under; else it gets the next.</param>
    public T AddGraphNode<T>(T node, int? id = null)
        where T : GraphNode
    {
        (node.ID, node.OwnerGraph) = (id ?? lastID + 1, this);
        lastID = Math.Max(lastID, node.ID);
        nodes.Add(node);
        return node;
    }

    /// <summary>Takes a node out with all its connections. The graph must be initialised before it runs again.</summary>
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

    /// <summary>Has every node start afresh, and a path begin at each that nothing leads to.</summary>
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

    /// <summary>A step that is under way goes no further.</summary>
    public void Destroy()
    {
        paths = [];
        nodes.ForEach(static node => node.Destroy());
    }

    /// <summary>
    /// Only the first fault of a graph that has a controller is logged, as the others mostly follow from it. Those of threads
    /// count as their origin's, whose nodes they have.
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

    /// <summary>Some nodes with all data nodes that feed them, each before those that it feeds.</summary>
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
