using System.Text.Json;

namespace Ulvar;

/// <summary>A graph as one JSON document, in which each node has its values as texts and its connections with it.</summary>
public sealed class GraphJSON
{
    public List<GraphNodeJSON> nodes = [];
    public List<GraphNodeVariableJSON> variables = [];

    /// <summary>A graph without a controller, still to be initialised; none, and a line in the log, for a text that is none.</summary>
    /// <param name="objects">What the numbers of objects in the document stand for.</param>
    public static Graph? ConstructGraphFromJSON(string json, List<EngineObject?>? objects = null)
    {
        try
        {
            return UlvarJson.ToObject<GraphJSON>(json, UlvarJson.JsonLib.MapperJson)?.Construct(objects);
        }
        catch (JsonException error)
        {
            Log.Error($"[GRAPH] A document can't be read: {error.Message} There is no graph");
            return null;
        }
    }

    static object? ValueOf(JsonElement value) =>
        value.ValueKind switch
        {
            JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
            JsonValueKind.Number => value.TryGetInt32(out var whole) ? whole : (object)value.GetSingle(),
            JsonValueKind.String => value.GetString(),
            _ => null,
        };

    Graph Construct(List<EngineObject?>? objects)
    {
        var graph = new Graph();
        foreach (var variable in variables)
        {
            if (ValueOf(variable.v) is { } value)
                graph.VariableManager.Add(variable.n, value.GetType(), value);
        }
        var assembly = new GraphAssembly(graph);
        foreach (var node in nodes)
            assembly.AddNode(node.id, node.t, input => StoredValue(node, input));
        foreach (var node in nodes)
            node.c.ForEach(connection => assembly.Connect(node.id, connection.oC, connection.tID, connection.tC));
        return assembly.Finish();

        (bool, object?) StoredValue(GraphNodeJSON node, GraphNodeInputConnectorBase input) =>
            node.d.Find(stored => stored.iC == input.ReferenceName) is { } found
                ? (true, found.v == null ? null : GraphText.ToValue(input.GenericType, found.v, objects))
                : (false, null);
    }

    public sealed class GraphNodeJSON
    {
        public int id;
        public string t = ""; // the name of its class
        public List<GraphNodeDefaultJSON> d = [];
        public List<GraphNodeConnectionJSON> c = [];
    }

    /// <param name="iC">The name of an input.</param>
    public sealed record GraphNodeDefaultJSON(string iC, string? v);

    /// <param name="oC">The name of an output.</param>
    /// <param name="tID">The node that it leads to.</param>
    /// <param name="tC">The name of that node's input.</param>
    public sealed record GraphNodeConnectionJSON(string oC, int tID, string tC);

    /// <param name="n">Its name.</param>
    /// <param name="v">A truth, a text, a whole number or one with a point; that is the variable's type.</param>
    public sealed record GraphNodeVariableJSON(string n, JsonElement v);
}
