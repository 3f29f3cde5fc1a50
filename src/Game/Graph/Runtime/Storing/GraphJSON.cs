using System.Text.Json;

namespace Ulvar;

/// <summary>A graph as one JSON document, in which each node has its values as strings and its connections.</summary>
public sealed class GraphJSON
{
    public List<GraphNodeJSON> nodes = [];
    public List<GraphNodeVariableJSON> variables = [];

    bool IsWhole =>
        nodes?.TrueForAll(static node =>
            node is { d: { } values, c: { } ways } && !values.Contains(null!) && !ways.Contains(null!)
        ) == true
        && variables?.TrueForAll(static variable => variable?.n != null) == true;

    /// <summary>Builds a graph without a controller, not yet initialised. Logs and returns null on failure.</summary>
    /// <param name="objects">The objects that the document's numbers refer to.</param>
    public static Graph? ConstructGraphFromJSON(string json, List<EngineObject?>? objects = null)
    {
        try
        {
            if (UlvarJson.ToObject<GraphJSON>(json, UlvarJson.JsonLib.MapperJson) is not { IsWhole: true } document)
                throw new JsonException("A part of it is missing.");
            var graph = document.Construct(objects);
            if (graph.Faults is [var fault, ..])
                Log.Error($"[GRAPH] In a document, {fault}; the rest of the graph goes on");
            return graph;
        }
        catch (JsonException error)
        {
            Log.Error($"[GRAPH] A document can't be read: {error.Message} There is no graph");
            return null;
        }
    }

    /// <summary>Writes a document with all nodes and variables of a graph in their current state.</summary>
    /// <param name="objects">Receives the objects that values refer to by number.</param>
    public static string ConstructJSONFromGraph(Graph graph, List<EngineObject?> objects)
    {
        var document = new GraphJSON
        {
            nodes = [.. graph.Nodes.Select(Store)],
            variables =
            [
                .. from variable in graph.VariableManager.Variables
                let text = GraphText.ToText(variable.Value.GetValue(), objects)
                where text != null
                select new GraphNodeVariableJSON(variable.Key, JsonSerializer.SerializeToElement(text)),
            ],
        };
        return UlvarJson.ToJson(document, UlvarJson.JsonLib.MapperJson);

        GraphNodeJSON Store(GraphNode node) =>
            new()
            {
                id = node.ID,
                t = node.GetType().Name,
                d =
                [
                    .. from input in node.InputConnectors
                    where !input.IsBound
                    let text = GraphText.ToText(input.GetValue(), objects)
                    where text != null
                    select new GraphNodeDefaultJSON(input.ReferenceName, JsonSerializer.SerializeToElement(text)),
                ],
                c =
                [
                    .. from output in node.OutputConnectors
                    from input in output.Connections
                    select new GraphNodeConnectionJSON(output.ReferenceName, input.OwnerNode.ID, input.ReferenceName),
                ],
            };
    }

    static bool IsNone(JsonElement value) => value.ValueKind is JsonValueKind.Null or JsonValueKind.Undefined;

    Graph Construct(List<EngineObject?>? objects)
    {
        var graph = new Graph();
        var assembly = new GraphAssembly(graph);
        foreach (var node in nodes)
            assembly.AddNode(node.id, node.t, input => StoredValue(node, input));
        foreach (var node in nodes)
            node.c.ForEach(connection => assembly.Connect(node.id, connection.oC, connection.tID, connection.tC));
        foreach (var (name, value) in variables)
        {
            if (IsNone(value))
                continue;
            if (!graph.VariableManager.Variables.TryGetValue(name, out var variable))
                graph.VariableManager.Add(name, typeof(string), value.ToString()); // no node reads the variable
            else if (GraphText.ToValue(variable.VariableType, value.ToString(), objects) is { } converted)
                variable.SetValue(converted);
            else
                graph.Report($"the variable \"{name}\" can't take the value {value}");
        }
        return assembly.Finish();

        (bool, object?) StoredValue(GraphNodeJSON node, GraphNodeInputConnectorBase input) =>
            node.d.Find(stored => stored.iC == input.ReferenceName) is { } found
                ? (true, IsNone(found.v) ? null : GraphText.ToValue(input.GenericType, found.v.ToString(), objects))
                : (false, null);
    }

    public sealed class GraphNodeJSON
    {
        public int id;
        public string t = ""; // the name of the node's class
        public List<GraphNodeDefaultJSON> d = [];
        public List<GraphNodeConnectionJSON> c = [];
    }

    /// <param name="iC">The name of an input.</param>
    /// <param name="v">The value, as a string or in its own form.</param>
    public sealed record GraphNodeDefaultJSON(string iC, JsonElement v);

    /// <param name="oC">The name of an output.</param>
    /// <param name="tID">The id of the connected node.</param>
    /// <param name="tC">The name of that node's input.</param>
    public sealed record GraphNodeConnectionJSON(string oC, int tID, string tC);

    /// <param name="n">The variable's name.</param>
    /// <param name="v">The value, as a string or in its own form. The nodes that use it determine its type.</param>
    public sealed record GraphNodeVariableJSON(string n, JsonElement v);
}
