using Ulvar;

/// <summary>Plays a sound when its event is reached.</summary>
public sealed class TimelineEventSound : TimelineEventGameBase
{
    public string? sound; // audio event

    public override void FireEvent(TimelineEventCallbackData cbData) => Audio.Post(sound);
}
