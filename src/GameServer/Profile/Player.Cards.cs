namespace Vaskel.GameServer;

partial class Player
{
    /// <summary>The game has its own copy of the clock, and may find something due just before the server.</summary>
    public static readonly TimeSpan ClockAllowance = TimeSpan.FromSeconds(3);

    public static string[] Energies { get; } = [Commodities.Energy, Commodities.DuelEnergy, Commodities.EventEnergy];

    public MetaCard? FindCard(string friendlyID) => record.Card(friendlyID);

    /// <summary>Refuses a card that isn't the player's.</summary>
    public MetaCard OwnedCard(MetaID id) =>
        record.Cards.Find(card => card.IID == id) ?? throw new Refusal("Not the player's card");

    /// <summary>The player's card of that name. He gets one if he has none.</summary>
    public MetaCard CardNamed(string friendlyID) => FindCard(friendlyID) ?? NewCard(friendlyID);

    /// <summary>Adds a card, even if the player has others of that name.</summary>
    public MetaCard NewCard(string friendlyID)
    {
        var card = new MetaCard { FID = friendlyID, IID = $"{++record.Notes.CardsMade}" };
        record.Cards.Add(card);
        return card;
    }

    /// <summary>Perks and gear count at any rank.</summary>
    public bool Owns(string reward) => CardLike(Amounts.Parse(reward).Name) != null;

    public void Remove(MetaCard card)
    {
        record.Cards.Remove(card);
        removed.Add(card.IID!);
    }

    public long Amount(string commodity) => FindCard(commodity)?.Value ?? 0;

    /// <summary>The index of the last region that the player has reached.</summary>
    public long Region => Math.Min(Amount(Commodities.OpenRegions), Tables.Consts.uiMissionMaxPlayableRegion);

    /// <summary>Stops at zero, and at the most that the game can show.</summary>
    public void Add(string commodity, long amount)
    {
        var card = CardNamed(commodity);
        Bank(card, request.Now);
        var before = card.Value;
        card.Value = Math.Clamp(before + Math.Min(amount, int.MaxValue), 0, int.MaxValue);
        Count(commodity, card.Value - before);
    }

    /// <summary>Refuses prices that the player can't afford.</summary>
    public void Pay(IEnumerable<string> prices)
    {
        foreach (var (commodity, amount) in prices.Select(Amounts.Price).Where(static price => price.Count > 0))
        {
            var card = CardNamed(commodity);
            Bank(card, request.Now);
            if (card.Value < amount)
                Bank(card, request.Now + ClockAllowance);
            Refusal.Unless(card.Value >= amount, $"Not enough {commodity}");
            card.Value -= amount;
            Count(commodity, -amount);
        }
    }

    /// <summary>Gives rewards from the tables, and returns them as the game's reward screens want them.</summary>
    public string[] Grant(IEnumerable<string> rewards) =>
        [.. Amounts.Summed(rewards.SelectMany(Drawn)).Select(Grant).OfType<string>()];

    /// <summary>Gives rewards, and has the game show them. A reward that names a chest is opened separately.</summary>
    /// <param name="chest">The number of the chest that holds the others; 0 for none.</param>
    public void GrantAndShow(IEnumerable<string> rewards, int chest = 0)
    {
        var isChest = rewards.Select(Present).ToLookup(Tables.Gachas.ContainsKey);
        var shown = new Dictionary<string, string[]>();
        if (isChest.Contains(false) || !isChest.Contains(true))
            shown[$"{chest}"] = Grant(isChest[false]);
        foreach (var name in isChest[true])
            shown[$"{shown.Keys.Count(static key => key != "0") + 1}"] = Grant([name]);
        request.Reply.Add(
            MetaMessageResponseID.ResponseVeryRawRewards,
            new MetaVeryRawRewards
            {
                FriendlyIDs = [.. shown.Values.SelectMany(static all => all)],
                FriendlyIDs2 = shown,
            }
        );
    }

    /// <summary>Whatever was begun while the clock was ahead would otherwise stand still until that date.</summary>
    public void BringBackTimesAhead()
    {
        var latest = request.Now + ClockAllowance;
        foreach (var card in Cards)
        {
            if (card.LastCollectTime?.Time > latest)
                card.LastCollectTime = new ServerTime(request.Now);
            if (card.LevelUpTime?.Time > latest + LongestWaitFor(card))
                card.LevelUpTime = new ServerTime(request.Now + LongestWaitFor(card));
        }
    }

    /// <summary>The game has completed them already, by its own clock. Cards that the tables have lost wait.</summary>
    public void CompleteDueUpgrades()
    {
        foreach (
            var card in Cards.Where(card =>
                card.LevelUpTime?.Time <= request.Now + ClockAllowance && Tables.Card(card.FID) != null
            )
        )
            CompleteUpgrade(card);
    }

    public void CompleteUpgrade(MetaCard card)
    {
        CardUpgrade.Complete(card, Tables.Card);
        if (CardRequests.IsChest(card.FID))
            card.FID = StandIns.ForChest(card.FID!, Tables) ?? card.FID; // the tables may lack the open chest
    }

    TimeSpan LongestWaitFor(MetaCard card) =>
        TimeSpan.FromSeconds(
            Tables.Card(card.FID) switch
            {
                WeaponPartCardDefinition part when Tables.Card(part.baseWeaponID) is WeaponCardDefinition weapon =>
                    weapon.deliveryTimes.Append(0).Max(),
                MiscCardDefinition chest => chest.levelUpTime,
                _ => 0,
            }
        );

    void Count(string commodity, long change)
    {
        Leagues.Count(this, request, commodity);
        Scores.Count(this, request, commodity, change);
    }

    MetaCard? CardLike(string name) =>
        Tables.FamilyOf(name) is { } family
            ? record.Cards.Find(card => Tables.FamilyOf(card.FID) == family)
            : FindCard(name);

    string Present(string reward) => StandIns.ForReward(reward, Tables) ?? reward;

    List<string> Drawn(string reward) =>
        Tables.Gachas.TryGetValue(Present(reward), out var table)
            ? Gacha.Draw(table, Tables, Region, Chance)
            : [Present(reward)];

    string? Grant((string Name, long Count) reward)
    {
        var (name, count) = reward;
        switch (Tables.Card(name))
        {
            case CommodityCardDefinition:
                Add(name, count);
                return $"{name}:{count}";
            case EquippableBaseCardDefinition:
                var owned = CardLike(name);
                (owned ?? CardNamed(name)).Value += owned == null ? count - 1 : count;
                return count > 1 ? $"{name}:{count - 1}" : name;
            case null:
                Log.Error($"[SERVER] The reward {name} is no card, so nobody gets it");
                return null;
            default:
                CardNamed(name);
                return name;
        }
    }

    /// <summary>Moves the energy that has come back into the card's value, and keeps the fraction of a unit.</summary>
    void Bank(MetaCard card, DateTime time)
    {
        if (Tables.Card(card.FID) is not { produceFID.Length: > 0 } definition || card.LastCollectTime?.Time > time)
            return;
        var made = card.ProductionValue(definition, time);
        card.Value += (long)made;
        card.ValueStore = made % 1;
        card.LastCollectTime = new ServerTime(time);
    }
}
