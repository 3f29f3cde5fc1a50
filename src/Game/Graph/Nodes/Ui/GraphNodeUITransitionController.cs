/*
 * Plays a transition by sending Update events, each with an element and its time, to the nodes on
 * the event output. Each Execute forwards queued events, releases the elements that are due, takes
 * new data from the provider and then advances the clocks. elementDatas holds data with elements
 * still to release, and transitionElements holds one clock for each element in progress; the path
 * goes on when both are empty and no first data is awaited. ProcessEvent only fills the queue,
 * apart from Initialise events, which it passes on at once.
 */
namespace Ulvar;

/// <summary>
/// Runs a clock for each element from its provider, tells the connected eases the time in each frame, and waits until
/// they have finished with all elements. Until an element's turn comes, its time is 0.
/// </summary>
[GraphNode("UI/Transition/Control")]
public sealed class GraphNodeUITransitionController : GraphNode, IGraphNodeExecution, IGraphNodeEventProcessor
{
    const int MostWaitingEvents = 1024; // controllers that send each other events in a ring would multiply them

    readonly GraphNodeInputConnector<UIElementData?> provider;
    readonly FlowOutput completed;
    readonly EventOutput events;
    readonly Queue<GraphEventPacket> receivedEvents = [];
    readonly List<UIElementData> elementDatas = [];
    readonly List<TransitionElement> transitionElements = [];
    bool hasBeenGivenData;

    public GraphNodeUITransitionController()
    {
        AddFlowInput("EXI", "▶", "Execution Flow");
        AddEventInput("EVI", "▶ Event", "Event Flow");
        (provider, completed, events) = (
            AddInput<UIElementData?>("DAT", "Data Provider"),
            AddFlowOutput("EXC", "Complete ▶", "Execution path when transition is complete"),
            AddEventOutput("EVO", "Event ▶", "Event Flow")
        );
    }

    /// <summary>A provider that listens for events has nothing to give until the first event.</summary>
    bool AwaitsData => !hasBeenGivenData && provider.Sources is [{ OwnerNode: IGraphNodeEventProcessor }, ..];

    public override void Initialise()
    {
        base.Initialise();
        receivedEvents.Clear();
        elementDatas.Clear();
        transitionElements.Clear();
        // If this stayed true, a second run with an event-driven provider would complete before
        // its event came.
        hasBeenGivenData = false;
    }

    public void ProcessEvent(in GraphEventPacket eventPacket)
    {
        if (eventPacket.EventName == GraphEventPacket.Initialise)
            events.BroadcastEvent(eventPacket);
        else if (receivedEvents.Count < MostWaitingEvents)
            receivedEvents.Enqueue(eventPacket);
    }

    public GraphStep Execute(float timeStep)
    {
        // The count is fixed before the loop, so an event that arrives during a broadcast waits
        // for the next step, and a ring of controllers can't keep this loop going.
        for (var left = receivedEvents.Count; left > 0 && receivedEvents.TryDequeue(out var received); left--)
            events.BroadcastEvent(received);
        // Comes before Take, so new elements get an Update at time 0 before their clocks run.
        Release(timeStep);
        if (provider.Value is { Processed: false } data)
            Take(data);
        Advance(timeStep);
        return elementDatas.Count > 0 || transitionElements.Count > 0 || AwaitsData ? GraphStep.Wait : completed;
    }

    void Take(UIElementData data)
    {
        // The provider may give the same object again in the next step; the mark keeps it from
        // being taken twice.
        data.Processed = hasBeenGivenData = true;
        elementDatas.Add(data);
        foreach (var element in data.Elements)
        {
            // EntryOf adds the clock here, ahead of the release, so waiting elements already get
            // Updates at time 0 and eases hold them at the start value. With a delay of 0.5, the
            // third element waits like this for about a second.
            if (element.Alive())
                events.BroadcastEvent(GraphEventPacket.Announcing(EntryOf(element).Element));
        }
    }

    void Release(float timeStep)
    {
        foreach (var data in elementDatas)
        {
            foreach (var element in data.RequestElements(timeStep))
            {
                if (element.Alive())
                    EntryOf(element).IsReleased = true;
            }
        }
        elementDatas.RemoveAll(static data => data.IsComplete);
    }

    void Advance(float timeStep)
    {
        for (var i = 0; i < transitionElements.Count; i++)
        {
            var entry = transitionElements[i];
            entry.Time += entry.IsReleased ? timeStep : 0;
            if (entry.Element.Alive())
                events.BroadcastEvent(new GraphEventPacket(GraphEventPacket.Update, entry.Element, Time: entry.Time));
            // Must follow this element's own broadcast, because an ease knows only the time of the
            // last element it was told about. With no ease connected directly, the element is done
            // at once.
            entry.IsDone =
                !entry.Element.Alive()
                || !events.Connections.Exists(static input =>
                    input.OwnerNode is GraphNodeUIEaseBase { IsComplete: false }
                );
        }
        transitionElements.RemoveAll(static entry => entry.IsDone);
    }

    TransitionElement EntryOf(UIElement element)
    {
        if (transitionElements.Find(entry => entry.Element == element) is not { } found)
            transitionElements.Add(found = new TransitionElement(element));
        return found;
    }

    sealed class TransitionElement(UIElement element)
    {
        public UIElement Element => element;

        public float Time { get; set; }

        public bool IsReleased { get; set; }

        public bool IsDone { get; set; }
    }
}
