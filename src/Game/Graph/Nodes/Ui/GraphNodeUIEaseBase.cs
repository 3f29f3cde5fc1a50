using static Ulvar.GraphNodeConnector;

namespace Ulvar;

/// <summary>
/// The timing of an ease: a lead-in, the movement there and perhaps back, a lead-out, and events along it. It has no
/// clock of its own; a transition tells it the time for one element after another.
/// </summary>
public abstract class GraphNodeUIEaseBase : GraphNode, IGraphNodeEventProcessor
{
    const float ShortestDuration = 0.01f;
    const int MostEvents = 64;

    readonly GraphNodeInputConnector<float> leadIn,
        duration,
        leadOut;
    readonly GraphNodeInputConnector<bool> mirror;
    readonly List<GraphNodeInputConnector<EaseEvent?>> easeEvents = [];
    readonly EventOutput events;
    EasingFunctions.EaseType easeType;
    float currentTime;

    protected GraphNodeUIEaseBase()
    {
        AddEventInput("EVI", "▶ Event", "Event");
        AddSetting<EasingFunctions.EaseType>("ET", "Ease Type").DefaultValueChanged += type => easeType = type;
        (leadIn, duration, leadOut, mirror) = (
            AddInput<float>("LI", "Lead In", "Hold ease start value for specified time"),
            AddInput("D", "Duration", "Duration of ease", 2f),
            AddInput<float>("LO", "Lead Out", "Hold ease end value for specified time"),
            AddInput<bool>("M", "Mirror")
        );
        AddInput<int>("EVC", "Events").DefaultValueChanged += AddEaseEvents;
        events = AddEventOutput("EVO", "Event ▶", "Event");
    }

    /// <summary>Whether the ease is complete for the last element that it was told about.</summary>
    public bool IsComplete => !(currentTime < leadIn.Value + Ways * duration.Value + leadOut.Value);

    int Ways => mirror.Value ? 2 : 1;

    public void ProcessEvent(in GraphEventPacket eventPacket)
    {
        if (eventPacket is not { EventName: GraphEventPacket.Update, Element: var element } || !element.Alive())
            return;
        var total =
            MathF.Max(leadIn.Value, 0)
            + Ways * MathF.Max(duration.Value, ShortestDuration)
            + MathF.Max(leadOut.Value, 0);
        currentTime = MathF.Min(eventPacket.Time, total);
        SendEaseEvents(element, MathF.Min(MathF.Max(eventPacket.Time - OwnerGraph.TimeStep, 0), total), total);
        Apply(element);
    }

    protected abstract void Apply(UIElement element);

    /// <summary>The value at the current time.</summary>
    protected T Calculate<T>(T start, T end)
    {
        var (time, length) = (currentTime - MathF.Max(leadIn.Value, 0), MathF.Max(duration.Value, 0));
        if (time <= 0)
            return start;
        if (time >= Ways * length)
            return mirror.Value ? start : end;
        return Components.Eased(start, end, easeType, time < length ? time : 2 * length - time, length);
    }

    /// <summary>"EV1", "EV2" and so on.</summary>
    void AddEaseEvents(int count)
    {
        while (easeEvents.Count < Math.Min(count, MostEvents))
            easeEvents.Add(AddInput<EaseEvent?>($"EV{easeEvents.Count + 1}", ""));
    }

    void SendEaseEvents(UIElement element, float previousTime, float total)
    {
        foreach (var input in easeEvents)
        {
            if (input.Value is not { } mark || currentTime == previousTime)
                continue;
            var due = total * mark.Time;
            if (previousTime <= due && (due < currentTime || (due == total && currentTime == total)))
                events.BroadcastEvent(new GraphEventPacket(mark.Name, element, Time: currentTime));
        }
    }
}
