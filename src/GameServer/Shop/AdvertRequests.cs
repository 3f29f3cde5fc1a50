namespace Vaskel.GameServer;

/// <summary>Pays for adverts. Nothing proves that one was watched, so all there is to go by are the limits.</summary>
static class AdvertRequests
{
    const int ViewsADay = 5;

    static readonly Dictionary<string, Zone> Zones = new()
    {
        ["Gold"] = new("commodityTHard", Paying($"{Commodities.Gold}:2")),
        ["Energy"] = new("commodityTEnergy", Paying("commodityEnergy:1")),
        ["EnergyEvent"] = new("commodityTEEnergy", Paying("commodityEventEnergy:1")),
        ["EnergyPVP"] = new("commodityTPEnergy", Paying("commodityPvPEnergy:1")),
        ["DoublePlayerLevelUp"] = new(
            "commodityT2XLvlUpRwd",
            static player => player.Record.Notes.NextLevelUpIsDoubled = true
        ),
    };

    /// <summary>Without them his game would see no limits.</summary>
    public static void AddLimitCards(Player player, Request request)
    {
        foreach (var name in Zones.Values.Select(static zone => zone.LimitCard))
        {
            if (player.FindCard(name) == null && request.Tables.Card(name) is { } definition)
                SetViewsInHand(player.CardNamed(name), definition.produceCap, request.Now);
        }
    }

    public static void Reward(Player player, Request request)
    {
        if (Zones.GetValueOrDefault(request.Text(0)) is not { } zone || player.FindCard(zone.LimitCard) is not { } card)
            throw Refusal.Graceful("NoAdvert");
        var inHand = card.ProductionValue(request.Tables.Card(card.FID), request.Now);
        var leftToday = card.TimeStamps is [var day] && day.Time == request.Now.Date ? card.GenericI : ViewsADay;
        if (inHand < 1 || leftToday < 1)
            throw Refusal.Graceful("NoViewsLeft");
        SetViewsInHand(card, inHand - 1, request.Now);
        (card.TimeStamps, card.GenericI) = ([new ServerTime(request.Now.Date)], leftToday - 1);
        zone.Reward(player);
    }

    // They stay out of the card's value, where they would pile up beyond its cap.
    static void SetViewsInHand(MetaCard card, float views, DateTime now) =>
        (card.ValueStore, card.LastCollectTime) = (views, new ServerTime(now));

    static Action<Player> Paying(string reward) => player => player.GrantAndShow([reward]);

    sealed record Zone(string LimitCard, Action<Player> Reward);
}
