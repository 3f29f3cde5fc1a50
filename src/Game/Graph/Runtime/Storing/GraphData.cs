namespace Ulvar;

/// <summary>The stored nodes and connections of a graph. The values are stored with each controller.</summary>
public sealed class GraphData : Asset
{
    public List<GraphNodeData> nodeData = [];
    public List<GraphNodeConnectionData> nodeConnectionData = [];

    /// <summary>Builds a new graph, ready to run, with a controller's values.</summary>
    public Graph ConstructGraphFromData(GraphController controller)
    {
        var graph = new Graph(controller);
        foreach (var (name, type, value) in controller.variablesStream.Read(controller.variableStreamAccessor))
            graph.VariableManager.Add(name, type, value);
        var defaults = new Dictionary<string, object?>();
        foreach (var (key, _, value) in controller.defaultValueStream.Read(controller.defaultValueStreamAccessor))
            defaults.TryAdd(key, value);

        var assembly = new GraphAssembly(graph);
        foreach (var node in nodeData.OfType<GraphNodeData>())
            assembly.AddNode(node.id, node.t, input => (defaults.TryGetValue(KeyOf(input), out var value), value));
        foreach (var connection in nodeConnectionData.OfType<GraphNodeConnectionData>())
            assembly.Connect(connection.oID, connection.oC, connection.iID, connection.iC);
        foreach (var id in controller.breakpoints)
            graph.FindGraphNode(id)?.Breakpoint = true;
        assembly.Finish().Initialise();
        return graph;
    }

    /// <summary>Stores nodes with the connections between them, and their values with a controller.</summary>
    /// <param name="variables">The variables, with their initial values.</param>
    /// <param name="frozen">Nodes that aren't stored; inputs that read them store the current values.</param>
    public void ConstructDataFromNodesOnController(
        IReadOnlyList<GraphNode> nodes,
        GraphController controller,
        GraphVariableManager? variables = null,
        Predicate<GraphNode>? frozen = null
    )
    {
        nodeData = [.. nodes.Select(static node => new GraphNodeData { id = node.ID, t = node.GetType().Name })];
        nodeConnectionData =
        [
            .. from output in nodes.SelectMany(static node => node.OutputConnectors)
            from input in output.Connections
            where nodes.Contains(input.OwnerNode)
            select new GraphNodeConnectionData
            {
                oID = output.OwnerNode.ID,
                oC = output.ReferenceName,
                iID = input.OwnerNode.ID,
                iC = input.ReferenceName,
            },
        ];

        controller.breakpoints = [.. nodes.Where(static node => node.Breakpoint).Select(static node => node.ID)];
        (controller.defaultValueStream, controller.defaultValueStreamAccessor) = (new(), []);
        foreach (var input in nodes.SelectMany(static node => node.InputConnectors))
        {
            var keepsValue = !input.IsBound || input.Sources.Exists(source => frozen?.Invoke(source.OwnerNode) == true);
            if (keepsValue && input.GetValue() is { } value)
                controller.defaultValueStream.Write(
                    controller.defaultValueStreamAccessor,
                    KeyOf(input),
                    input.GenericType,
                    value
                );
        }

        (controller.variablesStream, controller.variableStreamAccessor) = (new(), []);
        foreach (var (name, variable) in (variables ?? new()).Variables)
            controller.variablesStream.Write(
                controller.variableStreamAccessor,
                name,
                variable.VariableType,
                variable.GetValue()
            );
    }

    static string KeyOf(GraphNodeInputConnectorBase input) => $"{input.OwnerNode.ID}:{input.ReferenceName}";

    public sealed class GraphNodeData
    {
        public int id;
        public Vector2 p; // the node's place on the sheet, for drawing the graph
        public string t = ""; // the plain name of the node's class
    }

    public sealed class GraphNodeConnectionData
    {
        public int oID; // the node with the output
        public int iID; // the node with the input
        public string oC = ""; // the output's name
        public string iC = "";
    }
}
