using Ulvar;

/// <summary>Sends a message to the scenario of the mission.</summary>
public sealed class TimelineEventMessageSend : TimelineEventGameBase
{
    public string message = "";

    public override void FireEvent(TimelineEventCallbackData cbData)
    {
        if (message.Length > 0)
            ScenarioManager.Instance?.FireOffMessageFromTimeline(cbData.TimelineController, message);
    }
}
