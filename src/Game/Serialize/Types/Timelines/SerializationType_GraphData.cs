namespace Ulvar;

/// <summary>The nodes and connections of a graph. Only when it runs is it built, from known kinds of node.</summary>
sealed class SerializationType_GraphData : RecordForm<GraphData>
{
    public SerializationType_GraphData()
    {
        Key(
            "nd",
            graph => graph.nodeData,
            form: new RecordForm<GraphData.GraphNodeData>()
                .Key("i", node => node.id)
                .Key("x", node => node.p.X)
                .Key("y", node => node.p.Y)
                .Key("t", node => node.t)
        );
        Key(
            "cd",
            graph => graph.nodeConnectionData,
            form: new RecordForm<GraphData.GraphNodeConnectionData>()
                .Key("ii", wire => wire.iID)
                .Key("ic", wire => wire.iC)
                .Key("oi", wire => wire.oID)
                .Key("oc", wire => wire.oC)
        );
    }

    protected override GraphData Begin(SceneReader reader, object? current) => reader.Own(new GraphData());
}
