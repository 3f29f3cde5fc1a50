/// <summary>Tells the player, while he is away, when each kind of energy is full again.</summary>
public sealed class EnergyRechargedNotificationTask : UlvarNotificationTask
{
    readonly Dictionary<string, string> payload = new() { ["CO"] = "Energy_Recovered" };

    public override bool CanBeScheduled() =>
        base.CanBeScheduled() && IsNotificationTypeEnabled(PushNotifType.EnergyAlerts);

    public override void Schedule(UlvarNotificationManager mgr)
    {
        Schedule(mgr, Commodities.Energy, "TX_NOTIF_EnergyRestored");
        Schedule(mgr, Commodities.DuelEnergy, "TX_NOTIF_PvPEnergyRestored");
        Schedule(mgr, Commodities.EventEnergy, "TX_NOTIF_EventEnergyRestored");
    }

    void Schedule(UlvarNotificationManager mgr, string energyFID, string body)
    {
        // An id that has no commodity card is passed over, and the other kinds are still
        // scheduled.
        if (CardDefinitionManager.Instance.CardDefinition(energyFID) is not CommodityCardDefinition energy)
            return;
        // At or above the cap nothing is missing, so no notification is planned.
        var missing = energy.produceCap - ProfileManager.Instance.CommodityProduction(energyFID);
        // The rate counts units per day, so the quotient is in days. With 240 missing and a rate
        // of 120, the wait is 2 days, or 172,800 seconds. The energy's id serves as the
        // notification's own id, which keeps the kinds apart within the group.
        if (missing > 0)
            mgr.ScheduleGroupNotification(
                "Energy",
                energyFID,
                DaysToSeconds(missing / energy.produceRate),
                body,
                payload
            );
    }
}
