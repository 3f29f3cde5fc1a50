/*
 * Keeps the player's supply drops in step with the server. While a menu screen is up, each frame
 * goes through Sync, which requests a drop once the interval has passed and a slot is free.
 * Collect runs the same Sync first, so that a due drop arrives before a chest is chosen, then
 * opens the last chest, shows its rewards and, after an epic one, an offer. Chests and times are
 * read from one cached card, which is looked up again when ProfileManager.CardsVersion changes.
 */
using Reward = ModalDialog_CardReward;

/// <summary>Asks for each supply drop as it comes due, and opens the chests that wait.</summary>
public sealed class LootDropManager : MonoSingletonAuto<LootDropManager>, IGameFlow
{
    /// <summary>Its value counts down to the epic drop, and its numbers are the slots in which chests wait.</summary>
    public const string CardID = "miscSupplyDrop";

    public const int maxChestCount = 2;
    public const long EmptySlot = 0;
    public const long NormalChest = 1;
    public const long EpicChest = 2;

    /// <summary>
    /// Sent in place of a slot index, which is never negative, when a request is only to deliver a
    /// drop.
    /// </summary>
    const int OpenNothing = -1;

    int cardVersion = -1;
    MetaCard? card;
    bool inServerCall;
    long dataVersion;

    public enum ChestType
    {
        Normal,
        Epic,
    }

    static TimeSpan Interval => TimeSpan.FromSeconds(MetaConstsManager.metaConsts.lootDropTime);

    /// <summary>
    /// Zero without a card or a collect time, so with a positive interval nothing is due then.
    /// </summary>
    TimeSpan Elapsed => card?.LastCollectTime?.AbsSpanFromServer ?? default;

    long[] Slots => card?.GenericIntA ?? [];

    public bool GetIsActive() => card != null;

    /// <summary>Changes whenever the server has brought the drops up to date.</summary>
    public long GetDataVersion() => dataVersion;

    /// <summary>Negative once it is overdue.</summary>
    public TimeSpan GetTimeUntilNextDrop() => card == null ? default : Interval - Elapsed;

    public long GetDropsUntilEpic() => card?.Value ?? -1;

    public int GetChestCount()
    {
        var count = 0;
        // Any value above EmptySlot takes up room here, whereas GetChests lists only the two known
        // kinds.
        foreach (var slot in Slots)
            count += slot > EmptySlot ? 1 : 0;
        return count;
    }

    public List<ChestType> GetChests() => [.. Slots.Where(HoldsChest).Select(ChestIn)];

    /// <summary>Collects a drop that is due, if there is room for it, and then calls back.</summary>
    public void SyncI(Action? onComplete) => Sync(onComplete, onFailed: null);

    /// <summary>Opens the last of the waiting chests; if there are none, doesn't call back.</summary>
    public void Collect(Action? onCollected)
    {
        UIHelper.ShowServerWaitDialog(-1);
        // The wait dialog stays up through both requests: OpenLastChest dismisses it on its own
        // paths, and onFailed does so if the delivery fails.
        Sync(() => OpenLastChest(onCollected), onFailed: UIHelper.DismissServerWaitDialog);
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount) => StartAfresh();

    public UlvarYieldInstruction? OnProfileReady(int bootCount) => StartAfresh();

    protected override void OnFrame()
    {
        if (MenuController.ScreenIs(ScreenTraits.Menu))
            SyncI(null);
    }

    static bool HoldsChest(long slot) => slot is NormalChest or EpicChest;

    static ChestType ChestIn(long slot) => slot == EpicChest ? ChestType.Epic : ChestType.Normal;

    static void Report(Dictionary<string, string[]>? rewards, ChestType chest, int queued, TimeSpan elapsed) =>
        AnalyticsDataManager.Instance.LogSupplyDrop(
            AnalyticsDataManager.BuildRewardTable(MenuMode_Helpers.GetVeryRawRewardsList(rewards)),
            chest == ChestType.Epic ? "epic" : "non-epic",
            queued,
            (float)elapsed.TotalSeconds,
            AnalyticsDataManager.BuildContextInformation(null),
            (int)ProfileManager.Instance.Commodity(Commodities.OpenedDrops)
        );

