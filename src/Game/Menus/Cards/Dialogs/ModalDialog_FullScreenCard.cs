/*
 * Fills a dialog with a single large card and, beside it, whatever suits its kind: a text for a
 * perk, a list of lines for gear or a weapon. Show makes the payload, and Populate picks the
 * visible parts from the card's definition and the display flags. Lines are copies of a prefab put
 * into one stack panel; those about gear sit inside a copied button that opens a tool tip.
 * OnHideComplete cleans up the card and gives back the camera usage that Populate took.
 */
using static MenuMode_Helpers;
using static WeaponManager;

/// <summary>Shows one card large, with its rarity and what it does.</summary>
public sealed class ModalDialog_FullScreenCard : ModalDialog<ModalDialog_FullScreenCard.Payload>
{
    /// <summary>
    /// The order here is the order of the lines. A weapon shows only those for which it has a part.
    /// </summary>
    static readonly WeaponStatID[] weaponStats =
    [
        WeaponStatID.Damage,
        WeaponStatID.Accuracy,
        WeaponStatID.Mag,
        WeaponStatID.Range,
        WeaponStatID.Recoil,
        WeaponStatID.Thermal,
        WeaponStatID.Zoom,
        WeaponStatID.Torch,
    ];

    public XUIFullScreenCard? cardFullScreen;
    public UIElement? uiElementCardRarity;
    public UITextBlock? uiTextBlockCardRarity;
    public UIElement? uiElementCardHint;
    public UITextBlock? uiTextBlockCardHint;
    public UIElement? uiElementCardDescription;
    public UITextBlock? uiTextBlockCardDescription;
    public UIElement? uiElementCardGearDetails;
    public UIStackPanel? uiStackPanelCardGearDetails;
    public XUIButtonHelper? buttonExplain; // inactive; a copy holds each line about gear

    [Flags]
    public enum DisplayFlags
    {
        None = 0,
        ShowEquipped = 1,
        ShowRank = 2,

        // Where the card can be found; only the first of these shows.
        ShowHintArena = 4,
        ShowHintCampaign = 8,
        ShowHintPvP = 16,
    }

    /// <summary>
    /// For callers without a count: it passes 0, which isn't below 0, so the empty text isn't used
    /// in its place.
    /// </summary>
    public static void Show(MetaCard? card, DisplayFlags displayFlags, Action? closedAction) =>
        Show(card, 0, "", displayFlags, closedAction);

    /// <param name="cardCountAsString">Shown if the count is below 0.</param>
    public static void Show(
        MetaCard? card,
        long cardCount,
        string cardCountAsString,
        DisplayFlags displayFlags,
        Action? closedAction
    ) =>
        Show(
            new Payload
            {
                card = card,
                cardCount = cardCount,
                cardCountAsString = cardCountAsString,
                displayFlags = displayFlags,
                closedAction = closedAction,
            },
            MenuController.uiPrefabs?.prefabDialogFullScreenCard,
            FaderType.Dark
        );

    /// <summary>
    /// Works for a null card or one without a definition as well: rarity, description and details
    /// are then hidden.
    /// </summary>
    protected override void Populate()
    {
        SetOnClosedDelegate(payloadData.closedAction);
        var (card, flags) = (payloadData.card, payloadData.displayFlags);
        var definition = card.Definition();
        ShowHint(flags);
        ShowDetails(definition);
        var hasRarity = definition is EquippableBaseCardDefinition or WeaponCardDefinition;
        uiElementCardRarity.SetPresent(hasRarity);
        // The card can't be null here, since Definition returns null for a null card and hasRarity
        // would be false.
        if (hasRarity)
            uiTextBlockCardRarity.ShowRarity(card!.Rarity());
        cardFullScreen?.Populate(card, XUIFullScreenCard.Usage.Loadout);
        // Comes after Populate, which sets up the card anew; hiding the rank earlier could be
        // undone by it.
        if (!flags.HasFlag(DisplayFlags.ShowRank))
            cardFullScreen?.HideRank();
        if (definition is EquippableBaseCardDefinition)
            cardFullScreen?.ShowCount(payloadData.cardCount, payloadData.cardCountAsString);
        // Must be matched by the pop in OnHideComplete, with the same object.
        MenuController.PushCameraUsage_Confirmation(SceneObject);
    }

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnHideComplete()
    {
        cardFullScreen?.CleanUp();
        MenuController.PopCameraUsage_Confirmation(SceneObject);
        base.OnHideComplete();
    }

    /// <summary>
    /// Tests the flags in a fixed order, so Arena together with PvP shows the Arena hint. With none
    /// of the three, the element is hidden and its text emptied.
    /// </summary>
    void ShowHint(DisplayFlags flags)
    {
        var key =
            flags.HasFlag(DisplayFlags.ShowHintArena) ? "TX_DIALOG_FullScreenCard_Hint_Arena"
            : flags.HasFlag(DisplayFlags.ShowHintCampaign) ? "TX_DIALOG_FullScreenCard_Hint_Campaign"
            : flags.HasFlag(DisplayFlags.ShowHintPvP) ? "TX_DIALOG_FullScreenCard_Hint_PvP"
            : null;
        uiElementCardHint.SetPresent(key != null);
        uiTextBlockCardHint?.Text = key == null ? "" : TextManager.Msg(key);
    }

