/// <summary>Notifies the player, while the game isn't running, that a part has been delivered.</summary>
public sealed class WeaponPartReadyNotificationTask : UlvarNotificationTask
{
    /// <summary>
    /// Also rules out parts whose wait is zero or negative, as the comparison in Schedule is a
    /// plain "less than".
    /// </summary>
    static readonly TimeSpan ShortestWait = TimeSpan.FromSeconds(10);

    readonly Dictionary<string, string> payload = new() { ["CO"] = "UPGRADE_WPartReady" };

    public override bool CanBeScheduled() =>
        base.CanBeScheduled() && IsNotificationTypeEnabled(PushNotifType.CraftingAlerts);

    /// <summary>
    /// Goes through the cards of the current profile and schedules one notification for each part
    /// still on its way, timed by what is left of its wait.
    /// </summary>
    public override void Schedule(UlvarNotificationManager mgr)
    {
        foreach (var card in ProfileManager.Instance.WeaponPartCards())
        {
            var wait = card.TimeTillUpgrade();
            if (wait < ShortestWait || WeaponManager.PartDefinition(card.FID) is not { } part)
                continue;
            // The text keys are put together from the part's definition: a wpart of "barrel" looks
            // up TX_WeaponPart_barrel. Renaming a part type or weapon id therefore needs new text
            // keys too.
            var body = TextManager
                .Msg("TX_NOTIF_WPartUpgraded_Body")
                .Replace("<PART>", TextManager.Msg("TX_WeaponPart_" + part.wpart))
                .Replace("<WEAPON>", TextManager.Msg("TX_WeaponName_" + part.baseWeaponID));
            mgr.ScheduleGroupNotification(
                "Upgrades",
                "WPart-Ready",
                wait.TotalSeconds,
                body,
                payload,
                textAlreadyLocalised: true
            );
        }
    }
}
