/*
 * Posts an audio event by name whenever a path arrives; the path goes on without tracking the
 * sound.
 */
namespace Ulvar;

/// <summary>Plays a sound.</summary>
[GraphNode("Audio/PostEvent")]
public sealed class GraphNodeAudioPostEvent : GraphNodeAction
{
    readonly GraphNodeInputConnector<string?> audioEvent;

    public GraphNodeAudioPostEvent() => audioEvent = AddInput<string?>("EV", "Event", "Audio Event");

    protected override void Act() => Audio.Post(audioEvent.Value);
}
