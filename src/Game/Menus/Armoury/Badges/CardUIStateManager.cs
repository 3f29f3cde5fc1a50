using static MenuController;

/// <summary>Knows which cards are new to the player and which he could promote, and keeps the badges that say so.</summary>
public sealed partial class CardUIStateManager : MonoSingletonAuto<CardUIStateManager>
{
    const int NeverDrawn = -1;

    readonly Dictionary<string, CardTypeItem> cardTypeData = [];
    readonly Dictionary<XUINotifyIcon, NotifyTrackerItem> trackedNotifies = [];
    MetaID? profileOfRecords;

    /// <summary>Later values outweigh earlier ones.</summary>
    public enum NotifyType
    {
        None,
        Promote,
        New,
    }

    /// <summary>What is known of the player's cards of one type; null for an empty type.</summary>
    public CardTypeItem? ValidateAndGet(string? cardType)
    {
        if (string.IsNullOrEmpty(cardType))
            return null;
        var profile = ProfileManager.Instance.GetUID();
        if (profile != profileOfRecords)
            cardTypeData.Clear();
        profileOfRecords = profile;
        return cardTypeData.TryGetValue(cardType, out var known) ? known : cardTypeData[cardType] = new(cardType);
    }

    /// <summary>Call it before a request that grants cards, so that new ones can be recognised afterwards.</summary>
    public void PrepareForCardRewards() => ProfileManager.Instance.SnapshotCards();

    /// <summary>Whether the player had no card of this family when rewards were last prepared for. Before that, nothing is new.</summary>
    public bool GetIsNewlyRewardedCard(MetaCard? card) =>
        card?.FID is { } id
        && !id.StartsWith("commodity", StringComparison.Ordinal)
        && ProfileManager.Instance.OldCards is [_, ..] before
        && !before.Exists(old => CardFamily.IsSame(old.FID, id));

    /// <summary>Only a family that the player owns can be new.</summary>
    public void AddNewCard(MetaCard? card)
    {
        if (RecordOf(card, out var prefix) is { } record && record.Owns(prefix) && record.Add(prefix))
            RedrawBadgesOf(record.cardType);
    }

    public void RemoveNewCard(MetaCard? card)
    {
        if (RecordOf(card, out var prefix) is { } record && record.Remove(prefix))
            RedrawBadgesOf(record.cardType);
    }

    public bool GetIsNewCard(MetaCard? card) => RecordOf(card, out var prefix)?.Contains(prefix) ?? false;

    /// <summary>How many cards of a type are new or can be promoted.</summary>
    /// <param name="gearSlot">Null for all.</param>
    public int GetUpgradeCount(string missionType, string? cardType, string? gearSlot, out NotifyType notifyType)
    {
        notifyType = NotifyType.None;
        return ValidateAndGet(cardType)?.GetBestNotifyCount(out notifyType, missionType, gearSlot) ?? 0;
    }

    /// <summary>Keeps a badge drawn as <see cref="ShowNotifyBadge"/> does, until it is removed.</summary>
    public void AddTrackedNotify(
        XUINotifyIcon notifyIcon,
        string missionType,
        string? cardTypeA,
        string? gearSlotA,
        string? cardTypeB,
        string? gearSlotB
    ) => trackedNotifies[notifyIcon] = new(missionType, cardTypeA, gearSlotA, cardTypeB, gearSlotB);

    public void RemoveTrackedNotify(XUINotifyIcon notifyIcon) => trackedNotifies.Remove(notifyIcon);

    /// <summary>Shows the count of two types together: red if any card is new, else green.</summary>
    public void ShowNotifyBadge(
        XUINotifyIcon? notifyIcon,
        string missionType,
        string? cardTypeA,
        string? gearSlotA,
        string? cardTypeB,
        string? gearSlotB
    )
    {
        var count =
            GetUpgradeCount(missionType, cardTypeA, gearSlotA, out var first)
            + GetUpgradeCount(missionType, cardTypeB, gearSlotB, out var second);
        var anyNew = first == NotifyType.New || second == NotifyType.New;
        notifyIcon?.Show(count, anyNew ? XUINotifyIcon.Badge.Red : XUINotifyIcon.Badge.Green, showActualCount: true);
    }

    protected override void OnFrame()
    {
        if (trackedNotifies.Count == 0 || !ScreenIs(ScreenTraits.Menu))
            return;
        foreach (var (badge, item) in trackedNotifies)
        {
            if (item.CardVersion == ProfileManager.CardsVersion || !IsInSight(badge))
                continue;
            item.CardVersion = ProfileManager.CardsVersion;
            ShowNotifyBadge(badge, item.MissionType, item.CardTypeA, item.GearSlotA, item.CardTypeB, item.GearSlotB);
        }
    }

    static bool IsInSight(XUINotifyIcon badge) =>
        badge.Alive() && badge.GetUIElement() is { Running: true } element && element.GetIsVisibleInHierarchy();

    CardTypeItem? RecordOf(MetaCard? card, out string prefix)
    {
        prefix = $"{CardFamily.Of(card?.FID)}_";
        return ValidateAndGet(CardDefinitionManager.Instance.CardDefinition(card?.FID)?.cardType);
    }

    void RedrawBadgesOf(string cardType)
    {
        foreach (var item in trackedNotifies.Values)
        {
            if (item.CardTypeA == cardType || item.CardTypeB == cardType)
                item.CardVersion = NeverDrawn;
        }
    }

    sealed record NotifyTrackerItem(
        string MissionType,
        string? CardTypeA,
        string? GearSlotA,
        string? CardTypeB,
        string? GearSlotB
    )
    {
        public int CardVersion { get; set; } = NeverDrawn;
    }
}
