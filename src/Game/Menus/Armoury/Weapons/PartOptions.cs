/*
 * Fills the panel for one weapon part and keeps it up to date while a delivery of that part runs.
 * SetOwner must come first, because it ties the buttons to the armoury. Populate then stores the
 * part and redraws the bars, values, criteria and prices from one reading of level and statistics.
 * ShowPrices creates the delivery that OnFrame ticks afterwards, so the countdown and the price of
 * finishing change without another Populate. The click handlers read the part field when they run,
 * so they act on the part populated last.
 */
using Stat = WeaponManager.WeaponStatID;
using State = WeaponPartMarker.State;

/// <summary>The panel beside a weapon's part: what its next level brings, what the mission asks, and the ways to pay.</summary>
public sealed class PartOptions : XUIWidget
{
    public const string ShowEvent = "Part_Options_Trans";

    public UITextBlock uiTextBlockName = null!;
    public UITextBlock uiTextBlockInfo = null!;
    public UIImage uiImagePart = null!;
    public XUIWeaponPartProgressBars progressBars = null!;
    public UITextBlock uiTextBlockValueCurrent = null!;
    public UIElement uiElementNext = null!; // holds the next two
    public UIElement uiElementGain = null!; // holds the next one
    public UITextBlock uiTextBlockValueNext = null!;
    public UITextBlock uiTextBlockValueMax = null!;
    public UIElement uiTextBlockValueMaxLevel = null!;
    public UIElement uiElementReload = null!; // a magazine's second figure
    public UITextBlock uiTextBlockReload = null!;
    public UIElement uiElementReloadNext = null!;
    public UITextBlock uiTextBlockReloadNext = null!;
    public UITextBlock uiTextBlockValueCriteria = null!;
    public UIElement[] uiElementsColoured = [];
    public StateColours stateColours = new();
    public Colour colourMet;

    public XUIPurchaseButton buttonPurchaseA = null!; // pays the price, and waits
    public XUIPurchaseButton buttonPurchaseB = null!; // also pays to skip the wait
    public UIElement uiElementTimer = null!;
    public UITextBlock uiTextBlockPurchaseBTime = null!;
    public XUIButtonHelper buttonNextUpgrade = null!; // or the way into the mission, once nothing is missing

    MenuMode_Armory owner = null!;
    WeaponPartCardDefinition part = null!;
    Delivery delivery;
    /// <summary>
    /// Survives calls to Populate, so that a demand once missed can later be reported as met.
    /// </summary>
    bool fellShort;

    static WeaponManager Weapons => WeaponManager.Instance;

    public void SetOwner(MenuMode_Armory armoury)
    {
        owner = armoury;
        // This handler can be set once, since it does the same in each state; the one for
        // buttonPurchaseB depends on the delivery and is set again in ShowPrices.
        buttonPurchaseA.SetClickHandler(control => owner.UpgradePart(part, immediate: false, control));
        buttonPurchaseA.InstallEventHandlers();
        buttonPurchaseB.InstallEventHandlers();
    }

    public void Show(bool show)
    {
        // Read before SetActive changes it, so that the event goes out on the step from hidden to
        // shown and not when Show(true) is repeated.
        var appears = show && !SceneObject.Active;
        SetActive(show);
        if (appears)
            EventManager.BroadcastEvent(ShowEvent);
    }

    /// <summary>Stops mentioning a statistic that will do, until it has fallen short again.</summary>
    public void ForgetShortfall() => fellShort = false;

    public void Populate(WeaponCardDefinition weapon, WeaponPartCardDefinition shown, WeaponDemands demands)
    {
        // Stored before the rest, because ShowPrices builds the delivery and its prices from the
        // field.
        part = shown;
        var stat = PartTypes.StatOf(part.wpart);
        var shortfall = demands.Judge(weapon, stat);
        Weapons.GetLevelAndStats(weapon, stat, out var level, out var maxLevel, out var value, out var best);

        uiTextBlockName.Text = PartTypes.NameOf(stat);
        uiTextBlockInfo.Text = TextManager.Msg($"TX_WeaponPart_{part.wpart}_longdesc");
        uiImagePart.AtlasSprite = MenuMode_Helpers.GetWeaponPartSprite(part.wpart);
        progressBars.Show(level, highlightNext: true, shortfall.Level, shortfall.State, flashCurrentLevel: true);
        // At level 3 of 5 this asks for the value of the next level; at 5 of 5 it passes null,
        // which ShowValues turns into the mark for the last level.
        ShowValues(stat, value, best, level < maxLevel ? Weapons.GetPartLevelUpNextStat(part, level) : null);
        ShowReload(stat, weapon, level < maxLevel);
        ShowCriteria(stat, shortfall);
        ShowPrices(level, level < maxLevel);
    }

    protected override void OnFrame()
    {
        if (delivery.IsUnderWay && delivery.Tick())
            ShowDelivery();
    }

