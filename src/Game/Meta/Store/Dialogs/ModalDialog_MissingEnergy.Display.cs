// What the dialog shows of the kind of energy, of the amount that the player holds, and of the ways to get more.
public sealed partial class ModalDialog_MissingEnergy
{
    public UITextBlock? uiTextBlockHeaderEnergyPrompt;
    public UITextBlock? uiTextBlockInfoEnergyPrompt;
    public UIImage[] uiBatteryImages = []; // take the sprite of the kind of energy
    public UIElement[] uiColouredElements = []; // and these its colour

    /// <summary>
    /// Only quoted in the waiting prompt; the real pace comes from produceRate in the commodity's
    /// definition.
    /// </summary>
    public int energyRestoredByTime = 1;
    public UIImage? uiImageWaitEnergy,
        uiImageWaitEnergyGhost;
    public UITextBlock? uiTextBlockWaitEnergyPromptPre,
        uiTextBlockWaitEnergyPromptPost;
    public UITextBlock? uiTextBlockWaitTimer;
    public XUIButtonHelper? buttonWait;

    public UIElement? uiElementSectionPvP;
    public UIImage[] uiImagePvPCosts = []; // a mark for each stake, from the lowest
    public UITextBlock? uiTextBlockPvPEnergyPrompt;
    public XUIButtonHelper? buttonPvP;

    /// <summary>
    /// Only quoted in the advert prompt; nothing here grants energy by it.
    /// </summary>
    public int energyRestoredByAd = 1;
    public UIElement? uiElementSectionAdvert;
    public UIImage? uiImageAdvertEnergy;
    public UITextBlock? uiTextBlockAdvertEnergyPromptPre,
        uiTextBlockAdvertEnergyPromptPost;
    public XUIPurchaseButton? buttonAdvert;

    public UIElement? uiElementSectionBuySingle;
    public UITextBlock? uiTextBlockBuySinglePrompt;
    public XUIPurchaseButton? buttonBuySingle;
    public XUIPurchaseButton? buttonBuyRefill;

    /// <summary>
    /// What the texts show now, so that OnFrame rewrites them only on a change. As -1 differs from
    /// the 0 or more that is held, the first ShowEnergy fills them in.
    /// </summary>
    int shownUnits = -1;
    int shownSeconds = -1;

    (AdManager.Zone Zone, string[] UnitPrice) Kind =>
        payloadData.commodityType switch
        {
            Commodities.Energy => (AdManager.Zone.Energy, MetaConstsManager.metaConsts.energyCost),
            Commodities.EventEnergy => (AdManager.Zone.EnergyEvent, MetaConstsManager.metaConsts.eventEnergyCost),
            Commodities.DuelEnergy => (AdManager.Zone.EnergyPvP, MetaConstsManager.metaConsts.pvpEnergyCost),
            _ => (AdManager.Zone.Unknown, []),
        };

    /// <summary>An advert that would be refused mustn't take the place of the purchase.</summary>
    bool MayWatchAdvert => AdManager.Instance.GetItem(Kind.Zone)?.GetCanView(out _) == true;

    /// <summary>As the top strip and the main menu show it.</summary>
    Colour EnergyColour => MenuMode_Helpers.ConvertArrayToColour(payloadData.commodityDef?.colour, UIPalette.cStB);

    /// <returns>Whether the text has a place for the icon.</returns>
    public static bool SplitTextsFromImage(string text, out string pre, out string post)
    {
        // Cut at the first marker only: "Wait <IMG> here" gives "Wait ", " here" and true. A text
        // without the marker comes back whole in pre, with an empty post and false.
        var parts = text.Split("<IMG>", 2);
        (pre, post) = (parts[0], parts.ElementAtOrDefault(1) ?? "");
        return parts.Length > 1;
    }

    /// <summary>
    /// The amount gets a colour token in front and "&lt;/&gt;" behind, so only the number takes the
    /// colour of the energy.
    /// </summary>
    string WithAmount(string key, int amount) =>
        MenuMode_Helpers.WithValue(
            Texts + key,
            $"{UIPalette.ToTextToken(EnergyColour)}{MenuMode_Helpers.FormatNumber(amount)}</>"
        );

