namespace Vaskel.GameServer;

/// <summary>Pays for adverts. Nothing proves that an advert was watched, so only the limits protect us.</summary>
static class AdvertRequests
{
    static readonly Dictionary<Advert, Action<Player>> rewards = new()
    {
        [Advert.Gold] = Paying($"{Commodities.Gold}:2"),
        [Advert.Energy] = Paying($"{Commodities.Energy}:1"),
        [Advert.EventEnergy] = Paying($"{Commodities.EventEnergy}:1"),
        [Advert.DuelEnergy] = Paying($"{Commodities.DuelEnergy}:1"),
        [Advert.DoubleLevelUpRewards] = static player => player.Record.Notes.NextLevelUpIsDoubled = true,
    };

    /// <summary>Without these cards the game would see no limits.</summary>
    public static void AddLimitCards(Player player, Request request)
    {
        foreach (var name in rewards.Keys.Select(static advert => advert.Card))
        {
            if (player.FindCard(name) == null && request.Tables.Card(name) is { } definition)
                SetViewsMade(player.CardNamed(name), definition.produceCap, request.Now);
        }
    }

    public static void Reward(Player player, Request request)
    {
        var name = request.Text(0);
        var (advert, reward) = rewards.FirstOrDefault(entry => entry.Key.Name == name);
        if (advert == null || player.FindCard(advert.Card) is not { } card)
            throw Refusal.Graceful("NoAdvert");
        var made = card.ProductionValue(request.Tables.Card(card.FID), request.Now);
        if (Advert.MayWatch(card, card.Value + made, request.Now) != AdManager.Result.Success)
            throw Refusal.Graceful("NoViewsLeft");
        var isGiven = made < 1; // views that he was given last until he needs them
        card.Value -= isGiven ? 1 : 0;
        SetViewsMade(card, isGiven ? made : made - 1, request.Now);
        card.GenericI = Advert.LeftToday(card, request.Now) - 1;
        card.TimeStamps = [new ServerTime(request.Now.Date)];
        reward(player);
    }

    // The views stay out of the card's value, where they would pile up beyond its cap.
    static void SetViewsMade(MetaCard card, float views, DateTime now) =>
        (card.ValueStore, card.LastCollectTime) = (views, new ServerTime(now));

    static Action<Player> Paying(string reward) => player => player.GrantAndShow([reward]);
}
