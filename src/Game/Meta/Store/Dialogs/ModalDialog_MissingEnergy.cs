/// <summary>
/// Stands between the player and a mission or a match for which he lacks the energy. He can wait, watch an advert, buy some,
/// or play a duel for less.
/// </summary>
public sealed partial class ModalDialog_MissingEnergy : OverlayDialog<ModalDialog_MissingEnergy.Payload>
{
    const string Texts = "TX_DIALOG_MissingEnergy_";

    /// <summary>
    /// Set when the dialog has finished appearing and cleared when it is gone, so GetInstance gives
    /// null while it is still fading in.
    /// </summary>
    static ModalDialog_MissingEnergy? instance;

    readonly List<string> analyticsActionList = [];
    float analyticsInitiallyOwned;
    /// <summary>
    /// Once set it stays set, so the player isn't asked again on each frame after he has enough.
    /// </summary>
    bool handlingEnoughEnergy;
    bool suspendTimerEnergyCheck; // an advert or a purchase is under way

    static ModalDialog_MissingEnergy() => Engine.Ended += static () => instance = null;

    /// <summary>
    /// Can have a fraction, as energy is produced bit by bit; it is read afresh on each use.
    /// </summary>
    float Held => ProfileManager.Instance.CommodityProduction(payloadData.commodityType);

    bool HasEnough => Held >= payloadData.commodityValue;

    /// <summary>
    /// Rounded up, so a unit that is partly produced counts as missing: a cap of 10 with 7.4 held
    /// gives 3. The result is 0 or negative at or above the cap.
    /// </summary>
    int UnitsToFull => (int)MathF.Ceiling(payloadData.commodityDef!.produceCap - Held);

    public static ModalDialog_MissingEnergy? GetInstance() => instance.Alive() ? instance : null;

    public static UIElement? GetPurchaseButton() => GetInstance()?.buttonBuyRefill?.GetUI();

    /// <summary>
    /// The overloads narrow the question down from session to mission to costs to one commodity. A
    /// null at any step travels on to the last one, which runs the action with a cost of 0.
    /// </summary>
    public static void CheckForEnoughEnergy(GameSession? gs, Action<int> action) =>
        CheckForEnoughEnergy(gs?.MissionInstance, action);

    public static void CheckForEnoughEnergy(MissionInstance? mi, Action<int> action) =>
        CheckForEnoughEnergy(mi?.MissionCosts, action);

    /// <summary>
    /// Only the first energy cost in the list is checked. A list without one gives null, and so a
    /// cost of 0.
    /// </summary>
    public static void CheckForEnoughEnergy(string[]? costs, Action<int> action) =>
        CheckForEnoughEnergy(costs?.FirstOrDefault(RewardDisplay.IsEnergy), action);

    /// <param name="commodity">Such as "commodityEnergy:2".</param>
    /// <param name="action">Runs with the cost, at once or as soon as the player can pay it and still wants to.</param>
    public static void CheckForEnoughEnergy(string? commodity, Action<int> action)
    {
        // A text that can't be parsed, or a kind without a definition, counts as free: the action
        // runs at once with 0.
        if (
            !CommodityText.TryParse(commodity, out var kind, out var cost)
            || CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>(kind) is not { } definition
        )
            action(0);
        else if (ProfileManager.Instance.CommodityProduction(kind) >= cost)
            action(cost);
        else
            Show(
                new Payload
                {
                    commodityType = kind,
                    commodityValue = cost,
                    commodityDef = definition,
                    enoughEnergyAction = action,
                },
                MenuController.uiPrefabs?.prefabDialogMissingEnergy,
                FaderType.Dark
            );
    }

    protected override void Populate()
    {
        // Taken before the player can buy or earn anything, because the log in OnHideComplete
        // wants the amount he came with.
        analyticsInitiallyOwned = Held;
        buttonWait?.SetEventHandler(_ => OnClickWait());
        buttonPvP?.SetEventHandler(_ => OnClickPvP());
        buttonAdvert?.SetClickHandler(_ => OnClickAdvert());
        buttonBuyRefill?.SetClickHandler(_ => Buy(UnitsToFull, "refill"));
        // One unit below the cap, and 0 or less at it, which Buy ignores.
        buttonBuySingle?.SetClickHandler(_ => Buy(Math.Min(UnitsToFull, 1), "single"));
        ShowKind();
        ShowEnergy();
    }

