namespace Ulvar;

/// <summary>How graphs use the game's named events.</summary>
static class GraphEvents
{
    /// <param name="local">
    /// Whether the event stays in the graph, which adds the controller's number to its name.
    /// </param>
    public static string NameOf(string name, bool local, Graph graph) =>
        local ? $"{name}{graph.Controller?.InstanceId:X}" : name;

    public static void Broadcast(string name, bool local, Graph graph) =>
        EventManager.BroadcastEvent(NameOf(name, local, graph), graph.Controller);
}
