namespace Ulvar;

/// <summary>A node that receives the events sent to its inputs, at once and within the sender's call.</summary>
public interface IGraphNodeEventProcessor
{
    void ProcessEvent(in GraphEventPacket eventPacket);
}

/// <summary>An event sent between nodes. Events of a transition include an element and its time.</summary>
/// <param name="IsFirst">Whether the element is only being announced, and hasn't begun to move.</param>
public readonly record struct GraphEventPacket(
    string EventName,
    UIElement? Element = null,
    bool IsFirst = false,
    float Time = 0
)
{
    public const string Initialise = "Initialise";
    public const string Update = "Update";

    public static GraphEventPacket Announcing(UIElement element) => new(Initialise, element, IsFirst: true);
}