    void ShowKind()
    {
        // The sprite is named after the commodity: "commodityEnergy" takes "MET_commodityEnergy".
        Array.ForEach(uiBatteryImages, image => image.AtlasSprite = $"MET_{payloadData.commodityType}");
        Array.ForEach(uiColouredElements, element => element.SetColour(EnergyColour));
        uiTextBlockInfoEnergyPrompt?.Text = WithAmount("Info_Prompt", payloadData.commodityValue);
        ShowAroundIcon(
            WithAmount("Wait_PromptCombined", energyRestoredByTime),
            uiTextBlockWaitEnergyPromptPre,
            uiTextBlockWaitEnergyPromptPost,
            [uiImageWaitEnergy, uiImageWaitEnergyGhost]
        );
        ShowAroundIcon(
            WithAmount("Advert_PromptCombined", energyRestoredByAd),
            uiTextBlockAdvertEnergyPromptPre,
            uiTextBlockAdvertEnergyPromptPost,
            [uiImageAdvertEnergy]
        );
        buttonAdvert?.PopulateForCommodity(Commodities.AdvertsSeen);
        // The amount is 1 because buttonBuySingle buys at most one unit.
        uiTextBlockBuySinglePrompt?.Text = WithAmount("BuySingle_Prompt", 1);
        // MayWatchAdvert is true only if the zone has an item, which is why the item can be used
        // here without a null check. On opening, the advert must also be loaded already; otherwise
        // the purchase is shown.
        ShowAdvertOrPurchase(MayWatchAdvert && AdManager.Instance.GetItem(Kind.Zone)!.GetIsAdCached());
        // This section offers a duel for a lower stake, so it is hidden when the cost is just 1.
        uiElementSectionPvP.SetPresent(payloadData is { commodityType: Commodities.DuelEnergy, commodityValue: > 1 });
    }

    /// <summary>
    /// The two sections share one place, so showing one hides the other.
    /// </summary>
    void ShowAdvertOrPurchase(bool advert)
    {
        uiElementSectionAdvert.SetPresent(advert);
        uiElementSectionBuySingle.SetPresent(!advert);
    }

    static void ShowAroundIcon(string text, UITextBlock? before, UITextBlock? after, UIImage?[] icons)
    {
        var hasIcon = SplitTextsFromImage(text, out var pre, out var post);
        before?.Text = pre;
        after?.Text = post;
        Array.ForEach(icons, icon => icon.SetPresent(hasIcon));
    }

    void ShowEnergy()
    {
        var (held, definition) = (Held, payloadData.commodityDef!);
        var lacking = definition.produceCap - held;
        // The icon fills up in a loop of 3 seconds: 0.4 a second reaches 1 after 2.5 seconds, and
        // MathF.Min holds it full until the remainder wraps at 1.2. With nothing lacking it stays
        // full. Unscaled time keeps it moving when game time is slowed or stopped.
        uiImageWaitEnergy?.FillAmount = lacking > 0 ? MathF.Min(Time.UnscaledNow * 0.4f % 1.2f, 1) : 1;
        if ((int)held != shownUnits)
            ShowUnits(shownUnits = (int)held);
        // At the cap, or for a kind that isn't produced, there is no next unit to count down to.
        var running = lacking > 0 && definition.produceRate > 0;
        uiTextBlockWaitTimer.SetShown(running);
        // Time left until the next whole unit, where produceRate is in units a day. With 3.25 held
        // and a rate of 24, 0.75 / 24 of a day is 2700 seconds, or 45 minutes.
        var seconds = running ? (int)((1 - held % 1) / definition.produceRate * TimeSpan.SecondsPerDay) : 0;
        if (seconds != shownSeconds)
            uiTextBlockWaitTimer?.Text = MenuMode_Helpers.FormatTimeShort_MinutesAndSeconds(
                TimeSpan.FromSeconds(shownSeconds = seconds),
                minutesSize: 2
            );
    }

    /// <summary>
    /// Called only when the whole number of units changes. That is enough for HasEnough too: the
    /// cost is a whole number, so a fraction can't tip the comparison.
    /// </summary>
    void ShowUnits(int units)
    {
        uiTextBlockHeaderEnergyPrompt?.Text = WithAmount("Title_Prompt", units)
            .Replace("<CAP>", MenuMode_Helpers.FormatNumber(payloadData.commodityDef!.produceCap));
        // Each mark needs one unit more than the one before it. If the minimum were 1, 3 units
        // would light the first three marks.
        foreach (var (index, mark) in uiImagePvPCosts.Index())
            mark.SetShown(units >= PVPManager.costStaminaMin + index);
        uiTextBlockPvPEnergyPrompt?.Text = WithAmount("PvP_PromptLeft", units);
        buttonPvP?.EnableButton(units >= PVPManager.costStaminaMin);
        // At the cap UnitsToFull is 0 or less; the price of one unit is shown then, rather than an
        // empty one.
        buttonBuyRefill?.PopulateForCommodity(PriceOf(Math.Max(UnitsToFull, 1)));
        buttonBuySingle?.PopulateForCommodity(PriceOf(1));
        // At the cap there is nothing to buy, and Buy would turn the request down as well.
        foreach (var button in PurchaseButtons())
            button?.EnableButton(UnitsToFull > 0, autoColourText: false);
        // The label must agree with OnClickWait, which plays or hides by the same test.
        buttonWait?.SetManagedText(HasEnough ? $"{Texts}Wait_ButtonText_Play" : $"{Texts}Wait_ButtonText");
    }

    string PriceOf(int units)
    {
        var total = new CommodityCalculator();
        // The price is added once for each unit, so 3 units at 5 come to 15. A kind without a
        // price adds nothing.
        for (var i = 0; i < units; i++)
            total.Add(Kind.UnitPrice.Take(1)); // the server takes the first price, however many there are
        return total.FetchTotal();
    }
}
