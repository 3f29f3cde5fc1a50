/*
 * Sends a named event through EventManager when a path arrives; the base class then continues the
 * path through "EX", whether or not anything listened.
 */
namespace Ulvar;

/// <summary>Broadcasts an event to the game, or only to this graph.</summary>
[GraphNode("Event/Broadcast")]
public sealed class GraphNodeEventBroadcast : GraphNodeAction
{
    readonly GraphNodeInputConnector<string?> eventName;
    readonly GraphNodeInputConnector<bool> local;

    public GraphNodeEventBroadcast() =>
        (eventName, local) = (
            AddInput<string?>("EV", "Event", "Event to Broadcast"),
            AddInput<bool>("LO", "Local", "Broadcast only to this graph")
        );

    protected override void Act()
    {
        // A null or empty name broadcasts nothing, yet the path continues.
        if (eventName.Value is { Length: > 0 } name)
            GraphEvents.Broadcast(name, local.Value, OwnerGraph);
    }
}
