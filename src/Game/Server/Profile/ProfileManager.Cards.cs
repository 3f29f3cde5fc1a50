public partial class ProfileManager
{
    public const string GearCardType = "gear";
    public const string PerkCardType = "perk";
    public const string HeroCardType = "hero";
    public const string CommodityCardType = "commodity";
    public const string WeaponCardType = "weapon";
    public const string WeaponPartCardType = "wpart";

    // Menus look cards up in every frame, so the answers are kept until the cards change.
    readonly Dictionary<string, MetaCard[]> cardCacheMap = [];
    readonly Dictionary<string, MetaCard?> cardCache = [];
    List<MetaCard> cards = [];
    int cardsVersion;

    /// <summary>Rises whenever the cards change; whoever shows them compares it with the one that he saw last.</summary>
    public static int CardsVersion => ValidInstance() ? Instance.cardsVersion : 0;

    /// <summary>Whatever is written, it says that the cards have changed.</summary>
    public bool CardsDirty
    {
        set => OnCardsChanged();
    }

    /// <summary>Copies of the cards as they were at the last snapshot. The lists below count from then.</summary>
    public List<MetaCard> OldCards { get; set; } = [];

    public List<MetaCard> NewCards { get; set; } = [];

    public List<MetaCard> ModifiedCards { get; set; } = [];

    public List<MetaCard> DeletedCards { get; set; } = [];

    /// <summary>What stands before the colon of a price or a reward.</summary>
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

    /// <summary>Those of them that the player has, in the same order.</summary>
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

    /// <param name="NotIn">Cards that are spoken for.</param>
    public MetaCard? FindUpgradeCard(string wantFID, List<MetaCard> NotIn) =>
        GetFriendlyCards(TrimFriendly(wantFID)).Find(card => !NotIn.Contains(card));

    /// <summary>Takes a card from the server, in place of the one with its identifier if there is one.</summary>
    /// <param name="card">The wrapper in which it came.</param>
    public void AddCard(MetaCard card) => Put(Unwrap(card));

    public void RemoveCard(MetaID internalID)
    {
        if (FindCard(internalID) is not { } card)
            return;
        DeletedCards.Add(new MetaCard(card));
        cards.Remove(card);
    }

    /// <summary>From now on changes are listed anew: for screens that show what a request has brought.</summary>
    public void SnapshotCards()
    {
        OldCards = cards.ConvertAll(static card => new MetaCard(card));
        (NewCards, ModifiedCards, DeletedCards) = ([], [], []);
    }

    /// <summary>The changed cards, each with what its value has gained since the snapshot.</summary>
    public List<MetaCard> DeltaCards() =>
        [
            .. from card in ModifiedCards
            let old = FindIntIDInList(OldCards, card.IID)
            where old != null
            select new MetaCard(card) { Value = card.Value - old.Value },
        ];

    /// <summary>The server does the same by its own clock, so no request is needed to see the result.</summary>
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
