// UNFINISHED: notifications are only noted; nothing groups, stores or shows them.
/// <summary>Keeps what the player is to be told while he is away.</summary>
public sealed class UlvarNotificationManager : MonoSingletonAuto<UlvarNotificationManager>
{
    public sealed record Notification(
        string Group,
        string ID,
        double Seconds,
        string Body,
        string Action,
        Dictionary<string, string> Payload,
        int Badge
    );

    public List<Notification> Scheduled { get; } = [];

    /// <summary>Answers its number.</summary>
    public int ScheduleGroupNotification(
        string group,
        string id,
        double seconds,
        string body,
        string action,
        Dictionary<string, string> payload,
        int badge,
        bool textAlreadyLocalised
    )
    {
        Scheduled.Add(new Notification(group, id, seconds, Text(body), Text(action), payload, badge));
        return Scheduled.Count;

        string Text(string text) => textAlreadyLocalised ? text : TextManager.Msg(text);
    }
}
