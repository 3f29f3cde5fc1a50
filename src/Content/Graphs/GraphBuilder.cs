using Ulvar;

namespace Vaskel.Content;

/// <summary>
/// Puts a graph together: nodes by their classes, connectors by their names. The game skips whatever makes no sense to
/// it, so this throws instead. The showroom writes a list of all nodes and their connectors.
/// </summary>
public sealed class GraphBuilder
{
    readonly Graph graph = new();

    /// <param name="inputs">Each has a value, or the output of another node, such as <c>timer["T"]</c>.</param>
    public Node Add<T>(params (string Input, object? Value)[] inputs)
        where T : GraphNode, new()
    {
        var node = new Node(graph.AddGraphNode(new T()));
        foreach (var (name, value) in inputs)
            node.Set(name, value);
        node.Built.Create();
        return node;
    }

    /// <summary>Sets a variable's initial value. Call it before adding nodes that name the variable.</summary>
    public void Variable<T>(string name, T value) => graph.VariableManager.Add(name, typeof(T), value);

    /// <summary>Adds a controller that runs the graph. Objects in the graph must be in the same template.</summary>
    public GraphController AddTo(SceneObject owner)
    {
        var controller = owner.Add<GraphController>();
        controller.Enabled = false;
        controller.graphData = new GraphData { Name = $"{owner.Name} graph" };
        controller.graphData.ConstructDataFromNodesOnController(graph.Nodes, controller, graph.VariableManager);
        if (controller.graphData.ConstructGraphFromData(controller).Faults is [var fault, ..])
            throw new InvalidOperationException($"In the graph of {owner.Name}, {fault}");
        controller.Enabled = true;
        return controller;
    }

    /// <summary>A node that has been added.</summary>
    public readonly record struct Node(GraphNode Built)
    {
        public Output this[string name] =>
            new(Built.FindOutputConnector(name) ?? throw new ArgumentException($"{Built} has no output \"{name}\""));

        /// <summary>Continues the path from this node's first way out.</summary>
        /// <returns>The next node, from which the path can go on.</returns>
        public Node Then(Node next) =>
            new Output(Built.OutputConnectors.First(static output => output.IsExecutionFlow)).Then(next);

        public void Set(string name, object? value)
        {
            var input =
                Built.FindInputConnector(name) ?? throw new ArgumentException($"{Built} has no input \"{name}\"");
            if (value is Output output)
                output.Into(input);
            else if (
                !input.SetDefaultValue(value)
                || (value != null && !new GraphDataStream().Write([], name, input.GenericType, value))
            )
                throw new ArgumentException($"{input} can't keep the {value?.GetType().Name} {value}");
        }
    }

    /// <summary>An output of a node that has been added.</summary>
    public readonly record struct Output(GraphNodeOutputConnectorBase Built)
    {
        /// <summary>Continues the path from here into a node's first way in.</summary>
        public Node Then(Node next)
        {
            Into(next.Built.InputConnectors.First(static input => input.IsExecutionFlow));
            return next;
        }

        internal void Into(GraphNodeInputConnectorBase input)
        {
            if (!Built.AddConnection(input))
                throw new ArgumentException($"{input} can't read {Built}");
        }
    }
}
