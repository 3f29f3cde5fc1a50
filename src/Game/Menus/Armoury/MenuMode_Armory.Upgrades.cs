/*
 * Orders the next level of a weapon part, paid outright or with a wait, and shows its arrival.
 * UpgradePart and FinishNow send requests through Spending and carry on in its callbacks, while
 * WatchDeliveries runs from UpdateWeapon and notices waits that the clock has ended. These paths
 * lead to OnPartArrived, which plays the sequence and rebuilds the model. They share the
 * deliveries list, which ShowWeaponPanels refills through NoteDeliveries while a weapon is shown,
 * so a newly ordered part is watched only after that refresh.
 */
using SFX = XUIAudioHelper.SFX;

// The next level of a part: ordering it, waiting for it, and paying to skip the wait.
public partial class MenuMode_Armory
{
    readonly List<WeaponPartCardDefinition> deliveries = []; // the displayed weapon's parts that the player waits for

    /// <param name="immediate">Whether to pay for skipping the wait too.</param>
    public void UpgradePart(WeaponPartCardDefinition part, bool immediate, UIControl control)
    {
        var profile = ProfileManager.Instance;
        // Read before the request, so that OnOrdered logs the level the part had when it was
        // ordered.
        var level = WeaponManager.Instance.GetPartLevel(part);
        if (level >= WeaponManager.Instance.GetPartMaxLevel(part))
            return;
        var seconds = WeaponManager.GetPartLevelUpSeconds(part, level);
        // A level without a wait plays as an instant arrival, but the request still carries the
        // caller's flag: 0 seconds with immediate false gives true here and sends false.
        var arrivesAtOnce = immediate || seconds == 0;
        var experience = new ExperienceGain();
        UpgradeSequence.Announce(arrivesAtOnce);
        // Only an owned card has an IID to name in the request; a part without a card is ordered
        // by its friendlyID.
        if (profile.FindCard(part.friendlyID) is { } card)
            Spending.Send(
                "RequestLevelUp",
                reply => profile.RequestLevelUp(card.IID!, 1, immediate, reply),
                OnOrdered,
                OnRefused
            );
        else
            Spending.Send(
                "RequestStartLevelUp",
                reply => profile.RequestStartLevelUp(part.friendlyID, immediate, reply),
                OnOrdered,
                OnRefused
            );

        void OnOrdered()
        {
            LogUpgrade("upgradePartStart", part, level, control, upgradeTime: seconds);
            experience.Collect(control.SceneObject);
            var next = Tutorial.CheckStartTutorial();
            if (next == null && Tutorial.GetActiveTutorial() == null)
                MenuOverlay_Tutorial.Dismiss();
            if (arrivesAtOnce)
            {
                OnPartArrived(part, endsLesson: next?.friendlyID == "playRifle4");
                return;
            }
            XUIAudioHelper.Play(SFX.Weapon_Upgrade_Begin);
            // Reaches NoteDeliveries through ShowWeaponPanels, which is how the part just ordered
            // comes to be watched.
            UpdateWeaponStats();
        }

        void OnRefused()
        {
            experience.Cancel();
            UpgradeSequence.Announce(false);
        }
    }

    /// <summary>Does nothing if the part has arrived meanwhile.</summary>
    public void FinishNow(WeaponPartCardDefinition part, UIControl control)
    {
        if (ProfileManager.Instance.FindCard(part.friendlyID) is not { } card || !IsAwaited(part))
            return;
        var level = WeaponManager.Instance.GetPartLevel(part);
        var waited = WeaponManager.GetPartLevelUpSeconds(part, level) - (int)card.TimeTillUpgrade().TotalSeconds;
        deliveries.Remove(part); // the answer ends it, not the clock
        UpgradeSequence.Announce(true);
        Spending.Send(
            "RequestFinishLevelUp",
            reply => ProfileManager.Instance.RequestFinishLevelUp(card.IID!, reply),
            onSuccess: () =>
            {
                LogUpgrade("upgradePartSkip", part, level, control, timeSkipped: waited);
                OnPartArrived(part);
            },
            onFailure: () =>
            {
                UpgradeSequence.Announce(false);
                // Refills deliveries, so the part taken out above is watched again if time is
                // still left on it.
                UpdateWeaponStats();
            }
        );
    }

    static bool IsAwaited(WeaponPartCardDefinition part) =>
        WeaponManager.Instance.GetPartTimeToLevelUp(part) > TimeSpan.Zero;

    static void LogUpgrade(
        string purchase,
        WeaponPartCardDefinition part,
        int level,
        UIControl control,
        int upgradeTime = 0,
        int timeSkipped = 0
    ) =>
        AnalyticsDataManager.Instance.LogCurrencySpent(
            purchase,
            AnalyticsDataManager.GetPurchaseDeltas(),
            quantity: 1,
            AnalyticsDataManager.BuildUIContextInformation(control),
            part.baseWeaponID,
            $"{CardFamily.Of(part.friendlyID)}_{level}",
            upgradeTime: upgradeTime,
            timeSkipped: timeSkipped
        );

    void NoteDeliveries()
    {
        deliveries.Clear();
        // PartOf gives null for a part type that the weapon lacks, and OfType drops those.
        deliveries.AddRange(PartTypes.All.Select(PartOf).OfType<WeaponPartCardDefinition>().Where(IsAwaited));
    }

    void WatchDeliveries()
    {
        // The reported part leaves the list when OnPartArrived refreshes the panels, so it isn't
        // reported again in the next frame.
        if (deliveries.Find(static part => !IsAwaited(part)) is not { } arrived)
            return;
        ProfileManager.Instance.CheckUpgradeCards();
        OnPartArrived(arrived);
    }

    /// <param name="endsLesson">Whether the player has just learnt to order it.</param>
    void OnPartArrived(WeaponPartCardDefinition part, bool endsLesson = false)
    {
        XUIAudioHelper.Play(SFX.Weapon_Upgrade_Complete);
        // The server's answer can come after the player has left the weapon; then there is no
        // model to play the sequence on.
        if (!ShowsWeapon)
        {
            UpgradeSequence.Announce(false);
            return;
        }
        elements.upgradeSequence.Play(
            weapon,
            part.wpart,
            then: () =>
            {
                // Set before the panels are refreshed, because ShowWeaponPanels keeps the part
                // options hidden while it is true.
                lessonIsOver = endsLesson;
                ShowWeaponPanels();
                elements.uiWeaponDetails.StartFlash(part);
            }
        );
        UpdateWeaponStats();
        BuildModel(() =>
        {
            ShowWeaponPanels(); // the markers hang on the new model
            elements.gunRoom.LookAt(weaponPartType, jump: false);
        });
    }
}
