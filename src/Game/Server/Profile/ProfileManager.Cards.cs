public partial class ProfileManager
{
    public const string GearCardType = "gear";
    public const string PerkCardType = "perk";
    public const string HeroCardType = "hero";
    public const string CommodityCardType = "commodity";
    public const string WeaponCardType = "weapon";
    public const string WeaponPartCardType = "wpart";

    // Menus look up cards every frame, so the results are kept until the cards change.
    readonly Dictionary<string, MetaCard[]> cardCacheMap = [];
    readonly Dictionary<string, MetaCard?> cardCache = [];
    List<MetaCard> cards = [];
    int cardsVersion;

    /// <summary>Increases whenever the cards change, so that screens can tell whether they are up to date.</summary>
    public static int CardsVersion => ValidInstance() ? Instance.cardsVersion : 0;

    /// <summary>Setting this to any value reports that the cards have changed.</summary>
    public bool CardsDirty
    {
        set => OnCardsChanged();
    }

    /// <summary>Copies of the cards at the last snapshot. The lists below contain the changes since then.</summary>
    public List<MetaCard> OldCards { get; set; } = [];

    public List<MetaCard> NewCards { get; set; } = [];

    public List<MetaCard> ModifiedCards { get; set; } = [];

    public List<MetaCard> DeletedCards { get; set; } = [];

    /// <summary>The part of a price or reward before the colon.</summary>
    public static string TrimFriendly(string FID) => FID.IndexOf(':') is >= 0 and var colon ? FID[..colon] : FID;

    public static MetaCard? FindIntIDInList(IReadOnlyList<MetaCard> cards, MetaID? internalID)
    {
        for (var i = 0; i < cards.Count; i++)
        {
            if (cards[i].IID == internalID)
                return cards[i];
        }
        return null;
    }

    public List<MetaCard> GetCards() => cards;

    public List<MetaCard> GetCards(string type) => cards.FindAll(card => card.Type == type);

    public List<MetaCard> GetFriendlyCards(string friendlyID) => cards.FindAll(card => card.FID == friendlyID);

    /// <summary>All callers share the array.</summary>
    public MetaCard[] Cards(string type) =>
        cardCacheMap.TryGetValue(type, out var known) ? known : cardCacheMap[type] = [.. GetCards(type)];

    /// <summary>The player's cards with these ids, in the same order.</summary>
    public List<MetaCard> Cards(IEnumerable<MetaID> ids) => [.. ids.Select(id => FindCard(id)).OfType<MetaCard>()];

    public MetaCard[] GearCards() => Cards(GearCardType);

    public MetaCard[] PerkCards() => Cards(PerkCardType);

    public MetaCard[] HeroCardCards() => Cards(HeroCardType);

    public MetaCard[] CommodityCards() => Cards(CommodityCardType);

    public MetaCard[] WeaponCards() => Cards(WeaponCardType);

    public MetaCard[] WeaponPartCards() => Cards(WeaponPartCardType);

    public MetaCard? Card(string type, MetaID? id) => FindIntIDInList(Cards(type), id);

    public MetaCard? CardByFriendlyID(string type, string? id) => FirstNamed(Cards(type), id);

    public MetaCard? FindCard(MetaID? internalID) => FindIntIDInList(cards, internalID);

    public MetaCard? FindCard(string? friendlyID) =>
        friendlyID == null ? null
        : cardCache.TryGetValue(friendlyID, out var known) ? known
        : cardCache[friendlyID] = FirstNamed(cards, friendlyID);

    public bool HasCard(string? friendlyID) => FirstNamed(cards, friendlyID) != null;

    /// <param name="NotIn">Cards that are already in use.</param>
    public MetaCard? FindUpgradeCard(string wantFID, List<MetaCard> NotIn) =>
        GetFriendlyCards(TrimFriendly(wantFID)).Find(card => !NotIn.Contains(card));

    /// <summary>Adds a card from the server, or replaces the one with the same identifier.</summary>
    /// <param name="card">The wrapper in which the card was sent.</param>
    public void AddCard(MetaCard card) => Put(Unwrap(card));

    public void RemoveCard(MetaID internalID)
    {
        if (FindCard(internalID) is not { } card)
            return;
        DeletedCards.Add(new MetaCard(card));
        cards.Remove(card);
    }

    /// <summary>Starts new lists of changes, for screens that show the result of a request.</summary>
    public void SnapshotCards()
    {
        OldCards = cards.ConvertAll(static card => new MetaCard(card));
        (NewCards, ModifiedCards, DeletedCards) = ([], [], []);
    }

    /// <summary>The changed cards, each with the increase in its value since the snapshot.</summary>
    public List<MetaCard> DeltaCards() =>
        [
            .. from card in ModifiedCards
            let old = FindIntIDInList(OldCards, card.IID)
            where old != null
            select new MetaCard(card) { Value = card.Value - old.Value },
        ];

    /// <summary>The server does the same by its own clock, so the result can be seen without a request.</summary>
    public void CheckUpgradeCards()
    {
        foreach (var card in cards)
        {
            if (card.ValidTimeTillUpgrade() && card.TimeTillUpgrade() == TimeSpan.Zero)
            {
                CardUpgrade.Complete(card, CardDefinitionManager.Instance.CardDefinition);
                OnCardsChanged();
            }
        }
    }

    static MetaCard Unwrap(MetaCard wrapper) => CardMessageResponse.Parse<MetaCard>(wrapper.J ?? "");

    static MetaCard? FirstNamed(IReadOnlyList<MetaCard> cards, string? friendlyID)
    {
        for (var i = 0; i < cards.Count; i++)
        {
            if (cards[i].FID == friendlyID)
                return cards[i];
        }
        return null;
    }

    void Put(MetaCard card)
    {
        var index = cards.FindIndex(owned => owned.IID == card.IID);
        if (index >= 0)
            cards[index] = card;
        else
            cards.Add(card);
        (index >= 0 ? ModifiedCards : NewCards).Add(new MetaCard(card));
    }

    void OnCardsChanged()
    {
        cardsVersion++;
        cardCacheMap.Clear();
        cardCache.Clear();
    }
}
