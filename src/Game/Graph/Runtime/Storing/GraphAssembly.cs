namespace Ulvar;

/// <summary>Builds a graph from records. Invalid parts are left out, and listed in the graph's faults.</summary>
sealed class GraphAssembly(Graph graph)
{
    // Functions that walk a graph recurse once for each node of a chain.
    const int MostNodes = 1000;

    /// <param name="storedValue">Returns whether an input has a stored value, and the value.</param>
    public void AddNode(
        int id,
        string? className,
        Func<GraphNodeInputConnectorBase, (bool IsStored, object? Value)> storedValue
    )
    {
        if (graph.Nodes.Count == MostNodes || GraphHelper.CreateNode(className) is not { } node)
        {
            graph.Report(
                graph.Nodes.Count == MostNodes ? $"there are over {MostNodes} nodes" : $"{className} is no kind of node"
            );
            return;
        }
        graph.AddGraphNode(node, id);
        // Setting a value can add more inputs.
        for (var i = 0; i < node.InputConnectors.Count; i++)
        {
            if (
                storedValue(node.InputConnectors[i]) is (true, var value)
                && !node.InputConnectors[i].SetDefaultValue(value)
            )
                graph.Report($"{node.InputConnectors[i]} can't take the value {value}");
        }
        node.Create();
    }

    public void Connect(int outputNode, string? outputName, int inputNode, string? inputName)
    {
        var output = graph.FindGraphNode(outputNode)?.FindOutputConnector(outputName);
        var input = graph.FindGraphNode(inputNode)?.FindInputConnector(inputName);
        if (output == null || input == null)
            graph.Report(
                $"there is no way from \"{outputName}\" of {Describe(outputNode)} to \"{inputName}\" of {Describe(inputNode)}"
            );
        else if (output.OwnerNode is GraphNodeUtilityRedirectBase)
            output.AddConnection(input, bind: false);
        else if (!output.AddConnection(input))
            graph.Report($"{input} can't read {output}");
    }

    public Graph Finish()
    {
        GraphNodeRedirectionManager.Link(graph);
        return graph;
    }

    string Describe(int node) => graph.FindGraphNode(node)?.ToString() ?? $"node {node} (not there)";
}
