/*
 * Decides whether a click on a price may lead to a purchase, and tells the player what stands in
 * the way. Both forms of CheckPurchaseIsValid end in Spend.Check, which goes straight on, asks for
 * confirmation, shows a notice about the shop, or deals with a lack of funds. Nothing is deducted
 * here: paying is left to the caller's onClick. The other static methods answer single questions,
 * play the sounds, or explain a refusal by the server.
 */
using OnControl = System.Action<UIControl?>;

// What stands between a click and a purchase. Screens without such a button use it too.
public sealed partial class XUIPurchaseButton
{
    const string Texts = "TX_PURCHASECONFIRMATION_";

    public static void CheckPurchaseIsValid(
        string? commodity,
        UIControl? uiControl,
        OnControl? onClick,
        OnControl? onClickPrePrompt,
        OnControl? onCancel
    )
    {
        // A price that can't be read counts as a cancelled purchase, so the caller still gets an
        // answer.
        if (SplitCommodity(commodity, out var type, out var value))
            CheckPurchaseIsValid(type, value, uiControl, onClick, onClickPrePrompt, onCancel);
        else
            onCancel?.Invoke(uiControl);
    }

    /// <param name="onClick">Runs if the player can pay, and wants to.</param>
    /// <param name="onClickPrePrompt">Runs before he is asked to confirm, or is taken to the store.</param>
    public static void CheckPurchaseIsValid(
        CommodityType commodityType,
        int commodityValue,
        UIControl? uiControl,
        OnControl? onClick,
        OnControl? onClickPrePrompt,
        OnControl? onCancel
    ) => new Spend(commodityType, commodityValue, uiControl, onClick, onClickPrePrompt, onCancel).Check();

    /// <summary>Whether the player has enough cash or gold; true for any other price.</summary>
    public static bool CanPay(string? commodity) =>
        !SplitCommodity(commodity, out var type, out var value)
        || type is not (CommodityType.Cash or CommodityType.Hard)
        || value <= GetLiveCommodityValue(NameOf(type));

    /// <summary>
    /// Compares the amount with the first configured entry that starts with the commodity's name.
    /// Given an entry "commodityHard:100", spending 100 asks and spending 99 doesn't. Without an
    /// entry the search gives null, which can't be parsed, and nothing is asked.
    /// </summary>
    public static bool GetIsConfirmationRequired(string? commodity) =>
        CommodityText.TryParse(commodity, out var name, out var amount)
        && CommodityText.TryParse(
            Array.Find(
                MetaConstsManager.metaConsts.confirmationCommoditySpend,
                entry => entry.StartsWith(name, StringComparison.Ordinal)
            ),
            out _,
            out var threshold
        )
        && amount >= threshold;

    public static void PromptForConfirmation(string commodity, Action? onClick, Action? onCancel)
    {
        XUIAudioHelper.Play(XUIAudioHelper.SFX.Select);
        ModalDialog_PurchaseConfirmation.Show(commodity, onClick, onCancel);
    }

    /// <summary>
    /// Anything but cash and gold sounds like an ordinary click, which includes the None that Check
    /// passes on for a price of 0.
    /// </summary>
    public static void PlayPurchaseSFX(CommodityType commodityType) =>
        XUIAudioHelper.Play(
            commodityType switch
            {
                CommodityType.Cash => XUIAudioHelper.SFX.Spend_SoftCurrency,
                CommodityType.Hard => XUIAudioHelper.SFX.Spend_HardCurrency,
                _ => XUIAudioHelper.SFX.Select,
            }
        );

    /// <summary>
    /// Stays silent for a price that can't be read.
    /// </summary>
    public static void PlayPurchaseSFX(string? commodity)
    {
        if (SplitCommodity(commodity, out var type, out _))
            PlayPurchaseSFX(type);
    }

    /// <summary>Tells the player why the server won't sell him an offer. One that has changed is forgotten.</summary>
    /// <param name="reason">As the server names it, perhaps with a number after a colon.</param>
    internal static void ShowDeclined(string offerID, string reason, Action? onClosed)
    {
        // "Limit:5" would give the subject "Limit" and the detail "5". Without a colon there is
        // one part, which serves as both.
        var parts = reason.Split(':');
        ShowProductNotice(parts[0], parts[^1], Close);

        // Runs when the notice is closed, so the offer stays until the player has read why. It is
        // withdrawn before onClosed, which can therefore rely on its being gone.
        void Close()
        {
            if (parts[0] == "OfferChanged")
                DynamicOfferManager.Instance.Withdraw(offerID);
            onClosed?.Invoke();
        }
    }

    /// <summary>Says something about a purchase.</summary>
    /// <param name="subject">The middle of its texts' keys.</param>
    internal static void ShowProductNotice(string subject, string detail = "", Action? onClosed = null) =>
        ModalDialog_GenericConfirmation.ShowOneButtonPositive(
            $"{Texts}iAP_{subject}_Title",
            TextManager.Msg($"{Texts}iAP_{subject}_Prompt").Replace("<ERROR>", detail).Replace("<VALUE>", detail),
            $"{Texts}iAP_{subject}_ButtonText",
            onClosed
        );

    /// <summary>Tells the player that he lacks cash or gold, and offers to take him to the store.</summary>
    internal static void OfferStore(CommodityType type, int required) => new Spend(type, required).OfferStore();

