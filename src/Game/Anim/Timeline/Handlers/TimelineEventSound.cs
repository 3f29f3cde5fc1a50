using Ulvar;

/// <summary>Posts a sound when its event comes up.</summary>
public sealed class TimelineEventSound : TimelineEventGameBase
{
    public string? sound; // audio event

    public override void FireEvent(TimelineEventCallbackData cbData) => Audio.Post(sound);
}
