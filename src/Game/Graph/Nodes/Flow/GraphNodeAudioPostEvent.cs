namespace Ulvar;

/// <summary>Plays a sound.</summary>
public sealed class GraphNodeAudioPostEvent : GraphNodeAction
{
    readonly GraphNodeInputConnector<string?> audioEvent;

    public GraphNodeAudioPostEvent() => audioEvent = AddInput<string?>("EV");

    protected override void Act() => Audio.Post(audioEvent.Value);
}
