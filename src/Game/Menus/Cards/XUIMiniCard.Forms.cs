/*
 * Fills the card in one of its looks and resets what the look before it left. The overloads of
 * Populate narrow their input down: reward data leads to a rarity look or an ID, an ID to a VIP
 * look or a dummy card, and a card to the method for its kind of definition. Each look starts with
 * Clear and then switches on what it needs, so a step placed before Clear would be undone. Clear
 * also resets metaCard, cardRank, cardCount and cardCountAsString, which previews and the rank
 * badge read later. Marks that an owner adds have to follow the filling for the same reason.
 */
using static MenuMode_Helpers;

// What the card can show. Each form replaces the whole look.
public sealed partial class XUIMiniCard
{
    static readonly Colour colourCardBkgndDefault = FromBytes(26, 26, 26, 254);
    static readonly Colour colourCardBkgndMystery = FromBytes(51, 51, 51, 254);
    static readonly Colour colourCardRarityCommodity = FromBytes(224, 224, 224, 254);

    public void Populate(MetaCard? card)
    {
        // A definition of another kind, or none at all, ends as a mystery card, and metaCard is
        // then null even if a card was passed.
        switch (card.Definition())
        {
            case CommodityCardDefinition commodity:
                PopulateForCommodityCard(card!, commodity);
                break;
            case EquippableBaseCardDefinition equippable:
                PopulateForEquippableCard(card!, equippable);
                break;
            case WeaponCardDefinition weapon:
                PopulateForOwnable(card!, weapon.cardIcon);
                break;
            default:
                PopulateAsMystery();
                break;
        }
    }

    public void PopulateFromMetaID(MetaID? internalID) => Populate(ProfileManager.Instance.FindCard(internalID));

    public void Populate(string friendlyID)
    {
        // VIP IDs are caught before the lookup of a dummy card, because their looks are built
        // without a MetaCard: GetMetaCard returns null for them, and a preview does nothing.
        if (Begins(Commodities.PurchasesMade))
            PopulateAsVIPEntry();
        else if (Begins("miscVIP") || Begins("commodityVIP"))
            PopulateAsVIPPoints(friendlyID);
        else
            Populate(CardDefinitionManager.Instance.DummyCardFromFriendlyID(friendlyID));

        // The comparison is exact in case and independent of the player's language. Only the start
        // counts, since points can follow the ID.
        bool Begins(string prefix) => friendlyID.StartsWith(prefix, StringComparison.Ordinal);
    }

    /// <summary>A reward, with its count.</summary>
    public void Populate(FriendlyIDData cardData)
    {
        if (cardData.cardType == FriendlyIDData.CardType.Rarity)
        {
            PopulateAsRarityCard(cardData.cardRarity, cardData.cardCountAsString);
            return;
        }
        // The count is stored after the filling, because Clear sets it to 0 and its text to an
        // empty one.
        Populate(cardData.cardID);
        (cardCount, cardCountAsString) = (cardData.cardCount, cardData.cardCountAsString);
        // A commodity with a value of 0 and a count of 500 gets a band for 500, over the 0 that
        // the filling wrote there. With a value of its own, its band is already right and the
        // method stops. Cards without a band get the count badge. If the count is negative, the
        // text that came with it is shown instead of the number.
        var isCommodity = metaCard.Definition() is CommodityCardDefinition;
        if (isCommodity && metaCard!.Value == 0)
            ShowOverlay(cardCount < 0 ? cardCountAsString : FormatNumber(cardCount));
        else if (uiGridOverlay?.IsShown() == true)
            return; // the band has the amount already
        else if (cardCount < 0)
            ShowCount(cardCountAsString);
        else
            ShowCount(cardCount, isCommodity);
    }

    public void PopulateAsText(string text, bool useMysteryText)
    {
        Clear(null, colourCardBkgndMystery);
        ShowMysteryImage(true);
        if (useMysteryText)
            ShowImageMysteryText(text);
        else
            ShowImageText(text);
    }

    public void PopulateAsMystery() => PopulateAsText(TextManager.Msg("TX_MINICARD_Mystery_QuestionMark"), true);

    public void PopulateAsEmpty() => PopulateAsText(TextManager.Msg("TX_MINICARD_Mystery_Empty"), false);

    public void PopulateAsVIPEntry() => PopulateAsVIPCard(TextManager.Msg("commodityVIP"));