    /// <param name="next">As it is shown; null at the last level.</param>
    void ShowValues(Stat stat, float value, float best, float? next)
    {
        uiTextBlockValueCurrent.Text = PartTypes.Format(stat, value);
        uiElementNext.SetPresent(next != null);
        uiTextBlockValueMaxLevel.SetPresent(next == null);
        // At the last level this formats 0, which stays unseen because its holder was hidden
        // above.
        uiTextBlockValueNext.Text = Weapons.FormatStatValue(stat, next ?? 0, applyScale: false, applyUnits: true);
        // The texts are compared, not the numbers, so a gain that vanishes in rounding isn't shown
        // as one. A magazine that holds 30 rounds before and after shows no gain.
        uiElementGain.SetPresent(uiTextBlockValueNext.Text != uiTextBlockValueCurrent.Text);
        uiTextBlockValueMax.Text = MenuMode_Helpers.WithValue(
            "TX_WEAPON_Statistic_MaxValue",
            PartTypes.Format(stat, best)
        );
    }

    /// <summary>A level of a magazine doesn't always add a round, but always saves time.</summary>
    void ShowReload(Stat stat, WeaponCardDefinition weapon, bool hasNext)
    {
        uiElementReload.SetPresent(stat == Stat.Mag);
        uiElementReloadNext.SetPresent(hasNext);
        uiTextBlockReload.Text = Seconds(moreLevels: 0);
        // Also worked out at the last level, where uiElementReloadNext is hidden.
        uiTextBlockReloadNext.Text = Seconds(moreLevels: 1);

        string Seconds(int moreLevels) =>
            MenuMode_Helpers.FormatAsSeconds(
                MenuMode_Helpers.FormatFPNumber(Weapons.GetPlainReloadTime(weapon, moreLevels), "0.00")
            );
    }

    void ShowCriteria(Stat stat, WeaponDemands.Shortfall shortfall)
    {
        var met = shortfall.State == State.None;
        // Must come before the line that shows the text. A first shortfall sets it; after an
        // upgrade that meets the demand it is still set, so the "met" text appears. If nothing
        // ever fell short, the line stays hidden.
        fellShort |= !met;
        uiTextBlockValueCriteria.SetPresent(fellShort);
        uiTextBlockValueCriteria.Text = met
            ? TextManager.Msg("TX_WEAPON_Statistic_Met")
            : MenuMode_Helpers.WithValue(
                $"TX_WEAPON_Statistic_{shortfall.State}",
                PartTypes.Format(stat, shortfall.Wanted)
            );
        // Has to follow the assignment above, which would overwrite it.
        if (shortfall.OutOfReach)
            uiTextBlockValueCriteria.Text += $"\n{TextManager.Msg("TX_WEAPON_Statistic_OutOfReach")}";
        uiTextBlockValueCriteria.FontColour = met ? colourMet : stateColours.Of(shortfall.State);
        // These take the colour for State.None when the demand is met, unlike the text, which
        // takes colourMet.
        foreach (var element in uiElementsColoured)
            element.SetColour(stateColours.Of(shortfall.State));
    }

    void ShowPrices(int level, bool hasNext)
    {
        delivery = new Delivery(part);
        // Ticked once here, before IsUnderWay decides which buttons appear, rather than waiting
        // for the next frame.
        delivery.Tick();
        var onSale = hasNext && !delivery.IsUnderWay;
        // The player may confirm the price when the wait is over, and then buys no more than he was asked about.
        buttonPurchaseB.SetClickHandler(
            delivery.IsUnderWay
                ? control => owner.FinishNow(part, control)
                : control => owner.UpgradePart(part, immediate: true, control)
        );
        var beingTaught = TutorialManager.Instance.GetActiveTutorialID() == "upgradeWeapon";
        var wait = TimeSpan.FromSeconds(WeaponManager.GetPartLevelUpSeconds(part, level));
        // During a delivery, B alone shows, even in the tutorial. On sale with a wait of ten
        // minutes, both show. With no wait, or while the tutorial teaches upgrading, A alone
        // shows. At the last level with no delivery, neither does.
        var canBeHurried = delivery.IsUnderWay || (onSale && wait > TimeSpan.Zero && !beingTaught);
        uiElementTimer.SetPresent(delivery.IsUnderWay);
        buttonPurchaseA.GetUI().SetPresent(onSale);
        buttonPurchaseB.GetUI().SetPresent(canBeHurried);
        if (delivery.IsUnderWay)
            ShowDelivery();
        // From here on the prices are for the next level, which doesn't exist at the last one and
        // can't be bought during a delivery.
        if (!onSale)
            return;
        var instant = TextManager.Msg("TX_Weapon_Instant");
        buttonPurchaseA.PopulateForSale(
            WeaponManager.GetPartLevelUpCost(part, level),
            wait == TimeSpan.Zero
                ? instant
                : MenuMode_Helpers.WithValue("TX_ARMOURY_ReadyIn", MenuMode_Helpers.FormatTime(wait))
        );
        buttonPurchaseB.PopulateForSale(WeaponManager.GetPartLevelUpCostImmediate(part, level), instant);
    }

    void ShowDelivery()
    {
        progressBars.ShowAnimating(true);
        uiTextBlockPurchaseBTime.Text = MenuMode_Helpers.FormatTime(delivery.Left);
        // The price follows the time left, so it is worked out again at each refresh.
        buttonPurchaseB.PopulateForSale(
            $"{Commodities.Gold}:{MetaConstsManager.TimeToHard(delivery.Left)}",
            TextManager.Msg("TX_WeaponPart_FinishNow")
        );
    }
}
