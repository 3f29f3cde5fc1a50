/*
 * Numbers notifications, hands them to the system group by group, and picks up the one that the
 * player opened. Draft gives out numbers from 1 and stores the latest in the preferences, so that
 * a later run can still cancel them one by one. PostPending empties the groups' Pending lists in
 * order of time, and NoticeOf stamps each payload with a SCHEDREF. CheckForNotifications reads
 * that stamp back to recognise a notification that it has just queued.
 */
using System.Globalization;
using System.Text.Json;
using Payload = System.Collections.Generic.Dictionary<string, string>;

// Communication with the system that shows notifications.
public sealed partial class UlvarNotificationManager
{
    const string DefaultGroup = "";
    const string SharedGroupKey = "GAME";
    const string LastNumberKey = "LastUsedNID";

    public AndroidCancelPolicy androidCancelPolicy;

    readonly OrderedDictionary<string, Group> groups = new()
    {
        [DefaultGroup] = new Group(AndroidGroupPolicy.RemovePrevious, SharedGroupKey),
    };
    int nextID = 1;
    int scheduleRef = 1;
    /// <summary>
    /// Stamps count up from 1, so -1 matches none of them and the first one gets through.
    /// </summary>
    int lastReceivedScheduleRef = -1;

    public enum AndroidGroupPolicy
    {
        StackNotifs = 0,

        /// <summary>Each notification replaces the previous one.</summary>
        RemovePrevious = 1,
    }

    public enum AndroidCancelPolicy
    {
        Individually = 0,
        CancelAllCall = 1,
    }

    /// <param name="key">Groups with the same key are shown together.</param>
    public void AddAndroidNotifGroup(string groupID, AndroidGroupPolicy policy, string key = "") =>
        groups[groupID] = new Group(policy, key.Length > 0 ? key : SharedGroupKey);

    public void CancelScheduledLocalNotification(int id) => Notifier.Cancel(id);

    /// <summary>Includes those of earlier runs.</summary>
    public void CancelAllScheduledLocalNotifications()
    {
        // Refused means that no number is stored. Cancel before the first Draft of a run: if 5 is
        // stored, that Draft overwrites it with 1, and the loop below no longer reaches 2 to 5.
        var last = Preferences.GetInt(LastNumberKey, Refused);
        if (androidCancelPolicy == AndroidCancelPolicy.CancelAllCall)
            Notifier.CancelAll();
        else
        {
            for (var number = 0; number <= last; number++)
                Notifier.Cancel(number);
        }
        nextID = 1;
        if (last != Refused)
            StoreLastNumber(Refused);
    }

    static void StoreLastNumber(int number)
    {
        Preferences.SetInt(LastNumberKey, number);
        Preferences.Save();
    }

    Pending Draft(string userId, double seconds, string title, string body, Payload? userInfo, bool isLocalised)
    {
        // Stored before the increment, so that it is the number given out: with nextID at 4, both
        // the preferences and the draft get 4, and 5 is next.
        StoreLastNumber(nextID);
        return new Pending(nextID++, userId, seconds, title, body, userInfo, isLocalised);
    }

    void PostPending()
    {
        foreach (var group in groups.Values)
        {
            int? previous = null;
            // Sorting makes each notice replace the one shown just before it. If number 7 is due
            // after 60 seconds and number 5 after 30, 5 is posted first, replacing nothing, then
            // 7, replacing 5. When notices stack, previous stays null.
            foreach (var pending in group.Pending.OrderBy(static pending => pending.Seconds))
            {
                Notifier.Schedule(NoticeOf(pending) with { Group = group.Key, Replaces = previous });
                if (group.Policy == AndroidGroupPolicy.RemovePrevious)
                    previous = pending.Number;
            }
            // Without this, the next call would schedule the same notices again.
            group.Pending.Clear();
        }
    }

    Notice NoticeOf(Pending pending)
    {
        // A copy, which leaves the caller's dictionary as it is. The three entries are set
        // afterwards, so they win over entries of the same name.
        var payload = new Payload(pending.UserInfo ?? [])
        {
            ["ID"] = pending.UserId,
            ["NID"] = pending.Number.ToString(CultureInfo.InvariantCulture),
            ["SCHEDREF"] = scheduleRef++.ToString(CultureInfo.InvariantCulture),
        };
        // The cast drops fractions, so 90.9 seconds become 90. A body that isn't localised yet is
        // looked up as a text key, and used as it stands if there is no such text.
        return new Notice(
            pending.Number,
            (long)pending.Seconds,
            pending.Title.Length > 0 ? pending.Title : TextManager.Msg(defaultTitleText),
            pending.IsLocalised || !TextManager.GetHasMessage(pending.Body)
                ? pending.Body
                : TextManager.Msg(pending.Body),
            JsonSerializer.Serialize(payload),
            largeIcon.Length > 0 ? largeIcon : smallIcon
        );
    }

    /// <summary>The system may report the same notification again, so each has a unique number.</summary>
    void CheckForNotifications()
    {
        // Leaves quietly if nothing was opened, the JSON can't be read, or the stamp is missing or
        // not a number.
        if (
            Parse(Notifier.Opened) is not { } payload
            || !int.TryParse(payload.GetValueOrDefault("SCHEDREF"), CultureInfo.InvariantCulture, out var stamp)
            || stamp == lastReceivedScheduleRef
        )
            return;
        lastReceivedScheduleRef = stamp;
        EnqueueUlvarNotification(UlvarNotification.Type.Local, resumedApp: false, payload);
    }

    static Payload? Parse(string? json)
    {
        try
        {
            return string.IsNullOrEmpty(json) ? null : JsonSerializer.Deserialize<Payload>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    sealed record Group(AndroidGroupPolicy Policy, string Key)
    {
        public List<Pending> Pending { get; } = [];
    }

    sealed record Pending(
        int Number,
        string UserId,
        double Seconds,
        string Title,
        string Body,
        Payload? UserInfo,
        bool IsLocalised
    );
}
