namespace Ulvar;

/// <summary>Writes a message into the log of a development build.</summary>
[GraphNode("Debug/Log")]
public sealed class GraphNodeDebugLog : GraphNodeAction
{
    readonly GraphNodeInputConnector<string?> message;

    public GraphNodeDebugLog() => message = AddInput<string?>("MSG", "Message");

    protected override void Act()
    {
        if (SystemFacts.IsDevelopmentBuild)
            Log.Info($"[GRAPH] {message.Value}", OwnerGraph.Controller);
    }
}
