/*
 * Fills the large card from a card, an id or a reward. The overloads of Populate lead to the one
 * that takes a MetaCard, which releases the old model and then sets texts and loads a model by the
 * kind of definition. Begin puts name, rarity, rank, count and equipped mark into a known state,
 * so whatever a kind adds has to come after it. The equipped sequence runs apart from this: it
 * plays a timeline and calls the caller's action when the awaited event arrives.
 */
using System.Globalization;
using Ulvar;
using static MenuMode_Helpers;

/// <summary>The large form of a card: its name, kind and rank round a window on its model.</summary>
public sealed partial class XUIFullScreenCard : XUIWidget
{
    public ModelStage? stage;
    public SceneObject? goCardContentGeneric; // on the stage, for perks and commodities
    public SceneObject? goCardContentCharacter;
    public SceneObject? goCardContentWeapon;
    public UIViewport3D? uiViewport3DContentCharacter;
    public Camera? uiViewport3DCamera;
    public TimelineController? timelineCommon;
    public TimelineController? timelineRare;
    public TimelineController? timelineEpic;
    public TimelineController? timelineLegendary;
    public TimelineController? timelineMythical;
    public TimelineController? timelineCommodity;
    public TimelineController? timelineEquipped;
    public UIBorder? uiBorderRarity;
    public UITextBlock? uiTextBlockName;
    public UIElement? uiElementCardType;
    public UIImage? uiImageType;
    public UITextBlock? uiTextBlockType;
    public UITextBlock? uiTextBlockNumber;
    public UIElement? uiElementRank;
    public UITextBlock? uiTextBlockRank;
    public UIElement? uiElementCount;
    public UITextBlock? uiTextBlockCount;
    public UIElement? uiElementEquipped;

    /// <summary>
    /// PlayRaritySequence picks its range by this. With Unknown the rarity's timeline is switched
    /// on, but no range is played.
    /// </summary>
    Usage usage;
    /// <summary>
    /// The last card that Begin was given. CleanUp leaves it, so ShowPreview still works when the
    /// model has been released.
    /// </summary>
    MetaCard? metaCard;
    long cardCount; // below 0 where only the text says how many
    string cardCountAsString = "";
    /// <summary>
    /// Waits for the timeline's event; ResetEquippedSequence drops it without running it.
    /// </summary>
    Action? equippedSequenceActionOnEnd;
    bool equippedSequenceForMinicard;

    public enum Usage
    {
        Unknown,
        Loadout,
        Reward,
        Offer,
    }

    public void Populate(MetaCard? card, Usage usage)
    {
        // Stored before the switch, because Begin already plays the rarity's timeline by it.
        this.usage = usage;
        CleanUp();
        // Without a definition only the old model goes; the texts and metaCard stay as they were.
        if (card.Definition() is not { } definition)
            return;
        switch (definition)
        {
            case CommodityCardDefinition commodity:
                PopulateForCommodity(card!, commodity);
                break;
            case GearCardDefinition gear:
                PopulateForEquippable(card!, gear, "Gear", ModelType.Gear);
                break;
            case PerkCardDefinition perk:
                PopulateForEquippable(card!, perk, "Perk", ModelType.Default);
                break;
            case WeaponCardDefinition weapon:
                // Weapons show neither number nor rank; Begin has hidden the rank of the card
                // before.
                Begin(card!, $"TX_WeaponName_{weapon.friendlyID}");
                ShowNumberAndType("", TextManager.Msg("TX_FULLSCREENCARD_Type_Weapon"), "");
                Load3DModel(weapon.friendlyID, ModelType.Weapon);
                break;
        }
        if (usage != Usage.Offer)
            Audio.Post("Hud/Card/Select");
    }

    public void Populate(string friendlyID, Usage usage) =>
        Populate(CardDefinitionManager.Instance.DummyCardFromFriendlyID(friendlyID), usage);

    /// <summary>Shows a reward; perks and gear with their count. A mere rarity changes nothing.</summary>
    public void Populate(FriendlyIDData cardData, Usage usage)
    {
        if (cardData.cardType != FriendlyIDData.CardType.Friendly)
            return;
        Populate(cardData.cardID, usage);
        // Has to follow Populate, where Begin sets the count to 0. A commodity shows its amount in
        // place of the type instead.
        if (CardDefinitionManager.Instance.CardDefinition(cardData.cardID) is EquippableBaseCardDefinition)
            ShowCount(cardData.cardCount, cardData.cardCountAsString);
    }

    public void ShowPreview(ModalDialog_FullScreenCard.DisplayFlags displayFlags)
    {
        // Does nothing until a card has been populated. The count is handed on as number and text,
        // so that the preview can show it too.
        if (metaCard != null)
            ModalDialog_FullScreenCard.Show(metaCard, cardCount, cardCountAsString, displayFlags, closedAction: null);
    }

    public void ShowName(string name) => uiTextBlockName.ShowText(name);

    public void HideName() => uiTextBlockName.ShowText("");

    public void ShowNumberAndType(string number, string type, string typeAtlasSprite)
    {
        uiTextBlockNumber.ShowText(number);
        uiTextBlockType.ShowText(type);
        uiImageType.ShowSprite(typeAtlasSprite);
        uiElementCardType.SetShown(true);
    }

    public void HideNumberAndType()
    {
        ShowNumberAndType("", "", "");
        // Must come last, since ShowNumberAndType has just shown the element.
        uiElementCardType.SetShown(false);
    }

    public void ShowCard(CardRarity rarity, bool isCommodity)
    {
        PlayRaritySequence(rarity, isCommodity);
        uiBorderRarity.SetColour(GetRarityColour(rarity));
    }

