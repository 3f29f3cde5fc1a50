namespace Ulvar;

/// <summary>Calls the game when its thread starts, ends, or is switched on or off.</summary>
public sealed class TimelineEvent : Component
{
    public enum EventTypes
    {
        OnThreadEnable,
        OnThreadDisable,
        OnStartTime,
        OnEndTime,
    }

    [Flags]
    public enum EventTypesMask
    {
        None = 0,
        OnThreadEnable = 1 << EventTypes.OnThreadEnable,
        OnThreadDisable = 1 << EventTypes.OnThreadDisable,
        OnStartTime = 1 << EventTypes.OnStartTime,
        OnEndTime = 1 << EventTypes.OnEndTime,
    }

    public EventTypesMask eventType;
    public string? eventDataComponentType; // the class of a component on the same object with more information

    public Component? EventDataComponent =>
        eventDataComponentType == null ? null : SceneObject.Get(eventDataComponentType);

    public bool HasEvent(EventTypes type) => HasEvent((EventTypesMask)(1 << (int)type));

    /// <summary>Whether the marker has any of these events.</summary>
    public bool HasEvent(EventTypesMask typeMask) => (eventType & typeMask) != 0;
}
