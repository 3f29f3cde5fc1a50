/// <summary>Holds the card table: what every card in the game is, costs and gives.</summary>
public sealed partial class CardDefinitionManager : MonoSingletonAuto<CardDefinitionManager>
{
    readonly Dictionary<Type, CardDefinitionContainer> cardDefinitionTypeToCardDefinitionMaps = [];
    readonly List<CardDefinitionContainer> cardDefinitionContainers = []; // in the order in which look-ups search them

    /// <summary>Used where there is no card.</summary>
    public MetaCard FakeCard { get; } = new() { IID = CardExtensions.fakeCardIID, FID = "" };

    /// <summary>Searches all kinds, weapons first.</summary>
    public CardDefinition? CardDefinition(string? friendlyID)
    {
        foreach (var container in cardDefinitionContainers)
        {
            if (container.CardDefinition(friendlyID) is { } definition)
                return definition;
        }
        return null;
    }

    public T? CardDefinition<T>(string? friendlyID)
        where T : CardDefinition => CardDefinitionsContainer<T>()?.CardDefinition(friendlyID) as T;

    /// <summary>All definitions of one kind, in the order of the table; null before the table is loaded.</summary>
    public IReadOnlyList<T>? CardDefinitions<T>()
        where T : CardDefinition => (IReadOnlyList<T>?)CardDefinitions(typeof(T));

    public IReadOnlyList<CardDefinition>? CardDefinitions(Type type) =>
        cardDefinitionTypeToCardDefinitionMaps.GetValueOrDefault(type)?.RawDefinitions;

    public CardDefinitionContainer? CardDefinitionsContainer<T>()
        where T : CardDefinition => cardDefinitionTypeToCardDefinitionMaps.GetValueOrDefault(typeof(T));

    public string CardTypeFromFriendlyID(string friendlyID) => CardDefinition(friendlyID)?.cardType ?? "";

    public string InternalIDToFriendlyID(MetaID internalID) => ProfileManager.Instance.FindCard(internalID)?.FID ?? "";

    /// <summary>A new card that nobody owns, for display only.</summary>
    /// <param name="friendlyID">The card's definition, optionally with a colon and an amount.</param>
    public MetaCard? DummyCardFromFriendlyID(string? friendlyID) => InstanceCardFromFriendlyID(friendlyID);

    /// <summary>A new card that exists only on this device; null if the text names no definition.</summary>
    public MetaCard? InstanceCardFromFriendlyID(string? friendlyID) =>
        friendlyID == null
            ? null
            : InstanceCardFromDefinition(CardDefinition(ProfileManager.TrimFriendly(friendlyID)), friendlyID);

    /// <param name="initialiser">The text that requests the card.</param>
    public MetaCard? InstanceCardFromDefinition(CardDefinition? definition, string initialiser)
    {
        if (definition == null)
            return null;
        var card = new MetaCard { IID = MetaID.DebugFreeID() };
        definition.CardInstanceDelegate(card, initialiser);
        return card;
    }

    /// <summary>A card's rarity. Tickets and gems have their own; perks and gear may use their base's.</summary>
    public CardRarity GetRarity(string? friendlyID, CardRarity fallBack)
    {
        if (string.IsNullOrEmpty(friendlyID))
            return fallBack;
        if (friendlyID.StartsWith("commodityTicket", StringComparison.Ordinal))
            return CardRarity.Epic;
        if (friendlyID.StartsWith("commodityGem", StringComparison.Ordinal))
            return CardRarity.Legendary;
        return RarityWord(friendlyID).ToLowerInvariant() switch
        {
            "unknown" => CardRarity.Unknown,
            "common" => CardRarity.Common,
            "rare" => CardRarity.Rare,
            "epic" => CardRarity.Epic,
            "legendary" => CardRarity.Legendary,
            "mythical" => CardRarity.Mythical,
            _ => fallBack,
        };
    }

    public string GenericCardTitleText(MetaCard card) => TextManager.Msg($"CTITLE_{card.FID}");

    /// <summary>The title of the card in a text, after its amount if the text has one.</summary>
    public string CardTitleAndValueText(string friendlyID)
    {
        if (DummyCardFromFriendlyID(friendlyID) is not { } card)
            return "??error??";
        var title = GenericCardTitleText(card);
        return CommodityText.TrySplit(friendlyID, out _, out var count) ? $"{count} {title}" : title;
    }

    public string GenericCardBodyText(MetaCard card) => TextManager.Msg($"CBODY_{card.FID}");

    string RarityWord(string friendlyID)
    {
        if (CardDefinition<PerkCardDefinition>(friendlyID) is { } perk)
            return RarityWord(perk);
        if (CardDefinition<GearCardDefinition>(friendlyID) is { } gear)
            return RarityWord(gear);
        return CardDefinition<WeaponCardDefinition>(friendlyID)?.rarity ?? "";
    }

    static string RarityWord<T>(T definition)
        where T : EquippableBaseCardDefinition =>
        definition.rarity.Length > 0 ? definition.rarity : definition.BaseCardDefinition<T>()?.rarity ?? "";
}
