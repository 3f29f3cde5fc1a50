/// <summary>A marker that stored timelines may have on an event. It has no data and no effect.</summary>
public sealed class TimelineEventBroadcastMessage : Component;
