/// <summary>Knows which card packs are on sale at this moment of the server's clock.</summary>
public sealed class CardEventManager : MonoSingletonAuto<CardEventManager>
{
    readonly CardEventCalendar calendar = new();

    static DateTime Now => ProfileManager.Instance.GetServerTime();

    public static string CreateContentID(string friendlyID, string key) => $"{friendlyID}:{key}";

    public int EnumerateData() => 2;

    public void LoadData()
    {
        DataTable.Request<CardEventItem>(DataFiles.CardEvents, calendar.Define);
        DataTable.Request<CardEventScheduleItem>(DataFiles.CardEventSchedule, calendar.Schedule);
    }

    public EventDetails? ScheduledEventItem(string groupName) => calendar.Running(groupName, Now);

    /// <summary>The running event of each group that has one.</summary>
    public List<EventDetails> ScheduledEventItems() => calendar.Running(Now);

    /// <summary>Null unless that event is running.</summary>
    public EventDetails? GetEventItem(string? id) =>
        ScheduledEventItems().Find(running => running.eventItem.friendlyID == id);

    /// <summary>The running event whose pack this item of the catalogue grants.</summary>
    public EventDetails? GetEventItemFromPurchaseID(string? id) =>
        string.IsNullOrEmpty(id)
            ? null
            : MetaPurchaseManager
                .Instance.GetPurchaseItem(id)
                ?.items?.Where(static granted => !string.IsNullOrEmpty(granted))
                .Select(GetEventItem)
                .FirstOrDefault(static running => running != null);

    public bool GetIsInfiniteEvent(string groupName) => calendar.NeverChanges(groupName);

    /// <summary>An event that is running.</summary>
    /// <param name="durationMinutes">Its whole length, not what is left of it.</param>
    public sealed record EventDetails(string groupName, CardEventItem eventItem, int durationMinutes, DateTime endTime);
}
