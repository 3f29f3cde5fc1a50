/// <summary>Shows the current reward: a weapon as a model with its name, anything else as a large card.</summary>
public class OfferControllerGeneric : OfferController
{
    /// <summary>
    /// The weapon last built and described, so that showing it again only switches the layout back.
    /// </summary>
    WeaponCardDefinition? weaponDefinition;
    /// <summary>
    /// Made by MakeCard when a card is first needed, then filled anew for each further reward.
    /// </summary>
    XUIFullScreenCard? rewardCard;
    SceneObject? decoration;

    bool IsPack => data?.type == ItemData.Type.Gacha;

    bool HasChest => data?.ChestType() != null;

    protected override void DisplayReward()
    {
        // In fullscreen, packs and chests get neither a model nor a card from here.
        if (CurrentReward is not { } reward || (type == ControllerType.Fullscreen && (IsPack || HasChest)))
            return;
        var card = new FriendlyIDData(reward);
        if (WeaponOf(reward) is { } weapon)
            Show(weapon);
        else if (CardDefinitionManager.Instance.DummyCardFromFriendlyID(card.cardID) is { } sample && MakeCard())
            Show(reward, card, sample);
    }

    static T Child<T>(UIElement parent, string name, Action<T>? setUp = null)
        where T : UIElement, new()
    {
        // A child that already has this name is reused as it is; setUp runs for a new one only.
        // Repeated calls therefore neither pile up elements nor reset them.
        if (Find<T>(parent, name) is { } found)
            return found;
        var made = UIElement.Create<T>(parent);
        made.Name = name;
        setUp?.Invoke(made);
        return made;
    }

    void Show(WeaponCardDefinition weapon)
    {
        if (weapon != weaponDefinition)
        {
            weaponDefinition = weapon;
            if (weapon.prefabs.Length > 0)
                ShowWeapon(weapon.friendlyID);
            Describe(weapon);
        }
        // Done even for an unchanged weapon, because a card shown in between has hidden the
        // weapon's place and the panel.
        Switch(toWeapon: true);
        gunPanel.SetShown(true);
    }

    void Show(string reward, FriendlyIDData card, MetaCard sample)
    {
        Switch(toWeapon: false);
        gunPanel.SetPresent(false);
        if (IsPack)
            ShowLine(textBlocks[1], "TX_OFFER_Panel_", IsExclusive(reward) ? data!.PanelText(1) : null);
        // The third text disappears only if there are example rewards and this one is not among
        // them. With no list or an empty one the text stays.
        if (type == ControllerType.Panel && data!.MiniRewards() == "3")
            ShowLine(
                textBlocks[2],
                "TX_OFFER_Panel_",
                data.ExampleRewards() is [_, ..] examples && !examples.Contains(reward) ? null : data.PanelText(2)
            );
        rewardCard!.Populate(card, XUIFullScreenCard.Usage.Offer);
        rewardCard.HideRank();
        rewardCard.HideEquipped();
        Decorate(sample);
        AddPreviewButton();

        static bool IsExclusive(string reward) =>
            reward.StartsWith(FriendlyIDData.ExclusiveMark, StringComparison.OrdinalIgnoreCase);
    }

    void Switch(bool toWeapon)
    {
        positionerWeapon?.Active = toWeapon;
        positionerChest?.Active = !toWeapon;
        // MakeCard puts a pack's card into the second place, so the first one stays off for packs.
        positionerCard?.Active = !toWeapon && !IsPack;
        positionerCard2?.Active = !toWeapon;
    }

    void Describe(WeaponCardDefinition weapon)
    {
        var premium = weapon.GetIsPremiumWeapon();
        if (
            Find<UIBorder>(gunPanel, "Border: WeaponRarity") is { } plate
            && Find<UITextBlock>(gunPanel, "TextBlock: WeaponRarity") is { } regions
        )
        {
            regions.Text = weapon.ResolvedRegionText();
            (regions.FontColour, plate.AtlasSprite) = premium
                ? (UIPalette.cBk, "Block_Yellow")
                : (UIPalette.cW, "Block_Grey");
        }
        // Builds the text's key from two parts: a premium weapon of type "Rifle" gives
        // "TX_WeaponTypePremium_rifle", any other rifle "TX_WeaponType_rifle".
        var kind = (premium ? "TX_WeaponTypePremium_" : "TX_WeaponType_") + weapon.weaponType.ToLowerInvariant();
        Find<UITextBlock>(gunPanel, "TextBlock: WepHeader")?.Text = TextManager.Msg(
            "TX_WeaponName_" + weapon.friendlyID
        );
        Find<UITextBlock>(gunPanel, "TextBlock: WepFooter")?.Text = TextManager.Msg(kind);
    }

    /// <returns>Whether the layout has a place for a card.</returns>
    bool MakeCard()
    {
        if (rewardCard != null)
            return true;
        // Decided once, with the first card. Later rewards reuse that card where it stands.
        var place = IsPack || HasChest ? positionerCard2 : positionerCard;
        if (place == null)
            return false;
        decoration = Put(MenuController.uiPrefabs?.prefabOfferCards, place); // first, so that it lies behind
        rewardCard = NewCard(place);
        return rewardCard != null;
    }

    void Decorate(MetaCard card)
    {
        // Null matches none of the names below, so a chest shows no background at all.
        var shown =
            HasChest ? null
            : card.IsCommodityCard ? "Commodity"
            : $"{card.Rarity()}";
        // Goes through all the names, not just the wanted one, because the decoration is reused
        // and the last reward's background must go off. "Commodity" is appended as it is no
        // rarity.
        foreach (var kind in Enum.GetNames<CardRarity>().Append("Commodity"))
            Helper.FindInChildren(decoration, "StarsBackground" + kind)?.Active = kind == shown;
    }

    /// <summary>Makes the left half of the dialog open the card's preview.</summary>
    void AddPreviewButton()
    {
        if (Find<UIGrid>(this, "Grid: Dialog") is not { } dialog)
            return;
        var halves = Child<UIGrid>(
            dialog,
            "Grid: CardPreview",
            static grid => (grid.ZIndex, grid.RowSpan, grid.ColumnDefinitions) = (5, 2, [new(), new()])
        );
        var button = Child<UIButton>(halves, "Button: CardPreview");
        // The button survives from one reward to the next. Without this, each reward would add a
        // handler and one click would open the preview several times.
        button.ResetAllEvents();
        // Reads the field at the time of the click, so the handler follows whatever card is there
        // then.
        button.onClickEvent += _ => rewardCard?.ShowPreview(ModalDialog_FullScreenCard.DisplayFlags.None);
    }
}
