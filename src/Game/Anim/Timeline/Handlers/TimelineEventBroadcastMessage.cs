/// <summary>A mark that stored timelines may carry on an event. It has no data and does nothing.</summary>
public sealed class TimelineEventBroadcastMessage : Component;
