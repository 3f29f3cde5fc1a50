/*
 * Subscribes to a named event while the controller is enabled, and lets the base class start a
 * path once that event was heard. Enabling builds the name and registers Hear, Hear raises the
 * flag that the inherited Execute consumes, and disabling unregisters.
 */
namespace Ulvar;

/// <summary>
/// Runs when the game, or only this graph, has broadcast an event. May first restart the whole graph.
/// </summary>
[GraphNode("Event/Listener <Broadcast>")]
public sealed class GraphNodeEventListener : GraphNodeEvent
{
    readonly GraphNodeInputConnector<string?> eventName;
    readonly GraphNodeInputConnector<bool> local,
        resetGraph;
    /// <summary>
    /// The name as registered, null without a subscription. Removal uses it because the inputs may
    /// yield another name by then.
    /// </summary>
    string? listensTo;

    public GraphNodeEventListener() =>
        (eventName, local, resetGraph) = (
            AddInput<string?>("EV", "Event", "Event to listen for"),
            AddInput<bool>("LO", "Local", "Listen only for events from this graph"),
            AddInput<bool>("RG", "Reset Graph", "Resets graph when event is received")
        );

    public override void OnControllerEnabled()
    {
        if (listensTo == null && eventName.Value is { Length: > 0 } name)
            EventManager.AddListener(listensTo = GraphEvents.NameOf(name, local.Value, OwnerGraph), Hear);
    }

    public override void OnControllerDisabled()
    {
        if (listensTo != null)
            EventManager.RemoveListener(listensTo, Hear);
        listensTo = null;
    }

    void Hear(ScriptComponent? sender, EventArgs? arguments)
    {
        if (local.Value && sender != OwnerGraph.Controller)
            return;
        if (resetGraph.Value)
        {
            // A refusal here drops the event: neither the reset nor the path happens.
            if (!OwnerGraph.Takes(OwnerGraph.Nodes.Count))
                return;
            OwnerGraph.Controller?.RestoreModifiedProperties();
            OwnerGraph.Initialise();
        }
        // Set last, because the inherited Initialise clears this flag and the reset above could
        // lose the event.
        EventReceived = true;
    }
}
