/*
 * Fills a sideways row with offer panels and fills it again when offers are withdrawn. Fill runs
 * as a coroutine: it empties the row, then takes the kinds in turn, getting the player's own
 * offers from DynamicOfferManager, card events from CardEventManager and other kinds from the
 * server or a cached answer. Each kind is finished before the next begins, so the panels stand in
 * the order of the kinds. Afterwards OnFrame compares the manager's withdrawals with those noted
 * at the start of the fill. A purchase is remembered until the next fill, for LogVisit to report.
 */
using System.Collections;
using ItemData = OfferController.ItemData;

/// <summary>A row of offers that scrolls sideways: what the store and the top-up dialog show of one section.</summary>
public sealed class OfferShelf : ScriptComponent
{
    const float CycleStagger = 0.5f; // seconds between the moments at which neighbours show their next reward

    /// <summary>
    /// How long a server's answer is reused before its kind is asked for again, unless a withdrawal
    /// clears it sooner.
    /// </summary>
    static readonly TimeSpan CacheTime = TimeSpan.FromHours(1);

    public UIScrollViewer? uiScrollViewer;
    public UIStackPanel? uiStackPanel;
    public UIElement? uiElementEmpty; // says that there is nothing
    public bool isTopUp; // it also lists what the shop doesn't sell, and its panels turn their pages together

    readonly List<XUIPanelPurchaseCommodity> purchasePanels = [];
    readonly XSceneDeserializer deserializer = new();
    /// <summary>
    /// Moves back by CycleStagger with each panel and is never reset; only the difference between
    /// neighbours matters.
    /// </summary>
    float cycleTimeBase;
    string section = "";
    /// <summary>
    /// Null until Fill is given kinds, and OnFrame leaves the row alone as long as it is.
    /// </summary>
    string[]? types;
    int withdrawalsSeen;
    bool purchaseMade;

    static DynamicOfferManager Offers => DynamicOfferManager.Instance;

    static DateTime Now => ProfileManager.Instance.GetServerTime();

