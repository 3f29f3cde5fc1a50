/// <summary>Tells the game which event an event marker stands for.</summary>
public sealed class TimelineEventData : Component
{
    public string? eventID;
}
