namespace Vaskel.GameServer;

/// <summary>All that is stored of one player.</summary>
/// <param name="id">Known only to the player's own devices.</param>
/// <param name="publicId">The identifier by which other players know him.</param>
sealed class PlayerRecord(string id, string publicId, PlayerTexts stored)
{
    public string Id => id;

    public string PublicId => publicId;

    /// <summary>Whether some account can bring the profile back.</summary>
    public bool IsLinked { get; init; }

    /// <summary>The texts as they were when they were read.</summary>
    public PlayerTexts Stored => stored;

    // Each part is parsed when it is first needed; a part that never is can't have changed.
    Profile? profile;
    List<MetaCard>? cards;
    List<MetaMissionStat>? missions;

    public Profile Profile => profile ??= Wire.ReadOwn<Profile>(stored.Profile);

    public List<MetaCard> Cards => cards ??= [.. stored.Cards.Select(Wire.ReadOwn<MetaCard>)];

    public List<MetaMissionStat> Missions => missions ??= [.. stored.Missions.Select(Wire.ReadOwn<MetaMissionStat>)];

    public PlayerNotes Notes { get; } = Wire.ReadOwn<PlayerNotes>(stored.Notes);

    public MetaCard? Card(string friendlyID) => Cards.Find(card => card.FID == friendlyID);

    public PlayerTexts Write() =>
        new(
            profile == null ? stored.Profile : Wire.Write(profile),
            cards == null ? stored.Cards : [.. cards.Select(Wire.Write)],
            missions == null ? stored.Missions : [.. missions.Select(Wire.Write)],
            Wire.Write(Notes)
        );
}

/// <summary>A player as JSON. Each text is what the game is sent, so a text that differs is news.</summary>
sealed record PlayerTexts(string Profile, string[] Cards, string[] Missions, string Notes)
{
    public static PlayerTexts Blank { get; } = new("{}", [], [], "{}");
}

/// <summary>What only the server knows of a player.</summary>
sealed class PlayerNotes
{
    public long CardsMade;
    public OpenMission? Mission;
    public string? Match; // the duel in which he has a seat
    public ServerTime? BlockedUntil;
    public bool HasNews; // somebody else has changed him
    public bool NextLevelUpIsDoubled; // he has watched an advert for this
    public Dictionary<string, DateTime> OffersMade = []; // and haven't been sold yet
    public DailyCount? Purchases;
    public Dictionary<string, Purchase> OlderIntents = []; // by product, since a shop may take days to sell
    public DateTime? LastSeen; // by the server; null if he hasn't played since this was first noted
    public DateTime LastChatLine;
    public DateTime TalkedUntil; // how long his lines in the global chat would last if he had said them slowly
    public List<string> Opponents = []; // the latest with whom he has played a duel to its end
    public DateTime? LastDuel; // null once the rewards of that duel's season have been paid
    public string? CartelAsked; // the cartel that hasn't answered his request to join yet
    public DailyCount? CartelsJoined;
    public DailyCount? GroupsBegun;
    public Dictionary<string, DateTime> InvitedBy = []; // the cartels that have invited him, and when
    public Dictionary<string, long> BeyondTables = []; // by card, the level or rank for which no row exists now
    public Dictionary<string, long>? StarRewards; // null in saves from before they were kept here
    public Dictionary<string, DateTime> ThrownOut = []; // the cartels that don't want him back, and until when
}

/// <summary>How often something happened on the last day on which it did.</summary>
sealed record DailyCount(DateTime Day, int Count)
{
    public static int On(DateTime time, DailyCount? last) => last?.Day == time.Date ? last.Count : 0;

    public static DailyCount OneMore(DateTime time, DailyCount? last) => new(time.Date, On(time, last) + 1);
}

/// <summary>The mission that a player has paid for and not yet ended.</summary>
/// <param name="Stake">In an arena, the energy that he has paid.</param>
/// <param name="Slot">When the arena opened.</param>
/// <param name="Rewards">The kinds of reward that the arena's match had then.</param>
sealed record OpenMission(
    string Key,
    string Stage,
    DateTime Started,
    int Stake = 0,
    DateTime Slot = default,
    string? Rewards = null
);
