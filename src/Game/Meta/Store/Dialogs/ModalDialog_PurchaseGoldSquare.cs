/// <summary>Sells the boost of one perk slot, a level at a time.</summary>
public sealed class ModalDialog_PurchaseGoldSquare : OverlayDialog<ModalDialog_PurchaseGoldSquare.Payload>
{
    /// <summary>
    /// The boost card whose value is shown as a preview while the slot isn't unlocked yet.
    /// </summary>
    const string FirstBoost = "boostPerk0_1";

    public UITextBlock? uiTextBlockLevel;
    public UITextBlock? uiTextBlockValueCurrent;
    public UITextBlock? uiTextBlockValueNext;
    public XUIPurchaseButton? buttonPurchase;

    /// <summary>
    /// Levels bought since the dialog opened. The dialog stays open after a purchase, so this count
    /// tells on closing which of the two actions is due.
    /// </summary>
    int upgradeCount;

    static PerkManager Perks => PerkManager.Instance;

    /// <summary>
    /// Looked up at each use and not kept, so that the texts and the analytics after a purchase
    /// read what PerkManager holds by then.
    /// </summary>
    MetaCard? Card => Perks.GetPerkBoostCard(payloadData.slotIndex);

    /// <param name="upgradedAction">Runs when the dialog is gone, if anything was bought; else the other does.</param>
    public static void Show(int slotIndex, Action? upgradedAction, Action? cancelAction) =>
        Show(
            new Payload
            {
                slotIndex = slotIndex,
                upgradedAction = upgradedAction,
                cancelAction = cancelAction,
            },
            MenuController.uiPrefabs?.prefabDialogPurchaseGoldSquare,
            FaderType.Dark
        );

    protected override void Populate()
    {
        buttonPurchase?.SetClickHandler(OnClickPurchase);
        PopulateDetails();
    }

    /// <summary>
    /// After two upgrades the count is 2 and upgradedAction runs; if each request failed or none
    /// was made it is 0 and cancelAction runs.
    /// </summary>
    protected override void OnAndroidBackButton() =>
        CloseThen(upgradeCount > 0 ? payloadData.upgradedAction : payloadData.cancelAction);

    /// <summary>
    /// The name completes a text key: Line("Level", 3) puts the formatted 3 into
    /// TX_DIALOG_GoldSquares_Level.
    /// </summary>
    internal static string Line(string name, float value) =>
        MenuMode_Helpers.WithValue($"TX_DIALOG_GoldSquares_{name}", MenuMode_Helpers.FormatFPNumber(value));

    /// <summary>
    /// Runs when the dialog is filled and again after each purchase, so it has to set every text
    /// and the button in each state, clearing what no longer applies.
    /// </summary>
    void PopulateDetails()
    {
        var card = Card;
        var level = Perks.GetPerkBoostLevel(card);
        var cost = card == null ? null : Perks.GetPerkBoostLevelUpCost(card);
        // Level 0 with a cost is offered as a purchase, with the unlock value; level 2 with a cost
        // as an upgrade, with its current and next values. An empty cost means there is nothing to
        // sell, and the button is disabled.
        var (isOwned, isForSale) = (level >= 1, !string.IsNullOrEmpty(cost));
        uiTextBlockLevel?.Text = isOwned ? Line("Level", level) : "";
        uiTextBlockValueCurrent?.Text = isOwned
            ? Line("Boost", Perks.GetPerkBoost(card))
            : Line(
                "Unlock",
                Perks.GetPerkBoost(card, CardDefinitionManager.Instance.CardDefinition<BoostCardDefinition>(FirstBoost))
            );
        uiTextBlockValueNext?.Text = isOwned && isForSale ? Line("NextBoost", Perks.GetNextPerkBoost(card)) : "";
        if (isForSale)
            buttonPurchase?.PopulateForCommodity(
                cost,
                TextManager.Msg(isOwned ? "TX_GENERIC_UPGRADE" : "TX_GENERIC_BUY")
            );
        else
            buttonPurchase?.PopulateForText(TextManager.Msg("TX_DIALOG_GoldSquares_MaxLevel"));
        buttonPurchase?.EnableButton(isForSale, autoColourText: false);
    }

    void OnClickPurchase(UIControl control)
    {
        // This has to come before the request, as OnBought asks for the purchase deltas once the
        // answer is there.
        AnalyticsDataManager.PrepareForPurchase();
        // Card can't be null here: the button is enabled only for a cost, and a cost is only
        // looked up for an existing card.
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestLevelUp(Card!.IID!, 1, immediate: false, done),
            handle => OnBought(handle, control)
        );
    }

    void OnBought(RequestHandle handle, UIControl control)
    {
        // A refused request leaves the count and the texts alone, and the player can try again or
        // leave.
        if (handle.ResponseFail)
            return;
        AnalyticsDataManager.Instance.LogCurrencySpent(
            "goldSquare",
            AnalyticsDataManager.GetPurchaseDeltas(),
            quantity: 1,
            AnalyticsDataManager.BuildUIContextInformation(control),
            goldSlot: payloadData.slotIndex,
            goldLevel: Perks.GetPerkBoostLevel(Card),
            goldBoost: Perks.GetPerkBoost(Card)
        );
        // Counted only after a successful answer, since one count is enough to make closing run
        // upgradedAction.
        upgradeCount++;
        PopulateDetails();
    }

    public sealed class Payload : DialogBasePayload
    {
        public int slotIndex;
        public Action? upgradedAction;
        public Action? cancelAction;
    }
}
