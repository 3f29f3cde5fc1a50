/*
 * Starts a nested transition when an event brings a parent element. ProcessEvent collects parents,
 * and Choose later turns all those collected into one list of children and empties the collection.
 * As the node processes events, a controller that has it as its first source waits until data
 * arrives.
 */
namespace Ulvar;

/// <summary>Provides the children of each element that an ease sends in a certain event, to nest transitions.</summary>
[GraphNode("UI/Transition/Data Provider/Children of Event")]
public sealed class GraphNodeUITransitionDataProviderChildrenOfFetchEvent
    : GraphNodeUITransitionDataProviderChildren,
        IGraphNodeEventProcessor
{
    readonly GraphNodeInputConnector<UITransitionEvent> trigger;
    readonly EventOutput events;
    readonly List<UIElement> parentElements = [];

    public GraphNodeUITransitionDataProviderChildrenOfFetchEvent()
    {
        AddEventInput("EVI", "▶ Event", "Event Flow");
        (trigger, events) = (
            AddInput<UITransitionEvent>("DFE", "Data Provide Event", "Event used to trigger provider"),
            AddEventOutput("EVO", "Event ▶", "Event Flow")
        );
    }

    public override void Initialise()
    {
        base.Initialise();
        parentElements.Clear();
    }

    public void ProcessEvent(in GraphEventPacket eventPacket)
    {
        if (eventPacket.Element is not { } parent || eventPacket.EventName != trigger.Value.ToString())
            return;
        // Announces the children at once but collects no parent, so this provides no data yet.
        if (eventPacket.IsFirst)
        {
            foreach (var child in ChildrenOf(parent, ownOfAnyType: true))
                events.BroadcastEvent(GraphEventPacket.Announcing(child));
        }
        else if (!parentElements.Contains(parent))
        {
            parentElements.Add(parent);
            // Without this, the data output could keep its earlier answer and miss the new parent.
            ForgetValues();
        }
    }

    protected override IEnumerable<UIElement>? Choose()
    {
        if (parentElements.Count == 0)
            return null;
        // ToList must come before Clear, because SelectMany is lazy and would find no parents
        // afterwards.
        var children = parentElements.SelectMany(parent => ChildrenOf(parent, ownOfAnyType: true)).ToList();
        parentElements.Clear();
        return children;
    }
}
