/// <summary>Reminds the player of the game after he has stayed away for some days.</summary>
public sealed class NotPlayedRecentlyNotificationTask : UlvarNotificationTask
{
    readonly Dictionary<string, string> payload = new() { ["CO"] = "COMEBACK_NotRecentlyPlayed" };

    public override bool CanBeScheduled() =>
        base.CanBeScheduled() && IsNotificationTypeEnabled(PushNotifType.ComebackAlerts);

    public override void Schedule(UlvarNotificationManager mgr)
    {
        var (texts, days) = (
            MetaConstsManager.metaConsts.comebackNotifText,
            MetaConstsManager.metaConsts.comebackNotifDays
        );
        // A mismatch is only logged. The loop below stops at the shorter list, so the surplus
        // entries are left out and the pairs are still scheduled.
        if (texts.Length != days.Length)
            Log.Error("[UlvarNotificationTask] Size of comebackNotifText[] != comebackNotifDays[]");
        // The index makes each id unique within the group. Days of 3 and 7 give "Comeback-0" after
        // 259,200 seconds and "Comeback-1" after 604,800.
        for (var i = 0; i < Math.Min(texts.Length, days.Length); i++)
            mgr.ScheduleGroupNotification("Comeback", $"Comeback-{i}", DaysToSeconds(days[i]), texts[i], payload);
    }
}
