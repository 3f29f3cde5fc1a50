/// <summary>Tells the player, while he is away, that a supply drop has come.</summary>
public sealed class LootDropReadyNotificationTask : UlvarNotificationTask
{
    readonly Dictionary<string, string> lootDropPayload = new() { ["CO"] = "REWARD_LootDropReady" };
    readonly Dictionary<string, string> lootDropEpicPayload = new() { ["CO"] = "REWARD_LootDropEpicReady" };

    public override bool CanBeScheduled() =>
        base.CanBeScheduled() && IsNotificationTypeEnabled(PushNotifType.RewardAlerts);

    public override void Schedule(UlvarNotificationManager mgr)
    {
        var card = ProfileManager.Instance.FindCard(LootDropManager.CardID);
        // A drop is announced only if the card has a last collect time and at least one of its
        // slots is empty. With all slots taken, nothing is scheduled.
        if (
            card is not { LastCollectTime: { } since, GenericIntA: { } slots }
            || !slots.Contains(LootDropManager.EmptySlot)
        )
            return;
        // What is left of the waiting time, in seconds: with a drop time of 14,400 and 3,600 gone
        // by since the last collection, 10,800 remain.
        var wait = MetaConstsManager.metaConsts.lootDropTime - since.SpanFromServer.TotalSeconds;
        // Id, text and payload are chosen together so that they always fit each other; a card
        // value of 1 selects the epic set.
        var (id, body, payload) =
            card.Value == 1
                ? ("LootDropEpic-Ready", "TX_NOTIF_LootDropEpic_Body", lootDropEpicPayload)
                : ("LootDrop-Ready", "TX_NOTIF_LootDrop_Body", lootDropPayload);
        mgr.ScheduleGroupNotification("LootDrop", id, wait, body, payload);
    }
}
