namespace Ulvar;

/// <summary>Has the game called when its thread begins, ends, or is switched on or off.</summary>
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
    public string? eventDataComponentType; // class of a component on the same object that tells the game more

    public Component? EventDataComponent =>
        eventDataComponentType == null ? null : SceneObject.Get(eventDataComponentType);

    public bool HasEvent(EventTypes type) => HasEvent((EventTypesMask)(1 << (int)type));

    /// <summary>Whether it has any of these.</summary>
    public bool HasEvent(EventTypesMask typeMask) => (eventType & typeMask) != 0;
}
