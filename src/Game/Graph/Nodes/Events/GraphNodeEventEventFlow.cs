namespace Ulvar;

/// <summary>Runs when another node has sent it an event of a certain name.</summary>
public sealed class GraphNodeEventEventFlow : GraphNodeEvent, IGraphNodeEventProcessor
{
    readonly GraphNodeInputConnector<string?> eventName;

    public GraphNodeEventEventFlow()
    {
        AddEventInput("EVF");
        eventName = AddInput<string?>("EV");
    }

    public void ProcessEvent(in GraphEventPacket eventPacket) =>
        EventReceived |= eventPacket.EventName == eventName.Value;
}
