/*
 * Reads the server's tables in the constructor and afterwards answers lookups from memory. The
 * cards are read on a second thread while the constructor reads the rest, and the card dictionary
 * is filled only near the end. Campaign, Duels, Arenas, CardEvents, Boards and Levels are handed
 * this object while it is still being built, so the order of the assignments decides what their
 * constructors can use. Card is the way into the dictionary for Chain, FamilyOf, Collectables and
 * IsReward.
 */
namespace Vaskel.GameServer;

/// <summary>The tables that the server serves, as its own rules read them. They don't change once loaded.</summary>
sealed class Tables
{
    public const string BragPrefix = "TX_CARTELMESSAGE_Brag_";

    /// <summary>
    /// By friendlyID, with case mattering. It stays empty until the loop near the end of the
    /// constructor.
    /// </summary>
    readonly Dictionary<string, CardDefinition> cards = [];

    public Tables(ServedFiles files)
    {
        // Has to be set first, since Rows reads through it, both here and for the helpers that get
        // this object.
        Files = files;
        // Runs beside the reads below, so the source is used from two threads at once until the
        // result is fetched.
        var reading = Task.Run(() => files.Source.Read<AllTheCards>(DataFiles.Cards));
        Consts = files.Source.Read<MetaConsts>(ProfileManager.CreateTweakFileName());
        HotVersion = files.Source.Read<MetaHotConsts>(ProfileManager.CreateHotTweakFileName()).tweakVersion;
        Experiments = files.Source.Read(MetaExperimentsManager.FileName, MetaExperiments.Read);
        // Slots count from 0, so an index equal to ExperimentSlots is refused too.
        if (Experiments.Find(static one => one.randomIndex is < 0 or >= NewPlayer.ExperimentSlots) is { } odd)
            throw new ServerStartException(
                $"The randomIndex of the experiment {odd.experimentName} isn't below {NewPlayer.ExperimentSlots}"
            );
        Campaign = new Campaign(this);
        Casts = new Casts(files.Source);
        Duels = new DuelTable(this);
        Arenas = new ArenaTable(this);
        Catalogue = Rows<PurchaseItem>(DataFiles.Purchases);
        Offers = Rows<Offer>(DataFiles.Offers);
        // Of rows with the same name the first one counts, and rows without a name share one key.
        // Buffs has no such step: there a repeated friendlyID throws and the server doesn't start.
        Gachas = Rows<GachaManager.SSGachaInfo>(DataFiles.Gacha)
            .DistinctBy(static row => row.name ?? "")
            .ToDictionary(static row => row.name ?? "");
        CardEvents = new CardEvents(this);
        Buffs = Rows<BuffDefinition>(DataFiles.Buffs).ToDictionary(static buff => buff.friendlyID);
        Boards = new Boards(this);
        Brags =
        [
            .. files
                .Source.Read<Dictionary<string, string>>(LanguageManager.TextsOf(null))
                .Keys.Where(static key => key.StartsWith(BragPrefix, StringComparison.Ordinal)),
        ];
        WelcomePosts = Rows<WelcomePost>(DataFiles.WelcomePosts);
        // Unlike Result, this throws the reader's own exception, not an AggregateException around
        // it, so the message for a failed start names the real cause.
        var all = reading.GetAwaiter().GetResult();
        IEnumerable<CardDefinition?> definitions =
        [
            .. all.weaponCardDefinitions,
            .. all.wpartCardDefinitions,
            .. all.miscCardDefinitions,
            .. all.commodityCardDefinitions,
            .. all.perkCardDefinitions,
            .. all.gearCardDefinitions,
            .. all.boostCardDefinitions,
            .. all.heroCardDefinitions,
        ];
        // Skips null entries. If a friendlyID occurs twice, the earlier list wins: a weapon card
        // stays, and a hero card of the same ID is ignored.
        foreach (var definition in definitions.OfType<CardDefinition>())
            cards.TryAdd(definition.friendlyID, definition);
        // Comes after the loop, so that its constructor can find cards.
        Levels = new CardLevels(this);
    }

    public ServedFiles Files { get; }

    public MetaConsts Consts { get; }

    public int HotVersion { get; }

    public List<MetaExperiments> Experiments { get; }

    public Campaign Campaign { get; }

    public Casts Casts { get; }

    public DuelTable Duels { get; }

    public ArenaTable Arenas { get; }

    public List<PurchaseItem> Catalogue { get; }

    public List<Offer> Offers { get; }

    public Dictionary<string, GachaManager.SSGachaInfo> Gachas { get; }

    public CardEvents CardEvents { get; }

    public Dictionary<string, BuffDefinition> Buffs { get; }

    public Boards Boards { get; }

    /// <summary>The keys of what players can tell their cartel about themselves.</summary>
    public HashSet<string> Brags { get; }

    public List<WelcomePost> WelcomePosts { get; }

    public CardLevels Levels { get; }

    /// <summary>The families of perks and gear that chests can hold.</summary>
    public IEnumerable<EquippableBaseCardDefinition> Collectables =>
        Cards
            .OfType<EquippableBaseCardDefinition>()
            .Where(family =>
                family is not GearCardDefinition { gearSlot: "head" } && Card(FirstCardOf(family)) != null
            );

    public IEnumerable<CardDefinition> Cards => cards.Values;

    public CardDefinition? Card(string? friendlyID) => friendlyID == null ? null : cards.GetValueOrDefault(friendlyID);

    public static string FirstCardOf(EquippableBaseCardDefinition family) => $"{family.friendlyID}_1_1";

    /// <summary>
    /// The whole text has to be the name of a gacha, whereas for a card only the name that
    /// Amounts.Parse finds in it counts.
    /// </summary>
    public bool IsReward(string text) => Gachas.ContainsKey(text) || Card(Amounts.Parse(text).Name) != null;

    /// <summary>A definition, and the ones that its level-ups lead to.</summary>
    public IEnumerable<T> Chain<T>(T first)
        where T : CardDefinition
    {
        // Ends a chain that runs in a circle: if A leads to B and B to A, the result is A, B. It
        // also ends where the next card is missing or isn't a T.
        HashSet<T> seen = [];
        for (var link = first; link != null && seen.Add(link); link = Card(link.levelUpID) as T)
            yield return link;
    }

    /// <summary>What all ranks and levels of a perk or a piece of gear have in common; null for other cards.</summary>
    public EquippableBaseCardDefinition? FamilyOf(string? friendlyID) =>
        Card(friendlyID) is EquippableBaseCardDefinition card
            ? Card(card.baseID) as EquippableBaseCardDefinition ?? card
            : null;

    /// <summary>Empty if there is no such table.</summary>
    public List<T> Rows<T>(string name) => Files.Source.Rows<T>(name);
}