    /// <summary>Puts up the panels one after the other, behind the wait screen.</summary>
    /// <param name="offerTypes">Kinds to ask the server for; "Dynamic" for the player's own offers, "Gacha" for card events.</param>
    public IEnumerator Fill(string sectionName, string[]? offerTypes)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        (section, types, purchaseMade) = (sectionName, offerTypes, false);
        // Noted before anything is built, so that a withdrawal during the fill still differs from
        // it and leads to another fill.
        withdrawalsSeen = Offers.Withdrawals;
        Clear();
        foreach (var type in offerTypes ?? [])
        {
            // The lists are drawn up when their kind has its turn, not at the start, so they
            // reflect what the earlier waits have changed.
            yield return type switch
            {
                "Dynamic" => AddAll(AvailableOffers()),
                "Gacha" => AddAll(
                    CardEventManager.Instance.ScheduledEventItems().ConvertAll(static one => new ItemData(one))
                ),
                _ => AddStandingOffer(type),
            };
        }
        // Without a stack panel the pattern fails too, and the row counts as empty.
        uiElementEmpty.SetShown(uiStackPanel?.Children is not [_, ..]);
        UIHelper.DismissServerWaitDialog();
    }

    public void NotePurchase() => purchaseMade = true;

    public void RemoveButtonHandlers() => purchasePanels.ForEach(static panel => panel.RemoveButtonHandlers());

    public void LogVisit(DateTime since) =>
        AnalyticsDataManager.Instance.LogStoreInteraction(
            AnalyticsDataManager.BuildContextInformation(null),
            WallClock.UtcNow - since,
            [purchaseMade ? "purchase_made" : "no_purchase"],
            section
        );

    public void Clear()
    {
        purchasePanels.Clear();
        uiStackPanel?.DestroyChildElements();
        uiScrollViewer?.SetTargetPosition(Vector3.Zero, immediate: true);
    }

    protected override void OnFrame()
    {
        // Behind a wait screen the check is only put off: the counts still differ once it has
        // gone, so the change isn't missed.
        if (types == null || withdrawalsSeen == Offers.Withdrawals || WaitUIManager.Instance.GetIsWaiting())
            return;
        Array.ForEach(types, static type => Offers.Of(type).RestsUntil = null); // where one has changed, others may have
        MenuController.Current?.StartCoroutine(Fill(section, types));
    }

    /// <summary>A separate list, since the manager's own changes while the panels are built.</summary>
    List<ItemData> AvailableOffers()
    {
        Offers.ExpireInvalidOffers();
        var available = new List<ItemData>();
        foreach (var (type, kind) in Offers.Kinds)
        {
            // A panel needs an id and a price to buy with, so offers lacking either are left out,
            // as are those without rewards.
            if (
                kind.Offer is { ID: [_, ..], Cost: [_, ..], Rewards: not null } offer
                && Offers.IsAvailable(type, out var until)
                && (isTopUp || XUIPurchaseButton.GetIsCostAvailable(offer.Cost))
            )
                available.Add(new ItemData(type, offer) { hasEndTime = true, endTime = until });
        }
        return available;
    }

    /// <summary>
    /// Adds the single offer of a kind. A failed request adds nothing and leaves the cached entry
    /// as it was, so the next fill asks again.
    /// </summary>
    IEnumerator AddStandingOffer(string type)
    {
        var offer = Offers.Of(type).Offer;
        // An answer stored at 10:00 serves until just before 11:00. A null RestsUntil makes the
        // comparison false, so the server is asked then as well.
        if (offer is not { ID: [_, ..] } || !(Now < Offers.Of(type).RestsUntil))
        {
            var request = ProfileManager.Instance.RequestOffer(type, []);
            yield return request;
            // The answer is read from ProfileManager and not from the request, so requests for
            // several kinds at once could pick up each other's offer.
            offer = ProfileManager.Instance.Offer;
            if (request.AckResponse() || request.ResponseFail || offer == null)
                yield break;
            (Offers.Of(type).Offer, Offers.Of(type).RestsUntil) = (offer, Now + CacheTime);
            Offers.SaveOfferData();
        }
        if (XUIPanelPurchaseCommodity.CanShow(offer))
            AddGenericPanel(offer, type);
        else
            yield return AddAll([new ItemData(type, offer)]);
    }

    void AddGenericPanel(MetaOffer offer, string type)
    {
        // The shelf may have been destroyed while the server was answering, so this is checked
        // before a panel is copied.
        if (!this.Alive() || XUIPanelPurchaseCommodity.Create() is not { } panel)
            return;
        panel.Populate(offer, type, NotePurchase);
        panel.AddButtonHandlers();
        uiStackPanel?.AddChild(panel.GetUI());
        purchasePanels.Add(panel);
    }

    IEnumerator AddAll(List<ItemData> items)
    {
        // The condition is tested before each item, so a shelf destroyed while one panel was being
        // built starts no more.
        foreach (var item in items.TakeWhile(_ => this.Alive()))
        {
            var populated = false;
            OfferController.CreateDynamicUI(
                OfferController.ControllerType.Panel,
                item,
                deserializer,
                uiStackPanel!,
                controller =>
                {
                    populated = true;
                    if (controller != null && !isTopUp)
                        Stagger(controller);
                },
                NotePurchase
            );
            // Holds back the next item until the callback has run, which keeps the panels in the
            // list's order. The callback has to come even when no controller could be made, or the
            // fill would never end and its wait screen would stay.
            while (!populated)
                yield return null;
        }
    }

    void Stagger(OfferController controller)
    {
        // Adds the remainder to a full cycle. With a cycle of 4 s, a clock at 10 and a base of 0,
        // the timeout is 4 + 10 % 4 = 6 s; the next panel at the same moment has a base of -0.5
        // and gets 4 + 10.5 % 4 = 6.5 s.
        controller.SetCycleTimeout(controller.timerCycle + (Time.UnscaledNow - cycleTimeBase) % controller.timerCycle);
        cycleTimeBase -= CycleStagger;
    }
}