    /// <summary>
    /// Gear and weapons share the list, while perks use the text block. Any other definition, or
    /// null, hides both.
    /// </summary>
    void ShowDetails(CardDefinition? definition)
    {
        uiElementCardGearDetails.SetPresent(definition is GearCardDefinition or WeaponCardDefinition);
        uiElementCardDescription.SetPresent(definition is PerkCardDefinition);
        switch (definition)
        {
            case GearCardDefinition gear:
                ListAtTopRank(gear);
                break;
            case PerkCardDefinition perk:
                uiTextBlockCardDescription?.Text = perk.Description();
                break;
            case WeaponCardDefinition weapon:
                List(weapon);
                break;
        }
    }

    void ListAtTopRank(GearCardDefinition gear)
    {
        var top = EquippableBaseCardDefinition.GetMaxRankDef(gear);
        // Without such a card the list stays empty, though its element is already visible.
        if (CardDefinitionManager.Instance.DummyCardFromFriendlyID(top.friendlyID) is not { } best)
            return;
        foreach (var (buff, value) in PerkManager.Instance.GetGearBuffs(best))
        {
            // The text keys use this number as it is, while Explain takes one less: 3 gives
            // TX_GearBuff_buffGear3 and Explain(2, ...).
            var number = PerkManager.GearBuffIndex(buff);
            AddExplainedLine(
                $"TX_GearBuff_buffGear{number}",
                FormatFPNumberAsPercentage(value),
                GearBuffsUI.Explain(number - 1, (long)value)
            );
        }
        // Whether it is armour is read from the family's definition, the points from the card at
        // top rank.
        var (isArmour, points) = (gear.Family().isArmour, PerkManager.Instance.GetGearPoints(best));
        AddExplainedLine(
            "TX_LOADOUT_Gear_Armour",
            TextManager.Msg($"TX_LOADOUT_Gear_Armour_{(isArmour ? "On" : "Off")}"),
            TextManager.Msg($"TX_LOADOUT_Gear_ToolTip_Armour_{(isArmour ? "On" : "Off")}")
        );
        AddExplainedLine(
            "TX_commodityGearPts",
            FormatNumber(points),
            WithValue("TX_LOADOUT_Gear_ToolTip_GearRating", points)
        );
    }

    void List(WeaponCardDefinition weapon)
    {
        foreach (var stat in weaponStats)
        {
            // A stat whose part type the weapon lacks is skipped rather than shown with an empty
            // value.
            if (WeaponManager.Instance.GetPartDefFromType(weapon.friendlyID, GetStatIDAsPartType(stat)) != null)
                AddLine()?.PopulateStat(weapon, stat);
        }
        // The sales facts follow the stats, since lines appear in the order in which they are
        // added.
        foreach (var (name, value) in WeaponFacts.ForSale(weapon))
            AddLine()?.PopulateStat(name, value);
    }

    /// <summary>Adds a line that opens a tool tip when it is clicked.</summary>
    void AddExplainedLine(string nameKey, string value, string explanation)
    {
        // Without a button to copy this is null; AddLine then gets no holder and puts the line
        // straight into the list, without a tool tip.
        var button = buttonExplain?.SceneObject.Copy().Get<XUIButtonHelper>();
        uiStackPanelCardGearDetails?.AddChild(button?.GetUI());
        // The copied button is inactive, so its copy has to be switched on.
        button?.SetActive(true);
        button.OnClick(() =>
            ModalDialog_ToolTip.Show(button!.GetUI(), [explanation], null, ModalDialog_ToolTip.Layout.AboveItem)
        );
        AddLine(button?.GetUI())?.PopulateStatRaw(TextManager.Msg(nameKey), value);
    }

    /// <param name="holder">Null for the list itself.</param>
    XUISalesInfoStat? AddLine(UIElement? holder = null)
    {
        // Null if the prefab or its component is missing. Callers use the result with a null
        // check, so that line is just left out.
        if (MenuController.uiPrefabs?.prefabWeaponWallSalesInfoItem?.Copy().Get<XUISalesInfoStat>() is not { } line)
            return null;
        // The copy takes over the prefab's layer, so it and all its children are moved to the one
        // this dialog's camera usage is for.
        Helper.SetLayer(line.SceneObject, MenuLayers.Confirmation, recursive: true);
        (holder ?? uiStackPanelCardGearDetails)?.AddChild(line.GetUI());
        return line;
    }

    public sealed class Payload : DialogBasePayload
    {
        public MetaCard? card;
        public long cardCount;
        public string cardCountAsString = "";
        public DisplayFlags displayFlags;
        public Action? closedAction;
    }
}
