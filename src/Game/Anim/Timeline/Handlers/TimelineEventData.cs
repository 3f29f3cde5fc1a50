/// <summary>Identifies an event marker's event for the game.</summary>
public sealed class TimelineEventData : Component
{
    public string? eventID;
}