    /// <summary>One attempt to pay.</summary>
    sealed record Spend(
        CommodityType Type,
        int Value,
        UIControl? Control = null,
        OnControl? OnClick = null,
        OnControl? OnPrePrompt = null,
        OnControl? OnCancel = null
    )
    {
        string Name => NameOf(Type);

        /// <summary>
        /// Read from the profile at each use, so texts and reports give the balance of that moment
        /// and not the one at the click.
        /// </summary>
        int Owned => GetLiveCommodityValue(Name);

        /// <summary>
        /// The order of the tests matters: products and adverts have no balance to compare, so they
        /// are settled before Value is held against Owned. A balance equal to the price is enough:
        /// with 50 gold, a price of 60 is a shortfall, while 50 goes on to the question of
        /// confirmation.
        /// </summary>
        public void Check()
        {
            // Without permission to buy, the attempt ends with this notice, and neither onClick
            // nor onCancel runs.
            if (Type == CommodityType.iAP && !PurchaseManager.PurchasingAllowed)
                ShowProductNotice(PurchaseManager.PurchasingInitialised ? "Disallowed" : "Initialising");
            else if (Type is CommodityType.iAP or CommodityType.ViewAd)
                Pay(Type);
            else if (Value > Owned)
                HandleShortfall();
            else if (GetIsConfirmationRequired(JoinCommodity(Type, Value)))
            {
                // Comes before the prompt, so the caller must not take it for consent: onClick or
                // onCancel may still follow.
                OnPrePrompt?.Invoke(Control);
                PromptForConfirmation(JoinCommodity(Type, Value), () => Pay(Type), Cancel);
            }
            else
                Pay(Value == 0 ? CommodityType.None : Type);
        }

        /// <summary>
        /// Either button ends this attempt without onClick. Going to the store runs the pre-prompt
        /// action, and only the second button cancels, so a caller waiting for onCancel hears
        /// nothing after the first.
        /// </summary>
        public void OfferStore() =>
            ModalDialog_GenericConfirmation.ShowTwoButton(
                Wording("NotEnoughCurrency_Title"),
                Wording("NotEnoughCurrency_Prompt"),
                $"{Texts}NotEnoughCurrency_Button1Text",
                () =>
                {
                    // Reported before the store opens, so that the balance logged is the one that
                    // fell short.
                    Report("shop");
                    OnPrePrompt?.Invoke(Control);
                    // Every type but Cash opens the gold store; HandleShortfall sends only cash
                    // and gold here.
                    ModalDialog_PurchaseCommodity.Show(
                        Type == CommodityType.Cash
                            ? ModalDialog_PurchaseCommodity.StoreType.Cash
                            : ModalDialog_PurchaseCommodity.StoreType.Hard,
                        onClose: null,
                        allowBackToMainStore: true
                    );
                },
                $"{Texts}NotEnoughCurrency_Button2Text",
                () =>
                {
                    Report("cancel");
                    Cancel();
                }
            );

        /// <summary>
        /// The sound is chosen apart from Type, because a price of 0 shouldn't sound like spending.
        /// </summary>
        void Pay(CommodityType soundsLike)
        {
            PlayPurchaseSFX(soundsLike);
            OnClick?.Invoke(Control);
        }

        void Cancel() => OnCancel?.Invoke(Control);

        /// <summary>
        /// Looks for the nearest remedy: the small top-up dialog if it has offers for this
        /// currency, else the question whether to go to the store.
        /// </summary>
        void HandleShortfall()
        {
            XUIAudioHelper.Play(XUIAudioHelper.SFX.InsufficientFunds);
            // For a commodity other than cash this comes out as Hard, but the value is used only
            // once the type is known to be cash or gold.
            var topUp =
                Type == CommodityType.Cash
                    ? ModalDialog_PurchaseCommodityLite.StoreType.Cash
                    : ModalDialog_PurchaseCommodityLite.StoreType.Hard;
            // Only cash and gold can be topped up. Anything else gets a notice with one button,
            // and closing it cancels the purchase.
            if (Type is not (CommodityType.Cash or CommodityType.Hard))
            {
                Report("cancel");
                ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                    $"{Texts}NotEnough_Title",
                    Wording("NotEnough_Prompt"),
                    $"{Texts}NotEnough_ButtonText",
                    Cancel
                );
            }
            else if (ModalDialog_PurchaseCommodityLite.GetHasOfferContent(topUp))
                ModalDialog_PurchaseCommodityLite.Show(topUp, Value);
            else
                OfferStore();
        }

        /// <summary>The text for this commodity if there is one, else the general one.</summary>
        string Wording(string key) =>
            TextManager
                .Msg(TextManager.GetHasMessage($"{Texts}{key}_{Name}") ? $"{Texts}{key}_{Name}" : Texts + key)
                .Replace("<COMMODITY>", TextManager.Msg($"TX_{Name}"))
                .Replace("<OWNED>", MenuMode_Helpers.FormatNumber(Owned))
                .Replace("<REQUIRED>", MenuMode_Helpers.FormatNumber(Value));

        /// <summary>
        /// The outcome is "shop" if the player goes to the store and "cancel" if he declines or
        /// can't top up. The small top-up dialog opens without a report from here.
        /// </summary>
        void Report(string outcome) =>
            AnalyticsDataManager.Instance.LogOutOfResource(
                Name,
                outcome,
                Value,
                Owned,
                AnalyticsDataManager.BuildUIContextInformation(Control)
            );
    }
}