    protected override void OnShowComplete()
    {
        instance = this;
        base.OnShowComplete();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Held reads the profile, so nothing below may run without one.
        if (!ProfileManager.ValidInstance())
            return;
        ShowEnergy();
        // Energy can become enough just by waiting. The question is held back while an advert or a
        // purchase is under way, since Finish then decides, and while the dialog is fading or lies
        // under another one.
        if (HasEnough && !suspendTimerEnergyCheck && !handlingEnoughEnergy && !inStartup && !inShutdown && IsTopmost)
            AskWhetherToPlay();
    }

    protected override void OnHideComplete()
    {
        instance = null;
        // The cost logged is the current one, which OnClickPvP may have lowered; the list of
        // actions records that it did.
        AnalyticsDataManager.Instance.LogOutOfEnergy(
            payloadData.commodityType,
            analyticsActionList,
            payloadData.commodityValue,
            analyticsInitiallyOwned,
            AnalyticsDataManager.BuildUIContextInformation(uiRoot)
        );
        base.OnHideComplete();
    }

    void AskWhetherToPlay()
    {
        // Set before the confirmation opens, so that the next frame doesn't open a second one.
        handlingEnoughEnergy = true;
        ModalDialog_GenericConfirmation.ShowTwoButton(
            $"{Texts}PlayPrompt_Title",
            $"{Texts}PlayPrompt_Prompt",
            $"{Texts}PlayPrompt_ButtonText_Positive",
            Play,
            $"{Texts}PlayPrompt_ButtonText_Negative",
            HideI
        );
    }

    void Play()
    {
        handlingEnoughEnergy = true;
        // Only this path registers the action, so hiding the dialog in any other way drops the
        // mission. The cost is read when the delegate runs, and so includes a lowered duel stake.
        SetOnHideDelegate(() => payloadData.enoughEnergyAction?.Invoke(payloadData.commodityValue));
        HideI();
    }

    /// <summary>With enough energy, the button says that it plays.</summary>
    void OnClickWait()
    {
        if (HasEnough)
            Play();
        else
            HideI();
    }

    void OnClickPvP()
    {
        if (Held < PVPManager.costStaminaMin)
            return;
        analyticsActionList.Add("Changed PvP cost");
        // The stake drops to the whole units held: with a cost of 5 and 3.7 held it becomes 3. It
        // is never raised, so 6.2 held leaves it at 5. Either way Play can then be paid for.
        payloadData.commodityValue = Math.Min((int)Held, payloadData.commodityValue);
        Play();
    }

    void OnClickAdvert()
    {
        Try("ad");
        // Both outcomes must reach Finish, which lifts the suspension that Try has set.
        AdManager.Instance.Play(Kind.Zone, () => Finish("ad"), () => Finish(null));
    }

    void Buy(int units, string way)
    {
        // Nothing is missing, so neither the server nor the analytics should hear of it.
        if (units <= 0)
            return;
        Try($"purchase {way}");
        // A refusal and a request that fails altogether both end in Finish(null), so the dialog
        // remains usable and the player can try again.
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestPurchaseEnergy(payloadData.commodityType, units, done),
            reply => Finish(reply.ResponseFail ? null : $"purchase {way}"),
            () => Finish(null)
        );
    }

    void Try(string action)
    {
        suspendTimerEnergyCheck = true;
        analyticsActionList.Add($"Try {action}");
    }

    /// <param name="action">Null if it has failed.</param>
    void Finish(string? action)
    {
        // From here on OnFrame may ask again. If the energy now suffices, Play follows directly
        // without the question, as the player has just acted to get it; if not, the dialog stays
        // open.
        suspendTimerEnergyCheck = false;
        if (!MayWatchAdvert)
            ShowAdvertOrPurchase(advert: false); // that was the day's last
        if (action == null)
            return;
        analyticsActionList.Add($"Did {action}");
        if (HasEnough)
            Play();
    }

    public sealed class Payload : DialogBasePayload
    {
        public string commodityType = "";
        public int commodityValue; // how much of it is needed
        public CommodityCardDefinition? commodityDef;
        public Action<int>? enoughEnergyAction;
    }
}
