/*
 * Handles the clicks that open, decline or buy an offer, and closes the presentation afterwards.
 * Packs and offers priced in a game commodity go through Buy, which asks the server, marks the
 * sale and shows the rewards; an in-app purchase goes to PurchaseWatcherManager and returns to
 * Paid. The outcome is kept in the purchased and dismissed flags of the ItemData. Each of these
 * ways leads to Close, which acts according to the controller's type.
 */
using ChestType = ModalDialog_CardReward.ChestType;
using Currency = XUIPurchaseButton.CommodityType;

// Opening, declining and buying.
public partial class OfferController
{
    const string BragKey = "TX_CARTELMESSAGE_Brag_Gacha";

    /// <summary>
    /// Set by the story board's overload of OnClickPurchase, and called by Close only for the type
    /// Offer.
    /// </summary>
    Action? closeDelegate;

    public void OnClickOffer(UIControl? control)
    {
        // Only panels and buttons lead on to the dialog; the large presentations already are the
        // opened offer.
        if (data is not { } offer || type is not (ControllerType.Panel or ControllerType.Button))
            return;
        // The server has to agree before an offer opens, while a pack opens at once.
        if (offer.type == ItemData.Type.Offer)
            Ask(done => ProfileManager.Instance.RequestOfferClick(offer.id ?? "", done), Open);
        else
            Open();

        void Open() => ModalDialog_DynamicOffer.Show(null, offer, forcedPopup: false);
    }

    public void OnClickCancel(UIControl? control)
    {
        LogOfferPopupAnalitics("Dismissed", control);
        Close();
    }

    /// <summary>For the story board, which continues by itself when the offer closes.</summary>
    public void OnClickPurchase(UIControl? control, Action? close)
    {
        // Stored before the purchase starts, because Close reads it when the purchase ends.
        closeDelegate = close;
        OnClickPurchase(control);
    }

    public void OnClickPurchase(UIControl? control)
    {
        if (data?.type == ItemData.Type.Offer)
            BuyOffer(data, control);
        else if (data?.type == ItemData.Type.Gacha)
            BuyPack(data, control);
    }

    /// <summary>Panels and buttons stay for as long as their hosts show them.</summary>
    public void Close()
    {
        if (type == ControllerType.Offer)
        {
            closeDelegate?.Invoke();
        }
        else if (type == ControllerType.Fullscreen)
        {
            RemoveButtonHandlers();
            ModalDialog_DynamicOffer.Hide();
        }
    }

    /// <summary>Waits for the server, and continues if it agrees. If not, tells the player why and closes.</summary>
    void Ask(Func<Action<RequestHandle>, RequestHandle> send, Action agreed) =>
        UIHelper.AskServer(
            send,
            reply =>
            {
                if (!reply.ResponseFail)
                {
                    agreed();
                    return;
                }
                // A refusal counts as a dismissal. Close is handed to the message, not called
                // here.
                data?.dismissed = true;
                XUIPurchaseButton.ShowDeclined(data?.id ?? "", reply.ResponseErrorString, Close);
            }
        );

    static void Sold(ItemData offer)
    {
        offer.purchased = true;
        if (offer.type == ItemData.Type.Offer)
            DynamicOfferManager.Instance.RemoveActiveOffer(offer.metaType, expireRefresh: false);
    }

    // Enum.Parse would also accept a number, and an empty place can't be opened.
    static ChestType ChestOf(ItemData offer) =>
        offer.ChestType() is { } name and not nameof(ChestType.Empty) && Enum.IsDefined(typeof(ChestType), name)
            ? Enum.Parse<ChestType>(name)
            : ChestType.Standard;

    void BuyOffer(ItemData offer, UIControl? control)
    {
        // Logged at the click, before the outcome is known, so it counts attempts. It also has to
        // come before the sale, since Rewards leaves out weapons once the player owns them.
        LogOfferPopupAnalitics("Purchase", control);
        var id = offer.id ?? "";
        switch (buttonPurchase?.GetCommodityType())
        {
            case Currency.iAP:
                var context = AnalyticsDataManager.BuildContextInformation(buttonPurchase.Transform);
                PurchaseWatcherManager.Instance.HandleIAPPurchase(offer.cost ?? "", id, Paid, context);
                break;
            // Any other commodity is paid for through the server. Without a button, or with None
            // or ViewAd, the click buys nothing.
            case not (null or Currency.None or Currency.ViewAd):
                Buy(
                    offer,
                    done => ProfileManager.Instance.RequestOfferBuy(id, offer.cost!, done),
                    ChestType.None,
                    control
                );
                break;
        }

        // On failure the offer ends as dismissed and not purchased; on success Sold sets purchased
        // and removes the active offer.
        void Paid(bool success)
        {
            (offer.purchased, offer.dismissed) = (false, !success);
            if (success)
                Sold(offer);
            Close();
        }
    }

    void BuyPack(ItemData pack, UIControl? control)
    {
        // A pack that the catalogue doesn't have is not bought. ChestOf turns a missing or unknown
        // chest name into Standard.
        if (MetaPurchaseManager.Instance.GetPurchaseItem(pack.id ?? "") is { } item)
            Buy(pack, done => ProfileManager.Instance.RequestPurchaseItem(item.id, done), ChestOf(pack), control);
    }

    void Buy(ItemData offer, Func<Action<RequestHandle>, RequestHandle> send, ChestType chest, UIControl? control)
    {
        // Done before the request goes out, so that it precedes any rewards from the reply.
        CardUIStateManager.Instance.PrepareForCardRewards();
        Ask(
            send,
            () =>
            {
                // The sale is recorded before the rewards appear, so the flags are already right
                // when the reward dialog calls Close.
                Sold(offer);
                ShowRewards(offer, chest, control);
            }
        );
    }

    void ShowRewards(ItemData offer, ChestType chest, UIControl? control)
    {
        var rewards = MenuMode_Helpers.ReceiveRewards(
            flattenToSingleChest: false,
            AnalyticsDataManager.BuildUIContextInformation(control)
        );
        // A message made for this very offer wins over the general one, if the texts contain it.
        var ownBrag = $"{BragKey}_{offer.id}";
        var brag = TextManager.GetHasMessage(ownBrag) ? ownBrag : BragKey;
        ModalDialog_CardReward.Show(rewards, chest, onVisible: null, Close, card => [brag, card]);
    }

    void LogOfferPopupAnalitics(string outcome, UIControl? control)
    {
        // Only popups that the player didn't ask for are logged.
        if (!forcedPopup || data == null)
            return;
        var counts = new Dictionary<string, object?>();
        // Counts are keyed by the trimmed card ID, so a later entry replaces an earlier one with
        // the same key. A count of 5 is logged as "5", and a negative one as cardCountAsString.
        foreach (var card in data.Rewards().Select(static reward => new FriendlyIDData(reward)))
            counts[ProfileManager.TrimFriendly(card.cardID)] =
                card.cardCount < 0 ? card.cardCountAsString : $"{card.cardCount}";
        AnalyticsDataManager.Instance.LogOfferPopup(
            data.id,
            outcome,
            counts,
            AnalyticsDataManager.BuildUIContextInformation(control)
        );
    }
}
