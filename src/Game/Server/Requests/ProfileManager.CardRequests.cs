using static RequestArguments;
using Done = System.Action<RequestHandle>;

// These requests say what to buy or upgrade, but never the price: the server works that out.
public partial class ProfileManager
{
    public enum MetaStreakType
    {
        PvP = 0,
        Arena = 1,
    }

    /// <param name="immediate">Whether to pay premium currency instead of waiting.</param>
    public RequestHandle RequestLevelUp(MetaID internalID, int numLevels, bool immediate, Done? del = null) =>
        Send(RequestNames.LevelUp, Named(new LevelUp(Immediate: Flag(immediate), Levels: numLevels, internalID)), del);

    /// <summary>For a part's first level, when it has no card yet.</summary>
    public RequestHandle RequestStartLevelUp(string friendlyID, bool immediate, Done? del = null) =>
        Send(RequestNames.StartLevelUp, With([friendlyID], [Flag(immediate)]), del);

    public RequestHandle RequestFinishLevelUp(MetaID internalID, Done? del = null) =>
        Send(RequestNames.FinishLevelUp, With(u: [internalID]), del);

    /// <summary>Raises a perk or gear with the spare copies of others.</summary>
    /// <param name="immediate">Makes no difference, since this never takes time.</param>
    public RequestHandle RequestLevelUpSpecific(
        MetaID internalID,
        IEnumerable<MetaID> consumeIDs,
        bool immediate,
        Done? del = null
    ) => Send(RequestNames.LevelUpSpecific, With([], [Flag(immediate)], [internalID, .. consumeIDs]), del);

    public RequestHandle RequestSellCards(IEnumerable<MetaID> internalIDs, Done? del = null) =>
        Send(RequestNames.SellCards, With(u: internalIDs), del);

    public RequestHandle RequestCollectRewards(IEnumerable<MetaID> internalIDs, Done? del = null) =>
        Send(RequestNames.CollectRewards, With(u: internalIDs), del);

    /// <summary>Sets the cards in a loadout, replacing all earlier ones.</summary>
    public RequestHandle RequestAttachIIDs(MetaID internalID, IEnumerable<MetaID> internalIDs, Done? del = null) =>
        Send(RequestNames.AssignIIDs, With(u: [internalID, .. internalIDs]), del);

    public RequestHandle RequestConsume(MetaID internalID, int value, Done? del = null) =>
        Send(RequestNames.Consume, With(i: [value], u: [internalID]), del);

    public RequestHandle RequestSellTree(int treeIndex, Done? del = null) =>
        Send(RequestNames.SellTree, With(i: [treeIndex]), del);

    public RequestHandle RequestPurchaseItem(string itemID, Done? del = null) =>
        Send(RequestNames.PurchaseItem, With([itemID]), del);

    public RequestHandle RequestPurchaseItemMultiple(string itemID, int times, Done? del = null) =>
        Send(RequestNames.PurchaseItemMultiple, With([itemID], [times]), del);

    public RequestHandle RequestPurchaseEnergy(string FID, int amount, Done? del = null) =>
        Send(RequestNames.PurchaseEnergy, With([FID], [amount]), del);

    public RequestHandle RequestPurchaseIntent(string IAP, string offerID, Done? del = null) =>
        Send(RequestNames.PurchaseIntent, With([IAP, offerID, .. GoodsShown(offerID)]), del);

    public RequestHandle RequestPurchaseRecord(string IAP, string transactionID, string receipt, Done? del = null) =>
        Send(RequestNames.PurchaseRecord, Named(new PurchaseRecord(Product: IAP, transactionID, receipt)), del);

    public RequestHandle RequestPurchaseApply(string transactionID, Done? del = null) =>
        Send(RequestNames.PurchaseApply, With([transactionID]), del);

    public RequestHandle RequestPurchaseCancel(int index, Done? del = null) =>
        Send(RequestNames.PurchaseCancel, With(i: [index]), del);

    /// <summary><see cref="Offer"/> is null until the server has made an offer.</summary>
    public RequestHandle RequestOffer(string type, IEnumerable<string> ignoreOffers, Done? del = null)
    {
        Offer = null;
        return Send(
            RequestNames.Offer,
            With([type, .. ignoreOffers]),
            del,
            reply => Offer = reply.Payload<MetaOffer>()
        );
    }

    public RequestHandle RequestOfferClick(string offerID, Done? del = null) =>
        Send(RequestNames.OfferClick, With([offerID]), del);

    /// <param name="cost">The price that the player saw. The server declines if price or goods have changed.</param>
    public RequestHandle RequestOfferBuy(string offerID, string cost, Done? del = null) =>
        Send(RequestNames.OfferBuy, With([offerID, cost, .. GoodsShown(offerID)]), del);

    /// <summary>Buys back the winning streak that the player has just lost.</summary>
    public RequestHandle RequestBuyStreak(MetaStreakType streakType, Done? del = null) =>
        Send(RequestNames.BuyStreak, With(i: [(int)streakType]), del);

    public RequestHandle RequestStarBarReward(int region, int index, Done? del = null) =>
        Send(RequestNames.StarBarReward, With(i: [region, index]), del);

    public RequestHandle RequestGiftOtherUser(MetaID uid, string reward, Done? del = null) =>
        Send(RequestNames.GiftOtherUser, With([reward], u: [uid]), del);

    public RequestHandle RequestQuestFinish(string questUID, Done? del = null) =>
        Send(RequestNames.QuestFinish, With([questUID]), del);

    /// <param name="index">The slot to open; -1 just updates the drops.</param>
    public RequestHandle RequestUpdateLootDrop(int index, Done? del = null) =>
        Send(RequestNames.UpdateLootDrop, With(i: [index]), del);

    public RequestHandle RequestAdvertReward(string advert, Done? del = null) =>
        Send(RequestNames.Advert, With([advert]), del);

    static string[] GoodsShown(string offerID) =>
        DynamicOfferManager.Instance.Kinds.Values.FirstOrDefault(kind => kind.Offer?.ID == offerID)?.Offer?.Rewards
        ?? [];
}