    static void Present(OfferController.ItemData? offer, Action? onCollected) =>
        DynamicOfferManager.Instance.PresentOffer(
            offer,
            () =>
            {
                // Runs before the story board is left, so the callback still finds that mode
                // current.
                onCollected?.Invoke();
                if (offer?.IsStoryBoardOffer() == true)
                    MenuController.TransitionToPreviousMode();
            }
        );

    UlvarYieldInstruction? StartAfresh()
    {
        (cardVersion, card, inServerCall, dataVersion) = (-1, null, false, 0);
        return null;
    }

    void FindCard() => (cardVersion, card) = (ProfileManager.CardsVersion, ProfileManager.Instance.FindCard(CardID));

    void Sync(Action? onComplete, Action? onFailed)
    {
        if (cardVersion != ProfileManager.CardsVersion)
            FindCard();
        // With an interval of 600 s and one chest waiting, 601 s elapsed sends a request and
        // exactly 600 s does not. When any condition fails, even because a request is under way,
        // onComplete runs at once with the card as it stands.
        if (card != null && !inServerCall && Elapsed > Interval && GetChestCount() < maxChestCount)
            TakeDelivery(onComplete, onFailed);
        else
            onComplete?.Invoke();
    }

    // After a failure inServerCall stays set, so that nothing more is asked until the game has booted again.
    void TakeDelivery(Action? onComplete, Action? onFailed)
    {
        // Set before sending, since OnFrame keeps calling Sync while the reply is awaited.
        inServerCall = true;
        ProfileManager.Instance.RequestUpdateLootDrop(
            OpenNothing,
            reply =>
            {
                // A true result means that the request failed.
                if (reply.AckResponse())
                {
                    onFailed?.Invoke();
                    return;
                }
                // The card must be found again before onComplete, which may look for the new chest
                // in its slots.
                FindCard();
                dataVersion++;
                // The flag is still set here, so a Sync made inside the callback can't start
                // another delivery.
                onComplete?.Invoke();
                inServerCall = false;
            }
        );
    }

    void OpenLastChest(Action? onCollected)
    {
        // Slots of [1, 2] give index 1, the epic chest; -1 means that no slot holds a known chest.
        var slot = Array.FindLastIndex(Slots, HoldsChest);
        if (slot < 0)
        {
            UIHelper.DismissServerWaitDialog();
            return;
        }
        // Noted before the request, because the card may have changed by the time the reply is
        // reported.
        var (chest, queued, elapsed) = (ChestIn(Slots[slot]), GetChestCount(), Elapsed);
        CardUIStateManager.Instance.PrepareForCardRewards();
        ProfileManager.Instance.RequestUpdateLootDrop(
            slot,
            reply =>
            {
                var failed = reply.AckResponse();
                // Comes before the test for failure, so that the dialog closes either way;
                // onCollected isn't called after a failure.
                UIHelper.DismissServerWaitDialog();
                if (failed)
                    return;
                var rewards = MenuMode_Helpers.GetVeryRawRewardsTable(flattenToSingleChest: true);
                Report(rewards, chest, queued, elapsed);
                Reveal(rewards, chest, onCollected);
            }
        );
    }

    /// <summary>
    /// For a normal chest onCollected goes straight to the reward screen; for an epic one it is
    /// passed on to the offer that follows.
    /// </summary>
    void Reveal(Dictionary<string, string[]>? rewards, ChestType chest, Action? onCollected) =>
        Reward.Show(
            rewards,
            chest == ChestType.Epic ? Reward.ChestType.LevelUpChest1 : Reward.ChestType.SupplyDrop1,
            onVisible: null,
            chest == ChestType.Epic ? () => FollowWithOffer(onCollected) : onCollected,
            static card => ["TX_CARTELMESSAGE_Brag_SupplyDrop", card]
        );

    void FollowWithOffer(Action? onCollected) =>
        StartCoroutine(
            DynamicOfferManager.Instance.RequestOffer(
                DynamicOfferManager.offerTypeLootDrop,
                (offer, _) => Present(offer, onCollected)
            )
        );
}