    public void PlayRaritySequence(CardRarity rarity, bool isCommodity)
    {
        // In the order of the rarities; commodities take the place of None.
        TimelineController?[] all =
        [
            timelineCommodity,
            timelineCommon,
            timelineRare,
            timelineEpic,
            timelineLegendary,
            timelineMythical,
        ];
        foreach (var timeline in all)
            timeline?.SceneObject.Active = false;
        // A commodity goes on whatever its rarity; any other card of Unknown rarity leaves all the
        // timelines off.
        if (!isCommodity && rarity == CardRarity.Unknown)
            return;
        var chosen = all[isCommodity ? 0 : (int)rarity];
        chosen?.SceneObject.Active = true;
        // Reward and Offer share the CardReward range.
        if (usage != Usage.Unknown)
            chosen?.PlayRange(usage == Usage.Loadout ? "Loadoutscreen" : "CardReward");
    }

    public void ShowRank(int rank)
    {
        uiTextBlockRank?.Text = rank.ToString(CultureInfo.InvariantCulture);
        uiElementRank.SetPresent(true);
    }

    public void HideRank() => uiElementRank.SetPresent(false);

    /// <summary>The count replaces the mark for equipped cards.</summary>
    public void ShowCount(string count)
    {
        uiTextBlockCount?.Text = count;
        uiElementCount.SetShown(count != "");
        // The test also ends the circle with ShowEquipped: that calls HideCount, which comes here
        // with an empty text and so leaves the new mark alone.
        if (count != "")
            HideEquipped();
    }

    public void ShowCount(long count)
    {
        // For 0 the previous count would stay on show; when a card is populated, Begin has hidden
        // it before.
        if (count > 0)
            ShowCount(WithValue("TX_MINICARD_Count", count));
    }

    /// <param name="countAsString">Shown if the count is below 0.</param>
    public void ShowCount(long count, string countAsString)
    {
        (cardCount, cardCountAsString) = (count, countAsString);
        // A count of 3 is put into the game's count text, -1 with "2-4" shows "2-4", and 0 adds
        // nothing.
        if (count < 0)
            ShowCount(countAsString);
        else
            ShowCount(count);
    }

    public void HideCount() => ShowCount("");

    public void ShowEquipped(bool show = true)
    {
        uiElementEquipped.SetShown(show);
        if (show)
            HideCount();
    }

    public void HideEquipped() => uiElementEquipped.SetShown(false);

    /// <param name="forMiniCard">Whether to end when the card has shrunk, not as soon as the large one is off.</param>
    public void PlayEquippedSequence(Action? onComplete, bool forMiniCard)
    {
        // Without a timeline no event would ever come, so the action runs at once and the caller
        // isn't left waiting.
        if (timelineEquipped == null)
        {
            onComplete?.Invoke();
            return;
        }
        (equippedSequenceActionOnEnd, equippedSequenceForMinicard) = (onComplete, forMiniCard);
        // Action and event choice are stored before the range plays, so that the callback finds
        // them from its first event on.
        timelineEquipped.EventCallback = EquippedTimelineEventCallback;
        timelineEquipped.PlayRange("Equipped");
    }

    public void ResetEquippedSequence()
    {
        equippedSequenceActionOnEnd = null;
        timelineEquipped?.PlayRange("Default");
    }

    /// <summary>
    /// Also makes models that are still loading count as outdated, so they are released when they
    /// arrive.
    /// </summary>
    protected override void OnDestroyed() => CleanUp();

    void PopulateForCommodity(MetaCard card, CommodityCardDefinition definition)
    {
        var type = definition.friendlyID;
        // These are shown as a number of pieces through the count text; for other commodities the
        // bare formatted number is enough.
        var isCounted = type is Commodities.SlowMotion or Commodities.PiercingRounds;
        Begin(card, $"TX_{type}", isCommodity: true);
        ShowNumberAndType(
            "",
            isCounted ? WithValue("TX_MINICARD_Count", card.Value) : FormatNumber(card.Value),
            GetCommodityAtlasSprite(type, ensureGreyscale: false)
        );
        Load3DModel(definition.cardModel, ModelType.Default);
    }

    void PopulateForEquippable(MetaCard card, EquippableBaseCardDefinition definition, string kind, ModelType model)
    {
        // Built from the family, not the whole id, so cards of one family share their texts and
        // differ by the rank shown. Kind Perk and family X give TX_Perk_X_Name.
        var texts = $"TX_{kind}_{CardFamily.Of(card.FID)}";
        Begin(card, $"{texts}_Name");
        ShowNumberAndType(TextManager.Msg($"{texts}_Number"), TextManager.Msg($"TX_FULLSCREENCARD_Type_{kind}"), "");
        ShowRank(definition.rank);
        Load3DModel(definition.Model(), model);
    }

    void Begin(MetaCard card, string nameKey, bool isCommodity = false)
    {
        (metaCard, cardCount, cardCountAsString) = (card, 0, "");
        ShowName(TextManager.Msg(nameKey));
        // Commodities get the Common colour for their border, whatever the card's own rarity;
        // their timeline is chosen by the flag.
        ShowCard(isCommodity ? CardRarity.Common : card.Rarity(), isCommodity);
        HideRank();
        HideEquipped();
        HideCount();
    }

    TimelineEventCallbackData.ReturnType EquippedTimelineEventCallback(TimelineEventCallbackData data)
    {
        if (data.Enables(equippedSequenceForMinicard ? "MinicardOff" : "CardOff"))
        {
            // Kept aside because the reset clears the field. Resetting before the call lets the
            // action start a new sequence without having it wiped.
            var onEnd = equippedSequenceActionOnEnd;
            ResetEquippedSequence();
            onEnd?.Invoke();
        }
        return TimelineEventCallbackData.ReturnType.Continue;
    }
}