    /// <param name="friendlyID">With the points after a colon.</param>
    public void PopulateAsVIPPoints(string friendlyID)
    {
        // An ID whose points can't be parsed becomes a mystery card rather than a VIP card without
        // a number.
        if (CommodityText.TryParse(friendlyID, out _, out var sum))
            PopulateAsVIPCard(FormatNumber(sum));
        else
            PopulateAsMystery();
    }

    public void PopulateAsVIPCard(string overlayText)
    {
        Clear(null, colourCardBkgndDefault);
        ShowArt(CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>("commodityVIP")?.cardIcon ?? "");
        ShowOverlay(overlayText);
    }

    /// <summary>Shows a number of cards of one rarity, whichever they turn out to be.</summary>
    public void PopulateAsRarityCard(CardRarity rarity, string cardCountAsText)
    {
        Clear(null, colourCardBkgndDefault);
        // Set after Clear, which lifts it. Until the next filling SetGreyedOut returns at once, so
        // this look keeps its colours.
        disableShowAsGreyedOut = true;
        PopulateForRarity(rarity);
        ShowMysteryImage(true);
        ShowGlow(GetRarityColour(rarity));
        ShowImageText(rarity == CardRarity.Unknown ? "" : rarity.Name());
        ShowCount(WithValue("TX_MINICARD_Count", cardCountAsText));
    }

    public void PopulateForRarity(CardRarity rarity) => PopulateForRarity(rarity, GetRarityColour(rarity));

    /// <summary>
    /// The rarity, which picks the reveal flourish, is kept apart from the frame's colour. A
    /// commodity can so count as Common and still have a frame colour of its own.
    /// </summary>
    public void PopulateForRarity(CardRarity rarity, Colour rarityColour)
    {
        cardRarity = rarity;
        SetRarityColour(rarityColour);
    }

    void PopulateForCommodityCard(MetaCard card, CommodityCardDefinition definition)
    {
        Clear(card, colourCardBkgndDefault);
        PopulateForRarity(CardRarity.Common, colourCardRarityCommodity);
        ShowArt(definition.cardIcon);
        ShowOverlay(FormatNumber(card.Value));
        // The accent needs an alpha above one half. The fallback has an alpha of 0, so it gives no
        // glow.
        if (ConvertHexToColour(definition.colourAccent, fallback: default) is { A: > 0.5f } accent)
            ShowGlow(accent);
    }

    void PopulateForEquippableCard(MetaCard card, EquippableBaseCardDefinition definition)
    {
        // This comes first, since its Clear sets cardRank to -1. The rank is stored before
        // ShowRank, which reads it from the field.
        PopulateForOwnable(card, definition.Icon());
        cardRank = definition.rank;
        ShowRank();
        ShowXP(
            PerkManager.Instance.GetLevel(card),
            EquippableBaseCardDefinition.GetMaxLevel(definition),
            cardRank,
            EquippableBaseCardDefinition.GetMaxRank(definition)
        );
    }

    void PopulateForOwnable(MetaCard card, string icon)
    {
        Clear(card, colourCardBkgndDefault);
        PopulateForRarity(card.Rarity());
        ShowArt(icon);
        ShowNew(CardUIStateManager.Instance.GetIsNewCard(card));
    }

    void ShowArt(string icon)
    {
        // Kept so that LoadImage can fetch the art later if autoLoadImage is off.
        cardIcon = icon;
        uiImageCard.SetShown(true);
        if (autoLoadImage)
            LoadArt(then: null);
    }

    /// <summary>A common card with nothing on it.</summary>
    void Clear(MetaCard? card, Colour background)
    {
        // Lifted first, or SetGreyedOut would return early and leave a press highlight in place.
        // Greying has to end before the new colours are set: done later, it would write the former
        // look's saved colours over them.
        disableShowAsGreyedOut = false;
        SetGreyedOut(false);
        (metaCard, cardRank, cardCount, cardCountAsString) = (card, -1, 0, "");
        if (card == null)
            DestroyImage();
        uiBorderCardBackground.SetColour(background);
        PopulateForRarity(CardRarity.Common);
        uiImageCard.SetShown(false);
        HideMysteryImage();
        HideImageText();
        HideOverlay();
        HideIconRank();
        HideXP();
        HideNew();
        HideGlow();
        HideCount();
        HideEquipped();
        ApplyScale();
    }
}
