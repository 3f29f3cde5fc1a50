/*
 * Hands its text and the calling timeline to the scenario manager.
 */
using Ulvar;

/// <summary>Sends a message to the mission's scenario.</summary>
public sealed class TimelineEventMessageSend : TimelineEventGameBase
{
    public string message = "";

    public override void FireEvent(TimelineEventCallbackData cbData)
    {
        // Without a message or a manager, the event passes silently.
        if (message.Length > 0)
            ScenarioManager.Instance?.FireOffMessageFromTimeline(cbData.TimelineController, message);
    }
}
