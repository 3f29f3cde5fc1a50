/// <summary>Tells the absent player that a duel's chest has unlocked, or that another waits to be started.</summary>
public sealed class PvPChestReadyNotificationTask : UlvarNotificationTask
{
    const string Group = "PvPChest";
    const double HoursAtAnyTimeOfDay = 4;
    const double DaysToDeadline = 730;

    readonly Dictionary<string, string> chestReadyPayload = new() { ["CO"] = "REWARD_PvPChestReady" };
    readonly Dictionary<string, string> forgotUnlockedPayload = new() { ["CO"] = "REWARD_ForgotToUnlockPvPChest" };

    public override bool CanBeScheduled() =>
        base.CanBeScheduled() && IsNotificationTypeEnabled(PushNotifType.RewardAlerts);

    public override void Schedule(UlvarNotificationManager mgr)
    {
        var (locked, unlocking) = (false, false);
        foreach (var card in ProfileManager.Instance.GetCards("misc"))
        {
            // Takes only cards whose ID has exactly three parts and ends in level 0:
            // "miscChest_2_0" gives rank "2", while "miscChest_2_1" and a null ID are skipped.
            if (card.FID?.Split('_') is not ["miscChest", var rank, "0"])
                continue;
            // One unlocking chest is enough to set this flag, and one without a running wait sets
            // the other. Both are needed after the loop.
            unlocking |= card.ValidTimeTillUpgrade();
            locked |= !card.ValidTimeTillUpgrade();
            var left = card.TimeTillUpgrade().TotalSeconds;
            if (left > 0)
                mgr.ScheduleGroupNotification(
                    Group,
                    $"PvPChest-Ready{rank}",
                    left,
                    $"TX_NOTIF_PvPChest{rank}Unlocked_Body",
                    chestReadyPayload
                );
        }
        // The reminder makes sense only if a chest waits and none is unlocking.
        if (!locked || unlocking)
            return;
        var hours = MetaConstsManager.metaConsts.pvpChestForgotNotifHours;
        var delay = TimeSpan.FromHours(hours).TotalSeconds;
        // A delay of 4 hours is used as it is, 14400 seconds. A longer one, say 5 hours, is passed
        // on to be fitted between 12 and 14 o'clock.
        if (hours > HoursAtAnyTimeOfDay)
            delay = GetIdealSecondsFromNow(delay, minHour: 12, maxHour: 14, DaysToSeconds(DaysToDeadline));
        mgr.ScheduleGroupNotification(
            Group,
            "PvPChest-Waiting",
            delay,
            "TX_NOTIF_PvPChestToUnlock_Body",
            forgotUnlockedPayload
        );
    }
}
